/*
 * Tests the activity log and the push subscriptions against a sandbox that answers the requests. A
 * new sign-in precedes each test, which then calls the functions directly or clicks through a
 * rendered page, and looks at the store, the screen or both. Faults added to the sandbox delay or
 * refuse chosen requests.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { fireEvent, screen } from '@testing-library/react'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { localStore } from '@/core/storage/localStore'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { checkLogPeriod } from '../filter/wholeDays'
import { conditionsOf, fetchActivities, noActivityFilter, printFilterOf } from './activityFilter'
import { NotificationSubscriptionsPage } from './NotificationSubscriptionsPage'
import { fetchActivityTypes } from './subscriptions'
import { UserActivityPage } from './UserActivityPage'

let sandbox: Sandbox

// Buttons are found by their Russian captions, so the texts must be there before the first render.
beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  localStore.clear()
})

test('a period is asked for in whole local days, and printed by their starts', () => {
  const [dateStart, dateEnd] = ['2024-03-01 00:00:00', '2024-03-02 00:00:00']
  const period = { ...noActivityFilter, dateStart, dateEnd }
  // Months count from 0 in `Date`, so 2 is March. The expected values are built from local time,
  // which lets the test pass in any time zone: at UTC+3 `utc(1)` is 21:00 of the day before.
  const utc = (...local: [number, number?, number?, number?]) => new Date(2024, 2, ...local).toISOString().slice(0, 19)
  expect(conditionsOf(period)).toEqual([
    { column: 'date', op: '>=', value: utc(1) },
    { column: 'date', op: '<=', value: utc(2, 23, 59, 59) },
  ])
  expect(printFilterOf(period)).toEqual({ beginDate: utc(1), endDate: utc(2) })
  // A period of a single day is valid. Only a start after the end is an error, and it is reported
  // at the start.
  expect(checkLogPeriod({ dateStart: dateEnd, dateEnd })).toEqual({})
  expect(checkLogPeriod({ dateStart: dateEnd, dateEnd: dateStart })).toHaveProperty('dateStart')
})

test('the filtered log is not replaced by the whole one, which comes late', async () => {
  // Only one request is held back, for 60 ms, so the whole log answers after the filtered one. The
  // wait of 150 ms leaves time for both.
  sandbox.faults.add({ path: 'users/actions', delay: 60, times: 1 })
  void fetchActivities()
  void fetchActivities({ ...noActivityFilter, activityType: ['payment', 'request'] })
  await new Promise(resolve => setTimeout(resolve, 150))
  const types = new Set(getState().userActivities.list.map(({ eventType }) => eventType))
  expect(types).toEqual(new Set(['payment', 'request']))
})

test('the last sign-in is told from the whole log, whatever the filter lists', async () => {
  // The last sign-in is shown only if the configs ask for it, so they are read before the page is
  // rendered.
  await fetchData([dataIds.CONFIGS])
  renderPage(<UserActivityPage />)
  const tap = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))
  await tap('Фильтр')
  await tap('Заявление')
  await tap('Применить')
  await vi.waitFor(() => expect(getState().userActivities.list.map(({ eventType }) => eventType)).toContain('request'))
  expect(screen.getByRole('status').textContent).toBe('Заявление')
  screen.getByText('Последнее посещение')
  // The sign-out type was not chosen, so its button shows that the choices still come from the
  // whole log.
  await tap('Фильтр')
  await screen.findByRole('button', { name: 'Выход из системы' })
})

async function showSwitch(serviceType?: string) {
  renderPage(<NotificationSubscriptionsPage {...(serviceType && { serviceType })} />)
  return screen.findByRole('switch')
}
/**
 * Ids of the types with push on. An empty array adds nothing in `flatMap`, so the others drop out.
 */
const pushed = () => getState().userActivities.activityTypes.flatMap(({ push, id }) => (push?.value ? id : []))

// A type whose push is not enabled is saved as off, so its id is not expected even when the switch
// covers it.
test.each([
  [undefined, ['1', '2', '4', '5', '6']],
  ['chargeTax', ['5']],
])('the switch for %s subscribes to the pushes that the bank offers', async (serviceType, ids) => {
  fireEvent.click(await showSwitch(serviceType))
  await vi.waitFor(() => expect(pushed().toSorted()).toEqual(ids))
  await vi.waitFor(() => expect(screen.getByRole('switch')).toHaveProperty('checked', true))
})

test('a switch that the bank refuses goes back', async () => {
  const box = await showSwitch()
  // Added once the switch is on screen, so the types have been read and it is the save that fails.
  sandbox.faults.add({ path: 'users/subscriptions', status: 500 })
  fireEvent.click(box)
  await vi.waitFor(() => expect(getState().popup.text).toBeTruthy())
  await vi.waitFor(() => expect(box).toHaveProperty('checked', false))
})

test('a refusal is not shown as an empty log or as missing subscriptions', async () => {
  // The request itself succeeds with 200 and the refusal is only in the body, so the code has to
  // look at the content. The path covers both the log and the subscriptions.
  sandbox.faults.add({ path: 'v1/users/', status: 200, body: '{"result":false}' })
  void fetchActivities()
  await expect.poll(() => getState().userActivities.status).toBe(fetchStatuses.FETCH_ERROR)
  expect(await fetchActivityTypes()).toBe(false)
})
