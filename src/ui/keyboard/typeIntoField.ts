export type TextElement = HTMLInputElement | HTMLTextAreaElement

const isTextElement = (element: unknown): element is TextElement =>
  element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement

/** The field with the focus, if it uses the on-screen keyboard. */
export function focusedField(): TextElement | undefined {
  const element = document.activeElement
  return isTextElement(element) && element.dataset.vk ? element : undefined
}

export const takesOnlyDigits = (field: TextElement): boolean => field.inputMode === 'numeric'

/**
 * Edits a field with the events of a real keyboard, which its mask, its form and undo rely on. An empty text deletes.
 */
export function typeIntoField(field: TextElement, text: string) {
  if (field.readOnly || field.disabled) return
  const { value, selectionStart, selectionEnd } = field
  const end = selectionEnd ?? value.length
  const start = text || selectionStart !== end ? (selectionStart ?? end) : Math.max(0, end - 1)
  const event = { bubbles: true, inputType: text ? 'insertText' : 'deleteContentBackward', data: text || null }
  field.dispatchEvent(new InputEvent('beforeinput', event))
  field.setRangeText(text, start, end, 'end')
  field.dispatchEvent(new InputEvent('input', event))
}
