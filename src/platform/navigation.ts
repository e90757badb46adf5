import { type Address, givenAddress } from '@/core/address'
import { goStepBack } from './browserSteps'
import { AppLoader } from './loader/appLoader'
import { routerHistory } from './routerHistory'
import { transitionIndicators } from './transitionIndicators'
import { getQueryParamFromLocation, type InnerLocation } from './urlHelpers'

/** Moves between the pages from code. */
export const navigation = {
  move(path: Address) {
    const current = window.location.hash.slice(1)
    if (path !== '/' && path !== current) transitionIndicators.turnTrigger(true)
    routerHistory.push(path)
  },

  /** One step back from an address that only a window has. A page is left by `backButton.goBack`. */
  goBack: goStepBack,

  /** Changes the address without a new step in the history. */
  pushQuery: (pathname: Address, search: string) => routerHistory.replace(`${pathname}?${search.replace(/^\?/, '')}`),

  /** Takes off the address what has filled the page, without a new step in the history. */
  dropQuery() {
    const { pathname, search } = routerHistory.location
    if (search) navigation.pushQuery(givenAddress(pathname), '')
  },

  /** For a page that only leads to another one: that takes its place, so that no way back leads here. */
  redirect: (path: Address) => routerHistory.replace(path),

  /** Changes the address when the detail window of a page is closed. */
  goBackModal(location?: InnerLocation, modal?: { readonly isMainPage?: boolean }, force = false) {
    if (!location || !modal) return
    if (force) navigation.redirect('/main')
    else if (modal.isMainPage) navigation.goBack()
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

/** @public */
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
