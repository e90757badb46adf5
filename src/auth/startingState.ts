/*
 * Gives the state that the sign-in parts of the store start from: nothing fetched, no step passed
 * and no sensor known. The listed keys make the compiler demand a value for every one of these
 * parts. The singleAuth value is also what the wizard's clear action returns, so it must not be
 * changed in place: a later clear would bring the change back.
 */
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'

const { notFetched } = fetchStatusWrappers

export const authState: StartingState<
  | 'biometric'
  | 'captcha'
  | 'PIN'
  | 'singleAuth'
  | 'fatca'
  | 'recoveryPassword'
  | 'registration'
  | 'registrationQuestionnaire'
  | 'remoteIdentification'
> = {
  fatca: { stepFatca: { step: 0 } },
  recoveryPassword: { isRecovered: false, fromEmailLink: false, confirm: {}, recoveryModes: [], phones: [] },
  registration: {
    registrationType: null,
    prevStep: null,
    step: 'REGISTRATION_STEP.INITIAL',
    confirm: {},
    prompt: '',
    formValues: {},
    localMask: '9999 9999 9999 9999 9999',
  },
  registrationQuestionnaire: notFetched([]),
  remoteIdentification: {
    isAvailable: false,
    isInProgress: false,
    error: null,
    showErrorBiometricData: false,
    showIntroductionDialog: false,
    isApplicationLeft: false,
    fiasAddress: notFetched(null),
  },
  biometric: {
    biometricType: null,
    enabledOnDevice: false,
    triesAfterDeviceLock: 0,
    lastAuthErrorCode: null,
    isBiometricPromptActive: false,
  },
  captcha: {},
  PIN: { inProcess: false, screen: null },
  singleAuth: { touchId: null, step: 'password', missedSteps: [] },
}
