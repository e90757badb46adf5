/*
 * Describes the routes for statements, past operations and personal finances. Each route joins a
 * path, a title, a gate and mostly a loader, whose `import` runs only when the loader is called,
 * so building the table fetches no page. `satisfies` checks the sections against `RouteSection`
 * and still keeps their exact paths in the types.
 */
import type { TextKey } from '@/i18n/dictionary'
import type { Gate, PageLoader, RouteSection } from '@/navigation/types'
import { always, calendar, payedCharges, pfmFeature, service } from './gates'
import { pageHeader, route } from './route'

/**
 * Picks the component out of the module, because a `PageLoader` gives a page and not a module. The
 * loader has to stay one constant function: `LazyPage` remembers loaded pages by it, and a new
 * function would count as a page not loaded yet.
 */
const operationsPage: PageLoader = () => import('@/history/list/OperationsPage').then(module => module.OperationsPage)

const serviceHistoryPage: PageLoader = () =>
  import('@/history/requests/ServiceHistoryPage').then(module => module.ServiceHistoryPage)

export const calendarPage: PageLoader = () =>
  import('@/services/calendar/PaymentCalendarPage').then(module => module.PaymentCalendarPage)

export const payedChargesPage: PageLoader = () =>
  import('@/history/list/PayedChargesPage').then(module => module.PayedChargesPage)

const transactionsPage: PageLoader = () =>
  import('@/history/statements/TransactionsPage').then(module => module.TransactionsPage)

/**
 * A section with a root and no children. The path takes two values, so `/transactions/card/7`
 * carries `card` as `product` and `7` as `productId`.
 */
export const statementSection = {
  subMenuHeader: 'transactions/statement2',
  root: route('transactions/:product/:productId', 'transactions/statement2', always, transactionsPage, {
    pageClass: 'ryx-transactions-page',
    headerConfig: pageHeader('transactions/statement2', '/transactions'),
  }),
} satisfies RouteSection

/**
 * The root is a bare path without title, gate or loader. The children's paths are complete in
 * themselves and don't continue it: the first one opens at `/operations`, not at
 * `/history/operations`.
 */
export const historySection = {
  subMenuHeader: 'history/operations',
  root: { path: 'history' } as const,
  children: [
    route('operations', 'history/operationHistory', service('operationHistoryService'), operationsPage, {
      search: 'history/operationHistory',
      pageClass: 'ryx-page-operations',
      headerConfig: {
        middleComponent: {
          baseComponent: 'operationsMainHeader',
          props: { title: 'history/operationHistory', backRoute: '/' },
        },
        boundry: 'mid',
        stickedOnInitial: true,
      },
    }),
    route('operations/payedCharges', 'history/payedCharges', payedCharges, payedChargesPage),
    route('serviceHistory', 'history/serviceHistory', service('serviceOperationHistoryService'), serviceHistoryPage, {
      search: 'history/serviceHistory',
      pageClass: 'serviceHistory',
      headerConfig: pageHeader('history/serviceHistory', null),
    }),
    route('operations/paymentCalendar', 'payments/calendar', calendar, calendarPage, {
      headerConfig: pageHeader('payments/calendar', '/'),
    }),
  ],
} satisfies RouteSection

const pfmMainPage: PageLoader = () => import('@/history/finance/PFMMainPage').then(module => module.PFMMainPage)

/**
 * One object for the root, the entries and the module page, so a change of class or header reaches
 * them all. It must not be altered in place for one of them; the root adds its icon to a copy.
 */
const pfmPage = { pageClass: 'ryx-page-pfm', headerConfig: pageHeader('pfm/header', null) }

/** An entry in the menu of the personal finances. The page at `pfm/:module` shows them all. */
const pfmEntry = <const Path extends string>(path: Path, title: TextKey, gate: Gate = always) =>
  route(path, title, gate, pfmMainPage, pfmPage)

/**
 * The root has a gate but no loader. Most entries use `always`, while `pfm/offers` and
 * `pfm/cashback` follow the same feature and so appear and vanish together.
 */
export const pfmSection = {
  subMenuHeader: 'pfm/pageSubHeader',
  root: route('pfm', 'pfm/header', service('cashOff'), undefined, { ...pfmPage, icon: 'finance' }),
  children: [
    pfmEntry('pfm/reports', 'pfm/pfmReports'),
    pfmEntry('pfm/overview', 'pfm/pfmOverview'),
    pfmEntry('pfm/transactions', 'pfm/transactions'),
    pfmEntry('pfm/offers', 'pfm/offers', pfmFeature('cashback')),
    pfmEntry('pfm/cashback', 'pfm/cashback', pfmFeature('cashback')),
    pfmEntry('pfm/goals', 'pfm/goals'),
    pfmEntry('pfm/profiles', 'pfm/profiles'),
    pfmEntry('pfm/budgets', 'pfm/budget'),
    pfmEntry('pfm/suggestions', 'pfm/suggestions', pfmFeature('suggestions')),
  ],
} satisfies RouteSection

/**
 * The pattern also fits addresses of the entries above, such as `/pfm/goals`. They have the same
 * loader and options, so the same page comes up whichever route is matched.
 */
export const pfmModuleSection = { root: route('pfm/:module', '', always, pfmMainPage, pfmPage) } satisfies RouteSection
