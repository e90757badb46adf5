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

  /** Takes the names from the customer's data, which holds his login also after he has changed it. */
  renew() {
    const { login, firstName } = selectData(dataIds.USER)(getState())
    if (login) localStore.set('lastUserName', login)
    if (!firstName) return
    localStore.set('firstName', firstName)
    localStore.set('welcomeUserName', utoa(firstName))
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
