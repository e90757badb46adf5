/*
 * Describes each kind of shared server data by its address, its place in the state, its parser and
 * its fetch rules, and indexes these descriptors by their DATA. ids. Small builders fill in the
 * defaults, and the options that an entry gives are spread last and win. The fetching code reads
 * the parameters, the staleness rules and the expected kind of answer; the slice makes its empty
 * slots with the initializers and runs the parsers on what arrives. Some rules read other slots:
 * products look at the user, and the service checks at userServices, so these two have to be
 * stored first to have an effect.
 */
import type { RootState } from '../store/state'
import { isRecord } from '../utils/paths'
import { isEmpty } from '../utils/values'
import { amountFields } from './amountFields'
import type { DataId, DataTypeName } from './dataIds'
import { entityTypes } from './entityTypes'

type Item = Readonly<Record<string, unknown>>
type Query = Readonly<Record<string, unknown>>

/** Where one kind of shared server data comes from, how it becomes state, and when it is fetched again. */
export interface DataTypeDescriptor {
  /**
   * May already carry a query string, as that of FPS_PAY_LINKED_ACCOUNTS does.
   */
  readonly url: string
  /**
   * A function is called with the state at the moment of the request. The parameters of a single
   * request are spread over these, so a caller can replace `_limit` alone and keep the rest.
   */
  readonly urlParams?: Query | ((state: RootState) => Query)
  /**
   * Called for each empty slot that is made, and by the default parser when there is no body.
   */
  readonly initializer: () => unknown
  /** Also called without a body, when the fetch failed: it then returns the empty value. */
  readonly parser: (body: unknown, data: RootState['data']) => unknown
  /**
   * Types with the same key share one slot, and with it the status and the age: POINTS and
   * POINTS_QUANTITY both use `points`, so a fresh answer to one makes the other fresh too.
   */
  readonly stateKey: string
  /** Fetched once and not again unless forced. */
  readonly immutable: boolean
  /**
   * In milliseconds. With 30000, data read at 1000 is fresh at 30999 and stale at 31000. A type
   * that has neither this nor `immutable` is stale whenever it is asked for.
   */
  readonly fetchInterval?: number
  /** False keeps the cached answer across starts. */
  readonly sessionOnly: boolean
  /**
   * "list": a refusal is a failure, but a record without its list is an empty one. "record": a refusal and an empty
   * record are failures. "word": the answer is a bare text. Without this any record will do, and none: where the customer
   * has nothing, such as a photo, the bank may refuse, say nothing or not know the path.
   */
  readonly answer?: 'list' | 'record' | 'word'
  /**
   * Only a strict false drops the type from the requests, even from a forced one. A type without
   * this function passes.
   */
  readonly fetchRequired?: (state: RootState) => boolean
  /** The old data stays while new data is fetched, and after a failure. */
  readonly keepsOldData: boolean
}

/**
 * The three omitted fields are arguments of the builders, so the options can't override them by
 * accident.
 */
type Options = Partial<Omit<DataTypeDescriptor, 'url' | 'stateKey' | 'initializer'>>

/**
 * Gives an empty array when the body is no record or the key holds no array, so the parsers can
 * filter and map without checks of their own. Nulls and empty records go: [null, {}, { id: '1' }]
 * becomes [{ id: '1' }].
 */
const listIn = (body: unknown, key: string): readonly Item[] => {
  const list = isRecord(body) ? body[key] : undefined
  return Array.isArray(list) ? list.filter(item => isRecord(item) && !isEmpty(item)) : []
}
/**
 * Takes an absent body too, which is what a parser gets after a failed fetch, and gives [] for it.
 */
const itemsOf = (body: unknown) => listIn(body, 'list')
/** The records that have these texts. Without them a record can't be shown, and the others are better off without it. */
const itemsWith =
  (...fields: readonly string[]) =>
  (body: unknown) =>
    itemsOf(body).filter(item => fields.every(field => typeof item[field] === 'string'))

/** `core/money.ts` knows better what an amount is, but would come with the start for this alone. */
const word = /^\s*[^\s\d.,+−-]/
/**
 * False only for a text under a name in `amountFields` that starts, after any spaces, with
 * something other than a digit, a dot, a comma or a sign. So 'слово' is unreadable as an amount,
 * while '5,00' and '-3' are fine. `hasOwn` keeps inherited names such as toString from passing for
 * amounts.
 */
