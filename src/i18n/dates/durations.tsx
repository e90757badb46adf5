/*
 * Turns a number of seconds into text, with or without unit names. The format name picks a
 * function that splits the seconds into value and unit pairs, and each unit leads to the plural
 * forms from which `strEnd` chooses by the value. Without a locale, worded results are React
 * content; with one, they are strings.
 */
import { Fragment, type ReactElement, type ReactNode } from 'react'
import type { TextKey } from '../dictionary'
import type { Locale } from '../locale'
import { localize } from '../localize'
import { type PluralForms, strEnd } from '../plural'

/**
 * The order matters: the forms for 1, for 2 and for 5, as `strEnd` expects them.
 */
const units = {
  hour: ['numerals/after/hour1', 'numerals/after/hour2', 'numerals/after/hour5'],
  minute: ['numerals/after/min1', 'numerals/after/min2', 'numerals/after/min5'],
  second: ['numerals/after/sec1', 'numerals/after/sec2', 'numerals/after/sec5'],
} as const satisfies Record<string, PluralForms<TextKey>>

/** The text in the right plural form, with the count in its placeholder. */
export const strEndLres = (count: number | string, forms: PluralForms<TextKey>): ReactElement =>
  localize(strEnd(count, forms), count)

/**
 * Rounds down, so 65 / 60 gives "01". Longer numbers are not cut: 100 stays "100".
 */
const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0')

export const formatSecondsToMinutesSeconds = (seconds: number | undefined): string =>
  seconds ? `${twoDigits(seconds / 60)}:${twoDigits(seconds % 60)}` : ''

type Part = readonly [value: string, unit: keyof typeof units]

/**
 * The largest part is not limited: "MM:SS" writes 6000 seconds as 100 minutes. For 3725 seconds
 * "HH:MM:SS" gives 01, 02 (125 / 60 rounded down) and 05.
 */
const partsOf = {
  SSS: seconds => [[String(seconds), 'second']],
  'MM:SS': seconds => [
    [twoDigits(seconds / 60), 'minute'],
    [twoDigits(seconds % 60), 'second'],
  ],
  'HH:MM:SS': seconds => [
    [twoDigits(seconds / 3600), 'hour'],
    [twoDigits((seconds % 3600) / 60), 'minute'],
    [twoDigits(seconds % 60), 'second'],
  ],
} satisfies Record<string, (seconds: number) => readonly Part[]>

/**
 * Checks own keys only, so that an inherited name such as "valueOf" is not called as a format.
 */
const isPartsName = (name: string): name is keyof typeof partsOf => Object.hasOwn(partsOf, name)

/**
 * Writes a duration as "SSS", "MM:SS" or "HH:MM:SS". A format that ends with " full", such as "MM:SS full", adds the
 * units: "02 минуты:05 секунд". With a locale the result is plain text.
 */
export function formatSecondsToFormat(seconds: number | undefined, format: string | undefined, locale: Locale): string
export function formatSecondsToFormat(seconds: number | undefined, format?: string): ReactNode
export function formatSecondsToFormat(seconds: number | undefined, format = 'MM:SS', locale?: Locale): ReactNode {
  // If the suffix was removed, `name` differs from `format`, which below means that units are
  // wanted.
  const name = format.replace(/ full$/, '')
  // Zero and undefined both give an empty text, as does an unknown format.
  if (!seconds || !isPartsName(name)) return ''
  const parts: readonly Part[] = partsOf[name](seconds)
  if (name === format) return parts.map(([value]) => value).join(':')
  if (locale) {
    return parts.map(([value, unit]) => `${value} ${localize.plain(locale, strEnd(value, units[unit]))}`).join(':')
  }
  // A unit occurs once in a format, so it can serve as the key.
  return parts.map(([value, unit], index) => (
    <Fragment key={unit}>
      {index > 0 && ':'}
      {value} {localize(strEnd(value, units[unit]))}
    </Fragment>
  ))
}

/** "Остатки будут обновлены через 01:30", below a minute "… через 45 секунд". */
export const timer = (seconds: number): ReactElement =>
  seconds < 60
    ? localize('common/balanceWillBeUpdated', String(seconds), strEnd(seconds, units.second))
    : localize('common/balanceWillBeUpdated', formatSecondsToMinutesSeconds(seconds))
