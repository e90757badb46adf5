import { amountFormat } from './amountFormat'
import { type EditedText, editText, type TextEdit } from './editText'
import { maskFormat } from './maskFormat'

/** How a field shows its value, reads its text and handles an edit. */
export interface TextRules {
  readonly show: (value: string) => string
  readonly read: (text: string) => string
  /** Returning undefined refuses the edit: the text stays as it was. */
  readonly edit: (edit: TextEdit) => EditedText | undefined
  /** What an empty field shows while it has the focus. */
  readonly opening?: EditedText
}

const same = (text: string) => text

export const plainRules: TextRules = { show: same, read: same, edit: edit => edit }

/** With `isAlwaysShown` an empty field shows its mask also without the focus. */
export function maskRules(mask: string, placeholder?: string, isAlwaysShown = false): TextRules {
  const format = maskFormat(mask, placeholder)
  return {
    show: value => format.show(value) || (isAlwaysShown ? format.opening.text : ''),
    read: text => (format.typedIn(text) ? text : ''),
    edit: edit => editText(edit, format),
    opening: format.opening,
  }
}

export function amountRules(scale: number, maxLength?: number): TextRules {
  const format = amountFormat(scale, maxLength)
  return { show: format.show, read: format.read, edit: edit => editText(edit, format) }
}

/** A pattern, or a test of the whole text. */
export type CharsFilter = RegExp | string | ((text: string) => unknown)

/** Refuses an edit if the new text fails the filter. A deletion always passes. */
export function filterRules(filter: CharsFilter): TextRules {
  const passes = (text: string) => {
    if (typeof filter === 'function') return Boolean(filter(text))
    return new RegExp(filter, typeof filter === 'string' ? '' : filter.flags.replace(/[gy]/g, '')).test(text)
  }
  const isDeletion = ({ before, text, caret }: TextEdit) =>
    text.length < before.length && before.startsWith(text.slice(0, caret)) && before.endsWith(text.slice(caret))
  return { ...plainRules, edit: edit => (!edit.text || isDeletion(edit) || passes(edit.text) ? edit : undefined) }
}
