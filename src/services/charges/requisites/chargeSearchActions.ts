/*
 * Runs the requests behind the searches for fines, taxes and housing charges and reports their
 * progress through the actions of requisitesSlice. The store is the shared state: functions look
 * up the record of their kind there instead of handing it to one another. Reads may overlap, so
 * they take turns and an overtaken answer is dropped. Changes to the requisites or the
 * subscription are refused while one of the same sort is under way, and their result is ignored if
 * the customer has changed meanwhile. Saving before subscribing, and unsubscribing before
 * removing, is an order that the callers in RequisitesButtons keep.
 */
import { tellFailure } from '@/confirmation/flow/failure'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { takeTurns } from '@/core/api/quietRequest'
import { type ListReply, listOf } from '@/core/store/fetchedStages'
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { isEmpty, isEqual } from '@/core/utils/values'
import { outcomeOf } from '@/documents/charges/chargeSearch'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { type Reply, replyTo } from '../reply'
import { requisitesActions as actions, type FoundCharge } from './requisitesSlice'
import {
  requisitesFromServer,
  requisitesToServer,
  type SearchKind,
  type SearchRequisites,
  type ServerRequisites,
  searchKinds,
} from './searchKinds'

/**
 * The key names both purpose and kind, so a search for taxes never makes the answer for fines look
 * outdated.
 */
const takeTurn = takeTurns()
/**
 * Reads the store at each call. After an `await` it has to be called again, since an earlier
 * result is an old snapshot.
 */
const searchOf = (kind: SearchKind) => getState().charges.IP[kind]

/**
 * A refusal (`result: false`) and a failed request both become undefined, so callers have a single
 * value for "not known". An answer without `result` passes.
 */
const read = <Answer>(address: string) =>
  apiClient.get<Answer & Reply>(address).then(
    answer => (answer?.result === false ? undefined : answer),
    () => undefined,
  )

const tellSuccess = ({ messages }: Reply, otherwise: TextKey) =>
  popupService.showAlert({
    iconType: 'success',
    title: localize('popup/success'),
    text: messages?.length ? messages : localize(otherwise),
  })

const ask = (kind: SearchKind, value: unknown) => {
  const data = { filter: { and: [{ column: searchKinds[kind].column, op: '=', value }] } }
  return outcomeOf<FoundCharge>(apiClient.post(searchKinds[kind].paths.search, { data }))
}

/** `previous` and `keepsPlace` are explained at the action `searchRequest`. */
async function search(kind: SearchKind, requisites: SearchRequisites, { previous = false, keepsPlace = false } = {}) {
  const value = requisitesToServer(requisites)[searchKinds[kind].part]
  // Leaves before taking a turn, so an empty form neither discards a running search nor clears its
  // results.
  if (isEmpty(value)) return
  const isNewest = takeTurn(`search ${kind}`)
  actions.searchRequest({ kind, requisites, previous, keepsPlace })
  const outcome = await ask(kind, value)
  if (isNewest()) actions.searchEnded({ kind, requisites, outcome })
}

/** Renews what was found under the customer's eyes. After a failure it stays. */
async function readAnew(kind: SearchKind) {
  const { searchRequisites: requisites, searchRequisitesResult: found } = searchOf(kind)
  // Shares its turns with `search`. Taking one while a search is running would discard that
  // search's answer, so a running search is left to finish.
  if (!requisites || found.fetching || found.items.length === 0) return
  const isNewest = takeTurn(`search ${kind}`)
  const outcome = await ask(kind, requisitesToServer(requisites)[searchKinds[kind].part])
  if (isNewest() && outcome.charges) actions.searchEnded({ kind, requisites, outcome })
}

async function fetchInitialCharges(kind: SearchKind) {
  const { paths, part } = searchKinds[kind]
  const isNewest = takeTurn(`requisites ${kind}`)
  actions.requisitesFetching({ kind })
  const answer = await read<ListReply<ServerRequisites>>(paths.requisites)
  if (!isNewest()) return
  const list = answer && listOf(answer)
  // Only the first record of the list counts, and in it only the field of this kind. An empty
  // field means that nothing is saved, whereas a missing list is reported as an error.
  const own = list?.[0]?.[part]
  const saved = isEmpty(own) ? undefined : requisitesFromServer({ [part]: own })
  actions.requisitesFetched({ kind, requisites: saved, error: !list })

  const last = searchOf(kind).searchRequisites
  const next = saved ?? last
  if (!next) return
  // Compared in the server's form, because `requisitesFromServer` gives each document a new
  // `searchId`: the same fines read twice would otherwise differ, and the place in the list would
  // be lost.
  const keepsPlace = last && isEqual(requisitesToServer(last), requisitesToServer(next), { deep: true })
  await search(kind, next, { previous: !saved, keepsPlace })
}

