/*
 * Checks the signs, sums and fees that rows of operations show, by calling the functions directly
 * with partial documents. Ownership is played through a small table of products, and the filter
 * through lists of their ids.
 */
import { expect, test } from 'vitest'
import { entityTypes } from '@/core/data/entityTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import { customSignOf, customSumOf, feeOf, movementOf, signOf, sumOf } from './operationSum'

/**
 * The customer owns a and b. Other ids, such as x, count as closed or somebody else's because they
 * are not in this table.
 */
const products = {
  a: { entityType: entityTypes.ACCOUNT, id: 'a' },
  b: { entityType: entityTypes.ACCOUNT, id: 'b' },
}
/**
 * Neither side is owned, so a sign can come from `direction` alone and not from the fallback on
 * ownership.
 */
const dispute = { type: 'REIMB', fpsC2CScenario: 'C2CDISPUTE', fromId: 'x', toId: 'y' }

// A row holds a name, the operation, the expected sign and the chosen products, if any. With ['a',
// 'b'] chosen there is more than one product, so an `ACCOUNT` transfer gets no sign although a
// receives money.
test.each<[string, Partial<OperationDocument>, string, (readonly string[])?]>([
  ['between own accounts', { type: 'ACCOUNT', fromId: 'a', toId: 'b' }, '', ['a']],
  ['from the chosen account to a closed one', { type: 'ACCOUNT', fromId: 'a', toId: 'x' }, '−', ['a']],
  ['to the chosen account from a closed one', { type: 'ACCOUNT', fromId: 'x', toId: 'a' }, '+', ['a']],
  ['with two accounts chosen', { type: 'ACCOUNT', fromId: 'x', toId: 'a' }, '', ['a', 'b']],
  ['a repayment', { type: 'CREDITPAYMENT', fromId: 'a' }, ''],
  ['a purchase', { type: 'EXTERNAL', amount: '5.10', toSum: 0 }, '−'],
  ['money back from a shop', { type: 'EXTERNAL', amount: '5.10', toSum: '5.10' }, '+'],
  ['a refund after a dispute with a shop', { type: 'REIMB', fpsB2CScenario: 'C2BDISPUTE' }, '+'],
  ['a refund to a customer', { ...dispute, direction: 'INCOMING_TRANSFER' }, '+'],
  ['a refund by the customer', { ...dispute, direction: 'OUTGOING_TRANSFER' }, '−'],
  ['money from somebody', { type: 'FPS_INCOMING', toId: 'a' }, '+'],
  ['money to somebody', { type: 'PHONE', fromId: 'a' }, '−'],
  ['a stranger’s payment', { type: 'PHONE', fromId: 'x' }, ''],
])('%s has its sign', (_, operation, sign, relation) => {
  expect(signOf(operation, { products, relation })).toBe(sign)
})

// The exchange has a different amount on either side. Seen from a it is 13860.00 in roubles going
// out, from b 150.00 in dollars coming in; c is on neither side, and a with b are on both.
test('with products chosen a sum is what came to it or left it', () => {
  const exchange = {
    type: 'ACCOUNT',
    fromId: 'a',
    toId: 'b',
    amount: '13860.00',
    toSum: '150.00',
    fromCurrencyIsoCode: 'RUR',
    toCurrencyIsoCode: 'USD',
  }
  expect(movementOf(exchange, ['a'])).toEqual({ sign: '−', amount: '13860.00', currencyIso: 'RUR' })
  expect(movementOf(exchange, ['b'])).toEqual({ sign: '+', amount: '150.00', currencyIso: 'USD' })
  expect(movementOf(exchange, ['c'])).toBeUndefined()
  expect(movementOf(exchange, ['a', 'b'])).toBeUndefined()
})

// Equal limits count as an exact fee even as '7' and 7, while 7 to 70 leaves it open. A declined
// operation has no fee because no money moved.
test.each<[Partial<OperationDocument>, object | undefined]>([
  [{ commissionAmount: '30' }, { amount: '30', currencyIso: 'RUR' }],
  [{ commission: { amount: 5, currencyIsoCode: 'USD' } }, { amount: 5, currencyIso: 'USD' }],
  [{ commission: { minAmount: '7', maxAmount: 7 } }, { amount: '7', currencyIso: 'RUR' }],
  [{ commission: { minAmount: '7', maxAmount: 70 } }, undefined],
  [{ commissionAmount: '30', status: 'declined' }, undefined],
])('the fee of %j', (operation, fee) => {
  expect(feeOf(operation)).toEqual(fee)
})

test('a sum is shown in the currency in which it was paid', () => {
  const currencies = { fromCurrencyIsoCode: 'RUR', toCurrencyIsoCode: 'USD' }
  // Compares the values as a list, which relies on `sumOf` putting the amount before the currency.
  const sumsOf = (operation: Partial<OperationDocument>) => Object.values(sumOf({ ...currencies, ...operation }))
  expect(sumsOf({ type: 'ACCOUNT', amount: 5 })).toEqual([5, 'RUR'])
  expect(sumsOf({ type: 'EXTERNAL', toSum: 7 })).toEqual([7, 'USD'])
  // An `amountTo` of 0 counts as missing, so `toSum` is taken.
  expect(sumsOf({ type: 'CARD2ACCOUNT', amountTo: 0, toSum: 7 })).toEqual([7, 'USD'])
  expect(customSumOf({ type: 'FPS_QR', amount: 5 })).toEqual({ amount: 5, currencyIso: 'RUR' })
  // Without products `signOf` would give no sign; the minus comes from the type.
  expect(customSignOf({ type: 'FPS_QR', amount: 5 }, {})).toBe('−')
})
