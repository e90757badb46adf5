import { type MouseEvent, type PointerEvent, useRef } from 'react'

const clickTolerance = 10

/** Lets a mouse swipe like a finger. The click that ends a swipe doesn't reach the element under it. */
export function useMouseSwipe(onSwipe: (step: 1 | -1) => void) {
  const start = useRef<{ readonly x: number; readonly y: number }>(undefined)
  const isSwiping = useRef(false)
  return {
    onPointerDown({ pointerType, button, clientX, clientY }: PointerEvent) {
      isSwiping.current = false
      start.current = pointerType === 'mouse' && button === 0 ? { x: clientX, y: clientY } : undefined
    },
    onPointerMove({ buttons, clientX, clientY }: PointerEvent) {
      if (buttons === 0) start.current = undefined
      const { current } = start
      if (current && Math.max(Math.abs(clientX - current.x), Math.abs(clientY - current.y)) > clickTolerance) {
        isSwiping.current = true
      }
    },
    onPointerUp({ clientX }: PointerEvent) {
      const way = start.current ? clientX - start.current.x : 0
      start.current = undefined
      if (isSwiping.current && Math.abs(way) > clickTolerance) onSwipe(way < 0 ? 1 : -1)
    },
    onClickCapture(event: MouseEvent) {
      // A click by the keyboard has the detail 0 and never ends a swipe.
      if (!isSwiping.current || event.detail === 0) return
      isSwiping.current = false
      event.preventDefault()
      event.stopPropagation()
    },
    /** Otherwise the browser would drag the link or the picture. */
    onDragStart: (event: { preventDefault(): void }) => event.preventDefault(),
  }
}
