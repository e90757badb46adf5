/*
 * Exercises the operation details window against a simulated bank, from the opening of an
 * operation to its repetition and the sharing of its receipt. Before each test the customer signs
 * in and the accounts, cards, deposits and configs are loaded. A test then opens the window
 * through the store action, renders it and reads the text and buttons on the page. Delays and
 * failures are set as faults on the sandbox, matched by a part of the request path.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import type { SandboxOperation } from '@sandbox/history/operations'
import { renderPage } from '@test/renderPage'
import { shownText } from '@test/shownText'
import { signInAtSandbox } from '@test/signedIn'
import { fireEvent, screen } from '@testing-library/react'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { setRoutes } from '@/navigation/menuSlice'
import { historyActions } from '../historyActions'
import { paymentCalendarActions } from '../schedule/paymentCalendarActions'
import { cheque } from './cheque'
import { OperationDetailsWindow } from './OperationDetailsWindow'

/**
 * Replaced before each test, so the helpers below read it when they are called, not when the
 * module loads.
 */
let sandbox: Sandbox

/**
 * Finds the first operation under '1001' in which each given field is strictly equal to the stored
 * one. It throws if nothing fits, so changed sandbox data fails here with a clear message and not
 * later in a wait for text.
 */
const stored = (fields: Partial<SandboxOperation>): SandboxOperation => {
  const entries = Object.entries(fields)
  const found = sandbox.bank.operations.get('1001')?.find(one => entries.every(([name, value]) => one[name] === value))
  if (!found) throw new Error('The sandbox has no such operation')
  return found
}
const openWindow = () => renderPage(<OperationDetailsWindow />)
/**
 * Turns no-break spaces into plain ones, so that sums such as '3 000,00 ₽' can be written in the
 * tests with ordinary spaces.
 */
const words = () => document.body.textContent?.replaceAll('\u00a0', ' ')
/**
 * Waits for the button to appear and rejects if it doesn't, or if several buttons have the name.
 */
const button = (name: string) => screen.findByRole('button', { name })

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  await fetchData([dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS, dataIds.CONFIGS])
})

test('an operation opened while another one loads shows itself, and never the other', async () => {
  const slow = stored({ merchantName: 'Продукты у дома' })
  const wanted = stored({ merchantName: 'Hotel Aurora' })
  const seen: string[] = []
  // The first reply is held back for 60 ms, so it arrives after the second operation has been
  // asked for.
  sandbox.faults.add({ path: slow.id, delay: 60 })
  historyActions.openOperationModalDetails({ id: slow.id })
  openWindow()
  historyActions.openOperationModalDetails({ id: wanted.id })
  // Collects the page text after each batch of changes. A look at the final page alone would miss
  // a text that appeared briefly and was replaced.
  const observer = new MutationObserver(() => seen.push(words() ?? ''))
  observer.observe(document.body, { childList: true, subtree: true })
  await screen.findByText('Hotel Aurora')
  // 100 ms outlast the delay of 60 ms, so the late reply has had its chance to spoil the window
  // before the text is checked.
  await new Promise(resolve => setTimeout(resolve, 100))
  observer.disconnect()
  expect(seen.join()).not.toContain('Продукты у дома')
  expect(words()).toContain('−84,00 $7 762,00 ₽')
})

test('what arrives in another currency is shown in that one', async () => {
  historyActions.openOperationModalDetails({ id: stored({ type: 'ACCOUNT', toCurrencyIsoCode: 'USD' }).id })
  openWindow()
  await vi.waitFor(() => expect(words()).toContain('150,00 $'))
})

test('the details open inside the window; an unknown kind of operation has none', async () => {
  const { id } = stored({ type: 'CREDITPAYMENT' })
  historyActions.openOperationModalDetails({ id })
  openWindow()
  fireEvent.click(await button('Подробности по операции'))
  await screen.findByText('КП-5120/24')

  // The window is still open here, so the second opening has to replace the content of a mounted
  // window.
  const operations = sandbox.bank.operations.get('1001') ?? []
  sandbox.bank.operations.set('1001', [
    { id: '1', type: 'NOBODY KNOWS', amount: 100, date: '2026-12-26' },
    ...operations,
  ])
  historyActions.openOperationModalDetails({ id: '1' })
  await screen.findByText('Подробностей о такой операции нет')
})

