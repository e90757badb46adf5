/*
 * Tests periodic payments from plain date arithmetic up to signed documents in a sandboxed bank.
 * The early tests call the rules directly or dispatch actions on an entry named "Form". The later
 * ones open a payment or render its schedule switch, confirm a schedule, and then look at the
 * store or at the sandbox's operations and documents. Schedules live in the app's own store under
 * the name of the payment's form, so an id has to match the form under test.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { olgasAccount } from '@sandbox/transfers/recipients'
import { openPayment } from '@test/openPayment'
import { renderPage } from '@test/renderPage'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen } from '@testing-library/react'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { paymentCalendarActions } from '@/history/schedule/paymentCalendarActions'
import { addDays, todayDay } from '@/i18n/dates/days'
import { loadAllTexts } from '@/i18n/dictionary'
import { initialize, loadAgain } from '@/services/form/loadForm'
import { servicePaymentActions } from '@/services/form/servicePaymentSlice'
import { ServiceSchedule } from '@/services/pay/ServiceSchedule'
import { paymentBudget } from '@/transfers/budget/paymentBudget'
import { lookUpRecipient } from '@/transfers/details/recipient'
import { paymentPrivate } from '@/transfers/details/requisitesPages'
import { startOf } from '../page/fillPayment'
import { PaymentStartContext } from '../page/usePaymentStart'
import { templateOn } from '../templates/templateFlows'
import { PageSchedule } from './PageSchedule'
import { firstPaymentDay } from './plannedPayment'
import { checkValid, dateRanges } from './scheduleRules'
import { periodicPaymentActions as actions, selectSchedule } from './scheduleSlice'

let sandbox: Sandbox
const scheduleOf = (id: string) => selectSchedule(getState(), id)

/**
 * Fills in a weekly schedule that passes `checkValid` but leaves it unconfirmed: `savedData`
 * changes only with `saveCurrentData`. The period type must be set before the week days, because
 * setting it empties all lists of days. Tomorrow up to the 14th day from today is 14 days in a
 * row, so it holds exactly two Fridays on whatever day the tests run.
 */
function fill(id: string, name = 'Аренда') {
  actions.setBeginningDate({ id, value: addDays(todayDay(), 1) })
  actions.setEndDate({ id, value: addDays(todayDay(), 14) })
  actions.setPeriodType({ id, value: 'w' })
  actions.setWeekPeriod({ id, value: ['fr'] })
  actions.setFailRepeatPeriod({ id, value: '03' })
  actions.setPaymentName({ id, value: name })
}

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  // Kept short because a test below waits for a document to be processed, and `vi.waitFor` gives
  // up after a second by default.
  sandbox.bank.documents.handling.delay = 10
  omniChannel.startListening()
  // Vitest runs a function returned from `beforeEach` after the test, so a listener doesn't
  // outlive its sandbox.
  return () => omniChannel.stopListening()
})

test('each date bounds the other', () => {
  const today = '2025-01-01'
  // A `maxPeriod` of 0 counts as not set, which leaves 365 days. The end is 2026-02-05, 400 days
  // on, so the earliest start is 35 days after today.
  expect(dateRanges({ startDate: '', endDate: addDays(today, 400) }, { maxPeriod: 0 }, today).start.startDate).toBe(
    '2025-02-05',
  )
  // `toEqual` ignores keys that are undefined, so this also holds that neither range has an end
  // while no date is chosen.
  expect(dateRanges({ startDate: '', endDate: '' }, { minPeriod: 3 }, today)).toEqual({
    start: { startDate: today },
    end: { startDate: '2025-01-04' },
  })
})

test.each([
  [{ periodType: 'd', isWorkDays: true }, '2025-03-03'],
  [{ periodType: 'w', weekPeriod: ['fr'] }, '2025-03-07'],
  [{ periodType: 'm', monthPeriod: ['2025-01-31'] }, '2025-03-31'],
  [{ periodType: 'y', yearPeriod: ['2000-02-29'] }, undefined],
] as const)('the first payment of %o is on %s', (change, day) => {
  // The start lies before the given today, so the search begins on 2025-03-01, a Saturday. The
  // first working day is then Monday the 3rd and the first Friday is the 7th. The yearly case
  // finds nothing, since no day of February is left before the end.
  const dates = { startDate: '2025-02-10', endDate: '2025-04-01' } as const
  const schedule = { ...selectSchedule(getState(), 'Form'), ...dates, ...change }
  expect(firstPaymentDay(schedule, '2025-03-01')).toBe(day)
})

test('a schedule needs its days, and a number of days where it is repeated', () => {
  const id = 'Form'
  // Each case starts from a valid schedule, so a false result comes from the one change made after
  // it.
  const isValidAfter = (change: () => void) => {
    fill(id)
    change()
    return checkValid(scheduleOf(id))
  }
  expect(isValidAfter(() => actions.setLackMoneyCancel({ id }))).toBe(true)
  expect(scheduleOf(id)).toMatchObject({ repeatPeriod: null, lackMoneyRepeat: false })
  // "0" is parsed to the number 0, which `checkValid` treats like a missing number of days.
  expect(isValidAfter(() => actions.setFailRepeatPeriod({ id, value: '0' }))).toBe(false)
  // The change of type empties the week days and leaves the days of the month empty too.
  expect(isValidAfter(() => actions.setPeriodType({ id, value: 'm' }))).toBe(false)
})

