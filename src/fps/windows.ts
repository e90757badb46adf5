/*
 * Ties two FPS modal names to loaders of their forms. Each form's module is imported only when
 * `content` is called, and the merged declaration adds both names to the modal platform's
 * `WindowPages`.
 */
import type { WindowTable } from '@/platform/modal/windows'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly FPS_SUBSCRIPTION_MANAGEMENT: never
    readonly FPS_SUBSCRIPTION_RENAME: never
  }
}

export const fpsWindows = {
  FPS_SUBSCRIPTION_MANAGEMENT: {
    content: () =>
      import('./subscriptions/FPSSubscriptionManagementForm').then(module => module.FPSSubscriptionManagementForm),
  },
  FPS_SUBSCRIPTION_RENAME: {
    content: () => import('./subscriptions/FPSSubscriptionRenameForm').then(module => module.FPSSubscriptionRenameForm),
  },
} satisfies WindowTable
