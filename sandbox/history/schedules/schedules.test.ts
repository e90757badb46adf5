/*
 * Checks how periods turn into payment dates, how changes move, end or reprice those payments, and
 * who may reach a plan. The first tests work on plain plans in a far future year, where no payment
 * is in the past. The later ones go through a whole sandbox, with its demo data, requests and
 * signing.
 */
import { customerAt } from '@test/atSandbox'
import { expect, test } from 'vitest'
import type { PeriodInfo } from '@/documents/documentRecords'
import { addDays, type Day, type Moment } from '@/i18n/dates/days'
import { bankToday } from '../../bankTime'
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
/**
 * Three payments: on the 5th of January, February and March.
 */
const plan = planOf({ id: '1', amount: '10.00' }, monthly)

// The daily row runs from a Friday to a Monday and skips the weekend between. In the monthly row
// the 30th and the 31st both fall on 28 February, which is paid once. In the yearly row 29
// February becomes the 28th in a common year.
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
  // The 5th becomes the 31st, which in February means the 28th. The March payment is deleted under
  // its old date, so it does not come back on 31 March.
  expect(payments?.map(({ date }) => date)).toEqual([at('2099-01-31'), at('2099-02-28')])
  expect(periodInfo?.monthPeriod).toEqual([at('2099-01-31')])
})

test('a payment without a new date within the plan ends', () => {
  // The plan ends on 5 March, so the March payment has no 31st to move to, while the January and
  // February ones have their new days.
  const short = planOf({ id: '1', amount: '10.00' }, { ...monthly, endDate: '2099-03-05' })
  const change = { monthPeriod: [{ date: at('2099-01-05'), newDate: at('2099-01-31') }] }
  expect(endedPayments(short, change)).toEqual([at('2099-03-05')])
  expect(changedPlan(short, change).payments?.map(({ date }) => date)).toEqual([at('2099-01-31'), at('2099-02-28')])
})

// The words are a part of the message that must be thrown. The clash with 5 February is found
// although the new time is midnight and the planned one 09:00, so it is the day that counts.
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
  // Without this check the loop below could pass on an empty list.
  expect(made.length).toBeGreaterThan(1)
  for (const { id, date } of made)
    expect(findOperation(sandbox.bank, customer, id)).toMatchObject({ date, commissionAmount })
})

test('each sum of a plan has its own fee', async () => {
  const sandbox = createSandbox()
  sandbox.bank.documents.handling.delay = 0
  const { ask, sign, customer } = customerAt(sandbox)
  const payee = { fio: 'Смирнова Ольга', account: '40817810000000007731', bic: '040000901', description: 'Дача' }
  // Three daily payments: today and the next two days.
  const period = { periodType: 'd', startDate: bankToday(), endDate: addDays(bankToday(), 2), paymentName: 'Дача' }
  const payment = { from: 'account-6605', amount: '1000', ...payee, ...period }
  const { id = '' } = await sign(await ask('POST', 'v1/transfers/private', payment))
  // Reads the map anew at each call, because a signed change puts a new plan object there.
  const planned = () => plansOf(sandbox.bank, customer).get(id)
  const change = async (to: object) => sign(await ask('PUT', `v1/schedules/${id}`, to))

  await change({ amount: '3000' })
  await change({ amountDates: [{ date: planned()?.payments?.[1]?.date, amount: '500' }] })
  // The fee is a hundredth of the sum: 30.00 on 3000 and 5.00 on 500. Repricing the second payment
  // leaves the fee of the plan and of its neighbours as it was.
  expect(planned()).toMatchObject({
    commissionAmount: '30.00',
    payments: [{ commissionAmount: '30.00' }, { commissionAmount: '5.00' }, { commissionAmount: '30.00' }],
  })
})

// The ids exist in the demo data of another customer. Plans answer with 404, notes and invoices
// with a false result.
test('plans, notes and invoices are their owner’s alone', async () => {
  const { send, ask } = customerAt(createSandbox(), 'pavel')
  expect((await send('GET', 'v1/schedules/800001')).status).toBe(404)
  expect((await send('PUT', 'v1/schedules/800001', { deleteAllDates: true })).status).toBe(404)
  expect((await ask('DELETE', 'v1/marks/830001')).result).toBe(false)
  expect((await ask('DELETE', 'v1/invoices/841001')).result).toBe(false)
})
