/*
 * Describes the operations that change or reset a card's limits, for `CardOperationForm` and
 * `sendCardOperation` to carry out. Both work on the limits that `chosenLimits` finds in the
 * form's values, and a reset differs from a change in nothing but its body. After a success the
 * stored limits of the card are cleared.
 */
import { isEmpty } from '@/core/utils/values'
import { DocType } from '@/documents/documentTypes'
import type { FormValues } from '@/forms/state/formSlice'
import { localize } from '@/i18n/localize'
import { getProductTitle } from '@/products/helpers/productTexts'
import type { CardRecord } from '@/products/productRecords'
import { type CardOperation, declareCardOperation } from '../operation/cardOperation'
import { type CardLimitType, clearCardLimits } from './limitsSlice'

/** The form holds the switch of a limit under the id of its type, and the new value under `amountField`. */
const kind = declareCardOperation<FormValues>({
  form: 'CardLimitsForm',
  fee: 'limitsChange',
  prefix: 'CARD_LIMITS',
  keeps: 'draft',
})

/**
 * The prefix keeps the value apart from the switch, which is stored under the bare id: type 7 has
 * its switch in `7` and its value in `amount_7`.
 */
export const amountField = ({ id }: CardLimitType) => `amount_${id}`

/** A card's only limit has no switch, so it is always chosen. */
export const chosenLimits = (types: readonly CardLimitType[], values: FormValues) =>
  types.filter(({ id, userEdit }) => userEdit && (types.length === 1 || values[id]))

export const limitsChange = (card: CardRecord, types: readonly CardLimitType[]): CardOperation<FormValues> => ({
  kind,
  cardId: card.id,
  segment: 'limits',
  docType: DocType.cardChangeLimitsType,
  title: localize('cards/changeCardLimits', getProductTitle(card)),
  doneText: () => 'cards/limitsChanged',
  errorText: 'cards/functionNotAvailable',
  isGated: true,
  // Undefined until at least one limit is chosen and every chosen one has a value. The list in the
  // result is empty on purpose of the type: the fee's data don't carry the new values.
  feeData(values) {
    const chosen = chosenLimits(types, values)
    return chosen.length > 0 && !chosen.some(type => isEmpty(values[amountField(type)])) ? { limits: [] } : undefined
  },
  offerData: values => values,
  body: values => ({
    limits: chosenLimits(types, values).map(type => {
      // A sum is turned into a number, so a typed "70000" is sent as `sum: 70000`, while a number
      // of operations is sent just as the form holds it.
      const typed = values[amountField(type)]
      return { limitTypeId: type.id, ...(type.isMoney ? { sum: Number(typed) } : { operationCount: typed }) }
    }),
  }),
  // Without this the form and the menu would go on showing the old maximum.
  onSuccess: () => clearCardLimits(card.id),
})

export const limitsReset = (card: CardRecord, types: readonly CardLimitType[]): CardOperation<FormValues> => ({
  ...limitsChange(card, types),
  // Needs no new values, just the ids of the chosen limits. It stands after the spread, so it
  // replaces the body of the change.
  body: values => ({ limits: chosenLimits(types, values).map(({ id }) => ({ limitTypeId: id, reset: true })) }),
})
