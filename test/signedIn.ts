import { openSession, publicKeyText } from '@stand/bank'
import type { Stand } from '@stand/createStand'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { userActions } from '@/core/session/appSlice'
import { sessionStore } from '@/core/storage/sessionStore'
import { initStore } from '@/core/store/store'
import { serveStand } from './bank'
import { plugTestPorts } from './ports'

/** A new client at a new stand or a known one, with the demo customer signed in and her services known. */
export async function signInAtStand(known?: Stand): Promise<Stand> {
  const stand = serveStand(known)
  plugTestPorts()
  const { get, post, put, delete: remove } = apiClient
  initStore({ reducer: rootReducer, server: { get, post, put, delete: remove } })
  await sessionStore.init()
  const session = openSession(stand.bank, '1001')
  apiClient.setToken(session.token, publicKeyText(session))
  userActions.authorizeSuccess()
  await fetchData([dataIds.USER_SERVICES])
  return stand
}
