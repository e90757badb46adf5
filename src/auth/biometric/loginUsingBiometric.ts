import { isBankSilent } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { ports } from '@/core/ports'
import { getState } from '@/core/store/store'
import { getDescendantProp } from '@/core/utils/values'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { authorizeUserAsync } from '../session/authorizeUser'
import type { LoginAnswer } from '../session/login'
import { deviceFields } from '../session/thisDevice'
import { resetBiometric } from './bindBiometric'
import { biometricPhrase } from './biometricPhrase'
import {
  AuthCancelled,
  BiometricSecretInvalidated,
  BiometricTooManyAttempts,
  readBiometricSecret,
} from './sensorSecret'

/** "dropped": the sensor is no longer bound. "blocked": the bank wants a sign-in by PIN first. */
type Outcome = 'signedIn' | 'cancelled' | 'failed' | 'dropped' | 'blocked'

const tell = (key: TextKey) =>
  void popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text: localize(key) })

/** Reports a failure to the bank, which counts them. Tells whether the bank now blocks the sensor. */
async function reportFailure(): Promise<boolean> {
  const { response, error } = await apiClient.post<{ readonly touchIdBlocked?: boolean } | null>(
    'v1/auth/touchIdFail',
    { data: { deviceId: ports.getDeviceId() }, alwaysResolve: true },
  )
  if (error) tell('user/authError')
  return response?.touchIdBlocked === true
}

async function judge(failure: unknown): Promise<Outcome> {
  if (failure instanceof AuthCancelled) return 'cancelled'
  // The finger was right, and the sign-in has told of the lost line.
  if (isBankSilent(failure)) return 'failed'
  const state = getState()
  const isInvalidated = failure instanceof BiometricSecretInvalidated
  if (isInvalidated) {
    void resetBiometric()
    tell(biometricPhrase(state, 'user/biometric/secretInvalidated'))
  }
  // At the first lock the prompt itself has told the customer.
  if (failure instanceof BiometricTooManyAttempts && state.biometric.triesAfterDeviceLock > 1) {
    tell(biometricPhrase(state, 'user/biometric/tooManyAttepts'))
  }
  const isBlocked = await reportFailure()
  if (isInvalidated || getDescendantProp('touchIdInfo.touchIdDropped', failure)) return 'dropped'
  return isBlocked || getDescendantProp('touchIdInfo.touchIdBlocked', failure) ? 'blocked' : 'failed'
}

/** Signs in with the secret that the sensor releases. */
export async function loginUsingBiometric(onSuccess: (answer: LoginAnswer) => void): Promise<Outcome> {
  try {
    const newTouchIdHash = await readBiometricSecret()
    await authorizeUserAsync({ values: { ...deviceFields(), newTouchIdHash }, onSuccess })
    return 'signedIn'
  } catch (failure) {
    return judge(failure)
  }
}
