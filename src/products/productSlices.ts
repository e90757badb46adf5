/*
 * Builds the reducers for statements, the product in an open window, the kinds of new cards, the
 * picker of hidden products and the slices around them. Small factories turn a request name or a
 * prefix into a reducer, and the slices join the results with the reducers of their refresh
 * controls. Reducers built from the same request name answer to the same action, so a name must be
 * unique unless the slices are meant to change together. The parts for cards and deposits are
 * exported as plain sets of reducers, the rest as whole reducers.
 */
import { type AccountCloseState, accountCloseReducer } from '@/accounts/close/accountCloseSlice'
import { type AccountRequestState, accountRequestReducer } from '@/accounts/open/accountRequestSlice'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { combineSlices } from '@/core/store/combineSlices'
import { createReducer, type Reducer } from '@/core/store/createReducer'
import { fetchedReducer, listOf, type RequestTypes } from '@/core/store/fetchedReducer'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import type { OperationDocument } from '@/documents/operationRecords'
import type { InsuranceContractRecord } from './insurance/insuranceHelpers'
import type { DepositRecord } from './productRecords'
import { accountRefresh, autoPaymentRefresh, brokerageRefresh, insuranceRefresh } from './refresh/controls'
import type { RefreshState } from './refresh/refreshControl'

const { notFetched, fetching, fetched, fetchError } = fetchStatusWrappers

/**
 * Derives the three action types of a request: 'FETCH_TRANSACTIONS' gives
 * 'FETCH_TRANSACTIONS_REQUEST', 'FETCH_TRANSACTIONS_SUCCESS' and 'FETCH_TRANSACTIONS_FAILURE'. The
 * keys are the names under which handlers are given to `createReducer`.
 */
const stages = (request: string) => ({
  REQUEST: `${request}_REQUEST`,
  SUCCESS: `${request}_SUCCESS`,
  FAILURE: `${request}_FAILURE`,
})

type List<Item> = Fetched<readonly Item[]>
type Transactions = List<OperationDocument>

interface Brokerage extends RefreshState {
  readonly transactions: Transactions
}

/**
 * Adds these branches to the type of the whole state. This is only a declaration, so a change here
 * has to be matched in the reducers below.
 */
declare module '@/core/store/state' {
  interface RootState {
    readonly accounts: RefreshState & {
      readonly transactions: Transactions
      readonly accountClose: AccountCloseState
      readonly accountRequest: AccountRequestState
    }
    readonly brokerageAccounts: Brokerage
    readonly brokerageStock: Brokerage
    readonly insurance: RefreshState & { readonly insuranceContractModal: Fetched<Partial<InsuranceContractRecord>> }
    readonly autoPayments: RefreshState
    readonly productVisibility: ProductVisibility
  }
}

/**
 * Demands one reducer for each field, typed by that field, so a field added to the state without a
 * reducer fails to compile.
 */
type SlicesOf<Slices> = { readonly [Name in keyof Slices]: Reducer<Slices[Name]> }

interface ListReply<Item> {
  readonly list?: readonly Item[]
}

/** Deposits and cards answer to the same actions, each in its own way. */
const cardTransactionTypes = stages('FETCH_TRANSACTIONS')

const noOperations: Transactions = notFetched([])

/** The statement of the product on show. What is known of it stays while it is read anew. */
const keptTransactions = (types: RequestTypes) => fetchedReducer(types, (list: readonly OperationDocument[]) => list)

/** The same for cards, each of which begins with an empty list. */
const cardOperations = (types: ReturnType<typeof stages>) =>
  createReducer(noOperations, types, {
    // Drops the operations on hand, so that those of the card viewed before are not shown under
    // the next one. A failure leaves the list empty too.
    REQUEST: () => fetching([]),
    // A reply without `list` counts as an empty statement, so `data` remains an array.
    SUCCESS: (_, { list = [] }: ListReply<OperationDocument>) => fetched(list),
    FAILURE: (_, error: unknown) => fetchError([], error),
  })

/** What a new card can be. */
export interface CardKind {
  readonly id: string
  readonly name?: string
}

const cardKinds = fetchedReducer(stages('FETCH_CARD_KINDS'), listOf<CardKind>)

