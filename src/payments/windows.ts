/*
 * Ties the names of payment windows to functions that load their components. A module is imported
 * when `content` is called, not when the table is read.
 */
import type { WindowTable } from '@/platform/modal/windows'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly SINGLE_QR: never
    readonly SINGLE_QR_FPS: never
    readonly trustedPaymentsRecipients: never
    readonly trustedRecipientAdd: never
  }
}

/**
 * `satisfies` checks the entries against `WindowTable` and still keeps their exact keys in the
 * type.
 */
export const paymentWindows = {
  SINGLE_QR: { content: () => import('./qr/PaymentChoicePage').then(module => module.PaymentChoicePage) },
  SINGLE_QR_FPS: { content: () => import('./charges/ChargeDetailsModal').then(module => module.ScannedChargeDetails) },
  trustedPaymentsRecipients: {
    content: () => import('./trusted/TrustedRecipientsPicker').then(module => module.TrustedRecipientsPicker),
  },
  trustedRecipientAdd: {
    content: () => import('./trusted/TrustedRecipientAddModal').then(module => module.TrustedRecipientAddModal),
  },
} satisfies WindowTable
