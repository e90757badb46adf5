/*
 * Drives the whole page against the sandbox bank: searching, choosing directions and periods, and
 * recovering from a failed request. A fresh sandbox and page are set up before each test, and the
 * tests first wait for more than ten rows, so the initial loading is over before they act. Faults
 * added to the sandbox delay or fail a single request.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { fireEvent, screen, within } from '@testing-library/react'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { dispatch } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { historyActions } from '../historyActions'
import { OperationsPage } from './OperationsPage'

let sandbox: Sandbox

beforeAll(loadAllTexts)
beforeEach(async () => {
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe() {}
      disconnect() {}
    },
  )
  Element.prototype.scrollIntoView = () => {}
  sandbox = await signInAtSandbox()
  await fetchData([dataIds.CONFIGS, dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS])
  renderPage(<OperationsPage />)
})

const rows = () => [...document.querySelectorAll('.ryx-operation')].map(row => row.textContent ?? '')
const press = async (name: string | RegExp) => fireEvent.click(await screen.findByRole('button', { name }))
const search = (text: string) =>
  fireEvent.change(screen.getByRole('textbox', { name: 'Поиск по платежам' }), { target: { value: text } })

const pickPeriod = async (period: string) => {
  await press('Период')
  fireEvent.click(within(await screen.findByRole('dialog')).getByRole('button', { name: period }))
}

test('rows are found by names, sums and directions without asking the bank', async () => {
  await vi.waitFor(() => expect(rows().length).toBeGreaterThan(10))
  // The spy lets calls through and only counts them. It starts after the first rows have come, so
  // their request is not counted.
  const request = vi.spyOn(globalThis, 'fetch')
  // Both words must match the same row, one by its name and the other by its sum.
  search('зерно 520.57')
  await vi.waitFor(() => expect(rows()).toEqual([expect.stringContaining('Кофейня «Зерно»')]))
  search('нет такого')
  await screen.findByText('Операций не найдено')
  search('')
  await press('Пополнение')
  await vi.waitFor(() => expect(rows().every(row => row.includes('+'))).toBe(true))
  expect(request).not.toHaveBeenCalled()

  // With a search that finds nothing, the older operations are read by the button, and one press
  // must send exactly one request.
  search('нет такого')
  await press(/^Искать раньше/)
  await vi.waitFor(() => expect(request).toHaveBeenCalledOnce())
})

test('of two periods chosen quickly only the newer one shows, also after something was paid', async () => {
  await vi.waitFor(() => expect(rows().length).toBeGreaterThan(10))
  // Only the first search request is delayed, so the answer for the year arrives after the one for
  // the week.
  sandbox.faults.add({ path: '/search', delay: 60, times: 1 })
  await pickPeriod('За год')
  await pickPeriod('Неделя')
  // Keeps the list as it was, so that the check below can tell a newly stored list by its
  // identity.
  const { list } = historyOf()
  // Eight days rather than seven leave a day to spare at the edge of the week.
  const weekAgo = Date.now() - 8 * 24 * 60 * 60 * 1000
  const isOfWeek = () => historyOf().list.data.every(({ date = '' }) => Date.parse(`${date}Z`) > weekAgo)
  await vi.waitFor(() => expect([list !== historyOf().list, isOfWeek()]).toEqual([true, true]))

  // Marks the history as out of date, as after a payment. The reload must keep the chosen week.
  historyActions.setShouldUpdate()
  await vi.waitFor(() => expect(historyOf().shouldUpdate).toBe(false))
  await vi.waitFor(() => expect(rows().length).toBeGreaterThan(1))
  expect(isOfWeek()).toBe(true)
})

test('a filter that could not be read shows no rows of another one', async () => {
  await vi.waitFor(() => expect(rows().length).toBeGreaterThan(10))
  // The fault is used up by one request, so the retry further down succeeds.
  sandbox.faults.add({ path: '/search', status: 500, times: 1 })
  await pickPeriod('Неделя')
  await screen.findByText('Ошибка при получении данных')
  expect(rows()).toEqual([])
  await press('Обновить')
  await vi.waitFor(() => expect(rows().length).toBeGreaterThan(1))
})

/**
 * Reads the current state by dispatching a thunk that returns it, so every call sees the newest
 * list.
 */
const historyOf = () => dispatch((_, getState) => getState().history.operations)
