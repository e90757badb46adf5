/*
 * Registers the windows for a deposit and for comparing offers, together with the names of their
 * pages. The content is imported on demand, so its code is not part of the first load.
 */
import type { WindowTable } from '@/platform/modal/windows'
import { closeProduct } from '@/productPages/closeProduct'
import type { ProductPageName } from '@/productPages/window/windowKind'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly DEPOSIT: ProductPageName | 'cards' | 'close'
    readonly depositCompare: 'depositCompare' | 'depositOfferDetails'
  }
}

export const depositWindows = {
  DEPOSIT: {
    content: () => import('./window/DepositModal').then(module => module.DepositModal),
    onClose: closeProduct,
  },
  depositCompare: { content: () => import('./compare/DepositCompareModal').then(module => module.DepositCompareModal) },
} satisfies WindowTable
