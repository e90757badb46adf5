/*
 * Registers two windows with the modal platform, each importing its content when it is opened; the
 * card's window also runs `closeProduct` on closing.
 */
import type { WindowTable } from '@/platform/modal/windows'
import { closeProduct } from '@/productPages/closeProduct'
import type { ProductPageName } from '@/productPages/window/windowKind'
import type { CardPageName } from './window/cardPages'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly CARD: ProductPageName | CardPageName
    /**
     * `never` means that this window has no pages to switch between.
     */
    readonly imageRequirements: never
  }
}

export const cardWindows = {
  CARD: {
    content: () => import('./window/CardDetailsModal').then(module => module.CardDetailsModal),
    onClose: closeProduct,
  },
  imageRequirements: {
    content: () => import('./design/ImageRequirementsView').then(module => module.ImageRequirementsView),
  },
} satisfies WindowTable
