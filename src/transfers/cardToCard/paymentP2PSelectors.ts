/*
 * Finds the cards that can take part in a transfer and the two that are picked. `givers` and
 * `takers` filter the offered cards by their permitted actions, and `pickedCards` looks up the
 * form's ids in those lists, so a card that loses its permission is no longer found. `sources` and
 * `targets` then mark each card against the choice on the other side.
 */
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { favouriteFirst } from '@/products/favourite/favouriteFirst'
import { offeredProducts } from '@/products/offeredProducts'
import type { CardRecord } from '@/products/productRecords'
import { type PaymentP2PValues, paymentP2PForm } from './paymentP2PSlice'

const { cards } = offeredProducts
const givers = createSelector([cards], all => favouriteFirst(all.filter(({ actions }) => actions?.canP2PFrom)))
const takers = createSelector([cards], all => all.filter(({ actions }) => actions?.canP2PTo))

/** The picked cards. A side with a typed number has none. */
export const pickedCards = (values: Partial<PaymentP2PValues>, state: RootState) => ({
  source: values.cardSwitcherFrom ? undefined : givers(state).find(({ id }) => id === values.from),
  target: values.cardSwitcher ? undefined : takers(state).find(({ id }) => id === values.to),
})

const source = (state: RootState) => pickedCards(paymentP2PForm.values(state), state).source
const target = (state: RootState) => pickedCards(paymentP2PForm.values(state), state).target

/** Whether the cards are the bank's own. Transfers between two of them don't use the provider. */
export const areOwn = (...pair: readonly (CardRecord | undefined)[]) => pair.every(card => card && !card.isForeignBank)

/**
 * The card picked on the other side stays in the list with `valid: false`. If `other` is
 * undefined, each card is valid. The cards are copied, so the records in the state aren't changed.
 */
const offered = (list: readonly CardRecord[], other: CardRecord | undefined) =>
  list.map(card => ({ ...card, valid: card.id !== other?.id }))

export const paymentP2PSelectors = {
  givers,
  takers,
  source,
  target,
  sources: createSelector([givers, target], offered),
  targets: createSelector([takers, source], offered),
}
