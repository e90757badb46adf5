import { isBankSilent, tellFailure, tellSilence } from '@/confirmation/flow/failure'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { authDataPath } from '@/core/serverValues'
import { getSRPPinTouchData } from '@/core/srp/authData'
import { loginTypes } from '@/core/srp/preLogin'
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { timeout } from '@/core/utils/timing/async'
import { localize } from '@/i18n/localize'
import { marksPassword, proofsOf, rereadCustomer } from '../credentials/changeCredentials'
import { rememberPin, tellPinFailure } from '../pin/pinAuth'
import { rememberedCustomer } from '../session/rememberedCustomer'
import { resultTexts, wasDeclined } from '../session/settingResult'
import { biometricMarks, deviceFields, forgetDeviceWays } from '../session/thisDevice'
import { singleAuthActions, singleAuthForm } from './singleAuthSlice'
import { wizardWindow } from './wizardWindow'

function close() {
  singleAuthForm.reset()
  singleAuthActions.clear()
  wizardWindow.close()
}

/**
 * Nothing else ends the wizard without a success. After a lost answer the bank may have the new password, and the old one
 * would never get the customer out.
 */
async function closeIfDone() {
  await rereadCustomer()
  const isDone = !selectData(dataIds.USER)(getState()).mustChangeAuthData
  if (isDone) close()
  return isDone
}

/** In milliseconds. The bank carries out what was signed a moment later. */
const waits = [0, 1000, 3000, 10_000]

async function closeWhenDone() {
  const isSameCustomer = sameCustomer()
  for (const wait of waits) {
    await timeout(wait)
    if (!isSameCustomer() || (await closeIfDone())) return
  }
}

/** The bank deletes the phone's PIN and sensor with the old password, so the phone stores the new ones. */
async function remember(pin: string | undefined, secret: string | null) {
  await forgetDeviceWays()
  if (pin && !(await rememberPin(pin))) void tellPinFailure()
  if (secret) await biometricMarks.set().catch(() => undefined)
}

/** Sends all choices of the wizard as one document. */
export function sendAuthData(): Promise<void> {
  const { oldPassword, password, newLogin: typed = '', newPIN } = singleAuthForm.values()
  const { missedSteps, touchId: secret } = getState().singleAuth
  const pin = missedSteps.includes('pin') ? undefined : newPIN
  const newLogin = typed.trim()
  let remembered: Promise<void> | undefined
  return sendDocument({
    title: localize('singleAuth/confirmation/header'),
    operationType: 'credentials',
    ...resultTexts('singleAuth/confirmation/successText'),
    staysOnPage: true,
    // Whether the bank has the new data is read from its record of the customer.
    isQuestion: true,
    form: null,
    build: async () => ({
      ...(await proofsOf(oldPassword, password)),
      newLogin,
      newPinHash: pin ? await getSRPPinTouchData(pin, loginTypes.LOGIN_TYPE_PIN) : null,
      newTouchIdHash: secret ? await getSRPPinTouchData(secret, loginTypes.LOGIN_TYPE_TOUCH) : null,
      ...deviceFields(),
    }),
    send: data => apiClient.put(authDataPath, { data }),
    onSigned() {
      rememberedCustomer.renew(newLogin)
      remembered = remember(pin, secret)
    },
    onSuccess() {
      if (wasDeclined()) void remembered?.then(forgetDeviceWays)
      else close()
      void rereadCustomer()
    },
    onClose: closeWhenDone,
    async onError(failure) {
      rememberedCustomer.renew()
      await remembered?.then(forgetDeviceWays)
      if (isBankSilent(failure)) await tellSilence()
      else if (marksPassword(singleAuthForm, failure)) singleAuthActions.setStep('password')
      else await tellFailure(failure)
      await closeIfDone()
    },
  })
}
