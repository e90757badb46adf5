import { type ComponentType, useEffect, useRef, useState } from 'react'

interface QuietBlockProps {
  readonly load: () => Promise<ComponentType>
  readonly className?: string
}

/** A block that nobody waits for: its code is fetched once its place is in sight, and it stays away if that fails. */
export function QuietBlock({ load, className }: QuietBlockProps) {
  const place = useRef<HTMLDivElement>(null)
  const [Block, setBlock] = useState<ComponentType>()
  useEffect(() => {
    const sight = new IntersectionObserver(
      entries => {
        if (!entries.some(({ isIntersecting }) => isIntersecting)) return
        sight.disconnect()
        load().then(
          loaded => setBlock(() => loaded),
          () => undefined,
        )
      },
      // What only touches the lower edge is not in sight.
      { rootMargin: '0px 0px -1px' },
    )
    if (place.current) sight.observe(place.current)
    return () => sight.disconnect()
  }, [load])
  return (
    <div ref={place} className={className}>
      {Block && <Block />}
    </div>
  )
}
