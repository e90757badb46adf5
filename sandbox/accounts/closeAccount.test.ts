/*
 * Runs orders to close an account through the sandbox as a customer sends them, and checks both
 * the answers and the state of the bank afterwards. The first test signs one order and follows the
 * money, the fee and a linked credit; the table then lists orders that have to be refused, each
 * against a new sandbox.
 */
import { customerAt } from '@test/atSandbox'
import { expect, test } from 'vitest'
import { createSandbox } from '../createSandbox'
import { findCredit } from '../credits/creditFields'
import { operationsOf } from '../history/ledger'
import { needWallet, restOf } from '../products/balances'

const dollars = 'v1/accounts/account-8402/closed'
/**
 * The target is an empty rouble account, so its final rest is exactly the converted sum: 1250.40 ×
 * 92.40 = 115536.96.
 */
const order = { optionOfRest: 'TOPRODUCT', toProductId: 'account-2290', commissionProductId: 'card-4417' }

test('closing changes the rest at the bank’s rate and takes the fee, once', async () => {
  const sandbox = createSandbox()
  const { customer, ask, sign } = customerAt(sandbox)
  const wallet = (id: string) => needWallet(sandbox.bank, customer, id)
  const document = await sign(await ask('POST', dollars, order))
  // The dot after 115 matches whichever single character separates the thousands.
  expect(document?.model).toMatchObject({ offer: { text: expect.stringMatching(/115.536,96/) } })
  expect(document?.request?.rows).toContainEqual(['Курс', expect.stringMatching(/1,00.\$ = 92,40/)])
  const rest = operationsOf(sandbox.bank, customer).find(({ toId }) => toId === 'account-2290')
  expect(rest).toMatchObject({ fromRate: 1, toRate: '92.40' })

  expect(wallet('account-8402')).toMatchObject({ status: 'CLOSED', rest: '0.00' })
  expect(['account-2290', 'card-4417'].map(id => restOf(wallet(id)))).toEqual(['115536.96', '52160.00'])
  // The same order again is refused, as the account is closed by now.
  expect(await ask('POST', dollars, order)).toMatchObject({ result: false })
  // A payment of the credit must not reach the closed account.
  expect(findCredit(sandbox.bank, customer, 'credit-8450')).toMatchObject({
    repaymentAccountId: undefined,
    repaymentAccount: '40817840000000018450',
  })
})

test.each([
  ['an account with a card', 'v1/accounts/account-6605/closed', order],
  ['the account itself as the target', dollars, { ...order, toProductId: 'account-8402' }],
  ['a blocked target', dollars, { ...order, toProductId: 'account-5034' }],
  ['no word about the rest', dollars, { commissionProductId: 'card-4417' }],
  ['nothing to pay the fee', dollars, { optionOfRest: 'TOBANK' }],
])('refused: %s', async (_, path, body) => {
  expect(await customerAt(createSandbox()).ask('POST', path, body)).toMatchObject({ result: false })
})
