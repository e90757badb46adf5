/*
 * Keeps the values and the state of the transfer by card number, and ties the check id and the
 * holder's name to the number they were given for. The number can change in two ways, by typing or
 * by picking a trusted recipient, and both lead to `unchecked` in the state and to an emptied name
 * in the form. A successful check stores the new id; what is known of the card's bank is set and
 * cleared by actions of its own.
 */
import { declareSlice, handle } from '@/core/store/slice'
import type { Fee } from '@/documents/commission/fee'
import { declareForm } from '@/forms/state/declareForm'
import { formActions } from '@/forms/state/formSlice'
import { cameWith } from '@/payments/page/cameWith'
import { type PaymentValues, paymentPageActions } from '@/payments/page/pageState'
import { paymentPages } from '@/payments/paymentPages'
import { recipientEvents } from '@/payments/transferCommonActions'
import { type CardNumberValues, targetNumber } from '../cardNumber'
import { transfersState } from '../startingState'
import type { TrustedCardState } from '../trustedCard'

export interface PaymentForeignValues extends PaymentValues, CardNumberValues<'to'> {
  /** The name of the card's holder, typed or told by the bank. */
  readonly fio: string
  readonly description: string
}

export interface CardBinRecord {
  readonly cardBank?: unknown
}

/**
 * Every field is optional, so an answer can be a refusal with messages only. Readers must not
 * count on an id or a name being there.
 */
export interface ForeignCardCheckResult {
  readonly result?: boolean
  readonly messages?: readonly string[]
  readonly checkDataId?: string
  readonly fio?: string
}

export interface PaymentForeignState extends Fee, TrustedCardState {
  /** The id of the bank's check of the typed number. Null until it is checked. */
  readonly checkDataId: string | null
  readonly binRecord: CardBinRecord | null
}

const id = paymentPages.FOREIGN_PAGE
const prefix = 'PAYMENT_FOREIGN.'
const record = 'payments.paymentForeign'

export const paymentForeignForm = declareForm<PaymentForeignValues>('PaymentForeignPage', { keeps: 'draft' })

/**
 * Returns the same object when there is no id to drop, so that typing in an unchecked number
 * doesn't make a new state with each digit.
 */
const unchecked = (page: PaymentForeignState) => (page.checkDataId ? { ...page, checkDataId: null } : page)

export const paymentForeignActions = {
  ...paymentPageActions({
    id,
    prefix,
    record: 'paymentForeign',
    emptyRecord: transfersState.payments.paymentForeign,
    form: paymentForeignForm,
    initialValues: { templateName: '', from: '', toNumber: '', fio: '', amount: '', description: '' },
  }),
  ...declareSlice(record, prefix, {
    checkCard: {
      request: unchecked,
      // An answer without an id is stored as null, so a refused card looks the same as one not
      // checked yet.
      success: (page, { checkDataId }: ForeignCardCheckResult) => ({ ...page, checkDataId: checkDataId ?? null }),
    },
    fetchBinRecordSuccess: (page, binRecord: CardBinRecord) => ({ ...page, binRecord }),
    fetchBinRecordClear: page => (page.binRecord ? { ...page, binRecord: null } : page),
  }),
}

// The bank's answer about one card must not be sent with another.
const { replaced } = cameWith(paymentForeignForm, { toNumber: ['fio'] })
// The change action is shared by all forms, so both form and field are compared. Without this,
// editing the amount would throw away a valid check.
handle(record, formActions.change, (page, { form, field }) =>
  form === paymentForeignForm.name && field === 'toNumber' ? unchecked(page) : page,
)
// Handles the form's half of a pick: the new number goes in, plain or encrypted, and the name that
// came with the old one goes out. Picks on other pages and recipients without a number give no new
// values.
paymentForeignForm.handle(recipientEvents.setTrustedRecipient, (values, { pageId, recipient }) => {
  const { number, numberEncrypted } = recipient
  if (pageId !== id || !number) return {}
  return replaced(values, 'toNumber', targetNumber.filled(number, numberEncrypted))
})
// Must keep the same condition as the form's handler above. If the two differed, the form could
// hold a new number while the state still held the check of the old one.
handle(record, recipientEvents.setTrustedRecipient, (page, { pageId, recipient }) =>
  pageId === id && recipient.number ? unchecked(page) : page,
)
