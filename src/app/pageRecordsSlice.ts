/*
 * Builds the `payments` branch of the store with one record for each payment page. `paymentMyself`
 * has a reducer of its own, the records in `pending` go through `unchanging`, and `combineSlices`
 * joins them all. The types of the pending records are taken from their starting values, so a
 * change of a value there can change the type of the store.
 */
import { combineSlices, unchanging } from '@/core/store/combineSlices'
import { type PaymentMyselfState, paymentMyselfReducer } from '@/transfers/own/paymentMyselfSlice'

const noCommission = { commission: null }
const sourcesPicker = { sourcesPickerOpened: false, sourcesSearchText: '' }
/**
 * `paymentIndividual` and `paymentLegal` both start as this one object, so a change has to make a
 * copy; a write in place would show in both.
 */
const requisites = {
  ...noCommission,
  isUtilityBill: false,
  internalRecipientAccount: null,
  internalRecipients: [],
  bank: null,
}

/** The starting records of pages that are not built yet. */
const pending = {
  paymentPhone: {
    ...sourcesPicker,
    ...noCommission,
    customerInfo: null,
    checkDataId: null,
    checkCardIsFetching: false,
  },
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
  paymentForeign: { ...noCommission, trustedRecipientStatus: 'UNKNOWN', checkDataId: null, binRecord: null },
  paymentPrivate: {
    ...noCommission,
    internalRecipientAccount: null,
    internalRecipientFullName: null,
    internalRecipients: [],
    bank: null,
  },
  paymentIndividual: requisites,
  paymentLegal: requisites,
  paymentBudget: {
    tagIndicator: null,
    reqsIndicator: null,
    isUtilityBill: false,
    isInvoice: false,
    bank: null,
    fpsAdditionalData: null,
  },
  paymentVisa: { ...sourcesPicker, ...noCommission },
  paymentP2P: {},
}

/** What the payment pages know beside the fields of their forms, each its own record. */
export interface PaymentsState extends Readonly<typeof pending> {
  /**
   * Typed by its own slice, because it has no starting value in `pending`.
   */
  readonly paymentMyself: PaymentMyselfState
}

declare module '@/core/store/state' {
  interface RootState {
    readonly payments: PaymentsState
  }
}

export const paymentsReducer = combineSlices<PaymentsState>({
  paymentMyself: paymentMyselfReducer,
  ...unchanging(pending),
})
