/*
 * Decides which step of the wizard comes next. Password leads to login, login to the PIN if it is
 * wanted, and both ways end with the sensor question and the sending of all choices.
 */
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { setupBiometric } from '../biometric/sensorSecret'
import { canStoreSecrets } from '../session/canStoreSecrets'
import { offeredWays } from '../session/offeredWays'
import { sendAuthData } from './sendAuthData'
import { type OptionalStep, singleAuthActions } from './singleAuthSlice'

const isOffered = (step: OptionalStep) =>
  step === 'pin' ? offeredWays.pin(getState()) : getState().app.native && offeredWays.sensor(getState())

/**
 * A step that is not offered counts as unwanted without a question.
 */
const isWanted = async (step: OptionalStep) =>
  isOffered(step) &&
  popupService.askYesOrNo({
    title: localize('popup/confirm'),
    text: localize(`singleAuth/step/confirm/${step}`),
    confirm: localize('common/yes'),
    cancel: localize('common/no'),
  })

/** Leaves a step whose fields are right: for the next step that the customer wants, or to send the data. */
export async function goForward(): Promise<void> {
  const { step } = getState().singleAuth
  if (step === 'password') return singleAuthActions.setStep('login')
  if (step === 'login') {
    // Clears an earlier refusal, since the customer may have come back and now answer differently.
    singleAuthActions.removeFromMissed('pin')
    if ((await isWanted('pin')) && (await canStoreSecrets())) return singleAuthActions.setStep('pin')
    singleAuthActions.addToMissed('pin')
  }
  // A failed sensor setup gives null, so the rest is sent without it.
  const secret = (await isWanted('biometric')) ? await setupBiometric().catch(() => null) : null
  // Has to precede sendAuthData, which reads the secret from the state.
  singleAuthActions.setBiometric.secretly(secret)
  await sendAuthData()
}

export const goBack = () => singleAuthActions.setStep(getState().singleAuth.step === 'pin' ? 'login' : 'password')
