/*
 * Plays the customer olga through the ways of signing a document and the replacement of her key
 * card. Each test begins a document, usually a transfer, picks a way by its id and sends keys,
 * then reads the answers in the order they were asked for. Failure counters live in the sandbox,
 * so the order of calls inside a test matters, and a new sandbox before each test resets them.
 */
import { customerAt } from '@test/atSandbox'
import { beforeEach, expect, it, vi } from 'vitest'
import { createSandbox, type Sandbox } from '../createSandbox'

let sandbox: Sandbox
let olga: ReturnType<typeof customerAt>

beforeEach(() => {
  sandbox = createSandbox()
  // Without the delay a signed document can reach its final status while the test waits for it.
  sandbox.bank.documents.handling.delay = 0
  olga = customerAt(sandbox, 'olga')
})

const transfer = (amount = '10') =>
  olga.ask('POST', 'v1/transfers/account', {
    from: 'account-2605',
    to: 'card-2417',
    amountFrom: amount,
    amountTo: amount,
  })

/** Chooses a way to sign, and returns the bank's answers to the choice and to each key. */
async function sign(begun: ReturnType<typeof transfer>, signId: string, ...keys: string[]) {
  // Awaiting the same `begun` promise twice yields the same token, so a test can call `sign`
  // repeatedly for one document.
  const confirmToken = (await begun).confirm?.confirmToken
  // The answer to the choice has index 0, and the answer to the first key has index 1.
  const answers = [await olga.ask('POST', 'v1/confirm/chooseSign', { confirmToken, signId })]
  for (const value of keys) answers.push(await olga.ask('POST', 'v1/confirm/validate', { confirmToken, value }))
  return answers
}
/**
 * Begins a new transfer on each call, so the result depends on the key and on the counters, not on
 * an earlier document.
 */
const isSigned = async (signId: string, key: string) => (await sign(transfer(), signId, key))[1]?.result === true

it('takes a session key once, and locks only the card after three wrong ones', async () => {
  // The second use of 100001 fails and is already the first of the three wrong keys.
  expect([await isSigned('sign-3', '100001'), await isSigned('sign-3', '100001')]).toEqual([true, false])
  // One key of twenty is spent, which leaves 19, and the reused key leaves two attempts. Key 1
  // brings that down to one, and key 2 locks the card.
  const answers = await sign(transfer(), 'sign-3', '1', '2')
  expect(answers.map(answer => answer.scratchCardInfo)).toMatchObject([
    { keysLeft: 19, attemptsRemaining: 2 },
    { attemptsRemaining: 1 },
    { scratchCardLock: true },
  ])
  // 100002 has not been used, yet the locked card refuses it. The SMS code still works, so the
  // lock did not spread to the other way.
  expect([await isSigned('sign-3', '100002'), await isSigned('sign-1', '1234')]).toEqual([false, true])
})

it('takes the choice of a way again when its answer was lost, but not to forget wrong codes', async () => {
  const begun = transfer()
  await sign(begun, 'sign-4')
  // Changing from the letter to SMS is still accepted here, because no wrong code has been sent
  // for this document yet.
  const [, wrong] = await sign(begun, 'sign-1', '1')
  expect(wrong?.confirm).toBeDefined()
  // After one wrong code the repeated choice is refused, but the way chosen before stays in force
  // and takes the right code.
  const [repeated, signed] = await sign(begun, 'sign-1', '1234')
  expect([repeated?.result, signed?.result]).toEqual([false, true])
})

it('locks the login after three wrong codes for a document, as the code window says', async () => {
  // The three skipped answers belong to the choice and the first two wrong codes.
  const [, , , last] = await sign(transfer(), 'sign-1', '1', '2', '3')
  expect([last, sandbox.bank.signInGuard.isLocked('olga')]).toMatchObject([{ userLocked: true }, true])
})

it('counts wrong codes from a letter over all documents', async () => {
  // Six wrong codes over two documents do not lock the login. The third document brings the total
  // to nine, and its last answer reports the lock.
  for (const _ of [1, 2]) await sign(transfer(), 'sign-4', '1', '2', '3')
  expect(sandbox.bank.signInGuard.isLocked('olga')).toBe(false)
  const [, , , last] = await sign(transfer(), 'sign-4', '1', '2', '3')
  expect([last, sandbox.bank.signInGuard.isLocked('olga')]).toMatchObject([{ userLocked: true }, true])
})

it('shows new keys only after the signature, and accepts no old ones from then on', async () => {
  const begun = olga.ask('POST', 'v1/sessionKeys', { deliveryType: 'screen' })
  const [question, signed] = await sign(begun, 'sign-1', '1234')
  await vi.waitUntil(() => sandbox.bank.documents.list[0]?.status === 'processed')
  // The quoted field names must be absent from the first answer, from the answer to the choice and
  // from the stored documents. The answer to the signature is left out because it is the one place
  // where they may appear.
  expect(JSON.stringify([await begun, question, sandbox.bank.documents.list])).not.toMatch(/"(keys|password)"/)
  // Takes the first key of the new card out of the signature's answer.
  const [, key = ''] = /"keys":\["(\d+)"/.exec(JSON.stringify(signed)) ?? []
  expect([await isSigned('sign-3', '100001'), await isSigned('sign-3', key)]).toEqual([false, true])
})

it('binds the spare card once, and locks the current one after three failures', async () => {
  const card = { oldScratchCardPassword: '1234', newScratchCardNumber: '7002' }
  const bind = async () => (await olga.ask('PUT', 'v1/users/sessionKeys', card)).result
  // The first call binds the card, and the next two fail because it is bound already. Two failures
  // do not lock it, so its key 100001 still signs.
  expect([await bind(), await bind(), await bind(), await isSigned('sign-3', '100001')]).toEqual([
    true,
    false,
    false,
    true,
  ])
  // This is the third failure, after which the unused key 100002 is refused too.
  expect([await bind(), await isSigned('sign-3', '100002')]).toEqual([false, false])
})

it.each([
  ['passed', true],
  ['refused', false],
  [undefined, false],
])('signs after a 3-D Secure page that was %s: %s', async (outcome, result) => {
  const { url, confirm } = await transfer('3333')
  // With no outcome the page is never submitted, which stands for a customer who comes back
  // without finishing it.
  if (outcome) await sandbox.app.request(String(url), { method: 'POST', body: new URLSearchParams({ outcome }) })
  expect(await olga.ask('POST', 'v1/confirm/redirect', confirm)).toMatchObject({ result })
})
