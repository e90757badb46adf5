/*
 * Combines the route groups, printable files, demo history, client settings and service names for
 * operations, statements, schedules and recalls into one Subject. Loading it only builds that
 * object; the demo function fills a bank with a customer's past when it is called. The statement
 * depth and the period limits come from the modules that define them, so the settings told to the
 * client follow any change made there.
 */
import { bankZone } from '../bankTime'
import type { Subject } from '../subject'
import { analyticsRoutes } from './analyticsCategories'
import { addPastOperations } from './ledger'
import { operationRoutes } from './operationRoutes'
import { makeOperations } from './operations'
import { addPastBills } from './pastBills'
import { addPastRequests } from './pastRequests'
import { recallRoutes } from './recalls'
import { addDemoPlans } from './schedules/demoPlans'
import { periodLimits } from './schedules/period'
import { scheduleRoutes } from './schedules/scheduleRoutes'
import { printedRequests, serviceOperationRoutes } from './serviceOperations'
import { printedStatements, statementDepth, statementRoutes } from './statements'

/**
 * A product may show a statement unless it is marked as foreign. An absent isForeignBank counts as
 * the bank's own, since !undefined is true.
 */
const withStatement = ({ isForeignBank }: { readonly isForeignBank?: boolean }) => ({
  actions: { canStatementShow: !isForeignBank },
})

export const history: Subject = {
  routes: [statementRoutes, analyticsRoutes, operationRoutes, scheduleRoutes, serviceOperationRoutes, recallRoutes],
  files: [printedStatements, printedRequests],
  demo: {
    anna(bank, anna) {
      // The operations are dated from bank.startedAt and not from a clock read here, so they fit
      // the bank they are added to.
      addPastOperations(bank, anna, makeOperations(bank.startedAt, 700))
      addPastBills(bank, anna)
      addPastRequests(bank, anna)
      addDemoPlans(bank, anna)
    },
  },
  productFields: { accounts: withStatement, cards: withStatement, deposits: withStatement },
  configs: {
    statementInfo: { recordsCount: 20, frequencyDemands: 5, statementDepth, showTime: true },
    operationsHistoryInfo: { recordsCount: 10, showTimeInUserTimezone: true, serverTimeZone: bankZone },
    paymentCalendar: { enabled: true },
    periodTransfer: { ...periodLimits, periodicPaymentFormText: 'Платежи проходят в 12:00 по московскому времени' },
    operationHistory: {
      enabled: true,
      maxPeriod: 366,
      errorMsg: 'Показаны не все операции: часть систем банка не ответила',
    },
  },
  userServices: [
    'operationHistoryService',
    'calendarService',
    'PeriodPayCreateDesc',
    'serviceOperationHistoryService',
    'operationAnalyticsService',
    'accountSTMService',
    'cardSTMService',
    'cardMiniSTMService',
    'depositSTMService',
    'withdrawService',
  ],
}
