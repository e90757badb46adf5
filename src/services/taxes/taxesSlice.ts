import type { Amount } from '@/core/money'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import type { Days, Texts } from '@/documents/documentRecords'
import type { ListPlace } from '../bills/BillList'

declare module '@/core/data/configs' {
  interface Configs {
    /** `url` is the address of the customer's account at the tax service. */
    readonly taxesFromFNS?: { readonly url?: string; readonly pageSize?: number }
  }
}

/** An accrual from the customer's account at the tax service. Its fields are named like those of its payment. */
export interface TaxRecord
  extends Days<'importDate' | 'accrualDate' | 'paymentTerm'>,
    Texts<'uip' | 'description' | 'inn' | 'fpsCheckCode'>,
    Texts<
      | `to${'Name' | 'Inn' | 'Account' | 'Bic'}`
      | `field10${1 | 3 | 4 | 5 | 6 | 7 | 8 | 9}`
      | `field107Param${1 | 2 | 3}`
    > {
  readonly id: string | number
  readonly amount?: Amount
  /** Whether it is the customer's own tax, and not that of somebody else whom they help. */
  readonly isClientInn?: boolean
  /** The id of its payment, once there is one. */
  readonly docId?: string
}

export interface TaxesState extends ListPlace {
  /** The newest first. */
  readonly taxesList: readonly TaxRecord[]
  readonly status: FetchStatus
  /** The accrual in the window. `fpsAvailable` tells whether the Faster Payments System can pay it. */
  readonly taxIdDetail: string | null
  readonly fpsAvailable: boolean
}

export const shortestFilter = 3

export const taxesSlice = declareSlice('taxes', 'TAXES.', {
  loading: state => ({ ...state, status: fetchStatuses.FETCHING }),
  loadFailed: state => ({ ...state, status: fetchStatuses.FETCH_ERROR }),
  setLoadedTaxes: (state, taxesList: readonly TaxRecord[]) => ({
    ...state,
    taxesList,
    status: fetchStatuses.FETCHED,
    pageOffset: state.pageOffset < taxesList.length ? state.pageOffset : 0,
  }),
  setPageOffset: (state, pageOffset: number) => ({ ...state, pageOffset }),
  setSearchText: (state, searchText: string) => ({
    ...state,
    searchText,
    pageOffset: searchText.length < shortestFilter ? state.pageOffset : 0,
  }),
  setTaxIdDetail: (state, detail: Pick<TaxesState, 'taxIdDetail' | 'fpsAvailable'>) => ({ ...state, ...detail }),
})

export const findTax = ({ taxesList }: TaxesState, id: string | null) => taxesList.find(tax => String(tax.id) === id)
