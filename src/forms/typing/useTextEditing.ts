import { type ChangeEvent, type KeyboardEvent, useLayoutEffect, useState } from 'react'
import { TextEditor } from './TextEditor'
import type { TextRules } from './textRules'

/**
 * What to spread over a text element that shows `value` by the given rules, with the caret and the undo that people
 * are used to, and the text as it stands there. The rules are to stay the same object from drawing to drawing.
 */
export function useTextEditing(value: string, rules: TextRules, onChange: ((value: string) => void) | undefined) {
  const [editor] = useState(() => new TextEditor())
  const [text, setText] = useState(() => rules.show(value))
  // An owner that refuses a new value draws nothing. The changed text does, and brings the old one back.
  const follow = () => setText(editor.text)

  useLayoutEffect(() => {
    editor.follow({ value, rules, report: next => onChange?.(next) })
    follow()
  })

  return {
    text,
    element: {
      ref: editor.connect,
      onChange: (event: ChangeEvent<Element>) => {
        editor.edit(event.nativeEvent)
        follow()
      },
      onCompositionEnd: () => {
        editor.settle()
        follow()
      },
      onKeyDown: (event: KeyboardEvent) => {
        if (!editor.press(event)) return
        event.preventDefault()
        follow()
      },
      onFocus: () => {
        editor.enter()
        follow()
      },
      onBlur: () => {
        editor.leave()
        follow()
      },
    },
  }
}
