/*
 * Holds what the service parts of the store contain before anything is loaded, and adds four of
 * those parts to the type of the root state. Lists start empty and marked as not fetched, which
 * keeps them apart from lists that were loaded and turned out empty.
 */
import { type Fetched, fetchStatuses, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import { notRefreshing } from '@/products/refresh/notRefreshing'
import type { RefreshState } from '@/products/refresh/refreshState'
import type { SearchSettings } from './charges/register/searchSettings'
import { type ChargesState, listStart, noCharges, usualSearchSettings } from './charges/startingRecords'
import type { TaxesState } from './taxes/taxesSlice'

const { notFetched } = fetchStatusWrappers

declare module '@/core/store/state' {
  interface RootState {
    readonly autoPayments: RefreshState
    readonly charges: ChargesState
    readonly GISGMPConfigurations: Fetched<SearchSettings>
    readonly taxes: TaxesState
  }
}

/**
 * For `taxes`, `listStart` supplies the fields that come from `ListPlace`. A `taxIdDetail` of null
 * matches no accrual, so the detail window draws nothing, and `readAnew` leaves the list alone
 * until a load has set its status to FETCHED.
 */
export const servicesState: StartingState<
  'marks' | 'charges' | 'GISGMPConfigurations' | 'taxes' | 'services' | 'autoPayments' | 'servicePayment' | 'invoicing'
> = {
  invoicing: { searchText: '', pageOffset: 0, invoice: null },
  charges: noCharges,
  GISGMPConfigurations: notFetched(usualSearchSettings),
  taxes: { taxesList: [], status: fetchStatuses.NOT_FETCHED, ...listStart, taxIdDetail: null, fpsAvailable: false },
  marks: { list: notFetched([]) },
  services: { regionId: '', autoPayment: false },
  autoPayments: notRefreshing,
  servicePayment: {
    pageData: {},
    fetchStatus: fetchStatuses.NOT_FETCHED,
    notAvailableForPay: false,
    fields: [],
    stepFields: [],
    buttonNext: false,
    buttonBack: [],
    tags: {},
    defaults: {},
    ownValues: {},
    checkedIds: [],
    payInProgress: false,
    frequent: false,
  },
}
