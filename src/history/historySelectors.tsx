/*
 * Derives from the state and from pickers' props what the history pages offer for choice: visited
 * pages, products, types of operations and states. Selectors made with `createSelector` read the
 * root state, whereas those made with `createSelectorOf` take an object that the caller puts
 * together. The two selectors for states share the bank's name for the unknown state and the
 * locale, so both have to be given the same ones.
 */
import type { Configs } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector, createSelectorOf } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { getTypeList } from '@/documents/operationTypes'
import type { TextKey } from '@/i18n/dictionary'
import type { Locale } from '@/i18n/locale'
import { localizeText } from '@/i18n/translate'
import type {
  AccountRecord,
  BrokerageAccountRecord,
  CardRecord,
  DepositRecord,
  ProductRecord,
} from '@/products/productRecords'
import { HoldStatusHint } from './items/HoldStatusHint'

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    /** The codes of types that every customer may see. */
    readonly OPERATION_TYPES: readonly string[]
  }
}

const routerHistory = ({ history }: RootState) => history.routerHistory

/**
 * Keeps the order of the visits, on which `routerHistoryPreviousPage` relies when it takes index
 * 1: the present page has to come first.
 */
const routerHistoryList = createSelector([routerHistory], visited =>
  visited.map(({ pathname, search }) => pathname + search),
)

interface ProductLists {
  readonly accounts?: readonly AccountRecord[]
  readonly cards?: readonly CardRecord[]
  readonly deposits?: readonly DepositRecord[]
  readonly brokerageAccounts?: readonly BrokerageAccountRecord[]
}

/**
 * One shared array, so that a missing list is the same reference at every call. A fresh [] as the
 * default would look like a changed input to a memoizing selector.
 */
const none: readonly never[] = []
const isOpen = ({ status }: ProductRecord) => status === 'OPEN'
const isOnShow = (product: ProductRecord) => !product.isHidden && isOpen(product)

/**
 * The order of the result is fixed: accounts, cards, deposits, brokerage accounts. A card has to
 * be `ACTIVE` where the others have to be `OPEN`, but a card of another bank passes with any
 * status. Brokerage accounts are not checked for `isHidden`.
 */
const productsSelector = createSelectorOf<ProductLists>()(
  [
    ({ accounts = none }: ProductLists) => accounts,
    ({ cards = none }: ProductLists) => cards,
    ({ deposits = none }: ProductLists) => deposits,
    ({ brokerageAccounts = none }: ProductLists) => brokerageAccounts,
  ],
  (accounts, cards, deposits, brokerageAccounts): readonly ProductRecord[] => [
    ...accounts.filter(isOnShow),
    ...cards.filter(({ isHidden, isForeignBank, status }) => !isHidden && (isForeignBank || status === 'ACTIVE')),
    ...deposits.filter(isOnShow),
    ...brokerageAccounts.filter(isOpen),
  ],
)

const typesSelector = createSelector(
  [(state: RootState) => selectData(dataIds.USER)(state)?.actions, selectData(dataIds.OPERATION_TYPES)],
  (permissions, forEverybody) =>
    Object.entries(getTypeList('payment', permissions, forEverybody)).map(([id, name]) => ({ id, name })),
)

interface StatusOption {
  readonly id: string
  readonly name: TextKey
}

interface StatusPicker {
  readonly configs: Configs | undefined
  readonly locale: Locale
  readonly statusesLocResKeys: readonly StatusOption[]
}

const unknown = 'unknown'
/**
 * Undefined until the configs are loaded; the states then keep their own names and nothing is
 * merged.
 */
const unknownName = ({ configs }: Pick<StatusPicker, 'configs'>) => configs?.operationsHistoryInfo?.unknownStatusName
const localeOf = ({ locale }: Pick<StatusPicker, 'locale'>) => locale

/** The bank may give its unknown state the name of another one. Both are then one choice. */
const statusesItems = createSelectorOf<StatusPicker>()(
  [unknownName, localeOf, ({ statusesLocResKeys }: StatusPicker) => statusesLocResKeys],
  (name, locale, options) => {
    // Names are compared as the customer reads them, in the present locale. If the bank calls its
    // unknown state "Done" and the option `processed` reads "Done", that option gets the id
    // `processed,unknown` and the separate unknown one is dropped.
    const namesake = name && options.find(option => localizeText.plain(locale, option.name) === name)
    if (!namesake) return options
    return options
      .filter(({ id }) => id !== unknown)
      .map(option => (option === namesake ? { ...option, id: `${option.id},${unknown}` } : option))
  },
)

/** How a picker shows the states. */
const statusesMap = createSelectorOf<Pick<StatusPicker, 'configs' | 'locale'>>()(
  [unknownName, localeOf],
  (name, locale) => ({
    title: (option: StatusOption) =>
      name && option.id === unknown ? unknown : localizeText.plain(locale, option.name),
    // The hint reads nothing of an operation but its status, so an object with the option's id as
    // status is enough.
    icon: ({ id }: StatusOption) => (id === 'processed_hold' ? <HoldStatusHint operation={{ status: id }} /> : null),
  }),
)

export const historySelectors = {
  routerHistory,
  routerHistoryList,
  routerHistoryLength: (state: RootState) => routerHistory(state).length,
  /** The page before the present one. */
  routerHistoryPreviousPage: (state: RootState) => routerHistoryList(state)[1] ?? null,
  /** The products that a filter offers. */
  productsSelector,
  typesSelector,
  statusesItems,
  statusesMap,
}
