import * as v from 'valibot'
import { filledText, optionalText, sum, sumOrZero } from '../../body'
import { answeredGroups } from '../../forms/questionnaire'
import { deliveryOrder } from '../../productPages/delivery'

const text = v.nullish(v.string())

/** The fields that decide the terms. A request for the fee or the offer needs only these. */
export const cardChoice = v.object({
  cardKindId: v.picklist(['DEBET', 'VIRTUAL', 'CREDIT']),
  cardProductId: optionalText,
})

/** What a first pay in another currency than its source takes is a part of the offer. */
export const offerChoice = v.object({
  ...cardChoice.entries,
  cardCurrencyIsoCode: optionalText,
  firstPay: v.nullish(v.object({ sum: v.fallback(sumOrZero, '0') })),
  firstPayFrom: text,
})

export const orderBody = v.object({
  ...cardChoice.entries,
  cardTypeId: v.string(),
  cardCurrencyIsoCode: v.string(),
  cardEmbossedName: filledText('Не указано имя на карте'),
  debetProductId: optionalText,
  creditProductId: optionalText,
  creditLimit: v.optional(sum),
  accountId: text,
  cardMntPaySchemeId: text,
  firstPay: v.nullish(v.object({ firstPayId: v.string(), sum: sumOrZero })),
  firstPayFrom: text,
  restTransferDest: text,
  image: text,
  blockPassQuestionId: text,
  blockPassQuestionOther: text,
  blockPass: text,
  sensitiveData: v.optional(v.object({ codeword: optionalText })),
  delivery: v.optional(deliveryOrder),
  limits: v.optional(
    v.array(
      v.object({
        limitTypeId: v.string(),
        sum: v.optional(sumOrZero),
        operationCount: v.optional(v.union([v.string(), v.number()])),
      }),
    ),
    [],
  ),
  phoneNumberSet: v.nullish(v.array(v.string())),
  requisiteGroups: v.optional(answeredGroups, []),
})

export type Order = v.InferOutput<typeof orderBody>
