import { entityTypes } from '@/core/data/entityTypes'
import { retryingLazy } from '../retryingLazy'
import { type CloseRule, closeOperation } from './closeRules'

interface ShellWindow {
  readonly page: ReturnType<typeof retryingLazy<object>>
  /** Without one the window just closes. */
  readonly onClose?: CloseRule
}

const operationWindow: ShellWindow = {
  page: retryingLazy(() =>
    import('@/history/operation/OperationDetailsWindow').then(module => module.OperationDetailsWindow),
  ),
  onClose: closeOperation,
}

/** The pages of the shared window, by the `product` of its data. */
export const shellWindows: ReadonlyMap<string | undefined, ShellWindow> = new Map([
  [entityTypes.OPERATION, operationWindow],
  // Until they have a window of their own.
  [entityTypes.BROKERAGEACCOUNTS_OPERATIONS, operationWindow],
  [
    'imageRequirements',
    { page: retryingLazy(() => import('./ImageRequirementsView').then(module => module.ImageRequirementsView)) },
  ],
])
