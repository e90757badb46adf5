import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import type { TransferCommission } from '@/documents/documentRecords'
import type { DynamicFieldDescriptor } from '@/forms/requisites/descriptors'
import { declareForm } from '@/forms/state/declareForm'
import type { BankService } from '@/navigation/bankServices'
import type { DeliveryValues } from '../delivery/deliveryOrder'

/** A field that the bank adds to the form of a service; its kind is its `reqType`. */
export interface ServiceField extends DynamicFieldDescriptor {
  /** What it starts with. Of a "label" the text, of a service without products the page that it leads to. */
  readonly defVal?: string
  readonly tipText?: string
  readonly minLen?: number
  readonly visible?: boolean
  /** The list that its choices come from, and what is kept of the chosen entry. */
  readonly dictionaryName?: string
  readonly dictionaryField?: string
}

/** All that the bank tells of one service. */
export interface BankServiceDetails extends Partial<BankService> {
  readonly fields?: readonly ServiceField[]
  readonly deliveryTypes?: readonly string[]
  /** The bank draws up a document for the request. */
  readonly documentGeneration?: boolean
  /** Absent until the bank has been asked; null when it didn't say. */
  readonly commission?: TransferCommission | null
}

declare module '@/core/store/state' {
  interface RootState {
    readonly bankServiceDetails: BankServiceDetails & { readonly state: FetchStatus }
  }
}

export const bankServiceActions = declareSlice(
  'bankServiceDetails',
  'BANK_SERVICE.',
  {
    fetchBankService: {
      request: () => ({ state: fetchStatuses.FETCHING }),
      success: (known, { result, ...service }: BankServiceDetails & { readonly result?: boolean }) => ({
        ...known,
        ...service,
        state: result === false ? fetchStatuses.FETCH_ERROR : fetchStatuses.FETCHED,
      }),
      failure: known => ({ ...known, state: fetchStatuses.FETCH_ERROR }),
    },
    setCommission: (known, commission: TransferCommission | null) => ({ ...known, commission }),
    bankServiceRequestSuccess: () => ({ state: fetchStatuses.NOT_FETCHED }),
  },
  { setCommission: 'BANK_SERVICE.SET_BANK_SERVICE_COMISSION' },
)

type AddressField =
  'email' | `${'zip' | 'state' | 'place' | 'address'}${'' | 'Courier'}` | 'city' | 'addressAdd' | 'phone' | 'fax'

/** Beside these stands the value of each of the service's own fields, under its id. */
export interface BankServiceValues extends DeliveryValues, Readonly<Record<AddressField, string>> {
  readonly productId: string | null
  readonly commissionProductId: string | null
  /** The id of the country. */
  readonly countryCode: string | null
}

export const bankServiceForm = declareForm<BankServiceValues>('BankServiceRequestForm')
