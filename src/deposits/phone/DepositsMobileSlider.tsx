/*
 * Describes deposits to the shared phone components and shows them in a slider.
 */
import { dataIds } from '@/core/data/dataIds'
import { ProductSlider } from '@/productPages/phone/ProductSlider'
import { accountFacts, type PhoneKind, rateNote } from '@/productPages/phone/phoneKind'
import { getProductTitle } from '@/products/helpers/productTexts'
import type { DepositRecord } from '@/products/productRecords'
import { depositSelectors } from '@/products/productSelectors'

/**
 * Used by the slider and by the whole phone page, so a change here affects both. The list holds
 * the visible deposits only.
 */
export const phoneDeposits: PhoneKind<DepositRecord> = {
  page: '/depositsMobile',
  label: 'deposits/deposits',
  dataId: dataIds.DEPOSITS,
  list: depositSelectors.visibleDeposits,
  titleOf: getProductTitle,
  noteOf: rateNote,
  facts: accountFacts,
}

export const DepositsMobileSlider = () => <ProductSlider kind={phoneDeposits} />