test('an operation that can’t be read shows an error and can be read again', async () => {
  const { id } = stored({ merchantName: 'Hotel Aurora' })
  // The fault works once: the first read fails, and the one started by the button succeeds.
  sandbox.faults.add({ path: id, status: 500, times: 1 })
  historyActions.openOperationModalDetails({ id })
  openWindow()
  await screen.findByText('Ошибка при получении данных')
  fireEvent.click(await button('Обновить'))
  await screen.findByText('Hotel Aurora')
})

test('a planned payment shows its own day and sum, and leads to its schedule', async () => {
  // The schedule is read first because the test needs the date of one of its planned payments. An
  // id with a date stands for that single payment, an id alone for the document itself.
  await paymentCalendarActions.fetchCurrentPayment('800002')
  const planned = getState().paymentCalendar.currentPayment.data?.payments?.find(({ status }) => status === 'planned')
  historyActions.openOperationModalDetails({ id: '800002', date: planned?.date })
  openWindow()
  await screen.findByText('Плановый')
  expect(words()).toContain('3 000,00 ₽')
  fireEvent.click(await button('Основное заявление'))
  // The same id without a date shows that the window has passed from one payment to the whole
  // plan.
  await vi.waitFor(() => expect(getState().modal.data).toMatchObject({ id: '800002', date: undefined }))
  expect(await button('Подробности по операции')).toBeDefined()
})

test('a payment of a plan that has been carried out can’t be changed, and the plan names its sum once', async () => {
  const { id, periodDocId = '' } = stored({ type: 'PRIVATE', doPeriodically: true })
  historyActions.openOperationModalDetails({ id })
  openWindow()
  fireEvent.click(await button('Подробности по операции'))
  await screen.findByText('Детальная информация')
  // Checked only after the details have appeared, since before that the words would be absent in
  // any case.
  expect(words()).not.toContain('Изменить сумму')
  expect(words()).not.toContain('Изменить дату')

  historyActions.openOperationModalDetails({ id: periodDocId })
  await screen.findByText('Плановый')
  expect(words()).not.toContain('По графику')
})

test('an operation can be repeated if the customer may open its page', async () => {
  const page = { path: 'paymentMyself', link: '/paymentMyself' }
  // With the page only in the second list the button is not offered; once the page is in the first
  // list, it is.
  setRoutes([], [page])
  historyActions.openOperationModalDetails({ id: stored({ type: 'ACCOUNT' }).id })
  const { unmount } = openWindow()
  // This button shows that the operation has loaded, which gives the absence of the other one a
  // meaning.
  await button('Подробности по операции')
  expect(screen.queryByRole('button', { name: 'Повторить операцию' })).toBeNull()
  // Two mounted windows would give two buttons of the same name, and the search for a single one
  // would fail.
  unmount()
  setRoutes([page], [])
  openWindow()
  fireEvent.click(await button('Повторить операцию'))
  expect(getState().modal.isOpen).toBe(false)
  expect(window.location.hash).toMatch(/^#\/paymentMyself\?paymentId=\d+$/)
})

test('the receipt is shared as a file, or the customer is told that it is not available', async () => {
  const share = vi.fn(async () => undefined)
  // The new object has the real navigator as its prototype, so `share` is added without changing
  // the original.
  vi.stubGlobal('navigator', Object.assign(Object.create(navigator), { share }))
  const operation = stored({ type: 'ACCOUNT' })
  await cheque.share(operation)
  expect(share).toHaveBeenCalledWith({ files: [expect.any(File)], title: 'Справка по операции' })
  sandbox.faults.add({ path: 'cheque', status: 500 })
  await cheque.share(operation)
  // The count is still that of the first call, so nothing was shared after the failed request.
  expect(share).toHaveBeenCalledTimes(1)
  expect(shownText(getState().popup.text)).toBe('Ошибка при получении данных')
})
