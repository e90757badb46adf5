import { useSyncExternalStore } from 'react'
import { appStore, getState } from '@/core/store/store'
import { allTextsLoaded, onTextsLoaded } from './dictionary'
import type { Locale } from './locale'

/** The locale, and whether all texts are loaded. Every text on the screen depends on them. */
interface ShownTexts {
  readonly locale: Locale
  readonly complete: boolean
}

let shown: ShownTexts | undefined
let stopFollowing = () => {}
const listeners = new Set<() => void>()

function current(): ShownTexts {
  const { locale } = getState()
  const complete = allTextsLoaded()
  if (shown?.locale !== locale || shown.complete !== complete) shown = { locale, complete }
  return shown
}

function follow() {
  let last = current()
  const compare = () => {
    if (last === current()) return
    last = current()
    for (const listener of listeners) listener()
  }
  const stops = [appStore.subscribe(compare), onTextsLoaded(compare)]
  return () => {
    for (const stop of stops) stop()
  }
}

/** A page has hundreds of texts, so they all share one subscription to the store. */
function subscribe(listener: () => void) {
  if (listeners.size === 0) stopFollowing = follow()
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
    if (listeners.size === 0) stopFollowing()
  }
}

export const useShownTexts = (): ShownTexts => useSyncExternalStore(subscribe, current)
