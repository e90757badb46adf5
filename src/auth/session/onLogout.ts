/*
 * Takes the customer's session out of the client, then loads the configs and builds the routes
 * again for a client without a customer.
 */
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { ports } from '@/core/ports'
import { sessionTimer } from '@/core/session/sessionTimer'
import { localStore } from '@/core/storage/localStore'
import { sessionStore } from '@/core/storage/sessionStore'
import { changeChatVisitor } from '@/messaging/chat/visitorChange'
import { customUrlActions } from '@/navigation/deepLink/customUrlSlice'
import { initRoutes } from '@/navigation/routeInit'

/** Starts a client in which nobody is signed in. */
export async function onLogout(): Promise<void> {
  ports.stopSharing()
  changeChatVisitor()
  // `lastUserId` is not removed here: by it `rememberedCustomer.receive` recognises a change of
  // customer at the next sign-in.
  localStore.remove('userId')
  localStore.forgetAnswers()
  sessionStore.clear()
  customUrlActions.keep()
  sessionTimer.stopSessionTimer()
  await fetchData([dataIds.CONFIGS])
  initRoutes()
}
