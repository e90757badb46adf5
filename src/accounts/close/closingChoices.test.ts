/*
 * Checks the rules for closing as pure functions, without a store or a page. The first table
 * covers which products may take the rest or pay the fee, the second which request comes out of
 * the customer's values.
 */
import { expect, test } from 'vitest'
import type { Configs } from '@/core/data/configs'
import type { AccountRecord, ProductRecord } from '@/products/productRecords'
import type { AccountCloseValues } from './accountCloseSlice'
import { closingChoices, closingRequest } from './closingChoices'

type Rules = Configs['accountService']

const actions = { canCloseAccountTo: true, canCloseAccountFrom: true }
/**
 * Two bank codes are enough: the closed account has the first, and a product with the second fails
 * a same-code rule.
 */
const ours = { bic: '1' }
const theirs = { bic: '2' }
const account: AccountRecord = {
  entityType: 'ACCOUNT',
  id: 'closed',
  rest: '10.00',
  currencyIsoCode: 'USD',
  paymentRequisites: ours,
  actions,
}
/**
 * Each product differs from the closed account in what one rule looks at: `usd` in bank code,
 * `cny` in currency, `barred` in its permitted actions. `rub` is a card, to which the account rule
 * doesn't apply.
 */
const products: readonly ProductRecord[] = [
  account,
  { ...account, id: 'usd', paymentRequisites: theirs },
  { ...account, id: 'cny', currencyIsoCode: 'CNY' },
  { ...account, id: 'barred', actions: {} },
  { entityType: 'CARD', id: 'rub', currencyIsoCode: 'RUR', paymentRequisites: theirs, actions },
]
/**
 * The only pair is USD and RUR, so `cny` can take the rest but never pay the fee.
 */
const rates = [{ baseIso: 'USD', iso: 'RUR', rateBuy: 90, rateSell: 95 }]
const ids = (list: readonly ProductRecord[]) => list.map(({ id }) => id).join(' ')

// Without rules nothing is possible, while an empty set of rules restricts nothing.
test.each<[Rules, string, string]>([
  [undefined, '', ''],
  [{}, 'usd cny rub', 'usd rub'],
  [{ needSameBicRestAccount: true }, 'cny rub', 'usd rub'],
  [{ needSameBicRestCard: true }, 'usd cny', 'usd rub'],
  [{ isMatchCurrencyTransferWithClosing: true }, 'usd', 'usd rub'],
  [{ isMatchCurrencyCommissionWithClosing: true }, 'usd cny rub', 'usd'],
])('with %j the rest may go to "%s", and "%s" may pay', (rules, targets, payers) => {
  const choices = closingChoices(account, { products, rates, rules })
  expect([ids(choices.targets), ids(choices.payers)]).toEqual([targets, payers])
})

const both: Rules = { restTransferOptions: ['TOPRODUCT', 'TOBANK'], toProductNotRequiredOnZeroBalance: true }
const toBank = { optionOfRest: 'TOBANK', toProductId: null }
const toUsd = { optionOfRest: 'TOPRODUCT', toProductId: 'usd' }

// Each row also carries `rub` as payer, which must stay out of the request because there is no
// fee. With only TOBANK on offer and nothing chosen, the request is empty: the gift isn't assumed.
test.each<[string, Rules, string, Partial<AccountCloseValues>, object]>([
  ['the preset', both, '10', { toProductId: 'usd' }, toUsd],
  ['a gift to the bank', both, '10', { restTransferOptions: 'TOBANK', toProductId: 'usd' }, toBank],
  ['a gift that nobody has agreed to', { restTransferOptions: ['TOBANK'] }, '10', {}, {}],
  ['a chosen target', both, '10', { restTransferOptions: 'TOPRODUCT', toProductId: 'usd' }, toUsd],
  ['the only option', { restTransferOptions: ['TOPRODUCT'] }, '10', { toProductId: 'usd' }, toUsd],
  ['an empty account', both, '0.00', { restTransferOptions: 'TOPRODUCT', toProductId: 'usd' }, {}],
])('the request without a fee: %s', (_, rules, rest, values, request) => {
  const choices = closingChoices({ ...account, rest }, { products, rates, rules })
  expect(closingRequest(choices, { ...values, commissionProductId: 'rub' }, false)).toEqual(request)
})
