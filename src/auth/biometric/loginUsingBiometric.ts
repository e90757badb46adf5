import { isBankSilent } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { bodyOfRefusal } from '@/core/api/httpError'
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
  const data = { deviceId: ports.getDeviceId() }
  const { response, error } = await apiClient.post('v1/auth/touchIdFail', { data, alwaysResolve: true })
  if (error) tell('user/authError')
  return getDescendantProp('touchIdBlocked', response ?? bodyOfRefusal(error)) === true
}

async function judge(failure: unknown): Promise<Outcome> {
  if (failure instanceof AuthCancelled) return 'cancelled'
  const refusal = bodyOfRefusal(failure)
  const isDropped = getDescendantProp('touchIdInfo.touchIdDropped', refusal) === true
  const isBlocked = getDescendantProp('touchIdInfo.touchIdBlocked', refusal) === true
  // The finger was right, and the sign-in has told of the lost line.
  if (isBankSilent(failure) && !isDropped && !isBlocked) return 'failed'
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
  const isBlockedByReport = await reportFailure()
  if (isInvalidated || isDropped) return 'dropped'
  return isBlocked || isBlockedByReport ? 'blocked' : 'failed'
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
