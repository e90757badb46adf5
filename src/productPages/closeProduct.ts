import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import type { CloseRule } from '@/platform/modal/windows'
import { navigation } from '@/platform/navigation'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'

/** Closes a product's window and goes back to the page from which its address was opened. */
export const closeProduct: CloseRule = event => {
  const { modal, routing, history } = getState()
  const { location } = routing
  modalActions.closeModal()
  if (!event || modal.data?.isAddressed === false) return
  // Addresses of other products in the same list are skipped, since switching between products is not a step back.
  const previous = history.routerHistory
    .slice(1)
    .find(page => page.pathname !== location.pathname || !getQueryParamFromLocation(page, 'item'))
  const cameBySignIn = !previous || previous.search.includes('?redirect=')
  navigation.goBackModal(location, modal, cameBySignIn)
}
