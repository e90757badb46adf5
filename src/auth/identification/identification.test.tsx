import { sees, showSignInPage, startAnonymously, tap, type } from '@test/atSignInPage'
import { afterEach, expect, it, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { remoteIdentificationKey, sessionStore } from '@/core/storage/sessionStore'
import { getState } from '@/core/store/store'
import type { EbsPlugin } from '@/platform/device/nativeBridge'
import { routerHistory } from '@/platform/routerHistory'
import { remoteIdentificationActions } from './remoteIdentificationActions'

const { authenticate, onInitApp } = remoteIdentificationActions

function onPhone(outcomes: string[], isInstalled = true) {
  let sid: string | undefined
  const EbsRt: EbsPlugin = {
    configure(configuration, done) {
      sid = configuration.sid
      done()
    },
    isEbsAppInstalled: done => done(isInstalled),
    openEbsInStore: done => done(),
    requestEbsVerification: (done, fail) => (outcomes.length ? fail(outcomes.shift()) : done({ secret: `ebs:${sid}` })),
  }
  globalThis.nativeBridge = { isReady: true, plugins: { EbsRt } }
}

const adapter = (adapterType: string) => (configs: Record<string, object>) =>
  Object.assign(configs.remoteIdentificationConfig ?? {}, { adapterType })

afterEach(() => {
  globalThis.nativeBridge = undefined
})

it('repeats the request as often as the app asks for it, and opens the registration for an unknown person', async () => {
  await startAnonymously()
  onPhone(['repeat', 'repeat'])
  await authenticate()
  globalThis.nativeBridge = undefined
  showSignInPage()
  await sees('Фамилия, имя и отчество')
  expect([getState().registration.registrationType, getState().remoteIdentification.error]).toEqual(['notclient', null])
})

it.each([
  ['TRUSTGATE', 'canceled', 'Вы прервали', false],
  ['ROSTELECOM', 'permission', 'Не удалось подтвердить личность', true],
])('with %s reports the app’s reason "%s"', async (adapterType, reason, words, namesSession) => {
  await startAnonymously(adapter(adapterType))
  showSignInPage()
  onPhone([reason])
  await authenticate()
  await sees(words)
  expect(document.body.textContent?.includes('Идентификатор сессии')).toBe(namesSession)
})

it('shows no error when the person declines to install the app', async () => {
  await startAnonymously()
  showSignInPage()
  onPhone([], false)
  const done = authenticate()
  await tap('Нет')
  await done
  expect(getState().remoteIdentification).toMatchObject({ isInProgress: false, showErrorBiometricData: false })
})

it.each(['javascript:alert(1)', 'http://elsewhere.example/'])('does not leave for %s', async url => {
  await startAnonymously()
  await authenticate({ url })
  expect(getState().remoteIdentification).toMatchObject({ isInProgress: false, showErrorBiometricData: true })
})

it.each([
  ['TRUSTGATE', 'state=1&session_key=2'],
  ['ROSTELECOM', 'res_secret=1'],
  ['ROSTELECOM_CLOUD', 'resSecret=1'],
])('with %s removes %s from the address, and reports the refusal', async (adapterType, query) => {
  await startAnonymously(adapter(adapterType))
  const comeBack = async () => {
    routerHistory.push(`/trustgate?${query}`)
    await onInitApp()
    expect(window.location.hash).toBe('#/')
  }
  // Somebody has sent the answer to an identification of their own.
  const ask = vi.spyOn(apiClient, 'post')
  await comeBack()
  for (const begun of adapterType === 'TRUSTGATE' ? ['another', true] : []) {
    sessionStore.set(remoteIdentificationKey, begun)
    await comeBack()
  }
  expect(ask).not.toHaveBeenCalled()
  sessionStore.set(remoteIdentificationKey, '1')
  await comeBack()
  await vi.waitFor(() => expect(getState().popup.isVisible).toBe(true))
})

it('reports a missing answer to the phone number, and opens the registration for a client', async () => {
  const { faults } = await startAnonymously()
  showSignInPage()
  await tap('Регистрация через')
  await type('phone', '9005550155')
  await tap('биометрической системы')
  faults.add({ path: 'v1/users/notclient-remote-identification', status: 502, times: 1 })
  await tap('Далее')
  await sees('Нет связи с банком')
  await tap('ОК')
  await tap('Далее')
  await tap('Авторизация')
  await sees('Номер карты или счета')
})
