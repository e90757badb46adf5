/*
 * Gives the store its starting values for FPS payments and the pull request page.
 */
import type { StartingState } from '@/core/store/state'
import type { Fee } from '@/documents/commission/fee'
import type { PaymentFpsState } from './transfer/paymentFpsSlice'

const noCommission: Fee = { commission: null }

/**
 * The type of PaymentRecords is derived from this object, so a key added here is declared in the
 * store's state as well.
 */
const feesOnly = {
  paymentFpsQr: noCommission,
  paymentMe2MePullDebit: noCommission,
  paymentMe2MePullCredit: noCommission,
}

declare module '@/core/store/state' {
  interface PaymentRecords extends Readonly<typeof feesOnly> {
    readonly paymentFPS: PaymentFpsState
  }
}

/**
 * Null means that nothing has been chosen or received yet.
 */
const paymentFPS: PaymentFpsState = { ...noCommission, bankRecipientId: null, awId: null, recipientName: null }

const own: StartingState<'Me2MePullRequestPage'> = {
  Me2MePullRequestPage: { initialSnapshot: null },
}

export const fpsState = { ...own, payments: { ...feesOnly, paymentFPS } }
