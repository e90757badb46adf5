/*
 * Declares the singleAuth window, loading its wizard on demand and doing nothing extra when it is
 * closed.
 */
import type { WindowTable } from '@/platform/modal/windows'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly singleAuth: never
  }
}

export const authWindows = {
  singleAuth: {
    content: () => import('./wizard/SingleAuthWizard').then(module => module.SingleAuthWizard),
    onClose: () => undefined,
  },
} satisfies WindowTable
