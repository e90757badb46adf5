/*
 * Checks transfers by phone number, through the Faster Payments System and by QR code, by sending
 * requests as a customer would. A test asks for a transfer, signs the answer where the money
 * should move, and then compares statuses, balances or the ledger. Each test gets a new sandbox,
 * so locks, consents and paid codes do not pass from one test to the next.
 */
import { customerAt } from '@test/atSandbox'
import { beforeEach, expect, test } from 'vitest'
import { subtractAmounts } from '@/core/money'
import { createSandbox, type Sandbox } from '../createSandbox'
import { operationsOf } from '../history/ledger'
import { needWallet, restOf } from '../products/balances'

let sandbox: Sandbox
let anna: ReturnType<typeof customerAt>
beforeEach(() => {
  sandbox = createSandbox()
  // Signed documents are handled without a delay, since the tests compare the status that `sign`
  // returns with a final one.
  sandbox.bank.documents.handling.delay = 0
  anna = customerAt(sandbox)
})

const from = 'account-6605'
/**
 * Reads the balance anew at each call, so that a test can compare it before and after a transfer.
 */
const rest = () => restOf(needWallet(sandbox.bank, anna.customer, from))
const lookUp = (phoneNumber: string) => anna.ask('POST', 'v1/transfers/fps/checkDefaultBank', { phoneNumber })
const toMaria = { from, amount: '100', phoneNumber: '9005550104', bankRecipientId: '100000000102', fpsAgreement: true }
const toOlga = { from, amountFrom: '100', phoneNumber: '9005550102' }

test('a transfer by phone reaches the card of Ольга', async () => {
  await anna.sign(await anna.ask('POST', 'v1/transfers/phone', toOlga))
  const [got] = operationsOf(sandbox.bank, customerAt(sandbox, 'olga').customer)
  expect(got).toMatchObject({ toSum: '100.00', toType: 'card', status: 'processed' })
})

// Each row changes or adds one field of a shared body, so the expected words point at the rule
// that refused it. In the last row the body asks for 100 while the coffee code is for 450.
test.each([
  ['phone', { ...toOlga, checkDataId: 'check-1001-9001234217' }, /другому номеру/],
  ['phone', { ...toOlga, phoneNumber: '9005550103' }, /нет активной карты/],
  ['phone', { ...toOlga, from: 'account-8402' }, /невозможен/],
  ['fps', { ...toMaria, fpsAgreement: null }, /согласие/],
  ['fps', { ...toMaria, bankRecipientId: '100000000101' }, /Банк получателя/],
  ['fpsQr', { ...toMaria, qrCode: 'AD1COFFEE' }, /Сумма отличается/],
])('%s refuses %j', async (kind, body, words) => {
  expect((await anna.ask('POST', `v1/transfers/${kind}`, body)).messages?.[0]).toMatch(words)
})

test('an answer is good for its number only, and the fee is taken of what exceeds 100 000', async () => {
  const { awId } = await lookUp('9005550105')
  // The `awId` was given for the number ending in 0105, but `toMaria` pays the one ending in 0104.
  expect((await anna.ask('POST', 'v1/transfers/fps', { ...toMaria, awId })).result).toBe(false)
  const before = rest()
  const answer = await anna.ask('POST', 'v1/transfers/fps', { ...toMaria, amount: '110000' })
  expect(answer.type).toBe('fps')
  await anna.sign(answer)
  // The fee is (110 000 − 100 000) × 0.005 = 50, so 110 050 leaves the account.
  expect(Number(subtractAmounts(before, rest()))).toBe(110_050)
})

test('a declined transfer moves no money and keeps no consent', async () => {
  const before = rest()
  const { status } = await anna.sign(
    await anna.ask('POST', 'v1/transfers/fps', { ...toMaria, phoneNumber: '9005550105' }),
  )
  expect([status, rest()]).toEqual(['declined', before])
  // Without `fpsAgreement` the transfer passes only if a consent is already stored, so this
  // refusal shows that the declined one stored none.
  expect((await anna.ask('POST', 'v1/transfers/fps', { ...toMaria, fpsAgreement: null })).result).toBe(false)
})

test('three wrong codes decline a transfer, as its code window says, and never lock the login', async () => {
  // Four transfers with three wrong codes each make twelve misses in total, which must not count
  // towards the lock of the login.
  for (let transfer = 0; transfer < 4; transfer++) {
    const { confirm } = await anna.ask('POST', 'v1/transfers/fps', toMaria)
    const send = (value: string) => anna.ask('POST', 'v1/confirm/validate', { ...confirm, value })
    expect([await send('1'), await send('2'), await send('3'), await send('1234')]).toMatchObject([
      { smsInfo: { attemptsRemaining: 2 } },
      { smsInfo: { attemptsRemaining: 1 } },
      { result: false },
      { result: false },
    ])
  }
  expect(sandbox.bank.signInGuard.isLocked('anna')).toBe(false)
})

test('five unknown numbers lock the system', async () => {
  const isLocked = async () => (await anna.ask('GET', 'v1/transfers/fps/serviceLocked')).result
  for (let miss = 0; miss < 5; miss++) {
    expect(await isLocked()).toBe(false)
    await lookUp('9005550100')
  }
  // After the fifth miss even a number that exists cannot be looked up.
  expect([await isLocked(), (await lookUp('9005550104')).result]).toEqual([true, false])
})

test('the code of one purchase is paid once', async () => {
  const order = { ...toMaria, amount: '450', qrCode: 'AD1COFFEE' }
  // Both orders are accepted before either is signed, so the repeated payment has to be caught at
  // signing.
  const first = await anna.ask('POST', 'v1/transfers/fpsQr', order)
  const second = await anna.ask('POST', 'v1/transfers/fpsQr', order)
  expect([(await anna.sign(first)).status, (await anna.sign(second)).status]).toEqual(['processed', 'declined'])
})
