/*
 * Brings a test to the state after a login without going through the login form. The session is
 * opened directly in the bank, and its token is then given to the client. The ports and the store
 * have to be ready before that, and the token before the first data is fetched.
 */
import { openSession, publicKeyText } from '@sandbox/bank'
import type { Sandbox } from '@sandbox/createSandbox'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { rsaEncrypt } from '@/core/crypto/rsa'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { userActions } from '@/core/session/appSlice'
import { sessionStore } from '@/core/storage/sessionStore'
import { initStore } from '@/core/store/store'
import { serveSandbox } from './bank'
import { plugTestPorts } from './ports'

/** Starts a client at a new or the given sandbox, signs the demo customer in and loads their services. */
export async function signInAtSandbox(known?: Sandbox): Promise<Sandbox> {
  // Passing a known sandbox adds another session at the same bank, as a second device would.
  const sandbox = serveSandbox(known)
  plugTestPorts()
  const { get, post, put, delete: remove } = apiClient
  initStore({ reducer: rootReducer, server: { get, post, put, delete: remove } })
  await sessionStore.init()
  apiClient.encryptLinksWith(rsaEncrypt)
  const session = openSession(sandbox.bank, '1001')
  apiClient.setToken(session.token, publicKeyText(session))
  userActions.authorizeSuccess()
  await fetchData([dataIds.USER_SERVICES])
  return sandbox
}
