/*
 * Registers the credit window in the table of windows, with its code behind a dynamic import, and
 * adds the page names of that window to the shared type.
 */
import type { WindowTable } from '@/platform/modal/windows'
import { closeProduct } from '@/productPages/closeProduct'
import type { ProductPageName } from '@/productPages/window/windowKind'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly CREDIT: ProductPageName | 'creditPays' | 'creditRepayment' | 'creditEarlyRepayment' | 'card2Account'
  }
}

export const creditWindows = {
  CREDIT: {
    content: () => import('./window/CreditDetailsWindow').then(module => module.CreditDetailsWindow),
    onClose: closeProduct,
  },
} satisfies WindowTable
