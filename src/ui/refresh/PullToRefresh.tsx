import { createContext, type HTMLAttributes, type ReactNode, use, useEffect, useEffectEvent, useRef } from 'react'
import { createPortal } from 'react-dom'
import { mergeClasses } from '@/core/utils/classNames'
import { ArrowDownIcon } from '@/icons/controls/ArrowDownIcon'
import { ReloadIcon } from '@/icons/controls/ReloadIcon'
import './PullToRefresh.css'

/** The frame's element above all blocks of the page, where the gap opens. */
export const PullPlace = createContext<HTMLElement | null>(null)

interface PullToRefreshProps extends HTMLAttributes<HTMLDivElement> {
  /** Has to call `done` at the end of the refresh. */
  readonly onRefresh: (done: () => void) => void
  readonly resistance?: number
  /** A pull beyond this distance refreshes the page. */
  readonly distThreshold?: number
  readonly distMax?: number
  /** The height of the indicator during the refresh. */
  readonly distReload?: number
  /** Replaces the arrow in the indicator. */
  readonly loadingEl?: ReactNode
}

type Status = 'pending' | 'pulling' | 'releasing' | 'refreshing'

const indicatorClass = 'ryx-ptr__indicator'

/** A page can be pulled only while it and the touched lists inside it are scrolled to the top. */
function canPull(scroller: Element, target: EventTarget | null): boolean {
  if (scroller.scrollTop > 0) return false
  for (let element = target instanceof Element ? target : null; element && element !== scroller; ) {
    if (element.scrollTop > 0) return false
    element = element.parentElement
  }
  return true
}

/** Lets the customer drag the page down to refresh it. The page is the scrolling element `.ryx-content-wrapper`. */
export function PullToRefresh({
  onRefresh,
  resistance = 3.5,
  distThreshold = 50,
  distMax = 60,
  distReload = 50,
  loadingEl,
  className,
  children,
  ...attributes
}: PullToRefreshProps) {
  const place = use(PullPlace)
  const indicator = useRef<HTMLDivElement>(null)
  const pull = useRef<{ status: Status; start?: Touch | undefined }>({ status: 'pending' })

  /** Changes the element directly, without React, to keep up with the finger. */
  const show = (status: Status, height: number) => {
    pull.current.status = status
    if (!indicator.current) return
    indicator.current.className = mergeClasses(indicatorClass, status !== 'pending' && `${indicatorClass}--${status}`)
    indicator.current.style.minHeight = `${height}px`
  }

  const move = useEffectEvent((scroller: Element, event: TouchEvent) => {
    const { status, start } = pull.current
    const [touch] = event.touches
    if (!start || !touch) {
      if (canPull(scroller, event.target)) pull.current.start = touch
      return
    }
    const distance = touch.screenY - start.screenY
    // Movements sideways or up scroll the page.
    if (distance <= Math.abs(touch.screenX - start.screenX) || !event.cancelable) return
    if (status === 'refreshing') {
      if (canPull(scroller, event.target)) event.preventDefault()
      return
    }
    event.preventDefault()
    const resisted = Math.min(1, distance / distThreshold / resistance) * Math.min(distMax, distance)
    show(resisted > distThreshold ? 'releasing' : 'pulling', resisted)
  })

  const end = useEffectEvent(() => {
    const { status } = pull.current
    pull.current.start = undefined
    if (status === 'releasing') {
      show('refreshing', distReload)
      onRefresh(() => show('pending', 0))
    } else if (status !== 'refreshing') show('pending', 0)
  })

  useEffect(() => {
    const scroller = indicator.current?.closest<HTMLElement>('.ryx-content-wrapper')
    if (!scroller) return
    const listeners = new AbortController()
    const { signal } = listeners
    const follow = (event: TouchEvent) => move(scroller, event)
    scroller.addEventListener('touchstart', follow, { passive: true, signal })
    scroller.addEventListener('touchmove', follow, { passive: false, signal })
    scroller.addEventListener('touchend', () => end(), { signal })
    scroller.addEventListener('touchcancel', () => end(), { signal })
    return () => listeners.abort()
  }, [])

  const gap = (
    <div ref={indicator} className={indicatorClass}>
      {loadingEl ?? (
        <>
          <ArrowDownIcon className="ryx-ptr__arrow" />
          <ReloadIcon className="ryx-ptr__reload" />
        </>
      )}
    </div>
  )
  return (
    <div {...attributes} className={mergeClasses('ryx-ptr', className)}>
      {place ? createPortal(gap, place) : gap}
      {children}
    </div>
  )
}
