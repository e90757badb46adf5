import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import type { PaymentMyselfState } from './own/paymentMyselfSlice'

const { notFetched } = fetchStatusWrappers

const noCommission = { commission: null }
const sourcesPicker = { sourcesPickerOpened: false, sourcesSearchText: '' }
const requisites = {
  ...noCommission,
  isUtilityBill: false,
  internalRecipientAccount: null,
  internalRecipients: [],
  bank: null,
}

/** Of pages that are not built yet. */
const pendingPages = {
  paymentPhone: {
    ...sourcesPicker,
    ...noCommission,
    customerInfo: null,
    checkDataId: null,
    checkCardIsFetching: false,
  },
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

declare module '@/core/store/state' {
  interface PaymentRecords extends Readonly<typeof pendingPages> {
    readonly paymentMyself: PaymentMyselfState
  }
}

const own: StartingState<'p2pFrame' | 'c2aFrame' | 'foreignBanks'> = {
  p2pFrame: { isOpen: false, height: 0 },
  c2aFrame: notFetched({}),
  foreignBanks: { toBankSearchResult: [] },
}

export const transfersState = { ...own, payments: { ...pendingPages, paymentMyself: { commission: null } } }
