import type { Address } from '@/core/address'
import { type DataId, dataIds } from '@/core/data/dataIds'
import { type DataSlot, selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'
import { selectVisibleCards } from '@/products/cardModel'
import { favouriteFirst } from '@/products/favourite/favouriteFirst'
import { listedState } from '@/products/helpers/productStatus'
import {
  accountListSelectors,
  brokerageSelectors,
  creditSelectors,
  depositSelectors,
  insuranceContractsSelector,
  wasRead,
} from '@/products/productSelectors'
import type { TileItem } from '@/products/tiles/ProductTile'

declare module '@/core/data/configs' {
  interface MainPageConfig {
    /** The states of the accounts and deposits that the main page shows. Without them it shows no accounts. */
    readonly accountStates?: readonly string[]
  }
  interface TarvikbankConfig {
    /** The kinds of products that can be ordered from the headers of their lists. */
    readonly showButtonProduct?: string | readonly string[]
  }
}

interface NewProduct {
  readonly to: Address
  readonly text: TextKey
  /** The name of the kind in the bank's settings. Accounts have none there, so their service alone decides. */
  readonly kind?: string
  /** The customer needs one of these services. */
  readonly services: readonly string[]
  /** A phone shows it too, beside the offers of all kinds. */
  readonly isOnPhones?: boolean
}

interface GroupKind {
  readonly id: DataId
  readonly header: TextKey
  readonly page: Address
  /** The page that lists all products of the kind, if it is another one. */
  readonly listPage?: Address
  /** The service that gives the customer this kind of product. */
  readonly service: string
  readonly select: (state: RootState) => DataSlot<readonly TileItem[]>
  readonly newProduct?: NewProduct
}

export interface ProductGroup extends Omit<GroupKind, 'select'> {
  readonly list: DataSlot<readonly TileItem[]>
  /** The customer has none of this kind. */
  readonly isEmpty: boolean
}

const noStates: readonly string[] = []
const statesOf = (state: RootState) => selectData(dataIds.CONFIGS)(state).mainPage?.accountStates ?? noStates

const selectOwnCards = createSelector([selectVisibleCards], cards => ({
  ...cards,
  data: cards.data.filter(card => !card.isForeignBank),
}))
const selectShownAccounts = createSelector(
  [accountListSelectors.selectVisibleAccountList, statesOf],
  (accounts, states) => ({
    ...accounts,
    data: accounts.data.filter(account => states.includes(listedState(account))),
  }),
)
const selectShownDeposits = createSelector([depositSelectors.visibleDeposits, statesOf], (deposits, states) => ({
  ...deposits,
  data: deposits.data.filter(deposit => states.length === 0 || states.includes(listedState(deposit))),
}))

const kinds: readonly GroupKind[] = [
  {
    id: dataIds.CARDS,
    header: 'cards/cards',
    page: '/cards',
    service: 'cards',
    select: selectOwnCards,
    newProduct: {
      to: '/cardsActionsListMobile',
      text: 'card/open/custom',
      kind: 'cardBank',
      services: ['openMainCardService', 'openCreditCardService'],
      isOnPhones: true,
    },
  },
  {
    id: dataIds.DEPOSITS,
    header: 'deposits/deposits',
    page: '/deposits',
    service: 'deposits',
    select: selectShownDeposits,
    newProduct: {
      to: '/depositRequest',
      text: 'deposit/open/custom',
      kind: 'deposit',
      services: ['openDepositService'],
    },
  },
  {
    id: dataIds.ACCOUNTS,
    header: 'accounts/accounts',
    page: '/accountsMobile',
    listPage: '/accounts',
    service: 'accounts',
    select: selectShownAccounts,
    newProduct: {
      to: '/accountRequest',
      text: 'accounts/open/open',
      services: ['openAccountService'],
    },
  },
  {
    id: dataIds.CREDITS,
    header: 'credits/credits',
    page: '/credits',
    service: 'credits',
    select: creditSelectors.visibleCredits,
    newProduct: {
      to: '/openNewCreditRequest',
      text: 'credit/open/custom',
      kind: 'credit',
      services: ['openCreditService'],
    },
  },
  {
    id: dataIds.BROKERAGEACCOUNTS,
    header: 'brokerageServices/listHeader',
    page: '/brokerageAccounts',
    service: 'brokerageAccounts',
    select: brokerageSelectors.brokerageAccounts,
  },
  {
    id: dataIds.INSURANCE_CONTRACT,
    header: 'insurance/header',
    // The "С" in this address is a Cyrillic letter.
    page: '/insuranceСontracts',
    service: 'InsuranceDesc',
    select: insuranceContractsSelector,
  },
]

const servicesOf = selectData(dataIds.USER_SERVICES)

const selectLists = createSelector(
  kinds.map(({ select }) => select),
  (...lists) => lists,
)

/** Nothing is known of this list yet: neither its products nor that it failed. */
export const isListAwaited = (list: DataSlot): boolean => !wasRead(list) && list.status !== dataIds.FETCH_ERROR

/** By the bank's names for the kind of the favourite product. A deposit is an account there. */
const groupsOfFavourites: Readonly<Record<string, DataId>> = {
  account: dataIds.ACCOUNTS,
  card: dataIds.CARDS,
  credit: dataIds.CREDITS,
}
const selectFavouriteKind = (state: RootState) => selectData(dataIds.USER)(state).mainProduct?.entityType

/** The group with the favourite product leads, from the start, so that it doesn't jump there when its list arrives. */
function withLeadingGroup(groups: readonly ProductGroup[], favouriteKind = ''): readonly ProductGroup[] {
  const leading =
    groups.find(({ list }) => list.data[0]?.isFavouriteProduct) ??
    groups.find(({ id, list }) => id === groupsOfFavourites[favouriteKind] && isListAwaited(list))
  return leading ? [leading, ...groups.filter(group => group !== leading)] : groups
}

/**
 * The kinds of products that the customer may have. A list that could not be read doesn't count as empty, nor does
 * insurance, whose group has the link to send a contract to the bank.
 */
export const selectProductGroups = createSelector(
  [servicesOf, statesOf, selectLists, selectFavouriteKind],
  (services, states, lists, favouriteKind): readonly ProductGroup[] => {
    const groups = kinds.flatMap(({ select, ...kind }, index) => {
      const list = lists[index]
      const isOn = services[kind.service] === true && (kind.id !== dataIds.ACCOUNTS || states.length > 0)
      if (!isOn || !list) return []
      const isEmpty = list.data.length === 0 && wasRead(list) && kind.id !== dataIds.INSURANCE_CONTRACT
      return { ...kind, isEmpty, list: { ...list, data: favouriteFirst(list.data) } }
    })
    return withLeadingGroup(groups, favouriteKind)
  },
)

/** More products than this make a wide page's second column longer than the first. */
const fewProducts = 14

/** Undefined while a list is on its way. */
export const selectHasManyProducts = createSelector([selectProductGroups], groups =>
  groups.some(({ list }) => isListAwaited(list))
    ? undefined
    : groups.flatMap(({ list }) => list.data).length > fewProducts,
)

/** True if every list of the customer's services was read and all are empty. */
export const selectHasNothing = (state: RootState): boolean =>
  selectData(dataIds.USER_SERVICES, true)(state).status === dataIds.FETCHED &&
  kinds
    .filter(({ service }) => servicesOf(state)[service] === true)
    .every(({ id }) => {
      const slot = selectData(id, true)(state)
      return wasRead(slot) && Array.isArray(slot.data) && slot.data.length === 0
    })
