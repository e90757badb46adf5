// @vitest-environment jsdom

import { plugTestPorts } from '@test/ports'
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { appStore, getState } from '@/core/store/store'
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { useKeyboardEnter } from '@/forms/state/useKeyboardEnter'
import { loadAllTexts } from '@/i18n/dictionary'
import { VirtualKeyboard } from './VirtualKeyboard'
import { virtualKeyboardActions } from './virtualKeyboardSlice'

const send = vi.fn()

/**
 * The hook needs a component inside the form; this one exists only to call it.
 */
function Enter() {
  useKeyboardEnter(declareForm('Typed'))
  return null
}

/**
 * Renders a form with one field for the keyboard and one without, and opens the keyboard by its
 * button. The props can turn the field into a masked, limited or password one.
 */
async function open(props: Partial<InputFieldProps> = {}) {
  const view = render(
    <Provider store={appStore}>
      <BoundForm form={declareForm('Typed')} initialValues={{ text: '' }} onSubmit={send}>
        <InputField name={anyField('text')} isVk {...props} />
        <Enter />
        <input aria-label="other" />
      </BoundForm>
      <VirtualKeyboard />
    </Provider>,
  )
  // The button acts on `mousedown`, so a simulated click alone would not open anything.
  fireEvent.mouseDown(screen.getByRole('button', { name: 'Экранная клавиатура' }))
  // The keys are loaded lazily and appear some time after the press.
  await vi.waitFor(() => expect(document.querySelector('[data-key]')).not.toBeNull())
  return view
}
const field = () => document.querySelector<HTMLInputElement>('[name=text]')
/**
 * Searches the page anew for each name, since a press may replace the layout: `ф` exists only
 * after `english` was pressed. An absent key throws instead of being skipped.
 */
function press(...names: readonly string[]) {
  for (const name of names) {
    const key = [...document.querySelectorAll<HTMLElement>('[data-key]')].find(({ dataset }) => dataset.key === name)
    if (!key) throw new Error(`No key ${name}`)
    fireEvent.mouseDown(key)
  }
}

beforeAll(async () => {
  // jsdom has no `scrollIntoView`, which the keys call as soon as they appear.
  Element.prototype.scrollIntoView = () => undefined
  plugTestPorts()
  await loadAllTexts()
})
beforeEach(() => send.mockClear())
afterEach(() => {
  cleanup()
  // The store outlives a test, so language and caps lock would otherwise carry over into the next
  // one.
  act(() => {
    virtualKeyboardActions.setActive(false)
    virtualKeyboardActions.setCaps(false)
    virtualKeyboardActions.setLang('english')
  })
})

test('shift lasts for one letter, and inverts caps lock', async () => {
  await open()
  // Shift gives `A` and is spent, so `b` follows. With caps lock on, shift gives `a`, then `B`
  // comes and backspace takes it away; the space and `1` complete `Aba 1`.
  press('leftShift', 'a', 'b', 'caps', 'leftShift', 'a', 'b', 'backspace', 'space', '1')
  expect(field()?.value).toBe('Aba 1')
  // Caps lock goes off and the layout changes to Russian, where `№` is found only while shift is
  // on.
  press('caps', 'english', 'ф', 'leftShift', '№')
  expect(field()?.value).toBe('Aba 1ф№')
})

test('types into a masked field like a real keyboard, with digits only', async () => {
  await open({ mask: '99.99' })
  // Twelve keys mean the layout for digits, chosen by the field's `inputMode`.
  expect(document.querySelectorAll('[data-key]')).toHaveLength(12)
  press('1', '2', '5')
  expect(field()?.value).toMatch(/^12\.5/)
  // Two deletions leave the `1`, after which `7` makes `17`. The mask has to follow deletions as
  // well as insertions.
  press('backspace', 'backspace', '7')
  expect(field()?.value).toMatch(/^17/)
})

test('stops at the longest text', async () => {
  // The browser's own limit doesn't apply to `setRangeText`, so this checks that the field keeps
  // to its length when script changes the text.
  await open({ maxLength: 2 })
  press('a', 'b', 'c', 'space')
  expect(field()?.value).toBe('ab')
})

test('Enter sends the form once and types nothing; no password gets into the state of the keyboard', async () => {
  await open({ type: 'password' })
  press('q', 'enter')
  await vi.waitFor(() => expect(send).toHaveBeenCalledOnce())
  expect(field()?.value).toBe('q')
  // The quotes make the search look for the letter as a whole value and not as part of some word.
  expect(JSON.stringify(getState().virtualKeyboard)).not.toContain('"q"')
})

test('closes when the focus leaves or the field is removed', async () => {
  const { unmount } = await open()
  // The other input doesn't use the keyboard, so the `focusin` listener finds no field and closes
  // it.
  act(() => screen.getByLabelText('other').focus())
  expect(getState().virtualKeyboard.isActive).toBe(false)
  unmount()

  const again = await open()
  // Here the listener goes away with the rest of the tree, and the closing is left to the cleanup
  // of the button in the field.
  again.unmount()
  await vi.waitFor(() => expect(getState().virtualKeyboard.isActive).toBe(false))
})
