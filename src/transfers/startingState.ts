import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import type { BudgetState } from './budget/budgetSlice'
import type { RequisitesState } from './details/requisitesSlice'
import type { PaymentMyselfState } from './own/paymentMyselfSlice'

const { notFetched } = fetchStatusWrappers

const noCommission = { commission: null }
const sourcesPicker = { sourcesPickerOpened: false, sourcesSearchText: '' }
const requisites: RequisitesState = { ...noCommission, internalRecipientAccount: null, internalRecipients: [] }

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
  paymentVisa: { ...sourcesPicker, ...noCommission },
  paymentP2P: {},
}

declare module '@/core/store/state' {
  interface PaymentRecords extends Readonly<typeof pendingPages> {
    readonly paymentMyself: PaymentMyselfState
    readonly paymentPrivate: RequisitesState
    readonly paymentIndividual: RequisitesState
    readonly paymentLegal: RequisitesState
    readonly paymentBudget: BudgetState
  }
}

const own: StartingState<'p2pFrame' | 'c2aFrame' | 'foreignBanks'> = {
  p2pFrame: { isOpen: false, height: 0 },
  c2aFrame: notFetched({}),
  foreignBanks: { toBankSearchResult: [] },
}

export const transfersState = {
  ...own,
  payments: {
    ...pendingPages,
    paymentMyself: noCommission,
    paymentPrivate: requisites,
    paymentIndividual: requisites,
    paymentLegal: requisites,
    paymentBudget: noCommission,
  },
}
