/** In milliseconds: a press that begins so soon after another one may be the second half of a double click. */
const doubleClickTime = 500

/** In pixels: how far apart the two taps of a finger may land. */
const doubleTapReach = 20

const controls = 'a[href], button, input, select, textarea, label'

interface Press {
  readonly time: number
  readonly x: number
  readonly y: number
  /** All controls that the page had when the press began, and what lay under the finger and around it. */
  readonly known: ReadonlySet<Element>
  readonly near: readonly Element[]
  readonly layer: Element | null
}

const layerOf = (element: Element) => element.closest('body > *')
const nameOf = (control: Element) => control.getAttribute('aria-label') || control.textContent

/** What a press on the element works: the button around an icon, the tick of a label. */
function controlOf(element: Element): Element {
  const control = element.closest(controls)
  return control instanceof HTMLLabelElement ? (control.control ?? control) : (control ?? element)
}

function pressAt({ timeStamp: time, clientX: x, clientY: y, target }: MouseEvent): Press {
  const steps = [-doubleTapReach, 0, doubleTapReach]
  const around = steps.flatMap(right => steps.map(down => document.elementFromPoint(x + right, y + down)))
  return {
    time,
    x,
    y,
    known: new Set(document.querySelectorAll(controls)),
    near: around.filter(element => element !== null).map(controlOf),
    layer: target instanceof Element ? layerOf(target) : null,
  }
}

/** Whether the control was there when the press began. It may have been drawn anew since, as a calendar's arrow is. */
function wasThere(control: Element, { known, near, layer }: Press): boolean {
  if (near.some(element => control.contains(element))) return true
  const isSame = (old: Element) =>
    !old.isConnected && old.tagName === control.tagName && nameOf(old) !== '' && nameOf(old) === nameOf(control)
  return !known.has(control) && layerOf(control) === layer && near.some(isSame)
}

/**
 * The second half of a double click would hit what the first half has opened: close the window again, or answer a
 * question that nobody has read. So a press only works what was there when it began, or when the first of two began.
 */
export function ignoreHalvesOfDoubleClicks() {
  let press: Press | undefined
  let isMouse = false

  const isSoon = ({ timeStamp }: Event) => press !== undefined && timeStamp - press.time < doubleClickTime
  const isClose = ({ clientX, clientY }: MouseEvent) =>
    press !== undefined && Math.hypot(clientX - press.x, clientY - press.y) < doubleTapReach

  function drop(event: MouseEvent) {
    const { target } = event
    if (!press || !(target instanceof Element) || wasThere(controlOf(target), press)) return
    event.preventDefault()
    event.stopImmediatePropagation()
  }

  window.addEventListener(
    'pointerdown',
    event => {
      isMouse = event.pointerType === 'mouse'
      if (!isMouse && !(isSoon(event) && isClose(event))) press = pressAt(event)
    },
    true,
  )
  window.addEventListener(
    'mousedown',
    event => {
      // The browser counts the clicks of a mouse by the customer's own settings. For fingers it can't be relied on.
      if (isMouse && !(isSoon(event) && event.detail > 1)) press = pressAt(event)
      // Otherwise the window that has just opened would lose the focus.
      drop(event)
    },
    true,
  )
  window.addEventListener(
    'click',
    event => {
      // Keys, screen readers and code click without a press.
      if (event.detail > 0) drop(event)
    },
    true,
  )
}
