import type { KeyboardEvent } from 'react'
import { isPasted, type TextRules } from './textRules'

type TextElement = HTMLInputElement | HTMLTextAreaElement

interface Selected {
  readonly text: string
  readonly start: number
  readonly end: number
}

/** The component that owns the field: its value, its rules and what reports a new value to it. */
interface Owner {
  readonly value: string
  readonly rules: TextRules
  readonly report: (value: string) => void
  /** Called after each edit. The customer is told if what they have pasted didn't get in. */
  readonly tellRefusal?: ((isRefused: boolean) => void) | undefined
}

const isHistory = /^history(Undo|Redo)$/

/** The browser forgets its own history when a text is rewritten, so these keys are handled here. */
export const isUndoKey = ({ ctrlKey, metaKey, altKey, code }: KeyboardEvent): boolean =>
  (ctrlKey || metaKey) && !altKey && /^Key[ZY]$/.test(code)

/** One run of typing or deleting is undone at once, as browsers do it. */
const runOf = (inputType: string) => /^(insert|delete)(Text|CompositionText|Content)/.exec(inputType)?.[1]

/**
 * Writes the text of one element. A field that rewrites what is typed loses the caret and the browser's own undo;
 * both are kept here.
 */
export class TextEditor {
  private element: TextElement | null = null
  private owner: Owner | undefined
  /** The text and selection of the field; during an edit, those from before it. */
  private before: Selected = { text: '', start: 0, end: 0 }
  /** The text and selection before the last edit. If the owner refuses that edit, the caret returns there. */
  private origin = this.before
  /** The customer's own text for the owner's value: "12," for 12. */
  private draft: { readonly text: string; readonly value: string; readonly rules: TextRules } | undefined
  /** A word is being composed or a text dragged: the browser needs its text as it is. */
  private isUnsettled = false
  private done: Selected[] = []
  private undone: Selected[] = []
  private run: { readonly kind: string | undefined; readonly caret: number } = { kind: undefined, caret: 0 }

  readonly connect = (element: TextElement | null) => {
    this.element = element
    if (!element) return
    const beforeInput = (event: Event) => {
      if (event instanceof InputEvent && isHistory.test(event.inputType)) {
        event.preventDefault()
        this.undo(event.inputType === 'historyRedo')
      } else if (!this.isUnsettled) this.before = this.selected()
    }
    element.addEventListener('beforeinput', beforeInput)
    return () => {
      element.removeEventListener('beforeinput', beforeInput)
      this.element = null
    }
  }

  get text(): string {
    return this.element?.value ?? ''
  }

  private selected(): Selected {
    const { value: text = '', selectionStart, selectionEnd } = this.element ?? {}
    return { text, start: selectionStart ?? text.length, end: selectionEnd ?? text.length }
  }

  private write(text: string, start: number, end = start) {
    const { element } = this
    if (!element) return
    if (element.value !== text) element.value = text
    // In a field without the focus this would take the focus in some browsers.
    if (this.hasFocus() && (element.selectionStart !== start || element.selectionEnd !== end))
      element.setSelectionRange(start, end)
    this.before = { text, start, end }
  }

  /** Shows the owner's value, unless the customer's own text already means that value. */
  follow(owner: Owner) {
    this.owner = owner
    if (!this.element || this.isUnsettled) return
    const { value, rules } = owner
    if (this.draft?.value !== value || this.draft.rules !== rules) this.draft = undefined
    const text = this.draft?.text ?? rules.show(value)
    const shown = this.selected()
    if (shown.text === text) return
    if (this.origin.text === text) this.write(text, this.origin.start, this.origin.end)
    else this.write(text, Math.max(0, text.length - (shown.text.length - shown.end)))
    // The value was changed by something else, so there is no typing to undo.
    if (!this.hasFocus()) this.forget()
  }

  private forget() {
    this.done = []
    this.undone = []
  }

  private hasFocus = () => this.element !== null && this.element.ownerDocument.activeElement === this.element

  private tell(text: string) {
    if (!this.owner) return
    const { rules, report } = this.owner
    const value = rules.read(text)
    this.draft = { text, value, rules }
    if (value !== this.owner.value) report(value)
  }

  /** Called when the browser has changed the text. */
  edit(event: Event) {
    const { inputType = '', isComposing = false } = event instanceof InputEvent ? event : {}
    if (!this.owner || !this.element) return
    if (isHistory.test(inputType)) {
      this.write(this.before.text, this.before.start, this.before.end)
      this.undo(inputType === 'historyRedo')
      return
    }
    const { before } = this
    this.origin = before
    const { text, end } = this.selected()
    const change = { before: before.text, text, caret: end, forward: inputType.endsWith('Forward') }
    const edited = this.owner.rules.edit(change)
    this.owner.tellRefusal?.(!edited && !isComposing && isPasted(change))
    this.isUnsettled = isComposing || inputType === 'deleteByDrag'
    if (this.isUnsettled) {
      if (edited) this.tell(edited.text)
      // A text dropped in the same field is inserted right after this event.
      if (!isComposing) setTimeout(() => this.settle())
    } else if (edited) {
      this.remember(before, inputType, edited.caret)
      if (edited.text !== text || edited.caret !== end) this.write(edited.text, edited.caret)
      else this.before = this.selected()
      this.tell(edited.text)
    } else this.write(before.text, before.start, before.end)
  }

  /** Called when a composed word is complete. */
  settle() {
    if (!this.isUnsettled) return
    this.isUnsettled = false
    this.edit(new Event('input'))
  }

  private remember(before: Selected, inputType: string, caret: number) {
    const kind = runOf(inputType)
    const continuesRun = kind !== undefined && kind === this.run.kind && before.start === this.run.caret
    if (!continuesRun || before.start !== before.end) this.done.push(before)
    this.undone = []
    this.run = { kind, caret }
  }

  /** Undoes the last edit, or redoes the last one undone. */
  undo(isRedo: boolean) {
    const from = isRedo ? this.undone : this.done
    const to = isRedo ? this.done : this.undone
    const now = this.selected()
    let state = from.pop()
    // Edits that the owner refused changed nothing, so they are skipped.
    while (state?.text === now.text) state = from.pop()
    if (!state) return
    to.push(now)
    this.run = { kind: undefined, caret: 0 }
    this.write(state.text, state.start, state.end)
    this.tell(state.text)
  }

  /** Called when the field gets the focus: an empty one shows the beginning of its mask. */
  enter() {
    const opening = this.owner?.rules.opening
    if (!opening?.text || !this.element || this.element.value || this.element.readOnly) return
    this.write(opening.text, opening.caret)
    this.tell(opening.text)
  }

  /** Called when the field loses the focus: shows the owner's value again. */
  leave() {
    this.isUnsettled = false
    this.draft = undefined
    if (this.owner) this.follow(this.owner)
  }
}
