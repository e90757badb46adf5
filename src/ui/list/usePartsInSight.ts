import { type RefObject, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { flushSync } from 'react-dom'

/** The parts to draw, and the height of the parts that are left out before and after them. */
interface Sight {
  readonly count: number
  readonly first: number
  readonly end: number
  readonly before: number
  readonly after: number
}

/** Scrolling by fewer pixels than this doesn't change which parts are drawn. */
const leastStep = 150

/**
 * Finds the parts of a list that are within a screen's height of the visible area. The parts are the `<ul>`s in the
 * element of `list`; any element around it may scroll. Up to `fewParts` parts are always drawn.
 */
export function usePartsInSight(list: RefObject<HTMLElement | null>, count: number, fewParts: number): Sight {
  const [sight, setSight] = useState<Sight>({ count: 0, first: 0, end: fewParts, before: 0, after: 0 })
  const heights = useRef(new Map<number, number>())
  /**
   * The assumed height of parts that were never drawn. It is computed once, or the list would jump with each new part.
   */
  const usualHeight = useRef(0)
  const lastTop = useRef(0)
  const isLong = count > fewParts

  const update = useEffectEvent(() => {
    const box = list.current?.getBoundingClientRect()
    // A folded block has no height.
    if (!box?.height) return
    if (sight.count === count && Math.abs(box.top - lastTop.current) < leastStep) return
    lastTop.current = box.top

    const drawn = [...(list.current?.querySelectorAll(':scope > ul') ?? [])]
    for (const [index, part] of drawn.entries()) {
      heights.current.set(sight.first + index, part.getBoundingClientRect().height)
    }
    usualHeight.current ||= box.height / drawn.length

    const screen = innerHeight
    let first = 0
    let end = 0
    let before = 0
    let after = 0
    let top = box.top
    for (let part = 0; part < count; part++) {
      const height = heights.current.get(part) ?? usualHeight.current
      if (top + height < -screen) {
        first = part + 1
        before += height
      } else if (top < 2 * screen) end = part + 1
      else after += height
      top += height
    }
    if (sight.count === count && sight.first === first && sight.end === end) return
    setSight({ count, first, end, before, after })
  })

  useLayoutEffect(() => {
    if (!isLong) return
    update()
    const listeners = new AbortController()
    const options = { capture: true, passive: true, signal: listeners.signal }
    // Draws in the same frame: after a jump the list would be blank until the next one.
    const updateAtOnce = () => flushSync(() => update())
    document.addEventListener('scroll', updateAtOnce, options)
    window.addEventListener('resize', updateAtOnce, options)
    // Paper doesn't scroll.
    const drawAll = () => flushSync(() => setSight({ count, first: 0, end: count, before: 0, after: 0 }))
    window.addEventListener('beforeprint', drawAll, options)
    const drawFew = () => {
      // The list hasn't moved, and `update` would leave it as it is.
      lastTop.current = Number.POSITIVE_INFINITY
      updateAtOnce()
    }
    window.addEventListener('afterprint', drawFew, options)
    return () => listeners.abort()
  }, [isLong, count])

  return isLong ? sight : { count, first: 0, end: count, before: 0, after: 0 }
}
