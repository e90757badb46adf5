import type { ReactNode } from 'react'
import { divisionMask } from '@/i18n/masks/documents'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencyCodes } from '@/i18n/money/currencyList'
import type { HistoryItem } from './rows'

const bankFields: ReadonlySet<string | undefined> = new Set([
  'consentBkiId',
  'consentBkiDigest',
  'consentBkiFix',
  'consentBkiText',
  'consentBkiRaw',
  'officeExtId',
  'officeCityFront',
  'officeCity',
])

/** The consent for the credit bureau and the chosen office are not shown to the customer. */
export const isBankField = ({ extId }: HistoryItem): boolean => bankFields.has(extId)

const asMoney = (text: string) =>
  getFormattedAmount(text, { scale: 2, currencyIso: currencyCodes.currISOCodeLegacy }) || text

/** The server describes these fields as plain texts, so their names decide how they are formatted. */
const formats = new Map<unknown, (text: string) => string>([
  ['Код подразделения', divisionMask],
  ['Размер ежемесячного дохода', asMoney],
  ['Сумма платежей по действующим кредитам', asMoney],
])

/** Formats the value of a credit request's field for the customer. */
export function readableField(name: ReactNode, value: ReactNode): ReactNode {
  const format = formats.get(name)
  return format && (typeof value === 'string' || typeof value === 'number') ? format(`${value}`) : value
}
