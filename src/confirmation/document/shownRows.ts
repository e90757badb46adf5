import { isValidElement, type ReactNode } from 'react'
import { DocType } from '@/documents/documentTypes'
import type { ConfirmationItem } from '@/documents/rows'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencyCodes } from '@/i18n/money/currencyList'

/** A translated label keeps the key of its text. */
const isCalled = (key: string, header: ReactNode): boolean => isValidElement(header) && header.key === key

const consents: ReadonlySet<string | undefined> = new Set([
  'consentBkiId',
  'consentBkiDigest',
  'consentBkiFix',
  'consentBkiText',
  'officeExtId',
  'officeCityFront',
  'officeCity',
])

const toMoney = (value: string) =>
  getFormattedAmount(value, { scale: 2, delimiter: '.', currencyIso: currencyCodes.currISOCodeLegacy })

/** Some fields of a credit request come as the form has sent them. */
const readable: ReadonlyMap<unknown, (value: string) => string> = new Map([
  ['Код подразделения', value => value.replace(/^(.{3})(.{3})$/, '$1-$2')],
  ['Размер ежемесячного дохода', toMoney],
  ['Сумма платежей по действующим кредитам', toMoney],
])

function withReadableValue(row: ConfirmationItem): ConfirmationItem {
  const format = readable.get(row.header)
  return format && typeof row.info === 'string' ? { ...row, info: format(row.info) } : row
}

/** The rows as they are shown: those above the document, and those of the document itself. */
export function shownRows(items: readonly ConfirmationItem[]) {
  const before = items.filter(row => row.before)
  const rows = items.filter(row => !row.before)
  if (items[0]?.check !== DocType.creditOpenType) return { before, rows }
  const own = rows.filter(({ header, extId }) => !isCalled('history/offer', header) && !consents.has(extId))
  return { before, rows: own.map(withReadableValue) }
}
