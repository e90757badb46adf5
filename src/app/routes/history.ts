import type { TextKey } from '@/i18n/dictionary'
import type { Gate, PageLoader, RouteSection } from '@/navigation/types'
import { always, never, payedCharges, pfmFeature, service } from './gates'
import { pageHeader, placeholder, route } from './route'

const operationsPage: PageLoader = () => import('@/history/list/OperationsPage').then(module => module.OperationsPage)

export const payedChargesPage: PageLoader = () =>
  import('@/history/list/PayedChargesPage').then(module => module.PayedChargesPage)

export const statementSection = {
  subMenuHeader: 'transactions/statement2',
  root: route('transactions/:product/:productId', 'transactions/statement2', always, placeholder, {
    pageClass: 'ryx-transactions-page',
    headerConfig: pageHeader('transactions/statement2', '/transactions'),
  }),
} satisfies RouteSection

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
    route('serviceHistory', 'history/serviceHistory', service('serviceOperationHistoryService'), placeholder, {
      search: 'history/serviceHistory',
      pageClass: 'serviceHistory',
      headerConfig: pageHeader('history/serviceHistory', null),
    }),
    route('operations/paymentCalendar', 'payments/calendar', never, placeholder, {
      headerConfig: pageHeader('payments/calendar', '/'),
    }),
  ],
} satisfies RouteSection

const pfmPage = { pageClass: 'ryx-page-pfm' }

/** The menu of the personal finances: the page behind `pfm/:module` shows them all. */
const pfmEntry = <const Path extends string>(path: Path, title: TextKey, gate: Gate = always) =>
  route(path, title, gate, placeholder, pfmPage)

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

export const pfmModuleSection = { root: route('pfm/:module', '', always, placeholder, pfmPage) } satisfies RouteSection
