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
  /** The requisites of the last successful search. */
  readonly searchRequisites?: SearchRequisites | undefined
  readonly searchRequisitesResult: SearchResult<Charge> & ListPlace
  /** The requisites that are saved at the bank. */
  readonly requisites?: SearchRequisites | undefined
  /** `error`: it isn't known what the bank has saved. */
  readonly requisitesResult: Readonly<Record<'initialized' | 'fetching' | 'updating' | 'error', boolean>>
  /** The bank searches automatically. */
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

/** Makes a handler for the record of the action's kind. `change` returns only what differs, also in the statuses. */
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
  /** Searches by the requisites of the last search, and puts them back into the form. */
  readonly previous: boolean
  /** The customer only returns to the results, so the place in the list is kept. */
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
  requisitesUpdating: ofKind<OfKind>(() => ({ requisitesResult: { updating: true } })),
  requisitesUpdateFailed: ofKind<OfKind>(() => ({ requisitesResult: { updating: false } })),
  requisitesUpdated: ofKind((search, { requisites }: WithRequisites) => ({
    requisites,
    ...editing(search, requisites),
    requisitesResult: { updating: false },
  })),
  /** `requisites` are those of the last search. */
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

/** Removes a block. The last one is only emptied. */
export const withoutBlock = <Block extends { readonly searchId: string }>(blocks: readonly Block[], empty: Block) =>
  blocks.length > 1 ? blocks.filter(({ searchId }) => searchId !== empty.searchId) : [empty]

export const withChangedBlock = <Block extends { readonly searchId: string }>(
  blocks: readonly Block[],
  searchId: string,
  change: (block: Block) => Partial<Block>,
) => blocks.map(block => (block.searchId === searchId ? { ...block, ...change(block) } : block))
