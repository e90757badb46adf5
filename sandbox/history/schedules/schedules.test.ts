import { customerAt } from '@test/atSandbox'
import { expect, test } from 'vitest'
import type { PeriodInfo } from '@/documents/documentRecords'
import type { Day, Moment } from '@/i18n/dates/days'
import { createSandbox } from '../../createSandbox'
import { findOperation } from '../ledger'
import { changedPlan, endedPayments } from './changePlan'
import { datesOf } from './period'
import { planOf, plansOf } from './plans'

const at = (day: Day): Moment => `${day}T09:00:00`
const monthly: PeriodInfo = {
  periodType: 'm',
  monthPeriod: [at('2099-01-05')],
  startDate: '2099-01-01',
  endDate: '2099-03-31',
}
const plan = planOf({ id: '1', amount: '10.00' }, monthly)

test.each<[PeriodInfo, Day[]]>([
  [{ periodType: 'd', isWorkDays: true, startDate: '2025-01-03', endDate: '2025-01-06' }, ['2025-01-03', '2025-01-06']],
  [
    { periodType: 'w', weekPeriod: ['su'], startDate: '2025-01-01', endDate: '2025-01-12' },
    ['2025-01-05', '2025-01-12'],
  ],
  [
    { ...monthly, monthPeriod: [at('2099-01-30'), at('2099-01-31')], endDate: '2099-03-01' },
    ['2099-01-30', '2099-01-31', '2099-02-28'],
  ],
  [
    { periodType: 'y', yearPeriod: [at('2000-02-29')], startDate: '2027-01-01', endDate: '2028-12-31' },
    ['2027-02-28', '2028-02-29'],
  ],
])('%o pays on %j', (period, days) => expect(datesOf(period)).toEqual(days.map(at)))

test('a new day of the period moves the payments that are on the old one', () => {
  const { payments, periodInfo } = changedPlan(plan, {
    monthPeriod: [{ date: at('2099-01-05'), newDate: at('2099-01-31') }],
    deleteDates: [at('2099-03-05')],
  })
  expect(payments?.map(({ date }) => date)).toEqual([at('2099-01-31'), at('2099-02-28')])
  expect(periodInfo?.monthPeriod).toEqual([at('2099-01-31')])
})

test('a payment without a new date within the plan ends', () => {
  const short = planOf({ id: '1', amount: '10.00' }, { ...monthly, endDate: '2099-03-05' })
  const change = { monthPeriod: [{ date: at('2099-01-05'), newDate: at('2099-01-31') }] }
  expect(endedPayments(short, change)).toEqual([at('2099-03-05')])
  expect(changedPlan(short, change).payments?.map(({ date }) => date)).toEqual([at('2099-01-31'), at('2099-02-28')])
})

test.each<[Parameters<typeof changedPlan>[1], string]>([
  [{ deleteDates: [] }, 'Нечего'],
  [{ deleteDates: [at('2099-01-06')] }, 'нет планового'],
  [{ movedDates: [{ date: at('2099-01-05'), newDate: at('2020-01-05') }] }, 'в прошлое'],
  [{ movedDates: [{ date: at('2099-01-05'), newDate: '2099-02-05T00:00:00' }] }, 'уже запланирован'],
  [{ yearPeriod: [{ date: at('2099-01-05'), newDate: at('2099-01-06') }] }, 'нет такой даты'],
])('the change %j is refused', (change, words) => expect(() => changedPlan(plan, change)).toThrow(words))

test('the payments of a plan stand in the history on its days, with its fee', () => {
  const sandbox = createSandbox()
  const { customer } = customerAt(sandbox)
  const { payments = [], commissionAmount } = plansOf(sandbox.bank, customer).get('800001') ?? {}
  const made = payments.filter(({ status }) => status === 'processed')
  expect(made.length).toBeGreaterThan(1)
  for (const { id, date } of made)
    expect(findOperation(sandbox.bank, customer, id)).toMatchObject({ date, commissionAmount })
})

test('plans, notes and invoices are their owner’s alone', async () => {
  const { send, ask } = customerAt(createSandbox(), 'pavel')
  expect((await send('GET', 'v1/schedules/800001')).status).toBe(404)
  expect((await send('PUT', 'v1/schedules/800001', { deleteAllDates: true })).status).toBe(404)
  expect((await ask('DELETE', 'v1/marks/830001')).result).toBe(false)
  expect((await ask('DELETE', 'v1/invoices/841001')).result).toBe(false)
})
