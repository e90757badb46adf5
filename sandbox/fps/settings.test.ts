/*
 * Runs the payment system's routes through a whole sandbox, as a customer would: post a document,
 * sign it, then look at balances, lists and the ledger. The main concern is what may happen only
 * once, such as paying a request or returning a transfer, even when two documents were created
 * before either was signed.
 */
import { customerAt } from '@test/atSandbox'
import { beforeEach, expect, test } from 'vitest'
import { subtractAmounts } from '@/core/money'
import { createSandbox, type Sandbox } from '../createSandbox'
import { findOperation } from '../history/ledger'
import { needWallet, restOf } from '../products/balances'

let sandbox: Sandbox
let anna: ReturnType<typeof customerAt>
// A new bank for every test, since payments and consents change its state. Zero delay lets a
// signed document be handled without a wait.
beforeEach(() => {
  sandbox = createSandbox()
  sandbox.bank.documents.handling.delay = 0
  anna = customerAt(sandbox)
})

const from = 'account-6605'
const lake = '100000000102'
const altai = '100000000104'
const neva = '100000000105'
const post = (path: string, body: object) => anna.ask('POST', `v1/${path}`, body)
const sign = async (path: string, body: object) => anna.sign(await post(path, body))
const allowedBanks = async () => (await anna.ask('GET', 'v1/transfers/fpsme2mepull/banks')).list

/**
 * Gives the difference in the balance caused by work: negative when money left. The wallet is
 * looked up again for the second reading, so an old record is not compared with itself.
 */
async function change(id: string, work: () => Promise<unknown>) {
  const rest = () => restOf(needWallet(sandbox.bank, anna.customer, id))
  const before = rest()
  await work()
  return Number(subtractAmounts(rest(), before))
}

/** Sends two equal documents before it signs either. */
async function signTwice(path: string, body: object) {
  // Both documents pass the checks at creation, so only the check at signing can stop the second.
  // The third attempt comes after the first was carried out and fails at once.
  const first = await post(path, body)
  const second = await post(path, body)
  await anna.sign(first)
  expect((await anna.sign(second)).status).toBe('declined')
  expect((await post(path, body)).result).toBe(false)
}

// The neva bank has no consent to such requests, so its pull is signed but brings nothing.
test.each([
  [lake, 700],
  [neva, 0],
])('a pull from bank %s brings %i', async (bankSenderId, got) => {
  const pull = { amount: '700', to: from, bankSenderId, fpsAgreement: true }
  expect(await change(from, () => sign('transfers/fpsMe2me', pull))).toBe(got)
})

test('a request is paid once, with its fee, and "yes" allows its bank', async () => {
  const answer = { docId: '230201', from, autoAcceptance: true, autoAcceptanceFrom: 'card-4417', fpsAgreement: true }
  // 5000 plus the fee of 25, taken once although two documents were made.
  expect(await change(from, () => signTwice('transfers/fpsme2mepull/debit', answer))).toBe(-5025)
  // Later requests are to be paid from the card, not from the account that paid this one.
  expect(await allowedBanks()).toEqual([{ bankId: lake, fromId: 'card-4417' }])
  // A paid request is no longer waiting, so it cannot be rejected either.
  expect((await post('transfers/fpsme2mepull/reject', answer)).result).toBe(false)
  // This request is nine days old at the start of the sandbox, well over the 24-hour limit.
  expect((await post('transfers/fpsme2mepull/debit', { ...answer, docId: '230203' })).messages?.[0]).toMatch(/истекло/)
})

// With byLink the second bank joins the first; without it the new list takes the place of the old
// one.
test.each([
  ['true', [lake, altai]],
  [undefined, [altai]],
])('a second consent (by link: %s) leaves %j', async (byLink, banks) => {
  const consent = { agreed: true, fromId: from, fpsAgreement: true }
  await sign('fps/me2meapp', { ...consent, bankIds: [lake] })
  await sign('fps/me2meapp', { ...consent, bankIds: [altai], byLink })
  expect(await allowedBanks()).toEqual(banks.map(bankId => ({ bankId, fromId: from })))
})

test('a transfer goes back once, and the two documents name each other', async () => {
  const back = { from: 'card-4417', amount: '1150.00', phoneNumber: '79005550104', incomingDocId: '230003' }
  // The sum must equal that of the incoming transfer, so 1 is refused before any money moves.
  expect((await post('transfers/fps', { ...back, amount: '1' })).result).toBe(false)
  expect(await change('card-4417', () => signTwice('transfers/fps', back))).toBe(-1150)
  const read = (id: string | undefined) => findOperation(sandbox.bank, anna.customer, id)
  // Follows linkedDocId from the incoming transfer to its return, which must point back to the
  // same id.
  expect(read(read('230003')?.linkedDocId)).toMatchObject({ incomingDocId: '230003', status: 'processed' })
})

test('a link to SBPay is unlinked until its request is carried out, then gone', async () => {
  const count = async (states: string) => {
    const { accounts } = await anna.ask('GET', `v1/fps/pay/getLinkedAccounts?states=${states}`)
    return [accounts].flat().length
  }
  await sign('fps/pay/unlink', { linkId: 'link-card-3305' })
  // The demo customer starts with two links. The signed request removed one entirely, so asking
  // for both states finds only the other.
  expect(await count('LINKED,UNLINKED')).toBe(1)
  // With this outcome the document is signed but not carried out, which holds the link in the
  // state between: no longer LINKED, yet still listed as UNLINKED.
  sandbox.bank.documents.handling.outcome = 'lost'
  const { confirm } = await post('fps/pay/unlink', { linkId: 'link-account-2290' })
  await post('confirm/validate', { ...confirm, value: '1234' })
  expect([await count('LINKED'), await count('UNLINKED')]).toEqual([0, 1])
})
