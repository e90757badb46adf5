/*
 * Turns a template, an earlier operation or an address into the start values of the form. All
 * three pass through `formOf`, which expects the form's own field names, so the other two sources
 * rename theirs first. For each side `formOf` decides between a picked card and a typed number.
 */
import type { RootState } from '@/core/store/state'
import { getStringValue } from '@/core/utils/values'
import type { OperationDocument } from '@/documents/operationRecords'
import type { FormValues } from '@/forms/state/formSlice'
import type { PaymentPrefill } from '@/payments/page/pageState'
import type { PaymentStart } from '@/payments/page/paymentPage'
import type { TransferTemplate } from '@/payments/templates/transferTemplate'
import { sourceNumber, targetNumber } from '../cardNumber'
import { idAmong, textsOf } from '../transferRules'
import { paymentP2PSelectors } from './paymentP2PSelectors'
import type { PaymentP2PValues } from './paymentP2PSlice'

type Prefill = PaymentPrefill<PaymentP2PValues>

/** The hidden digits of a picked card from a template. An operation has the whole number here, which isn't used. */
const hiddenDigits = (card: string, number: unknown) => (card && /^\d{6}$/.exec(getStringValue(number))?.[0]) || ''

/** The card's expiry and code are never restored. */
function formOf(model: FormValues, state: RootState): Prefill['form'] {
  const from = idAmong(paymentP2PSelectors.givers(state), model.from)
  const to = idAmong(paymentP2PSelectors.takers(state), model.to)
  // Looks at the id in the record, not at the result of the lookup. A record that names a card
  // therefore stays in picking mode even if that card can't be used now, and its number isn't
  // taken for a typed one.
  const cardSwitcherFrom = Boolean(!model.from && model.fromNumber)
  const cardSwitcher = Boolean(!model.to && model.toNumber)
  // The order of the last two spreads matters: for a picked target, the hidden digits replace the
  // number just filled in. With a card found and "123456" those six digits stay, while a number of
  // any other length gives an empty field.
  return {
    ...textsOf(model, ['amount', 'payerCardHolderName', 'payerEmail', 'receiverEmail']),
    from,
    to,
    cardSwitcherFrom,
    cardSwitcher,
    ...(cardSwitcherFrom
      ? sourceNumber.filled(model.fromNumber, model.fromNumberEncrypted)
      : { fromNumber: hiddenDigits(from, model.fromNumber) }),
    ...targetNumber.filled(model.toNumber, model.toNumberEncrypted),
    ...(!cardSwitcher && { toNumber: hiddenDigits(to, model.toNumber) }),
  }
}

/**
 * A template without a model still opens the page, with only its name to fill in.
 */
export const fromTemplate = ({ name, model = {} }: TransferTemplate, state: RootState): Prefill => ({
  form: { ...formOf(model, state), templateName: name },
})

export function fromOperation(operation: OperationDocument, state: RootState): Prefill {
  const { fromId: from, toId: to, fromCardHolder: payerCardHolderName } = operation
  const { receiptEmail: payerEmail, recipientReceiptEmail: receiverEmail } = operation
  // The renamed fields follow the spread, so they win over fields of the same name in the
  // operation.
  return { form: formOf({ ...operation, from, to, payerCardHolderName, payerEmail, receiverEmail }, state) }
}

/**
 * An address can name only the target. With `targetId` the number counts as hidden digits, without
 * it as a typed number.
 */
export const fromAddress = ({ address: { targetId, toNumber } }: PaymentStart, state: RootState): Prefill => ({
  form: formOf({ to: targetId, toNumber }, state),
})
