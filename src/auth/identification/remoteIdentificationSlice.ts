/*
 * Keeps the progress of a remote identification in the store: whether it can be offered, whether
 * it runs, its last error, two dialog flags and a fetched address. The reducers return a copy of
 * the state with the changed fields. The RootState declaration gives selectors the type of this
 * branch, and checkAvailability feeds the native answer into the same slice.
 */
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import { nativePlugins } from '@/platform/device/nativeBridge'

interface RemoteIdentification {
  readonly isAvailable: boolean
  readonly isInProgress: boolean
  /** A reason given by the plug-in, or an error. */
  readonly error: unknown
  readonly showErrorBiometricData: boolean
  readonly showIntroductionDialog: boolean
  /** The person has closed the application, so it doesn't open by itself again. */
  readonly isApplicationLeft: boolean
  readonly fiasAddress: Fetched<unknown>
}

declare module '@/core/store/state' {
  interface RootState {
    readonly remoteIdentification: RemoteIdentification
  }
}

const { fetching, fetched, fetchError } = fetchStatusWrappers

export const remoteIdentificationSlice = declareSlice('remoteIdentification', 'REMOTE_IDENTIFICATION.', {
  availabilityChanged: (state, isAvailable: boolean) => ({ ...state, isAvailable }),
  // Clears the error of an earlier attempt, so a retry doesn't show it while running. Both
  // authFailure and authSuccess end the progress.
  authStarted: state => ({ ...state, error: null, isInProgress: true }),
  authFailure: (state, error: unknown) => ({ ...state, error, isInProgress: false }),
  authSuccess: state => ({ ...state, error: null, isInProgress: false }),
  errorBiometricDataShow: state => ({ ...state, showErrorBiometricData: true }),
  errorBiometricDataHide: state => ({ ...state, showErrorBiometricData: false }),
  showIntroductionDialog: (state, showIntroductionDialog: boolean) => ({ ...state, showIntroductionDialog }),
  applicationLeft: state => ({ ...state, isApplicationLeft: true }),
  fetchAddress: {
    // Passes on the address held so far, while a failure passes null in its place.
    request: state => ({ ...state, fiasAddress: fetching(state.fiasAddress.data) }),
    success: (state, address: unknown) => ({ ...state, fiasAddress: fetched(address) }),
    failure: (state, error) => ({ ...state, fiasAddress: fetchError(null, error) }),
  },
})

/** Some phones have no way to identify a person. */
export function checkAvailability() {
  const { ebsAuth } = nativePlugins()
  const { availabilityChanged } = remoteIdentificationSlice
  // The plug-in answers through the callback; without the plug-in the state becomes true at once.
  if (ebsAuth) ebsAuth.isAvailable(availabilityChanged)
  else availabilityChanged(true)
}
