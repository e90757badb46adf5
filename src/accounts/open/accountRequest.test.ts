/*
 * Checks the rules behind the account request: which fee the slice keeps, which products may pay
 * it, which kinds of accounts are offered and what is sent to the bank. Most tests send actions or
 * data into the one shared store and read the result from its state or through a selector. Nothing
 * resets the store between steps, so their order matters.
 */
import { plugTestPorts } from '@test/ports'
import { beforeAll, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { firstCommission } from '@/documents/commission/firstCommission'
import { cleanRequestValues } from './accountRequest'
import { accountRequestActions } from './accountRequestSlice'
import { openableAccountTypesSelector } from './accountTypes'
import { feeProductsSelector } from './feeProducts'

beforeAll(() => {
  plugTestPorts()
})

const { fetchCommission, clearCommission: cleared, requestAccountSuccess: opened } = accountRequestActions
/**
 * These helpers stand for the steps of one question about the fee: asked, answered and failed.
 * They send the actions directly, so no answer from the bank is needed.
 */
const asked = () => fetchCommission.request()
/**
 * Two fees in the answer make it visible that the first one, 300, is taken.
 */
const answered = () => fetchCommission.success(firstCommission([{ amount: 300 }, { amount: 5 }]))
const failed = () => fetchCommission.failure({})

// A row holds the actions in order and the fee expected after the last of them. All rows begin
// with a question, which drops the fee left by the row before. An empty list gives {} and not
// null: the bank has answered, but named no fee. An answer that follows clearCommission is
// ignored, because it belongs to a choice that was given up.
test.each<[string, (() => void)[], unknown]>([
  ['the first of a list', [asked, answered], { amount: 300 }],
  ['an empty list', [asked, () => fetchCommission.success(firstCommission([]))], {}],
  ['a new question drops the old fee', [asked, answered, asked], null],
  ['a failure leaves none', [asked, answered, asked, failed], null],
  ['an answer that comes after the choice was changed', [asked, cleared, answered], null],
  ['an opened account', [asked, answered, opened], null],
])('the fee: %s', (_, actions, commission) => {
  for (const send of actions) send()
  expect(getState().accounts.accountRequest.commission).toEqual(commission)
})

test('the fee can be paid from allowed products in the currency of the account or in one that can be exchanged', () => {
  const actions = { canOpenAccountCommission: true }
  const account = (id: string, currencyIsoCode: string, more = {}) => ({
    id,
    currencyIsoCode,
    status: 'OPEN',
    actions,
    ...more,
  })
  // The account 'no' has the right currency but lacks the permission, so it stays out of each
  // result below.
  updateData(dataIds.ACCOUNTS, {
    list: [account('rub', 'RUR'), account('usd', 'USD'), account('cny', 'CNY'), account('no', 'RUR', { actions: {} })],
  })
  const card = { currencyIsoCode: 'RUR', status: 'ACTIVE', actions }
  // The two cards differ only in isWithdrawal, which shows that the permission alone is not enough
  // for a card.
  updateData(dataIds.CARDS, {
    list: [
      { ...card, id: 'card', isWithdrawal: true },
      { ...card, id: 'locked' },
    ],
  })
  const ids = () => feeProductsSelector(getState()).map(({ id }) => id)

  // No rates are loaded yet, so only products in RUR remain.
  accountRequestActions.setCurrencyIso('RUR')
  expect(ids()).toEqual(['rub', 'card'])
  // The rate between USD and RUR lets the USD account in; CNY has no rate and stays out.
  updateData(dataIds.RATES, { list: [{ baseIso: 'USD', iso: 'RUR' }] })
  expect(ids()).toEqual(['rub', 'usd', 'card'])
  // With this setting the currencies must be equal, so the USD account drops out although its rate
  // is still there.
  updateData(dataIds.CONFIGS, { accountService: { isMatchCurrencyCommissionWithOpening: true } })
  expect(ids()).toEqual(['rub', 'card'])
})

test('only kinds of accounts that can be opened are offered', () => {
  const currencies = [{ id: '810' }]
  // Type '2' lacks the permission and type '3' has no currency, so each of the two conditions is
  // tested alone.
  updateData(dataIds.ACCOUNT_TYPES, {
    list: [
      { id: '1', currencies, actions: { canOpen: true } },
      { id: '2', currencies },
      { id: '3', currencies: [], actions: { canOpen: true } },
    ],
  })
  expect(openableAccountTypesSelector(getState()).map(({ id }) => id)).toEqual(['1'])
})

test('the bank gets neither empty fields nor the consent to its offer', () => {
  // The empty payer is dropped while the null currency stays, since only '' counts as empty.
  const values = { accountTypeId: '1', currencyId: null, commissionProductId: '', offerSwitcher: true }
  expect(cleanRequestValues(values)).toEqual({ accountTypeId: '1', currencyId: null })
})
