import { type RefObject, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'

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

const sum = (heights: readonly number[]) => heights.reduce((total, height) => total + height, 0)

/**
 * Which of many parts of a list lie within a screen's height of what is in sight. The parts are the `<ul>`s in the
 * element of `list`; it may be scrolled by anything around it. A few parts are always drawn as they are.
 */
export function usePartsInSight(list: RefObject<HTMLElement | null>, count: number, fewParts: number): Sight {
  const [sight, setSight] = useState<Sight>({ count: 0, first: 0, end: fewParts, before: 0, after: 0 })
  const known = useRef(new Map<number, number>())
  const lookedFrom = useRef(Number.NaN)
  const isLong = count > fewParts

  const look = useEffectEvent(() => {
    const box = list.current?.getBoundingClientRect()
    // In a folded block nothing has a height.
    if (!box?.height) return
    const isSettled = sight.count === count && Math.abs(box.top - lookedFrom.current) < leastStep
    if (isSettled) return
    lookedFrom.current = box.top
    for (const [index, part] of [...(list.current?.querySelectorAll(':scope > ul') ?? [])].entries()) {
      known.current.set(sight.first + index, part.getBoundingClientRect().height)
    }
    const usual = sum([...known.current.values()]) / known.current.size
    const heights = Array.from({ length: count }, (_, part) => known.current.get(part) ?? usual)

    const screen = innerHeight
    let [first, end, place] = [0, 0, box.top]
    heights.forEach((height, part) => {
      if (place < 2 * screen) end = part + 1
      place += height
      if (place < -screen) first = part + 1
    })
    if (sight.count === count && sight.first === first && sight.end === end) return
    setSight({ count, first, end, before: sum(heights.slice(0, first)), after: sum(heights.slice(end)) })
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies: looks again when there are more parts or fewer
  useLayoutEffect(() => {
    if (!isLong) return
    look()
    const listeners = new AbortController()
    const options = { capture: true, passive: true, signal: listeners.signal }
    document.addEventListener('scroll', () => look(), options)
    window.addEventListener('resize', () => look(), options)
    return () => listeners.abort()
  }, [isLong, count])

  return isLong ? sight : { count, first: 0, end: count, before: 0, after: 0 }
}
