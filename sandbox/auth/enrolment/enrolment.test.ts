/*
 * Checks registration, recovery and identification from outside, by HTTP requests to a fresh
 * sandbox in each test. A visitor is a session nobody has signed in to. Two visitors over one
 * sandbox share the bank but not the session, which shows what is bound to a session and what is
 * not.
 */
import { expect, it } from 'vitest'
import { openSession } from '../../bank'
import { createSandbox } from '../../createSandbox'

/**
 * Without an argument the visitor gets a sandbox of their own. Pass an existing one to add a
 * second session to the same bank.
 */
function anonymousVisitor({ app, bank } = createSandbox()) {
  const headers = { authToken: openSession(bank).token }
  const send = (method: string, path: string, body?: object) =>
    app.request(`/api/v1/${path}`, { method, headers, body: JSON.stringify(body) })
  return { send, ask: async (path: string, body: object) => (await send('POST', path, body)).json() }
}

const anna = { login: 'anna', additionalParamValue: '15.03.1990' }

it('opens its paths by method only, and wants the picture code', async () => {
  const { send, ask } = anonymousVisitor()
  // Other methods on the same paths still need a signed-in customer.
  expect([(await send('GET', 'users')).status, (await send('PUT', 'users/password', {})).status]).toEqual([401, 401])
  expect(await ask('users/password', { ...anna, captchaId: 'x' })).toMatchObject({
    messages: ['Введите код с изображения'],
  })
})

it('answers an unknown login like a wrong date, and keeps a recovery to its session', async () => {
  const sandbox = createSandbox()
  // With no settings the picture code isn't asked for, so the test reaches the checks behind it.
  sandbox.bank.configs.userConfig = {}
  const { ask } = anonymousVisitor(sandbox)
  const wrongDate = await ask('users/password', { ...anna, additionalParamValue: '01.01.1990' })
  // Compares the whole answers: a difference in any field would reveal which logins exist.
  expect(await ask('users/password', { ...anna, login: 'nobody' })).toEqual(wrongDate)
  // The right date opens a recovery. Its token is then tried from another session, which must not
  // get to the next step.
  const { confirmToken } = (await ask('users/password', anna)).confirm
  expect(
    await anonymousVisitor(sandbox).ask('users/password', { confirmToken, recoveryMode: 'SMS' }),
  ).not.toHaveProperty('confirm')
})

it('lets the secret of an identification serve once', async () => {
  const sandbox = createSandbox()
  const { ask } = anonymousVisitor(sandbox)
  const { confirm } = await ask('users/notclient-remote-identification', { phone: '9161234567', acceptTermEbs: true })
  const { model } = await ask('confirm/validate', { ...confirm, value: '1234' })
  // Takes the phone app's way: the sid alone replaces the portal and face pages.
  const { secret } = await ask('identification/trustgate/result', { secret: `ebs:${model.sid}` })
  const login = { remoteIdentificationSecret: secret }
  expect(await ask('auth/login', login)).toHaveProperty('authToken')
  // The first sign-in has used up the secret, so a new session can't repeat it.
  expect(await anonymousVisitor(sandbox).ask('auth/login', login)).toMatchObject({ result: false })
})

it('leaves the phone number free for the registration when the portal names somebody unknown', async () => {
  const sandbox = createSandbox()
  sandbox.bank.configs.userConfig = {}
  const { ask } = anonymousVisitor(sandbox)
  const phone = '9161234567'
  const { confirm } = await ask('users/notclient-remote-identification', { phone, acceptTermEbs: true })
  const { model } = await ask('confirm/validate', { ...confirm, value: '1234' })
  // The third part makes the identification forget how to find a customer. The sign-in then fails
  // without creating a user, and the number stays free for the form below.
  const { secret } = await ask('identification/trustgate/result', { secret: `ebs:${model.sid}:unknown` })
  expect(await ask('auth/login', { remoteIdentificationSecret: secret })).toMatchObject({ result: false })
  const person = { fio: 'Петров Олег', phone, birthDate: '1991-03-02' }
  const form = { ...person, userName: 'oleg.petrov', password: 'Osen-2027', acceptTerm: true }
  expect(await ask('users/notclient', form)).toHaveProperty('confirm')
})

it('gives the same answer to a repeated step, and counts each wrong code', async () => {
  const sandbox = createSandbox()
  sandbox.bank.configs.userConfig = {}
  const { ask } = anonymousVisitor(sandbox)
  const requisites = [
    { id: 'number', value: '2200120000005553' },
    { id: 'born', value: '1990-04-15' },
  ]
  const { confirm } = await ask('users', { requisites })
  const tries = async (value: string) =>
    (await ask('confirm/validate', { ...confirm, value })).smsInfo?.attemptsRemaining
  // The calls run one after the other, so the attempts left are 2 and then 1.
  expect([await tries('0000'), await tries('0000')]).toEqual([2, 1])
  const begunAnew = await ask('users', { requisites })
  // Starting again opens a second dialogue and leaves the first one alive: the next line still
  // passes with the old token.
  expect(begunAnew.confirm.confirmToken).not.toBe(confirm.confirmToken)
  const { confirmToken } = (await ask('confirm/validate', { ...confirm, value: '1234' })).confirm
  const user = { login: 'maria', password: 'Osen-2027', confirmToken }
  const made = await ask('users', user)
  expect(made).toMatchObject({ confirm: { confirmType: 'clientSign' } })
  // Sending the same step again must change nothing, as a client may repeat a request whose answer
  // got lost.
  expect(await ask('users', user)).toEqual(made)
  expect(await anonymousVisitor(sandbox).ask('users', user)).toMatchObject({ messages: [expect.any(String)] })
})
