/*
 * Turns schedules from the server into words for the page. A payment period becomes a phrase, with
 * its dates read by prepareDateString; opening hours become rows, with their times read as UTC and
 * moved to the zone that the caller gives. Both take their words from the dictionary, but
 * periodSelectResult builds elements that follow the current locale, while shedule returns plain
 * strings in the locale it is passed.
 */
import { Fragment, type ReactNode } from 'react'
import type { Locale } from '../locale'
import { localize } from '../localize'
import type { ServerDate } from './days'
import { TIME_ONLY_WITHOUT_SECONDS } from './patterns'
import { getDateValueFromApi, prepareDateString, timeZone } from './read'

/** When a periodic payment is made. */
export interface PaymentPeriod {
  readonly periodType?: string | null
  readonly isWorkDays?: boolean | null
  readonly weekPeriod?: readonly ('mo' | 'tu' | 'we' | 'th' | 'fr' | 'sa' | 'su')[] | null
  readonly monthPeriod?: readonly ServerDate[] | null
  readonly yearPeriod?: readonly ServerDate[] | null
}

/**
 * Sorts the formatted texts, not the dates: with 'DD' the leading zero puts "05" before "12".
 */
const sortedDates = (dates: readonly ServerDate[], pattern: string) =>
  dates
    .map(text => prepareDateString(text).format(pattern))
    .sort()
    .join(', ')

/** "Еженедельно по понедельникам, средам". */
export function periodSelectResult(period: PaymentPeriod | null | undefined): ReactNode {
  const notSet = localize('periodicPayment/notSet')
  switch (period?.periodType) {
    case 'd':
      return localize(period.isWorkDays ? 'periodicPayment/onWorkDays' : 'periodicPayment/onFullWeek')
    case 'w':
      // Without this check an empty list would leave the words for "every week" with no day after
      // them.
      if (!period.weekPeriod?.length) return notSet
      return (
        <>
          {localize('periodicPayment/everyWeek')}{' '}
          {period.weekPeriod.map((day, index) => (
            <Fragment key={day}>
              {index > 0 && ', '}
              {localize(`periodicPayment/${day}`)}
            </Fragment>
          ))}
        </>
      )
    case 'm':
      if (!period.monthPeriod?.length) return notSet
      return localize('periodicPayment/everyMonth', sortedDates(period.monthPeriod, 'DD'))
    case 'y':
      if (!period.yearPeriod?.length) return notSet
      return (
        <>
          {localize('periodicPayment/everyYear')}, {sortedDates(period.yearPeriod, 'DD.MM')}
        </>
      )
    default:
      // An absent period and an unknown type both end here, and React then shows nothing.
      return undefined
  }
}

/**
 * Its keys also give the type of `dayOfWeek` and the number of days in a full week.
 */
const dayKeys = {
  monday: 'components/datePicker/day/mon',
  tuesday: 'components/datePicker/day/tue',
  wednesday: 'components/datePicker/day/wed',
  thursday: 'components/datePicker/day/thu',
  friday: 'components/datePicker/day/fri',
  saturday: 'components/datePicker/day/sat',
  sunday: 'components/datePicker/day/sun',
} as const

/** The hours of one weekday; a day off has no times. */
export interface OpeningHours {
  readonly dayOfWeek: keyof typeof dayKeys
  readonly openTime?: string | null
  readonly closeTime?: string | null
}

export interface OpeningHoursRow {
  readonly days: string
  readonly time?: string
}

/** Groups weekdays with the same hours: "Пн, Вт" with "09:00 - 18:00". A `zone` looks like "GMT+03:00". */
export function shedule(
  entries: readonly OpeningHours[] | null | undefined,
  locale: Locale,
  zone: string,
): OpeningHoursRow[] {
  const text = localize.plain(locale)
  const dayOff = text('common/weekend')
  // With the zone "GMT+03:00" a server time of 06:00 is read as UTC and gives "09:00". A zone
  // without "GMT" means an offset of 0.
  const clock = (time: string) =>
    getDateValueFromApi(time, false)
      .utcOffset(timeZone(zone) ?? 0)
      .format(TIME_ONLY_WITHOUT_SECONDS)

  // The key is the finished text of the hours, so days fall together when their times look the
  // same to the minute.
  const daysByHours = new Map<string, string[]>()
  for (const { dayOfWeek, openTime, closeTime } of entries ?? []) {
    // Both ends are needed: if one is missing, the day counts as a day off.
    const hours = openTime && closeTime ? `${clock(openTime)} - ${clock(closeTime)}` : dayOff
    daysByHours.set(hours, [...(daysByHours.get(hours) ?? []), text(dayKeys[dayOfWeek])])
  }

  // Only a full week reads "every day": a day that the bank doesn't list is a day off.
  const [firstGroup] = daysByHours
  // With no entries the empty list of days fails the next test, and the result is an empty array.
  const [time, days] = firstGroup ?? [dayOff, []]
  if (days.length === Object.keys(dayKeys).length && time !== dayOff) {
    // Equal ends, such as "00:00 - 00:00", mean round the clock, and the row then has no `time`.
    const [open, close] = time.split(' - ')
    return open === close ? [{ days: text('common/24h') }] : [{ days: text('common/everyDay'), time }]
  }
  // A Map keeps the order of insertion, so rows follow the first appearance of their hours in
  // `entries`.
  return Array.from(daysByHours, ([hours, names]) => ({ days: names.join(', '), time: hours }))
}