/** Returns the bank's reply if it has made the change. Otherwise tells the customer. */
async function change(kind: SearchKind, method: 'post' | 'put' | 'delete', requisites: SearchRequisites) {
  if (searchOf(kind).requisitesResult.updating) return undefined
  const isSameCustomer = sameCustomer()
  actions.requisitesUpdating({ kind })
  const data = requisitesToServer(requisites)
  const reply = await replyTo(apiClient[method](searchKinds[kind].paths.requisites, { data }))
  if (!isSameCustomer()) return undefined
  // After success `updating` is still true. The caller has to dispatch `requisitesUpdated` or
  // `requisitesRemoved`, which clear it.
  if (reply.result !== false) return reply
  actions.requisitesUpdateFailed({ kind })
  void tellFailure(reply, { otherwise: localizeText('charges/ip/save/error') })
  return undefined
}

/** Returns whether the bank has saved them. */
async function saveRequisites(kind: SearchKind, requisites: SearchRequisites): Promise<boolean> {
  // Has to be read before `requisitesUpdated` fills in the requisites. It chooses between creating
  // and replacing, and a first save shows no message because `saveAndSubscribe` goes on to the
  // subscription.
  const isNew = !searchOf(kind).requisites
  const reply = await change(kind, isNew ? 'post' : 'put', requisites)
  if (!reply) return false
  actions.requisitesUpdated({ kind, requisites })
  if (!isNew) void tellSuccess(reply, 'charges/ip/save/success')
  return true
}

async function removeRequisites(kind: SearchKind) {
  const { requisites } = searchOf(kind)
  if (requisites && (await change(kind, 'delete', requisites)))
    actions.requisitesRemoved({ kind, requisites: searchOf(kind).searchRequisites })
}

async function fetchSubscription(kind: SearchKind) {
  const isNewest = takeTurn(`subscription ${kind}`)
  actions.subscriptionFetching({ kind })
  const answer = await read<{ readonly value?: boolean }>(searchKinds[kind].paths.subscription)
  // A failed read gives undefined, which keeps the known switch position and sets `error`. An
  // answer without `value` counts as off.
  if (isNewest()) actions.subscriptionSettled({ kind, of: 'fetching', value: answer && answer.value === true })
}

/** The switch changes once the bank has agreed and the customer has closed the message. */
async function setSubscription(kind: SearchKind, value: boolean) {
  if (searchOf(kind).subscriptionResult.subscribing) return
  const isSameCustomer = sameCustomer()
  let told: Promise<boolean | undefined> | undefined
  actions.subscribing({ kind })
  await sendDocument({
    type: 'login',
    operationType: 'push',
    title: localize(`charges/ip/${value ? 'subscribe' : 'unsubscribe'}/popup/header`),
    errorText: localizeText('charges/ip/subscribe/error'),
    form: null,
    build: () => ({ value }),
    send: data => apiClient.put(searchKinds[kind].paths.subscription, { data }),
    onSuccess: answer => {
      told = tellSuccess(answer, 'charges/ip/subscribe/success').then(() => value)
    },
  })
  // `told` is set only by `onSuccess`. If the customer cancels the code it stays undefined, so the
  // switch keeps its position and `error` is set.
  const settled = await told
  if (isSameCustomer()) actions.subscriptionSettled({ kind, of: 'subscribing', value: settled })
}

/** Returns whether the bank no longer searches automatically. The customer may cancel the code. */
async function endSubscription(kind: SearchKind): Promise<boolean> {
  await fetchSubscription(kind)
  // A failed read leaves the subscription uncertain, so ending it is attempted then too. If it was
  // on and the customer cancels, it stays on, the result is false and the requisites are not
  // removed.
  if (searchOf(kind).subscription || searchOf(kind).subscriptionResult.error) await setSubscription(kind, false)
  return !searchOf(kind).subscription
}

export const chargeSearchActions = {
  endSubscription,
  /** Reads the saved requisites and searches by them, or else by those of the last search. */
  fetchInitialCharges,
  // Hides the options of `search`: a search started here goes back to the start of the list and
  // leaves the form as it is.
  fetchCharges: (kind: SearchKind, requisites: SearchRequisites) => search(kind, requisites),
  readAnew,
  saveRequisites,
  removeRequisites,
  fetchSubscription,
  subscribeCharges: (kind: SearchKind) => setSubscription(kind, true),
  unsubscribeCharges: (kind: SearchKind) => setSubscription(kind, false),
}
