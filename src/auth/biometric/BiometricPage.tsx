/*
 * Shows whether the phone's sensor is bound for sign-in and lets the customer switch it. The state
 * comes from the marks kept on the device, read on mount and again after each switch. Both
 * directions ask for confirmation first, then leave the work to bindBiometric or resetBiometric
 * and report the outcome here.
 */
import { useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { useMountEffect } from '@/core/utils/useMountEffect'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { FaceIdIcon } from '@/icons/settings/FaceIdIcon'
import { FingerprintIcon } from '@/icons/settings/FingerprintIcon'
import { popupService } from '@/platform/dialogs/popupService'
import { SwitchPage } from '../access/SwitchPage'
import { biometricMarks } from '../session/thisDevice'
import { bindBiometric, resetBiometric } from './bindBiometric'
import { biometricPhrase } from './biometricPhrase'

const tell = (key: TextKey) => void popupService.showAlert({ text: localize(key) })

const ask = (change: 'set' | 'reset') =>
  popupService.askYesOrNo({
    title: localize('user/biometric/confirmTitle'),
    text: localize(biometricPhrase(getState(), `user/biometric/${change}/confirmText`)),
    confirm: localize(`user/biometric/${change}/btnLabel`),
  })

async function bind() {
  if (!(await ask('set'))) return
  const outcome = await bindBiometric()
  // After "told" a result page has already shown the outcome, and a customer who cancelled needs
  // no message.
  if (outcome === 'cancelled' || outcome === 'told') return
  tell(biometricPhrase(getState(), outcome === 'bound' ? 'user/biometric/set/success' : 'user/biometric/set/error'))
}

async function unbind() {
  if (!(await ask('reset'))) return
  // False means that the bank has not deleted the secret. The marks then stay on the phone, and
  // the page still shows the sensor as bound.
  const isReset = await resetBiometric()
  tell(isReset ? biometricPhrase(getState(), 'user/biometric/reset/success') : 'user/biometric/reset/error')
}

const states = { on: 'user/biometric/isOn', off: 'user/biometric/isOff' } as const

/** Binds or unbinds the phone's sensor. */
export function BiometricPage() {
  // Undefined until the marks have been read. The button offers binding meanwhile.
  const [isBound, setBound] = useState<boolean>()
  const title = useSelector(state => biometricPhrase(state, 'user/biometric/menu'))
  const isFace = useSelector(({ biometric }) => biometric.biometricType === 'face')
  // Read anew rather than derived from the outcome, because even a failed binding may already have
  // removed the former marks.
  const read = () => biometricMarks.isUsable().then(setBound)
  useMountEffect(() => void read())
  return (
    <SwitchPage
      icon={isFace ? FaceIdIcon : FingerprintIcon}
      title={title}
      isOn={isBound}
      states={states}
      button={isBound ? 'user/biometric/reset/btnLabel' : 'user/biometric/set/btnLabel'}
      onSwitch={() => (isBound ? unbind() : bind()).then(read)}
    />
  )
}
