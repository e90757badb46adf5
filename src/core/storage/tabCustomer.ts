import { localStore } from './localStore'
import { customerKey, sessionStore } from './sessionStore'

/** Who is signed in here, or was so last. Another tab of the browser may be somebody else's. */
export const tabCustomer = {
  get: (): unknown => sessionStore.get(customerKey) ?? localStore.get('userId'),
  set: (userId: string) => void sessionStore.set(customerKey, userId),
  forget: () => void sessionStore.remove(customerKey),
}
