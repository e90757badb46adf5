import { type ChangeEvent, type KeyboardEvent, useLayoutEffect, useState } from 'react'
import { isUndoKey, TextEditor } from './TextEditor'
import type { TextRules } from './textRules'

/**
 * Returns the props of a text element that shows `value` by the given rules and keeps the caret and the undo, and the
 * text that it shows. `rules` has to stay the same object between drawings.
 */
export function useTextEditing(
  value: string,
  rules: TextRules,
  onChange: ((value: string) => void) | undefined,
  tellRefusal?: (isRefused: boolean) => void,
) {
  const [editor] = useState(() => new TextEditor())
  const [shown, setShown] = useState(() => ({ text: rules.show(value) }))

  useLayoutEffect(() => {
    editor.follow({ value, rules, report: next => onChange?.(next), tellRefusal })
    if (editor.text !== shown.text) setShown({ text: editor.text })
  })

  /** Draws the field after every edit: an owner that refuses it draws nothing, and the old value has to come back. */
  const after = (edit: () => void) => {
    edit()
    setShown({ text: editor.text })
  }
  return {
    text: shown.text,
    element: {
      ref: editor.connect,
      onChange: (event: ChangeEvent<Element>) => after(() => editor.edit(event.nativeEvent)),
      onCompositionEnd: () => after(() => editor.settle()),
      onKeyDown: (event: KeyboardEvent) => {
        if (!isUndoKey(event)) return
        event.preventDefault()
        after(() => editor.undo(event.code === 'KeyY' || event.shiftKey))
      },
      onFocus: () => after(() => editor.enter()),
      onBlur: () => after(() => editor.leave()),
    },
  }
}
