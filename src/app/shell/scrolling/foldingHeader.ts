/*
 * Lets the content of some pages slide over the lower block of their header and never leaves it
 * resting halfway after a touch. Scroll events set the direction and the sticked flag in the
 * header's state, and each restarts a short timer. When it runs out with no finger down, the page
 * slides to one of its two ends. useFoldingHeader ties this to a page's element and also slides it
 * back to the top on request.
 */
import { type RefObject, useEffect, useRef } from 'react'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import type { MenuRoute } from '@/navigation/types'
import { headerActions } from '@/platform/header/headerSlice'

const foldingPaths: ReadonlySet<string> = new Set([
  'cardsMobile',
  'depositsMobile',
  'accountsMobile',
  'creditsMobile',
  'analytics',
])

/** Pages whose content is pulled up over the lower part of their header. */
export const isFoldingPage = ({ path, headerConfig }: MenuRoute): boolean =>
  foldingPaths.has(path) && headerConfig !== undefined && !headerConfig.stickedOnInitial

/** If there is no scroll event for this long, the page has stopped. In milliseconds. */
const restTime = 120

function slideTo(page: HTMLElement, top: number) {
  const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
  page.scrollTo({ top, behavior: isCalm ? 'auto' : 'smooth' })
}

/** If the customer lets go halfway, the content continues in its direction: over the header, or back to its place. */
export function followFolding(page: HTMLElement): () => void {
  let last = page.scrollTop
  let isGoingUp = false
  let isHeld = false
  let rest: ReturnType<typeof setTimeout> | undefined

  // Read anew each time, because the header's block is registered in the state separately and may
  // change. Without a block it is 0, and then settle has nothing to do.
  const boundary = () => getState().header.bottomHeaderBlock?.clientHeight ?? 0

  const settle = () => {
    const top = page.scrollTop
    // The ends themselves count as settled. The slide started below sends scroll events and so
    // brings settle back, and this check ends that chain.
    if (isHeld || top <= 0 || top >= boundary()) return
    slideTo(page, isGoingUp ? boundary() : 0)
  }
  const settleSoon = () => {
    clearTimeout(rest)
    rest = setTimeout(settle, restTime)
  }

  const follow = () => {
    const top = page.scrollTop
    // An event without movement keeps the earlier direction. With a boundary of 100, moves to 90
    // and then 60 mean downwards, so the content returns to 0.
    if (top !== last) isGoingUp = top > last
    last = top
    const sticked = top > 0 && top >= boundary()
    if (sticked !== getState().header.sticked) headerActions.setSticked(sticked)
    settleSoon()
  }
  const hold = () => {
    isHeld = true
  }
  const release = () => {
    isHeld = false
    // The content may already stand still when the finger lifts, and then no scroll event would
    // start the timer.
    settleSoon()
  }

  page.addEventListener('scroll', follow, { passive: true })
  page.addEventListener('touchstart', hold, { passive: true })
  page.addEventListener('touchend', release)
  page.addEventListener('touchcancel', release)
  return () => {
    clearTimeout(rest)
    page.removeEventListener('scroll', follow)
    page.removeEventListener('touchstart', hold)
    page.removeEventListener('touchend', release)
    page.removeEventListener('touchcancel', release)
    if (getState().header.sticked) headerActions.setSticked(false)
  }
}

export function useFoldingHeader(page: RefObject<HTMLElement | null>, isFolding: boolean) {
  const resticked = useSelector(({ header }) => header.resticked)
  const lastWish = useRef(resticked)

  useEffect(() => {
    if (isFolding && page.current) return followFolding(page.current)
  }, [page, isFolding])

  useEffect(() => {
    // Only a change of the value is a wish, so mounting does not scroll. It is noted even on a
    // page that doesn't fold, so it isn't carried out later when folding begins.
    if (lastWish.current === resticked) return
    lastWish.current = resticked
    if (isFolding && page.current) slideTo(page.current, 0)
  }, [page, isFolding, resticked])
}
