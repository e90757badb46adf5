import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { localStore } from '@/core/storage/localStore'
import { tabCustomer } from '@/core/storage/tabCustomer'
import { getState } from '@/core/store/store'
import { utoa } from '@/core/utils/base64Text'
import { customUrlActions, linkOrigins } from '@/navigation/deepLink/customUrlSlice'
import { navigation } from '@/platform/navigation'

const nameKeys = ['lastUserName', 'firstName', 'welcomeUserName'] as const

const read = (key: string): string | undefined => {
  const value = localStore.get(key)
  return typeof value === 'string' && value ? value : undefined
}

/**
 * The page on which the former customer left off is not for the next one, nor is what a push has told them of. A shop's
 * bill is, and a link that has opened the app.
 */
function leaveFormerPage() {
  const { routing, customURL } = getState()
  const { search } = routing.location
  if (search.includes('redirect=') && !search.includes('billNum')) navigation.redirect('/')
  if (customURL.urlOriginType !== linkOrigins.URL_FROM_UNIVERSAL_LINK) customUrlActions.clear()
}

/** The customer whom the sign-in page greets. The record is kept after a sign-out on purpose. */
export const rememberedCustomer = {
  get: () => ({ login: read('lastUserName'), firstName: read('firstName') }),

  /** Stores the names from the customer's data, or the new login that they have just signed for. */
  renew(newLogin?: string) {
    const { login: known, firstName } = selectData(dataIds.USER)(getState())
    const login = newLogin ?? known
    if (login) localStore.set('lastUserName', login)
    if (!firstName) return
    localStore.set('firstName', firstName)
    localStore.set('welcomeUserName', utoa(firstName))
  },

  /** Called at a sign-in. Clears what the device keeps for another customer. */
  receive(userId: string) {
    const lastId = localStore.get('lastUserId')
    if (lastId !== userId) rememberedCustomer.giveWay()
    // In another tab somebody else may have signed in since.
    const formerId = tabCustomer.get() ?? lastId
    if (formerId && formerId !== userId) leaveFormerPage()
    tabCustomer.set(userId)
    localStore.set('lastUserId', userId)
    localStore.set('userId', userId)
  },

  /**
   * Clears the former customer's records. The device's own records stay, and so does a link that is still to be
   * followed.
   */
  giveWay() {
    localStore.clear()
    for (const key of nameKeys) localStore.remove(key)
  },

  /** Called when the person at the sign-in page is not the remembered customer. */
  forget() {
    rememberedCustomer.giveWay()
    localStore.remove('userLogin')
    localStore.remove('lastUserId')
    tabCustomer.forget()
    leaveFormerPage()
  },
}
