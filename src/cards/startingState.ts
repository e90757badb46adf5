import type { Fetched } from '@/core/store/fetchStatus'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import type { OperationDocument } from '@/documents/operationRecords'
import type { CardKind } from '@/products/productRecordSlices'
import { notRefreshing } from '@/products/refresh/notRefreshing'
import type { RefreshState } from '@/products/refresh/refreshControl'

const { notFetched } = fetchStatusWrappers

const noCommission = { commission: null }

/** Of pages that are not built yet. */
const pendingOfCards = {
  overdraft: {},
  limits: {},
  cardActivate: {},
  cardRequest: {},
  cardBlockUnblock: { isBlocking: false, commission: null },
  cardVendors: notFetched([]),
  cardChangeAccount: noCommission,
  cardChangePin: noCommission,
  cardReissue: noCommission,
  cardReject: noCommission,
  setRestrictions: {},
  smsInformation: {},
}

/** Branches whose slices are not built yet. Whoever builds one moves its record below. */
const pending = {
  gpay: { cards: notFetched({}), ids: notFetched({}) },
}

declare module '@/core/store/state' {
  interface RootState extends Readonly<typeof pending> {
    readonly cards: RefreshState &
      Readonly<typeof pendingOfCards> & {
        readonly transactions: Fetched<readonly OperationDocument[]>
        readonly serviceOperations: Fetched<readonly OperationDocument[]>
        readonly cardKinds: Fetched<readonly CardKind[]>
      }
  }
}

export const cardsState: StartingState<'spay' | 'apay' | 'cards' | keyof typeof pending> = {
  ...pending,
  spay: { status: notFetched({}), cards: notFetched([]), ids: notFetched({}) },
  apay: { status: notFetched(false), checkCard: notFetched(false) },
  cards: {
    ...notRefreshing,
    ...pendingOfCards,
    transactions: notFetched([]),
    serviceOperations: notFetched([]),
    cardKinds: notFetched([]),
  },
}
