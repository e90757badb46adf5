import { type RefObject, useEffect, useRef, useState } from 'react'

/** Whether the element with the ref `place` has come into sight. Once true, it stays true. */
export function useFirstSight(): readonly [place: RefObject<HTMLDivElement | null>, isSeen: boolean] {
  const place = useRef<HTMLDivElement>(null)
  const [isSeen, setSeen] = useState(false)
  useEffect(() => {
    const sight = new IntersectionObserver(
      entries => {
        if (!entries.some(({ isIntersecting }) => isIntersecting)) return
        sight.disconnect()
        setSeen(true)
      },
      // What only touches the lower edge is not in sight.
      { rootMargin: '0px 0px -1px' },
    )
    if (place.current) sight.observe(place.current)
    return () => sight.disconnect()
  }, [])
  return [place, isSeen]
}
