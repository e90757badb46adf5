import { retryingLazy } from '@/core/utils/retryingLazy'

/** The pages that are the same for all kinds. */
export const sharedPages = {
  rename: retryingLazy(() => import('../rename/RenameProductPage').then(module => module.RenameProductPage)),
  hide: retryingLazy(() => import('../hide/HideProductPage').then(module => module.HideProductPage)),
  bankingDetails: retryingLazy(() =>
    import('../bankDetails/ProductBankDetailsPage').then(module => module.ProductBankDetailsPage),
  ),
}

/** Those of accounts, cards, deposits and credits, on which something is ordered from the bank. */
export const orderPages = {
  bankServices: retryingLazy(() =>
    import('../bankServices/BankServicesList').then(module => module.ProductBankServices),
  ),
  inquiries: retryingLazy(() => import('../inquiries/InquiriesPage').then(module => module.ProductInquiries)),
}

/** Of accounts, cards and deposits, which transfers by phone number can reach. */
export const phonePage = retryingLazy(() => import('../phoneLink/LinkPhonePage').then(module => module.LinkPhonePage))
