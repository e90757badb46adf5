/*
 * Turns a filled-in card order form into what goes to the bank: the body of the order, the
 * question about its fee, and the sending itself. The functions share one source of answers, the
 * form found by the kind's form code, while the chosen card supplies currency, terms and program.
 * The fee question is only described here, as an address with data, and its caller has to send it.
 * For an order, one snapshot of the store is taken, the body is built from it, and callbacks given
 * to the document sender decide when the form starts anew and when the customer is moved to the
 * cards.
 */
import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { parseAmount, roundAmount } from '@/core/money'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { setGroupsValues } from '@/forms/requisites/setGroupsValues'
import { commission } from '@/i18n/details'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { navigation } from '@/platform/navigation'
import { cardDelivery } from '../delivery/cardDelivery'
import { cardRequestActions, cardRequestForm } from './cardRequestSlice'
import { resumeOrder } from './fillOrder'
import type { ChosenCard } from './mainFields'
import type { OrderKind } from './orderKinds'
import { cardInfoOf, firstPayOf, getParentCard } from './orderSelectors'

/**
 * The data of an order, both for sending it and for asking for its offer. A code word in secure mode is sent
 * separately.
 */
export function getRequestData(state: RootState, kind: OrderKind, card: ChosenCard) {
  const values = cardRequestForm.of(kind.formCode).values(state)
  const { terms, program } = card
  const firstPay = firstPayOf(kind, card)
  // May be empty when no limit was entered. The guard in the result passes such a value on as it
  // is, so that only a real amount is rounded, to 2 places.
  const creditLimit = parseAmount(values.amount)
  // Blank answers joined with "|| null" go out as null, not as empty strings. A limit's kind
  // decides the name of its value: a money limit with id 7 and 500 entered gives { limitTypeId: 7,
  // sum: 500 }, while a counted limit left blank gives operationCount 0. The question id "custom"
  // exists only in the form, so it becomes null and the customer's own question travels in
  // blockPassQuestionOther.
  return {
    accountId: kind.parentCardId ? null : values.accountId,
    cardKindId: kind.cardKindId,
    codeword: cardInfoOf(state).codeword?.secureMode ? undefined : values.codeWord,
    cardProductId: values.cardProductId,
    paymentSystemTypeId: values.paymentSystemTypeId,
    cardTypeId: values.cardTypeId,
    cardEmbossedName: values.cardEmbossedName,
    cardHolder: null,
    cardCurrencyIsoCode: card.currencyIsoCode,
    cardMntPaySchemeId: values.cardMntPaySchemeId || null,
    firstPay: firstPay ? { firstPayId: firstPay.id, sum: values.firstPaySum || 0 } : null,
    firstPayFrom: values.firstPayFrom || null,
    restTransferDest: values.restTransferDest || null,
    image: values.image?.photo ?? null,
    blockPassQuestionId: values.blockPassQuestionId === 'custom' ? null : values.blockPassQuestionId,
    blockPassQuestionOther: values.blockPassQuestionOther || null,
    blockPass: values.blockPass,
    delivery: cardDelivery(state, terms, values),
    limits: (terms.limits ?? []).map(({ id, isMoney }) => ({
      limitTypeId: id,
      [isMoney ? 'sum' : 'operationCount']: values.limitsSum?.[id] || 0,
    })),
    phoneNumberSet: values.phoneIsAvailable ? values.phoneNumberSet : null,
    creditProductId: values.creditProductId,
    debetProductId: values.debetProductId,
    creditLimit: creditLimit && roundAmount(creditLimit, 2),
    requisiteGroups: setGroupsValues(program.requisiteGroups ?? [], values),
  }
}

/**
 * For an additional card the type of the parent card wins over the one in the form; the form's
 * type is used when there is no parent or it has no type.
 */
export function feeQuestionOf(state: RootState, kind: OrderKind, card: ChosenCard) {
  const values = cardRequestForm.of(kind.formCode).values(state)
  return {
    url: `${kind.base}/commission`,
    data: {
      cardCurrencyIsoCode: card.currencyIsoCode,
      cardKindId: kind.cardKindId,
      cardTypeId: getParentCard(state, kind)?.cardType?.id ?? values.cardTypeId,
      cardProductId: values.cardProductId,
      paymentSystemTypeId: values.paymentSystemTypeId,
      cardAccountId: values.accountId,
      firstPayFrom: values.firstPayFrom,
      cardMntPaySchemeId: values.cardMntPaySchemeId,
    },
  }
}

export function requestCard(kind: OrderKind, card: ChosenCard): Promise<void> {
  // The body, the commission and the code word are all taken from this one snapshot, so they agree
  // with each other even if the form changes while the document is under way.
  const state = getState()
  const { secureMode, mask } = cardInfoOf(state).codeword ?? {}
  // Stays undefined outside secure mode, when the code word is already part of the ordinary body.
  const sensitiveData = secureMode ? { codeword: cardRequestForm.of(kind.formCode).values(state).codeWord } : undefined
  // Shared by the callbacks below: onSigned sets it, and onSuccess reads it to tell the final
  // success from an earlier one.
  let isSigned = false
  // Runs both after a signature and when the outcome is in doubt. In doubt the flag stays false,
  // so a success reported afterwards does not move the customer away.
  function startAnew() {
    cardRequestActions.requestCardSuccess({ formCode: kind.formCode })
    resumeOrder(kind)
  }

  return sendDocument({
    title: localize(kind.title),
    operationId: kind.docType,
    operationType: 'service',
    successText: localize('common/requestAccepted'),
    successTextDone: localize('cards/ordered'),
    errorText: localizeText('cards/cardRequestFailure'),
    additionalReqs: { hideCodeWord: mask },
    build: () => ({
      ...getRequestData(state, kind, card),
      commission: commission(state.cards.cardRequest.commission),
      sensitiveData,
    }),
    send: data => apiClient.post<ConfirmationResponse>(kind.base, { data }),
    sensitiveData: () => sensitiveData ?? {},
    form: cardRequestForm.of(kind.formCode),
    onSigned() {
      // Set before the restart, so that the flag already holds whatever the restart sets off.
      isSigned = true
      startAnew()
    },
    onDoubt: startAnew,
    // Also called when the code word has been sent, long before the signature.
    onSuccess: () => isSigned && navigation.move('/cards'),
  })
}
