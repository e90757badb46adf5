/*
 * Covers changing a periodic payment at two levels. The first tests call `changeOf` and `clashOf`
 * directly with made-up schedules. The others sign in at the sandbox, read a plan, open the
 * operation window or call the actions, and compare the form, the page or the store afterwards.
 * Where a change is signed, the plan is read again, so the expected sums and dates are those of
 * the sandbox and not of the form.
 */
import { renderPage } from '@test/renderPage'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { fireEvent, screen } from '@testing-library/react'
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { getDateApi } from '@/i18n/dates/forServer'
import { prepareDateString } from '@/i18n/dates/read'
import { loadAllTexts } from '@/i18n/dictionary'
import { modalActions } from '@/platform/modal/modalSlice'
import { historyActions } from '../../historyActions'
import { shownOperation } from '../../operation/shownOperation'
import { OperationModal } from '../../window/OperationModal'
import { paymentCalendarSlice, type ScheduledDocument } from '../paymentCalendar'
import { paymentCalendarActions } from '../paymentCalendarActions'
import { type ChangeValues, changeForm, plannedOf } from './changeForm'
import { changeOf, clashOf } from './changeRequest'

/**
 * Takes the month from 1, while Date counts it from 0. Noon leaves room on both sides, so a small
 * shift of the time zone does not change the day.
 */
const noon = (year: number, month: number, day: number) => getDateApi(new Date(year, month - 1, day, 12))
const may = noon(2030, 5, 5)
const june = noon(2030, 6, 5)
const nextMay = noon(2031, 5, 5)
const monthly: ScheduledDocument = { id: '1', periodInfo: { periodType: 'm', monthPeriod: [noon(2030, 1, 5)] } }
const yearly: ScheduledDocument = { id: '2', periodInfo: { periodType: 'y', yearPeriod: [noon(2000, 3, 31)] } }
/**
 * Only the day of `dateFew` matters to the payments: 31 January stands for "the 31st", which gives
 * 31 May but 30 June.
 */
const few = { isChangeDate: true, isChangeDateFew: true, dateFew: '2030-01-31 00:00:00' }

// The tests find buttons, switches and messages by their words, so the dictionary has to be there
// first.
beforeAll(loadAllTexts)

// Each row has form values, a schedule and the whole expected change, so a stray part in the
// result fails the test. The trailing Z of a picked payment is dropped, and '700.50' becomes
// 700.5. In the last row the date and sum switches are off, so only deletion is left, and deleting
// all wins over the ticked payment.
test.each<[string, Partial<ChangeValues>, ScheduledDocument, object]>([
  [
    'the 31st of a short month is its last day',
    { ...few, paymentsDateFew: [may, june] },
    monthly,
    {
      movedDates: [
        { date: may, newDate: noon(2030, 5, 31) },
        { date: june, newDate: noon(2030, 6, 30) },
      ],
    },
  ],
  [
    'a day of the year moves to a shorter month',
    {
      isChangeDate: true,
      isChangeDateAll: true,
      paymentsDateAll: ['d31.03'],
      dateAll: { d31_03: '2000-02-10 00:00:00' },
    },
    yearly,
    { yearPeriod: [{ date: noon(2000, 3, 31), newDate: noon(2000, 2, 10) }] },
  ],
  [
    'one payment gets the picked day',
    { isChangeDate: true, isChangeDateSingle: true, paymentsDateSingle: `${may}Z`, dateSingle: '2030-05-07 00:00:00' },
    monthly,
    { movedDates: [{ date: may, newDate: noon(2030, 5, 7) }] },
  ],
  [
    'the new sum is a number',
    { isChangeAmount: true, amount: '700.50', paymentsAmountFew: [may] },
    monthly,
    { amountDates: [{ date: may, amount: 700.5 }] },
  ],
  [
    'fields under a switch that is off are not sent',
    {
      ...few,
      isChangeDate: false,
      amount: '5',
      isChangeAmountAll: true,
      isDelete: true,
      isDeleteAll: true,
      paymentsDeleteFew: [may],
    },
    monthly,
    { deleteAllDates: true },
  ],
])('%s', (_, values, schedule, change) => expect(changeOf(values, schedule)).toEqual(change))

test('two payments of one month are not moved together', () => {
  // The two dates share the month and the day but not the year. The monthly schedule refuses the
  // pair, and the yearly one accepts it.
  const values = { ...few, paymentsDateFew: [may, nextMay] }
  expect([clashOf(values, monthly), clashOf(values, yearly)]).toEqual(['periodicPayment/errorOneMonth', undefined])
})

async function readPlan(id: string) {
  await paymentCalendarActions.fetchCurrentPayment(id)
  // Falls back to a bare id, so callers get a schedule without payments rather than undefined.
  return getState().paymentCalendar.currentPayment.data ?? { id }
}

