import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import type { CloseRule } from '@/platform/modal/windows'
import { navigation } from '@/platform/navigation'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'

/** A product's window gives the address back that it was opened by. */
export const closeProduct: CloseRule = event => {
  const { modal, routing, history } = getState()
  const { location } = routing
  modalActions.closeModal()
  if (!event || modal.data?.isAddressed === false) return
  // A switch to another product is no step in the browser's history.
  const previous = history.routerHistory
    .slice(1)
    .find(page => page.pathname !== location.pathname || !getQueryParamFromLocation(page, 'item'))
  const cameBySignIn = !previous || previous.search.includes('?redirect=')
  navigation.goBackModal(location, modal, cameBySignIn)
}
