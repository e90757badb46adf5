import { mergeClasses } from '@/core/utils/classNames'
import { keyboardShortcuts } from './keyboardShortcuts'

/**
 * Windows, sheets and dialogs lie over the page in the order of their opening, each in an element of its own at the
 * end of the body; a dialog's question stays above windows that open after it. Only the topmost can be used: it has
 * the focus, Escape and the phone's back key. Things that must stay usable over all of them, such as the on-screen
 * keyboard, stand in a child of the body marked `data-above-layers`.
 */
export interface Layer {
  readonly host: HTMLElement
  /** What had the focus when it opened, and the layer that this stood in. */
  readonly opener: Element | null
  readonly openedFrom: Layer | undefined
}

/** On the page's root while it can't be scrolled. */
export const coveredClass = 'ryx-modal-opened'
const dialogClass = 'ryx-layer--dialog'

const layers = new Map<Element, { readonly layer: Layer; readonly dismiss: (event: object) => void }>()

const topHost = () =>
  [...document.body.children].filter(child => layers.has(child) && !child.hasAttribute('hidden')).at(-1)

/** The phone's back key and Escape: false when nothing lies over the page. */
export function dismissTopLayer(event: object = {}): boolean {
  const top = topHost()
  if (top) layers.get(top)?.dismiss(event)
  return top !== undefined
}

export function createLayer(isDialog: boolean): Layer {
  const host = document.createElement('div')
  host.className = mergeClasses('ryx-layer', isDialog && dialogClass)
  host.addEventListener('keydown', holdFocus)
  const opener = document.activeElement
  const openedFrom = [...layers.values()].find(({ layer }) => layer.host.contains(opener))?.layer
  return { host, opener, openedFrom }
}

/** Returns what takes the layer away again and gives the focus back. */
export function openLayer(layer: Layer, dismiss: (event: object) => void): () => void {
  const { host } = layer
  const dialog = host.classList.contains(dialogClass) ? null : document.querySelector(`body > .${dialogClass}`)
  document.body.insertBefore(host, dialog)
  layers.set(host, { layer, dismiss })
  const { ESCAPE } = keyboardShortcuts.TYPE
  const shortcut = keyboardShortcuts.register(ESCAPE, () => dismissTopLayer(), { stack: true })
  // A step that goes, such as the code before the result, would take the focus out of the window with it.
  const steps = new MutationObserver(() => {
    if (document.activeElement === document.body && host === topHost()) focusLayer(layer)
  })
  steps.observe(host, { childList: true, subtree: true })
  coverPage()
  return () => {
    steps.disconnect()
    keyboardShortcuts.unregister(shortcut)
    layers.delete(host)
    host.remove()
    coverPage()
    // Later, so that whatever opens next may take the focus first.
    queueMicrotask(() => {
      if (document.activeElement === document.body) giveFocusBack(layer)
    })
  }
}

export function focusLayer({ host }: Layer) {
  host.querySelector<HTMLElement>('[data-focus-first]')?.focus({ preventScroll: true })
}

/** A hidden layer keeps what was typed into it. */
export function hideLayer({ host }: Layer, hidden: boolean) {
  if (host.hidden === hidden) return
  host.hidden = hidden
  coverPage()
}

const focusable = ':is(a[href], button, input, select, textarea, [tabindex="0"]):not(:disabled)'

/** From the last thing in a window the Tab key leads to the first, not out of it. */
function holdFocus(this: HTMLElement, event: KeyboardEvent) {
  if (event.key !== 'Tab') return
  const stops = [...this.querySelectorAll<HTMLElement>(focusable)].filter(stop => stop.getClientRects().length > 0)
  const [edge, next] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]]
  // The window itself has the focus at first, and stands before everything in it.
  const isBeforeAll = event.shiftKey && event.target instanceof HTMLElement && event.target.tabIndex < 0
  if (next && event.target !== edge && !isBeforeAll) return
  event.preventDefault()
  next?.focus()
}

function giveFocusBack({ opener, openedFrom }: Layer) {
  if (opener instanceof HTMLElement && opener.isConnected) opener.focus({ preventScroll: true })
  else if (openedFrom) giveFocusBack(openedFrom)
  // The page has changed under it, and could not take the focus then.
  else document.querySelector('main')?.focus({ preventScroll: true })
}

function coverPage() {
  const top = topHost()
  let isCovered = top !== undefined
  for (const element of document.body.children) {
    if (element === top) isCovered = false
    element.toggleAttribute('inert', isCovered && !element.hasAttribute('data-above-layers'))
  }
  const { documentElement } = document
  const wasCovered = documentElement.classList.contains(coveredClass)
  if (wasCovered === (top !== undefined)) return
  // The place of the scroll bar stays, or the page would jump aside.
  const hasScrollBar = window.innerWidth > documentElement.clientWidth
  documentElement.classList.toggle(`${coveredClass}--with-bar`, !wasCovered && hasScrollBar)
  documentElement.classList.toggle(coveredClass, !wasCovered)
}

/** Keeps the height that the phone's keyboard takes from the page in the variable `--keyboard`. */
export function followKeyboard() {
  const viewport = window.visualViewport
  if (!viewport) return
  const measure = () => {
    // A page that the customer has enlarged has a smaller viewport too.
    const taken = viewport.scale === 1 ? window.innerHeight - viewport.height - viewport.offsetTop : 0
    document.documentElement.style.setProperty('--keyboard', `${Math.max(0, Math.round(taken))}px`)
  }
  viewport.addEventListener('resize', measure)
  viewport.addEventListener('scroll', measure)
}
