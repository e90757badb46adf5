/*
 * Draws the keys for the current layout and carries out their presses. A press either changes the
 * keyboard's state in the store, which redraws the keys, or edits the focused field through
 * `typeIntoField`; what is typed never goes into that state. All of this relies on the focus
 * staying in the field, so mouse presses are kept from moving it.
 */
import { type MouseEvent, useEffect } from 'react'
import { createPortal } from 'react-dom'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { mergeModifiers } from '@/core/utils/classNames'
import { CloseIcon } from '@/icons/controls/CloseIcon'
import { type Key, rowsOf } from './layouts'
import { focusedField, typeIntoField } from './typeIntoField'
import { virtualKeyboardActions } from './virtualKeyboardSlice'
import './VirtualKeyboard.css'

function press({ name }: Key) {
  // Taken from the store at the press, so quick presses in a row don't work with the state of an
  // older render.
  const { isShift, isCaps } = getState().virtualKeyboard
  const field = focusedField()
  // Does nothing without a focused field. An empty text deletes, which is how backspace works.
  const type = (text: string) => field && typeIntoField(field, text)
  switch (name) {
    case 'english':
      // The key bears the name of the layout in use, so a press leads to the other one.
      return virtualKeyboardActions.setLang('russian')
    case 'russian':
      return virtualKeyboardActions.setLang('english')
    case 'caps':
      return virtualKeyboardActions.setCaps(!isCaps)
    case 'leftShift':
    case 'rightShift':
      return virtualKeyboardActions.setShift(!isShift)
    case 'enter':
      // A line break makes sense only in a text area. Elsewhere nothing is typed, and the press is
      // passed on through the store.
      return field instanceof HTMLTextAreaElement ? type('\n') : virtualKeyboardActions.enterPush()
    case 'backspace':
      return type('')
    case 'space':
      return type(' ')
    default:
      // Shift and caps lock cancel each other: with either alone `a` gives `A`, with both or
      // neither it gives `a`. Signs have no upper case and stay as they are.
      type(isShift === isCaps ? name : name.toUpperCase())
      // Shift lasts for one character. Space, backspace and enter return earlier and leave it on.
      if (isShift) virtualKeyboardActions.setShift(false)
  }
}

/** The keys of the on-screen keyboard. A click on them leaves the focus in the field. */
export function Keys() {
  const state = useSelector(({ virtualKeyboard }) => virtualKeyboard)
  // The same rule as in `press`, so the labels show what will be typed.
  const isUpper = state.isShift !== state.isCaps

  useEffect(() => {
    document.body.classList.add('virtual-keyboard-shown')
    // The keyboard takes up room on the page, so the field is brought to the middle once when the
    // keys appear.
    focusedField()?.scrollIntoView({ block: 'center' })
    return () => document.body.classList.remove('virtual-keyboard-shown')
  }, [])

  const keepFocus = (event: MouseEvent) => {
    // A mouse press moves the focus by default, and losing it would close the keyboard.
    event.preventDefault()
    event.stopPropagation()
  }
  // Both shift keys share one state and light up together.
  const isPressed = ({ name }: Key) => (name === 'caps' ? state.isCaps : /Shift$/.test(name) && state.isShift)

  // React passes events from a portal on to the component's parents, which is why `keepFocus` also
  // stops them.
  return createPortal(
    <div
      className={mergeModifiers('ryx-keyboard', 'active', state.isNumber && 'number')}
      aria-hidden="true"
      onMouseDown={keepFocus}
    >
      <div className="ryx-keyboard__inner">
        <button
          type="button"
          tabIndex={-1}
          className="ryx-round-button ryx-keyboard__close"
          onClick={() => virtualKeyboardActions.setActive(false)}
        >
          <CloseIcon />
        </button>
        {rowsOf(state).map((row, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows have no id
          <div key={index} className="ryx-keyboard__row">
            {row.map((key, place) => (
              <button
                // biome-ignore lint/suspicious/noArrayIndexKey: a press may change the keys, and the next one still counts
                key={place}
                type="button"
                tabIndex={-1}
                data-key={key.name}
                className={mergeModifiers(
                  'ryx-keyboard__key',
                  key.isSpecial && 'special',
                  isPressed(key) && 'pressed',
                  key.name === 'space' && 'space',
                )}
                onMouseDown={() => press(key)}
              >
                {isUpper && !key.isSpecial ? key.label?.toUpperCase() : key.label}
              </button>
            ))}
          </div>
        ))}
      </div>
    </div>,
    document.body,
  )
}
