/*
 * Plays the replacement of credentials from end to end on a simulated phone with a sensor and a
 * sandbox bank. Each test starts at the login step, as the setup has signed in and filled in the
 * password step. The tests then take different ways through the PIN and sensor questions, and
 * compare what the phone, the bank and the store know at the end.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { serveSandbox } from '@test/bank'
import { answerPopup, beOnPhoneWithSensor, press, renderWithWindows, restartApp } from '@test/onPhone'
import { fireEvent, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { ModalRegistry } from '@/app/windows/ModalRegistry'
import { sharedEntries } from '@/core/omni/omniConfig'
import { ports } from '@/core/ports'
import { getState } from '@/core/store/store'
import { dismissTopLayer } from '@/platform/layers'
import { modalActions } from '@/platform/modal/modalSlice'
import { rememberedCustomer } from '../session/rememberedCustomer'
import { signInWithPassword } from '../session/signInWithPassword'
import { biometricMarks, pinMarks } from '../session/thisDevice'
import { wizardWindow } from './wizardWindow'

let sandbox: Sandbox

const pinQuestion = 'Вы хотите установить новый PIN-код?'
const sensorQuestion = 'Вы хотите установить биометрические данные?'

/**
 * Waits for the title first, so that values are not typed into the fields of the step before.
 */
async function fillStep(title: string, values: Readonly<Record<string, string>>) {
  await screen.findByText(title)
  for (const [label, value] of Object.entries(values))
    fireEvent.input(screen.getByLabelText(label), { target: { value } })
  await press('Далее')
}

const giveLogin = (login: string) => fillStep('Установите новый логин', { 'Новый логин': login })

/**
 * The sensor question comes after the PIN step, so the PIN has to be filled in between the two
 * answers.
 */
async function wantEverything() {
  await answerPopup(pinQuestion, 'Да')
  await fillStep('Установите новый PIN-код', { 'Введите PIN': '2580', 'Повторите PIN': '2580' })
  await answerPopup(sensorQuestion, 'Да')
}

/** Signs the wizard's document. Gives the ways to sign in that the phone and the bank know afterwards. */
async function sign() {
  fireEvent.input(await screen.findByLabelText('Код подтверждения'), { target: { value: '1234' } })
  await press('Подтвердить')
  await press('Готово')
  // The window closes only after the customer's record has been read again, which takes a moment
  // after the last button.
  await vi.waitFor(() => expect(getState().modal.isOpen).toBe(false))
  const atBank = (['pin', 'touchId'] as const).map(kind =>
    Boolean(sandbox.bank.deviceSecrets.find(kind, ports.getDeviceId())),
  )
  // The order is PIN on the phone, sensor on the phone, PIN at the bank, sensor at the bank.
  return [await pinMarks.isUsable(), await biometricMarks.isUsable(), ...atBank]
}

beforeEach(async () => {
  sandbox = serveSandbox()
  await beOnPhoneWithSensor()
  await restartApp()
  renderWithWindows(<ModalRegistry />)
  await signInWithPassword({ username: 'igor', password: 'Tarvik2026' })
  await fillStep('Установите новый пароль', {
    'Текущий пароль': 'Tarvik2026',
    'Новый пароль': 'Zima-2027',
    'Подтверждение нового пароля': 'Zima-2027',
  })
})

test('the window can’t be closed, is not shared with other sessions, and sends all choices in one document', async () => {
  await screen.findByText('Установите новый логин')
  // Two ways to close the window, through the layers and through the modal state; it has to be
  // open after both.
  dismissTopLayer()
  modalActions.closeModal()
  const { modal } = getState()
  // The sharing filter reports the window as closed, so other sessions do not open it.
  const [, sharing] = sharedEntries().find(([, { path }]) => path === 'modal') ?? []
  expect([modal.isOpen, sharing?.filter?.(modal)]).toEqual([true, { isOpen: false }])

  await giveLogin('lebedev')
  await wantEverything()
  expect(await sign()).toEqual([true, true, true, true])
  expect(rememberedCustomer.get().login).toBe('lebedev')
  // A fresh start shows that the bank took the new login and password and no longer asks for a
  // replacement.
  await restartApp()
  expect(await signInWithPassword({ username: 'lebedev', password: 'Zima-2027' })).toBe('signedIn')
  expect(getState().modal.isOpen).toBe(false)
})

test('a login that is taken keeps the window open, and a step that is declined the second time is not sent', async () => {
  await giveLogin('anna')
  await wantEverything()
  await answerPopup('Этот логин занят')
  await press('Назад')
  await giveLogin('lebedev')
  // The first pass had stored a PIN and a sensor secret. Declining both now has to keep them out
  // of the document, hence four times false below.
  await answerPopup(pinQuestion, 'Нет')
  await answerPopup(sensorQuestion, 'Нет')
  expect(await sign()).toEqual([false, false, false, false])
})

test('after a declined document the window stays open and the phone is unchanged', async () => {
  sandbox.bank.documents.handling.outcome = 'declined'
  await giveLogin('lebedev')
  await wantEverything()
  // The helper sign is no use here, since it waits for the window to close.
  fireEvent.input(await screen.findByLabelText('Код подтверждения'), { target: { value: '1234' } })
  await press('Подтвердить')
  await screen.findByRole('heading', { name: 'Операция неуспешна' })
  await press('Закрыть')
  // Polled, because the phone drops the PIN and returns to the old login asynchronously.
  await vi.waitFor(async () =>
    expect([await pinMarks.isUsable(), rememberedCustomer.get().login]).toEqual([false, 'igor']),
  )
  expect(getState().modal.isOpen).toBe(true)
})

test('a lost line keeps the window with all that was typed, and no secret stays in the state at the end', async () => {
  await giveLogin('lebedev')
  await answerPopup(pinQuestion, 'Нет')
  // Each path fails once, so it takes three attempts: the first stops at preLogin, the second at
  // authData and the third gets through. Each turn of the loop answers one alert and tries again
  // without typing anything, which shows that the fields kept their values.
  for (const path of ['v1/auth/preLogin', 'v1/users/authData']) sandbox.faults.add({ path, status: 503, times: 1 })
  await answerPopup(sensorQuestion, 'Нет')
  for (const _ of ['preLogin', 'authData']) {
    await answerPopup(/Нет связи с банком/)
    await press('Далее')
    await answerPopup(pinQuestion, 'Нет')
    await answerPopup(sensorQuestion, 'Нет')
  }
  await sign()
  expect(getState().singleAuth).toEqual({ step: 'password', missedSteps: [], touchId: null })
  expect(JSON.stringify(getState().form)).not.toMatch(/Tarvik2026|Zima|2580/)
  // Another product now uses the shared window. A late close from the wizard must leave it open.
  modalActions.setData({ product: 'CARD' })
  // As after a code that was given up: whether the bank has the data is asked for some seconds more.
  wizardWindow.close()
  expect(getState().modal.isOpen).toBe(true)
})
