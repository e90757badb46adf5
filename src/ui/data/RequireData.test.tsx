/*
 * Renders RequireData against a sandbox that is signed in before each test, plants failures by
 * path, and watches the content word, the alert and its button. A fault with `times: 1` fails one
 * request and lets the next through, which the tests of recovery rely on. Several checks run right
 * after an event, without waiting, to catch the state while a fetch is under way.
 */
import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import type { ComponentProps } from 'react'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData, resetData, updateData } from '@/core/data/fetchData'
import { userActions } from '@/core/session/appSlice'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { RequireData } from './RequireData'

const { ACCOUNTS, ACCOUNT_TYPES, CARDS, CONFIGS, USER_SERVICES } = dataIds

beforeAll(loadAllTexts)

let sandbox: Awaited<ReturnType<typeof signInAtSandbox>>
beforeEach(async () => {
  sandbox = await signInAtSandbox()
})

const show = (props: Omit<ComponentProps<typeof RequireData>, 'children'>) =>
  renderRouted(<RequireData {...props}>Экран</RequireData>)
const isShown = () => screen.queryByText('Экран') !== null
const said = async () => (await screen.findByRole('alert')).textContent
const retry = () => fireEvent.click(screen.getByRole('button', { name: 'Обновить' }))

test('a screen waits for its data, and is not shown without it', async () => {
  sandbox.faults.add({ path: 'accounts/types', status: 500, times: 1 })
  show({ types: [CONFIGS, ACCOUNT_TYPES] })
  expect(isShown()).toBe(false)
  expect(await said()).toContain('Ошибка при получении данных')
  expect(isShown()).toBe(false)

  retry()
  // The earlier failure gives way to loading, so the content has to stay hidden until the second
  // answer is there.
  expect(isShown()).toBe(false)
  await screen.findByText('Экран')
  expect(screen.queryByRole('alert')).toBeNull()
})

// The two props take different paths: a failed `types` entry replaces the content, while a failed
// `optional` one leaves it under a notice. Both have to end with the content and no alert.
test.each(['types', 'optional'])('what has failed (%s) is read again when the line returns', async need => {
  sandbox.faults.add({ path: 'v1/cards', status: 500, times: 1 })
  show({ [need]: [CARDS] })
  await said()
  act(() => void dispatchEvent(new Event('online')))
  await waitFor(() => expect([isShown(), screen.queryByRole('alert')]).toEqual([true, null]))
})

test('an optional list that has failed is named above the screen until it has come', async () => {
  sandbox.faults.add({ path: 'v1/cards', status: 500, times: 1 })
  show({ optional: [ACCOUNTS, CARDS] })
  expect(await said()).toBe('Не удалось загрузить ваши карты, поэтому их нет в списках.')

  retry()
  // Checked before the answer comes: the notice holds its text during the retry instead of
  // vanishing and coming back.
  expect([isShown(), screen.queryByRole('alert') !== null]).toEqual([true, true])
  await waitFor(() => expect(screen.queryByRole('alert')).toBeNull())
})

test('a failure is told once, where blocks inside the screen need the same data', async () => {
  sandbox.faults.add({ path: 'v1/cards', status: 500 })
  renderRouted(
    <RequireData optional={[CARDS]}>
      <RequireData optional={[{ id: CARDS }]}>Экран</RequireData>
    </RequireData>,
  )
  await said()
  expect(isShown()).toBe(true)
  expect(screen.getAllByRole('alert')).toHaveLength(1)
})

test('a screen stays during a refresh, also of an empty list, and says when its figures are old', async () => {
  // An empty list may count as awaited during a refresh. The screen stays because RequireData
  // remembers that it was shown.
  updateData(ACCOUNT_TYPES, { list: [] })
  show({ types: [CARDS, ACCOUNT_TYPES] })
  await screen.findByText('Экран')

  sandbox.faults.add({ path: 'v1/cards', status: 500 })
  // `void` keeps the promise from `act`, so the call stays synchronous and the next line sees the
  // refresh still running.
  act(() => void fetchData([CARDS, ACCOUNT_TYPES].map(id => ({ id, forced: true }))))
  expect(isShown()).toBe(true)
  expect(await said()).toContain('Не удалось обновить данные')
  expect(isShown()).toBe(true)
})

test('what is emptied under an open screen is read again', async () => {
  // Emptied data is read again only while `userIsAuthorized` is true.
  userActions.authorizeSuccess()
  show({ types: [ACCOUNT_TYPES] })
  await screen.findByText('Экран')
  act(() => void resetData())
  await waitFor(() => expect(selectData(ACCOUNT_TYPES)(getState())).not.toEqual([]))
})

test('a list is not waited for without its service, and is fetched once that is known', async () => {
  // Without the service the request for cards is left out, so nothing is awaited and the content
  // appears at once.
  updateData(USER_SERVICES, {})
  show({ types: [CARDS] })
  expect(isShown()).toBe(true)

  // The new service changes the list of requests, which makes the effect in `useFetch` run again.
  act(() => void updateData(USER_SERVICES, { cards: true }))
  await waitFor(() => expect(getState().data.cards?.status).toBe(dataIds.FETCHED))
})
