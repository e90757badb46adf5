import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { freshAnswer, itself, keptList, listOf } from '@/core/store/fetchedStages'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import type { OperationDocument } from '@/documents/operationRecords'
import type { DepositRecord, InsuranceContractRecord } from '@/products/productRecords'

const { notFetched, fetched } = fetchStatusWrappers

/** The operations of the product that is shown. They stay visible while they are read again. */
const keptTransactions = keptList(itself<readonly OperationDocument[]>)

/** The operations of a card. Each card starts with an empty list. */
const cardOperations = freshAnswer<readonly OperationDocument[], { readonly list?: readonly OperationDocument[] }>(
  [],
  listOf,
)

/** A kind of card that can be ordered. */
export interface CardKind {
  readonly id: string
  readonly name?: string
}

/** The state of the product whose window is open. */
const openedProduct = <Product extends object>(entityType: EntityType) => ({
  fetch: (_: Fetched<Partial<Product>>, product: Partial<Product>) => fetched({ ...product, entityType }),
  reset: (): Fetched<Partial<Product>> => notFetched({}),
})

/** @public */
export const accountRecordActions = declareSlice('accounts.transactions', 'ACCOUNTS.', {
  fetchTransactions: keptTransactions,
})

/** Used for both the accounts and the securities. @public */
export const brokerageRecordActions = declareSlice(
  ['brokerageAccounts.transactions', 'brokerageStock.transactions'],
  'BROKERAGE.',
  {
    fetchTransactions: keptTransactions,
  },
)

/** @public */
export const depositRecordActions = declareSlice('deposits.transactions', '', { fetchTransactions: keptTransactions })

export const cardRecordActions = {
  ...declareSlice('cards.transactions', '', { fetchTransactions: cardOperations }),
  ...declareSlice('cards.serviceOperations', '', { fetchServiceOperations: cardOperations }),
  ...declareSlice('cards.cardKinds', '', { fetchCardKinds: keptList(listOf<CardKind>) }),
}

export const depositModalActions = declareSlice(
  'deposits.depositModal',
  'DEPOSIT_MODAL_',
  openedProduct<DepositRecord>(entityTypes.DEPOSIT),
)

/** @public */
export const insuranceContractModalActions = declareSlice(
  'insurance.insuranceContractModal',
  'INSURANCE_CONTRACT_MODAL_',
  openedProduct<InsuranceContractRecord>(entityTypes.INSURANCE_CONTRACT),
)
