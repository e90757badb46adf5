/*
 * Checks transfers by account number within the bank: that money leaves one account and reaches
 * the other, and that wrong details are refused with the right message. Each test gets a fresh
 * sandbox, so balances changed by one don't affect the next.
 */
import { customerAt } from '@test/atSandbox'
import { beforeEach, expect, test } from 'vitest'
import { createSandbox, type Sandbox } from '../createSandbox'
import { needWallet, restOf } from '../products/balances'
import { olgasAccount } from './recipients'

let sandbox: Sandbox
beforeEach(() => {
  sandbox = createSandbox()
  // Balances are read right after signing, so handling must not be delayed.
  sandbox.bank.documents.handling.delay = 0
})

const own = '40817810000000002290'
const transfer = {
  from: 'account-6605',
  account: own,
  bic: '040000101',
  fio: 'Получатель',
  amount: '100',
  description: 'Долг',
}
const restAt = (login: string, number: string) => {
  const { customer } = customerAt(sandbox, login)
  const account = sandbox.bank.productsOf(customer.id).accounts.find(one => one.number === number)
  return Number(restOf(needWallet(sandbox.bank, customer, account?.id)))
}

test.each([
  ['her own', 'anna', own],
  ['somebody else’s', 'olga', olgasAccount],
])('money for %s account at the bank arrives', async (_, login, account) => {
  const anna = customerAt(sandbox)
  const before = [restAt(login, account), restAt('anna', '40817810000000006605')]
  await anna.sign(await anna.ask('POST', 'v1/transfers/private', { ...transfer, account }))
  const after = [restAt(login, account), restAt('anna', '40817810000000006605')]
  // The receiver comes first, then the sender. A loss of exactly 100 also shows that no fee is
  // taken within the bank.
  expect(after.map((rest, place) => rest - (before[place] ?? 0))).toEqual([100, -100])
})

// Each row spoils one field of a valid transfer, so the message can come only from that field.
test.each([
  [{ account: '40817810000000001111' }, 'Счет получателя в Тарвикбанке не найден'],
  [{ bic: '040000102' }, 'Счет получателя в Тарвикбанке не найден'],
  [{ account: '40817810000000006605' }, 'Источник списания должен отличаться от получателя перевода'],
  [{ account: '40817840000000008402' }, 'Счет получателя открыт в другой валюте'],
])('a transfer within the bank with %j is refused', async (wrong, message) => {
  const answer = await customerAt(sandbox).ask('POST', 'v1/transfers/private', { ...transfer, ...wrong })
  expect(answer.messages).toEqual([message])
})
