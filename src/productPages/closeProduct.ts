import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import type { CloseRule } from '@/platform/modal/windows'
import { navigation } from '@/platform/navigation'

/** A product's window gives the address back that it was opened by. */
export const closeProduct: CloseRule = event => {
  const { modal, routing, history } = getState()
  const [, previous] = history.routerHistory
  modalActions.closeModal()
  if (!event) return
  const cameBySignIn = !previous || previous.search.includes('?redirect=')
  navigation.goBackModal(routing.location, modal, cameBySignIn)
}
