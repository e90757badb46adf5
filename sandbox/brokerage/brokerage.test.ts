/*
 * Tests topping up a brokerage account through the sandbox's routes. A signed transfer must change
 * both balances and appear under one id in the general and the brokerage history; invalid orders
 * must be refused. Each test creates its own sandbox, so the demo balances are untouched at its
 * start.
 */
import { customerAt } from '@test/atSandbox'
import { expect, test } from 'vitest'
import { createSandbox } from '../createSandbox'
import { needWallet } from '../products/balances'

const topUp = 'v1/transfers/brokerageAccount'
const order = {
  from: 'account-6605',
  to: 'broker-3021',
  amountFrom: '1000.50',
  amountTo: '1000.50',
  currencyIsoCode: 'RUR',
}

test('a top-up raises cash and total, and has the same id in both histories', async () => {
  const sandbox = createSandbox()
  const { customer, ask, sign } = customerAt(sandbox)
  const { id } = await sign(await ask('POST', topUp, order))

  // The demo cash of 12450.30 grows by 1000.50, and the total grows with it from 96450.30; the
  // securities stay at 84000.00.
  expect(needWallet(sandbox.bank, customer, order.to)).toMatchObject({
    currentRest: '13450.80',
    totalAmount: '97450.80',
  })
  expect(needWallet(sandbox.bank, customer, order.from)).toMatchObject({ rest: '212265.65' })
  for (const history of ['v1/operations', 'v1/broker/operations']) {
    expect(await ask('GET', `${history}?_limit=1`)).toMatchObject({ list: [{ id, toSum: '1000.50' }] })
  }
  // Another customer's operation is answered as if it didn't exist.
  expect((await customerAt(sandbox, 'pavel').send('GET', `v1/broker/operations/${id}`)).status).toBe(404)
})

// Each row changes the valid order just enough to break one rule, and gives a part of the expected
// message.
test.each([
  [{ amountFrom: '999999.00', amountTo: '999999.00' }, 'Недостаточно средств'],
  [{ to: 'broker-3840' }, 'только в его валюте'],
  [{ to: 'broker-3155' }, 'пополнить нельзя'],
  [{ to: 'account-2290' }, 'пополнить нельзя'],
  [{ from: 'broker-3021' }, 'перевод невозможен'],
  [{ amountTo: '2000.00' }, 'не равна'],
])('refused: %o', async (change, words) => {
  const answer = await customerAt(createSandbox()).ask('POST', topUp, { ...order, ...change })
  expect(answer).toMatchObject({ result: false, messages: [expect.stringContaining(words)] })
})
