/*
 * Checks how terms in months are worded and split, and how the time zone from the bank's settings
 * moves the date of an operation. The zone test writes its settings into the shared store first,
 * because the formatter reads them from there on each call.
 */
import { expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { DATE_FORMAT, DATE_FULL_FORMAT } from './dates/patterns'
import { convertMonthsToText, formatTimezoneZonedDate, parsePeriodsString } from './periods'

// Covers the edges: 0 leaves both units out, 12 leaves out the months, 13 is the one value above a
// year that stays in months, and a negative count is read by its size.
test.each([
  [0, ''],
  [11, '11 месяцев'],
  [12, '1 год'],
  [13, '13 месяцев'],
  [-18, '1 год 6 месяцев'],
  [21, '1 год 9 месяцев'],
  [25, '2 года 1 месяц'],
  [60, '5 лет'],
])('%i months are %j', (months, text) => {
  expect(convertMonthsToText(months)).toBe(text)
})

test('a term text lists terms or names the ends of a range', () => {
  expect(['3-6', '1;3;6', '12', '', null].map(parsePeriodsString)).toEqual([
    ['3', '6'],
    ['1', '3', '6'],
    ['12'],
    [],
    [],
  ])
})

test('operations are dated in the zone that the bank chose', () => {
  const operationsHistoryInfo = { showTimeInUserTimezone: false, serverTimeZone: 'GMT+05:00' }
  updateData(dataIds.CONFIGS, { operationsHistoryInfo })
  // 21:30 plus five hours passes midnight, so the day changes along with the time.
  expect(formatTimezoneZonedDate('2024-03-12T21:30:00', DATE_FORMAT)).toBe('13.03.2024 02:30')
  // A day without a time is not shifted, and the full format falls back to the date alone, so no
  // time is made up for it.
  expect(formatTimezoneZonedDate('2024-03-12', DATE_FULL_FORMAT)).toBe('12.03.2024')
  expect(formatTimezoneZonedDate('')).toBe('')
})
