/*
 * Checks fetching, staleness and parsing together, from a call of `fetchData` to the slot in the
 * store, against a signed-in sandbox. Most tests follow one path: add a fault that replaces,
 * delays or loses an answer, fetch, then read the slot with `selectData`. The real store is used,
 * and `asked` counts the requests that reach `fetch`.
 */
import { signInAtSandbox } from '@test/signedIn'
import { beforeEach, expect, it, vi } from 'vitest'
import { userActions } from '../session/appSlice'
import { getState } from '../store/store'
import { type DataId, dataIds } from './dataIds'
import { selectData } from './dataSlice'
import { fetchData, resetFetchTimers } from './fetchData'

const { ACCOUNTS, BANNERS, CREDITS, CURRENCIES, DEPOSIT_TYPES, NEWS, RATES, TEMPLATES, USER_PHOTO } = dataIds

let sandbox: Awaited<ReturnType<typeof signInAtSandbox>>
const asked = vi.fn()
/**
 * Serves one request only, so two calls prepare answers for two requests.
 */
const answerWith = (id: string, delay: number) =>
  sandbox.faults.add({ path: 'accounts', times: 1, status: 200, body: JSON.stringify({ list: [{ id }] }), delay })

beforeEach(async () => {
  sandbox = await signInAtSandbox()
  // Taken before the stub is set. Reading the global inside the wrapper would make it call itself
  // without end.
  const answer = fetch
  asked.mockClear()
  vi.stubGlobal('fetch', (url: string, init: RequestInit) => {
    asked(url)
    return answer(url, init)
  })
})

it('sends one request for several callers, and another one only when the data is stale', async () => {
  // The second call finds ACCOUNTS on its way and waits for it, so there are two requests, one for
  // each type, and not three.
  await Promise.all([fetchData([ACCOUNTS, CURRENCIES]), fetchData([ACCOUNTS])])
  expect(asked).toHaveBeenCalledTimes(2)
  await fetchData([ACCOUNTS, CURRENCIES])
  expect(asked).toHaveBeenCalledTimes(2)
  // Clears only the age. ACCOUNTS becomes stale and is asked for again, while the immutable
  // CURRENCIES is not: 2 + 1 = 3.
  resetFetchTimers()
  await fetchData([ACCOUNTS, CURRENCIES])
  expect(asked).toHaveBeenCalledTimes(3)
})

it('keeps the answer of the newest request, whichever comes first', async () => {
  // The older answer arrives first, while the newer request is still running, and must not be
  // stored.
  answerWith('old', 10)
  answerWith('new', 40)
  const older = fetchData([ACCOUNTS])
  // The first request has to be out before the second starts, so that it is the one to get the
  // 'old' answer.
  await vi.waitFor(() => expect(asked).toHaveBeenCalledOnce())
  // Without `forced` the second call would only join the first. `older` also resolves after the
  // newest answer is stored.
  await Promise.all([older, fetchData([{ id: ACCOUNTS, forced: true }])])
  expect(selectData(ACCOUNTS)(getState())).toMatchObject([{ id: 'new' }])
})

it('drops the answer if the customer has signed out meanwhile', async () => {
  sandbox.faults.add({ path: 'templates', delay: 20 })
  const asking = fetchData([TEMPLATES])
  // The sign-out has to fall between the request and its answer.
  await vi.waitFor(() => expect(asked).toHaveBeenCalledOnce())
  userActions.userSignOut()
  await asking
  expect(selectData(TEMPLATES, true)(getState())).toEqual({ status: dataIds.NOT_FETCHED, data: [] })
})

