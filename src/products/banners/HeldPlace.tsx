import { type CSSProperties, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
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

/** Keeps room for what comes later than the page, as much as it took the last time, so that the page doesn't jump. */
export function HeldPlace({ name, isWaiting, usualHeight, children }: HeldPlaceProps) {
  const place = useRef<HTMLDivElement>(null)
  const key = `placeHeight:${name}`
  const [minHeight, hold] = useState(() => {
    const height = localStore.get(key)
    return typeof height === 'number' ? height : usualHeight
  })

  useEffect(() => {
    if (isWaiting) return
    const timer = setTimeout(() => hold(undefined), drawingTime)
    return () => clearTimeout(timer)
  }, [isWaiting])

  useLayoutEffect(() => {
    const element = place.current
    if (minHeight !== undefined || !element) return
    const remember = () => void localStore.set(key, element.offsetHeight)
    remember()
    return remember
  }, [key, minHeight])

  return (
    <div ref={place} className="ryx-held-place" style={{ minHeight }}>
      {children}
    </div>
  )
}
