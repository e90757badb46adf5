/*
 * Checks how the server's fields become form fields with starting values, mostly through
 * prepareFields itself. One case goes through buildStep, and another hands the prepared form on to
 * fromTemplate, which relies on the keys and values of its defaults.
 */
import { beforeAll, expect, test } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { initStore } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { buildStep } from './buildSteps'
import { fromTemplate } from './prefill'
import { prepareFields } from './prepareFields'
import type { ServiceField } from './serviceFields'

// Amount fields take their label and placeholder from localizeText, so the texts are loaded before
// the first case.
beforeAll(loadAllTexts)
beforeAll(() => void initStore({ reducer: rootReducer, server: apiClient }))

const prepared = (fields: readonly ServiceField[], service: Partial<ServiceRecord> = {}) =>
  prepareFields(fields, { service: { id: '1', name: 'Свет', ...service }, pageData: {} })

test.each<[string, Partial<ServiceField>, starts: unknown]>([
  ["the server's date", { reqType: 'date', defVal: '05.03.2024' }, '2024-03-05 00:00:00'],
  ['no date where it has none', { reqType: 'date' }, ''],
  ['the sum that is due', { isAmount: true, defVal: '1 500,50' }, '1500.50'],
  ['no sum where too much was paid', { isAmount: true, defVal: '-150.00' }, undefined],
  ['a value in its mask', { mask: '999-999', maskSep: 'true', defVal: '123456' }, '123-456'],
])('a field starts with %s', (_, field, starts) => {
  // The whole record is compared, but toEqual treats a key holding undefined like a missing one.
  expect(prepared([{ id: 'a', ...field }]).defaults).toEqual({ a: starts })
})

test("the provider's description follows the first label, and is no value", () => {
  const { fields, defaults } = prepared([{ id: 'a' }, { id: 'b', reqType: 'label' }, { id: 'c' }], { description: '!' })
  // The label b is at index 1, so the description goes in at index 2, before c.
  expect([fields.map(({ id }) => id), Object.keys(defaults)]).toEqual([
    ['a', 'b', 'description', 'c'],
    ['a', 'b', 'c'],
  ])
})

test("the limits of an automatic payment are shown beside the provider's comment", () => {
  const open = { service: { id: '1', name: 'Свет', autoMinAmount: 100 }, pageData: { autoPayment: true } }
  // prepareFields doesn't read autoMinAmount itself, so this case has to go through buildStep.
  const [amount] = buildStep({ fields: [{ id: 'a', isAmount: true, comment: 'Без копеек' }] }, open).fields
  expect(amount).toMatchObject({ minValue: 100, hints: ['Без копеек', 'Возможные значения от 100\u00a0₽'] })
})

test('a city charge needs only the fields that name it, and is sent when the customer leaves them', () => {
  const given = [
    { id: 'code', reqType: 'regular', isId: true },
    { id: 'sum', reqType: 'money', mandatory: true, defVal: '5' },
  ]
  const { fields, defaults } = prepared(given, { isFSG: true })
  expect(fields).toMatchObject([
    { mandatory: true, sendsOnLeave: 'payment' },
    { mandatory: false, notValidate: true, readOnly: true },
  ])
  // The sum of 5 is dropped because a field that names the charge disables the others in its step,
  // and a disabled field gets no default.
  expect(defaults.sum).toBeUndefined()
  // With no such field in the step, the amount keeps its own mandatory flag and is validated.
  const [sum] = prepared([{ id: 'sum', reqType: 'money', isAmount: true, mandatory: true }], { isFSG: true }).fields
  expect([sum?.mandatory, sum?.notValidate]).toEqual([true, undefined])
})

test('a template fills a field whose id has changed in all but its first part', () => {
  const form = prepared([{ id: 'account;2;_null_', defVal: '0' }, { id: 'flat;1' }])
  // The default 0 is a non-empty string, so the account is matched by its first part. The flat has
  // no default and is looked up by its bare name, first in fieldValues and then in the model,
  // where 48 is found.
  const model = { fieldValues: { 'account;1;_null_': '77' }, flat: '48' }
  expect(fromTemplate({ name: 'Дом', model }, form)).toMatchObject({ 'account;2;_null_': '77', 'flat;1': '48' })
})
