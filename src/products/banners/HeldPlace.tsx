import { type CSSProperties, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { localStore } from '@/core/storage/localStore'
import { mergeModifiers } from '@/core/utils/classNames'
import './heldPlace.css'

interface HeldPlaceProps {
  /** The name under which the height is stored. */
  readonly name: string
  /** The content may still be loading. */
  readonly isWaiting: boolean
  /** The height until the device has stored one. With "auto", what follows waits for the content. */
  readonly usualHeight: CSSProperties['minHeight']
  /** The content takes the whole height, as a card around a skeleton does. */
  readonly isFilled?: boolean
  readonly children: ReactNode
}

/** After this many milliseconds loaded content has been drawn. */
const drawingTime = 100

const heightKey = (name: string) => `placeHeight:${name}`

function knownHeight(name: string): number | undefined {
  const height = localStore.get(heightKey(name))
  return typeof height === 'number' ? height : undefined
}

/**
 * Reserves room for content that loads later than the page, so that the page doesn't jump: as much as it took last
 * time.
 */
export function HeldPlace({ name, isWaiting, usualHeight, isFilled = false, children }: HeldPlaceProps) {
  const place = useRef<HTMLDivElement>(null)
  const [minHeight, setMinHeight] = useState(() => knownHeight(name) ?? usualHeight)

  useLayoutEffect(() => {
    if (isWaiting) {
      setMinHeight(knownHeight(name) ?? usualHeight)
      return
    }
    const timer = setTimeout(() => setMinHeight(undefined), drawingTime)
    return () => clearTimeout(timer)
  }, [isWaiting, name, usualHeight])

  useLayoutEffect(() => {
    const element = place.current
    if (minHeight !== undefined || !element) return
    const remember = () => {
      // A page out of sight has no heights.
      const height = element.childElementCount === 0 ? 0 : element.offsetHeight || undefined
      localStore.set(heightKey(name), height === usualHeight ? undefined : height)
    }
    remember()
    return remember
  }, [name, minHeight, usualHeight])

  const isOpenEnded = minHeight === 'auto'
  return (
    <div
      ref={place}
      className={mergeModifiers('ryx-held-place', isFilled && 'filled', isWaiting && isOpenEnded && 'open-ended')}
      style={isOpenEnded ? undefined : { minHeight }}
      hidden={isWaiting && minHeight === 0}
    >
      {children}
    </div>
  )
}
