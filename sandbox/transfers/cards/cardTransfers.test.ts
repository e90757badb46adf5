/*
 * Sends whole requests to a sandbox and judges them by changed balances, stored records or the
 * exact words of a refusal. Each test gets a new sandbox whose document handling has no delay, so
 * a signed transfer has moved its money by the time the balances are compared. Tests that move
 * money take a first reading before the request and a second one after it.
 */
import { customerAt } from '@test/atSandbox'
import { beforeEach, expect, test } from 'vitest'
import { subtractAmounts } from '@/core/money'
import { createSandbox, type Sandbox } from '../../createSandbox'
import { findCredit } from '../../credits/creditFields'
import { needWallet, restOf } from '../../products/balances'

let sandbox: Sandbox
beforeEach(() => {
  sandbox = createSandbox()
  sandbox.bank.documents.handling.delay = 0
})

/** Returns a function that tells by how much each product's balance has changed since. */
function watch(...products: readonly (readonly [login: string, id: string])[]) {
  // Products are looked up again at each reading, so that no test compares an old object with
  // itself.
  const rests = () =>
    products.map(([login, id]) => restOf(needWallet(sandbox.bank, customerAt(sandbox, login).customer, id)))
  // The first reading is taken here, so watch has to be called before the transfer.
  const before = rests()
  // The difference becomes a number, so expectations can be written as plain figures in the order
  // of the products.
  return () => rests().map((rest, place) => Number(subtractAmounts(rest, before[place])))
}

test('a card of the bank gets the sum, its sender pays the fee too, and no record shows its number', async () => {
  const anna = customerAt(sandbox)
  const changes = watch(['anna', 'card-4417'], ['olga', 'card-9001'])
  const model = { from: 'card-4417', toNumber: '2200120000009001', amount: '1000' }
  await anna.sign(await anna.ask('POST', 'v1/transfers/foreignCard', model))
  await anna.ask('POST', 'v1/templates/transfers/foreignCard', { name: 'Ольге', model })
  // The fee is half a percent, 1000 × 0.005 = 5, and the sender pays it on top, so the receiver
  // gets the full 1000.
  expect(changes()).toEqual([-1005, 1000])
  const records = await Promise.all(['v1/operations', 'v1/templates'].map(path => anna.ask('GET', path)))
  // Searching the records as one text finds the number in any field at any depth, for the
  // operation and the template alike.
  expect(JSON.stringify(records)).not.toContain(model.toNumber)
})

// The figures stand for the paying account, Anna's other account and Olga's account. With 'OUR'
// the charge leaves the account named in chargesFrom and Olga gets all 100; with 'BEN' it comes
// out of the sum, so she gets 99.
test.each([
  [{ chargesType: 'OUR', chargesFrom: 'account-6605' }, [-100, -95.1, 100]],
  [{ chargesType: 'BEN' }, [-100, 0, 99]],
])('dollars within the bank with %j move %j', async (charges, moved) => {
  const anna = customerAt(sandbox)
  const changes = watch(['anna', 'account-8402'], ['anna', 'account-6605'], ['olga', 'account-2402'])
  const receiver = {
    toName: 'Ольга',
    toNumber: '40817840000000002402',
    toBranchName: 'Тарвикбанк',
    toBranchBic: '040000101',
  }
  const transfer = { from: 'account-8402', amountFrom: '100', ground: 'Долг', ...receiver, ...charges }
  await anna.sign(await anna.ask('POST', 'v1/transfers/currency', transfer))
  expect(changes()).toEqual(moved)
})

test('a dollar account pays nothing to itself', async () => {
  const receiver = {
    toName: 'Анна',
    toNumber: '40817840000000008402',
    toBranchName: 'Тарвикбанк',
    toBranchBic: '040000101',
  }
  // The source is given by its id and the receiver by a number, so the refusal shows that both are
  // recognised as one account.
  const transfer = { from: 'account-8402', chargesType: 'BEN', amountFrom: '100', ground: 'Себе', ...receiver }
  const answer = await customerAt(sandbox).ask('POST', 'v1/transfers/currency', transfer)
  expect(answer.messages).toEqual(['Источник списания должен отличаться от получателя перевода'])
})

// Each row spoils an order that is otherwise right: the first object changes the document, the
// second the card data. In the last row a card is picked and the typed number differs from it in
// the hidden digits.
test.each([
  [{}, { csc: '321' }, 'CVV/CVC указан неверно'],
  [{}, { expiry: '0120' }, 'Срок действия карты указан неверно'],
  [{}, { toNumber: '411111******1111' }, 'Номер карты указан неверно'],
  [{ from: 'card-0921' }, { fromNumber: '4276001111110921' }, 'Скрытые цифры номера указаны неверно'],
])('a transfer between cards with %j %j is refused', async (document, cardData, message) => {
  const usual = { fromNumber: '5555555555554444', toNumber: '4111111111111111', expiry: '1239', csc: '123' }
  const body = { amount: '100', ...document, sensitiveData: { ...usual, ...cardData } }
  expect((await customerAt(sandbox).ask('POST', 'v1/transfers/friend', body)).messages).toEqual([message])
})

test('a page of the gateway pays once', async () => {
  const changes = watch(['anna', 'account-6605'])
  const { frameURL } = await customerAt(sandbox).ask('POST', 'v1/transfers/best2pay/card2account', {
    to: 'account-6605',
  })
  // The three posts run in turn. '-5' is refused and leaves the token in place, the first '250,50'
  // is booked, and the second finds the token gone, so the change is 250.5 and not 501.
  for (const amount of ['-5', '250,50', '250,50']) {
    await sandbox.app.request(String(frameURL), { method: 'POST', body: new URLSearchParams({ amount }) })
  }
  expect(changes()).toEqual([250.5])
})

test("the gateway pays into a credit's own repayment account", async () => {
  const anna = customerAt(sandbox)
  // Read from the credit itself, because its repayment account need not be a product that watch
  // could find.
  const rest = () => Number(findCredit(sandbox.bank, anna.customer, 'credit-7301')?.repaymentAccountRest)
  const before = rest()
  const { frameURL } = await anna.ask('POST', 'v1/transfers/best2pay/card2account', { to: 'credit-7301' })
  await sandbox.app.request(String(frameURL), { method: 'POST', body: new URLSearchParams({ amount: '100' }) })
  expect(rest()).toBe(before + 100)
})
