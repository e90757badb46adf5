/*
 * Checks when sessions end and when a customer is locked, against a fresh sandbox in each test, so
 * that counters and sessions don't carry over. The status tells two cases apart: 403 for a token
 * that no session belongs to, 401 for a known session without a customer.
 */
import { customerAt } from '@test/atSandbox'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openSession } from '../bank'
import { createSandbox } from '../createSandbox'
import { credentialsOf } from './credentials'
import { setPassword } from './setPassword'

it('a session without a customer ends by time, and one in use does not', async () => {
  // The clock is replaced before the sandbox exists, so that the session's time is measured by the
  // fake one from the start.
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const { app, bank } = createSandbox()
  const headers = { authToken: openSession(bank).token }
  const ask = async () => (await app.request('/api/v1/configs', { headers })).status
  // One second less than the limit. The second request comes almost two limits after the start, so
  // it passes only if the first one renewed the session. The last wait is the full limit.
  const almostAll = bank.sessionMinutes * 60_000 - 1000
  await vi.advanceTimersByTimeAsync(almostAll)
  expect(await ask()).toBe(200)
  await vi.advanceTimersByTimeAsync(almostAll)
  expect(await ask()).toBe(200)
  await vi.advanceTimersByTimeAsync(almostAll + 1000)
  expect(await ask()).toBe(403)
})

it('a new password ends all other sessions of the customer', () => {
  const sandbox = createSandbox()
  const { customer } = customerAt(sandbox)
  const own = openSession(sandbox.bank, customer.id)
  setPassword(sandbox.bank, customer, credentialsOf('Another2026'), own)
  const signedIn = [...sandbox.bank.sessions.values()].filter(({ customerId }) => customerId === customer.id)
  expect(signedIn).toEqual([own])
})

it('a block of the access from phones ends the sessions of the app, and no others', async () => {
  const sandbox = createSandbox()
  const { customer, ask, sign } = customerAt(sandbox)
  const { token } = openSession(sandbox.bank, customer.id)
  const callFromApp = async () => {
    // By this header requireSession marks the session as one of the app. The session behind `ask`
    // has to outlive the block, as the last check shows.
    const headers = { authToken: token, deviceType: 'APPLICATION' }
    return (await sandbox.app.request('/api/v1/user/permissions', { headers })).status
  }
  expect(await callFromApp()).toBe(200)
  await sign(await ask('PUT', 'v1/users/accessControl', { mobileAccessBlocked: true }))
  expect(await callFromApp()).toBe(401)
  expect(await ask('GET', 'v1/user/permissions')).toMatchObject({ result: true })
})

it('wrong codes are counted over all documents, and lock the customer', async () => {
  const { ask } = customerAt(createSandbox())
  // Each guess starts a document with a token of its own, so the count can't belong to one
  // document. Seven guesses pass, the eighth leaves one try, and the ninth locks.
  const guess = async () => {
    const { confirm } = await ask('PUT', 'v1/users/accessControl', { mobileAccessBlocked: true })
    return ask('POST', 'v1/confirm/validate', { confirmToken: confirm?.confirmToken, value: '0000' })
  }
  for (let tries = 1; tries < 8; tries += 1) expect(await guess()).not.toHaveProperty('userLocked')
  expect(await guess()).toMatchObject({ smsInfo: { attemptsRemaining: 1 } })
  expect(await guess()).toMatchObject({ result: false, userLocked: true })
})

it('asks for a sign-in where a visitor asks for the fee of a transfer between cards', async () => {
  const { app, bank } = createSandbox()
  const answer = await app.request('/api/v1/confirm/sensitive', {
    method: 'POST',
    headers: { authToken: openSession(bank).token },
    body: '{"from":"card-0921","amountFrom":"10"}',
  })
  expect(answer.status).toBe(401)
})
