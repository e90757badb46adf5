import { mergeClasses } from '@/core/utils/classNames'
import { keepFirstStep } from './browserSteps'
import { keyboardShortcuts } from './keyboardShortcuts'

/**
 * A window, sheet or dialog over the page, in its own element at the end of the body. Layers are in the order of their
 * opening, but a dialog stays above windows that open after it. Only the topmost can be used: it has the focus, Escape
 * and the phone's back key. What else is in the body stays usable: the on-screen keyboard, but also the bank's chat and
 * the bar of a password manager.
 */
export interface Layer {
  readonly host: HTMLElement
  /** The element that had the focus when the layer opened, and the layer that contains it. */
  readonly opener: Element | null
  readonly openedFrom: Layer | undefined
}

/** The class of the root element while a layer covers the page, which then can't be scrolled. */
export const coveredClass = 'ryx-modal-opened'
const dialogClass = 'ryx-layer--dialog'

/** What a layer answers that only its own buttons close. */
export const staysOpen = 'staysOpen'
type Dismiss = (event: object) => unknown

const layers = new Map<Element, { readonly layer: Layer; readonly dismiss: Dismiss }>()

const topHost = () =>
  [...document.body.children].filter(child => layers.has(child) && !child.hasAttribute('hidden')).at(-1)

export const hasLayers = (): boolean => topHost() !== undefined

/** Called for the browser's Back, the phone's back key and Escape. Returns false if there is no layer over the page. */
export function dismissTopLayer(event: object = {}): boolean | typeof staysOpen {
  const top = topHost()
  return top !== undefined && (layers.get(top)?.dismiss(event) === staysOpen ? staysOpen : true)
}

export function createLayer(isDialog: boolean): Layer {
  const host = document.createElement('div')
  host.className = mergeClasses('ryx-layer', isDialog && dialogClass)
  host.addEventListener('keydown', holdFocus)
  const opener = document.activeElement
  const openedFrom = [...layers.values()].find(({ layer }) => layer.host.contains(opener))?.layer
  return { host, opener, openedFrom }
}

/** Returns a function that removes the layer and gives the focus back. */
export function openLayer(layer: Layer, dismiss: Dismiss): () => void {
  const { host } = layer
  const dialog = host.classList.contains(dialogClass) ? null : document.querySelector(`body > .${dialogClass}`)
  document.body.insertBefore(host, dialog)
  layers.set(host, { layer, dismiss })
  keepFirstStep()
  const { ESCAPE } = keyboardShortcuts.TYPE
  const shortcut = keyboardShortcuts.register(ESCAPE, () => dismissTopLayer(), { stack: true })
  // Removing a focused element, as when the code gives way to the result, would move the focus out of the window.
  const focusKeeper = new MutationObserver(() => {
    if (hasNoFocus()) ifFocusIsLost(() => host === topHost() && focusLayer(layer))
  })
  focusKeeper.observe(host, { childList: true, subtree: true })
  coverPage()
  return () => {
    focusKeeper.disconnect()
    keyboardShortcuts.unregister(shortcut)
    layers.delete(host)
    host.remove()
    coverPage()
    ifFocusIsLost(() => giveFocusBack(layer))
  }
}

/** An element that was disabled may keep the focus, but hears no keys. */
const hasNoFocus = () => document.activeElement?.matches('body, :disabled') ?? true

/**
 * Waits for what takes the focus next, such as a window that opens. Also while a click moves it from one field to another,
 * no element has it for a moment: who took it then would get what the customer types.
 */
export const ifFocusIsLost = (run: () => void) => void setTimeout(() => hasNoFocus() && run())

export function focusLayer({ host }: Layer) {
  host.querySelector<HTMLElement>('[data-focus-first]')?.focus({ preventScroll: true })
}

/** Hides the layer without removing it, so that typed values stay. */
export function hideLayer({ host }: Layer, hidden: boolean) {
  if (host.hidden === hidden) return
  host.hidden = hidden
  coverPage()
}

const focusable = ':is(a[href], button, input, select, textarea, [tabindex="0"]):not(:disabled)'

/** Keeps the Tab key inside the window: from the last element it leads to the first, and back. */
function holdFocus(this: HTMLElement, event: KeyboardEvent) {
  if (event.key !== 'Tab') return
  const stops = [...this.querySelectorAll<HTMLElement>(focusable)].filter(stop => stop.getClientRects().length > 0)
  if (event.shiftKey) stops.reverse()
  const next = stops[0]
  const edge = stops.at(-1)
  // At first the window itself has the focus, and Shift+Tab would lead out of it.
  const isOnWindow = event.shiftKey && event.target instanceof HTMLElement && event.target.tabIndex < 0
  if (next && event.target !== edge && !isOnWindow) return
  event.preventDefault()
  next?.focus()
}

function giveFocusBack({ opener, openedFrom }: Layer) {
  if (opener instanceof HTMLElement && takesFocus(opener)) focusWhileItStays(opener)
  else if (openedFrom) giveFocusBack(openedFrom)
  else focusContent()
}

/** What was pressed may be disabled by now, or the page may have changed. */
function takesFocus(element: HTMLElement): boolean {
  element.focus({ preventScroll: true })
  return document.activeElement === element && !hasNoFocus()
}

/** An offer that was refused goes a moment later, when the bank has answered. */
function focusWhileItStays(opener: HTMLElement) {
  const keeper = new MutationObserver(() => {
    if (document.activeElement === opener && !hasNoFocus()) return
    keeper.disconnect()
    ifFocusIsLost(focusContent)
  })
  keeper.observe(document.body, { childList: true, subtree: true, attributeFilter: ['disabled'] })
}

/** Whoever uses keys or a screen reader goes on in the open window or in the page's content, not above its menus. */
function focusContent() {
  const host = topHost()
  const top = host && layers.get(host)
  if (top) focusLayer(top.layer)
  else document.querySelector('main')?.focus({ preventScroll: true })
}

/** Clicks fall through what is inert, so one into the bank's chat would close the window behind it. */
const ownElements = 'body > :is(#application, .ryx-layer, .ryx-popup-layer)'

function coverPage() {
  const top = topHost()
  let isCovered = top !== undefined
  for (const element of document.querySelectorAll(ownElements)) {
    if (element === top) isCovered = false
    element.toggleAttribute('inert', isCovered)
  }
  const { documentElement } = document
  const wasCovered = documentElement.classList.contains(coveredClass)
  if (wasCovered === (top !== undefined)) return
  // Keeps the space of the scroll bar, or the page would jump aside.
  const hasScrollBar = window.innerWidth > documentElement.clientWidth
  documentElement.classList.toggle(`${coveredClass}--with-bar`, !wasCovered && hasScrollBar)
  documentElement.classList.toggle(coveredClass, !wasCovered)
}

/** Keeps the height that the phone's keyboard covers in the CSS variable `--keyboard`. */
export function followKeyboard() {
  const viewport = window.visualViewport
  if (!viewport) return
  const measure = () => {
    // Zooming in makes the viewport smaller too.
    const covered = viewport.scale === 1 ? window.innerHeight - viewport.height - viewport.offsetTop : 0
    document.documentElement.style.setProperty('--keyboard', `${Math.max(0, Math.round(covered))}px`)
  }
  viewport.addEventListener('resize', measure)
  viewport.addEventListener('scroll', measure)
}
