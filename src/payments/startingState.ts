import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'

const { notFetched } = fetchStatusWrappers

/** Branches whose slices are not built yet. Whoever builds one moves its record below. */
const pending = {
  periodicPayment: {},
}

declare module '@/core/store/state' {
  interface RootState extends Readonly<typeof pending> {}
}

export const paymentsState: StartingState<
  | 'fastPayment'
  | 'userCustomization'
  | 'contacts'
  | 'payment'
  | 'paymentSingleQr'
  | 'currentService'
  | keyof typeof pending
> = {
  ...pending,
  fastPayment: {
    sourceSearchText: '',
    sourceSearchFocus: false,
    sourceSearchAutoFocus: false,
    source: null,
    targetSearchText: '',
    targetSearchFocus: false,
    targetSearchAutoFocus: false,
    target: null,
    targetBinRecord: null,
    dialog: { visible: false },
  },
  userCustomization: { foldedFastPayment: true },
  contacts: { searchText: '', list: notFetched([]) },
  payment: {},
  paymentSingleQr: {},
  currentService: {},
}
