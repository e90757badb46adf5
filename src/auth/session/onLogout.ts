import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { omniChannel } from '@/core/omni/omniChannel'
import { sessionTimer } from '@/core/session/sessionTimer'
import { localStore } from '@/core/storage/localStore'
import { sessionStore } from '@/core/storage/sessionStore'
import { initRoutes } from '@/navigation/routeInit'

/** The start of a client in which nobody is signed in. */
export async function onLogout(): Promise<void> {
  omniChannel.stopListening()
  localStore.remove('userId')
  localStore.forgetAnswers()
  sessionStore.clear()
  sessionTimer.stopSessionTimer()
  await fetchData([dataIds.CONFIGS])
  initRoutes()
}
