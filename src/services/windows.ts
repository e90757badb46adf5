/*
 * Registers the two windows of the services, whose code is imported when `content` is called.
 */
import type { WindowTable } from '@/platform/modal/windows'
import { closeProduct } from '@/productPages/closeProduct'

/**
 * `showDetail` sets the page 'detail'; the catalogue window has no named pages.
 */
declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly ALL_SERVICES: never
    readonly TAX: 'detail'
  }
}

export const serviceWindows = {
  ALL_SERVICES: { content: () => import('./catalogue/AllServicesModal').then(module => module.AllServicesModal) },
  TAX: { content: () => import('./taxes/TaxDetailModal').then(module => module.TaxDetailModal), onClose: closeProduct },
} satisfies WindowTable
