/*
 * Keeps the state of the phone transfer page: its form, its store record and the actions that
 * change this record. The answer about a number arrives through `setCustomerInfo`; if it is
 * positive, the record counts as waiting for a card check until `setCardCheck` stores the outcome.
 * `selectRecipient` reads the record together with the current form values, so callers should use
 * it instead of the bare record. The actions return new records and don't change the old one.
 */
import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import type { Fee } from '@/documents/commission/fee'
import { declareForm } from '@/forms/state/declareForm'
import { paymentPageActions } from '@/payments/page/pageState'
import { paymentPages } from '@/payments/paymentPages'
import { emptyPhoneValues, followNumber, type Lookup, lookupOf, type PhoneValues } from '@/payments/phone/byPhone'
import type { PredefinedValues } from '@/payments/phone/handOver'
import { transfersState } from '../startingState'

/** The bank's answer whether a number belongs to a client who can receive money. */
export interface CustomerInfo {
  readonly result?: boolean
  readonly name?: string
  readonly messages?: readonly string[]
}

export interface PaymentPhoneState extends Fee, Lookup {
  readonly customerInfo: CustomerInfo | null
  /** The id of the bank's check, if it has found an active card of that client. */
  readonly checkDataId: string | null
  readonly checkCardIsFetching: boolean
  /**
   * Read when the page is resumed, to fill in the phone number and the source. Either of them may
   * be absent.
   */
  readonly predefinedValues?: PredefinedValues
  /** The form has opened with the number of `predefinedValues`. */
  readonly isHandedOver?: boolean
}

export const phoneForm = declareForm<PhoneValues>('PaymentPhonePage', { keeps: 'draft' })

const id = paymentPages.PHONE_PAGE
const prefix = 'PAYMENT_PHONE.'
/**
 * Spread over the record to forget a recipient. It names only the lookup fields, so the commission
 * and `predefinedValues` survive.
 */
const noRecipient = { lookedUpNumber: undefined, customerInfo: null, checkDataId: null, checkCardIsFetching: false }

export const paymentPhoneActions = {
  ...paymentPageActions({
    id,
    prefix,
    record: 'paymentPhone',
    emptyRecord: transfersState.payments.paymentPhone,
    form: phoneForm,
    initialValues: emptyPhoneValues,
  }),
  ...declareSlice('payments.paymentPhone', prefix, {
    // A new answer drops the `checkDataId` of the previous number, which would otherwise be sent
    // with the wrong recipient. The wait for the card check starts only if `result` is exactly
    // true; false or a missing result leaves `checkCardIsFetching` false.
    setCustomerInfo: (record, found: { readonly lookedUpNumber: string; readonly customerInfo: CustomerInfo }) => ({
      ...record,
      ...found,
      checkDataId: null,
      checkCardIsFetching: found.customerInfo.result === true,
    }),
    takeHandedOver: record => ({ ...record, isHandedOver: true }),
    clearCustomerInfo: record => ({ ...record, ...noRecipient }),
    // Null is a valid outcome too: it ends the waiting and says that no card was found.
    setCardCheck: (record, checkDataId: string | null) => ({ ...record, checkDataId, checkCardIsFetching: false }),
  }),
}

followNumber(id, phoneForm)

export const selectRecipient = (state: RootState): PaymentPhoneState | undefined =>
  lookupOf(state.payments.paymentPhone, phoneForm.values(state), state)
