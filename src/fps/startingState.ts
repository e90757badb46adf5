import type { StartingState } from '@/core/store/state'

const noCommission = { commission: null }
const sourcesPicker = { sourcesPickerOpened: false, sourcesSearchText: '' }

/** Of pages that are not built yet. */
const pendingPages = {
  paymentFPS: {
    ...sourcesPicker,
    ...noCommission,
    bankRecipientId: null,
    customerBankFetched: false,
    awId: null,
    internalPaymentAvailable: false,
    recipientName: null,
  },
  paymentFpsQr: noCommission,
  paymentMe2MePullDebit: { ...noCommission, commissionIsFetching: false, operationDate: null, isFirstStep: true },
  paymentMe2MePullCredit: {},
}

declare module '@/core/store/state' {
  interface PaymentRecords extends Readonly<typeof pendingPages> {}
}

const own: StartingState<'Me2MePullRequestPage'> = {
  Me2MePullRequestPage: { initialSnapshot: null },
}

export const fpsState = { ...own, payments: pendingPages }
