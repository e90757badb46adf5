import type { Address } from '@/core/address'
import { AppLoader } from './loader/appLoader'
import { routerHistory } from './routerAdapter'
import { transitionIndicators } from './transitionIndicators'
import { getQueryParamFromLocation, type InnerLocation } from './urlHelpers'

/** Moves between the pages from code. */
export const navigation = {
  move(path: Address) {
    const current = window.location.hash.slice(1)
    if (path !== '/' && path !== current) transitionIndicators.turnTrigger(true)
    routerHistory.push(path)
  },

  goBack: () => routerHistory.go(-1),

  /** Changes the address without a new step in the history. */
  pushQuery: (pathname: Address, search: string) => routerHistory.replace({ pathname, search }),

  /** Changes the address when the detail window of a page is closed. */
  goBackModal(location?: InnerLocation, modal?: { readonly isMainPage?: boolean }, force = false) {
    if (!location || !modal) return
    if (modal.isMainPage || force) navigation.move('/main')
    else if (getQueryParamFromLocation(location, 'item')) {
      navigation.goBack()
      AppLoader.finishPageLoading()
    }
  },

  reload: () => routerHistory.go(0),
}

interface LinkClickOptions {
  /** Keeps the browser from following the link itself. */
  readonly routePrevent?: boolean
}

export function linkClick(
  event: { preventDefault(): void },
  path?: Address,
  callback?: () => void,
  { routePrevent = false }: LinkClickOptions = {},
) {
  if (routePrevent) event.preventDefault()
  callback?.()
  if (path) navigation.move(path)
}
