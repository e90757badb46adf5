/*
 * Gives tests a phone with a fingerprint sensor, a way to start the app anew on it, and helpers
 * that press buttons and answer alerts as a customer would. The phone is a plain object which the
 * plugins read and change, so a test can set a failure on it or look at its secret and scans.
 * `restartApp` replaces the store and the ports but doesn't touch that object. `answerPopup` needs
 * the alerts to be drawn, which `renderWithWindows` does.
 */
import { act, fireEvent, screen, within } from '@testing-library/react'
import type { ReactNode } from 'react'
import { expect, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { recordDeviceInfo } from '@/app/start/deviceInfo'
import { plugPorts } from '@/app/start/plugPorts'
import { startState } from '@/app/start/startState'
import { ConfirmationWindow } from '@/app/windows/ConfirmationWindow'
import { initBiometric } from '@/auth/biometric/initBiometric'
import { onLogout } from '@/auth/session/onLogout'
import { apiClient } from '@/core/api/apiClient'
import { omniChannel } from '@/core/omni/omniChannel'
import { omniSync } from '@/core/omni/omniSync'
import { appActions } from '@/core/session/appSlice'
import { countReset } from '@/core/store/reset'
import { getState, initStore } from '@/core/store/store'
import { device } from '@/platform/device/device'
import type { FingerprintPlugin, PromptFailureCode } from '@/platform/device/nativeBridge'
import { secureStorage } from '@/platform/device/secureStorage'
import { PopupView } from '@/ui/modal/PopupView'
import { beOnPhoneWithSafe } from './phoneSafe'
import { renderPage } from './renderPage'

/** A phone with a safe and a sensor, which keep their contents after `restartApp`. */
export async function beOnPhoneWithSensor() {
  // Comes first, because it creates the native bridge to which the other plugins are added below.
  const safe = beOnPhoneWithSafe()
  const phone = {
    safe,
    secret: undefined as string | undefined,
    /** If set, every scan fails with this code. */
    failure: undefined as PromptFailureCode | undefined,
    scans: 0,
    allowsScreenshots: true,
  }
  const scan = async () => {
    // Counted before the failure is thrown, so failed scans are in the number too.
    phone.scans += 1
    if (phone.failure) throw { code: phone.failure }
  }
  const fingerprint: FingerprintPlugin = {
    isAvailable: async () => 'finger',
    show: () => scan().then(() => 'biometric_success'),
    async storeSecret({ secret }) {
      // A failed scan throws here, and the old secret stays as it was.
      await scan()
      phone.secret = secret
    },
    // Without a secret it is refused at once and no scan is counted.
    releaseSecret: () => (phone.secret ? scan().then(() => phone.secret ?? '') : Promise.reject({ code: 'NO_SECRET' })),
  }
  const allow = (allowsScreenshots: boolean) => async () => Object.assign(phone, { allowsScreenshots })
  const screenshots = { enable: allow(true), disable: allow(false) }
  // The plugins have to be in place before `secureStorage.init` below and before a test calls
  // `restartApp`.
  Object.assign(globalThis.nativeBridge?.plugins ?? {}, { fingerprint, screenshots, device: { id: 'phone' } })
  await secureStorage.init({ setLockScreen: true })
  return phone
}

/** A new process of the app, in which nobody is signed in. */
export async function restartApp() {
  // The old process has to fall silent before the new store exists, or its listeners could still
  // write into it.
  omniSync.disable()
  omniChannel.stopListening()
  countReset()
  initStore({ reducer: rootReducer, server: apiClient })
  plugPorts()
  startState.set(false)
  await device.init()
  recordDeviceInfo()
  appActions.checkLoginSessionFailure()
  await Promise.all([initBiometric(), onLogout()])
}

/** Draws something with the alerts and the confirmation above it. */
export const renderWithWindows = (content: ReactNode) =>
  renderPage(
    <>
      {content}
      <ConfirmationWindow />
      <PopupView />
    </>,
  )

export const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))

/** Waits for the alert or the question with these words, and answers it. */
export async function answerPopup(words: string | RegExp, button = 'ОК') {
  await screen.findByText(words)
  // The id is remembered because the next alert may have the same words. Only a changed id shows
  // that this one has been answered.
  const { id } = getState().popup
  fireEvent.click(within(screen.getByRole('alertdialog')).getByRole('button', { name: button }))
  await act(() => vi.waitFor(() => expect(getState().popup.id).not.toBe(id)))
}
