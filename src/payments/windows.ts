import type { WindowTable } from '@/platform/modal/windows'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly trustedPaymentsRecipients: never
  }
}

export const paymentWindows = {
  trustedPaymentsRecipients: {
    content: () => import('./trusted/TrustedRecipientsPicker').then(module => module.TrustedRecipientsPicker),
  },
} satisfies WindowTable
