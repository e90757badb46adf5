/*
 * Declares the part of the store that belongs to cards and gives the starting values for it and
 * for the three phone wallets. Fetched lists and wallet answers start as `notFetched` around an
 * empty value, so readers can use `data` before the first answer. The record of fees serves as
 * both type and value, which keeps the two in step.
 */
import type { Fetched } from '@/core/store/fetchStatus'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import type { Fee } from '@/documents/commission/fee'
import type { OperationDocument } from '@/documents/operationRecords'
import type { CardKind } from '@/productPages/productRecordSlices'
import { notRefreshing } from '@/products/refresh/notRefreshing'
import type { RefreshState } from '@/products/refresh/refreshState'
import type { CardLimits } from './limits/limitsSlice'
import type { CardRequestState } from './order/cardRequestSlice'

const { notFetched } = fetchStatusWrappers

/**
 * The fields of `fees` share this one object, so a fee has to be replaced, not changed in place.
 */
const noFee: Fee = { commission: null }

/** The fee of each operation on a card. */
const fees = {
  cardActivate: noFee,
  cardBlockUnblock: noFee,
  cardChangeAccount: noFee,
  cardChangePin: noFee,
  cardReissue: noFee,
  cardReject: noFee,
  limitsChange: noFee,
  overdraft: noFee,
  setRestrictions: noFee,
  smsInformation: noFee,
}

/**
 * A key added to `fees` extends this type, `RootState` and the starting state at once.
 */
export type CardFeeName = keyof typeof fees

declare module '@/core/store/state' {
  interface RootState {
    readonly cards: RefreshState &
      Readonly<typeof fees> & {
        /** The limits by the card's id. */
        readonly limits: Readonly<Record<string, CardLimits>>
        readonly transactions: Fetched<readonly OperationDocument[]>
        readonly serviceOperations: Fetched<readonly OperationDocument[]>
        readonly cardRequest: CardRequestState
        readonly cardKinds: Fetched<readonly CardKind[]>
      }
  }
}

/**
 * An empty value with this status is not an answer: Google's empty `cards` leaves it unknown
 * whether a card is held.
 */
export const cardsState: StartingState<'spay' | 'apay' | 'cards' | 'gpay'> = {
  gpay: { cards: notFetched({}), ids: notFetched({}) },
  spay: { status: notFetched({}), cards: notFetched([]), ids: notFetched({}) },
  apay: { status: notFetched(false), checkCard: notFetched({}) },
  cards: {
    ...notRefreshing,
    ...fees,
    cardRequest: { ...noFee, cardTerms: [], initFormData: {}, steps: {} },
    limits: {},
    transactions: notFetched([]),
    serviceOperations: notFetched([]),
    cardKinds: notFetched([]),
  },
}
