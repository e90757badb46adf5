import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { getUniqueValuesFromArray } from '@/core/utils/lists'
import { localizeText } from '@/i18n/translate'
import { favouriteFirst } from '@/products/favourite/favouriteFirst'
import type { ProductActions } from '@/products/productRecords'
import { faultOfPair, type OwnProduct } from './pairRule'
import { type PaymentMyselfValues, paymentMyselfForm } from './paymentMyselfSlice'
import { findOwnProduct, paymentMyselfSums, selectOwnProducts } from './paymentMyselfSums'

export const selectSource = (state: RootState) => findOwnProduct(state, paymentMyselfForm.values(state).from)
export const selectTarget = (state: RootState) => findOwnProduct(state, paymentMyselfForm.values(state).to)

type OfferedProduct = OwnProduct & {
  /** A transfer with the product on the other side is possible. */
  readonly valid: boolean
}

const canGive = ({ canAccountTransferFrom, canAccountTransferConvFrom }: ProductActions = {}) =>
  canAccountTransferFrom || canAccountTransferConvFrom
const canTake = ({ canAccountTransferTo, canAccountTransferConvTo }: ProductActions = {}) =>
  canAccountTransferTo || canAccountTransferConvTo

/** Products whose account is unknown count as having different accounts. */
function haveSameAccount(one: OwnProduct, other: OwnProduct): boolean {
  const account = one.paymentRequisites?.account
  return one.id === other.id || (Boolean(account) && account === other.paymentRequisites?.account)
}

const eligible = (products: readonly OwnProduct[], isAllowed: typeof canGive): readonly OwnProduct[] =>
  getUniqueValuesFromArray(
    products.filter(({ actions }) => isAllowed(actions)),
    'id',
  )

/**
 * The chosen product is always there, so that the form shows what it holds. If there are only two products, both are
 * offered. The one on the other side can be picked if the two may change
 * places.
 */
const offered = (
  products: readonly OwnProduct[],
  own: OwnProduct | undefined,
  other: OwnProduct | undefined,
  isValid: (product: OwnProduct, partner: OwnProduct | undefined) => boolean,
): readonly OfferedProduct[] =>
  products
    .filter(product => products.length <= 2 || !other || product.id === own?.id || !haveSameAccount(product, other))
    .map(product => ({ ...product, valid: isValid(product, (product.id === other?.id && own) || other) }))

const givers = createSelector([selectOwnProducts], products => favouriteFirst(eligible(products, canGive)))
const takers = createSelector([selectOwnProducts], products => eligible(products, canTake))

const error = createSelector(
  [(state: RootState) => paymentMyselfFault(paymentMyselfForm.values(state), state)],
  fault => (fault ? localizeText(fault) : ''),
)

/** Why a transfer can't be made although its form is filled in correctly. */
export function paymentMyselfFault(values: Partial<PaymentMyselfValues>, state: RootState) {
  const transfer = paymentMyselfSums(values, state)
  if (!transfer) return undefined
  if (transfer.sums) return faultOfPair(transfer.source, transfer.target)
  return state.payments.paymentMyself.hasRateFailed ? 'payments/myself/rateUnknown' : 'payments/myself/noRateSet'
}

/** The products between which the customer can move money. */
export const paymentMyselfSelectors = {
  /** All products that can be the source, or the target, whatever is chosen on the other side. */
  givers,
  takers,
  sources: createSelector([givers, selectSource, selectTarget], (products, source, target) =>
    offered(products, source, target, (product, partner) => !faultOfPair(product, partner)),
  ),
  targets: createSelector([takers, selectSource, selectTarget], (products, source, target) =>
    offered(products, target, source, (product, partner) => !faultOfPair(partner, product)).filter(
      // Who has a single product would find it on both sides.
      ({ id }) => products.length > 1 || id !== source?.id,
    ),
  ),
  /** False if the customer lacks a second product, so that no choice makes a transfer possible. */
  hasPair: createSelector([givers, takers], (sources, targets) =>
    sources.some(source => targets.some(target => !faultOfPair(source, target))),
  ),
  /** Why the chosen transfer can't be made, or "" if it can. */
  error,
}
