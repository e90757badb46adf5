import type { RootState } from '@/core/store/state'
import { isOwnEmailMissing } from '@/forms/fields/EmailField'
import { type DeliveryKind, type DeliveryType, deliveryKinds } from './deliverySelectors'

/** What the delivery block keeps in the form around it. */
export interface DeliveryValues {
  readonly selectedDeliveryType: string | null
  readonly selectedDeliveryRegion: string | null
  readonly selectedDeliveryDivision: string | null
}

export const chosenDelivery = (types: readonly DeliveryType[], values: Partial<DeliveryValues>) =>
  types.find(({ id }) => id === values.selectedDeliveryType)

/** It is to go by e-mail, but the bank has no address of the customer and takes no other. */
export const lacksAddress = (state: RootState, types: readonly DeliveryType[], values: Partial<DeliveryValues>) =>
  isOwnEmailMissing(state) && chosenDelivery(types, values)?.type === deliveryKinds.EMAIL

/** The `delivery` of a request; nothing while none of the types is chosen. `addresses` has one for each kind that takes one. */
export function deliveryOrder(
  types: readonly DeliveryType[],
  values: Partial<DeliveryValues>,
  addresses: Readonly<Partial<Record<DeliveryKind, object | null>>>,
): object | undefined {
  const chosen = chosenDelivery(types, values)
  if (!chosen) return undefined
  const { id: typeId, type } = chosen
  if (type === deliveryKinds.SUBDIVISION) {
    return { typeId, divisionId: values.selectedDeliveryDivision, regionId: values.selectedDeliveryRegion }
  }
  return { typeId, address: type && addresses[type] }
}
