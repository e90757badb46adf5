/*
 * Opens and closes deposits through the sandbox's routes and then checks the products themselves.
 * Each call of `annaAtSandbox` creates a new sandbox, so no test sees money moved by another. A
 * successful operation takes two steps: `ask` sends the request, and `sign` confirms what came
 * back. The expected sums and rates come from the demo products and the catalogue of offers, and
 * have to change along with them.
 */
import { customerAt } from '@test/atSandbox'
import { expect, test } from 'vitest'
import { createSandbox } from '../createSandbox'
import { needWallet, restOf } from '../products/balances'
import { listProducts } from '../products/products'

const paid = { fromProductId: 'account-6605', accrualType: 'DEPOSIT', tarvikOffer: true, amount: '50000' }
/**
 * Offer 301 is a personal one: the same body succeeds for Anna and is refused for Igor in the last
 * test.
 */
const personal = { ...paid, depositGroupId: '30', depositTypeId: '301' }
const withdrawal = { from: 'deposit-2741', to: 'account-6605' }
const early = { toProductId: 'account-2290', closeType: 'closeDepositServiceEarly' }
/**
 * Differs from `early` only in the way of closing, so a refusal over the term cannot come from the
 * target.
 */
const scheduled = { ...early, closeType: 'closeDepositServiceSchedule' }

function annaAtSandbox() {
  const sandbox = createSandbox()
  // Set before the first request, so that every document of the test is handled with this delay.
  sandbox.bank.documents.handling.delay = 1
  const anna = customerAt(sandbox)
  const wallet = (id: string) => needWallet(sandbox.bank, anna.customer, id)
  // `newest` relies on a new deposit being added at the end of the list. It is a function, as is
  // `wallet`, because the state has to be read after the signing.
  return { ...anna, wallet, newest: () => listProducts(sandbox.bank, anna.customer, 'deposits').at(-1) }
}

test('an opening takes the money and adds the deposit, on the offer’s own term and rate', async () => {
  const { ask, sign, wallet, newest } = annaAtSandbox()
  await sign(await ask('POST', 'v1/deposits', personal))
  // The request names no rate: 15.7 and the prolongation come from the offer.
  expect(newest()).toMatchObject({ balance: '50000.00', interestRate: '15.7', prolongable: true, canClose: true })
  // The account held 213266.15 before the 50000 left it.
  expect(restOf(wallet('account-6605'))).toBe('163266.15')
})

test('a table of conditions has to be accepted before the code counts', async () => {
  const { ask, sign, newest } = annaAtSandbox()
  const request = { ...paid, depositGroupId: '32', depositTypeId: '306', endTransferToProductId: 'account-2290' }
  const { confirm, acceptModel } = await ask('POST', 'v1/deposits', request)
  expect(acceptModel).toEqual({ attachments: [{ id: 'deposit-terms-306' }] })
  // A code sent before the acceptance is refused, yet the same confirmation can still be accepted
  // and signed afterwards.
  expect(await ask('POST', 'v1/confirm/validate', { ...confirm, value: '1234' })).toMatchObject({ result: false })
  await sign(await ask('POST', 'v1/confirm/accept', { ...confirm, accepted: true }))
  expect(newest()).toMatchObject({ interestRate: '13.5', refundAccountId: 'account-2290' })
})

test('a closing moves the rest, once', async () => {
  const { ask, sign, wallet } = annaAtSandbox()
  // This deposit's term is over, so the scheduled way is open to it.
  await sign(await ask('POST', 'v1/deposits/deposit-3862/close', scheduled))
  expect(wallet('deposit-3862')).toMatchObject({ status: 'CLOSED', balance: '0.00', canClose: false })
  expect(restOf(wallet('account-2290'))).toBe('40000.00')
  expect(await ask('POST', 'v1/deposits/deposit-3862/close', scheduled)).toMatchObject({ result: false })
})

test.each([
  ['Недостаточно средств', 'v1/deposits', { ...personal, amount: '900000' }],
  ['Такая сумма', 'v1/deposits', { ...personal, amount: '9999.99' }],
  ['Такой срок', 'v1/deposits', { ...personal, term: '181' }],
  ['Такая ставка', 'v1/deposits', { ...personal, percentRate: '99' }],
  ['не совпадает с валютой', 'v1/deposits', { ...personal, fromProductId: 'account-8402' }],
  ['Нужно согласие', 'v1/deposits', { ...personal, tarvikOffer: false }],
  ['еще не истек', 'v1/deposits/deposit-1520/close', scheduled],
  ['истек: выберите плановое', 'v1/deposits/deposit-3862/close', early],
  ['зачислить нельзя', 'v1/deposits/deposit-2741/close', { ...early, toProductId: 'card-4417' }],
  ['закрыть нельзя', 'v1/deposits/deposit-5104/close', early],
  ['Укажите вариант', 'v1/deposits/deposit-1520/close', {}],
  ['не меньше 20\u00a0000', 'v1/transfers/account', { ...withdrawal, amountFrom: '40000.01', amountTo: '40000.01' }],
])('refused: %s', async (words, path, body) => {
  // The array has one element, so exactly one message is expected.
  expect(await annaAtSandbox().ask('POST', path, body)).toMatchObject({ messages: [expect.stringContaining(words)] })
})

test('a personal rate is neither shown nor given to another customer', async () => {
  const { ask } = customerAt(createSandbox(), 'igor')
  const { list } = await ask('GET', 'v1/deposits/offers')
  // Finding the ordinary offer first proves that the list is filled, so the absence of the
  // personal one means something.
  expect(list).toContainEqual(expect.objectContaining({ id: '303' }))
  expect(list).not.toContainEqual(expect.objectContaining({ id: '301' }))
  expect((await ask('POST', 'v1/deposits', personal)).messages).toEqual(['Такой вклад открыть нельзя'])
})
