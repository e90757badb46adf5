/*
 * Turns notices from omniChannel into fresh data, a sign-out or a new start. A notice about
 * products or the customer is just a signal: its value is tested for truth, and the data
 * themselves come from a forced fetchData in readAnew. The subscription notice differs, as its
 * value is checked and handed on to ports.
 */
import { type DataId, dataIds } from '../data/dataIds'
import { selectData } from '../data/dataSlice'
import { fetchData, resetData } from '../data/fetchData'
import { ports, type SubscriptionNews } from '../ports'
import { operationKeys } from '../serverValues'
import { sessionService } from '../session/sessionService'
import { getState } from '../store/store'
import { isRecord } from '../utils/paths'
import { tellNewDocuments } from './newDocuments'
import { omniChannel } from './omniChannel'

const {
  USER,
  ACCOUNTS,
  CARDS,
  CREDITS,
  DEPOSITS,
  USER_INFO,
  BROKERAGEACCOUNTS,
  AUTOPAYMENTS,
  USER_NOTIFICATIONS,
  OPERATIONS,
  INVOICES,
  FETCHED,
} = dataIds

const changedData: Readonly<Record<string, DataId>> = {
  'server:accounts': ACCOUNTS,
  'server:cards': CARDS,
  'server:credits': CREDITS,
  'server:deposits': DEPOSITS,
  'server:clientInfo': USER_INFO,
  'server:brokerageAccount': BROKERAGEACCOUNTS,
  'server:autoPayment': AUTOPAYMENTS,
}

const withMoney: ReadonlySet<DataId> = new Set([ACCOUNTS, CARDS, CREDITS, DEPOSITS, BROKERAGEACCOUNTS])

/** A balance changes by an operation, which may have paid an invoice. Both lists are read with it if they are known. */
const changedByPayments = [OPERATIONS, INVOICES]

function readAnew(id: DataId) {
  const isPayment = withMoney.has(id)
  if (isPayment) tellNewDocuments()
  // A list that was never fetched stays unread. With operations fetched and invoices not,
  // 'server:cards' reads CARDS and OPERATIONS.
  const known = changedByPayments.filter(one => selectData(one, true)(getState()).status === FETCHED)
  // Both records have the customer's contacts.
  const changed = isPayment ? [id, ...known] : id === USER_INFO ? [id, USER] : [id]
  return fetchData(changed.map(one => ({ id: one, forced: true })))
}

/**
 * The value arrives untyped; one without a text docPaymentId is silently dropped.
 */
const isSubscriptionNews = (value: unknown): value is SubscriptionNews =>
  isRecord(value) && typeof value.docPaymentId === 'string'

async function startAnew() {
  // The reset goes first: afterwards it could drop what the new start has loaded.
  resetData()
  await ports.startSignedIn()
}

const handlers: Readonly<Record<string, (value: unknown) => void>> = {
  'server:session:close': value => {
    // The exact text is needed: a plain true doesn't end the session.
    if (value === 'close') void sessionService.userSignOut(false, true)
  },
  'server:useractions': value => {
    if (!value) return
    tellNewDocuments()
    void fetchData([USER_NOTIFICATIONS])
  },
  'server:notClientBecameClient': value => {
    if (value) void startAnew()
  },
  ...Object.fromEntries(
    Object.entries(changedData).map(([key, id]) => [
      key,
      (value: unknown) => {
        // Each key keeps its own id from changedData; an empty value starts no fetch.
        if (value) void readAnew(id)
      },
    ]),
  ),
}

export function subscribeToServer() {
  for (const [key, handler] of Object.entries(handlers)) omniChannel.subscribe(key, handler)
  omniChannel.subscribe(operationKeys.FPS_SUBSCRIPTION_CONTINUE, value => {
    if (isSubscriptionNews(value)) ports.showSubscriptionStatus(value)
  })
}

export function unsubscribeFromServer() {
  for (const key of [...Object.keys(handlers), 'server:cashoff']) omniChannel.unsubscribe(key)
}
