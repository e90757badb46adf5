/*
 * Checks details of several kinds of requests by passing plain objects to the registry without
 * provider data. The test ports are plugged again before each test. The helpers return either
 * whole rows or just their shown values, so the tests look at values and links, not at row names.
 */
import { plugTestPorts } from '@test/ports'
import { shownText } from '@test/shownText'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import { getHistoryItems } from './registry'

beforeAll(loadAllTexts)
beforeEach(() => void plugTestPorts())

const rowsOf = (data: object) => getHistoryItems({ data })
const valuesOf = (data: object) => rowsOf(data).map(({ value }) => shownText(value))
const file = (id: string) => ({ id, fileName: `${id}.pdf` })

test('the files of a credit request’s requisites have addresses under the request, other files the usual ones', () => {
  const requisiteGroups = [{ requisites: [{ name: 'Справка', attachInfo: [file('a')] }] }]
  const request = { type: 'openCreditService', id: '7', paymentType: 'OTHER', requisiteGroups, attachInfo: [file('b')] }
  // A row may have no link, one link or a list of them, so each is brought to a list first. The
  // query is cut off because only the path is compared.
  const links = rowsOf(request).flatMap(({ link }) => [link ?? []].flat().map(({ href }) => href?.split('?')[0]))
  // The order counts as well: the file of the requisites comes before the request's own file.
  expect(links).toEqual([
    expect.stringMatching(/v1\/credits\/7\/attachments\/a$/),
    expect.stringMatching(/v1\/attachments\/b$/),
  ])
  expect(valuesOf(request).join()).toMatch(/дифференц/i)
  expect(valuesOf({ type: 'openCreditService', ignore: true, attachInfo: [file('b')] })).toEqual(['b.pdf'])
})

test('a value that was removed from the personal data is told', () => {
  // An empty string means that the value was removed, while a field that is absent says nothing.
  // The second check drops the email altogether and expects no such word.
  const request = { type: 'personalDataService', contacts: { email: '', mobilePhone: '79005550101' } }
  expect(valuesOf(request)).toEqual(expect.arrayContaining(['Удалено']))
  expect(valuesOf({ ...request, contacts: { mobilePhone: '79005550101' } })).not.toContain('Удалено')
})

test('an agreement without files ends with its conditions', () => {
  expect(valuesOf({ type: 'creditContractConfirmation', contractAdditional: '12 %' }).at(-1)).toBe('12 %')
})

// The id of the paying product is given in both cases, so the sum alone decides: 100 is above zero
// and keeps the payer's row, and 0 removes it.
test.each([
  [100, true],
  [0, false],
])('an inquiry for %s names who pays: %s', (amount, isNamed) => {
  const payer = { commissionProductId: 'own', commissionAccountNumber: '40817810000000006605' }
  expect(
    valuesOf({ type: 'requestInquiryService', commission: { amount }, ...payer })
      .join()
      .includes('6605'),
  ).toBe(isNamed)
})

// The whole list is compared after the first row is skipped, so the email case also proves that
// neither the password nor the keys are shown. On the screen the keys 111 and 222 are expected to
// run together as 111222.
test.each([
  ['screen', ['Сообщение в системе', '9', 'secret', expect.stringMatching(/^111222/)]],
  ['email', ['E-MAIL', '9']],
])('session keys delivered by %s', (deliveryType, values) => {
  const newCard = { id: '9', password: 'secret', keys: ['111', '222'] }
  expect(valuesOf({ type: 'createScratchKeyService', deliveryType, newCard }).slice(1)).toEqual(values)
})
