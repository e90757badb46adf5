import { givenAddress } from '@/core/address'
import { getState } from '@/core/store/store'
import { backButton } from '@/navigation/backButton'
import { canOpenPage } from '@/navigation/routeSelectors'
import { navigation } from '@/platform/navigation'
import { stepsActions } from '@/ui/steps/stepsSlice'

interface BackRule {
  /** The page that the route table sets. */
  readonly backRoute?: string | null | undefined
  /** Always opens the previous page, whatever it was. */
  readonly hasBackParams?: boolean | undefined
}

/** Opens the page to which the arrow in a page's header leads. */
export function goBackFromPage({ backRoute: usualRoute, hasBackParams }: BackRule) {
  const state = getState()
  const { steps, history, routing, app } = state
  const usual = givenAddress(usualRoute)
  // Before the sign-in some of these pages are closed: the news, for example, would lead back to the settings.
  const backRoute = usual && !app.userIsAuthorized && !canOpenPage(usual)(state) ? '/' : usual
  const { pathname } = routing.location
  const [, previous, ...earlier] = history.routerHistory

  if (hasBackParams) navigation.goBack()
  else if (steps.useInheader) stepsActions.setPrevStep()
  else if (backRoute && pathname.split('/').length === 2) navigation.move(backRoute)
  else if (previous?.pathname === pathname) {
    // The same page with another query does not count as the previous page.
    const other = earlier.find(page => page.pathname !== pathname)
    navigation.move(other ? givenAddress(other.pathname + other.search) : (backRoute ?? '/'))
  } else backButton.goBack({ fallback: backRoute ?? '/' })
}
