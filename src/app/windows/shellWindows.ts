import { retryingLazy } from '../retryingLazy'
import type { CloseRule } from './closeRules'

interface ShellWindow {
  readonly page: ReturnType<typeof retryingLazy<object>>
  /** Without one the window just closes. */
  readonly onClose?: CloseRule
}

/** The pages of the shared window, by the `product` of its data. */
export const shellWindows: ReadonlyMap<string | undefined, ShellWindow> = new Map([
  [
    'imageRequirements',
    { page: retryingLazy(() => import('./ImageRequirementsView').then(module => module.ImageRequirementsView)) },
  ],
])
