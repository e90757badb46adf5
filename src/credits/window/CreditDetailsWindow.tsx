/*
 * Describes the credit window to the generic ProductWindow: the data it needs, the summary at its
 * head, its menu and its pages. Pages are registered by name, and the menu entries built by
 * useCreditMenu use the same names as their refs, for example creditPays. A renamed page therefore
 * has to be renamed there and in the WindowPages type too.
 */
import { dataIds } from '@/core/data/dataIds'
import { retryingLazy } from '@/core/utils/retryingLazy'
import type { ProductProps } from '@/productPages/productKinds'
import { ProductSummary } from '@/productPages/window/ProductSummary'
import { ProductWindow } from '@/productPages/window/ProductWindow'
import { orderPages, sharedPages } from '@/productPages/window/sharedPages'
import type { ProductWindowKind } from '@/productPages/window/windowKind'
import { getFollowPay } from '@/products/helpers/productTexts'
import type { CreditRecord } from '@/products/productRecords'
import { creditSelectors } from '@/products/productSelectors'
import { CreditDetails } from './CreditDetails'
import { useCreditMenu } from './creditMenu'

function CreditSummary({ product }: ProductProps<CreditRecord>) {
  // An undefined repaymentAmount drops the label together with the balance, while an amount of 0
  // keeps the label. Without a next payment text the rows are an empty list.
  const nextPayment = getFollowPay(product)
  return (
    <ProductSummary
      product={product}
      heading="credits/credit"
      balanceLabel={product.repaymentAmount === undefined ? undefined : 'credits/debtAmount'}
      balance={product.repaymentAmount}
      isEssential
      rows={nextPayment ? [['credits/nextPayment', nextPayment]] : []}
    />
  )
}

/**
 * The shared pages are spread first, so a page listed after them replaces a shared one of the same
 * name. Pages wrapped in retryingLazy are fetched by a dynamic import, and both history pages come
 * from one module.
 */
const creditWindow: ProductWindowKind<CreditRecord> = {
  data: [dataIds.CREDITS],
  lists: [creditSelectors.creditsSlot],
  switcherLabel: 'credits/creditNameLabel',
  menuHeader: 'credits/menuHeader',
  Summary: CreditSummary,
  useMenu: useCreditMenu,
  pages: {
    ...sharedPages,
    ...orderPages,
    // The window opens on this page, so its code is loaded with the window.
    details: () => CreditDetails,
    transactions: retryingLazy(() => import('./CreditHistory').then(module => module.CreditTransactions)),
    serviceHistory: retryingLazy(() => import('./CreditHistory').then(module => module.CreditServiceHistory)),
    card2Account: retryingLazy(() =>
      import('@/productPages/cardToAccount/CardToAccountFrame').then(module => module.CardToAccountFrame),
    ),
    creditPays: retryingLazy(() => import('../schedule/CreditSchedulePage').then(module => module.CreditSchedulePage)),
    creditRepayment: retryingLazy(() =>
      import('../repayment/CreditRepaymentPage').then(module => module.CreditRepaymentInWindow),
    ),
    creditEarlyRepayment: retryingLazy(() =>
      import('../earlyRepayment/CreditEarlyRepaymentPage').then(module => module.CreditEarlyRepaymentInWindow),
    ),
  },
}

export const CreditDetailsWindow = () => <ProductWindow kind={creditWindow} />
