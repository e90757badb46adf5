/*
 * Turns the chosen values of a filter into short localized phrases and joins them into one
 * sentence. A part that is not set gives undefined or an empty list, and sentenceOf skips
 * undefined and empty words. Chosen names come in the order of the products or options, not in the
 * order of choosing.
 */
import type { Dayjs } from 'dayjs'
import { dateFromString } from '@/core/utils/dates'
import { firstCharToUpperCase } from '@/core/utils/texts'
import { historyPeriods, operationDirectionOptions } from '@/documents/historyFilters'
import { todayDay } from '@/i18n/dates/days'
import { localizeText } from '@/i18n/translate'
import { endOfNumber, getProductTitle } from '@/products/helpers/productTexts'
import type { ProductRecord } from '@/products/productRecords'
import { type Direction, type OperationsFilterValues, type Period, periodUntilToday } from './operationsFilter'

/** "за неделю", "с 1 по 26 декабря", "с 26 ноября 2025 по 3 января" */
export function periodWords({ dateStart, dateEnd }: Partial<Period>, today = todayDay()): string | undefined {
  if (!dateStart && !dateEnd) return undefined
  // Both days are compared as strings, so days picked by hand that match a preset get its phrase
  // too. They must be written exactly as periodUntilToday writes them.
  const preset = historyPeriods.find(({ id }) => {
    const days = periodUntilToday(id, today)
    return days.dateStart === dateStart && days.dateEnd === dateEnd
  })
  if (preset) return localizeText(`history/words/${preset.id}`)
  const start = dateStart ? dateFromString(dateStart) : undefined
  const end = dateEnd ? dateFromString(dateEnd) : undefined
  const show = (day: Dayjs) => day.format(day.isSame(today, 'year') ? 'D MMMM' : 'D MMMM YYYY')
  if (!end) return start && localizeText('history/words/since', show(start))
  if (!start) return localizeText('history/words/until', show(end))
  if (start.isSame(end, 'day')) return localizeText('history/words/day', show(end))
  // For 1 to 26 December 2024 the start shrinks to "1", as the end already names the month. The
  // month check includes the year, so December 2023 to December 2024 shows both dates in full.
  const first = start.isSame(end, 'month') ? String(start.date()) : show(start)
  return localizeText('history/words/days', first, show(end))
}

/** The names of the chosen products: "Зарплатная •• 4417". */
export const productWords = (ids: readonly string[], products: readonly ProductRecord[]): readonly string[] =>
  products
    .filter(({ id }) => ids.includes(id))
    .map(product => [getProductTitle(product), endOfNumber(product)].filter(Boolean).join(' '))

export const directionWords = (chosen: readonly Direction[]): readonly string[] =>
  operationDirectionOptions.filter(({ id }) => chosen.includes(id)).map(({ name }) => localizeText(name))

/**
 * What a direction leaves out while neither a product nor a type is chosen: money that neither came to the customer nor
 * left them.
 */
export function leftOutWords({
  operationType,
  product,
  type,
}: Pick<OperationsFilterValues, 'operationType' | 'product' | 'type'>): string | undefined {
  // Only a single direction has something to tell: both together or none, or any chosen product or
  // type, give undefined.
  if (operationType.length !== 1 || product.length > 0 || type.length > 0) return undefined
  return localizeText(operationType[0] === 'plus' ? 'history/words/noOwnTransfers' : 'history/words/noRepayments')
}

/** The names of the chosen options. */
export const namesOf = (
  ids: readonly string[],
  options: readonly { readonly id: string; readonly name: string }[],
): readonly string[] => options.filter(({ id }) => ids.includes(id)).map(({ name }) => name)

/** "Зарплатная •• 4417, за неделю" */
export const sentenceOf = (words: readonly (string | undefined)[]): string =>
  firstCharToUpperCase(words.filter(Boolean).join(', '))
