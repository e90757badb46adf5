import { retryingLazy } from '@/core/utils/retryingLazy'

/** The pages that all kinds of products share. */
export const sharedPages = {
  rename: retryingLazy(() => import('../rename/RenameProductPage').then(module => module.RenameProductPage)),
  hide: retryingLazy(() => import('../hide/HideProductPage').then(module => module.HideProductPage)),
  bankingDetails: retryingLazy(() =>
    import('../bankDetails/ProductBankDetailsPage').then(module => module.ProductBankDetailsPage),
  ),
}

/** Pages of accounts, cards, deposits and credits on which something is ordered from the bank. */
export const orderPages = {
  bankServices: retryingLazy(() =>
    import('../bankServices/BankServicesList').then(module => module.ProductBankServices),
  ),
  inquiries: retryingLazy(() => import('../inquiries/InquiriesPage').then(module => module.ProductInquiries)),
}

/** For accounts, cards and deposits, which can receive transfers by phone number. */
export const phonePage = retryingLazy(() => import('../phoneLink/LinkPhonePage').then(module => module.LinkPhonePage))
