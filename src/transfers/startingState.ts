/*
 * Gives the transfer pages their starting state and adds the types of their records to
 * `PaymentRecords`. The payment records start without a commission, and a page passes its own
 * record on as `emptyRecord`. The slices are imported only as types: `paymentPhoneSlice` needs
 * `transfersState` while it loads, so importing a value from it here would make a cycle.
 */
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import type { Fee } from '@/documents/commission/fee'
import type { PaymentForeignState } from './bankCard/paymentForeignSlice'
import type { BudgetState } from './budget/budgetSlice'
import type { PaymentP2PState } from './cardToCard/paymentP2PSlice'
import type { RequisitesState } from './details/requisitesSlice'
import type { PaymentMyselfState } from './own/paymentMyselfSlice'
import type { PaymentPhoneState } from './phone/paymentPhoneSlice'

/**
 * One object serves several records, directly or by spreading, so reducers must return copies and
 * never change a record in place.
 */
const noCommission = { commission: null }
/**
 * Shared by the private, individual and legal transfers, which have the same shape of state.
 */
const requisites: RequisitesState = { ...noCommission, internalRecipientAccount: null, internalRecipients: [] }
/**
 * `as const` keeps 'UNKNOWN' a literal type. Without it the field would widen to string and no
 * longer fit the status type of the two records below.
 */
const toCard = { ...noCommission, trustedRecipientStatus: 'UNKNOWN' } as const
const paymentForeign: PaymentForeignState = { ...toCard, checkDataId: null, binRecord: null }
const paymentP2P: PaymentP2PState = { ...toCard, intervaleTerms: null }

declare module '@/core/store/state' {
  interface PaymentRecords {
    readonly paymentPhone: PaymentPhoneState
    readonly paymentMyself: PaymentMyselfState
    readonly paymentPrivate: RequisitesState
    readonly paymentIndividual: RequisitesState
    readonly paymentLegal: RequisitesState
    readonly paymentBudget: BudgetState
    readonly paymentForeign: PaymentForeignState
    readonly paymentP2P: PaymentP2PState
    readonly paymentVisa: Fee
    readonly paymentCurrency: Fee
  }
}

const own: StartingState<'p2pFrame' | 'foreignBanks'> = {
  p2pFrame: { isOpen: false, height: 0 },
  foreignBanks: { toBankSearchResult: [], searchStatus: fetchStatuses.NOT_FETCHED },
}

export const transfersState = {
  ...own,
  payments: {
    paymentPhone: { ...noCommission, customerInfo: null, checkDataId: null, checkCardIsFetching: false },
    paymentMyself: noCommission,
    paymentPrivate: requisites,
    paymentIndividual: requisites,
    paymentLegal: requisites,
    paymentBudget: noCommission,
    paymentForeign,
    paymentP2P,
    paymentVisa: noCommission,
    paymentCurrency: noCommission,
  },
}
