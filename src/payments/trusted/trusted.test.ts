/*
 * Runs the search and the check of the form against the same two recipients, one of them
 * confirmed.
 */
import { expect, test } from 'vitest'
import { paymentPages } from '../paymentPages'
import type { TrustedRecipient } from '../trustedRecipients'
import { isTrusted } from './isTrusted'
import { findTrusted } from './trustedChoice'

const docType = 'transferRubExternal'
const trustedRecipients: readonly TrustedRecipient[] = [
  { id: '1', docTypeOperation: docType, name: 'Мама (дача)', number: '408001', bic: '044', confirmed: true },
  { id: '2', docTypeOperation: docType, name: 'Гараж', number: '9001234567', inn: '502' },
]

// Two blanks in a row must not yield an empty word, which every recipient would contain. "(" is
// looked for as plain text, not as a pattern.
test.each([
  ['гараж  044', false, '1,2'],
  ['гараж  яхта', false, '2'],
  ['гараж 044', true, '1'],
  ['(', false, '1'],
  ['.', false, ''],
])('the search for "%s" (confirmed only: %s) finds %s', (text, onlyConfirmed, ids) => {
  expect(
    findTrusted(trustedRecipients, text, onlyConfirmed)
      .map(({ id }) => id)
      .join(),
  ).toBe(ids)
})

// The dot in "408.001" is dropped before the comparison, while a name must match in full: "Мама"
// isn't "Мама (дача)".
test.each([
  [{ fio: 'Мама (дача)', bic: '044', account: '408.001' }, true],
  [{ fio: 'Мама (дача)', bic: '044', account: '408.002' }, false],
  [{ fio: 'Мама', bic: '044', account: '408001' }, false],
  [{ phoneNumber: '+7 (900) 123-45-67' }, true],
  [{ phoneNumber: '+7 (900) 123-45-68' }, false],
  [{}, false],
])('%o is trusted: %s', (formValues, trusted) => {
  expect(isTrusted({ formValues, errors: {}, pageId: paymentPages.PRIVATE_PAGE, docType, trustedRecipients })).toBe(
    trusted,
  )
})
