/*
 * Describes account change, PIN change, activation and refusal of renewal as data for
 * `CardOperationForm`. An operation joins a kind, declared once and independent of the card, with
 * a card id and functions that map form values to request data. While the form is shown, `feeData`
 * and `offerData` are computed from its current values, which may still be incomplete. An object
 * from them makes the form ask the bank, and undefined would skip the question.
 */
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import { type CardOperation, declareCardOperation } from '../operation/cardOperation'

interface AccountValues {
  readonly newAccountId: string | null
}

/**
 * Must stay outside `accountChange`: the form clears the fee in an effect that depends on `kind`,
 * so a kind made on each render would clear it each time.
 */
const account = declareCardOperation<AccountValues>({
  form: 'CardChangeAccountPage',
  fee: 'cardChangeAccount',
  prefix: 'CARD_CHANGE_ACCOUNT',
  keeps: 'draft',
})

/**
 * Turns the null of an unmade choice into undefined, a key that `JSON.stringify` omits. The result
 * is an object even then, so the offer is asked about before an account is chosen.
 */
const accountData = ({ newAccountId }: Partial<AccountValues>) => ({ newAccountId: newAccountId ?? undefined })

/**
 * Being gated, it gets no fee question while an offer that needs approval is not yet accepted.
 */
export const accountChange = (cardId: string): CardOperation<AccountValues> => ({
  kind: account,
  cardId,
  segment: 'account',
  docType: DocType.cardChangeAccountType,
  title: localize('cards/accountChangeStatement'),
  doneText: () => 'cards/accountChanged',
  isGated: true,
  feeData: accountData,
  offerData: accountData,
  body: accountData,
})

interface PinValues {
  readonly newPin: string
  readonly newPinConfirmation: string
  readonly changePinReason: string | null
  readonly changePinReasonText: string
}

const pin = declareCardOperation<PinValues>({
  form: 'CardChangePinPage',
  fee: 'cardChangePin',
  prefix: 'CARD_PIN',
  keeps: 'draft',
})

/**
 * Leaves out both PIN fields, so neither the offer data nor the body contains the PIN;
 * `sensitiveData` hands it over separately.
 */
const pinReason = ({ changePinReason, changePinReasonText }: Partial<PinValues>) => ({
  changePinReason: changePinReason ?? undefined,
  changePinReasonText,
})

export const pinChange = (cardId: string): CardOperation<PinValues> => ({
  kind: pin,
  cardId,
  segment: 'pin',
  docType: DocType.cardChangePinType,
  title: localize('cards/pin/header'),
  doneText: () => 'cards/pin/changed',
  // Empty but not undefined, so the fee is still asked for.
  feeData: () => ({}),
  offerData: pinReason,
  body: pinReason,
  sensitiveData: ({ newPin }) => ({ newPin }),
})

const activate = declareCardOperation<object>({
  form: 'CardActivatePage',
  fee: 'cardActivate',
  prefix: 'CARD_ACTIVATE',
})

export const activation = (cardId: string): CardOperation<object> => ({
  kind: activate,
  cardId,
  segment: 'active',
  docType: DocType.cardActivateType,
  title: localize('cards/cardActivation'),
  doneText: () => 'cards/activated',
  errorText: 'cards/cardActivationError',
  feeData: () => ({ value: true }),
  offerData: () => ({ value: true }),
  // Unlike in other operations, the server expects a text here.
  body: () => ({ value: 'true' }),
})

interface RefusalValues {
  readonly cardServicingTypeId: string | null
  readonly customReason: string
}

const reject = declareCardOperation<RefusalValues>({
  form: 'CardRejectPage',
  fee: 'cardReject',
  prefix: 'CARD_REJECT',
  keeps: 'draft',
})

/**
 * Serves the fee, the offer and the body alike, so a field added here reaches all three.
 */
const refusalData = ({ cardServicingTypeId, customReason }: Partial<RefusalValues>) => ({
  cardServicingTypeId: cardServicingTypeId ?? undefined,
  customReason,
  value: false,
})

export const renewalRefusal = (cardId: string): CardOperation<RefusalValues> => ({
  kind: reject,
  cardId,
  segment: 'renewal',
  docType: DocType.cardRejectType,
  title: localize('cards/rejection'),
  doneText: () => 'cards/renewalRefused',
  isGated: true,
  feeData: refusalData,
  offerData: refusalData,
  body: refusalData,
})
