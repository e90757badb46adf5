/*
 * Checks how operations move money in the sandbox: fees, refusals, declined payments, currencies,
 * recalls and the dates seen by statements. Each test works through a customer's requests or by
 * calling book directly, then compares balances and the newest operation. The expected sums depend
 * on the demo balances, such as 52310.00 on card-4417 and 118940.12 on card-0921, so changing the
 * demo products or habits means working them out again.
 */
import { customerAt } from '@test/atSandbox'
import { beforeEach, expect, it } from 'vitest'
import { addDays } from '@/i18n/dates/days'
import { bankToday } from '../bankTime'
import { createSandbox, type Sandbox } from '../createSandbox'
import { needWallet, restOf } from '../products/balances'
import { formStatement } from './formStatement'
import { book, operationsOf } from './ledger'

let sandbox: Sandbox
let anna: ReturnType<typeof customerAt>

// A fresh sandbox for each test, because signing and booking change balances. With no handling
// delay, a signed document can be checked right away.
beforeEach(() => {
  sandbox = createSandbox()
  sandbox.bank.documents.handling.delay = 0
  anna = customerAt(sandbox)
})

/**
 * Finds the wallets anew at each call, so it shows the balances of that moment.
 */
const rests = (...ids: string[]) => ids.map(id => restOf(needWallet(sandbox.bank, anna.customer, id)))
const history = () => operationsOf(sandbox.bank, anna.customer)
const transfer = (from: string, amount: unknown, more?: object) =>
  anna.ask('POST', 'v1/transfers/account', { from, to: 'deposit-1520', amountFrom: amount, amountTo: amount, ...more })
const openAccount = (commissionProductId: string) =>
  anna.ask('POST', 'v1/accounts', {
    accountTypeId: 'current',
    currencyId: '840',
    agreementContract: true,
    commissionProductId,
  })

it('takes sum and fee, credits the target and records it as no spending', async () => {
  // 118940.12 less 1000.00 and the fee of 429.00 leaves 117511.12; the deposit gets the 1000
  // without the fee.
  const { id } = await anna.sign(await transfer('card-0921', '1000'))
  expect(rests('card-0921', 'deposit-1520')).toEqual(['117511.12', '301000.00'])
  expect(history()[0]).toMatchObject({ id, status: 'processed', commissionAmount: '429.00' })
  // Each operation in the history must have an extDocType, and all those of type ACCOUNT the same
  // one, the generated ones included.
  expect(history().filter(({ extDocType }) => !extDocType)).toEqual([])
  const kinds = history().flatMap(({ type, extDocType }) => (type === 'ACCOUNT' ? [extDocType] : []))
  expect(new Set(kinds)).toEqual(new Set(['TransferCardAccount']))
})

// 52310.01 is one kopeck more than the card holds. 118940.12 is the whole balance of the other
// card, so nothing would be left for the fee.
it.each([
  ['card-4417', '-5', 'Сумма указана неверно'],
  ['card-4417', '1.239', 'Сумма указана неверно'],
  ['card-4417', '52310.01', 'Недостаточно средств для перевода'],
  ['card-0921', '118940.12', 'Недостаточно средств для перевода'],
  ['nobody', '1', 'Счет или карта не найдены'],
])('refuses to take from %s the sum %s', async (from, amount, message) => {
  expect(await transfer(from, amount)).toEqual({ result: false, messages: [message] })
})

it.each([
  ['a payment', () => transfer('card-4417', '300')],
  ['a request with a fee', () => openAccount('card-4417')],
])('declines %s whose money has gone since it came', async (_, send) => {
  const { length } = sandbox.bank.productsOf(anna.customer.id).accounts
  // Accepted while the money is still there but not signed yet; the next transfer empties the card
  // first. The refusal must therefore come on signing, with neither money moved nor an account
  // opened.
  const waiting = await send()
  await anna.sign(await transfer('card-4417', '52310'))
  expect((await anna.sign(waiting)).status).toBe('declined')
  expect(rests('card-4417', 'deposit-1520')).toEqual(['0.00', '352310.00'])
  expect(sandbox.bank.productsOf(anna.customer.id).accounts).toHaveLength(length)
})

it('takes the fee of a request as an operation, in the currency of its payer', async () => {
  await anna.sign(await openAccount('account-8402'))
  expect(rests('account-8402')).toEqual(['1247.15'])
  // The fee is 300.00 roubles, but the account pays 3.25 in its own currency, and that is what its
  // balance loses.
  expect(history()[0]).toMatchObject({ fromId: 'account-8402', amount: '300.00', amountProduct: '3.25' })
})

it('moves the money of an operation once, and back when it is recalled', () => {
  const { id } = book(sandbox.bank, anna.customer, { fromId: 'card-4417', amount: '10.00', commissionAmount: '1.00' })
  // Booking again under the same id updates the operation: the 11.00 is not taken twice, and the
  // recall returns sum and fee together.
  book(sandbox.bank, anna.customer, { id, status: 'processed' })
  expect(rests('card-4417')).toEqual(['52299.00'])
  book(sandbox.bank, anna.customer, { id, status: 'recalled' })
  expect(rests('card-4417')).toEqual(['52310.00'])
})

it('dates the money that leaves today by today, so that no statement of a past day changes', async () => {
  const statement = () => formStatement(sandbox.bank, anna.customer, wallet(), first, addDays(bankToday(), -1)).entry
  const wallet = () => needWallet(sandbox.bank, anna.customer, 'account-6605')
  // The period ends yesterday, so a payment signed now must stay out of it.
  const first = addDays(bankToday(), -7)
  const before = statement()
  // Needs an operation in the demo history that still waits for a signature. After signing, its
  // docDate stays the old one; statements go by `date`, which is why the earlier days can remain
  // equal.
  const waiting = history().find(({ actions }) => actions?.canSign)
  const { confirm } = await anna.ask('POST', 'v1/confirm/doc/sign', { docId: waiting?.id })
  await anna.ask('POST', 'v1/confirm/validate', { confirmToken: confirm?.confirmToken, value: '1234' })
  expect(restOf(wallet())).toBe('195086.15')
  expect(history()[0]).toMatchObject({ id: waiting?.id, status: 'processed', docDate: waiting?.docDate })
  expect(statement()).toEqual(before)
})
