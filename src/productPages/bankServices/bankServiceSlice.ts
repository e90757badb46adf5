import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { command, declareSlice } from '@/core/store/slice'
import { isRecord } from '@/core/utils/paths'
import type { TransferCommission } from '@/documents/documentRecords'
import type { DynamicFieldDescriptor } from '@/forms/requisites/descriptors'
import { declareSectionedForm } from '@/forms/state/declareSectionedForm'
import type { BankService } from '@/navigation/bankServices'
import type { DeliveryValues } from '../delivery/deliveryOrder'

/** A field that the bank adds to the form of a service. `reqType` is its kind. */
export interface ServiceField extends DynamicFieldDescriptor {
  /**
   * The initial value. For a "label" it is the text, for a service without products the page that the service opens.
   */
  readonly defVal?: string
  readonly tipText?: string
  readonly minLen?: number
  readonly visible?: boolean
  /** The list of choices, and the field of the chosen entry that becomes the value. */
  readonly dictionaryName?: string
  readonly dictionaryField?: string
}

/** The details of one service. */
export interface BankServiceDetails extends Partial<BankService> {
  readonly fields?: readonly ServiceField[]
  readonly deliveryTypes?: readonly string[]
  /** The bank prepares a document for the request. */
  readonly documentGeneration?: boolean
  /** Undefined until the bank has been asked. Null if its answer has no fee. */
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

/** The form also holds the values of the service's own fields, under their ids. */
export interface BankServiceValues extends DeliveryValues, Readonly<Record<AddressField, string>> {
  readonly productId: string | null
  readonly commissionProductId: string | null
  /** The customer's own address when the form was filled. It isn't sent. */
  readonly ownEmail: string
  /** The country's id. */
  readonly countryCode: string | null
}

/** By the service's id. */
export const bankServiceForm = declareSectionedForm<BankServiceValues>('BankServiceRequestForm', { keeps: 'draft' })

/** Carries the customer's present address. */
export const openServiceForm = command<string>('BANK_SERVICE.OPEN_FORM')

const withOwnEmail = (values: unknown, ownEmail: string) =>
  isRecord(values) && values.email === values.ownEmail ? { ...values, email: ownEmail, ownEmail } : values

// A draft may be older than the address.
bankServiceForm.handleRecord(openServiceForm, (record, ownEmail) => {
  const services = Object.entries(record.values ?? {}).map(([id, values]) => [id, withOwnEmail(values, ownEmail)])
  return { ...record, values: Object.fromEntries(services) }
})
