/*
 * Checks the Russian wording of counted nouns, durations, payment periods and opening hours. The
 * texts are loaded once before the tests. Results that are React content are rendered and compared
 * by their text, while calls with a locale are compared as plain values.
 */
import { render } from '@testing-library/react'
import type { ReactNode } from 'react'
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '../dictionary'
import { strEnd } from '../plural'
import { formatSecondsToFormat, formatSecondsToMinutesSeconds, timer } from './durations'
import type { PaymentPeriod } from './schedules'
import { type OpeningHours, periodSelectResult, shedule } from './schedules'

beforeAll(loadAllTexts)

const shown = (content: ReactNode) => render(content).container.textContent
const russian = { id: 'RU' } as const

test('the form of a counted noun', () => {
  // The last two digits decide before the last one: 21 takes the first form, but 11 to 14, and
  // likewise 111 and 114, take the third.
  const formOf = (count: number) => strEnd(count, ['день', 'дня', 'дней'])
  expect([1, 21, 101, 1001].map(formOf)).toEqual(Array(4).fill('день'))
  expect([2, 3, 4, 22, 24, 102].map(formOf)).toEqual(Array(6).fill('дня'))
  expect([0, 5, 11, 12, 14, 19, 20, 25, 111, 114, 1000].map(formOf)).toEqual(Array(11).fill('дней'))
})

// Minutes are not carried into hours without an hour part: 6000 seconds are 100:00. Zero gives an
// empty text, and so does "valueOf", which is inherited and not a format.
test.each([
  [90, 'SSS', '90'],
  [90, 'SSS full', '90 секунд'],
  [65, undefined, '01:05'],
  [6000, 'MM:SS', '100:00'],
  [125, 'MM:SS full', '02 минуты:05 секунд'],
  [3725, 'HH:MM:SS', '01:02:05'],
  [3661, 'HH:MM:SS full', '01 час:01 минуту:01 секунду'],
  [0, 'MM:SS', ''],
  [5, 'valueOf', ''],
])('%i seconds as %s: %s', (seconds, format, text) => {
  expect(shown(formatSecondsToFormat(seconds, format))).toBe(text)
  // The plain text must match the rendered one.
  expect(formatSecondsToFormat(seconds, format, russian)).toBe(text)
})

// From 60 seconds on, the time is written as minutes and seconds and no unit is passed.
test('the wait for new balances', () => {
  expect(formatSecondsToMinutesSeconds(0)).toBe('')
  expect(shown(timer(59))).toBe('Остатки будут обновлены через 59 секунд')
  expect(shown(timer(60))?.trim()).toBe('Остатки будут обновлены через 01:00')
})

// The days of a month or year are given out of order here and must come out sorted.
test.each<[PaymentPeriod, string]>([
  [{ periodType: 'd', isWorkDays: true }, 'По рабочим дням'],
  [{ periodType: 'w', weekPeriod: ['mo', 'we'] }, 'Еженедельно по понедельникам, средам'],
  [{ periodType: 'w', weekPeriod: [] }, 'Не выбрана'],
  [{ periodType: 'm', monthPeriod: ['2024-03-20T12:00:00', '2024-03-05T12:00:00'] }, 'Ежемесячно, 05, 20 числа'],
  [{ periodType: 'y', yearPeriod: ['2024-11-20T12:00:00', '2024-03-05T12:00:00'] }, 'Ежегодный платеж, 05.03, 20.11'],
  [{ periodType: '' }, ''],
])('%j reads %s', (period, text) => {
  expect(shown(periodSelectResult(period))).toBe(text)
})

test('opening hours of the same kind are grouped', () => {
  const week = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const
  // The times are in UTC: 06 to 15 is 09:00 to 18:00 at GMT+03:00.
  const open = (dayOfWeek: OpeningHours['dayOfWeek'], from = '06', to = '15') => ({
    dayOfWeek,
    openTime: `2024-03-12T${from}:00:00`,
    closeTime: `2024-03-12T${to}:00:00`,
  })
  const rows = (entries?: OpeningHours[]) => shedule(entries, russian, 'GMT+03:00')
  const dayOff = { dayOfWeek: 'sunday', openTime: null, closeTime: null } as const

  expect(rows()).toEqual([])
  expect(rows(week.map(day => open(day)))).toEqual([{ days: 'Ежедневно', time: '09:00 - 18:00' }])
  // 21:00 UTC is midnight at GMT+03:00; equal opening and closing times mean open round the clock.
  expect(rows(week.map(day => open(day, '21', '21')))).toEqual([{ days: 'Круглосуточно' }])
  // Days with equal hours are joined even when another day lies between them, and groups follow
  // their first day.
  expect(rows([open('monday'), open('tuesday', '07'), open('wednesday'), dayOff])).toEqual([
    { days: 'Пн, Ср', time: '09:00 - 18:00' },
    { days: 'Вт', time: '10:00 - 18:00' },
    { days: 'Вс', time: 'Выходной' },
  ])
  // Equal hours are called daily only when the whole week has them, so two days are listed by
  // name.
  expect(rows([open('monday'), open('tuesday')])).toEqual([{ days: 'Пн, Вт', time: '09:00 - 18:00' }])
  expect(rows([dayOff])).toEqual([{ days: 'Вс', time: 'Выходной' }])
})
