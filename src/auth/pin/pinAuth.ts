import type { ReactNode } from 'react'
import { isBankSilent, tellFailure } from '@/confirmation/flow/failure'
import type { ConfirmationFailure, ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { bodyOfRefusal } from '@/core/api/httpError'
import { getSRPPinTouchData } from '@/core/srp/authData'
import { loginTypes } from '@/core/srp/preLogin'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { askToRetry } from '../session/askToRetry'
import { authorizeUserAsync } from '../session/authorizeUser'
import { canStoreSecrets } from '../session/canStoreSecrets'
import type { LoginAnswer } from '../session/login'
import { resultTexts, wasDeclined } from '../session/settingResult'
import { deviceFields, pinMarks } from '../session/thisDevice'
import { pinActions } from './pinSlice'

/** The bank has refused a PIN. */
interface PinRefusal {
  readonly answer: unknown
  /** What the bank says about it. Absent if the customer has already been told. */
  readonly reason: ReactNode
}

export async function loginUserByPIN(
  pin: string,
  onSuccess: (answer: LoginAnswer) => void,
): Promise<PinRefusal | undefined> {
  let reason: ReactNode
  const onRefused = (told: ReactNode) => {
    reason = told
  }
  pinActions.setInProcess(true)
  try {
    await authorizeUserAsync({ values: { ...deviceFields(), newPinHash: pin }, onSuccess, onRefused })
    return undefined
  } catch (failure) {
    return { answer: bodyOfRefusal(failure), reason }
  } finally {
    pinActions.setInProcess(false)
  }
}

export const tellPinFailure = (failure: ConfirmationFailure = {}) =>
  tellFailure(failure, { title: localize('user/pin/set/alertTitle'), otherwise: localizeText('user/pin/set/error') })

/** Stores only the length of the PIN on the phone. Tells whether that worked. */
export const rememberPin = (pin: string): Promise<boolean> =>
  pinMarks.set({ pinCodeLength: pin.length }).then(
    () => true,
    () => false,
  )

type Outcome =
  | { readonly status: 'set'; readonly messages: ConfirmationResponse['messages'] }
  | { readonly status: 'failed' | 'cancelled' }

/** Sets a new PIN at the bank and on this phone. Ends when the customer has read the result or what is wrong. */
export async function setupUsersPIN(pin: string): Promise<Outcome> {
  let isRemembered = Promise.resolve(false)
  let outcome: Outcome | Promise<Outcome> = { status: 'cancelled' }
  const fail = async (failure?: ConfirmationFailure): Promise<Outcome> => {
    await tellPinFailure(failure)
    return { status: 'failed' }
  }
  await sendDocument({
    title: localize('user/pin/set/header'),
    operationType: 'credentials',
    ...resultTexts('user/pin/set/success'),
    staysOnPage: true,
    // The same PIN may be set twice, so without an answer it is simply sent again.
    isQuestion: true,
    form: null,
    build: async () => ((await canStoreSecrets()) ? getSRPPinTouchData(pin, loginTypes.LOGIN_TYPE_PIN) : undefined),
    send: newPinHash => apiClient.post('v1/users/pin', { data: { ...deviceFields(), newPinHash } }),
    onSigned() {
      isRemembered = rememberPin(pin)
    },
    onSuccess({ messages }) {
      outcome = wasDeclined()
        ? isRemembered.then(pinMarks.remove).then(() => ({ status: 'failed' }))
        : isRemembered.then(isKept => (isKept ? { status: 'set', messages } : fail()))
    },
    onError(failure) {
      outcome = isBankSilent(failure)
        ? askToRetry().then(isWanted => (isWanted ? setupUsersPIN(pin) : { status: 'cancelled' }))
        : fail(failure)
    },
  })
  return outcome
}
