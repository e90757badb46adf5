/*
 * Decides whether a bank point is open at a given moment and puts its hours into words. Schedule
 * times and the moment are both reduced to minutes of the day, so that they compare as plain
 * numbers. Schedule times are read in the server's zone, but the moment and its weekday in the
 * point's own zone if the config says so. An entry that lacks either time counts as a day off.
 */
import { dayjs } from '@/i18n/dates/dayjs'
import { getDateValueFromApi, timeZone } from '@/i18n/dates/read'
import { type OpeningHours, shedule } from '@/i18n/dates/schedules'
import type { Locale } from '@/i18n/locale'
import { localizeText } from '@/i18n/translate'
import type { BankPoint } from './bankPoints'
import { type MapConfig, serverZoneOf } from './mapConfig'

/**
 * Monday is 0 and Sunday 6. `weekdayAt` shifts getUTCDay, where Sunday is 0, to the same count: (0
 * + 6) % 7 = 6.
 */
const week = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const
const minutesPerDay = 24 * 60
const minute = 60_000

/**
 * Filled at the first use of a zone and kept from then on, so later points in that zone reuse the
 * offset.
 */
const offsets = new Map<string, number>()

/** The offset of a time zone, in minutes. */
function offsetOf(zone: string): number {
  if (!offsets.has(zone))
    offsets.set(
      zone,
      dayjs
        .utc()
        .utcOffset(timeZone(zone) ?? 0)
        .utcOffset(),
    )
  return offsets.get(zone) ?? 0
}

/**
 * 06:00 UTC is minute 360; with an offset of 180 it becomes 540, which is 09:00. The remainder
 * drops the date.
 */
const minuteOfDay = (moment: number, zone: string) => (Math.floor(moment / minute) + offsetOf(zone)) % minutesPerDay

/** The minutes of the day at which a point opens and closes. Only the times count, not their dates. */
function spanOf({ openTime, closeTime }: Partial<OpeningHours> = {}, zone: string) {
  if (!openTime || !closeTime) return undefined
  const read = (time: string) => minuteOfDay(getDateValueFromApi(time, false).valueOf(), zone)
  return { open: read(openTime), close: read(closeTime) }
}

const zoneOf = (point: BankPoint, config: MapConfig) =>
  (config.useObjectsTimeZone && point.timeZone) || serverZoneOf(config)

/** The place of the day in `week`. */
const weekdayAt = (now: number, zone: string) => (new Date(now + offsetOf(zone) * minute).getUTCDay() + 6) % 7

export function isOpenAt(point: BankPoint, config: MapConfig, now: number): boolean {
  const { schedule = [] } = point
  const serverZone = serverZoneOf(config)
  const zone = zoneOf(point, config)
  const time = minuteOfDay(now, zone)
  const weekday = weekdayAt(now, zone)
  const spanOn = (day: number) =>
    spanOf(
      schedule.find(({ dayOfWeek }) => dayOfWeek === week.at(day)),
      serverZone,
    )

  // A span that closes earlier than it opens runs past midnight, so its tail hangs on yesterday's
  // entry. Sunday 22:00 - 02:00 is 1320 to 120, and Monday 01:59 is minute 119, still open. On a
  // Monday the place is -1, which `at` takes as Sunday.
  const yesterday = spanOn(weekday - 1)
  if (yesterday && yesterday.close < yesterday.open && time < yesterday.close) return true
  const today = spanOn(weekday)
  if (!today) return false
  const { open, close } = today
  // Equal times mean the whole day. A span past midnight doesn't end today, so it is enough to
  // have reached its opening time.
  return open === close || (time >= open && (time < close || close < open))
}

/** Undefined if the bank doesn't say when the point is open. */
export function isWorking(point: BankPoint, config: MapConfig, now: number): boolean | undefined {
  // Being disabled outweighs round-the-clock service, so this check comes first.
  if (!point.enabled) return false
  if (point.allDayAvailable) return true
  return point.schedule?.length ? isOpenAt(point, config, now) : undefined
}

/** "09:00 - 18:00". */
export function hoursOfToday(point: BankPoint, config: MapConfig, now: number, locale: Locale): string | undefined {
  const { allDayAvailable, schedule } = point
  if (allDayAvailable) return localizeText('common/24h')
  if (!schedule?.length) return undefined
  const zone = serverZoneOf(config)
  // The weekday follows the point's zone, though the hours found for it are read in the server's.
  const today = schedule.find(({ dayOfWeek }) => dayOfWeek === week[weekdayAt(now, zoneOf(point, config))])
  const { open, close } = spanOf(today, zone) ?? {}
  if (open !== undefined && open === close) return localizeText('common/24h')
  return today ? shedule([today], locale, zone)[0]?.time : localizeText('common/weekend')
}

export const isOpenOnWeekends = ({ schedule = [] }: BankPoint): boolean =>
  schedule.some(({ dayOfWeek, openTime, closeTime }) => week.indexOf(dayOfWeek) >= 5 && openTime && closeTime)

/** "Пн-Пт 09:00 - 20:00, Сб 10:00 - 16:00". Days off are left out. */
export function shortHours({ schedule = [] }: BankPoint, locale: Locale, zone: string): string {
  // Equal hours give equal strings, which a Set can merge; two span objects would stay distinct.
  const hoursOf = (entry: OpeningHours) => JSON.stringify(spanOf(entry, zone))
  const groups = [...new Set(schedule.map(hoursOf))].map(hours => schedule.filter(entry => hoursOf(entry) === hours))
  return groups
    .filter(([first]) => spanOf(first, zone))
    .map(group => {
      const places = group.map(({ dayOfWeek }) => week.indexOf(dayOfWeek))
      // Places 0, 1, 2 less their index all give 0, so the days adjoin; 0, 2, 4 give 0, 1, 2. The
      // entries must come in the order of the week.
      const isRow = places.length > 2 && places.every((place, index) => place - index === places[0])
      const [{ days, time } = { days: '' }] = shedule(group, locale, zone)
      // The greedy pattern reaches from the first comma to the last, so "Пн, Вт, Ср" becomes
      // "Пн-Ср".
      return [isRow ? days.replace(/, .*, /, '-') : days, time].filter(Boolean).join(' ')
    })
    .join(', ')
}
