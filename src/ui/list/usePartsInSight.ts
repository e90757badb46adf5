import { type RefObject, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { flushSync } from 'react-dom'

/** The parts to draw, and the height of what is left out before and behind them. */
interface Sight {
  readonly count: number
  readonly first: number
  readonly end: number
  readonly before: number
  readonly after: number
}

/** Scrolling less than this brings nothing new near. */
const leastStep = 150

/**
 * Which of many parts of a list lie within a screen's height of what is in sight. The parts are the `<ul>`s in the
 * element of `list`; it may be scrolled by anything around it. A few parts are always drawn as they are.
 */
export function usePartsInSight(list: RefObject<HTMLElement | null>, count: number, fewParts: number): Sight {
  const [sight, setSight] = useState<Sight>({ count: 0, first: 0, end: fewParts, before: 0, after: 0 })
  const heights = useRef(new Map<number, number>())
  /** A guess for parts that were never drawn. It stays the same, or the list would jump with each new one. */
  const usualHeight = useRef(0)
  const lastTop = useRef(0)
  const isLong = count > fewParts

  const look = useEffectEvent(() => {
    const box = list.current?.getBoundingClientRect()
    // In a folded block nothing has a height.
    if (!box?.height) return
    if (sight.count === count && Math.abs(box.top - lastTop.current) < leastStep) return
    lastTop.current = box.top

    const drawn = [...(list.current?.querySelectorAll(':scope > ul') ?? [])]
    for (const [index, part] of drawn.entries()) {
      heights.current.set(sight.first + index, part.getBoundingClientRect().height)
    }
    usualHeight.current ||= box.height / drawn.length

    const screen = innerHeight
    let [first, end, before, after, place] = [0, 0, 0, 0, box.top]
    for (let part = 0; part < count; part++) {
      const height = heights.current.get(part) ?? usualHeight.current
      if (place + height < -screen) {
        first = part + 1
        before += height
      } else if (place < 2 * screen) end = part + 1
      else after += height
      place += height
    }
    if (sight.count === count && sight.first === first && sight.end === end) return
    setSight({ count, first, end, before, after })
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies: looks again when there are more parts or fewer
  useLayoutEffect(() => {
    if (!isLong) return
    look()
    const listeners = new AbortController()
    const options = { capture: true, passive: true, signal: listeners.signal }
    // Within the same frame: after a jump there would be nothing to see until the next one.
    const lookAtOnce = () => flushSync(() => look())
    document.addEventListener('scroll', lookAtOnce, options)
    window.addEventListener('resize', lookAtOnce, options)
    return () => listeners.abort()
  }, [isLong, count])

  return isLong ? sight : { count, first: 0, end: count, before: 0, after: 0 }
}
