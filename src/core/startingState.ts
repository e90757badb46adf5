/*
 * Gives the app, data, locale and omni parts of the state their values before anything is known
 * about the device or the customer.
 */
import { noData } from './data/dataSlice'
import type { StartingState } from './store/state'

/**
 * In `app`, userIsAuthorized begins as null, which differs from the false that the other flags
 * begin with.
 */
export const coreState: StartingState<'app' | 'data' | 'locale' | 'omni'> = {
  app: {
    native: false,
    ios: false,
    android: false,
    mobile: false,
    ie: false,
    width: 0,
    height: 0,
    appScrollBlock: false,
    userIsAuthorized: null,
    userLoggedOut: false,
    isSessionTimeout: false,
    isKeyboardOpened: false,
  },
  data: noData,
  locale: { id: 'RU' },
  omni: {
    enabled: false,
    events: [],
    useServerSentEvents: false,
    timeout: 60_000,
    isUrgent: false,
    unsent: {},
    knownToBank: {},
    drafts: {},
    claims: {},
    signing: [],
    emptied: {},
    aside: {},
  },
}
