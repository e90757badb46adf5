/*
 * Checks the rows that a charge shows and the helpers around its payment: the sum due, the
 * unwrapping, the choice of the payment page and the comparison of app versions. Rows are compared
 * as Russian texts, so the sign-in and the loading of texts must finish before each test.
 */
import { beOnPhoneWithSafe } from '@test/phoneSafe'
import { signInAtSandbox } from '@test/signedIn'
import { beforeEach, expect, test } from 'vitest'
import { globals } from '@/core/globals'
import { type ChargeRecord, dueSumOf, unwrapped } from '@/documents/charges/chargeRecords'
import { loadAllTexts } from '@/i18n/dictionary'
import { nativeAndAppVersion } from '@/platform/device/appVersionInfo'
import { isShown } from '@/ui/details/infoRows'
import { getPaymentUrl } from '../housing/housingChargePaymentRoute'
import { chargeRows } from './chargeRows'

/**
 * Formatted sums may hold no-break spaces, so any whitespace becomes a plain space before the
 * comparison.
 */
const read = (charge: ChargeRecord) =>
  chargeRows(charge)
    .filter(isShown)
    .map(({ name, value }) => `${name}: ${value}`.replace(/\s/g, ' '))

const discountDate = '2027-01-12'

beforeEach(() => Promise.all([signInAtSandbox(), loadAllTexts()]))

// A remaining sum equal to the total adds no row, even as the string "900.00" against 900, but a
// remaining 0 is a value and is shown. A discount date without a size gives no row, and neither
// does the unknown name `CameraId`.
test.each<[ChargeRecord, readonly string[]]>([
  [{ totalAmount: 900, remainingAmount: '900.00' }, ['Полная сумма начисления: 900,00 ₽']],
  [{ totalAmount: 900, remainingAmount: 0 }, ['Сумма к оплате: 0,00 ₽', 'Полная сумма начисления: 900,00 ₽']],
  [{ discountDate, discountSize: 50, discountType: 'OTHER' }, ['Скидка: 50%, действует до 12.01.2027']],
  [
    { discountDate, discountSize: 0.7, discountType: 'MULTIPLIER' },
    ['Скидка: коэф. 0.7, действует до 12.01.2027', 'Тип скидки: Понижающий коэффициент'],
  ],
  [{ discountDate, amountToPay: 450 }, []],
  [
    {
      additionalData: [
        { name: 'OffensePlace', value: 'Тверь' },
        { name: 'CameraId', value: '7' },
      ],
    },
    ['Место нарушения: Тверь'],
  ],
])('%j reads %j', (charge, rows) => expect(read(charge)).toEqual(rows))

// The discount has a date but no size, so the 450 is ignored.
test('half a discount lowers no sum', () => {
  expect(dueSumOf({ discountDate, amountToPay: 450, totalAmount: 900 })).toBe(900)
})

// The outer `id` wins over the one in `params`, while the outer discount is dropped from the rows.
test('a wrapped charge is judged by its params', () => {
  const params = { id: '2', chargeType: 'TAXES', payerName: 'Орлов', fpsCheckCode: 'code' }
  const charge = unwrapped({ id: '1', discountDate, discountSize: 50, params })
  expect([charge.id, charge.fpsCheckCode, read(charge)]).toEqual(['1', 'code', ['Налогоплательщик: Орлов']])
})

// `031007` has two digits after `0310`; the other accounts have none or a letter.
test('a "?" in the mask of an account of the budget matches one digit or more', () => {
  const indicators = [{ budgetFields: [{ accountMask: '0310?' }] }]
  const pages = ['031007', '0310', '0310A'].map(account => getPaymentUrl({ account }, indicators))
  expect(pages).toEqual(['/paymentBudget', '/paymentLegal', '/paymentLegal'])
})

// The check of "0" must come before `beOnPhoneWithSafe`, while the test is still outside the app.
// Afterwards a lower major passes despite its minor of 999, and an extra `.1` already counts as
// newer.
test('versions are compared number by number, and only in the app', () => {
  const { productVersion } = globals
  const [major = 0, minor = 0] = productVersion.split('.').map(Number)
  expect(nativeAndAppVersion('0')).toBe(false)
  beOnPhoneWithSafe()
  const required = [productVersion, `${major - 1}.999`, `${major}.${minor + 10}`, `${productVersion}.1`, undefined]
  expect(required.map(nativeAndAppVersion)).toEqual([true, true, false, false, false])
})
