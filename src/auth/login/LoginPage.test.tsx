/*
 * Draws the sign-in page against the sandbox bank and checks its buttons, its fields and its
 * notice. The tests put the remembered login, the narrow-screen flag and the address in place
 * before they draw, since the page and its form read these as they mount. They share one appStore,
 * so a test that sets the flag or the address puts it back at its end.
 */
import { serveSandbox } from '@test/bank'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { beforeEach, expect, it } from 'vitest'
import { plugPorts } from '@/app/start/plugPorts'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { appActions, userActions } from '@/core/session/appSlice'
import { localStore } from '@/core/storage/localStore'
import { sessionStore } from '@/core/storage/sessionStore'
import { appStore, getState } from '@/core/store/store'
import { routerHistory } from '@/platform/routerHistory'
import { LoginPage } from './LoginPage'

/**
 * The configs go into the store before the page is drawn, because the notice is read from them
 * once, on mount.
 */
function open(configs: object = {}) {
  updateData(dataIds.CONFIGS, configs)
  render(
    <Provider store={appStore}>
      <LoginPage />
    </Provider>,
  )
}

/**
 * Leaves out buttons without text and those whose text begins with the sign-in or the card
 * transfer caption, so a bank that offers nothing gives an empty list.
 */
const buttons = () =>
  screen
    .getAllByRole('button')
    .map(button => button.textContent)
    .filter(text => text && !/^(Войти|Перевод с карты)/.test(text))

beforeEach(() => {
  serveSandbox()
  plugPorts()
})

it.each([
  [{}, []],
  [{ passwordRecovery: { recoveryPasswordAvailable: true } }, ['Забыли пароль?']],
  [{ selfRegistration: { selfRegistrationAvailable: true } }, ['Зарегистрироваться']],
  [
    {
      notClientRegistration: { notClientRegisterAvailable: true },
      passwordRecovery: { recoveryPasswordAvailable: true, recoveryAccessRequisitesAvailable: true },
    },
    ['Восстановить доступ или зарегистрироваться'],
  ],
])('offers what the bank has switched on: %j', (configs, offered) => {
  open(configs)
  expect(buttons()).toEqual(offered)
})

it('offers a new password also to the customer whom the phone knows', () => {
  localStore.set('lastUserName', 'anna')
  appActions.setDeviceInfo({ ...getState().app, mobile: true })
  open({ passwordRecovery: { recoveryPasswordAvailable: true }, selfRegistration: { selfRegistrationAvailable: true } })
  expect(buttons()).toEqual(expect.arrayContaining(['Забыли пароль?', 'Я не anna']))
  expect(buttons()).not.toContain('Зарегистрироваться')
  appActions.setDeviceInfo({ ...getState().app, mobile: false })
})

it.each([
  ['?redirect=%2Fcredits', ''],
  ['?redirect=%2Fmain%3FbillNum%3D17', '?redirect=%2Fmain%3FbillNum%3D17'],
])('leads another customer to no page of the former one, but to the bill of a shop: %s', (search, kept) => {
  // The second address decodes to /main?billNum=17 and is kept, while /credits is dropped.
  localStore.set('lastUserName', 'anna')
  appActions.setDeviceInfo({ ...getState().app, mobile: true })
  routerHistory.push(`/${search}`)
  open()
  fireEvent.click(screen.getByText('Я не anna'))
  expect(getState().routing.location.search).toBe(kept)
  routerHistory.push('/')
  appActions.setDeviceInfo({ ...getState().app, mobile: false })
})

it('marks the missing values, and sends nothing', async () => {
  localStore.set('lastUserName', 'anna')
  open()
  fireEvent.click(screen.getByRole('button', { name: 'Войти' }))
  // One message and not two: the login is filled in with anna, so the password alone is missing.
  expect(await screen.findAllByText('Поле обязательно для заполнения')).toHaveLength(1)
  expect(getState().confirmation.operationInProgress).toBe(false)
})

it('keeps the login if the page is loaded anew during a sign-in', () => {
  sessionStore.set('interruptedLogin', 'pavel')
  open()
  expect(screen.getByRole<HTMLInputElement>('textbox', { name: 'Логин' }).value).toBe('pavel')
  expect(screen.getByText('Страница обновилась. Введите пароль еще раз')).toBeTruthy()
  // Nobody is signed in at this unmount, so the form keeps the stored login. The second unmount
  // comes after authorizeSuccess and removes it.
  cleanup()
  userActions.authorizeSuccess()
  open()
  cleanup()
  expect(sessionStore.get('interruptedLogin')).toBeUndefined()
})

it('shows the bank’s notice, but not after a sign-out', () => {
  const configs = { notification: { massNotificationText: 'Ночью работы' } }
  open(configs)
  expect(getState().popup).toMatchObject({ isVisible: true, text: 'Ночью работы' })
  cleanup()
  userActions.authorizeSuccess()
  userActions.userSignOut()
  open(configs)
  expect(getState().popup.isVisible).toBe(false)
})
