/*
 * Runs checkFSGProceedPayment on a table of changes to a form whose city was 1. The last column
 * holds the arguments of the single payAction call that is expected: undefined stands for no call,
 * an empty array for a call without arguments.
 */
import { expect, test, vi } from 'vitest'
import { checkFSGProceedPayment } from './formChanges'

const list = { id: 'city', reqType: 'list' }
const period = { id: 'period', reqType: 'dateRange', onchange: true }

test.each([
  ['a picked entry that changes the form', [{ ...list, onchange: true }], { city: '2' }, [{ onchange: true }]],
  ['a typed text', [{ id: 'city', reqType: 'text', onchange: true }], { city: '2' }, undefined],
  ['only one of two', [{ ...list, onchange: true }, period], { city: '2' }, undefined],
  ['half a period', [period], { period: { from: '1' } }, undefined],
  ['a whole period', [period], { period: { from: '1', to: '2' } }, [{ onchange: true }]],
  ['what identifies the payer', [{ ...list, isId: true }], { city: '2' }, []],
])('%s', (_, fields, changes, call) => {
  const payAction = vi.fn()
  const values = { city: '1' }
  const now = { fields, values: { ...values, ...changes }, valid: { city: true }, valuesIsValid: true, payAction }
  checkFSGProceedPayment({ fields, values }, now)
  // The same change without isFSG must send nothing, so the calls compared below come from the
  // second run alone.
  expect(payAction).not.toHaveBeenCalled()
  checkFSGProceedPayment({ fields, values }, { ...now, isFSG: true })
  expect(payAction.mock.calls).toEqual(call ? [call] : [])
})
