import { caretAfter, type EditedText, editText, findChange, type TextEdit } from './editText'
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

/**
 * What becomes of a pasted text that the field can't hold. It is never changed into something else: either it stays in
 * the field as it is, where a message refuses it, or it doesn't get in. A typed character without a place never does.
 */
export type Misfit = 'stays' | 'isRefused'

const same = (text: string) => text

/** More than one character at once. An autofilled or a dictated text counts as well. */
export const isPasted = (edit: TextEdit) => [...findChange(edit).inserted].length > 1

export const plainRules: TextRules = { show: same, read: same, edit: edit => edit }

interface MaskOptions {
  readonly placeholder?: string | undefined
  /** An empty field shows its mask also without the focus. */
  readonly isAlwaysShown?: boolean | undefined
  readonly misfit?: Misfit
}

export function maskRules(mask: string, options: MaskOptions = {}): TextRules {
  const { placeholder, isAlwaysShown = false, misfit = 'isRefused' } = options
  const format = maskFormat(mask, placeholder)

  /** Edits a text that didn't fit: as soon as it does, it gets the form of the mask. */
  function mend({ text, caret }: TextEdit): EditedText {
    const typed = format.read(text)
    if (typed === undefined) return { text, caret }
    const laidOut = format.layOut(typed)
    const after = text.slice(caret).replace(/[^\p{L}\d*]/gu, '').length
    return { text: laidOut, caret: caretAfter(laidOut, typed.length - after, format, true) }
  }

  /** The text as it was pasted, without what the mask had put around it. */
  function asPasted(change: TextEdit): EditedText {
    const { before, text, caret } = change
    if (/[\p{L}\d*]/u.test(text.slice(caret))) return { text, caret }
    const { upToCaret } = findChange(change)
    const start = before === format.opening.text ? before.slice(0, format.opening.caret) : ''
    const pasted = upToCaret.startsWith(start) ? upToCaret.slice(start.length) : upToCaret
    return { text: pasted, caret: pasted.length }
  }

  function edit(change: TextEdit): EditedText | undefined {
    if (format.read(change.before) === undefined) return mend(change)
    const edited = editText(change, format)
    const isKept = misfit === 'stays' && isPasted(change) && format.read(findChange(change).inserted) !== ''
    return edited ?? (isKept ? asPasted(change) : undefined)
  }

  return {
    show: value => format.show(value) || (isAlwaysShown ? format.opening.text : ''),
    read: text => (format.read(text) === '' ? '' : text),
    edit,
    opening: format.opening,
  }
}

/** A pattern, or a test of the whole text. */
export type CharsFilter = RegExp | string | ((text: string) => unknown)

export function passesFilter(text: string, filter: CharsFilter): boolean {
  if (typeof filter === 'function') return Boolean(filter(text))
  return new RegExp(filter, typeof filter === 'string' ? '' : filter.flags.replace(/[gy]/g, '')).test(text)
}

interface FilterOptions {
  readonly filter?: CharsFilter | undefined
  readonly maxLength?: number | undefined
  readonly misfit?: Misfit
}

/** Refuses a character if the new text fails the filter or is too long. A deletion always passes. */
export function filterRules({ filter, maxLength = Number.POSITIVE_INFINITY, misfit = 'isRefused' }: FilterOptions) {
  const passes = (text: string) => text.length <= maxLength && (!filter || passesFilter(text, filter))
  const isDeletion = ({ before, text, caret }: TextEdit) =>
    text.length < before.length && before.startsWith(text.slice(0, caret)) && before.endsWith(text.slice(caret))
  // What didn't pass when it was pasted has to be mended by typing.
  const stays = (edit: TextEdit) => misfit === 'stays' && (isPasted(edit) || !passes(edit.before))
  const rules: TextRules = {
    ...plainRules,
    edit: edit => (!edit.text || isDeletion(edit) || passes(edit.text) || stays(edit) ? edit : undefined),
  }
  return rules
}
