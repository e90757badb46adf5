import type { RootState } from '@/core/store/state'
import { type CourierValues, courierAddress } from '@/productPages/delivery/deliveryAddress'
import { type DeliveryValues, deliveryOrder } from '@/productPages/delivery/deliveryOrder'
import { deliverySelectors } from '@/productPages/delivery/deliverySelectors'
import type { CardTermRecord } from '@/products/helpers/cardTerms'

export type CardDeliveryValues = DeliveryValues & CourierValues

/** The ways in which a card with these terms can be delivered. */
export const cardDeliveryTypes = (state: RootState, { deliveryTypes: allowed = [] }: CardTermRecord) =>
  deliverySelectors.deliveryTypes(state).filter(type => type.useForCards && allowed.some(({ id }) => id === type.id))

/** The `delivery` field of an order or a reissue. Undefined until a way is chosen. */
export const cardDelivery = (state: RootState, terms: CardTermRecord, values: Partial<CardDeliveryValues>) =>
  deliveryOrder(cardDeliveryTypes(state, terms), values, { COURIER: courierAddress(state, values) })
