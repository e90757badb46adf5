import { isBankSilent, tellFailure } from '@/confirmation/flow/failure'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { ports } from '@/core/ports'
import { getSRPPinTouchData } from '@/core/srp/authData'
import { loginTypes } from '@/core/srp/preLogin'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { canStoreSecrets } from '../session/canStoreSecrets'
import { resultTexts, wasDeclined } from '../session/settingResult'
import { biometricMarks, deviceFields } from '../session/thisDevice'
import { biometricPhrase } from './biometricPhrase'
import { AuthCancelled, BiometricCancelled, setupBiometric } from './sensorSecret'

/** "told": a result page has already shown the outcome. */
type Outcome = 'bound' | 'told' | 'cancelled' | 'failed'

/**
 * Stores a new secret behind the sensor and sends it to the bank. Telling the customer the outcome is up to the caller.
 */
export async function bindBiometric(): Promise<Outcome> {
  const state = getState()
  const type = selectData(dataIds.USER)(state).userProfileInfo?.signReqAtChangeAuthData ? 'doc' : 'login'
  let outcome: Outcome | Promise<Outcome> = 'cancelled'
  const fail = (how: Outcome = 'failed') => {
    outcome = Promise.resolve(outcome)
      .then(biometricMarks.remove)
      .then(() => how)
  }
  await sendDocument({
    title: localize('user/biometric/set/confirmationTitle'),
    operationType: 'credentials',
    type,
    ...resultTexts(biometricPhrase(state, 'user/biometric/set/success')),
    staysOnPage: true,
    form: null,
    build: async () =>
      (await canStoreSecrets()) ? getSRPPinTouchData(await setupBiometric(), loginTypes.LOGIN_TYPE_TOUCH) : undefined,
    send: newTouchIdHash => apiClient.post('v1/users/touchId', { data: { ...deviceFields(), newTouchIdHash } }),
    onSigned() {
      outcome = biometricMarks.set().then(
        () => (type === 'doc' ? 'told' : 'bound'),
        () => 'failed',
      )
    },
    onSuccess: () => wasDeclined() && fail('told'),
    onError(failure) {
      if (failure instanceof AuthCancelled || failure instanceof BiometricCancelled) return
      if (!isBankSilent(failure)) return fail()
      void tellFailure(failure)
      fail('told')
    },
  })
  return outcome
}

/** Deletes this phone's secret at the bank, and then on the phone. Gives false if the bank has not deleted it. */
export async function resetBiometric(): Promise<boolean> {
  const { response } = await apiClient.delete<{ readonly result?: boolean } | null>('v1/users/touchId', {
    data: { deviceId: ports.getDeviceId() },
    alwaysResolve: true,
  })
  if (response?.result !== true) return false
  await biometricMarks.remove()
  return true
}
