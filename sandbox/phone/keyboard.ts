import type { KeyboardPlugin } from '@/platform/device/nativeBridge'
import { button, element, phoneLayer } from './dialogs'
import { isOn } from './switches'

const digits = ['123', '456', '789', ',0⌫']
const numberRow = '1234567890'
const latin = [numberRow, 'qwertyuiop', 'asdfghjkl', '⇧zxcvbnm⌫', 'Я .@']
const russian = [numberRow, 'йцукенгшщзх', 'фывапролджэ', '⇧ячсмитьбю⌫', 'Z .,']

let rows = latin
let isUpper = false
let isVisible = false
let closing: ReturnType<typeof setTimeout> | undefined

const panel = element('div', { className: 'keyboard', ariaHidden: 'true' })
// The field keeps the focus while its keys are tapped.
panel.addEventListener('mousedown', event => event.preventDefault())

function press(key: string) {
  if (key === '⇧') isUpper = !isUpper
  else if (key === 'Я') rows = russian
  else if (key === 'Z') rows = latin
  else if (key === '⌫') document.execCommand('delete')
  else document.execCommand('insertText', false, isUpper ? key.toUpperCase() : key)
  if (key !== '⇧') isUpper = false
  draw(document.activeElement)
}

const isForDigits = (field: Element | null) =>
  field instanceof HTMLInputElement &&
  (['tel', 'number'].includes(field.type) || ['numeric', 'decimal', 'tel'].includes(field.inputMode))

function draw(field: Element | null) {
  const keys = isForDigits(field) ? digits : rows
  const rowOf = (row: string) =>
    element('div', {}, ...[...row].map(key => button(isUpper ? key.toUpperCase() : key, () => press(key))))
  panel.replaceChildren(...keys.map(rowOf))
  for (const key of panel.querySelectorAll('button')) key.tabIndex = -1
}

/** What the client sees of the screen: the keyboard makes it smaller. */
class Viewport extends EventTarget {
  readonly #real = window.visualViewport

  constructor() {
    super()
    for (const type of ['resize', 'scroll']) {
      this.#real?.addEventListener(type, () => this.dispatchEvent(new Event(type)))
    }
  }
  get scale() {
    return this.#real?.scale ?? 1
  }
  get offsetTop() {
    return this.#real?.offsetTop ?? 0
  }
  get height() {
    return (this.#real?.height ?? window.innerHeight) - (isVisible ? panel.offsetHeight : 0)
  }
}
const viewport = new Viewport()

function tellHeight() {
  viewport.dispatchEvent(new Event('resize'))
  dispatchEvent(new Event('resize'))
}

function show(isShown: boolean) {
  if (isVisible === isShown) return
  dispatchEvent(new Event(isShown ? 'keyboardWillShow' : 'keyboardWillHide'))
  isVisible = isShown
  if (isShown) phoneLayer().append(panel)
  else panel.remove()
  tellHeight()
  dispatchEvent(new Event(isShown ? 'keyboardDidShow' : 'keyboardDidHide'))
}

const textTypes = ['text', 'tel', 'password', 'email', 'search', 'number', 'url']

const takesText = (target: EventTarget | null) =>
  (target instanceof HTMLTextAreaElement || (target instanceof HTMLInputElement && textTypes.includes(target.type))) &&
  !target.readOnly &&
  target.inputMode !== 'none'

/** Opens with the focus of a text field. The computer's own keyboard types as well. */
export function installKeyboard() {
  Object.defineProperty(window, 'visualViewport', { value: viewport })
  document.addEventListener('focusin', ({ target }) => {
    if (isOn('noKeyboard') || !takesText(target)) return
    clearTimeout(closing)
    const height = panel.offsetHeight
    draw(document.activeElement)
    // Letters take more rows than digits.
    if (isVisible && panel.offsetHeight !== height) tellHeight()
    show(true)
  })
  // Later, so that the button whose tap took the focus doesn't move away from under the finger.
  document.addEventListener('focusout', () => {
    clearTimeout(closing)
    closing = setTimeout(show, 200, false)
  })
}

export const keyboard: KeyboardPlugin = {
  get isVisible() {
    return isVisible
  },
  hide: () => show(false),
}