test('a window that is dismissed leaves what was confirmed', () => {
  const id = 'Form'
  fill(id)
  actions.saveCurrentData({ id })
  const confirmed = scheduleOf(id)
  actions.open({ id })
  // This also clears the confirmed Friday, so closing has to restore the lists of days and not
  // just the type.
  actions.setPeriodType({ id, value: 'y' })
  actions.close({ id })
  expect(scheduleOf(id)).toEqual(confirmed)
})

test('a transfer with a schedule becomes a plan, and its template page forgets the schedule', async () => {
  const id = paymentPrivate.form.name
  const { send } = await openPayment(paymentPrivate, '?templateId=700001')
  // Counted before sending, so that the check after signing shows that the account got no new
  // operation.
  const operations = sandbox.bank.operations.get('1001')?.length
  fill(id)
  actions.saveCurrentData({ id })
  expect(templateOn(paymentPrivate).model).not.toHaveProperty('periodType')
  // Not awaited, so that `signByCode` can run while sending is still under way.
  void send()
  const { params, response } = await signByCode()
  expect(params?.title).toMatch(/^Аренда \(.+\)$/)
  expect(scheduleOf(id).savedData).toBeNull()
  expect(sandbox.bank.operations.get('1001')).toHaveLength(operations ?? 0)
  await paymentCalendarActions.fetchCurrentPayment(response?.docId ?? '')
  // The 3 is the "03" of `fill` after parsing, and the two payments are the two Fridays in its
  // dates.
  expect(getState().paymentCalendar.currentPayment.data).toMatchObject({
    periodInfo: { repeatPeriod: 3 },
    payments: [{ status: 'planned' }, { status: 'planned' }],
  })
})

test('a plan credits nobody before its day', async () => {
  const id = paymentPrivate.form.name
  const { send } = await openPayment(paymentPrivate, '?templateId=700001')
  // Counts the operations of all accounts in the sandbox, so a booking on another account than the
  // payer's is noticed too.
  const booked = () => [...sandbox.bank.operations.values()].flat().length
  const before = booked()
  paymentPrivate.actions.setFormValues({ account: olgasAccount })
  await lookUpRecipient(paymentPrivate)
  fill(id)
  actions.saveCurrentData({ id })
  void send()
  const { response } = await signByCode()
  // The count proves something only once the bank has handled the document; before that it would
  // be unchanged for any transfer.
  await vi.waitFor(() =>
    expect(sandbox.bank.documents.list[0]).toMatchObject({ id: response?.docId, status: 'processed' }),
  )
  expect(booked()).toBe(before)
})

// Opening a page drops even a confirmed schedule, which is why the tests above call `fill` only
// after `openPayment`.
test('a page that opens for another payment starts without a schedule', async () => {
  const id = paymentPrivate.form.name
  fill(id)
  actions.saveCurrentData({ id })
  await openPayment(paymentPrivate, '?templateId=700001')
  expect(scheduleOf(id).savedData).toBeNull()
})

test('a tax or a fine shows that it can’t be made periodic', async () => {
  const search = '?fnsId=5001&from=account-6605'
  await openPayment(paymentBudget, search)
  renderPage(
    <PaymentStartContext value={startOf(paymentBudget, search)}>
      <PageSchedule page={paymentBudget} />
    </PaymentStartContext>,
  )
  // The switch is found by its accessible description, so the reason has to be tied to it and not
  // merely be shown nearby.
  fireEvent.click(screen.getByRole('switch', { description: 'Недоступен для счетов и начислений' }))
  expect(scheduleOf(paymentBudget.form.name).isOpen).toBeFalsy()
})

test('a provider’s schedule needs a free name, survives a fee and a reload, and is cleared by an edit', async () => {
  const id = 'ServicePayment'
  await initialize({ serviceId: '4101', templateId: '700005' })
  renderPage(<ServiceSchedule serviceId="4101" />)
  fireEvent.click(screen.getByRole('switch'))
  const confirm = (name: string) => {
    act(() => fill(id, name))
    fireEvent.click(screen.getByRole('button', { name: 'OK' }))
  }
  confirm('На отпуск')
  // The name is checked by a request, so the popup has to be awaited before the next line can tell
  // that nothing was saved.
  await vi.waitFor(() => expect(JSON.stringify(getState().popup)).toContain('На отпуск'))
  expect(scheduleOf(id).savedData).toBeNull()
  confirm('Дача')
  await screen.findByText('Изменить настройки')

  act(() => servicePaymentActions.setCommission({ amount: 5 }))
  await act(loadAgain)
  // `fill` never sets `serviceId`; it gets into the entry when the switch opens the schedule.
  expect(scheduleOf(id).savedData).toMatchObject({ serviceId: '4101', paymentName: 'Дача' })
  act(() => servicePaymentActions.changeValue({ id: 'amount', value: '1' }))
  expect(scheduleOf(id).savedData).toBeNull()
})