const isReadable = ([name, value]: readonly [string, unknown]) =>
  typeof value !== 'string' || !Object.hasOwn(amountFields, name) || !word.test(value)
/** The records without a word in place of an amount. Nothing could be counted with it, nor with the whole list. */
const countable = (items: readonly Item[]) => items.filter(item => Object.entries(item).every(isReadable))

/** Whether these fields are texts or absent. Anything else in their place would take the whole page. */
const hasTexts =
  (...fields: readonly string[]) =>
  (item: Item) =>
    fields.every(field => item[field] === undefined || typeof item[field] === 'string')
/**
 * Null is neither a text nor absent, so a null `targetLink` drops the banner just as a number
 * does. Also used for the pictures inside MULTI_BANNERS.
 */
const isBanner = hasTexts('imgUrl', 'htmlText', 'targetLink')
const isNews = hasTexts('newsTitle', 'newsText', 'dateTime', 'docDate', 'url')
const isLetter = hasTexts('type', 'title', 'text', 'date', 'senderName', 'recipientName')
/**
 * Handed to `entities` as its `items`, so letters are checked before they are stamped with their
 * type.
 */
const lettersOf = (body: unknown) => itemsOf(body).filter(isLetter)

/**
 * For a list of bare texts, which `itemsOf` would throw out because they are no records: ['A', 1,
 * null] becomes ['A'].
 */
const codesOf = (body: unknown): readonly string[] => {
  const list = isRecord(body) ? body.list : undefined
  return Array.isArray(list) ? list.filter(code => typeof code === 'string') : []
}

/**
 * The options must stay last, or the defaults would undo them. Without options a type is asked for
 * anew at each call unless it is on its way, is cached for the session only, and falls back to its
 * empty value on a failure.
 */
const type = (url: string, stateKey: string, initializer: () => unknown, options: Options): DataTypeDescriptor => ({
  url,
  stateKey,
  initializer,
  // Only null and undefined give way to the empty value. Other bodies are stored as they are.
  parser: body => body ?? initializer(),
  immutable: false,
  sessionOnly: true,
  keepsOldData: false,
  ...options,
})
/**
 * Sets no `answer`, so a 404 or a null response is stored as an empty record unless the options
 * ask for more.
 */
const record = (url: string, stateKey: string, options: Options = {}) => type(url, stateKey, () => ({}), options)
/**
 * The parser and `answer` are separate options: an entry that brings its own parser still has its
 * body checked for a list before that parser runs.
 */
const list = (url: string, stateKey: string, options: Options = {}) =>
  type(url, stateKey, () => [], { parser: itemsOf, answer: 'list', ...options })
/**
 * The flag must be exactly true, so an item without it goes as well. A parser among the options
 * would replace this filter.
 */
const enabledList = (url: string, stateKey: string, options: Options) =>
  list(url, stateKey, { parser: body => itemsOf(body).filter(item => item.enabled === true), ...options })
/**
 * The stamp is spread after the item and overwrites a server field of the same name. `items` runs
 * first and decides which records are left to stamp.
 */
const stamped = (url: string, stateKey: string, stamp: Item, options: Options, items = itemsOf) =>
  list(url, stateKey, { parser: body => items(body).map(item => ({ ...item, ...stamp })), ...options })
/**
 * Passing `items` changes only the choice of records. A parser in the options would replace the
 * stamping too.
 */
const entities = (url: string, stateKey: string, entityType: string, options: Options = {}, items = itemsOf) =>
  stamped(url, stateKey, { entityType }, options, items)

/** The server's names for the kinds of a main product. */
export const mainProductKinds: Readonly<Record<string, string>> = {
  [entityTypes.CARD]: 'card',
  [entityTypes.ACCOUNT]: 'account',
  [entityTypes.CREDIT]: 'credit',
  [entityTypes.DEPOSIT]: 'account',
}

/**
 * Old products stay after a failed fetch: the slot gets the error and its status, and the parser
 * isn't run at all, so the customer's list doesn't turn empty.
 */
