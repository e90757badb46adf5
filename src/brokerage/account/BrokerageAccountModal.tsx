/*
 * Shows the window of one brokerage account by handing `ProductWindow` a description of its data,
 * header, menu and pages. The `ref` values in `useBrokerageMenu` name the keys of `pages`, so both
 * must change together. Which page is drawn depends on `modal.page` in the store, which is
 * corrected once when the window mounts.
 */
import { useLayoutEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { getState } from '@/core/store/store'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { modalActions } from '@/platform/modal/modalSlice'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import type { ProductProps } from '@/productPages/productKinds'
import { periodOf } from '@/productPages/window/AccountMarks'
import { ProductSummary } from '@/productPages/window/ProductSummary'
import { ProductWindow } from '@/productPages/window/ProductWindow'
import { sharedPages } from '@/productPages/window/sharedPages'
import type { ProductWindowKind } from '@/productPages/window/windowKind'
import { getProductNumber } from '@/products/helpers/productTexts'
import type { BrokerageAccountRecord } from '@/products/productRecords'
import { brokerageSelectors } from '@/products/productSelectors'
import { useBrokerageMenu } from './brokerageMenu'
import { CashPart, Holdings, SecuritiesPart } from './PortfolioPages'

const BrokerageAccountHeader = ({ product }: ProductProps<BrokerageAccountRecord>) => (
  <ProductSummary
    product={product}
    heading="accounts/accountInfo"
    balanceLabel="accounts/balance"
    rows={[
      ['accounts/number', getProductNumber(product)],
      ['accounts/type', product.brokerageAccountType?.fullName],
      ['accounts/from', periodOf(product)],
    ]}
  />
)

const accountWindow: ProductWindowKind<BrokerageAccountRecord> = {
  data: [dataIds.BROKERAGEACCOUNTS],
  lists: [brokerageSelectors.brokerageAccounts],
  switcherLabel: 'accounts/accountNameLabel',
  menuHeader: 'accounts/accountTransactions',
  Summary: BrokerageAccountHeader,
  useMenu: useBrokerageMenu,
  pages: {
    // The keys don't follow the component names: `details` is the cash part, `monetary` the value
    // of the securities, and `securities` the list of them. They also occur in addresses, such as
    // `page=securities`.
    details: () => CashPart,
    monetary: () => SecuritiesPart,
    securities: () => Holdings,
    bankingDetails: sharedPages.bankingDetails,
    brokerageTransactions: retryingLazy(() =>
      import('../operations/BrokerageTransactions').then(module => module.BrokerageTransactions),
    ),
  },
}

export function BrokerageAccountModal() {
  // The window opens on its first page, unless the customer comes back from an operation or from a security.
  useLayoutEffect(() => {
    const { modal, routing } = getState()
    const addressed = getQueryParamFromLocation(routing.location, 'page')
    // A leftover `bankingDetails` with no page in the address becomes `details`, while
    // `securities` stays if the address has `page=securities`. The empty dependency list keeps
    // later menu choices from being reset, and a layout effect runs before the browser paints.
    if (modal.page !== 'brokerageTransactions' && modal.page !== addressed) modalActions.setPage('details')
  }, [])
  return <ProductWindow kind={accountWindow} />
}
