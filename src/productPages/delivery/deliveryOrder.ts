import type { RootState } from '@/core/store/state'
import { isOwnEmailMissing } from '@/forms/fields/EmailField'
import { type DeliveryKind, type DeliveryType, deliveryKinds } from './deliverySelectors'

/** The values of the delivery fields in their form. */
export interface DeliveryValues {
  readonly selectedDeliveryType: string | null
  readonly selectedDeliveryRegion: string | null
  readonly selectedDeliveryDivision: string | null
}

export const chosenDelivery = (types: readonly DeliveryType[], values: Partial<DeliveryValues>) =>
  types.find(({ id }) => id === values.selectedDeliveryType)

/** True if the order is to be sent by e-mail, but the bank has no address of the customer and accepts no other. */
export const lacksAddress = (state: RootState, types: readonly DeliveryType[], values: Partial<DeliveryValues>) =>
  isOwnEmailMissing(state) && chosenDelivery(types, values)?.type === deliveryKinds.EMAIL

/**
 * The `delivery` field of a request. Undefined while no type is chosen. `addresses` has the address for each kind that
 * needs one.
 */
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
