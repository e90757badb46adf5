import type { CardTermRecord } from '@/products/helpers/cardTerms'
import { deliveryFields } from '../../productPages/delivery'

/** The delivery of a plastic card with these terms, in the fields of its request. */
export const delivered = (order: Parameters<typeof deliveryFields>[0], terms: CardTermRecord, isCredit: boolean) =>
  deliveryFields(order, {
    type: type => type.useForCards && terms.deliveryTypes?.some(({ id }) => id === type.id),
    division: division => (isCredit ? division.useForCreditCards : division.useForCards),
    isMailedHome: true,
  })
