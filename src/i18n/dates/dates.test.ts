/*
 * Checks how the date helpers read, convert and write days and moments. The first block repeats
 * its tests in three device zones, the middle tests cover types, field texts, unreadable texts and
 * missing values, and the last block fixes the clock for results that depend on the present. The
 * zone is shared by the whole process through `process.env.TZ`, so blocks that depend on it set it
 * in hooks, and it is put back at the end.
 */
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { dayjs } from './dayjs'
import { addDays, type Day, dayOf, fieldDay, type Moment, readDay, todayDay } from './days'
import {
  calendarDate,
  cardExpiryDay,
  credServerDate,
  date,
  dateWithNameOfMonth,
  getDate,
  getTime,
  semiServerDate,
  serverDate,
  serverTime,
} from './format'
import { dateForApiDMYToDate, dateRemoveTime, getDateApi, getDateApiDMY, startDateValueOfDay } from './forServer'
import { ApiTFormat, DATE_API_FULL_FORMAT, DATE_FORMAT, DATE_FULL_FORMAT, DATE_ONLY_FORMAT } from './patterns'
import { getDateEvelopedWithZulu, getDateValueFromApi, parseDateCrutch, removeZuluForServer, timeZone } from './read'
import { getTimeOfDay } from './timeOfDay'

const deviceZone = process.env.TZ
// Assigning undefined to an environment variable would store the text "undefined", so a zone that
// was not set is deleted instead.
afterAll(() => {
  if (deviceZone === undefined) delete process.env.TZ
  else process.env.TZ = deviceZone
})

// `shown` is 21:30 UTC on 12 March by the local clock: 09:30 on the 13th at UTC+12, 00:30 on the
// 13th at UTC+3, 14:30 on the 12th at UTC-7. `utcOfNoon` goes the other way, from local noon on
// the 12th to UTC.
describe.each([
  { zone: 'Asia/Kamchatka', shown: '13.03.2024 09:30', utcOfNoon: '2024-03-12T00:00:00' },
  { zone: 'Europe/Moscow', shown: '13.03.2024 00:30', utcOfNoon: '2024-03-12T09:00:00' },
  { zone: 'America/Los_Angeles', shown: '12.03.2024 14:30', utcOfNoon: '2024-03-12T19:00:00' },
])('on a device in $zone', ({ zone, shown, utcOfNoon }) => {
  // Set in a hook because the describe bodies all run before the first test, which would leave the
  // last zone in force for every test.
  beforeAll(() => {
    process.env.TZ = zone
  })

  // Three spellings of one instant: without an offset it counts as UTC, and 00:30 at +03:00 is
  // 21:30 UTC of the day before.
  test.each(['2024-03-12T21:30:00', '2024-03-12T21:30:00Z', '2024-03-13T00:30:00.000+03:00'] as const)(
    'the moment %s is converted once, where it is shown',
    moment => {
      expect(date(moment, DATE_FORMAT)).toBe(shown)
      expect(date(moment)).toBe(shown.slice(0, 10))
      // `dayOf` has already moved the moment to the device's day, so `date` must not shift it
      // again.
      expect(date(dayOf(moment))).toBe(shown.slice(0, 10))
      // Unconverted means in UTC: the third text is written with the 13th but still gives the
      // 12th.
      expect(serverDate(moment)).toBe('12.03.2024')
      expect(serverTime(moment)).toBe('21:30')
      expect(getDateEvelopedWithZulu(moment).toISOString()).toBe('2024-03-12T21:30:00.000Z')
      expect(getDateApi(getDateValueFromApi(moment))).toBe('2024-03-12T21:30:00')
    },
  )

  // The first and last day of a year are included because a shift by a single hour could change
  // even the year.
  test.each(['2024-03-12', '2024-01-01', '2024-12-31'] as const)('the day %s is that day everywhere', day => {
    const [year, month, dayOfMonth] = day.split('-')
    const written = `${dayOfMonth}.${month}.${year}`
    expect([date(day), serverDate(day), dayjs(day).format(DATE_ONLY_FORMAT)]).toEqual([written, written, written])
    expect(calendarDate(day, DATE_ONLY_FORMAT, true)).toBe(calendarDate(day))
    // A day is read as local midnight. `Date` counts months from 0, hence the subtraction.
    expect(getDateValueFromApi(day).valueOf()).toBe(+new Date(Number(year), Number(month) - 1, Number(dayOfMonth)))
    expect([dayOf(day), readDay(written), readDay(fieldDay(day)), getDateApiDMY(fieldDay(day))]).toEqual(
      Array(4).fill(day),
    )
  })

  test.each(['2024.03.12', '12.03.2024', '12-03-2024'])('the text %s names the same day', text => {
    expect(serverDate(text)).toBe('12.03.2024')
    expect(semiServerDate(text)).toBe('03.2024')
    expect(credServerDate(text)).toBe('12.03')
    expect(getDateApiDMY(text)).toBe('2024-03-12')
    expect(dateWithNameOfMonth(text)).toBe('12 марта 2024')
  })

  // At this instant it is already the 13th in Kamchatka and Moscow but still the 12th in Los
  // Angeles.
  test('today is the device’s', () => {
    vi.useFakeTimers({ now: new Date('2024-03-12T21:30:00Z') })
    expect(date(todayDay())).toBe(shown.slice(0, 10))
    vi.useRealTimers()
  })

  test('times go to the server in UTC, days as local days', () => {
    expect(getDateApi(new Date(2024, 2, 12, 12))).toBe(utcOfNoon)
    expect(startDateValueOfDay(dayjs('2024-03-12T23:59:59'))).toBe('2024-03-12T00:00:00')
    expect(dateForApiDMYToDate('2024-03-12')).toEqual(new Date(2024, 2, 12))
    expect(dateRemoveTime(new Date(2024, 2, 12, 23, 59))).toEqual(new Date(2024, 2, 12))
    expect(getTime(new Date(2024, 2, 12, 9, 5), ['h', 'm'])).toBe('09:05')
  })
})

