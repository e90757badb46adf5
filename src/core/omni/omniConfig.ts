import type { RootState } from '../store/state'
import { isRecord } from '../utils/paths'
import { getDescendantProp } from '../utils/values'
import { ID_DIVIDER, type OmniGroup, omniGroups, type PathEntry } from './omniActions'

type Item = Readonly<Record<string, unknown>>
type Configs = Readonly<Record<OmniGroup, { readonly paths: readonly PathEntry[] }>>

export interface OmniState {
  /** Changes are sent. */
  readonly enabled: boolean
  /** Which happenings count as a moment to look for changes. */
  readonly events: readonly string[]
  readonly useServerSentEvents: boolean
  /** The least time between two sends, in milliseconds. */
  readonly timeout: number
  /** The next send doesn't wait for that time. */
  readonly isUrgent: boolean
  readonly configs: Configs
  /** Paths that are not shared at present. */
  readonly noSync: Readonly<Record<string, true>>
  /** By name, the branches that have changed since the server got them. */
  readonly state: Readonly<Record<string, unknown>>
  /** What the server has, as far as this device knows, in JSON. */
  readonly data: Readonly<Record<string, string>>
}

declare module '../store/state' {
  interface RootState {
    readonly omni: OmniState
  }
}

const onRecord = (change: (record: Item) => Item) => (value: unknown) => (isRecord(value) ? change(value) : value)

const without =
  (...names: readonly string[]) =>
  (record: Item): Item =>
    Object.fromEntries(Object.entries(record).filter(([name]) => !names.includes(name)))

const onValues = (change: (values: Item) => Item) => (form: Item) => ({
  ...form,
  ...(isRecord(form.values) && { values: change(form.values) }),
})

const withoutSchedule = onValues(without('loanPayments'))

const withClosedWindows = (schedules: Item): Item =>
  Object.fromEntries(Object.entries(schedules).map(([form, entry]) => [form, onRecord(without('isOpen'))(entry)]))

const withoutCardData = (form: Item): Item => ({
  ...onValues(values => ({ ...values, fromNumber: '', expiry: '', csc: '', toNumber: '', receiver: '' }))(
    without('TermsExtraRequisitesForm')(form),
  ),
  intervaleTermsModalShown: false,
  intervaleTerms: {},
  paymentParams: {},
  formData: {},
})

/** Each device knows the main product anyway; only another choice is worth telling. */
const mainProductOf = (state: RootState) => getDescendantProp('data.user.data.mainProduct.productId', state)
const isMainProduct = (id: unknown, state: RootState) => id !== undefined && id === mainProductOf(state)

const unlessMain: PathEntry['sendFilter'] = (form, state) =>
  isRecord(form) && isRecord(form.values) && isMainProduct(form.values.from, state)
    ? onValues(without('from'))(form)
    : form

const fromMain: PathEntry['restore'] = (form, state) =>
  isRecord(form) && isRecord(form.values) && form.values.from === undefined && mainProductOf(state) !== undefined
    ? onValues(values => ({ ...values, from: mainProductOf(state) }))(form)
    : form

const serviceUnlessMain: PathEntry['sendFilter'] = (values, state) =>
  isRecord(values) && isMainProduct(values.__from, state) ? without('__from')(values) : values

/** What every form keeps to itself is left out of all of them anyway. */
const forms = (...names: readonly string[]): readonly PathEntry[] => names.map(name => ({ path: `form.${name}` }))
const payments = (names: readonly string[], change?: (form: Item) => Item): readonly PathEntry[] =>
  names.map(name => ({
    path: `form.${name}`,
    sendFilter: unlessMain,
    restore: name.endsWith('.*') ? undefined : fromMain,
    ...(change && { filter: onRecord(change) }),
  }))
const branches = (...paths: readonly string[]): readonly PathEntry[] => paths.map(path => ({ path }))

/** Each device asks the bank itself for the fee: what it knows of that stays, and is not told. */
const requests = (...paths: readonly string[]): readonly PathEntry[] =>
  paths.map(path => ({
    path: `${path}.*`,
    id: path,
    filter: onRecord(without('commission', 'commissionStatus', 'isLoaded')),
  }))

