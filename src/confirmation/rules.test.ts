/*
 * Checks, without opening the dialog, how the confirmation derives what it shows and what it
 * demands: the outcome of a result, the sum of a document, the lock warning, the rows of a credit
 * request and the required fields of each step. Tables pair an input with its expected outcome.
 * The texts are loaded first, because some expectations are finished Russian sentences.
 */
import { shownText } from '@test/shownText'
import { beforeAll, describe, expect, test } from 'vitest'
import type { ConfirmationItem } from '@/documents/rows'
import { validate } from '@/forms/validation/validate'
import { resultOf } from '@/history/result/result'
import { loadAllTexts } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { lockTextOf } from './code/codeTexts'
import { documentSum } from './code/documentSum'
import { newPasswordFormRules } from './credentials/newPasswordRules'
import { shownRows } from './document/shownRows'
import type { ConfirmationRequest, DocumentModel } from './records'
import { confirmationState } from './startingState'
import { codeRules, keyVaneRules, loginRules } from './stepRules'

beforeAll(loadAllTexts)

const awaited: ConfirmationRequest = { waitForFinalStatusUpdate: true }

// The flow's own `status` outranks that of the answer: 'inprogress' with an answer of 'accepted'
// is still a process. An 'accepted' that comes only from the answer is open while a final status
// is awaited, but the same word in `params` counts as success. With no status at all, `result:
// true` is enough.
test.each<[ConfirmationRequest, string | undefined, string]>([
  [{ status: 'processed' }, undefined, 'success'],
  [{ ...awaited, status: 'processed', finalStatus: true }, undefined, 'success'],
  [{ ...awaited, status: 'accepted' }, undefined, 'success'],
  [{ ...awaited, status: 'inprogress' }, undefined, 'process'],
  [{ status: 'inprogress' }, 'accepted', 'process'],
  [{ ...awaited, status: 'declined' }, undefined, 'reject'],
  [awaited, 'accepted', 'process'],
  [{}, 'declined', 'reject'],
  [{}, undefined, 'success'],
])('a result with %j and the status %s of its answer shows %s', (params, status, kind) => {
  expect(resultOf({ ...confirmationState.confirmation, params, response: { result: true, status } }).outcome).toBe(kind)
})

// Each amount goes with the currency of its own side: `amount` takes the paying currency even when
// the receiving one differs, and `amountTo` the receiving one. Without a currency there is no sum,
// and a request that terminates an automatic payment has none although it carries an amount.
test.each<[DocumentModel, string | undefined]>([
  [{ amount: 100, fromCurrencyIsoCode: 'RUR', toCurrencyIsoCode: 'USD' }, '100 RUR'],
  [{ amountTo: 5, fromCurrencyIsoCode: 'RUR', toCurrencyIsoCode: 'EUR' }, '5 EUR'],
  [{ creditLimit: 900, cardCurrencyIsoCode: 'RUB' }, '900 RUB'],
  [{ rest: '1250.40', currencyIsoCode: 'USD' }, '1250.40 USD'],
  [{ amount: 100 }, undefined],
  [{ amount: 100, fromCurrencyIsoCode: 'RUR', autoPaymentRequestType: 'TERMINATE' }, undefined],
])('the sum of %j is %s', (model, text) => {
  const sum = documentSum(model)
  expect(sum && `${sum.amount} ${sum.currencyIso}`).toBe(text)
})

// A lock of the login is announced from the start, but a lock of the code alone only after a
// mistake. The counts 3 and 1 also check the Russian endings, "попыток" and "попытки".
test.each<[Partial<Parameters<typeof lockTextOf>[0]>, number, string]>([
  [{ params: { type: 'doc' } }, 3, 'После 3 неправильных попыток ввода SMS-кода ваш логин будет заблокирован.'],
  [{ params: { type: 'doc' } }, 1, 'После 1 неправильной попытки ввода SMS-кода ваш логин будет заблокирован.'],
  [{ locksCodeOnly: true }, 3, ''],
  [{ locksCodeOnly: true, hasErred: true }, 2, 'После 2 неправильных попыток ввода SMS-код будет заблокирован.'],
])('with %j and %i attempts left the code window warns: %s', (situation, attemptsRemaining, text) => {
  const response = { type: 'sms', smsInfo: { attemptsRemaining } }
  // The situation is spread last, so that a row overrides just the defaults it names.
  const common = { params: {}, response, left: 60, isPushActivated: false, hasErred: false }
  expect(shownText(lockTextOf({ ...common, ...situation }))).toBe(text)
})

