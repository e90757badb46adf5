/*
 * Keeps the limits of each card in the store, in two slots that are fetched apart: the types with
 * their maximums, and the rests that tell how much is used. `stagesOf` builds the request, success
 * and failure steps for one slot, so a failure in one leaves the other as it was. A card that was
 * never read shares the constant `unread`. The form fetches through the two exported functions,
 * the menu through `learnLimitTypes`, and a successful change clears both slots.
 */
import { path } from '@/core/api/path'
import type { Amount } from '@/core/money'
import { listOf } from '@/core/store/fetchedStages'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import type { CardRecord } from '@/products/productRecords'
import type { LimitRest } from '@/ui/limit/limitUsage'

export interface CardLimitType {
  readonly id: string
  readonly shortText: string
  readonly periodName?: string
  /** Without it the limit is a number of operations. */
  readonly isMoney?: boolean
  /**
   * Read when `isMoney` is set; otherwise the maximum is in `operationCount`.
   */
  readonly amount?: Amount
  readonly operationCount?: number
  readonly userEdit?: boolean
}

export interface CardLimitRest extends LimitRest {
  /** The id of the limit's type. */
  readonly id: string
}

export interface CardLimits {
  readonly types: Fetched<readonly CardLimitType[]>
  readonly rests: Fetched<readonly CardLimitRest[]>
}

type Limits = RootState['cards']['limits']

const { notFetched, fetching, fetched, fetchError, needsFetch } = fetchStatusWrappers
/**
 * One shared object, so that `selectLimits` gives the same reference for an unread card each time.
 * A new object per call would look like a change to `useSelector` and cause needless renders.
 */
const unread: CardLimits = { types: notFetched([]), rests: notFetched([]) }

export const selectLimits = (cardId: string) => (state: RootState) => state.cards.limits[cardId] ?? unread

/**
 * `dataOf` checks the reply and returns undefined for one of the wrong shape, which then counts as
 * an error.
 */
function stagesOf<Slot extends keyof CardLimits, Reply>(
  slot: Slot,
  dataOf: (reply: Reply) => CardLimits[Slot]['data'] | undefined,
) {
  // Copies the limits and the card's entry and replaces one slot, so the other slot and the other
  // cards keep their references.
  const withSlot = (limits: Limits, cardId: string, value: Fetched<unknown>): Limits => ({
    ...limits,
    [cardId]: { ...(limits[cardId] ?? unread), [slot]: value },
  })
  return {
    // Starts from an empty list, so the old limits aren't kept while new ones are on their way.
    request: (limits: Limits, cardId: string) => withSlot(limits, cardId, fetching([])),
    success(limits: Limits, reply: Reply, cardId: string) {
      // An empty array is truthy, so a card without limits counts as fetched and not as failed.
      const data = dataOf(reply)
      return withSlot(limits, cardId, data ? fetched(data) : fetchError([], reply))
    },
    failure: (limits: Limits, error: unknown, cardId: string) => withSlot(limits, cardId, fetchError([], error)),
  }
}

const { fetchLimitTypes, fetchLimitRests, clear } = declareSlice('cards.limits', 'CARD_LIMITS.', {
  fetchLimitTypes: stagesOf('types', listOf<CardLimitType>),
  fetchLimitRests: stagesOf('rests', (rests: readonly CardLimitRest[]) => (Array.isArray(rests) ? rests : undefined)),
  // Sets the entry back to the shared constant, which makes both slots not fetched again.
  clear: (limits, cardId: string) => ({ ...limits, [cardId]: unread }),
})

export const clearCardLimits = clear

const limitsOf = (cardId: string) => selectLimits(cardId)(getState())

export function fetchCardLimitTypes(cardId: string) {
  // The check reads the store at the moment of the call, so it sees the result of an earlier one.
  if (needsFetch(limitsOf(cardId).types, true))
    void fetchLimitTypes({ url: path`v1/cards/${cardId}/limitTypes` }, cardId)
}

export function fetchCardLimitRests(cardId: string) {
  // Looks at the slot of the rests alone, so the state of the types has no bearing on it.
  if (needsFetch(limitsOf(cardId).rests, true))
    void fetchLimitRests({ url: path`v1/cards/${cardId}/limitRests` }, cardId)
}

/** Reads the types for the menu, which only needs to know whether there are any. */
export function learnLimitTypes({ id, actions }: CardRecord) {
  // Asks `needsFetch` without the `true` that the form's two functions pass. A card whose limits
  // can't be set isn't asked about at all.
  if (actions?.canSetLimits && needsFetch(limitsOf(id).types)) fetchCardLimitTypes(id)
}
