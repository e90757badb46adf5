/*
 * Describes the `ACCOUNT` window: its content is imported when the loader is called, and
 * `closeProduct` runs on close.
 */
import type { WindowTable } from '@/platform/modal/windows'
import { closeProduct } from '@/productPages/closeProduct'
import type { ProductPageName } from '@/productPages/window/windowKind'

/**
 * Merges this window's page names into the shared `WindowPages`, so that the compiler knows them.
 */
declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly ACCOUNT: ProductPageName | 'cards' | 'close' | 'card2Account'
  }
}

export const accountWindows = {
  ACCOUNT: {
    content: () => import('./window/AccountDetailsWindow').then(module => module.AccountDetailsWindow),
    onClose: closeProduct,
  },
} satisfies WindowTable
