import { subjectPorts } from '@/app/start/subjectPorts'
import { omniSync } from '@/core/omni/omniSync'
import { type Ports, plugPorts } from '@/core/ports'
import { loadAllTexts } from '@/i18n/dictionary'

/** Plugs in ports that do nothing, for tests of `core`. A test passes those that it checks. */
export function plugTestPorts(own: Partial<Ports> = {}) {
  plugPorts({
    ...subjectPorts,
    getDeviceId: () => 'test-device',
    getDeviceType: () => 'DESKTOP',
    // Returns a function, since the caller gets one to call when the loading is over.
    showPageLoader: () => () => undefined,
    showMainLoader: () => undefined,
    showLocalLoader: () => undefined,
    // Async, like the other ports that callers may await, so it resolves at once.
    hideLoader: async () => undefined,
    finishPageLoading: () => undefined,
    showAlert: async () => undefined,
    nativeDialogs: { showPrompt: () => null, showConfirm: () => null },
    move: () => undefined,
    moveToSignIn: () => undefined,
    isStarting: () => false,
    loadCustomerCode: loadAllTexts,
    fetchSigningWindow: async () => undefined,
    renewIfReplaced: async () => undefined,
    stopSharing: omniSync.disable,
    keepDrafts: omniSync.keepDrafts,
    startSignedIn: async () => undefined,
    returnToLastPage: async () => undefined,
    showSubscriptionStatus: () => undefined,
    prepareSignOut: async () => undefined,
    ...own,
  })
}
