import { retryingLazy } from '@/core/utils/retryingLazy'

/** The pages that are the same for all kinds. */
export const sharedPages = {
  rename: retryingLazy(() => import('../rename/RenameProductPage').then(module => module.RenameProductPage)),
  hide: retryingLazy(() => import('../hide/HideProductPage').then(module => module.HideProductPage)),
  bankingDetails: retryingLazy(() =>
    import('../bankDetails/ProductBankDetailsPage').then(module => module.ProductBankDetailsPage),
  ),
}