const products = (url: string, stateKey: string, entityType: string, options: Options) =>
  list(url, stateKey, {
    // `data` is the whole slice as it was before this answer. The favourite mark is worked out
    // here from the user known at that moment, so the user should be stored before the products.
    parser: (body, data) => {
      const user = data.user?.data
      // Before the user is fetched the slot holds an empty record, which counts as having no main
      // product, and then nothing is marked.
      const main = isRecord(user) && isRecord(user.mainProduct) ? user.mainProduct : undefined
      // The kind is compared along with the id, so card 5 isn't marked when the main product is
      // account 5. For a deposit the expected kind is 'account'.
      const isMain = (id: unknown) =>
        main !== undefined && main.productId === id && main.entityType === mainProductKinds[entityType]
      // Unlike `countable`, this drops the unreadable field and not the record: { id: '1', rest:
      // 'слово' } keeps its id and loses `rest`. The last two fields overwrite any that the server
      // sent under the same names.
      return itemsOf(body).map(item => ({
        // The customer's own product stays. It has no such amount, which every screen can show.
        ...Object.fromEntries(Object.entries(item).filter(isReadable)),
        entityType,
        isFavouriteProduct: isMain(item.id),
      }))
    },
    keepsOldData: true,
    ...options,
  })

/**
 * Holds only after a success. A slot with FETCH_ERROR is still stale, so the next call asks again.
 */
const once = { immutable: true }
/**
 * Half a minute. No timer runs: the age is compared when somebody asks for the data.
 */
const refreshed = { fetchInterval: 30_000 }
/**
 * Goes to the API client with the request. It has no part in deciding whether the slot is stale.
 */
const kept = { sessionOnly: false }
/**
 * For types not built with `products`, which sets this itself.
 */
const oldDataStays = { keepsOldData: true }

const signedIn = (state: RootState) => state.app.userIsAuthorized === true
/** Whether the customer has one of these services. */
const service =
  (...names: readonly string[]) =>
  (state: RootState) => {
    // Looked up at each request. Until the services are stored the slot holds an empty record, so
    // the result is false and the type is skipped, not put off: userServices has to be fetched in
    // an earlier step.
    const flags = state.data.userServices?.data
    // Comparing with true turns an absent flag into false. An undefined result would let the
    // request through.
    return isRecord(flags) && names.some(name => flags[name] === true)
  }

const reasonNames: Readonly<Record<string, string>> = {
  TAXPAYMENT: 'payments/budget/taxPayment',
  CUSTOMSPAYMENT: 'payments/budget/customPayment',
  UNDEFINED: 'payments/budget/undefined',
}

/**
 * `satisfies` stops the build when a data type has no entry or an entry has an unknown name. The
 * entry's name gives the id, while the state key is chosen separately, as `kbkCodes` for
 * BUDGET_CODES.
 */
