/*
 * Runs the recovery against the sandbox bank, partly through the page and partly by calling its
 * functions directly. The tests cover the whole way by SMS, late answers, links that carry a
 * session, and what the sign-in page keeps afterwards.
 */
import { openSession } from '@sandbox/bank'
import { sees, showSignInPage, startAnonymously, tap, type, typeCode } from '@test/atSignInPage'
import { act, fireEvent, screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { routerHistory } from '@/platform/routerHistory'
import { showRecovery } from '../login/entryWindows'
import { closeRecovery, enterStep, sendRecoveryStep } from './recoverPassword'
import { recoveryPasswordSlice } from './recoveryPasswordSlice'

it('sets a new password by SMS, after a wrong date and a weak password', async () => {
  const { bank } = await startAnonymously()
  const dropped = vi.spyOn(bank.deviceSecrets, 'dropAllOf')
  showSignInPage()
  await tap('Забыли пароль?')
  await type('login', 'anna')
  await type('passport', '4515204817')
  // The wrong day is refused on the first step, so the fields stay editable and correcting the
  // date is enough: login and passport aren't typed again.
  await type('additionalParamValue', '16.03.1990')
  await tap('Далее')
  await sees('с такими данными не найден')
  await tap('ОК')
  await type('additionalParamValue', '15.03.1990')
  // One tap leads to one step: the choice of a method, the choice of a phone, then the code.
  // Nothing is picked, as the first item is already chosen.
  for (const next of ['Способ восстановления', '***-**-01', 'Код отправлен']) {
    await tap('Далее')
    await sees(next)
  }
  await typeCode()
  for (const [password, outcome] of [
    ['aaaaaaaa', 'слишком простой'],
    ['Osen2027', 'успешно изменен'],
  ] as const) {
    await type('newPassword', password)
    await type('confirmPassword', password)
    await tap('Далее')
    await sees(outcome)
    // The refusal of the weak password must appear at the field and not in an alert.
    expect(screen.queryByRole('alertdialog')).toBeNull()
  }
  expect(dropped).toHaveBeenCalledOnce()
})

// Closing alone keeps the typed password; closing after a success empties it, since it is then the
// old one.
it('leaves the login on the sign-in page, but neither the refused password nor its refusal', async () => {
  await startAnonymously()
  showSignInPage()
  const field = (name: string) => {
    const found = document.querySelector<HTMLInputElement>(`.ryx-login__panel [name=${name}]`)
    if (!found) throw new Error(name)
    return found
  }
  fireEvent.change(field('username'), { target: { value: 'anna' } })
  fireEvent.change(field('password'), { target: { value: 'Forgotten1' } })
  await tap('Войти')
  await sees('Неверный логин или пароль')
  showRecovery()
  closeRecovery()
  expect(field('password').value).toBe('Forgotten1')

  showRecovery()
  // Marks the recovery as successful without asking the bank.
  act(() => void recoveryPasswordSlice.recoveryPasswordSuccess())
  closeRecovery()
  expect([field('username').value, field('password').value]).toEqual(['anna', ''])
  expect(screen.queryByText('Неверный логин или пароль')).toBeNull()
})

// The value looks like a date on purpose: the configured type alone must decide whether it is
// reformatted.
it('sends an extra value unchanged if its type is not a date', async () => {
  await startAnonymously(configs => {
    configs.passwordRecovery = { additionalParamInfo: { type: 'text' } }
  })
  const post = vi.spyOn(apiClient, 'post')
  showRecovery()
  await sendRecoveryStep({ login: 'anna', additionalParamValue: '1990-12-31' })
  expect(post.mock.lastCall?.[1]?.data).toMatchObject({ additionalParamValue: '1990-12-31' })
})

it('starts at the first step again if the answer to a code comes after the window was closed', async () => {
  await startAnonymously()
  showRecovery()
  closeRecovery()
  // The late reply finds the window closed, so enterStep returns before it stores the token.
  enterStep({ confirm: { confirmType: 'newPassword', confirmToken: 'late' } })
  expect(getState().recoveryPassword.confirm?.confirmToken).toBeUndefined()
})

it('keeps no data of a link that the bank refuses', async () => {
  await startAnonymously()
  // The link carries the anonymous session's own token. As nobody is signed in with it, the app
  // takes it over, and must drop it once the bank refuses the link.
  const token = apiClient.getToken(false)
  routerHistory.push(`/forgotPassword?P=${btoa(`confirmToken=a&confirmValue=b&authToken=${token}`)}`)
  showSignInPage()
  await sees('Начните заново')
  await vi.waitFor(() => expect(getState().routing.location).toMatchObject({ pathname: '/', search: '' }))
  expect(apiClient.getToken(false)).not.toBe(token)
  expect([getState().modal.isOpen, getState().recoveryPassword.fromEmailLink]).toEqual([false, false])
})

it('does not take over a stranger’s session from a link, also if the bank is silent at first', async () => {
  const { bank, faults } = await startAnonymously()
  // The first check of the session fails with 502, so the app asks whether to retry; the second
  // finds a signed-in customer.
  faults.add({ path: 'v1/services/touchUserSession', status: 502, times: 1 })
  const own = apiClient.getToken(false)
  const { token } = openSession(bank, '1002')
  routerHistory.push(`/forgotPassword?P=${btoa(`confirmToken=a&confirmValue=b&authToken=${token}`)}`)
  const setToken = vi.spyOn(apiClient, 'setToken')
  showSignInPage()
  await sees('Нет связи с банком')
  await tap('Повторить')
  await sees('Начните заново')
  // If both tokens were equal, the next check would say nothing about the stranger's session.
  expect(own).not.toBe(token)
  expect(setToken).not.toHaveBeenCalledWith(token)
})
