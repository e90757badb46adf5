/*
 * Signs in to a sandbox bank with the proofs that authData makes, so that the tests show whether
 * the other side accepts them. The sandbox is served anew before each test. One digest is compared
 * with a fixed value instead, and the last test looks only at which fields are sent and what form
 * they have.
 */
import { hexToBytes } from '@noble/hashes/utils.js'
import { serveSandbox } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { beforeEach, expect, it } from 'vitest'
import { apiClient } from '../api/apiClient'
import { derivedPassword, getSRPAuthData, getSRPPinTouchData } from './authData'
import { loginTypes } from './preLogin'

let sandbox: ReturnType<typeof serveSandbox>
const password = 'Tarvik2026'

interface Answer {
  readonly userId?: string
  readonly confirm?: { readonly confirmType: string; readonly confirmToken: string }
}

/**
 * The request carries neither the login nor the password: preLoginId stands for the exchange in
 * which the login was sent.
 */
async function signIn(login: string, typed: string) {
  apiClient.clearToken()
  const data = await getSRPAuthData({ login, password: typed })
  return apiClient.post<Answer>('v1/auth/login', { data })
}

beforeEach(() => {
  sandbox = serveSandbox()
  plugTestPorts()
  apiClient.setToken()
})

// The text takes 9 bytes in Windows-1251 but 17 in UTF-8, so a wrong encoding would change the
// digest.
it('derives the password of older accounts', () => {
  // Computed by another program.
  expect(derivedPassword('Пароль №1', hexToBytes('0a0b0c0d'))).toBe('e1ebb9a54b3d33037075a556fdcab9b294c6ee97')
})

it('sets a new login and password, which the next sign-in needs', async () => {
  const [anna] = sandbox.bank.customers
  if (anna) anna.signInSteps = ['login', 'password']
  const first = await signIn('anna', password)
  expect(first.confirm?.confirmType).toBe('login')
  const confirmToken = first.confirm?.confirmToken

  const proofs = await getSRPAuthData({ login: 'anna', password })
  const newLogin = { ...proofs, confirmToken, newLogin: 'anna.smirnova' }
  expect(await apiClient.put('v1/confirm/login', { data: newLogin })).toMatchObject({
    confirm: { confirmType: 'password' },
  })
  // A function, because each attempt needs an exchange of its own. It already uses the new login,
  // which the step before has set.
  const change = async (typed: string) => ({
    ...(await getSRPAuthData({ login: 'anna.smirnova', password: typed, newPassword: 'Новый пароль 1' })),
    confirmToken,
  })
  expect(await apiClient.put('v1/confirm/password', { data: await change('wrong') })).toMatchObject({
    messages: ['Неверный пароль'],
  })
  // The same confirmToken still works after the refused attempt.
  expect(await apiClient.put('v1/confirm/password', { data: await change(password) })).toMatchObject({ userId: '1001' })

  if (anna) anna.signInSteps = []
  expect((await signIn('anna.smirnova', 'Новый пароль 1')).userId).toBe('1001')
  expect((await signIn('anna.smirnova', password)).userId).toBeUndefined()
})

it('sends no proofs where there is no password, and refuses one that nobody could sign in with', async () => {
  expect(await getSRPAuthData({ login: 'anna', password: '' })).toEqual({ preLoginId: expect.any(String) })
  expect(Object.keys(await getSRPAuthData({ login: 'anna', newPassword: 'Tarvik2027' })).sort()).toEqual([
    'newPasswordHash',
    'preLoginId',
  ])
  // The check comes before preLogin, so no exchange is begun for such a password.
  await expect(getSRPAuthData({ login: 'anna', password, newPassword: 'café2027' })).rejects.toThrow(/é.*win1251/)
  // 300 characters of base64 hold 225 bytes. A SHA-1 proof has 20 bytes, or 28 characters, and
  // wouldn't match.
  expect(await getSRPPinTouchData('1234', loginTypes.LOGIN_TYPE_PIN)).toMatch(/^[\w+/]{300,}=*$/)
})
