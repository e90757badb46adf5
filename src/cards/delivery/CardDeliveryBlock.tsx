/*
 * Offers the ways of delivery that the card's terms allow, and lists only the offices that hand
 * out that kind of card. The fields themselves are drawn by the shared DeliveryFields.
 */
import type { ComponentProps } from 'react'
import { shallowEqual } from 'react-redux'
import { useSelector } from '@/core/store/hooks'
import { CourierAddress } from '@/productPages/delivery/AddressFields'
import { DeliveryFields } from '@/productPages/delivery/DeliveryFields'
import type { CardTermRecord } from '@/products/helpers/cardTerms'
import { cardDeliveryTypes } from './cardDelivery'

interface CardDeliveryBlockProps
  extends Pick<ComponentProps<typeof DeliveryFields>, 'form' | 'owner' | 'isRegionFixed'> {
  readonly terms: CardTermRecord
  /** Some offices don't hand out credit cards. */
  readonly isCredit: boolean
}

/**
 * Kept outside the component, so each drawing passes on the same object.
 */
const addresses = { COURIER: <CourierAddress /> }

export const CardDeliveryBlock = ({ terms, isCredit, ...fields }: CardDeliveryBlockProps) => (
  <DeliveryFields
    {...fields}
    types={useSelector(state => cardDeliveryTypes(state, terms), shallowEqual)}
    isOffered={division => (isCredit ? division.useForCreditCards : division.useForCards)}
    addresses={addresses}
    withOwnMessages
  />
)
