import { splitAmountText } from '@/core/money'
import { amountValue } from '@/i18n/masks/amounts'
import { DELIMITER, MAX_LENGTH, PERIOD } from '@/i18n/money/settings'
import { editText, type TypedEdit, type TypedFormat } from './editText'
import type { TextRules } from './textRules'

const separator = /[.,]/
const roublesAndKopecks = /^(.*\d)\s*(?:руб\p{L}*|р|₽)\.?\s*(\d{1,2})\s*(?:коп\p{L}*|к)\.?\s*$/iu
const kopecksAlone = /^\D*(\d{1,2})\s*коп\p{L}*\.?\s*$/iu

const isGrouped = (parts: readonly string[]) =>
  /^\d{1,3}$/.test(parts[0] ?? '') && parts.slice(1).every(part => part.length === 3)

/** The amount in a pasted text; undefined if it has two numbers, or one that can be read in two ways. */
function pastedAmount(text: string): string | undefined {
  const [, roubles, kopecks] = roublesAndKopecks.exec(text) ?? []
  if (roubles && kopecks) {
    const whole = pastedAmount(roubles)
    return whole && !whole.includes(DELIMITER) ? whole + DELIMITER + kopecks.padStart(2, '0') : undefined
  }
  const [, onlyKopecks] = kopecksAlone.exec(text) ?? []
  if (onlyKopecks) return `0${DELIMITER}${onlyKopecks.padStart(2, '0')}`
  if (/\d\s*коп/iu.test(text)) return undefined
  const compact = text.trim().replace(/(\d)[\s'’]+(?=\d)/g, '$1')
  const numbers = compact.match(/(?:^[.,])?\d+(?:[.,]\d+)*/g) ?? []
  const [number = ''] = numbers
  if (numbers.length > 1) return undefined
  const parts = number.split(separator)
  const separators = number.replace(/\d/g, '')
  const isOneKind = new Set(separators).size === 1
  if (separators.length === 1) {
    // "10.000" is ten thousand. "10,000" may be that or ten.
    const mayBeGroups = isGrouped(parts) && parts[0] !== '0' && compact === text.trim()
    if (mayBeGroups) return separators === PERIOD ? parts.join('') : undefined
  } else if (separators && !isGrouped(isOneKind ? parts : parts.slice(0, -1))) return undefined
  const [whole, fraction] = splitAmountText(number)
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

  function accept({ head: before, inserted, tail, upToCaret }: TypedEdit) {
    const isPasted = inserted.length > 1
    // What was there before may be the beginning of what was pasted in its place.
    const head = isPasted ? '' : before
    if (!inserted) {
      // The rest after a deletion isn't changed: "000" may be about to become "2000".
      return isTooLong(head + tail) ? undefined : { typed: head + tail, caret: head.length }
    }
    const amount = isPasted ? pastedAmount(upToCaret) : inserted.replace(separator, DELIMITER).replace(/[^\d,]/, '')
    if (!amount) return undefined
    const hasSecondSeparator = amount.includes(DELIMITER) && (head + tail).includes(DELIMITER)
    if (hasSecondSeparator || (amount === DELIMITER && scale === 0)) return undefined

    const whole = (head + amount + tail).replace(/^(?=,)/, '0')
    const withoutZeros = whole.replace(/^0+(?=\d)/, '')
    const typed = read(withoutZeros).replace(PERIOD, DELIMITER)
    // A keystroke that changes nothing is refused. The same amount may be pasted again.
    if (isTooLong(withoutZeros) || (!isPasted && typed === before + tail)) return undefined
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