const types = {
  USER: record('v1/users', 'user', { ...once, ...oldDataStays, answer: 'record' }),
  USER_INFO: record('v1/users/info', 'userInfo', { ...once, ...oldDataStays, answer: 'record' }),
  USER_PHOTO: record('v1/users/photo', 'userPhoto', { ...once, fetchRequired: signedIn }),
  USER_SERVICES: record('v1/users/services', 'userServices', { ...once, ...kept, answer: 'record' }),
  USER_NOTIFICATIONS: list('v1/users/notifications', 'userNotifications', {
    ...oldDataStays,
    ...kept,
    urlParams: { _sort: 'date-' },
    fetchRequired: signedIn,
  }),
  CONFIGS: record('v1/configs', 'configs', { ...once, ...kept, answer: 'record' }),
  ACCOUNTS: products('v1/accounts', 'accounts', entityTypes.ACCOUNT, {
    ...refreshed,
    fetchRequired: service('accounts'),
  }),
  INSURANCE_CONTRACT: entities('v1/insurance/contracts', 'insuranceContracts', entityTypes.INSURANCE_CONTRACT, {
    ...oldDataStays,
    ...refreshed,
    fetchRequired: service('InsuranceDesc'),
  }),
  INSURANCE: entities('v1/insurance/products', 'insuranceProduct', entityTypes.INSURANCE, {
    ...refreshed,
    fetchRequired: service('InsuranceDesc'),
  }),
  ACCOUNTS_HIDDEN: products('v1/accounts', 'accountsHidden', entityTypes.ACCOUNT, {
    urlParams: { showHidden: true },
    fetchRequired: service('accounts'),
  }),
  ACCOUNT_TYPES: list('v1/accounts/types', 'accountTypes', { ...once, ...kept }),
  BROKERAGEACCOUNTS: entities('v1/broker/accounts', 'brokerageAccounts', entityTypes.BROKERAGEACCOUNT, {
    ...oldDataStays,
    ...refreshed,
    fetchRequired: service('brokerageAccounts'),
  }),
  BROKERAGEACCOUNTS_TYPES: list('v1/broker/accounts/types', 'brokerageTypes', { ...once, ...kept }),
  BROKERAGEACCOUNTS_OPERATIONS: entities(
    'v1/broker/operations',
    'brokerageHistory',
    entityTypes.BROKERAGEACCOUNTS_OPERATIONS,
    { urlParams: { _offset: 0, _limit: 5 }, fetchRequired: service('brokerServiceHistory') },
  ),
  INQUIRY_TYPES: list('v1/inquiryTypes', 'inquiryTypes', { ...once, ...kept }),
  DELIVERY_TYPES: list('v1/deliveryTypes', 'deliveryTypes', { ...once, ...kept }),
  DELIVERY_DIVISIONS: list('v1/deliveryDivisions', 'deliveryDivisions', { ...once, ...kept }),
  DELIVERY_DIVISIONS_CREDIT: list('v1/deliveryDivisionsCredit', 'deliveryDivisionsCredit', { ...once, ...kept }),
  DELIVERY_REGIONS: list('v1/deliveryRegions', 'deliveryRegions', { ...once, ...kept }),
  CARDS: products('v1/cards', 'cards', entityTypes.CARD, { ...refreshed, fetchRequired: service('cards') }),
  CARD_TERMS: list('v1/cards/cardTerms', 'cardTerms', { ...once, ...kept }),
  CARD_TYPES: list('v1/cards/cardTypes', 'cardTypes', { ...once, ...kept }),
  CARD_VENDORS: list('v1/cards/paymentSystemTypes', 'cardVendors', kept),
  CARD_SERVICE_TYPES: list('v1/cards/servicingTypes', 'cardServiceTypes', kept),
  CARD_SERVICE_SCHEMES: list('v1/cards/serviceSchemes', 'cardServiceSchemes', { ...once, ...kept }),
  CARD_BLOCK_REMINDERS: list('v1/cardBlockReminders', 'cardBlockReminders', {
    // The extra record comes last and is added even to an empty or failed answer, so this list has
    // at least one item once it is parsed.
    parser: body => [...itemsOf(body), { id: 'custom', descriptionLocResKey: 'cards/customQuestion' }],
    ...once,
    ...kept,
  }),
  CARD_OVERDRAFT_FIELDS: stamped('v1/cards/overdraft', 'cardOverdraftFields', { fromApi: true }, { ...once, ...kept }),
  DEPOSITS: products('v1/deposits', 'deposits', entityTypes.DEPOSIT, {
    ...refreshed,
    fetchRequired: service('deposits'),
  }),
  DEPOSIT_GROUPS: list('v1/deposits/groups', 'depositGroups', { parser: itemsWith('name'), ...once, ...kept }),
  DEPOSIT_TYPES: entities(
    'v1/deposits/offers',
    'depositTypes',
    entityTypes.DEPOSIT_TYPE,
    { ...once, ...kept },
    // Here the name is a record: the group of the offer.
    body => countable(itemsOf(body)).filter(({ name }) => isRecord(name)),
  ),
  DEPOSIT_TERMS: list('v1/deposits/terms', 'depositTerms', { ...once, ...kept }),
  CREDITS: products('v1/credits', 'credits', entityTypes.CREDIT, { ...refreshed, fetchRequired: service('credits') }),
  CREDIT_PROGRAMS: list('v1/credits/offers', 'creditPrograms', {
    // A program needs a text as its name and no word in place of an amount. Null or absent
    // `requisiteGroups` become an empty array. The entity type is set here because this parser
    // replaces the builder's.
    parser: body =>
      countable(itemsWith('name')(body)).map(program => ({
        ...program,
        requisiteGroups: program.requisiteGroups ?? [],
        entityType: entityTypes.CREDIT_PROGRAM,
      })),
    ...once,
    ...kept,
  }),
  TEMPLATES: stamped(
    'v1/templates',
    'templates',
    { entityType: entityTypes.TEMPLATE, isTemplate: true },
    { ...refreshed, ...oldDataStays, fetchRequired: service('templateViewService') },
    itemsWith('name'),
  ),
  SERVICES: entities('v1/services', 'services', entityTypes.SERVICE, { ...once, ...kept }),
  AUTOPAYMENTS: entities('v1/operations/autoPayment', 'autopayments', entityTypes.OPERATION, {
    ...refreshed,
    fetchRequired: service('autoPayment'),
  }),
  OPERATIONS: entities('v1/operations', 'operations', entityTypes.OPERATION, {
    urlParams: { _offset: 0, _limit: 5, isForLastOperationsSection: true },
    fetchRequired: service('operationHistoryService'),
  }),
  OPERATION_TYPES: list('v1/operations/types', 'operationTypes', { parser: codesOf, ...once, ...kept }),
  CURRENCIES: list('v1/currencies', 'currencies', { parser: itemsWith('isoCode', 'name'), ...once, ...kept }),
  CB_RATES: list('v1/currencies/rates/cbr', 'cbRates', { parser: body => countable(itemsWith('iso')(body)), ...kept }),
  RATES: list('v1/currencies/rates/exchange', 'rates', {
    // Both currency codes must be texts, and one word among the amounts drops the whole pair,
    // since half a rate can't be used for counting.
    parser: body => countable(itemsWith('baseIso', 'iso')(body)),
    ...kept,
  }),
  BANKS: list('v1/bics', 'banks', { parser: itemsWith('name'), ...once, ...kept }),
  BRANCHES: list('v1/branches', 'branches', once),
  BRANCHES_CONTACTS: record('v1/branch/contacts', 'branchesСontacts', {
    ...refreshed,
    ...kept,
    answer: 'record',
  }),
  BRANCH_CALENDAR: record('v1/branch/calendar', 'branchCalendar'),
  FOREIGN_BANKS: list('v1/foreignBanks', 'foreignBanks', { parser: itemsWith('name'), ...once }),
  BINS: list('v1/cards/bins', 'bins', once),
  COUNTRIES: list('v1/countries', 'countries', { ...once, ...kept }),
  REGIONS: list('v1/addressRegions', 'regions', { ...once, ...kept }),
  CITIES: list('v1/addressTowns', 'cities', { ...once, ...kept }),
  NEWS: list('v1/news', 'news', {
    // A single unfit item goes and the others stay. Without `oldDataStays`, a failed refresh
    // leaves an empty list.
    parser: body => itemsOf(body).filter(isNews),
    ...refreshed,
    urlParams: { _sort: ['beginShowDate-', 'dateTime-'] },
  }),
  MAILS_INPUT: entities(
    'v1/mails/input',
    'mailsInput',
    entityTypes.MAIL_INPUT,
    { ...refreshed, ...oldDataStays, fetchRequired: service('msgFromBnkService', 'msgInBnkService') },
    lettersOf,
  ),
  MAILS_OUTPUT: entities('v1/mails/output', 'mailsOutput', entityTypes.MAIL_OUTPUT, oldDataStays, lettersOf),
  MAIL_TYPES: list('v1/mails/types', 'mailTypes', { ...once, ...kept }),
  BUDGET_MASKS: list('v1/budgetAccountMasks', 'budgetMasks', once),
  BUDGET_INDICATORS: list('v1/adminIncomeIndicators', 'budgetIndicators', once),
  PAYER_STATUSES: list('v1/taxpayerStatuses', 'payerStatuses', { ...once, ...kept }),
  TAXABLE_PERIODS: list('v1/taxPeriods', 'taxablePeriods', { ...once, ...kept }),
  BUDGET_CODES: list('v1/cbc', 'kbkCodes', { ...once, ...kept }),
  PERSON_DOC_TYPES: list('v1/personDocTypes', 'personDocTypes', { ...once, ...kept }),
  PAYMENT_REASONS: list('v1/paymentReasons', 'paymentReasons', {
    // A `typeInd` of TAXPAYMENT gives 'payments/budget/taxPayment'. One that isn't in
    // `reasonNames` leaves the key undefined, but the reason itself stays in the list.
    parser: body =>
      itemsOf(body).map(reason => ({ ...reason, descriptionLocResKey: reasonNames[String(reason.typeInd)] })),
    ...once,
    ...kept,
  }),
  TRUSTED_RECIPIENTS: list('v1/transfers/trustedRecipients', 'trustedRecipients'),
  SERVICE_REGIONS: list('v1/serviceRegions', 'serviceRegions', { ...once, ...kept }),
  SERVICE_GROUPS: list('v1/serviceGroups', 'serviceGroups', { ...once, ...kept }),
  BANNERS: list('v1/banners', 'banners', {
    // Checks only what the fields hold, not whether they exist: a banner with nothing but an id
    // stays.
    parser: body => itemsOf(body).filter(isBanner),
    ...refreshed,
    ...kept,
  }),
  INVOICES: list('v1/invoices', 'invoices', {
    // Either field is enough to drop an invoice: one with PAID goes whatever its `docStatus`. An
    // invoice with neither field stays.
    parser: body =>
      itemsOf(body)
        .filter(invoice => invoice.docStatus !== 'processed' && invoice.invoiceStatus !== 'PAID')
        .map(invoice => ({ ...invoice, entityType: entityTypes.INVOICE })),
    urlParams: { _sort: 'billDate-' },
    fetchRequired: service('invoicingService'),
  }),
  POINT_TYPES: enabledList('v1/points/types', 'pointTypes', { ...refreshed, ...kept }),
  POINT_OPERATION_TYPES: enabledList('v1/points/operationTypes', 'pointOperationTypes', { ...refreshed, ...kept }),
  POINTS: enabledList('v1/points', 'points', { ...refreshed, ...kept, urlParams: { _offset: 0, _limit: 2000 } }),
  POINTS_QUANTITY: enabledList('v1/points', 'points', {
    ...refreshed,
    ...kept,
    urlParams: { _offset: 0, _limit: 2000 },
  }),
  OFFERS: list('v1/offers', 'offers', { ...once, ...kept }),
  BANK_SERVICES: list('v1/bankServices', 'bankServices', {
    parser: itemsWith('name'),
    ...once,
    fetchRequired: service('bankService'),
  }),
  ME2ME_APPLICATIONS: list('v1/transfers/fpsme2mepull/banks', 'me2meApplications', once),
  INCOME_TYPES: list('v1/incomeTypes', 'incomeTypes', { ...once, ...kept }),
  MASKING_FIELDS: list('v1/masking/fields', 'maskingFields', once),
  PERMISSIONS: list('v1/user/permissions', 'permissions', refreshed),
  CLIENT_REGISTRATION_STATE: record('v1/clientregistration/state', 'clientRegistrationApplication', {
    answer: 'word',
    // The slot keeps a record, so the bare text is wrapped. After a failure the body is absent and
    // the slot holds a record whose `value` is undefined.
    parser: value => ({ value }),
  }),
  SERVER_DATE: record('v1/system/serverDate', 'serverDate'),
  ALIAS_TYPES: list('v1/visa/alias/types', 'aliasTypes', kept),
  CARD_ALIAS_LINKS: list('v1/visa/alias/cardlinks', 'aliasCardlinks', kept),
  FPS_PAY_LINKED_ACCOUNTS: record('v1/fps/pay/getLinkedAccounts?states=LINKED,UNLINKED', 'fpsPayLinkedAccounts', {
    // Here the list lies under `accounts`, so the usual `itemsOf` would find nothing.
    parser: body => listIn(body, 'accounts'),
    answer: 'list',
  }),
  LIMITS: record('v1/limits/info', 'limits', { ...once, fetchRequired: signedIn, answer: 'record' }),
  LIMITS_CONFIGS: record('v1/limits/configs', 'limitsConfigs', { ...once, fetchRequired: signedIn }),
  FPS_SUBSCRIPTIONS: list('v1/fps/subscriptions', 'fpsSubscriptions', {
    ...kept,
    fetchRequired: service('fpsSubscription'),
  }),
  MULTI_BANNERS: list('v1/multiBanners', 'multiBanners', {
    // A multi-banner stays even if all its pictures are dropped or `imgUrls` is absent; it then
    // has an empty array there.
    parser: body => itemsOf(body).map(item => ({ ...item, imgUrls: listIn(item, 'imgUrls').filter(isBanner) })),
    ...refreshed,
    ...kept,
  }),
  WORK_CALENDAR: record('v1/calendar/workCalendar', 'workCalendar', once),
  ANALYTICS_CATEGORY: list('v1/analyticsCategory', 'analyticsCategory', once),
  MCC_CODE: list('v1/mccCodes', 'mccCode', once),
  FPS_FREQUENT_BANKS: list('v1/tarvik/fpsBanks', 'fpsFrequentBanks', once),
} satisfies Record<DataTypeName, DataTypeDescriptor>

/**
 * `Object.fromEntries` forgets the exact keys, so the cast restores them. It holds because the
 * names were checked against DataTypeName above: USER becomes DATA.USER.
 */
export const dataTypeRegistry = Object.fromEntries(
  Object.entries(types).map(([name, descriptor]) => [`DATA.${name}`, descriptor]),
) as Readonly<Record<DataId, DataTypeDescriptor>>
