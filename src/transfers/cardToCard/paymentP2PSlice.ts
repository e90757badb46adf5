import { command, declareSlice } from '@/core/store/slice'
import type { Fee } from '@/documents/commission/fee'
import { declareForm } from '@/forms/state/declareForm'
import { cameWith } from '@/payments/page/cameWith'
import { type PaymentValues, paymentPageActions } from '@/payments/page/pageState'
import { paymentPages } from '@/payments/paymentPages'
import { recipientEvents } from '@/payments/transferCommonActions'
import { type CardNumberValues, sourceNumber, targetNumber } from '../cardNumber'
import { transfersState } from '../startingState'
import type { TrustedCardState } from '../trustedCard'
import type { CardTransferTerms } from './terms/termsQuestions'

/** If the bank lacks the whole number of a picked card, `fromNumber` and `toNumber` hold its hidden digits. */
export interface PaymentP2PValues extends PaymentValues, CardNumberValues<'from'>, CardNumberValues<'to'> {
  /** "07/29" */
  readonly expiry: string
  readonly csc: string
  readonly to: string
  /** The number of the target is typed, not picked. */
  readonly cardSwitcher: boolean
  /** The number of the source is typed, not picked. */
  readonly cardSwitcherFrom: boolean
  readonly payerCardHolderName: string
  readonly payerEmail: string
  readonly receiverEmail: string
  /** A number for the page that transfers to the bank's own cards. */
  readonly receiver: string
}

export interface PaymentP2PState extends Fee, TrustedCardState {
  /** The window of the terms is open while this is set. */
  readonly intervaleTerms: CardTransferTerms | null
}

interface PickedSource {
  readonly id: string
  readonly expiry: string
  readonly embossedName: string
  readonly payerEmail: string
}

const id = paymentPages.P2P_PAGE
const prefix = 'PAYMENT_P2P.'

export const paymentP2PForm = declareForm<PaymentP2PValues>('PaymentP2PPage', { keeps: 'draft' })
/** The answers to the provider's questions. They are kept until the page's data are cleared. */
export const termsForm = declareForm('PaymentP2PPage.TermsExtraRequisitesForm', { keeps: 'visit' })

export const paymentP2PActions = {
  ...paymentPageActions({
    id,
    prefix,
    record: 'paymentP2P',
    emptyRecord: transfersState.payments.paymentP2P,
    form: paymentP2PForm,
    initialValues: {
      templateName: '',
      from: '',
      fromNumber: '',
      expiry: '',
      csc: '',
      to: '',
      toNumber: '',
      amount: '',
      payerCardHolderName: '',
      payerEmail: '',
      receiverEmail: '',
      receiver: '',
      cardSwitcher: false,
      cardSwitcherFrom: false,
    },
  }),
  ...declareSlice('payments.paymentP2P', prefix, {
    openIntervaleTermsModal: (page, intervaleTerms: CardTransferTerms) => ({ ...page, intervaleTerms }),
    closeIntervaleTermsModal: page => ({ ...page, intervaleTerms: null }),
  }),
  pickSource: command<PickedSource>(`${prefix}PICK_SOURCE`),
  pickTarget: command<{ readonly targetId: string; readonly receiverEmail: string }>(`${prefix}PICK_TARGET`),
  setReceiver: command<string>(`${prefix}SET_RECEIVER`),
}

const { clearData, clearSource, pickSource, pickTarget, setReceiver } = paymentP2PActions
const noCardData = { ...sourceNumber.filled(), expiry: '', csc: '' }

const { leaving, replaced } = cameWith(paymentP2PForm, { from: ['payerCardHolderName'], to: ['receiverEmail'] })

paymentP2PForm.handleRecord(clearData, ({ TermsExtraRequisitesForm, ...record }) => record)
paymentP2PForm.handle(clearSource, () => noCardData)
paymentP2PForm.handle(pickSource, (_, { id: from, expiry, embossedName, payerEmail }) => ({
  ...noCardData,
  from,
  cardSwitcherFrom: false,
  expiry,
  payerCardHolderName: embossedName,
  payerEmail,
}))
paymentP2PForm.handle(pickTarget, (_, { targetId: to, receiverEmail }) => ({
  ...targetNumber.filled(),
  to,
  cardSwitcher: false,
  receiverEmail,
}))
paymentP2PForm.handle(setReceiver, (_, receiver) => ({ receiver }))
paymentP2PForm.handleChange('cardSwitcherFrom', values => ({ ...leaving(values, 'from'), ...noCardData, from: '' }))
paymentP2PForm.handleChange('cardSwitcher', values => ({
  ...leaving(values, 'to'),
  ...targetNumber.filled(),
  to: '',
}))
// For a picked card the field holds only its hidden digits.
paymentP2PForm.handleChange('toNumber', values => (values.cardSwitcher ? leaving(values, 'to') : {}))
paymentP2PForm.handle(recipientEvents.setTrustedRecipient, (values, { pageId, recipient }) => {
  const { number, numberEncrypted } = recipient
  if (pageId !== id || !number) return {}
  return replaced(values, 'to', { ...targetNumber.filled(number, numberEncrypted), cardSwitcher: true, to: '' })
})
