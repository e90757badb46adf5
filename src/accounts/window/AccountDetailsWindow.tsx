/*
 * Describes the account window to the shared ProductWindow: its data, lists, summary, menu and
 * pages. Most of the account's own pages are loaded on demand, which keeps their code out of the
 * window's first load.
 */
import { dataIds } from '@/core/data/dataIds'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { ProductWindow } from '@/productPages/window/ProductWindow'
import { orderPages, phonePage, sharedPages } from '@/productPages/window/sharedPages'
import type { ProductWindowKind } from '@/productPages/window/windowKind'
import { accountSelectors } from '@/products/accountSelectors'
import type { AccountRecord } from '@/products/productRecords'
import { AccountDetailsPage } from './AccountDetailsInfo'
import { AccountInfoBlock } from './AccountInfoBlock'
import { useAccountMenu } from './accountMenu'

/**
 * The keys of pages are the names that the menu entries use in ref, such as 'cards' and 'close',
 * so a key can only be renamed together with its entry in accountMenu. Hidden accounts are listed
 * after the visible ones, and their data is named as well, so the window covers both. Each import
 * picks one named component from its module.
 */
const accountWindow: ProductWindowKind<AccountRecord> = {
  data: [dataIds.ACCOUNTS, dataIds.ACCOUNTS_HIDDEN],
  lists: [accountSelectors.visibleAccountsSelector, accountSelectors.hiddenAccountsSelector],
  switcherLabel: 'accounts/accountNameLabel',
  menuHeader: 'accounts/accountTransactions',
  Summary: AccountInfoBlock,
  useMenu: useAccountMenu,
  pages: {
    ...sharedPages,
    ...orderPages,
    phone: phonePage,
    // The window opens on this page, so its code is loaded with the window.
    details: () => AccountDetailsPage,
    transactions: retryingLazy(() => import('./AccountHistory').then(module => module.AccountTransactions)),
    serviceHistory: retryingLazy(() => import('./AccountHistory').then(module => module.AccountServiceHistory)),
    cards: retryingLazy(() => import('@/productPages/window/LinkedCardsList').then(module => module.LinkedCardsList)),
    card2Account: retryingLazy(() =>
      import('@/productPages/cardToAccount/CardToAccountFrame').then(module => module.CardToAccountFrame),
    ),
    close: retryingLazy(() => import('../close/AccountClosePage').then(module => module.AccountClosePage)),
  },
}

export const AccountDetailsWindow = () => <ProductWindow kind={accountWindow} />
