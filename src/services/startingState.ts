import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import { notRefreshing } from '@/products/refresh/notRefreshing'
import type { RefreshState } from '@/products/refresh/refreshControl'
import { noCharges } from './charges/startingRecords'

const { notFetched } = fetchStatusWrappers

/** Branches whose slices are not built yet. Whoever builds one moves its record below. */
const pending = {
  taxes: {},
  charges: noCharges,
  GISGMPConfigurations: notFetched({
    clientDocValues: [],
    savedParameters: [],
    recordsCount: 10,
    uinLength: '',
    timeout: undefined,
  }),
  invoicing: { searchText: '', pageOffset: 0, invoice: null },
  servicePayment: {},
}

declare module '@/core/store/state' {
  interface RootState extends Readonly<typeof pending> {
    readonly autoPayments: RefreshState
  }
}

export const servicesState: StartingState<'marks' | 'services' | 'autoPayments' | keyof typeof pending> = {
  ...pending,
  marks: { list: notFetched([]) },
  services: { regionId: '', autoPayment: false },
  autoPayments: notRefreshing,
}
