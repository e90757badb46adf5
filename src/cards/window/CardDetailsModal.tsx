/*
 * Sets up the common product window for cards: the data it needs, the list to choose from, the
 * summary, the menu and the pages by name. Pages are merged in order, so one from `cardPages`
 * replaces an earlier page of the same name. The two histories share one module, which is loaded
 * lazily.
 */
import { dataIds } from '@/core/data/dataIds'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { ProductWindow } from '@/productPages/window/ProductWindow'
import { orderPages, phonePage, sharedPages } from '@/productPages/window/sharedPages'
import type { ProductWindowKind } from '@/productPages/window/windowKind'
import { selectCards } from '@/products/cardModel'
import { isCard } from '@/products/helpers/kinds'
import type { CardRecord } from '@/products/productRecords'
import { CardDetailsView } from '../details/CardDetailsView'
import { CardShortcuts } from './CardShortcuts'
import { CardSummaryBlock } from './CardSummaryBlock'
import { useCardMenu } from './cardMenu'
import { cardPages } from './cardPages'

/**
 * Kept outside the component, so the window gets the same object, and with it the same `useMenu`
 * hook, on each render.
 */
const cardWindow: ProductWindowKind<CardRecord> = {
  data: [dataIds.CARDS, dataIds.ACCOUNTS, dataIds.CARD_TERMS],
  lists: [selectCards],
  switcherLabel: 'cards/cardNameLabel',
  // A product that is not a card gets no shortcuts, and the check also narrows the type for
  // `CardShortcuts`.
  switcherMarks: product => isCard(product) && <CardShortcuts product={product} />,
  menuHeader: 'cards/cardTransactions',
  Summary: CardSummaryBlock,
  useMenu: useCardMenu,
  entryOf: { reject: 'manage' },
  pages: {
    ...sharedPages,
    ...orderPages,
    phone: phonePage,
    ...cardPages,
    // The window opens on this page, so its code is loaded with the window.
    details: () => CardDetailsView,
    transactions: retryingLazy(() => import('./CardHistory').then(module => module.CardTransactions)),
    serviceHistory: retryingLazy(() => import('./CardHistory').then(module => module.CardServiceHistory)),
  },
}

export const CardDetailsModal = () => <ProductWindow kind={cardWindow} />
