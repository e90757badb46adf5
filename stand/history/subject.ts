/*
 * Joins the history subject together: operation and schedule routes, configs, names of user
 * services, and a demo step. For anna that step asks makeOperations for 700 operations reckoned
 * from bank.startedAt and passes them on to addPastOperations.
 */
import type { Subject } from '../subject'
import { addPastOperations } from './ledger'
import { operationRoutes } from './operationRoutes'
import { makeOperations } from './operations'
import { scheduleRoutes } from './schedules'

export const history: Subject = {
  routes: [operationRoutes, scheduleRoutes],
  demo: { anna: (bank, anna) => addPastOperations(bank, anna, makeOperations(bank.startedAt, 700)) },
  configs: {
    operationsHistoryInfo: { recordsCount: 10, showTimeInUserTimezone: true },
    operationHistory: {
      enabled: true,
      maxPeriod: 366,
      errorMsg: 'Показаны не все операции: часть систем банка не ответила',
    },
  },
  userServices: [
    'operationHistoryService',
    'calendarService',
    'serviceOperationHistoryService',
    'operationAnalyticsService',
    'withdrawService',
    'cashOff',
  ],
}
