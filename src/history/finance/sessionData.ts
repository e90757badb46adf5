import { apiClient } from '@/core/api/apiClient'
import { omniChannel } from '@/core/omni/omniChannel'
import { onReset, sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { type CashOffData, pfmSlice } from './pfmSlice'

const sessionKey = 'server:cashoff'

let pending: Promise<CashOffData> | undefined
let waiting: (() => void)[] = []

onReset(() => {
  pending = undefined
  waiting = []
})

function release() {
  for (const goOn of waiting.splice(0)) goOn()
}

async function ask(): Promise<CashOffData> {
  const isSameCustomer = sameCustomer()
  let isAnnounced = false
  // Subscribes before the request: the announcement may arrive before an answer that has no session yet.
  omniChannel.subscribe(sessionKey, value => {
    if (!value) return
    isAnnounced = true
    release()
  })
  pfmSlice.fetchCashoffDataRequest()
  const data = await apiClient.get<CashOffData & { readonly result?: boolean }>('v1/cashoff').catch(() => undefined)
  if (!isSameCustomer()) throw new Error('The customer has signed out')
  if (isAnnounced && !data?.sessionToken) return ask()
  pending = undefined
  if (!data?.host || data.result === false) {
    pfmSlice.fetchCashoffDataFailure()
    throw new Error('The bank has named no finance service')
  }
  pfmSlice.fetchCashoffDataSuccess.secretly(data)
  if (data.sessionToken) {
    omniChannel.unsubscribe(sessionKey)
    release()
  }
  return data
}

/** All modules share one request. Once there is a session, no request is sent. */
function fetchCashOffData(): Promise<CashOffData> {
  const { data } = getState().PFM.cashOff
  if (data.sessionToken) return Promise.resolve(data)
  pending ??= ask()
  return pending
}

/** Resolves when the bank has a session at the finance service. The server announces a session that comes late. */
export async function awaitSessionData(): Promise<CashOffData & { readonly sessionToken: string }> {
  const { sessionToken, ...data } = await fetchCashOffData()
  if (sessionToken) return { ...data, sessionToken }
  await new Promise<void>(goOn => waiting.push(goOn))
  return awaitSessionData()
}
