import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts } from '@/core/money'
import { type ListReply, listOf } from '@/core/store/fetchedStages'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { ownEmailSelector } from '@/forms/fields/EmailField'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { cardRecordActions } from '@/productPages/productRecordSlices'
import { getCardEmbossedName } from '../delivery/embossedName'
import { smsInformationSelectors } from '../sms/smsInformationSelectors'
import { cardRequestActions, cardRequestForm, type OrderValues } from './cardRequestSlice'
import { type ChosenCard, getMainFieldsItems, type MainField, mainFieldNames } from './mainFields'
import type { OrderKind } from './orderKinds'
import type { CardRequestInitData, OrderTerms } from './orderRecords'
import { catalogueOf, creditTermOf, firstPayOf, presetRegionOf } from './orderSelectors'

/** Reads what the bank offers for an order of this kind. Gives nothing if that fails. */
export async function fetchOrderData({ base, termsUrl, kindsUrl }: OrderKind) {
  const [cardTerms, initFormData = {}, kinds] = await Promise.all([
    apiClient
      .get<ListReply<OrderTerms>>(termsUrl)
      .then(listOf)
      .catch(() => undefined),
    apiClient.get<CardRequestInitData | undefined>(`${base}/init`).catch(() => undefined),
    cardRecordActions.fetchCardKinds({ url: kindsUrl }),
  ])
  return cardTerms && kinds && { cardTerms, initFormData }
}

function startingValues(state: RootState, kind: OrderKind, card: ChosenCard): OrderValues {
  const { limits = [] } = card.terms
  const credit = creditTermOf(card)
  return {
    firstPaySum: firstPayOf(kind, card)?.sum,
    limitsSum: Object.fromEntries(limits.map(one => [one.id, (one.isMoney ? one.amount : one.operationCount) || 0])),
    amount: credit?.flexibleCreditLimit ? undefined : credit?.fixCreditLimits?.toSorted(compareAmounts).at(-1),
    selectedDeliveryRegion: presetRegionOf(state).id,
    email: ownEmailSelector(state),
    phoneNumberSet: smsInformationSelectors.defaultPhoneNumbers({
      user: selectData(dataIds.USER)(state),
      configs: selectData(dataIds.CONFIGS)(state),
      maskingFields: maskingFieldsSelector(state),
    }),
  }
}

/**
 * Values that the customer can't change. They are taken from the bank's current data, whatever the form held before.
 */
function fixedValues(state: RootState, kind: OrderKind, card: ChosenCard): OrderValues {
  const firstPay = firstPayOf(kind, card)
  const region = presetRegionOf(state)
  return {
    cardEmbossedName: getCardEmbossedName(state),
    ...(!firstPay?.editable && { firstPaySum: firstPay?.sum }),
    ...(region.isFixed && { selectedDeliveryRegion: region.id }),
  }
}

/** Fills the main fields. The other values of `given` are kept only if the card is still the same. */
function settle(kind: OrderKind, given: OrderValues) {
  const state = getState()
  const { formCode } = kind
  const { values, card } = getMainFieldsItems(catalogueOf(state, kind), given)
  const isSameCard = mainFieldNames.every(field => values[field] === given[field])
  const blocks = card && {
    ...startingValues(state, kind, card),
    ...(isSameCard && given),
    ...fixedValues(state, kind, card),
  }
  const requisiteGroups = card && (card.program.requisiteGroups ?? [])
  cardRequestActions.fillForm.secretly({ formCode, values: { ...blocks, ...values }, requisiteGroups })
  // The code word is not stored, and it is asked for on the first step.
  if (!isSameCard || (card?.terms.codeword && !kind.isCredit)) cardRequestActions.goToStep({ formCode, step: 0 })
}

/** Continues an order that was begun, as far as the bank still offers it. */
export const resumeOrder = (kind: OrderKind) => settle(kind, cardRequestForm.of(kind.formCode).values())

/** Called when the form holds a new value of the field. All main fields after it are cleared. */
export function changeMainField(kind: OrderKind, changed: MainField) {
  const values = cardRequestForm.of(kind.formCode).values()
  const { fieldsOrder } = catalogueOf(getState(), kind)
  const kept = fieldsOrder.slice(0, fieldsOrder.indexOf(changed) + 1)
  settle(kind, Object.fromEntries(kept.map(field => [field, values[field]])))
}