/** The product whose window is open. Its actions bring it beside their type, under the name of the slice. */
const openedProduct =
  <Product extends object>(prefix: string, field: string, entityType: EntityType): Reducer<Fetched<Partial<Product>>> =>
  (state = nothingOpened, { type, [field]: product }) => {
    // Returns the shared starting object, so a second reset changes nothing.
    if (type === `${prefix}_RESET`) return nothingOpened
    // The new product replaces the former one rather than being merged with it. `entityType` comes
    // last and therefore wins over a field of that name in the product.
    return type === `${prefix}_FETCH` ? fetched({ ...Object(product), entityType }) : state
  }

/**
 * Read only when a reducer from `openedProduct` runs, which is why it can stand below that
 * function. It must still be set before the first such run.
 */
const nothingOpened = notFetched({})

export interface CardLists {
  readonly transactions: Transactions
  readonly serviceOperations: Transactions
  readonly cardKinds: List<CardKind>
}

/**
 * Both statements follow the same rules but have their own request names, so loading one leaves
 * the other as it is.
 */
export const cardListReducers: SlicesOf<CardLists> = {
  transactions: cardOperations(cardTransactionTypes),
  serviceOperations: cardOperations(stages('FETCH_SERVICE_OPERATIONS')),
  cardKinds,
}

export interface DepositRecords {
  readonly transactions: Transactions
  readonly depositModal: Fetched<Partial<DepositRecord>>
}

/**
 * The statement listens to the very types that cards use: one 'FETCH_TRANSACTIONS_SUCCESS' fills
 * both, and renaming the request affects both.
 */
export const depositRecordReducers: SlicesOf<DepositRecords> = {
  transactions: keptTransactions(cardTransactionTypes),
  depositModal: openedProduct<DepositRecord>('DEPOSIT_MODAL', 'depositModal', entityTypes.DEPOSIT),
}

export const accountsReducer = combineSlices<RootState['accounts']>({
  ...accountRefresh.reducers,
  transactions: keptTransactions(stages('ACCOUNTS.FETCH_TRANSACTIONS')),
  accountClose: accountCloseReducer,
  accountRequest: accountRequestReducer,
})

/** Serves the accounts and the securities alike: they answer to the same actions. */
export const brokerageReducer = combineSlices<Brokerage>({
  ...brokerageRefresh.reducers,
  transactions: keptTransactions(stages('BROKERAGE.FETCH_TRANSACTIONS')),
})

/**
 * The window's actions have no 'INSURANCE.' prefix, unlike those of the refresh button: it opens
 * on 'INSURANCE_CONTRACT_MODAL_FETCH', with the contract in the field `insuranceContractModal`.
 */
export const insuranceReducer = combineSlices<RootState['insurance']>({
  ...insuranceRefresh.reducers,
  insuranceContractModal: openedProduct<InsuranceContractRecord>(
    'INSURANCE_CONTRACT_MODAL',
    'insuranceContractModal',
    entityTypes.INSURANCE_CONTRACT,
  ),
})

export const autoPaymentsReducer = combineSlices<RefreshState>(autoPaymentRefresh.reducers)

export const productVisibilityActionTypes = {
  HIDE_PRODUCT_REQUEST: 'PRODUCT_VISIBILITY.HIDE_PRODUCT_REQUEST',
  HIDE_PRODUCT_SUCCESS: 'PRODUCT_VISIBILITY.HIDE_PRODUCT_SUCCESS',
  HIDE_PRODUCT_FAILURE: 'PRODUCT_VISIBILITY.HIDE_PRODUCT_FAILURE',
  SHOW_PRODUCT_REQUEST: 'PRODUCT_VISIBILITY.SHOW_PRODUCT_REQUEST',
  SHOW_PRODUCT_SUCCESS: 'PRODUCT_VISIBILITY.SHOW_PRODUCT_SUCCESS',
  SHOW_PRODUCT_FAILURE: 'PRODUCT_VISIBILITY.SHOW_PRODUCT_FAILURE',
} as const

/** The list from which a hidden product is chosen to be shown again. */
interface ProductVisibility {
  readonly showProductPicker: boolean
  readonly model: { readonly productId: string }
}

const closedPicker: ProductVisibility = { showProductPicker: false, model: { productId: '' } }

/**
 * Once a product is shown again, the picker closes and its choice is cleared in the same step.
 */
export const productVisibilityReducer = createReducer(closedPicker, productVisibilityActionTypes, {
  SHOW_PRODUCT_SUCCESS: () => closedPicker,
})