test.each([
  ['allPeriodicPayments', 'Платежи удалены'],
  ['changeHistory', 'Изменений не было'],
] as const)('"%s" shows nothing of another plan that was read last', async (page, words) => {
  await signInAtSandbox()
  // Leaves plan 800002, with a change added to it, as the last one read, while the window below is
  // opened for 800003. Both pages therefore have foreign data at hand that they must not show.
  paymentCalendarSlice.fetchCurrentPayment.success({
    ...(await readPlan('800002')),
    changes: [{ id: '9', amount: '1' }],
  })
  modalActions.setPage(page)
  renderPage(<OperationModal data={{ id: '800003' }} />)
  expect(screen.getByText(words)).toBeDefined()
})

test('a link presets the form; a refusal keeps it, and a change is read in the history', async () => {
  const sandbox = await signInAtSandbox()
  omniChannel.startListening()
  // Runs even when an expectation fails, so the listening does not carry over into the next test.
  onTestFinished(() => omniChannel.stopListening())
  const plan = await readPlan('800003')
  // The second planned payment is taken, so that the first one can show below that it was left
  // alone.
  const date = plannedOf(plan)[1]?.date
  modalActions.setPage('changePayments', { amountDates: date })
  renderPage(<OperationModal data={plan} />)
  changeForm.change('amount', '700')
  const submit = screen.getByRole('button', { name: 'Изменить' })

  // Refuses one request only, so the second click goes through with the same form.
  sandbox.faults.add({ path: '/v1/schedules/800003', status: 400, times: 1 })
  fireEvent.click(submit)
  // Waiting for the busy state first shows that the sending has begun. A check for 'false' alone
  // could pass before the refusal arrives.
  await vi.waitFor(() => expect(submit.getAttribute('aria-busy')).toBe('true'))
  await vi.waitFor(() => expect(submit.getAttribute('aria-busy')).toBe('false'))
  expect(changeForm.values()).toMatchObject({ amount: '700', paymentsAmountFew: [date] })

  fireEvent.click(submit)
  const { params, response } = await signByCode()
  // Finishes the signing by hand with what the dialog held, after which the plan and the history
  // are expected to be out of date.
  await confirmSteps.confirmSuccess(params, response)
  // The list is left empty: a page that shows it reads it again with its own period and filter.
  expect(getState().history.operations).toMatchObject({ shouldUpdate: true, list: { data: [] } })
  // The first payment keeps its 650.00, and only the ticked one has the typed 700.
  expect(plannedOf(await readPlan('800003')).slice(0, 2)).toMatchObject([{ amount: '650.00' }, { amount: '700.00' }])
  modalActions.setPage('changeHistory')
  await screen.findByText('Изменена сумма одного платежа')
})

test.each([
  ['sum', false, '700.00'],
  ['day', true, '650.00'],
])('after a change of its %s, the window shows the payment again', async (_, isMoved, amount) => {
  await signInAtSandbox()
  omniChannel.startListening()
  onTestFinished(() => omniChannel.stopListening())
  const plan = await readPlan('800003')
  const date = plannedOf(plan)[1]?.date ?? may
  // One day later, so the moved payment can no longer be found under the date that the window was
  // opened with.
  const newDate = getDateApi(prepareDateString(date).add(1, 'day'))
  const change = isMoved ? { movedDates: [{ date, newDate }] } : { amountDates: [{ date, amount: 700 }] }
  historyActions.openOperationModalDetails({ id: plan.id, date })
  // Not awaited here, because the code that the change needs is entered in the next step.
  void paymentCalendarActions.changePayment(change, plan)
  const { params, response } = await signByCode()
  await confirmSteps.confirmSuccess(params, response)
  await readPlan(plan.id)
  // After a move the payment is found under its new date with the old sum of 650.00; after a
  // change of the sum it keeps its date and has 700.00.
  expect(shownOperation(getState()).data?.currentData).toMatchObject({ date: isMoved ? newDate : date, amount })
})

test('the link for both deletes the payment until the customer begins to change it', async () => {
  await signInAtSandbox()
  const plan = await readPlan('800003')
  const date = plannedOf(plan)[1]?.date
  // The parameter alone turns deletion on and ticks the payment.
  modalActions.setPage('changePayments', { deleteDates: date })
  renderPage(<OperationModal data={plan} />)
  expect(changeForm.values()).toMatchObject({ isDelete: true, paymentsDeleteFew: [date] })
  // Turning on the change of date takes the same payment over as the single one to move and turns
  // deletion off, so one payment is not both moved and deleted.
  fireEvent.click(screen.getByRole('switch', { name: 'Изменить дату' }))
  expect(changeForm.values()).toMatchObject({ isChangeDate: true, paymentsDateSingle: date, isDelete: false })
})
