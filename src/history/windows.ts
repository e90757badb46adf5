import { getState } from '@/core/store/store'
import type { OperationPageName } from '@/documents/operationPageNames'
import { modalActions } from '@/platform/modal/modalSlice'
import { type CloseRule, givenPage, type WindowTable } from '@/platform/modal/windows'
import { openerOf } from '@/products/windowOpener'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly OPERATION: OperationPageName
    readonly PFM: 'details'
    readonly SERVICE_OPERATION: 'details' | 'sendEmail'
  }
}

/** Returns to the product's window from whose list the operation was opened, and to the same page of it. */
export const closeOperation: CloseRule = event => {
  const { data } = getState().modal
  const opener = event && openerOf(data)
  const page = opener?.page ?? data?.modalPrevPage
  // The same window stays open and changes its content.
  if (opener) modalActions.setData(opener.data, opener.params)
  else modalActions.closeModal()
  if (typeof page === 'string') modalActions.setPage(givenPage(page))
}

export const historyWindows = {
  OPERATION: {
    content: () => import('./operation/OperationDetailsWindow').then(module => module.OperationDetailsWindow),
    onClose: closeOperation,
  },
  SERVICE_OPERATION: {
    content: () =>
      import('./requests/ServiceOperationDetailsWindow').then(module => module.ServiceOperationDetailsWindow),
    onClose: closeOperation,
  },
  PFM: { content: () => import('./finance/PfmProductWindow').then(module => module.PfmProductWindow) },
} satisfies WindowTable
