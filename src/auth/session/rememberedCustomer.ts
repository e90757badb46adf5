import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { localStore } from '@/core/storage/localStore'
import { getState } from '@/core/store/store'
import { utoa } from '@/core/utils/base64Text'

const nameKeys = ['lastUserName', 'firstName', 'welcomeUserName'] as const

const read = (key: string): string | undefined => {
  const value = localStore.get(key)
  return typeof value === 'string' && value ? value : undefined
}

/** Whom the sign-in page greets. All of it outlives a sign-out on purpose. */
export const rememberedCustomer = {
  get: () => ({ login: read('lastUserName'), firstName: read('firstName') }),

  /** Takes the names from the customer's data, or the login that he has just signed for. */
  renew(newLogin?: string) {
    const { login: known, firstName } = selectData(dataIds.USER)(getState())
    const login = newLogin ?? known
    if (login) localStore.set('lastUserName', login)
    if (!firstName) return
    localStore.set('firstName', firstName)
    localStore.set('welcomeUserName', utoa(firstName))
  },

  /** What the device keeps for one customer is not for the next one. */
  receive(userId: string) {
    if (localStore.get('lastUserId') !== userId) rememberedCustomer.giveWay()
    localStore.set('lastUserId', userId)
    localStore.set('userId', userId)
  },

  /** Another customer has signed in. The device's own records stay, and so does a link that waits to be followed. */
  giveWay() {
    localStore.clear()
    for (const key of nameKeys) localStore.remove(key)
  },

  /** Somebody else sits before the sign-in page. */
  forget() {
    rememberedCustomer.giveWay()
    localStore.remove('userLogin')
    localStore.remove('lastUserId')
  },
}
