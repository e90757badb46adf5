import { getState } from '@/core/store/store'
import type { OperationPageName } from '@/documents/operationPageNames'
import { modalActions } from '@/platform/modal/modalSlice'
import { type CloseRule, givenPage, type ShellWindow, type WindowTable } from '@/platform/modal/windows'

/** The menu names them, and offers each once the window has it. */
type SchedulePageName =
  'allPeriodicPayments' | 'changePayments' | 'changeHistory' | 'allAutoPayments' | 'changeAutoHistory'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly OPERATION: OperationPageName | SchedulePageName
  }
}

/** The product's window from whose list the operation was opened finds its page again. */
export const closeOperation: CloseRule = () => {
  const previousPage = getState().modal.data?.modalPrevPage
  modalActions.closeModal()
  if (typeof previousPage === 'string') modalActions.setPage(givenPage(previousPage))
}

const operationWindow: ShellWindow = {
  content: () => import('./operation/OperationDetailsWindow').then(module => module.OperationDetailsWindow),
  onClose: closeOperation,
}

export const historyWindows = {
  OPERATION: operationWindow,
  // Until they have a window of their own.
  BROKERAGEACCOUNTS_OPERATIONS: operationWindow,
} satisfies WindowTable
