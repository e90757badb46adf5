/** The text of a field after the browser has edited it, and before. */
export interface TextEdit {
  readonly before: string
  readonly text: string
  /** The caret after the edit: the text that follows it has not changed. */
  readonly caret: number
  /** Whether the Delete key was pressed, which removes what follows the caret. */
  readonly forward?: boolean
}

export interface EditedText {
  readonly text: string
  readonly caret: number
}

/** The typed characters of a text, without those that its format adds: before, in and after an edit. */
export interface TypedEdit {
  readonly head: string
  /** As it was typed or pasted; empty after a deletion. */
  readonly inserted: string
  readonly tail: string
  /** The field's text up to the end of what was inserted, as the browser has made it. */
  readonly upToCaret: string
}

/** How a field writes what is typed into it: a mask with its fixed characters, an amount with its thousands apart. */
export interface TypedFormat {
  /** The typed characters of a text, or of its beginning. */
  readonly typedIn: (text: string) => string
  /** The typed characters after an edit and how many of them are before the caret; undefined refuses the edit. */
  readonly accept: (edit: TypedEdit) => { readonly typed: string; readonly caret: number } | undefined
  readonly layOut: (typed: string) => string
  /** Whether nothing can be typed at this place of a text. */
  readonly isFixed?: (index: number) => boolean
}

function commonStart(first: string, second: string): number {
  let length = 0
  while (length < first.length && first[length] === second[length]) length += 1
  return length
}

/** What the browser changed: `inserted` replaced the text from `start` to `end`. */
export function findChange({ before, text, caret }: TextEdit) {
  const rest = text.slice(caret)
  // Password managers replace the whole text and leave the caret anywhere.
  if (!before.endsWith(rest)) return { start: 0, end: before.length, inserted: text, upToCaret: text }
  const end = before.length - rest.length
  const start = commonStart(before.slice(0, end), text.slice(0, caret))
  return { start, end, inserted: text.slice(start, caret), upToCaret: text.slice(0, caret) }
}

/** The place of the caret behind `count` typed characters; after an insertion it skips fixed ones. */
export function caretAfter(
  text: string,
  count: number,
  { typedIn, isFixed }: TypedFormat,
  isInsertion: boolean,
): number {
  let caret = 0
  while (caret < text.length && typedIn(text.slice(0, caret)).length < count) caret += 1
  if (isInsertion || count === 0) while (caret < text.length && isFixed?.(caret)) caret += 1
  return caret
}

/** Formats a text that was just edited and keeps the caret where the customer left it. Undefined refuses the edit. */
export function editText(edit: TextEdit, format: TypedFormat): EditedText | undefined {
  const { start, end, inserted, upToCaret } = findChange(edit)
  let head = format.typedIn(edit.before.slice(0, start))
  const upToEnd = format.typedIn(edit.before.slice(0, end))
  let tail = format.typedIn(edit.before).slice(upToEnd.length)
  if (!inserted && end > start && upToEnd === head) {
    // Only fixed characters were deleted, which come back: the typed one beside them is deleted instead.
    if (edit.forward) tail = tail.slice(1)
    else head = head.slice(0, -1)
  }
  const accepted = format.accept({ head, inserted, tail, upToCaret })
  if (!accepted) return undefined
  const text = format.layOut(accepted.typed)
  return { text, caret: caretAfter(text, accepted.caret, format, inserted !== '') }
}