// The last column is the id of the first account afterwards. After a failure 'known' is still
// there from the first fetch; undefined means that an empty list has replaced it.
it.each([
  ['""', dataIds.FETCH_ERROR, 'known'],
  ['[]', dataIds.FETCH_ERROR, 'known'],
  ['{"list":"none"}', dataIds.FETCH_ERROR, 'known'],
  ['{"result":false}', dataIds.FETCH_ERROR, 'known'],
  ['{"messages":["Сервис временно недоступен"]}', dataIds.FETCH_ERROR, 'known'],
  ['{"error":"Internal","status":500}', dataIds.FETCH_ERROR, 'known'],
  ['{"message":"Internal","code":500}', dataIds.FETCH_ERROR, 'known'],
  ['{"result":true,"status":200}', dataIds.FETCHED, undefined],
  ['{"result":true,"code":1000}', dataIds.FETCHED, undefined],
  ['{"result":true,"list":[]}', dataIds.FETCHED, undefined],
  ['{"result":true,"list":null}', dataIds.FETCHED, undefined],
  ['{}', dataIds.FETCHED, undefined],
])('takes the answer %s for %s', async (body, status, id) => {
  answerWith('known', 0)
  await fetchData([ACCOUNTS])
  sandbox.faults.add({ path: 'accounts', status: 200, body })
  // Forced, because the accounts read just before are still fresh.
  await fetchData([{ id: ACCOUNTS, forced: true }])
  const slot = selectData(ACCOUNTS, true)(getState())
  expect([slot.status, slot.data[0]?.id]).toEqual([status, id])
})

it('leaves out the records that nothing can be done with, and keeps a product without its broken sum', async () => {
  const readList = async (path: string, id: DataId, list: readonly unknown[]) => {
    sandbox.faults.add({ path, times: 1, status: 200, body: JSON.stringify({ list }) })
    await fetchData([id])
    return selectData(id)(getState())
  }
  const dollar = { baseIso: 'USD', iso: 'RUR', rateBuy: '92.40' }
  expect(await readList('rates/exchange', RATES, [{ ...dollar, rateSell: 'слово' }, null, {}, dollar])).toEqual([
    dollar,
  ])
  const name = { id: '1', name: 'Копилка' }
  // The first offer has no name record and the second has a word as its sum. '5,00' starts with a
  // digit, so the third stays.
  const offers = [{ id: '1' }, { id: '2', name, minAmount: 'слово' }, { id: '3', name, minAmount: '5,00' }]
  expect(await readList('deposits/offers', DEPOSIT_TYPES, offers)).toMatchObject([{ id: '3' }])
  const banner = { id: '1', imgUrl: 'v1/banners/1' }
  expect(await readList('v1/banners', BANNERS, [{ ...banner, targetLink: 7 }, banner])).toEqual([banner])
  const item = { id: '1', newsTitle: 'Новый офис' }
  expect(await readList('v1/news', NEWS, [{ ...item, newsText: {} }, item])).toEqual([item])
  const accounts = await readList('v1/accounts', ACCOUNTS, [{ id: '1', name: 'Счет', rest: 'слово' }])
  expect(accounts).toMatchObject([{ id: '1', name: 'Счет' }])
  expect(accounts).not.toHaveProperty('0.rest')
  // Neither field counts as an amount, so their words are left alone.
  const words = { id: '1', earlyRepayment: 'FORBIDDEN', currentPercentRate: 'до 7%' }
  expect(await readList('v1/credits', CREDITS, [words])).toMatchObject([words])
})

// The photo's type names no expected answer, so having nothing is a success with an empty record.
// A server error is still a failure.
it.each([
  [404, '', dataIds.FETCHED],
  [200, '', dataIds.FETCHED],
  [200, '{"result":false}', dataIds.FETCHED],
  [500, '', dataIds.FETCH_ERROR],
])('takes a %i with the body "%s" in place of the photo for %s', async (status, body, expected) => {
  sandbox.faults.add({ path: 'users/photo', status, body })
  await fetchData([USER_PHOTO])
  expect(selectData(USER_PHOTO, true)(getState()).status).toBe(expected)
})

it('takes a read that is never answered for a failure after half a minute', async () => {
  sandbox.faults.add({ path: 'accounts', lost: true })
  // The clock is faked before the read begins, so that its time limit runs on the fake clock and
  // the test needn't wait.
  vi.useFakeTimers()
  const reading = fetchData([ACCOUNTS])
  await vi.advanceTimersByTimeAsync(30_000)
  vi.useRealTimers()
  await reading
  expect(selectData(ACCOUNTS, true)(getState()).status).toBe(dataIds.FETCH_ERROR)
})
