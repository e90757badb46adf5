import { splitAmountText } from '@/core/money'
import { amountValue } from '@/i18n/masks/amounts'
import { DELIMITER, MAX_LENGTH, PERIOD } from '@/i18n/money/settings'
import { editText, type TypedEdit, type TypedFormat } from './editText'
import type { TextRules } from './textRules'

const separator = /[.,]/

/** The characters of an amount in a typed or pasted text; empty if it has none. */
function amountIn(inserted: string): string {
  if (separator.test(inserted) && inserted.length === 1) return DELIMITER
  const [whole, fraction] = splitAmountText(inserted)
  return fraction === undefined ? whole : whole + DELIMITER + fraction
}

export interface AmountFormat extends TypedFormat {
  /** The amount as forms keep it: "1234.50" for "1 234,50". */
  readonly read: (text: string) => string
  readonly show: (value: string) => string
}

/** "1 234,50": thousands apart, one decimal separator, no more digits than the currency has. */
export function amountFormat(scale: number, maxLength = MAX_LENGTH): AmountFormat {
  const typedIn = (text: string) => text.replace(/[^\d,]/g, '')
  const read = (text: string) =>
    /\d/.test(text) ? amountValue(typedIn(text).replace(DELIMITER, PERIOD), scale, PERIOD, maxLength) : ''
  const isTooLong = (typed: string) => typed.replace(/,.*/, '').length > maxLength - 3

  function layOut(typed: string): string {
    const [whole = '', ...fraction] = typed.split(DELIMITER)
    return [whole.replace(/\B(?=(\d{3})+$)/g, ' '), ...fraction].join(DELIMITER)
  }

  function accept({ head, inserted, tail }: TypedEdit) {
    if (!inserted) {
      // The rest after a deletion isn't changed: "000" may be about to become "2000".
      return isTooLong(head + tail) ? undefined : { typed: head + tail, caret: head.length }
    }
    const amount = amountIn(inserted)
    const hasSecondSeparator = amount.includes(DELIMITER) && (head + tail).includes(DELIMITER)
    if (!amount || hasSecondSeparator || (amount === DELIMITER && scale === 0)) return undefined

    const whole = (head + amount + tail).replace(/^(?=,)/, '0')
    const withoutZeros = whole.replace(/^0+(?=\d)/, '')
    const typed = read(withoutZeros).replace(PERIOD, DELIMITER)
    if (isTooLong(withoutZeros) || typed === head + tail) return undefined
    const shift = withoutZeros.length - (head + amount + tail).length
    const caret = Math.max(0, head.length + amount.length + shift)
    return { typed, caret: Math.min(caret, typed.length) }
  }

  const show = (value: string) => layOut(read(value.replace(PERIOD, DELIMITER)).replace(PERIOD, DELIMITER))

  return { typedIn, accept, layOut, read, show }
}

export function amountRules(scale: number, maxLength?: number): TextRules {
  const format = amountFormat(scale, maxLength)
  return { show: format.show, read: format.read, edit: edit => editText(edit, format) }
}
