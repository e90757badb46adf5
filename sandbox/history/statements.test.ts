/*
 * Checks statements from the customer's side, on a fresh sandbox for each test. Operations are
 * booked straight into the ledger, then statements are asked for over the routes and compared with
 * the wallet's balance and with each other. The other tests cover the names in descriptions and
 * search, the limits of a period, and who may mail a stored statement.
 */
import { customerAt } from '@test/atSandbox'
import { expect, test, vi } from 'vitest'
import { addAmounts, compareAmounts, subtractAmounts } from '@/core/money'
import type { StatementResponse } from '@/history/statements/statementRecords'
import { dayFrom } from '../bankTime'
import { createSandbox } from '../createSandbox'
import { needWallet, restOf } from '../products/balances'
import { book } from './ledger'

function open() {
  const sandbox = createSandbox()
  const anna = customerAt(sandbox)
  const day = (days: number) => `${dayFrom(new Date(), days)}T00:00:00`
  async function statement(product: string, first: number, last: number) {
    const reply: StatementResponse = await anna.ask('GET', `v1/${product}/statement/${day(first)}/${day(last)}`)
    // Lifts the single card or account entry to the top, so tests read balances and rows without
    // caring about the kind of product.
    return { ...reply, ...(reply.cards ?? reply.accounts)?.[0] }
  }
  return { ...sandbox, ...anna, statement }
}

test.each([
  'cards/card-4417',
  'cards/card-0921',
  'accounts/account-6605',
  'accounts/account-8402',
  'deposits/deposit-1520',
])('the rows, totals and balances of %s agree to the kopeck', async product => {
  const { bank, customer, statement } = open()
  const id = product.split('/')[1]
  book(bank, customer, { type: 'PHONE', fromId: id, amount: '10.01', commissionAmount: '0.35' })
  // The two periods touch, with one ending 41 days ago and the other starting 40 days ago, so the
  // closing balance of the first must open the second.
  const earlier = await statement(product, -200, -41)
  const latest = await statement(product, -40, 0)

  expect(compareAmounts(latest.outgoingBalance, restOf(needWallet(bank, customer, id)))).toBe(0)
  expect(earlier.outgoingBalance).toBe(latest.incomingBalance)
  // The newest row is first, and the fee is a row of its own above its payment.
  expect(latest.documents?.slice(0, 2).map(({ amount }) => amount)).toEqual([-0.35, -10.01])
  for (const one of [earlier, latest]) {
    // The sum in the card's currency is taken where a row has one, because the balances are in
    // that currency.
    const rows = addAmounts(...(one.documents ?? []).map(row => row.amountCardCurrency ?? row.amount))
    expect(compareAmounts(rows, subtractAmounts(one.outgoingBalance, one.incomingBalance))).toBe(0)
    // Here "debet" is what came in and "credit" what went out, so their difference is the change
    // of the balance.
    expect(compareAmounts(rows, subtractAmounts(one.debetOperationsAmount, one.creditOperationsAmount))).toBe(0)
    expect(Number(one.incomingBalance)).toBeGreaterThanOrEqual(0)
  }
})

test('a transfer through SBP names who got it, and an operation is found by each of its names', async () => {
  const { bank, customer, ask, statement } = open()
  const paid = { fromId: 'card-4417', amount: '1.00' }
  book(bank, customer, { ...paid, type: 'FPS', recipientName: 'Мария К.' })
  book(bank, customer, { ...paid, type: 'SERVICE', receiverName: 'ООО «Наш дом»', serviceName: 'Кварплата' })
  // The service payment was booked later and takes place 0, which leaves the transfer at 1.
  expect((await statement('cards/card-4417', 0, 0)).documents?.[1]?.description).toBe('Перевод: Мария К.')
  const find = (value: string) =>
    ask('POST', 'v1/operations/search', { filter: { column: 'keyWords', op: 'like', value } })
  for (const name of ['Мария К', 'Наш дом', 'Кварплата']) expect((await find(name)).list).toHaveLength(1)
})

test('a period before the opening, a product of another kind and a period over the depth are refused', async () => {
  const { statement } = open()
  // The deposit was opened 287 days ago. A period ending a day earlier is refused, but one that
  // reaches the opening day passes, even though it starts before it.
  expect((await statement('deposits/deposit-1520', -300, -288)).result).toBe(false)
  expect((await statement('deposits/deposit-1520', -300, -287)).result).toBe(true)
  expect((await statement('accounts/card-4417', -7, 0)).result).toBe(false)
  expect((await statement('cards/card-4417', -367, 0)).result).toBe(false)
})

test('a statement is mailed only under its own product, and only by its customer', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  const sandbox = open()
  const { storedDataId } = await sandbox.statement('cards/card-4417', -7, 0)
  // The customer's own ask is the default; the last check passes another customer's in the same
  // sandbox.
  const mail = async (path: string, { ask } = { ask: sandbox.ask }) =>
    (await ask('POST', `v1/${path}/mail`, { storedDataId, email: 'anna@mail.example' })).result
  expect(await mail('cards/card-4417/statement')).toBe(true)
  expect(await mail('cards/card-0921/statement')).toBe(false)
  expect(await mail('cards/card-4417/miniStatement')).toBe(false)
  expect(await mail('cards/card-4417/statement', customerAt(sandbox, 'pavel'))).toBe(false)
})
