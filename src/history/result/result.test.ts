/*
 * Checks what `resultOf` derives from a confirmation: the fee and template handler, the subject,
 * and the sum of a plan. Each case starts from the initial confirmation state and replaces only
 * the fields it needs.
 */
import { expect, test } from 'vitest'
import { confirmationState } from '@/confirmation/startingState'
import { DocType } from '@/documents/documentTypes'
import { HistoryItemId } from '@/documents/rows'
import { resultOf } from './result'

/**
 * The row says "По графику" while the model holds 300, so the returned text tells which of the two
 * was used.
 */
function shownSum(isPlan: boolean, isPeriodicChange = false) {
  const { sum } = resultOf({
    ...confirmationState.confirmation,
    params: { type: 'doc', isPlan },
    response: { result: true, model: { amount: '300', fromCurrencyIsoCode: 'RUR', isPeriodicChange } },
    reqs: [{ id: HistoryItemId.AMOUNT, info: 'По графику' }],
  })
  return sum.map(({ info }) => info)
}

test('a refused payment has cost no fee, and nothing offers to save it as a template', () => {
  // Both statuses get the same handler and fee row, so any difference comes from the outcome
  // alone.
  const shown = (status: string) => {
    const { params, details } = resultOf({
      ...confirmationState.confirmation,
      params: { type: 'doc', status, onSaveTemplate() {} },
      response: { result: true },
      reqs: [{ id: HistoryItemId.COMMISSION, info: '50 ₽' }],
    })
    return [params.onSaveTemplate !== undefined, details.length]
  }
  expect([shown('processed'), shown('declined')]).toEqual([
    [true, 1],
    [false, 0],
  ])
})

// For `budget` the flag decides between "charge" and "document". `FpsQr` is a merchant type, which
// `resultOf` checks first.
test.each([
  [DocType.budget, true, 'charge'],
  [DocType.budget, false, 'document'],
  [DocType.FpsQr, true, 'shop'],
  [DocType.private, false, 'document'],
])('the result of %s, with a payment through SBP %s, is that of a %s', (operationId, fpsPayment, subject) => {
  const response = { result: true, model: { fpsPayment } }
  const params = { type: 'doc', operationId } as const
  expect(resultOf({ ...confirmationState.confirmation, params, response }).subject).toBe(subject)
})

test('a new plan is shown with the sum of one payment, and a change of a plan without a sum', () => {
  // A new plan replaces the text of the row with the formatted 300, a changed plan drops the row,
  // and a document without a plan keeps it as it came.
  expect(shownSum(true)).toEqual(['300,00 ₽'])
  expect(shownSum(true, true)).toEqual([])
  expect(shownSum(false)).toEqual(['По графику'])
})