// Nothing is asserted at run time. The type checker reports an expect-error directive when the
// line below it has no type error, so loosening one of these types breaks the type check.
test('days and moments do not mix', () => {
  const day: Day = '2024-03-12'
  const moment: Moment = '2024-03-12T21:30:00'
  // @ts-expect-error A day has no time to convert.
  getDateApi(day)
  // @ts-expect-error A moment is another day elsewhere.
  addDays(moment, 1)
  // @ts-expect-error The field of a form has a text of its own.
  date(fieldDay(day))
})

// Without a pattern the time is dropped, and 05.12 is 5 December, not 12 May. A month alone is
// read as its first day.
test.each([
  ['12.03.2024 21:30:15', DATE_FULL_FORMAT, '2024-03-12T21:30:15'],
  ['2024-03-12 21:30:15', DATE_API_FULL_FORMAT, '2024-03-12T21:30:15'],
  ['12.03.2024 21:30', undefined, '2024-03-12T00:00:00'],
  ['05.12.2024', undefined, '2024-12-05T00:00:00'],
  ['03/24', 'MM/YY', '2024-03-01T00:00:00'],
])('a field with %s and the pattern %s is read as %s', (text, pattern, read) => {
  expect(parseDateCrutch(text, pattern).format(ApiTFormat)).toBe(read)
})

// Days and months out of range must not roll over, as 31 February would to 2 March in a plain
// `Date`. The dash is the `invalidDate` of the locale; it does not look like a day, so `readDay`
// gives undefined.
test.each(['31.02.2024', '2024-02-31', '2024-13-01T00:00:00', '12.13.2024', 'скоро', '-'])('%s is no date', text => {
  expect(parseDateCrutch(text).isValid()).toBe(false)
  expect(serverDate(text)).toBe('—')
  expect(readDay(text)).toBeUndefined()
  expect(dateForApiDMYToDate(text)).toBeUndefined()
})

test('a missing date gives an empty text', () => {
  for (const missing of [null, undefined]) {
    expect([date(missing), serverDate(missing), calendarDate(missing), getDateApiDMY(missing)]).toEqual([
      '',
      '',
      '',
      '',
    ])
    expect(getDateValueFromApi(missing).isValid()).toBe(false)
  }
  // A bare offset gives undefined, on which `offsetOf` in the bank's time helpers falls back to
  // the zone text itself.
  expect([timeZone('GMT+03:00'), timeZone('+03:00'), timeZone('')]).toEqual(['+03:00', undefined, ''])
  expect(removeZuluForServer('2024-03-12T00:00:00Z')).toBe('2024-03-12T00:00:00')
  expect(cardExpiryDay('2024-03-12 21:30:00')).toBe('12 марта 2024')
})

describe('relative to the current time', () => {
  // The zone is set again here because the blocks above leave their last one in force.
  beforeEach(() => {
    process.env.TZ = 'Europe/Moscow'
    vi.useFakeTimers()
  })
  afterEach(() => {
    vi.useRealTimers()
  })

  // A missing day runs into the next month: a month before 31 March 2023 is 31 February, thus 3
  // March. "toString" is inherited by every object and must not pass as a period.
  test.each([
    ['2024-03-31', 'today', '31.03.2024'],
    ['2024-03-31', 'threeDays', '28.03.2024'],
    ['2024-03-31', 'lastWeek', '17.03.2024'],
    ['2023-03-31', 'thisMonth', '03.03.2023'],
    ['2024-05-31', 'thisMonth', '01.05.2024'],
    ['2024-02-29', 'lastYear', '01.03.2023'],
    ['2024-01-31', 'lastThreeMonth', '31.10.2023'],
    ['2024-01-31', 'toString', false],
    ['2024-01-31', undefined, false],
  ])('on %s the period %s begins on %s', (today, period, start) => {
    // Ten past midnight in Moscow is still the previous day in UTC, so counting from the UTC day
    // would fail here.
    vi.setSystemTime(`${today}T00:10:00+03:00`)
    expect(getDate(period)).toBe(start)
  })

  // The day is chosen after conversion: 20:59 UTC on the 11th is 23:59 yesterday, while 21:00 UTC
  // on the 12th is already midnight tomorrow.
  test.each<[Moment, string]>([
    ['2024-03-12T06:05:00', 'Сегодня в 9:05'],
    ['2024-03-11T20:59:00', 'Вчера в 23:59'],
    ['2024-03-12T21:00:00', 'Завтра в 0:00'],
    ['2024-03-10T06:05:00', '10 марта 2024 г., 9:05'],
  ])('%s is %s', (text, shown) => {
    vi.setSystemTime('2024-03-12T15:00:00+03:00')
    expect(calendarDate(text, DATE_FORMAT, true)).toBe(shown)
  })

  test.each([
    [3, 'evening'],
    [4, 'morning'],
    [9, 'morning'],
    [10, 'day'],
    [18, 'day'],
    [19, 'evening'],
  ])('%i o’clock is %s', (hour, name) => {
    // Minute 59 shows that a whole hour belongs to its name, for example 3:59 is still evening.
    vi.setSystemTime(new Date(2024, 2, 12, hour, 59))
    expect(getTimeOfDay()).toBe(name)
  })
})
