import { type TouchEvent, useRef } from 'react'

interface Touched {
  readonly x: number
  readonly y: number
  readonly isPull?: boolean
  /** The value under the finger, until it is known whether the finger pulls or scrolls. */
  readonly value?: number
}

const slack = 6

/**
 * The browser moves a slider as soon as a finger touches it, also to scroll the page. The returned props and `follow`,
 * which gets the slider's values, let only a tap and a sideways pull through to `report`.
 */
export function usePull(report: (value: number) => void) {
  const touched = useRef<Touched | 'scroll' | null>(null)

  const follow = (value: number) => {
    const { current } = touched
    if (current === 'scroll') return
    if (current && !current.isPull) touched.current = { ...current, value }
    else report(value)
  }
  const release = ({ value }: Touched) => {
    if (value !== undefined) report(value)
  }
  return {
    follow,
    touch: {
      onTouchStart({ touches }: TouchEvent) {
        const finger = touches.item(0)
        touched.current = finger && { x: finger.clientX, y: finger.clientY }
      },
      onTouchMove({ touches }: TouchEvent) {
        const finger = touches.item(0)
        const { current } = touched
        if (!finger || !current || current === 'scroll' || current.isPull) return
        const aside = Math.abs(finger.clientX - current.x)
        const along = Math.abs(finger.clientY - current.y)
        if (Math.max(aside, along) < slack) return
        touched.current = aside > along ? { ...current, isPull: true } : 'scroll'
        if (aside > along) release(current)
      },
      onTouchEnd() {
        const { current } = touched
        touched.current = null
        if (current && current !== 'scroll' && !current.isPull) release(current)
      },
      onTouchCancel() {
        touched.current = null
      },
    },
  }
}
