import { givenAddress } from '@/core/address'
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
  // After a reload nothing tells what came before the window, which then gives way to the list under it.
  if (!previous && !modal.isMainPage) navigation.redirect(givenAddress(location.pathname))
  else navigation.goBackModal(location, modal, !previous || previous.search.includes('?redirect='))
}