const common: readonly PathEntry[] = [
  ...forms('CardSetRestrictionPage.*'),
  ...requests('cards.cardReject'),
  ...forms('CardRejectPage.*'),
  ...requests('cards.cardReissue'),
  ...forms(
    'CardReissuePage.*',
    'AccountRequestPage',
    'AccountClosePage',
    'AttachCardPage',
    'AttachWay4CardPage',
    'CreditCalcForm',
    'CreditRepaymentForm.*',
    'DepositCalcForm',
    'DepositRequestPage',
    'DepositClosePage',
    'OpenNewCreditRequestPage',
    'CardChangeAccountPage.*',
    'LinkPhonePage.*',
    'CardBlockUnblockPage.*',
    'CardChangePinPage.*',
    'CardLimitsForm.*',
  ),
  ...payments(['PaymentBudgetPage']),
  ...payments(['PaymentCurrencyPage'], form => without('toBankSearchResult')(withoutSchedule(form))),
  ...payments(['PaymentForeignPage', 'PaymentIndividualPage']),
  ...payments(['PaymentLegalPage'], withoutSchedule),
  ...payments(['PaymentMyselfPage', 'PaymentPhonePage.*']),
  ...forms('PaymentMe2MePullCreditPage'),
  ...payments(['PaymentPrivatePage'], withoutSchedule),
  ...payments(['PaymentP2PPage'], withoutCardData),
  ...forms(
    'PaymentVisaDirectPage',
    'BrokerageReplenishPage',
    'UserInfoPage',
    'UserActivitiesFilterForm',
    'WriteMailModalForm',
  ),
  ...requests('accounts.accountRequest', 'accounts.accountClose'),
  ...branches('credits.openNewCredit', 'credits.repayment', 'deposits.depositRequest'),
  ...requests('deposits.depositClose'),
  ...branches(
    'deposits.depositCalc',
    'userInfoChange',
    'charges.IP.housing.searchRequisites',
    'charges.IP.housing.tempSearchRequisites',
    'charges.IP.housing.subscription',
    'charges.IP.fines.searchRequisites',
    'charges.IP.fines.tempSearchRequisites',
    'charges.IP.fines.subscription',
    'charges.IP.taxes.searchRequisites',
    'charges.IP.taxes.subscription',
  ),
  ...forms('ChargesUinSearchForm', 'ChargesTaxesIpSearchForm'),
  ...branches('fields', 'userActivities.foldFilter'),
  ...forms('OperationsPage', 'AnalyticsPage', 'PayedChargesPage', 'ServiceHistoryPage'),
  { path: 'periodicPayment', filter: onRecord(withClosedWindows) },
  ...branches('picker', 'servicePayment.values'),
  ...forms('ProductTransactions.*', 'ProductServiceHistory.*'),
  // No branch has this path: it gives the saved values of all services their filter.
  { path: 'servPaym.v:*', sendFilter: serviceUnlessMain },
]

const fieldsOf = (...names: readonly string[]) =>
  onRecord(record => Object.fromEntries(names.map(name => [name, record[name]])))

/** A window that the customer can't close belongs to the session that has opened it. */
const lastWindow = (modal: unknown) =>
  getDescendantProp('params.stays', modal)
    ? { isOpen: false }
    : fieldsOf('isOpen', 'data', 'params', 'page', 'pageParams')(modal)

const router: readonly PathEntry[] = [
  { path: 'routing.location', id: 'route', filter: fieldsOf('pathname', 'hash', 'search', 'state') },
  { path: 'modal', id: 'modal', filter: lastWindow },
]

export const omniConfig: OmniState = {
  enabled: false,
  events: [],
  useServerSentEvents: false,
  timeout: 60_000,
  isUrgent: false,
  configs: { [omniGroups.COMMON]: { paths: common }, [omniGroups.ROUTER]: { paths: router } },
  // A list that is open on one device must not open on the others.
  noSync: { 'form.WriteMailModalForm': true, 'servicePayment.values': true, picker: true },
  state: {},
  data: {},
}

export const nameOf = (group: string, { path, id = path }: PathEntry): string => group + ID_DIVIDER + id

const names = common.map(entry => nameOf(omniGroups.COMMON, entry))

/** The names of all shared forms and branches. */
export const commonIds = (): readonly string[] => names

/** Callers name a form alike, whether its values are shared whole or item by item. */
export const sharedEntry = (path: string): PathEntry =>
  common.find(entry => entry.path === path || entry.path === `${path}.*`) ?? { path }

const patternOf = (path: string): RegExp => {
  const literal = path.replace(/[$()+.[\\\]^{|}]/g, '\\$&')
  return new RegExp(`^${literal.replaceAll('*', '.*').replaceAll('?', '.')}$`, 'i')
}

const sendFilters = common.flatMap(({ path, sendFilter }) =>
  sendFilter ? [{ pattern: patternOf(path), sendFilter }] : [],
)

/** How the value of that name is changed before it is sent. */
export function sendFilterOf(name: string): PathEntry['sendFilter'] {
  const [group, id = ''] = name.split(ID_DIVIDER)
  return group === omniGroups.COMMON ? sendFilters.find(({ pattern }) => pattern.test(id))?.sendFilter : undefined
}
