import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'

/** Called with the event when the customer closes the window, without one when the page under it goes away. */
export type CloseRule = (event?: object) => void

/** A product's window gives the address back that it was opened by. */
export const closeProduct: CloseRule = event => {
  const { modal, routing, history } = getState()
  const [, previous] = history.routerHistory
  modalActions.closeModal()
  if (!event) return
  const cameBySignIn = !previous || previous.search.includes('?redirect=')
  navigation.goBackModal(routing.location, modal, cameBySignIn)
}

/** The product's window from whose list the operation was opened finds its page again. */
export const closeOperation: CloseRule = () => {
  const previousPage = getState().modal.data?.modalPrevPage
  modalActions.closeModal()
  if (typeof previousPage === 'string') modalActions.setPage(previousPage)
}
