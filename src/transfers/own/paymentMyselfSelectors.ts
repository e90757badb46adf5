import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { getUniqueValuesFromArray } from '@/core/utils/lists'
import { type FormValues, selectForm } from '@/forms/state/formSlice'
import { localizeText } from '@/i18n/translate'
import { favouriteFirst } from '@/products/favourite/favouriteFirst'
import type { ProductActions } from '@/products/productRecords'
import { findOwnProduct, ownTransferSums, selectOwnProducts } from './ownTransferSums'
import { faultOfPair, type OwnProduct } from './pairRule'

/** The name of the page's form. */
export const paymentMyselfForm = 'PaymentMyselfPage'

const noValues: FormValues = {}
export const selectOwnTransferValues = (state: RootState): FormValues =>
  selectForm(state, paymentMyselfForm)?.values ?? noValues

export const selectSource = (state: RootState) => findOwnProduct(state, selectOwnTransferValues(state).from)
export const selectTarget = (state: RootState) => findOwnProduct(state, selectOwnTransferValues(state).to)

type OfferedProduct = OwnProduct & {
  /** It suits the product on the other side. */
  readonly valid: boolean
}

const canGive = ({ canAccountTransferFrom, canAccountTransferConvFrom }: ProductActions = {}) =>
  canAccountTransferFrom || canAccountTransferConvFrom
const canTake = ({ canAccountTransferTo, canAccountTransferConvTo }: ProductActions = {}) =>
  canAccountTransferTo || canAccountTransferConvTo

/** Products of which the bank doesn't tell the account lie on accounts of their own. */
function haveSameAccount(one: OwnProduct, other: OwnProduct): boolean {
  const account = one.paymentRequisites?.account
  return one.id === other.id || (Boolean(account) && account === other.paymentRequisites?.account)
}

const eligible = (products: readonly OwnProduct[], isAllowed: typeof canGive): readonly OwnProduct[] =>
  getUniqueValuesFromArray(
    products.filter(({ actions }) => isAllowed(actions)),
    'id',
  )

/** With only two products both stay on offer: the customer sees why the one doesn't do. */
const offered = (
  products: readonly OwnProduct[],
  other: OwnProduct | undefined,
  isValid: (product: OwnProduct) => boolean,
): readonly OfferedProduct[] =>
  products
    .filter(product => products.length <= 2 || !other || !haveSameAccount(product, other))
    .map(product => ({ ...product, valid: isValid(product) }))

const givers = createSelector([selectOwnProducts], products => favouriteFirst(eligible(products, canGive)))
const takers = createSelector([selectOwnProducts], products => eligible(products, canTake))

const error = createSelector([(state: RootState) => ownTransferFault(selectOwnTransferValues(state), state)], fault =>
  fault ? localizeText(fault) : '',
)

/** What speaks against a transfer that is filled in as it should be. */
export function ownTransferFault(values: FormValues, state: RootState) {
  const transfer = ownTransferSums(values, state)
  if (!transfer) return undefined
  return transfer.sums ? faultOfPair(transfer.source, transfer.target) : 'payments/myself/noRateSet'
}

/** Between which of his products the customer can move money. */
export const paymentMyselfSelectors = {
  /** All that could be chosen on each side, whatever stands on the other. */
  givers,
  takers,
  sources: createSelector([givers, selectTarget], (products, other) =>
    offered(products, other, product => !faultOfPair(product, other)),
  ),
  targets: createSelector([takers, selectSource], (products, other) =>
    offered(products, other, product => !faultOfPair(other, product)),
  ),
  /** Why the chosen transfer can't be made; empty where it can. */
  error,
}
