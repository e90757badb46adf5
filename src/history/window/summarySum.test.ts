/*
 * Checks which sum leads the summary, which currency goes with it and which sign it has.
 */
import { expect, test } from 'vitest'
import { entityTypes } from '@/core/data/entityTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import { summarySum } from './summarySum'

/**
 * `toSum` is present, so the money received leads and the money paid becomes `ofProduct`.
 */
const exchanged = { fromCurrencyIsoCode: 'RUR', toCurrencyIsoCode: 'USD', amount: '951.95', toSum: '10.01' }
/**
 * No currency of the paying product is given, so 475.50 counts as roubles and, differing from USD,
 * is shown as a second sum.
 */
const bought = { type: 'EXTERNAL', fromCurrencyIsoCode: 'USD', amount: '5', amountProduct: '475.50' }

// `toMatchObject` compares only the listed fields, so the exchange says nothing of its sign.
// Account "a" is the only known product, which leaves "b" unknown in the brokerage case.
test.each<[string, Partial<OperationDocument>, object]>([
  [
    'an exchange',
    { type: 'ACCOUNT', ...exchanged },
    { amount: '10.01', currencyIso: 'USD', ofProduct: { amount: '951.95', currencyIso: 'RUR' } },
  ],
  [
    'a purchase abroad',
    bought,
    { sign: '−', amount: '5', currencyIso: 'USD', ofProduct: { amount: '475.50', currencyIso: 'RUR' } },
  ],
  ['a credit payment', { type: 'CREDITPAYMENT', fromId: 'a', fromCurrencyIsoCode: 'RUR', amount: '7' }, { sign: '' }],
  ['a payment to somebody', { type: 'PHONE', fromId: 'a', amount: '7' }, { sign: '−' }],
  ['money for her brokerage account', { type: 'BROKERTRANSFER', fromId: 'a', toId: 'b', amount: '7' }, { sign: '−' }],
  ['a refused payment', { type: 'PHONE', fromId: 'a', amount: '7', status: 'declined' }, { sign: '' }],
  ['a transfer in one currency', { fromCurrencyIsoCode: 'RUR', amount: '7' }, { amount: '7', ofProduct: undefined }],
])('%s shows each sum in its own currency', (_, operation, sums) => {
  expect(summarySum(operation, { a: { entityType: entityTypes.ACCOUNT, id: 'a' } })).toMatchObject(sums)
})
