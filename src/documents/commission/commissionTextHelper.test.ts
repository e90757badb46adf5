/*
 * Runs a table of fees through `getCommissionText` and compares the words a customer would read. A
 * row holds the bank's answer, the `full` flag and the expected text.
 */
import { plugTestPorts } from '@test/ports'
import { shownText } from '@test/shownText'
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import type { TransferCommission } from '../documentRecords'
import { commissionTextHelper } from './commissionTextHelper'

const { getCommissionText } = commissionTextHelper

beforeAll(async () => {
  plugTestPorts()
  await loadAllTexts()
})

// A given zero says that there is no fee even without `full`, whereas `{}` then has nothing to
// say. Limits of 10 and '10.00' are equal as amounts and read as one fee. In the last row the
// bank's own text replaces the wording for `minAmount`.
test.each<[TransferCommission | null, boolean, string]>([
  [null, true, ''],
  [{}, false, ''],
  [{}, true, 'Комиссия не взимается'],
  [{ amount: 0 }, true, 'Комиссия не взимается'],
  [{ amount: 0 }, false, 'Комиссия не взимается'],
  [{ amount: '1500.5' }, false, 'Комиссия банка 1 500,50 ₽'],
  [{ amount: 5, currency: 'USD' }, false, 'Комиссия составляет 5,00 $ в соответствии с тарифами банка'],
  [{ minAmount: 10, maxAmount: 10, changed: true }, false, 'Банк изменил комиссию. Новая комиссия составляет 10,00 ₽'],
  [{ minAmount: 10, maxAmount: '10.00' }, false, 'Комиссия банка 10 ₽'],
  [
    { minAmount: 1, maxAmount: 1, currencyIsoCode: 'USD' },
    false,
    'Комиссия составляет 1,00 $ в соответствии с тарифами банка',
  ],
  [{ minAmount: 10, maxAmount: 20 }, false, 'Комиссия — от 10,00 ₽ до 20,00 ₽'],
  [{ minAmount: 10, maxAmount: null, commissionText: null }, true, 'Комиссия — от 10,00 ₽'],
  [{ maxAmount: 20 }, false, 'Комиссия — до 20,00 ₽'],
  [
    { minAmount: 1, commissionText: 'По <a href="https://b.example">тарифам</a> <b>банка</b>' },
    true,
    'По тарифам <b>банка</b>',
  ],
])('%j (with "no fee": %s) costs "%s"', (commission, full, text) => {
  // `shownText` turns React nodes into a plain string, and the null returned for `{}` into an
  // empty one.
  expect(shownText(getCommissionText(commission, full))).toBe(text)
})
