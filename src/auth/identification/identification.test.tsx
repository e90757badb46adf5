/*
 * Runs the identification against the real store and the drawn sign-in page, by both of its
 * routes. For the phone, `onPhone` installs a scripted plug-in and `authenticate` runs to its end.
 * For the browser, the tests push the address with which a provider sends the person back, then
 * call `onInitApp` as a start would. The value under `remoteIdentificationKey` decides whether
 * such an answer is accepted, so several tests set it by hand.
 */
import { sees, showSignInPage, startAnonymously, tap, type } from '@test/atSignInPage'
import { afterEach, expect, it, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { remoteIdentificationKey, sessionStore } from '@/core/storage/sessionStore'
import { getState } from '@/core/store/store'
import type { EbsPlugin } from '@/platform/device/nativeBridge'
import { routerHistory } from '@/platform/routerHistory'
import { remoteIdentificationActions } from './remoteIdentificationActions'

const { authenticate, onInitApp } = remoteIdentificationActions

/**
 * Each request fails with the next reason in `outcomes`, which is used up on the way; an empty
 * list means success. With ['repeat', 'repeat'] the third request succeeds. The secret is built
 * from the `sid` given to `configure`, so it is right only if that ran first.
 */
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

/**
 * Changes the section in place, so the configs must already contain one for the adapter to take
 * effect.
 */
const adapter = (adapterType: string) => (configs: Record<string, object>) =>
  Object.assign(configs.remoteIdentificationConfig ?? {}, { adapterType })

// A bridge left behind would send the browser tests down the plug-in's route.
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

// The last column follows from the reason, not from the adapter: a cancellation is the person's
// own doing, so its alert leaves out the session's id.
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

// `authenticate` is awaited only after the tap, because it is itself waiting for the answer to the
// question about installing.
it('shows no error when the person declines to install the app', async () => {
  await startAnonymously()
  showSignInPage()
  onPhone([], false)
  const done = authenticate()
  await tap('Нет')
  await done
  expect(getState().remoteIdentification).toMatchObject({ isInProgress: false, showErrorBiometricData: false })
})

// Passing a record skips the request to the bank, so the address check in `leaveFor` is what fails
// here.
it.each(['javascript:alert(1)', 'http://elsewhere.example/'])('does not leave for %s', async url => {
  await startAnonymously()
  await authenticate({ url })
  expect(getState().remoteIdentification).toMatchObject({ isInProgress: false, showErrorBiometricData: true })
})

// The same address is opened twice. Without a begun identification it is cleared, but nothing is
// sent or shown. With '1' stored, which also matches `state=1` in the first row, the secret or key
// goes to the bank.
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
  expect([ask.mock.calls, getState().popup.isVisible]).toEqual([[], false])
  sessionStore.set(remoteIdentificationKey, '1')
  await comeBack()
  await vi.waitFor(() => expect(getState().popup.isVisible).toBe(true))
  expect(ask).toHaveBeenCalled()
})

// 'another' differs from the `state` of 1. The value `true` accepts only a first answer, one with
// a `code`, and `session_key` marks a later one.
it.each(['another', true])('tells whoever has begun (%j) that an answer is not the one they wait for', async begun => {
  await startAnonymously()
  sessionStore.set(remoteIdentificationKey, begun)
  const ask = vi.spyOn(apiClient, 'post')
  routerHistory.push('/trustgate?state=1&session_key=2')
  await onInitApp()
  await vi.waitFor(() => expect(getState().popup.isVisible).toBe(true))
  expect(ask).not.toHaveBeenCalled()
})

// The start address has no `state`, so `true` is stored and the first answer may bring any value,
// which is then sent on with the code.
it('takes the `state` that the portal brings with its first answer', async () => {
  await startAnonymously()
  const leave = vi.spyOn(window.location, 'assign').mockImplementation(() => undefined)
  await authenticate({ url: 'https://portal.example/', sid: 'known-to-the-bank' })
  const ask = vi.spyOn(apiClient, 'post').mockResolvedValue({ url: 'https://face.example/' })
  routerHistory.push('/trustgate/esia-auth?code=1&state=of-the-portal')
  await onInitApp()
  expect(ask.mock.lastCall?.[1]).toEqual({ data: { code: '1', state: 'of-the-portal' } })
  expect(leave.mock.calls).toEqual([['https://portal.example/'], ['https://face.example/']])
})

// The fault serves one request, so the second press of the same button gets through with the
// number still in the form.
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
