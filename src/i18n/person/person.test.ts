/*
 * Checks that personal data survives the way from the server to a field and back, that the
 * division code can be typed and deleted, and that documents and phones are picked from a
 * customer's record. Values partly hidden with stars are tested beside complete ones, because the
 * converters treat them differently.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '../dictionary'
import { divisionCodePattern, formatDivisionCodeInput } from './divisionCode'
import {
  formatDateFromServer,
  formatDateFromServForField,
  formatDateToServer,
  formatInsuranceFromServer,
  formatInsuranceToServer,
  insuranceNumber,
} from './personalData'
import { formatPersonalDocInfo, getPhones, getUserInfoValueByDocType } from './userDocuments'

// The passport line in the last test is built from a localized text, so the dictionary has to be
// filled before the tests run.
beforeAll(loadAllTexts)

test('personal data comes back from its fields as it went there, hidden parts too', () => {
  // The complete date is reformatted in both directions, while the hidden one must pass through
  // untouched.
  for (const day of ['1990-05-14', '**.**.1990']) {
    expect(formatDateToServer(formatDateFromServForField(day))).toBe(day)
  }
  for (const number of ['12345678901', '123***78901']) {
    expect(formatInsuranceToServer(formatInsuranceFromServer(number))).toBe(number)
  }
  expect(formatDateFromServer('1990-05-14T00:00:00')).toBe('14.05.1990')
  expect(formatDateFromServer('**.**.1990')).toBe('**.**.1990')
  expect(formatDateToServer('14.05.1990')).toBe('1990-05-14')
  // An empty field and a text that is no date both go to the server as null, not as an empty
  // string.
  expect([formatDateToServer(''), formatInsuranceToServer(''), formatDateToServer('нет')]).toEqual([null, null, null])
  expect(insuranceNumber('123-456-789-01')).toBe('123-456-789 01')
  // Without `true` the stars would be dropped and only eight digits would be left to lay out.
  expect(insuranceNumber('123***78901', true)).toBe('123-***-789 01')
})

test('the division code gets its hyphen while it is typed', () => {
  // The text grew from two characters to three, which counts as typing, so the hyphen is added.
  expect(formatDivisionCodeInput('123', '12')).toBe('123-')
  // The text became shorter, so the hyphen goes. If it were put back here, the customer could
  // never delete past it.
  expect(formatDivisionCodeInput('123-', '123-4')).toBe('123')
  expect(formatDivisionCodeInput('770001')).toBe('770-001')
  expect(divisionCodePattern.test('770-001')).toBe(true)
  expect(divisionCodePattern.test('770-')).toBe(false)
})

test('documents and phones are found in the customer’s record', () => {
  const user = {
    passport: {
      personalIdDocType: '1',
      passportSeries: '4510',
      passportNumber: '123456',
      passportDate: '2015-03-14',
      passportPlace: 'ОВД Арбат',
      issueUnit: '770-001',
    },
    personalData: { inn: '770123456789' },
    addInfo: { mobilePhone: '9001234567', smsPhone: '9001234567' },
  }
  expect(formatPersonalDocInfo(user)).toBe('№ 4510 123456 выдан 14.03.2015 ОВД Арбат, код подразделения 770-001')
  // Both fields hold the same number, so the picker gets one item. Its `id` stays as the server
  // sent it, and only the name is formatted.
  expect(getPhones(user)).toEqual([{ id: '9001234567', name: '+7 (900) 123-45-67' }])
  expect(getPhones(undefined)).toEqual([])
  // The passport is matched by `id`, and its series and number are joined without a space.
  expect(getUserInfoValueByDocType(user, { id: '1', code: '01' })).toBe('4510123456')
  // The `id` is not that of the passport, so the code "21" leads to the taxpayer number.
  expect(getUserInfoValueByDocType(user, { id: '2', code: '21' })).toBe('770123456789')
  // The code "14" is known, but this record has no insurance number.
  expect(getUserInfoValueByDocType(user, { id: '3', code: '14' })).toBeUndefined()
})
