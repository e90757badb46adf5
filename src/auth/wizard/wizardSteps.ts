import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { secureStorage } from '@/platform/device/secureStorage'
import { popupService } from '@/platform/dialogs/popupService'
import { setupBiometric } from '../biometric/sensorSecret'
import { sendAuthData } from './sendAuthData'
import { type OptionalStep, singleAuthActions } from './singleAuthSlice'

function isOffered(step: OptionalStep) {
  const state = getState()
  const { pinInfo, touchIdInfo } = selectData(dataIds.CONFIGS)(state)
  const profile = selectData(dataIds.USER)(state).userProfileInfo
  const { native, keychain } = state.app
  if (step === 'pin') return native && pinInfo?.pinAuthOn && profile?.pinAuthOn
  return native && keychain && state.biometric.enabledOnDevice && touchIdInfo?.touchIdAuthOn && profile?.touchIdAuthOn
}

const isWanted = async (step: OptionalStep) =>
  isOffered(step) &&
  popupService.askYesOrNo({
    title: localize('popup/confirm'),
    text: localize(`singleAuth/step/confirm/${step}`),
    confirm: localize('common/yes'),
    cancel: localize('common/no'),
  })

/** Opens the secure storage. A phone without a lock screen has none, so the customer is asked to set one. */
async function opensSafe(): Promise<boolean> {
  const text = getState().app.ios ? 'login/pin/lockScreenMessage/iOS' : 'login/pin/lockScreenMessage'
  try {
    await secureStorage.init({ setLockScreen: true, textLockScreen: localizeText(text) })
    // Waits until the customer is back from the phone's settings.
    return (await secureStorage.init()) !== undefined
  } catch {
    return false
  }
}

/** Leaves a step whose fields are right: for the next step that the customer wants, or to send the data. */
export async function goForward(): Promise<void> {
  const { step } = getState().singleAuth
  if (step === 'password') return singleAuthActions.setStep('login')
  if (step === 'login') {
    singleAuthActions.removeFromMissed('pin')
    if ((await isWanted('pin')) && (await opensSafe())) return singleAuthActions.setStep('pin')
    singleAuthActions.addToMissed('pin')
  }
  const secret = (await isWanted('biometric')) ? await setupBiometric().catch(() => null) : null
  singleAuthActions.setBiometric.secretly(secret)
  await sendAuthData()
}

export const goBack = () => singleAuthActions.setStep(getState().singleAuth.step === 'pin' ? 'login' : 'password')
