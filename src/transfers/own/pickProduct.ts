/*
 * Carries out the choice of a product on either side of the transfer. Each function first lets the
 * products change places if need be, then reads the form and dispatches the pick with both sides,
 * from which the slice derives the currency and the sum.
 */
import { getState } from '@/core/store/store'
import type { OwnProduct } from './pairRule'
import { paymentMyselfActions, paymentMyselfForm, sumOfCustomer } from './paymentMyselfSlice'
import { hasSumOfTarget, isPlannedRepayment, leastPayment } from './paymentMyselfStart'
import { findOwnProduct } from './paymentMyselfSums'

const sideOf = (product: OwnProduct | undefined) =>
  product && { id: product.id, currencyIsoCode: product.currencyIsoCode }

/** Of two products, the one on the other side may be picked: then they change places. */
function changePlaces(side: 'from' | 'to', id: string | number, former: OwnProduct | undefined) {
  // With A as source and B as target, picking B as source puts A into "to". Without a former
  // product there is nothing to move.
  if (former && former.id !== id && paymentMyselfForm.values()[side] === id) paymentMyselfForm.change(side, former.id)
}

export function pickSource(id: string | number, former?: OwnProduct) {
  changePlaces('to', id, former)
  // Must follow changePlaces, or the other side would still be the picked product.
  const state = getState()
  const values = paymentMyselfForm.values(state)
  const source = findOwnProduct(state, id)
  if (!source) return
  paymentMyselfActions.pickSource({
    source: { id: source.id, currencyIsoCode: source.currencyIsoCode },
    target: sideOf(findOwnProduct(state, values.to)),
    substitutionAmount: hasSumOfTarget(state, values),
  })
}

/** Proposes the sum that is due there, unless the customer has entered one. */
export function pickTarget(id: string | number, former?: OwnProduct) {
  changePlaces('from', id, former)
  const state = getState()
  const values = paymentMyselfForm.values(state)
  const target = findOwnProduct(state, id)
  if (!target) return
  const entered = sumOfCustomer(values)
  // For an instalment the form's own sum is due: sumOfCustomer has just returned '' for it because
  // it equals amountOfTarget.
  const due = isPlannedRepayment(values) ? values.amount : leastPayment(state, id)
  const isProposed = !entered && due !== undefined
  paymentMyselfActions.pickTarget({
    source: sideOf(findOwnProduct(state, values.from)),
    target: { id: target.id, currencyIsoCode: target.currencyIsoCode, amount: isProposed ? String(due) : entered },
    substitutionAmount: isProposed,
  })
}
