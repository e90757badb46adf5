/*
 * Describes accounts to the shared phone components and draws their slider from that description.
 */
import { dataIds } from '@/core/data/dataIds'
import { ProductSlider } from '@/productPages/phone/ProductSlider'
import { accountFacts, type PhoneKind } from '@/productPages/phone/phoneKind'
import { accountSelectors } from '@/products/accountSelectors'
import { getProductNumber, getProductTitle } from '@/products/helpers/productTexts'
import type { AccountRecord } from '@/products/productRecords'

/**
 * The slider and AccountsMobilePage both use this object, so a change here affects both. The list
 * holds only visible accounts.
 */
export const phoneAccounts: PhoneKind<AccountRecord> = {
  page: '/accountsMobile',
  label: 'accounts/accounts',
  dataId: dataIds.ACCOUNTS,
  list: accountSelectors.visibleAccountsSelector,
  titleOf: getProductTitle,
  noteOf: getProductNumber,
  facts: accountFacts,
}

export const AccountsMobileSlider = () => <ProductSlider kind={phoneAccounts} />
