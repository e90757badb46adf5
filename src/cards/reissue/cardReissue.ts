/*
 * Describes a card reissue as an operation: which reasons suit a card, what is sent, and where the
 * form's values are kept. One builder, `prepareDataToSend`, feeds the fee request, the offer and
 * the final body, so all three agree on the same values. It reads the reasons and card terms from
 * the store at the time of the call, so both must be loaded by then.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import { getCardTerms } from '@/products/helpers/cardTerms'
import type { CardRecord } from '@/products/productRecords'
import { type CardDeliveryValues, cardDelivery } from '../delivery/cardDelivery'
import { type CardOperation, declareCardOperation } from '../operation/cardOperation'
import type { CardServiceType } from '../operation/ReasonFields'

interface Way {
  readonly name?: string
  readonly description?: string
}

/**
 * Adds the reissue settings to the shared configuration type. They are all optional, so a reader
 * has to cope with their absence.
 */
declare module '@/core/data/configs' {
  interface CardInfoConfig {
    readonly reissue?: {
      readonly conditionText?: string
      readonly digitalParameters?: Way & { readonly showDeliveryWay?: boolean; readonly showHint?: boolean }
      readonly standartParameters?: Way
    }
  }
}

export interface ReissueValues extends CardDeliveryValues {
  readonly reissueReason: string | null
  readonly reissueReasonText: string
  readonly embossedName: string
  readonly newHolderName: string
  readonly newEmbossedName: string
  /** "0" is the customer, "1" the holder of an additional card. */
  readonly receiver: string | null
}

const kind = declareCardOperation<ReissueValues>({
  form: 'CardReissuePage',
  fee: 'cardReissue',
  prefix: 'CARD_REISSUE',
  keeps: 'draft',
})

/**
 * Keeps the RERELEASE reasons that suit the card. A physical card needs `withPlasticCarrier`. A
 * virtual one needs `digital` and one thing more: a reason with `reissuePlastic` needs the card's
 * `reissueWithPlastic`, while other reasons are dropped if `cardAdditionalOtherClient` is set.
 */
export function filterReasonsWithCardKind(card: CardRecord, reasons: readonly CardServiceType[]) {
  const suits = ({ digital, withPlasticCarrier, reissuePlastic }: CardServiceType) =>
    card.isVirtual
      ? digital && (reissuePlastic ? card.reissueWithPlastic : !card.cardAdditionalOtherClient)
      : withPlasticCarrier
  return reasons.filter(reason => reason.docType === 'RERELEASE' && suits(reason))
}

function prepareDataToSend(card: CardRecord, values: Partial<ReissueValues>) {
  const state = getState()
  // Nothing is found while no reason is picked. The code below then falls back to `embossedName`
  // and leaves out the custom text.
  const reason = selectData(dataIds.CARD_SERVICE_TYPES)(state).find(({ id }) => id === values.reissueReason)
  const terms = getCardTerms(card, selectData(dataIds.CARD_TERMS)(state))
  const { newHolderName, newEmbossedName, embossedName } = values
  // Fields left over from another reason are not sent: the new names go out only with
  // `holderName`, the text only with `groundOther`. A virtual card has a delivery only if its
  // reason brings plastic, and an empty object stands for a delivery without details. A main card
  // always has receiver 0.
  return {
    reissueReason: values.reissueReason ?? undefined,
    delivery: !card.isVirtual || reason?.reissuePlastic ? (cardDelivery(state, terms, values) ?? {}) : undefined,
    receiver: card.isMain ? 0 : values.receiver,
    ...(reason?.holderName ? { newHolderName, newEmbossedName } : { embossedName }),
    reissueReasonText: reason?.groundOther ? values.reissueReasonText : undefined,
  }
}

/**
 * The section keeps the two forms of one card apart: card-7001 uses `digitalcard-7001` for a
 * digital reissue and `card-7001` otherwise.
 */
export const cardReissue = (card: CardRecord, isDigital = false): CardOperation<ReissueValues> => ({
  kind,
  cardId: card.id,
  section: isDigital ? `digital${card.id}` : card.id,
  segment: 'reissue',
  method: 'post',
  docType: DocType.cardReissueType,
  title: localize('cards/reissue/reissueStatement'),
  successText: 'cards/reissue/success',
  doneText: () => 'cards/reissue/success',
  dialog: { noCommission: true, questionnaireButtonName: localize('common/confirm') },
  staysUnlessSigned: true,
  // There is nothing to ask a fee for until a reason is picked.
  feeData: values => (values.reissueReason ? prepareDataToSend(card, values) : undefined),
  offerData: values => prepareDataToSend(card, values),
  // False turns into undefined, so `digital` is either true or has no value.
  body: values => ({ ...prepareDataToSend(card, values), digital: isDigital || undefined }),
})
