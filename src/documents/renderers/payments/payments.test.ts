/*
 * Checks the payment renderers through the registry: a plain object goes in, its `type` picks the
 * renderer, and the rows come out as "name: value" strings. Long cases compare whole lists, which
 * also fixes the order of the rows, while the two tables at the end check one row or one missing
 * word per case. The cases share a base payment and an account that is written to the data store
 * before each test.
 */
import { plugTestPorts } from '@test/ports'
import { shownText } from '@test/shownText'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { loadAllTexts } from '@/i18n/dictionary'
import { getHistoryItems } from '../registry'

beforeAll(loadAllTexts)
// The base payment's `fromId` 'own' has to match this account, otherwise the source row could not
// show its name.
beforeEach(() => {
  plugTestPorts()
  updateData(dataIds.ACCOUNTS, {
    list: [{ id: 'own', number: '40817810000000006605', systemName: 'Текущий счет', currencyIsoCode: 'RUR' }],
  })
})

const rowsOf = (data: object) =>
  getHistoryItems({ data }).map(({ name, value }) => `${shownText(name)}: ${shownText(value)}`)

/**
 * The 10:05 given here is expected as 13:05:00 in the rows, three hours later.
 */
const payment = { date: '2026-03-14T10:05:00', fromId: 'own', fromCurrencyIsoCode: 'RUR', amount: 15_000 }
const day = 'Дата документа: 14.03.2026'
const source = 'Счет или карта списания: Текущий счет (RUR)'
const sum = 'Сумма: 15 000,00 ₽'
const noFee = 'Комиссия: Комиссия не взимается'

test('a transfer with a conversion tells both sums and the rate, each in its currency', () => {
  // RUR to USD makes it a conversion: the rates 92.4 and 1 give the line "92,40 ₽ = 1,00 $", and
  // the single sum row splits into a debited and a credited one.
  const transfer = { ...payment, type: 'ACCOUNT', toCurrencyIsoCode: 'USD', toSum: 160, fromRate: '92.4', toRate: 1 }
  expect(rowsOf(transfer)).toEqual([
    'Тип операции: Перевод между моими счетами и картами',
    `${day} 13:05:00`,
    source,
    'Сумма списания: 15 000,00 ₽',
    'Сумма зачисления: 160,00 $',
    noFee,
    'Курс конвертации: 92,40 ₽ = 1,00 $',
  ])
  // A planned or repeated transfer has no fixed rate yet, so the row refers to the bank's rate on
  // the day and the credited sum is missing.
  const planned = rowsOf({ ...transfer, periodType: 'm', status: 'planned' })
  expect(planned).toContain('Курс конвертации: По курсу банка на дату исполнения')
  expect(planned.join()).not.toContain('Сумма зачисления')
  // Equal currencies are no conversion, so the sum goes back to its plain name.
  expect(rowsOf({ ...transfer, toCurrencyIsoCode: 'RUR' })).toContain(sum)
})

test('a schedule has no sum of its own, each of its payments has', () => {
  // `periodInfo` makes the document a schedule; `isCurrentData` marks one payment of it, which has
  // a sum again.
  const schedule = { ...payment, type: 'PRIVATE', periodInfo: { periodType: 'm', startDate: '2026-03-14' } }
  expect(rowsOf(schedule)).toContain('Сумма: По графику')
  expect(rowsOf({ ...schedule, isCurrentData: true })).toContain(sum)
})

test('a payment to the state shows the fields of its form', () => {
  // The first part of the tax period is absent but its dot stays, hence ".01.2024" below.
  const tax = { ...payment, type: 'BUDGET', taxPeriodParam2: '01', taxPeriodParam3: '2024', taxCBC: '18210101' }
  // The payer's text is cut at the first "//", and `docDateTime` wins over `date` but shows no
  // time.
  expect(rowsOf({ ...tax, payer: 'Анна//Тула//', docDateTime: '2026-03-15T09:00:00' })).toEqual([
    'Тип операции: Платеж в бюджет',
    'Дата документа: 15.03.2026',
    'Плательщик: Анна',
    source,
    sum,
    noFee,
    'КБК (104): 18210101',
    'Налоговый период (107): .01.2024',
  ])
  const rows = rowsOf({ ...tax, fpsPayment: true, fpsStatus: 'IMPLEMENTED' })
  expect(rows).toContain('Дата операции: 14.03.2026 13:05:00')
  expect(rows).toContain('Статус в СБП: Исполнено')
  // Written after the checks above, since rows built later in the test read the changed
  // configuration.
  updateData(dataIds.CONFIGS, { commissionConfig: { showZeroCommission: false } })
  expect(rowsOf({ ...tax, commission: { amount: 90 } })).toContain('Комиссия: Комиссия банка 90 ₽')
})

