/*
 * Searches for FSG charges and keeps the requisites, the charges and the status of both requests
 * in the store under `charges.FSG`. A search first saves its requisites on the server and then
 * reads the charges, because the request for charges carries no search values itself. The
 * asynchronous functions take a turn before they ask and write the answer only if that turn is
 * still the newest. So the order of the calls decides what the store shows, not the order of the
 * answers.
 */
import { apiClient } from '@/core/api/apiClient'
import { takeTurns } from '@/core/api/quietRequest'
import type { Amount } from '@/core/money'
import type { ListReply } from '@/core/store/fetchedStages'
import { declareSlice } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import { isEmpty } from '@/core/utils/values'
import {
  outcomeOf,
  type SearchOutcome,
  type SearchStatus,
  searchBegun,
  statusAfter,
} from '@/documents/charges/chargeSearch'
import type { Texts } from '@/documents/documentRecords'
import type { ListPlace } from '../../bills/BillList'
import { type Reply, replyTo } from '../reply'
import { listStart } from '../startingRecords'

export interface FsgSearchType {
  readonly id: string
  readonly name?: string
  /** The requisites of the last search have values. */
  readonly requisites?: readonly { readonly id?: string; readonly psId: string; readonly value?: string }[]
}

export interface FsgChargeRecord
  extends Texts<'id' | 'chargeNumber' | 'serviceId' | 'paymentServiceName' | 'paymentServiceRecipient'> {
  readonly amount?: Amount
  /** The ids of the payments that exist for the charge. */
  readonly docId?: string | readonly string[]
}

export interface FsgChargesState {
  readonly charges: readonly FsgChargeRecord[]
  readonly chargesResult: SearchStatus & ListPlace
  readonly requisites: readonly FsgSearchType[]
  readonly requisitesResult: SearchStatus
}

/**
 * Merges into `chargesResult`, so a new status leaves the place in the list alone, and a new place
 * leaves the status alone.
 */
const withResult = (state: FsgChargesState, change: Partial<FsgChargesState['chargesResult']>) => ({
  ...state,
  chargesResult: { ...state.chargesResult, ...change },
})

const actions = declareSlice('charges.FSG', 'CHARGES_FSG.', {
  requisitesFetching: state => ({ ...state, requisites: [], requisitesResult: searchBegun }),
  // `SearchOutcome` names its list `charges` whatever the records are, so here it holds
  // requisites. An outcome without a list leaves none.
  requisitesFetched: (state, outcome: SearchOutcome<FsgSearchType>) => ({
    ...state,
    requisites: outcome.charges ?? [],
    requisitesResult: statusAfter(outcome),
  }),
  searchRequest: state => ({ ...withResult(state, searchBegun), charges: [] }),
  // An outcome without `charges` empties the list, which is why the quiet renewal checks for them
  // before it calls this.
  searchEnded: (state, outcome: SearchOutcome<FsgChargeRecord>) => ({
    ...withResult(state, statusAfter(outcome)),
    charges: outcome.charges ?? [],
  }),
  setPlace: (state, place: Partial<ListPlace>) => withResult(state, place),
})

export const setCityPlace = actions.setPlace

const requisitesPath = 'v1/fsg/requisites'
const takeTurn = takeTurns()

/** This system says with `messages` that it has refused, whatever else it answers. */
const isRefusal = ({ result, messages }: Reply) => result === false || !isEmpty(messages)

/**
 * Marks a refusal told only through messages with `result: false`, so that `outcomeOf` gets it in
 * the same form as an explicit one.
 */
function askForCharges() {
  const request = apiClient.get<ListReply<FsgChargeRecord>>('v1/fsg/charges')
  return outcomeOf(request.then(reply => (isRefusal(reply) ? { ...reply, result: false } : reply)))
}

/** Saves the search, if one is given, and reads the charges. The server lists those of the saved search. */
async function readCharges(search?: FsgSearchType) {
  const isNewest = takeTurn('charges')
  actions.searchRequest()
  const reply: Reply = search ? await replyTo(apiClient.post(requisitesPath, { data: search })) : {}
  // After a refused save the server would still list the charges of the previous search, so they
  // aren't asked for and only the messages are kept.
  const outcome = isRefusal(reply) ? { outputMessages: reply.messages ?? [] } : await askForCharges()
  if (isNewest()) actions.searchEnded(outcome)
}

/** Renews the charges under the customer's eyes. After a failure they stay. */
export async function readFsgChargesAnew() {
  const { charges, chargesResult } = getState().charges.FSG
  // A running search will bring fresh charges anyway, and an empty list has nothing to renew.
  // `searchRequest` isn't called below, because it would empty the list.
  if (chargesResult.fetching || charges.length === 0) return
  const isNewest = takeTurn('charges')
  const outcome = await askForCharges()
  if (isNewest() && outcome.charges) actions.searchEnded(outcome)
}

export async function fetchFsgRequisites() {
  const isNewest = takeTurn('requisites')
  actions.requisitesFetching()
  const outcome = await outcomeOf<FsgSearchType>(apiClient.get(requisitesPath))
  // An outdated answer must not start a reading of charges either.
  if (!isNewest()) return
  actions.requisitesFetched(outcome)
  // Before the first search there is nothing to read.
  if (outcome.charges?.some(({ requisites }) => requisites?.some(({ value }) => value))) await readCharges()
}

export function searchFsgCharges(values: Readonly<Partial<Record<string, string>>>, type: FsgSearchType) {
  // Values are looked up by `psId`, trimmed, and dropped when blank. With `{ a: ' 12 ', b: ' ' }`
  // only the requisite of `a` remains, with the value `12`.
  const requisites = type.requisites
    ?.map(one => ({ ...one, value: values[one.psId]?.trim() }))
    .filter(({ value }) => value)
  // Beginning a search changes only the status, so the place in the list has to be reset here.
  actions.setPlace(listStart)
  return readCharges({ ...type, requisites })
}
