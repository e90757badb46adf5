import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { addAmounts, divideAmount, isZero, multiplyAmount, parseAmount } from '@/core/money'
import type { RootState } from '@/core/store/state'
import type { Form, PlainForm } from '@/forms/state/declareForm'
import type { ValidationRule } from '@/forms/validation/validate'
import { maxStringLength, required } from '@/forms/validation/validators'
import { fieldMaxLengths } from '@/i18n/masks/templates'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencyCodes } from '@/i18n/money/currencyList'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'

/** The setting that gives a page its choice of VAT. */
export type VatId = `extRubTransferPutVat${'Private' | 'Individual' | 'Legal' | 'Budget'}`

declare module '@/core/data/configs' {
  interface CommonTransferConfig extends Readonly<Partial<Record<VatId, boolean>>> {
    /** In percent. */
    readonly extRubTransferRateForCalcVat?: readonly number[]
    readonly groundMaxLength?: number
  }
  interface TarvikbankConfig {
    /** A purpose that names VAT itself gets no second line about it. */
    readonly qrScanNoSecondNds?: boolean
  }
}

export interface VatValues {
  readonly amount: string
  readonly description: string
  /** "", "noVat", "manualVat", or "included:" and a rate. "not_included:" lasts only until the customer answers. */
  readonly VatType: string | null
}

type Values = Partial<VatValues>

const selectConfigs = selectData(dataIds.CONFIGS)
const currencyIso = currencyCodes.currISOCodeLegacy

function namesVat(description = ''): boolean {
  const text = description.toLowerCase()
  const place = text.indexOf('ндс')
  return place >= 0 && text.length > 3 && !/[a-zа-яё]/.test(text.charAt(place - 1) + text.charAt(place + 3))
}

export function vatSelectorVisible(vatId: VatId | undefined, { description }: Values, state: RootState): boolean {
  const { commonTransfer, tarvikbankConfig } = selectConfigs(state)
  return Boolean(vatId && commonTransfer?.[vatId]) && !(tarvikbankConfig?.qrScanNoSecondNds && namesVat(description))
}

export const vatItems = (rates: readonly number[] = [], withManual = false) => [
  { id: 'noVat', name: localizeText('payments/VatSelector/noVat') },
  ...rates.flatMap(rate => [
    { id: `included:${rate}`, name: localizeText('payments/VatSelector/VatIncluded', rate) },
    { id: `not_included:${rate}`, name: localizeText('payments/VatSelector/VatNotIncluded', rate) },
  ]),
  ...(withManual ? [{ id: 'manualVat', name: localizeText('payments/VatSelector/VatManual') }] : []),
]

function choiceOf({ VatType, amount }: Values) {
  const [kind = '', rate] = (VatType ?? '').split(':')
  const sum = parseAmount(amount)
  return { kind, rate: parseAmount(rate) ?? '0', sum: isZero(sum) ? undefined : sum }
}

/** "Сумма НДС: 200,00", or "" if the sum doesn't include VAT. */
export function vatSumLabel(values: Values): string {
  const { kind, rate, sum } = choiceOf(values)
  if (kind !== 'included' || !sum) return ''
  const vat = divideAmount(multiplyAmount(sum, rate), addAmounts(100, rate), 2)
  return localizeText('payments/VatSumLabel', getFormattedAmount(vat, { currencyIso, noCurrency: true }))
}

/** The line about VAT that is added to the purpose, between two line breaks. */
export function vatRequisitesText(vatId: VatId | undefined, values: Values, state: RootState): string {
  if (!vatSelectorVisible(vatId, values, state)) return ''
  const { kind, rate } = choiceOf(values)
  if (kind === 'included') return `\n${localizeText('payments/VatRequisitesText', rate, vatSumLabel(values))}\n`
  return kind === '' || kind === 'noVat' ? `\n${localizeText('payments/VatSelector/noVat')}\n` : ''
}

/** Adds the line about VAT to the purpose, before the identifiers of a housing payment. */
export function withVatText(description: string | undefined, vatText: string, isHousing: boolean): string {
  // The length of the purpose was checked without the blanks around it.
  const purpose = description?.trim() ?? ''
  const place = isHousing ? purpose.lastIndexOf('<') : -1
  return place < 0 ? purpose + vatText : purpose.slice(0, place) + vatText + purpose.slice(place)
}

/**
 * Finds the line about VAT in a purpose, with its line breaks. It may be the first line only before housing identifiers,
 * which begin with "<". `(?![\s\S])` is the end of the text.
 */
const vatLine =
  /\r?\n(?:НДС не облагается|В том числе НДС.*)(?:\r?\n(?=<|(?![\s\S]))|$)|^(?:НДС не облагается|В том числе НДС.*)\r?\n(?=<)/m

/** Removes the line about VAT from a purpose that was already sent, which would get a second one. */
export const withoutVatText = (description: string): string => description.replace(vatLine, '')

/** The choice of VAT with which a purpose was sent or saved. */
export function keptVat(description: string): string {
  const [line] = vatLine.exec(description) ?? []
  if (line === undefined) return namesVat(description) ? 'manualVat' : ''
  const rate = /НДС (\S+)%/.exec(line)?.[1]
  return rate ? `included:${rate}` : ''
}

/** A template keeps the line only if the sum includes VAT. Otherwise the next payment would say that it doesn't. */
export const templateVatText = (vatId: VatId | undefined, values: Values, state: RootState): string =>
  choiceOf(values).kind === 'included' ? vatRequisitesText(vatId, values, state) : ''

export const getMaxDescriptionLength = (vatId: VatId | undefined, values: Values, state: RootState): number =>
  Number(selectConfigs(state).commonTransfer?.groundMaxLength ?? fieldMaxLengths.description) -
  vatRequisitesText(vatId, values, state).length

export const descriptionRules = (max: number): readonly ValidationRule[] => [
  { handler: maxStringLength, max, message: ['payments/maxLength', max] },
  { handler: required, message: 'payments/descriptionEmpty' },
]

/** Called once the field holds the choice. VAT that isn't in the sum yet is added to it, if the customer agrees. */
export async function pickVat(form: Form<VatValues>) {
  const { kind, rate, sum } = choiceOf(form.values())
  // Without a sum the VAT can't be computed, and an unfinished choice would send no line about VAT at all.
  if (!sum || kind === 'noVat') form.change('VatType', '')
  if (!sum || kind !== 'not_included') return
  const agrees = await popupService
    .showConfirm({
      title: localizeText('payments/VatRecalculateTitle'),
      text: localizeText('payments/VatRecalculateText', getFormattedAmount(sum, { currencyIso }), rate),
      confirm: localizeText('popup/answer/recalculate'),
    })
    .catch(() => false)
  if (agrees) form.change('amount', divideAmount(multiplyAmount(sum, addAmounts(100, rate)), 100, 2))
  form.change('VatType', agrees ? `included:${rate}` : 'noVat')
}

/** Clears the choice of VAT when the sum is erased. */
export const resetVatWithAmount = (form: PlainForm<VatValues>) =>
  form.handleChange('amount', ({ amount }) => (amount ? {} : { VatType: '' }))