test('a credit request is shown with readable values in new rows, without its consents', () => {
  const items: readonly ConfirmationItem[] = [
    { check: 'openCreditService', header: 'Вид', info: 'Кредит' },
    { header: 'Код подразделения', info: '770001' },
    { header: 'Размер ежемесячного дохода', info: '90000' },
    { header: localize('history/offer'), info: 'Условия' },
    { header: 'Согласие', extId: 'consentBkiText', info: 'да' },
    { header: 'Банк', info: 'Тарвикбанк', before: true },
  ]
  // Kept aside to prove at the end that `shownRows` has not written its formatted values back into
  // the caller's items.
  const before = structuredClone(items.map(({ info }) => info))
  const { rows } = shownRows(items)
  // Of six items three remain: the offer, the consent and the row marked `before` are left out.
  // The department code 770001 gains a hyphen, and the income 90000 becomes an amount in roubles.
  expect(rows.map(({ info }) => info)).toEqual(['Кредит', '770-001', '90 000,00 ₽'])
  // A second run on the same items must give equal rows, so no value may be formatted twice.
  expect(shownRows(items).rows).toEqual(rows)
  expect(items.map(({ info }) => info)).toEqual(before)
  // Without the `openCreditService` row the list is no credit request, and four of the five other
  // items stay.
  expect(shownRows(items.slice(1)).rows).toHaveLength(4)
})

describe('a new password', () => {
  const policy = { minPassLength: 5, maxPassLength: 12, passGroupCount: 2, specPassChars: '!?' }
  // The repeated password defaults to the first one, so a case about the password's own rules
  // can't fail for a mismatch.
  const errors = (password: string, repeatPassword = password, asksForCurrent = false) => {
    const values = { password, repeatPassword }
    return validate(newPasswordFormRules(policy, asksForCurrent)(values), values)
  }

  // A message is a text key, or a key followed by its arguments. 'abcde1#' has letters and digits
  // but is refused, as '#' isn't among the policy's special characters. 'aab12' marks the accepted
  // edge: exactly five characters, two groups and two equal neighbours, where the three in
  // 'aaabcd12' are too many.
  test.each([
    ['', 'user/changePass/newPassPlaceholder'],
    ['ab1', ['user/newPasswordHintLength', 5, 12]],
    ['abcdef', ['user/changePass/notMatchAtLeastCharGroups/2', '!?']],
    ['abcde1#', ['user/changePass/notMatchAtLeastCharGroups/2', '!?']],
    ['abcdé1', 'user/changePass/unknownCharacters'],
    ['aa1a2', ['user/changePass/repeatedCharacters', 2]],
    ['aaabcd12', ['user/changePass/successiveCharacters', 'user/changePass/three']],
    ['aab12', undefined],
  ])('"%s"', (password, message) => {
    expect(errors(password).password).toEqual(message)
  })

  test('has to be typed twice, and the current one only where it is asked for', () => {
    // The whole error object is compared, so these cases also prove that no other field complains.
    expect(errors('aab12', 'aab13')).toEqual({ repeatPassword: 'user/changePass/mustMatch' })
    expect(errors('aab12', 'aab12', true)).toEqual({ oldPassword: 'user/changePass/oldPassPlaceholder' })
  })
})

test('each step requires the fields that it shows', () => {
  const enterCode = { value: 'confirmations/codeEmpty' }
  expect(validate(loginRules({}), { value: ' ' })).toEqual({ value: 'login/enterNewLogin' })
  expect(validate(loginRules({ isOldPasswordRequired: true }), { value: 'anna' })).toEqual({
    currentPassword: 'user/changePass/oldPassPlaceholder',
  })
  expect(validate(codeRules(), { value: ' ' })).toEqual(enterCode)
  // A lone space is empty, but the number 0 is a value, so a plain truthiness check would not do
  // here.
  expect(validate(codeRules(), { value: 0 })).toEqual({})
  expect(validate(codeRules(4), { value: '123' })).toEqual({ value: ['user/smsCodeLength', 4] })
  expect(validate(keyVaneRules({}), {})).toEqual(enterCode)
  // Once a key exists, the PIN is required in place of the code, not in addition to it.
  expect(validate(keyVaneRules({ isKeyExist: true }), {})).toEqual({
    keyVanePin: 'user/keyvane/confirmation/inputPINCode',
  })
})
