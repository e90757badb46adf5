/** In milliseconds: a press that begins so soon after another one may be the second half of a double click. */
const doubleClickTime = 500

/** In pixels: how far apart the two taps of a finger may land. */
const doubleTapReach = 20

const controls = 'a[href], button, input, select, textarea, label'

/** What could be pressed at a place, and all controls that the page had. */
interface Spot {
  readonly known: WeakSet<Element>
  readonly near: readonly Element[]
  readonly layer: Element | null
}

interface Tap {
  readonly time: number
  readonly x: number
  readonly y: number
  readonly spot: Spot
  /** The tap just before it at this place. */
  readonly former: Tap | undefined
  /** A finger that scrolls, or stops what is scrolling, clicks nothing. */
  hasClicked: boolean
}

const layerOf = (element: Element) => element.closest('body > *')
const nameOf = (control: Element) => control.getAttribute('aria-label') || control.textContent

/** What a press on the element works: the button around an icon, the tick of a label. */
function controlOf(element: Element): Element {
  const control = element.closest(controls)
  return control instanceof HTMLLabelElement ? (control.control ?? control) : (control ?? element)
}

function spotOf({ clientX: x, clientY: y, target }: MouseEvent): Spot {
  const steps = [-doubleTapReach, 0, doubleTapReach]
  const around = steps.flatMap(right => steps.map(down => document.elementFromPoint(x + right, y + down)))
  return {
    known: new WeakSet(document.querySelectorAll(controls)),
    near: around.filter(element => element !== null).map(controlOf),
    layer: target instanceof Element ? layerOf(target) : null,
  }
}

/** Whether the control could be pressed there. It may have been drawn anew since, as a calendar's arrow is. */
function wasThere(control: Element, { known, near, layer }: Spot): boolean {
  if (near.some(element => control.contains(element))) return true
  const isSame = (old: Element) =>
    !old.isConnected && old.tagName === control.tagName && nameOf(old) !== '' && nameOf(old) === nameOf(control)
  return !known.has(control) && layerOf(control) === layer && near.some(isSame)
}

function isSoonAndClose({ timeStamp, clientX, clientY }: MouseEvent, { time, x, y }: Tap): boolean {
  const since = timeStamp - time
  return since >= 0 && since < doubleClickTime && Math.hypot(clientX - x, clientY - y) < doubleTapReach
}

/**
 * The second half of a double click would hit what the first half has opened: close the window again, or answer a
 * question that nobody has read. So it only works what could be pressed there when the first half began. Every other
 * click counts: those of keys, of screen readers and of code, and whatever may be a first one.
 */
export function ignoreHalvesOfDoubleClicks() {
  let isMouse = false
  let clicked: Spot | undefined
  // The newest first. A busy page hears of the next taps before the click of the first.
  let taps: readonly Tap[] = []

  const tapOf = (event: MouseEvent) => taps.find(tap => isSoonAndClose(event, tap))

  /** What the first half has found, if the event belongs to a later one. */
  function findFirstHalf(event: MouseEvent): Spot | undefined {
    // The browser counts the clicks of a mouse by the customer's own settings. For fingers it can't be relied on.
    if (isMouse) return event.detail > 1 ? clicked : undefined
    let first: Tap | undefined
    for (let tap = tapOf(event)?.former; tap?.hasClicked; tap = tap.former) first = tap
    return first?.spot
  }

  function drop(event: MouseEvent) {
    const firstHalf = findFirstHalf(event)
    if (!firstHalf || !(event.target instanceof Element) || wasThere(controlOf(event.target), firstHalf)) return
    event.preventDefault()
    event.stopImmediatePropagation()
  }

  window.addEventListener(
    'pointerdown',
    event => {
      isMouse = event.pointerType === 'mouse'
      if (isMouse) return
      const { timeStamp: time, clientX: x, clientY: y } = event
      const former = taps[0] && isSoonAndClose(event, taps[0]) ? taps[0] : undefined
      const tap = { time, x, y, spot: spotOf(event), former, hasClicked: false }
      taps = [tap, ...taps.filter(earlier => time - earlier.time < 2 * doubleClickTime)]
    },
    true,
  )
  // The keys of the PIN work as soon as they are touched, and prevent the click.
  window.addEventListener(
    'touchstart',
    event => {
      if (event.defaultPrevented && taps[0]) taps[0].hasClicked = true
    },
    { passive: true },
  )
  // What has scrolled under the mouse since was not there before.
  window.addEventListener(
    'wheel',
    () => {
      clicked = undefined
    },
    { capture: true, passive: true },
  )
  window.addEventListener(
    'mousedown',
    event => {
      if (isMouse && event.detail < 2) clicked = spotOf(event)
      // Otherwise the window that has just opened would lose the focus.
      drop(event)
    },
    true,
  )
  window.addEventListener(
    'click',
    event => {
      drop(event)
      const tap = isMouse ? undefined : tapOf(event)
      if (tap) tap.hasClicked = true
    },
    true,
  )
}
