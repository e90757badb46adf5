import { type Address, givenAddress } from '@/core/address'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { followBack, goPageBack } from '@/platform/browserSteps'
import { device } from '@/platform/device/device'
import { confirmSignOut } from '@/platform/dialogs/confirmSignOut'
import { popupService } from '@/platform/dialogs/popupService'
import { dismissTopLayer, hasLayers, staysOpen } from '@/platform/layers'
import { sideMenuActions } from '@/platform/menus/sideMenuSlice'
import { navigation } from '@/platform/navigation'
import { transitionIndicators } from '@/platform/transitionIndicators'
import { isCashOffPageSelector, navigateBack } from './financePage'
import { allRoutesSelector, canOpenPage, matchesPattern, routeSelectors } from './routeSelectors'
import { hasStepBack, takeStepBack } from './stepBack'

interface BackOptions {
  /** "backbutton" for the phone's own key. */
  readonly event?: unknown
  /** The page to open if there is none before this one, in place of the one that the route table sets. */
  readonly fallback?: Address | undefined
}

const phoneKey = 'backbutton'
/** Some phones report one press twice. */
const pressTime = 500

let lastPress = Number.NEGATIVE_INFINITY

function isRepeated(): boolean {
  const now = performance.now()
  if (now - lastPress < pressTime) return true
  lastPress = now
  return false
}

async function confirmExit() {
  const answer = popupService.showConfirm({ text: localize('user/exit'), confirm: localize('common/exit') })
  if (await answer.catch(() => false)) device.exit()
}

/** The page that the route table sets. Before the sign-in some are closed: the news would lead to the settings. */
function usualPageBefore(state: RootState): Address {
  const header = routeSelectors.currentRoute(state)?.headerConfig?.middleComponent
  const address = givenAddress(header?.props?.backRoute)
  return address && canOpenPage(address)(state) ? address : '/'
}

function leavePage({ event, fallback }: BackOptions) {
  const state = getState()
  const isKey = event === phoneKey
  if (isKey && device.isMobile() && !state.app.userIsAuthorized && device.isNative()) {
    void confirmExit()
  } else if (device.isMobile() && routeSelectors.isMainPage(state)) {
    void (isKey ? confirmExit() : confirmSignOut())
  } else {
    transitionIndicators.turnTrigger(true)
    goPageBack(() => navigation.redirect(fallback ?? usualPageBefore(state)))
  }
}

function stepBack(options: BackOptions) {
  const state = getState()
  if (state.mobileMenu.isOpen) return sideMenuActions.closeMenu()
  if (takeStepBack()) return
  const moduleStep = navigateBack(state)
  if (!moduleStep) return leavePage(options)
  const goOn = (hasSteppedBack: unknown) => {
    if (hasSteppedBack !== true) leavePage(options)
  }
  void moduleStep.catch(() => false).then(goOn)
}

/** First closes what is open over the page. `preventDefault` keeps the phone from leaving the client by itself. */
function pressKey(event: Event) {
  event.preventDefault()
  if (isRepeated()) return
  const layer = dismissTopLayer(event)
  if (!layer) stepBack({ event: phoneKey })
  else if (layer === staysOpen && !takeStepBack()) void confirmExit()
}

/** The browser's Back, and the swipe that does the same, when something on the page takes the step. */
function stepBackInBrowser() {
  const layer = dismissTopLayer()
  if (!layer) stepBack({})
  else if (layer === staysOpen) takeStepBack()
}

function isHeld(): boolean {
  const state = getState()
  return hasLayers() || state.mobileMenu.isOpen || hasStepBack() || isCashOffPageSelector(state)
}

function isOpenPage(pathname: string): boolean {
  const state = getState()
  const route = allRoutesSelector(state).find(({ path }) => matchesPattern(path, pathname))
  // The sign-in page would only lead on to the main page.
  return route !== undefined && !(route.isLogin && state.app.userIsAuthorized)
}

/**
 * The one place that knows what "back" means: close what lies over the page, else go one step back in its form, else to
 * the page before. The arrow in the header, the browser's Back and the phone's key all lead here.
 */
export const backButton = {
  goBack(options: BackOptions = {}) {
    if (!isRepeated()) stepBack(options)
  },

  /** May be called again: the same listener is only added once. */
  initListeners() {
    document.addEventListener(phoneKey, pressKey)
    followBack({ isHeld, goBack: stepBackInBrowser, isOpen: isOpenPage })
  },
}
