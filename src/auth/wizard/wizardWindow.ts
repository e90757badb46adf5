import { onReset } from '@/core/store/reset'
import { appStore, getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'

let stopHolding: (() => void) | undefined

function release() {
  stopHolding?.()
  stopHolding = undefined
}
onReset(release)

function show() {
  if (!stopHolding || getState().modal.data?.product === 'singleAuth') return
  modalActions.setData({ product: 'singleAuth' }, { stays: true, classModifiers: 'full-screen' })
}

/** The window in which the customer replaces their credentials. Only the wizard itself closes it. */
export const wizardWindow = {
  open() {
    // A link, the browser's arrows or the last session's page would otherwise close the shared window or replace its
    // content.
    stopHolding ??= appStore.subscribe(show)
    show()
  },

  close() {
    // Another window may be open by now.
    if (!stopHolding) return
    release()
    modalActions.closeModal()
  },
}
