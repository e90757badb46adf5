import { useSyncExternalStore } from 'react'
import { appStore, getState } from '@/core/store/store'
import { allTextsLoaded, onTextsLoaded } from './dictionary'
import type { Locale } from './locale'

/** What every text on the screen depends on. */
interface ShownTexts {
  readonly locale: Locale
  readonly complete: boolean
}

let shown: ShownTexts | undefined
let unfollow = () => {}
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

/** A page holds hundreds of texts: one subscription to the store serves them all. */
function subscribe(listener: () => void) {
  if (listeners.size === 0) unfollow = follow()
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
    if (listeners.size === 0) unfollow()
  }
}

export const useShownTexts = (): ShownTexts => useSyncExternalStore(subscribe, current)
