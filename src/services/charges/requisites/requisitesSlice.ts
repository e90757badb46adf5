import { declareSlice } from '@/core/store/slice'
import type { ChargeRecord } from '@/documents/charges/chargeRecords'
import { resultOf, type SearchOutcome, type SearchResult, searchBegun } from '@/documents/charges/chargeSearch'
import type { HousingCharge } from '@/payments/housing/housingCharge'
import type { ListPlace } from '../../bills/BillList'
import { type ChargesState, listStart, noCharges } from '../startingRecords'
import type { SearchKind, SearchRequisites } from './searchKinds'

export interface RequisitesSearchState<Charge> {
  /** What the customer is editing. The taxes keep that in their form. */
  readonly tempSearchRequisites?: SearchRequisites | undefined
  /** Of the last search that has succeeded. */
  readonly searchRequisites?: SearchRequisites | undefined
  readonly searchRequisitesResult: SearchResult<Charge> & ListPlace
  /** What the bank keeps. */
  readonly requisites?: SearchRequisites | undefined
  readonly requisitesResult: Readonly<Record<'initialized' | 'fetching' | 'updating' | 'error', boolean>>
  /** The bank searches by itself. */
  readonly subscription?: boolean | undefined
  readonly subscriptionResult: Readonly<Record<'fetching' | 'subscribing' | 'error', boolean>>
}

export type FoundCharge = ChargeRecord & HousingCharge
type Search = RequisitesSearchState<ChargeRecord | HousingCharge>
type Statuses = 'searchRequisitesResult' | 'requisitesResult' | 'subscriptionResult'
type Change = Partial<Omit<Search, Statuses>> & { readonly [Name in Statuses]?: Partial<Search[Name]> }

export interface OfKind {
  readonly kind: SearchKind
}

interface WithRequisites extends OfKind {
  readonly requisites: SearchRequisites | undefined
}

/** A handler for the record of the action's kind. Of its three statuses a change names only the fields that differ. */
const ofKind =
  <Data extends OfKind>(change: (search: Search, data: Data) => Change) =>
  (searches: ChargesState['IP'], data: Data): ChargesState['IP'] => {
    const search = searches[data.kind]
    const changed = change(search, data)
    const status = (name: Statuses) => ({ [name]: { ...search[name], ...changed[name] } })
    const statuses = {
      ...status('searchRequisitesResult'),
      ...status('requisitesResult'),
      ...status('subscriptionResult'),
    }
    return { ...searches, [data.kind]: { ...search, ...changed, ...statuses } }
  }

const editing = ({ tempSearchRequisites }: Search, requisites: SearchRequisites | undefined): Change =>
  tempSearchRequisites && requisites ? { tempSearchRequisites: requisites } : {}

interface SearchRequest extends WithRequisites {
  /** It goes by the requisites of the last search, to which the form returns. */
  readonly previous: boolean
  /** The customer has only come back to its results. */
  readonly keepsPlace: boolean
}

export const requisitesActions = declareSlice('charges.IP', 'CHARGES.', {
  searchRequest: ofKind((search, { requisites, previous, keepsPlace }: SearchRequest) => ({
    ...(previous && editing(search, requisites)),
    searchRequisitesResult: { ...searchBegun, ...(!keepsPlace && listStart) },
  })),
  searchEnded: ofKind(
    (_, { requisites, outcome }: WithRequisites & { readonly outcome: SearchOutcome<FoundCharge> }) => ({
      ...(outcome.charges && { searchRequisites: requisites }),
      searchRequisitesResult: resultOf(outcome),
    }),
  ),
  setPlace: ofKind((_, { place }: OfKind & { readonly place: Partial<ListPlace> }) => ({
    searchRequisitesResult: place,
  })),

  requisitesFetching: ofKind<OfKind>(() => ({
    requisites: undefined,
    requisitesResult: { initialized: true, fetching: true, error: false },
  })),
  requisitesFetched: ofKind((search, { requisites, error }: WithRequisites & { readonly error: boolean }) => ({
    requisites,
    ...editing(search, requisites),
    requisitesResult: { fetching: false, error },
  })),
  requisitesUpdating: ofKind<OfKind>(() => ({ requisitesResult: { updating: true, error: false } })),
  requisitesUpdateFailed: ofKind<OfKind>(() => ({ requisitesResult: { updating: false, error: true } })),
  requisitesUpdated: ofKind((search, { requisites }: WithRequisites) => ({
    requisites,
    ...editing(search, requisites),
    requisitesResult: { updating: false },
  })),
  /** With the requisites of the last search. */
  requisitesRemoved: ofKind((search, { kind, requisites }: WithRequisites) => ({
    requisites: undefined,
    ...editing(search, requisites ?? noCharges.IP[kind].tempSearchRequisites),
    requisitesResult: { updating: false },
  })),

  subscriptionFetching: ofKind<OfKind>(() => ({ subscriptionResult: { fetching: true, error: false } })),
  subscribing: ofKind<OfKind>(() => ({ subscriptionResult: { subscribing: true, error: false } })),
  /** Without a value the switch stays as it was. */
  subscriptionSettled: ofKind(
    (
      search,
      { value, of }: OfKind & { readonly value: boolean | undefined; readonly of: 'fetching' | 'subscribing' },
    ) => ({
      subscription: value ?? search.subscription,
      subscriptionResult: { [of]: false, error: value === undefined },
    }),
  ),
})

/** The last block is emptied in place of being taken away. */
export const withoutBlock = <Block extends { readonly searchId: string }>(blocks: readonly Block[], empty: Block) =>
  blocks.length > 1 ? blocks.filter(({ searchId }) => searchId !== empty.searchId) : [empty]

export const withChangedBlock = <Block extends { readonly searchId: string }>(
  blocks: readonly Block[],
  searchId: string,
  change: (block: Block) => Partial<Block>,
) => blocks.map(block => (block.searchId === searchId ? { ...block, ...change(block) } : block))
