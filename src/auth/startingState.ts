import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'

const { notFetched } = fetchStatusWrappers

/** Branches whose slices are not built yet. Whoever builds one moves its record below. */
const pending = {
  fatca: { stepFatca: { step: 0 } },
  recoveryPassword: {
    isRecovered: false,
    fromEmailLink: false,
    smsInfo: {},
    confirm: {},
    recoveryModes: [],
    phones: [],
  },
  registration: {
    registrationType: null,
    prevStep: null,
    step: 'REGISTRATION_STEP.INITIAL',
    sms: '',
    smsInfo: {},
    confirm: {},
    prompt: '',
    captcha: { prevCaptcha: null, isFrozenCaptcha: false },
    formValues: {},
    localMask: '9999 9999 9999 9999 9999',
  },
  registrationQuestionnaire: notFetched([]),
  PIN: { inProcess: false },
  remoteIdentification: notFetched({
    isAvailable: false,
    isInProgress: false,
    error: null,
    showErrorBiometricData: false,
    showIntroductionDialog: false,
    fiasAddress: null,
  }),
  singleAuth: { touchId: null, step: 'password', missedSteps: [] },
}

declare module '@/core/store/state' {
  interface RootState extends Readonly<typeof pending> {}
}

export const authState: StartingState<'biometric' | 'captcha' | keyof typeof pending> = {
  ...pending,
  biometric: {
    biometricType: null,
    enabledOnDevice: false,
    triesAfterDeviceLock: 0,
    lastAuthErrorCode: null,
    isBiometricPromptActive: false,
  },
  captcha: {},
}
