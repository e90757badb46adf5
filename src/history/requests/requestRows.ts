import { DocType } from '@/documents/documentTypes'
import type { ProviderData } from '@/documents/renderers/documentRenderer'
import { getHistoryItems } from '@/documents/renderers/registry'
import { type HistoryItem, isNamed } from '@/documents/rows'
import { divisionMask } from '@/i18n/masks/documents'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencyCodes } from '@/i18n/money/currencyList'
import { localizeText } from '@/i18n/translate'
import type { ShownRequest } from '../state/historySlice'

/** The consent for the credit bureau and the chosen office: the bank keeps them for itself. */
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
const bankNotes = ['history/offer', 'history/noteFromBank'] as const

const isForBank = (row: HistoryItem) =>
  bankFields.has(row.extId) || bankNotes.some(key => isNamed(row, key) || row.name === localizeText(key))

const asMoney = (text: string) =>
  getFormattedAmount(text, { scale: 2, delimiter: '.', currencyIso: currencyCodes.currISOCodeLegacy }) || text

/** The server describes these as plain texts, and only their names tell what they are. */
const formats = new Map<unknown, (text: string) => string>([
  ['Код подразделения', divisionMask],
  ['Размер ежемесячного дохода', asMoney],
  ['Сумма платежей по действующим кредитам', asMoney],
])

function formatted(row: HistoryItem): HistoryItem {
  const { name, value } = row
  const format = formats.get(name)
  return format && (typeof value === 'string' || typeof value === 'number')
    ? { ...row, value: format(`${value}`) }
    : row
}

/** The details of a request, as its window shows them. */
export function requestRows(request: ShownRequest, name: string | undefined, providerData?: ProviderData) {
  const data = { status: request.clientState, ...request, additionalReqs: { ...request.additionalReqs, name } }
  const rows = getHistoryItems({ data }, false, providerData)
  return rows[0]?.check === DocType.creditOpenType ? rows.filter(row => !isForBank(row)).map(formatted) : rows
}
