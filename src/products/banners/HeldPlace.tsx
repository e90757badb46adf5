import { type CSSProperties, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { localStore } from '@/core/storage/localStore'
import './heldPlace.css'

interface HeldPlaceProps {
  /** By which its height is remembered. */
  readonly name: string
  /** What it holds may still be on its way. */
  readonly isWaiting: boolean
  /** For the first time on a device. */
  readonly usualHeight: CSSProperties['minHeight']
  readonly children: ReactNode
}

/** What has arrived is drawn by then. */
const drawingTime = 100

const heightKey = (name: string) => `placeHeight:${name}`

function knownHeight(name: string): number | undefined {
  const height = localStore.get(heightKey(name))
  return typeof height === 'number' ? height : undefined
}

/** Keeps room for what comes later than the page, as much as it took the last time, so that the page doesn't jump. */
export function HeldPlace({ name, isWaiting, usualHeight, children }: HeldPlaceProps) {
  const place = useRef<HTMLDivElement>(null)
  const [minHeight, hold] = useState(() => knownHeight(name) ?? usualHeight)

  useLayoutEffect(() => {
    if (isWaiting) {
      hold(knownHeight(name) ?? usualHeight)
      return
    }
    const timer = setTimeout(() => hold(undefined), drawingTime)
    return () => clearTimeout(timer)
  }, [isWaiting, name, usualHeight])

  useLayoutEffect(() => {
    const element = place.current
    if (minHeight !== undefined || !element) return
    const remember = () => {
      const height = element.offsetHeight
      localStore.set(heightKey(name), height === usualHeight ? undefined : height)
    }
    remember()
    return remember
  }, [name, minHeight, usualHeight])

  return (
    <div ref={place} className="ryx-held-place" style={{ minHeight }}>
      {children}
    </div>
  )
}
