/*
 * Checks the calendar's rules without drawing anything: which days fill the rows, how days are
 * read and added, what a tap does to the picked days, which days are open and where a key leads.
 * Days are plain strings, so results are compared directly.
 */
import { expect, test } from 'vitest'
import { addMonths, type Day, dayAt, dayBounds, readDay } from '@/i18n/dates/days'
import { canBePicked, dayByKey, dayRows, monthByKey } from './calendarGrid'
import { type PickType, pickDay } from './pickedDays'

// February 2021 begins on a Monday and fills exactly four weeks. August 2021 begins on a Sunday,
// so six days of July precede it, and 6 + 31 = 37 days need six weeks.
test.each<[Day, number, Day, Day]>([
  ['2021-02-01', 4, '2021-02-01', '2021-02-28'],
  ['2021-08-01', 6, '2021-07-26', '2021-09-05'],
  ['2026-12-01', 5, '2026-11-30', '2027-01-03'],
])('the month of %s has %i weeks from Monday on', (month, weeks, first, last) => {
  const rows = dayRows(month, 'weeks')
  expect([rows.length, rows[0]?.[0], rows.at(-1)?.[6]]).toEqual([weeks, first, last])
})

test('schedules have the days of a month and nothing around them', () => {
  expect(dayRows('2026-01-01', 'month').flat().filter(Boolean)).toHaveLength(31)
  expect(dayRows('2000-02-01', 'year').flat().filter(Boolean).at(-1)).toBe('2000-02-29')
})

test('days go on across months, years and short months', () => {
  // A day missing from the target month becomes that month's last day, so 31 January leads to 28
  // February.
  expect([addMonths('2027-01-31', 1), addMonths('2028-02-29', 12), addMonths('2026-12-15', 1)]).toEqual([
    '2027-02-28',
    '2029-02-28',
    '2027-01-15',
  ])
  // Months count from 0 in dayAt. The year 20 has to stay 20, as the Date constructor would read
  // it as 1920.
  expect(dayAt(20, 0, 5)).toBe('0020-01-05')
  expect(['31.12.2026', '2026-12-31 23:59:59', '31.02.2026', ''].map(readDay)).toEqual([
    '2026-12-31',
    '2026-12-31',
    undefined,
    undefined,
  ])
})

// The second column lists taps in order, the third what stays selected. Several days keep the
// order of the taps, while a period is sorted. With 05 to 20 picked, a tap on 12 or 25 moves the
// end, and a tap on 05 removes the start.
test.each<[PickType, string, string]>([
  ['simple', '05', '05'],
  ['simple', '05 05', ''],
  ['simple', '05 06', '06'],
  ['multi', '20 05 10 05', '20 10'],
  ['period', '10 20 05', '05 20'],
  ['period', '05 20 12', '05 12'],
  ['period', '05 20 25', '05 25'],
  ['period', '05 20 05', '20'],
  ['period', '20 05', '05 20'],
])('%s: taps on %s select %s', (type, taps, picked) => {
  // Starts with nothing picked and feeds each result into the next tap; month 11 is December.
  const days = taps
    .split(' ')
    .reduce<readonly Day[]>((before, date) => pickDay(before, dayAt(2026, 11, Number(date)), type), [])
  expect(days.map(day => day.slice(-2)).join(' ')).toBe(picked)
})

test('a bound with a time leaves its own day open', () => {
  // The first bound is at 14:30, yet the whole of 26 December stays open.
  const bounds = dayBounds(new Date(2026, 11, 26, 14, 30), new Date(2026, 11, 31, 0, 0))
  const open = (day: Day) => canBePicked(day, '2026-12-01', bounds)
  expect((['2026-12-25', '2026-12-26', '2026-12-31', '2027-01-01'] as const).map(open)).toEqual([
    false,
    true,
    true,
    false,
  ])
})

test('within the bounds the calendar of the bank decides', () => {
  const dayOff = { isWeekend: true }
  const calendar = {
    saturday: dayOff,
    sunday: dayOff,
    irregularDaysWithHierarchy: [
      { date: '2026-12-19', type: { isWeekend: false } },
      { date: '2026-12-31', type: dayOff },
    ],
  }
  const bounds = dayBounds('2026-12-10', '2027-01-02')
  const open = (day: Day) => canBePicked(day, '2026-12-01', bounds, calendar)
  const days = ['2026-12-09', '2026-12-10', '2026-12-12', '2026-12-19', '2026-12-31', '2027-01-01'] as const
  // The 12th is an ordinary Saturday and closed. The 19th is a Saturday too, but its own entry
  // opens it, just as an entry closes Thursday the 31st. The 9th is outside of the bounds.
  expect(days.map(open)).toEqual([false, true, false, true, false, true])
})

test('keys move by days and by months', () => {
  const from = '2026-12-31'
  // 31 December 2026 is a Thursday, so Home and End lead to Monday the 28th and Sunday 3 January.
  // A letter gives undefined, which tells the picker to leave the key alone.
  const days = ['ArrowRight', 'ArrowUp', 'Home', 'End', 'PageDown', 'a'].map(key => dayByKey(from, key, false, 'weeks'))
  expect(days).toEqual(['2027-01-01', '2026-12-24', '2026-12-28', '2027-01-03', '2027-01-31', undefined])
  expect(dayByKey(from, 'PageUp', true, 'weeks')).toBe('2025-12-31')
  expect(monthByKey('2026-12-01', 'ArrowRight')).toBe('2027-01-01')
})
