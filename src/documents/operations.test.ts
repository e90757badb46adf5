/*
 * Pins down how history operations are named, sorted into categories, filtered, coloured and
 * grouped by day, using the real Russian texts. The texts are loaded once, before the first test,
 * because the expectations compare finished strings and not dictionary keys. The date tests
 * replace the clock, and a hook after each test puts the real one back.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { fetchStatuses } from '@/core/store/fetchStatus'
import {
  combineOperations,
  getBeautyDate,
  getBeautyPeriod,
  getMonthByDate,
  monthName,
} from '@/history/helpers/operationDates'
import { loadAllTexts } from '@/i18n/dictionary'
import { getOperationStatusClassName, getOperationStatusName } from './operationStatus'
import {
  getCategoryName,
  getOperationType,
  getTypeList,
  getTypeName,
  paysCharge,
  templateCreateAvailable,
} from './operationTypes'

// Names and months are looked up in the loaded dictionary, so this has to finish before the first
// expectation runs.
beforeAll(loadAllTexts)
afterEach(() => {
  vi.useRealTimers()
})

// The first two rows show the order of the checks: with `byLink` and 'C2BCBRFND' together, the
// link decides the name. The 'constructor' row makes sure that a name which every plain object
// inherits is treated as an unknown type.
test.each([
  ['FPS_QR', { byLink: true, fpsC2BScenario: 'C2BCBRFND' }, 'Оплата через СБП', 'Оплата через СБП'],
  ['FPS_QR', { fpsC2BScenario: 'C2BCBRFND' }, 'Возврат кешбэка', 'Оплата по QR-коду (СБП)'],
  ['BUDGET', { fpsPayment: true }, 'Платеж в бюджет через СБП', 'Перевод'],
  ['fpsAccountApiE', {}, 'Установка счета для получения переводов СБП', 'Установка счета для получения переводов СБП'],
  ['PHONE', {}, 'Перевод по номеру телефона', 'Перевод'],
  ['SERVICE', {}, 'Оплата услуг', 'Оплата услуг'],
  ['openAccountService', {}, 'Открытие счета', 'Открытие счета'],
  ['constructor', {}, 'Неизвестный тип', 'Неизвестный тип'],
  [undefined, {}, 'Неизвестный тип', 'Неизвестный тип'],
])('%s with %j is "%s"', (type, operation, name, category) => {
  // The name can be narrower than the category: 'PHONE' is named 'Перевод по номеру телефона' but
  // falls under 'Перевод'.
  expect(getTypeName(type, operation)).toBe(name)
  expect(getCategoryName(type, operation)).toBe(category)
})

test('the name of an automatic payment tells what the customer asked for', () => {
  // The kind of request wins over the type here; the same 'SERVICE' without `autoPayment` reads
  // 'Оплата услуг' below.
  expect(getOperationType({ type: 'SERVICE', autoPayment: { autoPaymentRequestType: 'CHANGE' } })).toBe(
    'Изменение параметров автоплатежа',
  )
  // With no `type`, the name comes from `docType`.
  expect(getOperationType({ docType: 'SERVICE' })).toBe('Оплата услуг')
})

test('a filter offers only the types that the customer may use', () => {
  // The list is an object keyed by type, so its keys are what the filter offers.
  const types = Object.keys(getTypeList('payment', { canAccountTransfer: true }, ['WU']))
  expect(types).toContain('WU')
  expect(types).toContain('SERVICE')
  expect(types).toContain('ACCOUNT')
  expect(types).not.toContain('LEGAL')
  expect(types).not.toContain('withdrawFPSType')
})

test('a template is made only of operations that a payment page can begin with', () => {
  const types = [
    'PRIVATE',
    'VISA',
    'SERVICE',
    'WU',
    'FPS_QR',
    'FPS_INCOMING_B2C',
    'REIMB',
    'EXTERNAL',
    'BROKERTRANSFER',
  ]
  // All nine candidates get a `serviceId`, so the six that drop out are refused in spite of having
  // one.
  expect(types.filter(type => templateCreateAvailable({ type, serviceId: '7' }))).toEqual([
    'PRIVATE',
    'VISA',
    'SERVICE',
  ])
  expect(templateCreateAvailable({ type: 'FPS', incomingDocId: '7' })).toBe(false)
  // Differs from the accepted 'SERVICE' above only by `isInvoice`, which is enough to refuse it.
  expect(templateCreateAvailable({ type: 'SERVICE', serviceId: '7', isInvoice: true })).toBe(false)
})

test('what pays a charge is known by its marks, and in the budget by its UIN', () => {
  const uip = '18207704260030005003'
  // The same UIN counts for 'BUDGET' but not for 'LEGAL', which needs a mark such as
  // `isUtilityBill`. A UIN of '0' counts as none, and a declined payment pays nothing.
  expect(paysCharge({ type: 'BUDGET', uip })).toBe(true)
  expect(paysCharge({ type: 'BUDGET', uip: '0' })).toBe(false)
  expect(paysCharge({ type: 'LEGAL', uip })).toBe(false)
  expect(paysCharge({ type: 'LEGAL', isUtilityBill: true })).toBe(true)
  expect(paysCharge({ type: 'BUDGET', uip, status: 'declined' })).toBe(false)
})

test('states have a name and a colour', () => {
  const configs = { operationsHistoryInfo: { unknownStatusName: 'Уточняется' } }
  expect(getOperationStatusName('unknown', configs)).toBe('Уточняется')
  // The arrow function keeps `map` from passing the index as `configs`. A state without a known
  // name is shown as it came, and a missing one gives an empty string.
  expect(['unknown', 'need_confirm_fa', 'NEW', undefined].map(status => getOperationStatusName(status))).toEqual([
    'Неизвестный статус',
    'Требуется доп. подтверждение',
    'NEW',
    '',
  ])
  expect(getOperationStatusClassName('processed', 'recalled')).toBe('recalled')
  expect(getOperationStatusClassName('processed', 'need_confirm_fa')).toBe('active')
  expect(getOperationStatusClassName('red', 'NEW')).toBe('inactive')
})

test('the first operation of each day carries the date', () => {
  const operations = [
    '2024-03-12T10:00:00',
    '2024-03-12T09:00:00',
    '2024-03-12T08:00:00',
    '2024-03-11T10:00:00',
  ] as const
  // The ids are the positions 0 to 3, which lets the filter below drop exactly the first
  // operation.
  const slot = { status: fetchStatuses.FETCHED, data: operations.map((date, id) => ({ id, date })) }
  expect(combineOperations(slot).data.map(({ dateView }) => dateView)).toEqual([1, 0, 0, 1])
  // Without id 0 the 09:00 operation becomes the first of its day and gets the mark, so marking
  // has to come after filtering.
  expect(combineOperations(slot, ({ id }) => id > 0).data.map(({ dateView }) => dateView)).toEqual([1, 0, 1])
  const fetching = { ...slot, status: fetchStatuses.FETCHING }
  // `toBe` compares identity: a slot that is still fetching comes back as the same object, not as
  // a copy.
  expect(combineOperations(fetching)).toBe(fetching)
})

test('today and yesterday are named, other days are dates', () => {
  // Months count from 0 in this constructor, so this is noon on 6 March 2025.
  vi.useFakeTimers({ now: new Date(2025, 2, 6, 12) })
  const days = ['2025-03-06', '2025-03-05', '2025-03-04', '2023-03-05'] as const
  // The year is added only when it is not the current one.
  expect(days.map(getBeautyDate)).toEqual(['Сегодня', 'Вчера', '4 марта', '5 марта 2023'])
  // On 1 January yesterday lies in the previous year and must still be named, while the day before
  // it gets its year.
  vi.setSystemTime(new Date(2025, 0, 1, 12))
  expect((['2024-12-31', '2024-12-30'] as const).map(getBeautyDate)).toEqual(['Вчера', '30 декабря 2024'])
})

test('months and periods', () => {
  vi.useFakeTimers({ now: new Date(2025, 2, 6, 12) })
  expect(['03', 13, 'x'].map(month => monthName(month))).toEqual(['Март', 'Unknown', 'Unknown'])
  expect([1, 5, 6, 9].map(month => monthName(month, true))).toEqual(['янв', 'мая', 'июн', 'сен'])
  expect(getMonthByDate('2024-11-12T10:00:00')).toBe('Ноябрь')
  const period = { startPeriod: '2025-03-05', endPeriod: '2023-12-20' } as const
  // Given both dates, the result has no `name`; with `empty` it is named by month and year
  // instead.
  expect(getBeautyPeriod(2025, 3, period)).toEqual({ startPeriod: '05 мар', endPeriod: '20 дек 2023', name: '' })
  expect(getBeautyPeriod(2024, 3, { ...period, empty: true }).name).toBe('Март 2024')
  expect(getBeautyPeriod()).toEqual({ startPeriod: '', endPeriod: '', name: '' })
})
