/*
 * Emulates the phone's native security plugins with dialogs and short waits. Fingerprint and touch
 * share one prompt, and the verification requests fail on demand through a switch.
 */
import type { FingerprintPlugin, NativePlugins } from '@/platform/device/nativeBridge'
import { ask, button, element } from './dialogs'
import { secureStorage } from './secureStorage'
import { isOn } from './switches'

const secret = 'emulated-secret'

/**
 * Takes a bare callback, so it also serves as a Promise executor: resolve is then what runs after
 * 100 ms.
 */
const later = (run: () => void) => void setTimeout(run, 100)

const askForFinger: FingerprintPlugin['encrypt'] = async ({ title, text = '' }, onSuccess, onError) => {
  const isGiven = await ask<true>(title || 'Отпечаток пальца', answer => [
    element('p', {}, text),
    button('Приложить палец', () => answer(true)),
  ])
  // A dialog left without a truthy answer counts as a cancelled prompt.
  if (isGiven) onSuccess(secret)
  else onError(new Error('Cancelled'))
}

const requestVerification = (name: string) => async () => {
  await new Promise<void>(later)
  // The switch is read after the wait, so flipping it meanwhile still decides the outcome.
  if (isOn('identificationFails')) throw new Error(`Emulator Ebs send error in ${name}`)
}

export const securityPlugins: NativePlugins = {
  fingerprint: { isAvailable: onSuccess => onSuccess({ isAvailable: true }), encrypt: askForFinger },
  touch: { isAvailable: onSuccess => onSuccess(true), verify: askForFinger },
  identification: {
    configure: (_, done) => later(done),
    isAppInstalled: later,
    openAppInStore: later,
    requestEsiaVerification: requestVerification('requestEsiaVerification'),
    requestExtendedEsiaVerification: requestVerification('requestExtendedEsiaVerification'),
    requestEbsVerification: requestVerification('requestEbsVerification'),
  },
  secureStorage,
}
