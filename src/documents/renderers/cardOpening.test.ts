/*
 * Checks the rows of card opening requests by their labels, values and ids, calling the renderers
 * directly with small pieces of a request.
 */
import { isValidElement } from 'react'
import { expect, test } from 'vitest'
import type { CardOpeningRequest } from '../requestRecords'
import { type HistoryItem, HistoryItemId } from '../rows'
import { cardOpenRequestRenderer, creditCardOpenRequestRenderer } from './cardOpening'

/**
 * A localized name is an element that keeps its text key in the get prop, so labels can be
 * compared by key without loading any texts.
 */
const labelOf = ({ name }: HistoryItem) => (isValidElement<{ get?: string }>(name) ? name.props.get : name)

const firstPay = { description: 'Взнос', sum: '1000' }
const paid = { fromAccount: '40817810000000006605' }

// The third case shows that a fee of '0.00' counts as none, and that a list of first payments
// works like a single one.
test.each<[Partial<CardOpeningRequest>, string]>([
  [{ ...paid, firstPay, commission: { amount: '500' } }, 'cards/firstPayAndCommissionFrom'],
  [{ ...paid, commission: { amount: '500' } }, 'cards/commissionFrom'],
  [{ ...paid, firstPays: [firstPay], commission: { amount: '0.00' } }, 'cards/firstPayFrom'],
  [{ phoneNumberSet: ['1', '2'] }, 'cards/sms/phonesLabel'],
  [{ holderPassportNumber: '4510 123456', holderPassportIssue: 'ОВД' }, 'history/clientHolderDocument'],
])('a request with %j has the row %s', (data, label) => {
  expect(cardOpenRequestRenderer.getHistoryItems({ data }).map(labelOf)).toContain(label)
})

test('a credit card names its office by either field, and its limit is the sum only in the history', () => {
  const data = { creditLimit: '50000', cardCurrencyIsoCode: 'RUR', delivery: { divisionName: 'Сокол' } }
  const rows = (isConfirm: boolean) => creditCardOpenRequestRenderer.getHistoryItems({ data }, isConfirm)
  expect(rows(false).map(({ value }) => value)).toContain('Сокол')
  // The first view is the history, where the limit has the AMOUNT id, and the second the
  // confirmation, where it has not.
  expect([false, true].map(view => rows(view).some(({ id }) => id === HistoryItemId.AMOUNT))).toEqual([true, false])
})
