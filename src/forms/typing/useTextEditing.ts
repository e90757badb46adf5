import { type ChangeEvent, type KeyboardEvent, useLayoutEffect, useState } from 'react'
import { isUndoKey, TextEditor } from './TextEditor'
import type { TextRules } from './textRules'

/**
 * What to spread over a text element that shows `value` by the given rules, with the caret and the undo that people
 * are used to, and the text as it stands there. The rules are to stay the same object from drawing to drawing.
 */
export function useTextEditing(value: string, rules: TextRules, onChange: ((value: string) => void) | undefined) {
  const [editor] = useState(() => new TextEditor())
  const [shown, setShown] = useState(() => ({ text: rules.show(value) }))

  useLayoutEffect(() => {
    editor.follow({ value, rules, report: next => onChange?.(next) })
    if (editor.text !== shown.text) setShown({ text: editor.text })
  })

  /** Draws the field after every edit: an owner that refuses one draws nothing, and its old value has to come back. */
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
        after(() => editor.travel(event.code === 'KeyY' || event.shiftKey))
      },
      onFocus: () => after(() => editor.enter()),
      onBlur: () => after(() => editor.leave()),
    },
  }
}
