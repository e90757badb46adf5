/*
 * Reports how much of each limit the customer has used. The sums are counted anew from the
 * customer's operations at each request, so there is no counter to keep or to reset when a day or
 * a month begins. Nothing is refused here: the figures are only shown.
 */
import { addAmounts } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import { monthStart } from '@/i18n/dates/days'
import type { LimitEntry, LimitType } from '@/profile/limits/limits'
import type { Bank } from '../bank'
import { bankToday, momentOn, written } from '../bankTime'
import { operationsOf } from '../history/ledger'
import type { SandboxOperation } from '../history/operations'
import type { Routes } from '../subject'

const transfers = [DocType.private, DocType.individual, DocType.legal, DocType.budget]

const limits: readonly (readonly [LimitType, number, 'day' | 'month', readonly string[]])[] = [
  ['LIMIT_DAY_TRANSFER', 300_000, 'day', transfers],
  ['LIMIT_DAY_PAYMENT', 50_000, 'day', [DocType.service]],
  ['LIMIT_MONTH_TRANSFER', 1_500_000, 'month', transfers],
  ['LIMIT_MONTH_PAYMENT', 200_000, 'month', [DocType.service]],
  ['LIMIT_FREE_TRANSFER', 100_000, 'month', [DocType.FPS, DocType.phone]],
]

const usage = (operations: readonly SandboxOperation[]): readonly LimitEntry[] =>
  limits.map(([limitType, maxValue, period, types]) => {
    // Compared below with the operations' dates as text, so both must be written in the same
    // sortable form.
    const since = written(momentOn(period === 'day' ? bankToday() : monthStart(bankToday())))
    // An operation in progress already uses up the limit, before the bank has finished with it.
    const counted = operations.filter(
      ({ type = '', date = '', status, fromId }) =>
        fromId && types.includes(type) && date >= since && (status === 'processed' || status === 'inprogress'),
    )
    // The amounts are added as decimal text and become a number once, at the end. With no
    // operations the result is 0.
    const curValue = Number(counted.reduce((used, { amount }) => addAmounts(used, amount), '0'))
    // Spreading `false` adds nothing, so the other limits get no period fields.
    const freePeriod = limitType === 'LIMIT_FREE_TRANSFER' && ({ periodType: 'MONTH', periodCount: 1 } as const)
    return { limitType, maxValue, curValue, enabled: true, ...freePeriod }
  })

export function limitRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/limits/configs', context =>
    context.json({ showLimits: true, limitsHint: 'Переводы между своими счетами в лимитах не учитываются.' }),
  )
  routes.get('/v1/limits/info', context => context.json({ limits: usage(operationsOf(bank, context.get('customer'))) }))
}
