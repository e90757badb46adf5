import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import type { Fee } from '@/documents/commission/fee'
import { declareForm } from '@/forms/state/declareForm'
import { paymentPageActions } from '@/payments/page/pageState'
import { paymentPages } from '@/payments/paymentPages'
import { emptyPhoneValues, followNumber, type Lookup, lookupOf, type PhoneValues } from '@/payments/phone/byPhone'
import { fpsState } from '../startingState'

/** The fields that a shop's code fills in. */
type ShopField = 'qrCode' | 'toCurrencyIsoCode' | 'inn' | 'dataStoreId'

export interface FpsValues extends PhoneValues, Readonly<Record<ShopField, string>> {
  /** The system's id of the recipient's bank. */
  readonly fpsBank: string
  readonly incomeTypeId: string
  readonly fpsAgreement: boolean
  readonly fpsSubscriptionAgreement: boolean
  readonly fpsSubscriptionName: string
  readonly fpsSubscriptionLimitAmount: string
}

/** What the system knows about a phone number. */
export interface FpsRecipient {
  /** The bank at which the recipient wants to get money. */
  readonly bankRecipientId?: string | null
  /** The id of the question about the number. It is sent with the transfer. */
  readonly awId?: string | null
  readonly recipientName?: string | null
}

export interface PaymentFpsState extends Fee, Lookup, FpsRecipient {}

export const fpsForm = declareForm<FpsValues>('PaymentFPSPage', { keeps: 'draft' })

const id = paymentPages.FPS_PAGE
const prefix = 'PAYMENT_FPS.'
const noRecipient = { lookedUpNumber: undefined, bankRecipientId: null, awId: null, recipientName: null }

export const paymentFpsActions = {
  ...paymentPageActions<FpsValues>({
    id,
    prefix,
    record: 'paymentFPS',
    emptyRecord: fpsState.payments.paymentFPS,
    form: fpsForm,
    initialValues: { ...emptyPhoneValues, fpsBank: '' },
  }),
  ...declareSlice('payments.paymentFPS', prefix, {
    setCustomerBank: (record, found: FpsRecipient & Lookup) => ({ ...record, ...noRecipient, ...found }),
    clearCustomerBank: record => ({ ...record, ...noRecipient }),
  }),
}

followNumber(id, fpsForm, { fpsBank: '' })

export const selectRecipient = (state: RootState): FpsRecipient | undefined =>
  lookupOf(state.payments.paymentFPS, fpsForm.values(state), state)
