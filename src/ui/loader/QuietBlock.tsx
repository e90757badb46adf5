import { type ComponentType, useEffect, useState } from 'react'
import { useFirstSight } from './useFirstSight'

interface QuietBlockProps {
  readonly load: () => Promise<ComponentType>
  readonly className?: string
}

/**
 * A block that the page works without: its code is fetched once its place is in sight. If that fails, nothing is shown.
 */
export function QuietBlock({ load, className }: QuietBlockProps) {
  const [place, isSeen] = useFirstSight()
  const [Block, setBlock] = useState<ComponentType>()
  useEffect(() => {
    if (!isSeen) return
    load().then(
      loaded => setBlock(() => loaded),
      () => undefined,
    )
  }, [load, isSeen])
  return (
    <div ref={place} className={className}>
      {Block && <Block />}
    </div>
  )
}