test('an automatic payment shows its own source, and its limits at the end', () => {
  const service = { ...payment, type: 'SERVICE', noteFromBank: 'Счет продлён', status: 'processed' }
  // Its `fromId` replaces 'own' of the payment and matches no account, so the source row falls
  // back to the number, split into groups.
  const autoPayment = {
    paymentName: 'Связь',
    autoPaymentState: 'ACTIVE',
    fromId: 'gone',
    fromNumber: '40817810000000001111',
    fromType: 'account',
    autoThresholdAmount: 100,
  }
  const rows = rowsOf({ ...service, autoPayment })
  // The bank's note is the third row for an automatic payment and the last one for a plain
  // payment.
  expect(rows[2]).toBe('Информация из Банка: Счет продлён')
  expect(rows).toContain('Счет или карта списания: 40817 810 0 000000 01111 (RUR)')
  expect(rows.slice(-2)).toEqual(['Статус: Исполнено', 'Пороговая сумма на счете: 100,00 ₽'])
  expect(rowsOf(service).at(-1)).toBe('Информация из Банка: Счет продлён')
})

const seller = { fromType: 'card', mcc: '5411' }
/**
 * Different branch codes bring up the correspondent account, and 'BEN' lets the receiver pay the
 * fee.
 */
const abroad = { fromBranchBic: '1', toBranchBic: '2', toBranchCorAcc: '30101', chargesType: 'BEN' }

test.each([
  ['LEGAL', { orgName: 'СНТ «Ромашка»' }, 'Получатель: СНТ «Ромашка»'],
  ['FRIEND', { toNumber: '2200123456780921' }, 'Карта зачисления: 2200 1234 5678 0921'],
  ['PHONE', { phoneNumber: '79001234217' }, 'Номер телефона: +7 (900) 123-42-17'],
  ['CURRENCY', abroad, 'Списание комиссии: Со счета получателя'],
  ['CURRENCY', abroad, 'Корр. счет: 30101'],
  ['EXTERNAL', seller, 'Категория продавца (MCC): 5411'],
  [
    'EXTERNAL',
    { amount: undefined, toSum: 84, fromCurrencyIsoCode: undefined, toCurrencyIsoCode: 'USD' },
    'Сумма: 84,00 $',
  ],
  ['EARLYPAYMENT', { repaymentType: 'PART' }, 'Вид погашения: Частичное досрочное погашение'],
  ['VISA', { alias: '7900*****17' }, 'Алиас: 7900*****17'],
])('%s %j shows "%s"', (type, fields, row) => {
  expect(rowsOf({ ...payment, type, ...fields })).toContain(row)
})

// Each case lacks one condition of a row: a kind of transfer with currency control, a differing
// branch code, a card, a cashback above zero, or an e-mail. The word is searched in the joined
// rows, names and values alike.
test.each([
  ['INDIVIDUAL', { exchangeRepatriationDate: '2026-04-01' }, 'репатриации'],
  ['CURRENCY', { ...abroad, toBranchBic: '1' }, 'Корр. счет'],
  ['EXTERNAL', { ...seller, fromType: 'account' }, 'MCC'],
  ['EXTERNAL', { cashbackAmount: 0 }, 'ешбэк'],
  ['EARLYPAYMENT', { provideScheduleType: 'EMAIL' }, 'график'],
])('%s %j shows nothing of "%s"', (type, fields, word) => {
  expect(rowsOf({ ...payment, type, ...fields }).join()).not.toContain(word)
})
