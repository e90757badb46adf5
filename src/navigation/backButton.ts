import type { Address } from '@/core/address'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { device } from '@/platform/device/device'
import { confirmSignOut } from '@/platform/dialogs/confirmSignOut'
import { popupService } from '@/platform/dialogs/popupService'
import { dismissTopLayer } from '@/platform/layers'
import { sideMenuActions } from '@/platform/menus/sideMenuSlice'
import { navigation } from '@/platform/navigation'
import { historyStep } from '@/platform/routerAdapter'
import { transitionIndicators } from '@/platform/transitionIndicators'
import { navigateBack } from './financePage'
import { routeSelectors } from './routeSelectors'

interface BackOptions {
  /** "backbutton" for the phone's own key. */
  readonly event?: unknown
  /** The page to open if there is no earlier one in the history. */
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

function leavePage({ event, fallback = '/' }: BackOptions) {
  const state = getState()
  const isKey = event === phoneKey
  if (isKey && device.isMobile() && !state.app.userIsAuthorized && device.isNative()) {
    void confirmExit()
  } else if (device.isMobile() && routeSelectors.isMainPage(state)) {
    void (isKey ? confirmExit() : confirmSignOut())
  } else if (historyStep() > 0) {
    transitionIndicators.turnTrigger(true)
    navigation.goBack()
  } else {
    navigation.move(fallback)
  }
}

function stepBack(options: BackOptions) {
  const state = getState()
  if (state.mobileMenu.isOpen) return sideMenuActions.closeMenu()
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
  if (!isRepeated() && !dismissTopLayer(event)) stepBack({ event: phoneKey })
}

/** Handles the phone's back key and the back arrows of the pages. */
export const backButton = {
  goBack(options: BackOptions = {}) {
    if (!isRepeated()) stepBack(options)
  },

  /** May be called again: the same listener is only added once. */
  initListeners: () => document.addEventListener(phoneKey, pressKey),
}
