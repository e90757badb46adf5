/*
 * Checks the path from the device's address book to the grouped rows of the phone book. Each test
 * replaces `device.getContacts`, runs `fetchContacts` and then looks at its boolean result, at the
 * store or at the request to the bank. The rows are read back from the store through `contactRows`
 * and `contactGroups`, so a search needs no new fetch.
 */
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { device } from '@/platform/device/device'
import type { Contact } from '@/platform/device/nativeBridge'
import { contactGroups, contactRows } from './contactGroups'
import { fetchContacts } from './fetchContacts'

const person = (displayName: string, ...numbers: string[]): Contact => ({
  id: displayName,
  displayName,
  phoneNumbers: numbers.map(value => ({ id: value, value })),
})

/**
 * Оля has one number in two spellings and gets one row. The nameless entry has that number too,
 * but keeps its own row, titled from `name`. Тарас has only a foreign and a short number, Никто
 * has none, and neither is listed.
 */
const book = [
  person('Иван Петров', '+7 916 000-00-01'),
  person('Оля', '+7 900 555-01-02', '8 (900) 555-01-02'),
  { ...person('', '9005550102'), name: { givenName: 'Ольга', familyName: 'Волкова' } },
  person('Тарас', '+380 50 555 0123', '11811'),
  person('Алла', '89170000002'),
  person('Никто'),
]

/**
 * Gives one array of titles per group, so the expectations check the grouping as well as the
 * order.
 */
const found = (text: string) =>
  contactGroups(contactRows(getState().contacts.list.data), text).map(({ rows }) => rows.map(({ title }) => title))

beforeAll(loadAllTexts)
beforeEach(async () => {
  await signInAtSandbox()
  await fetchData([dataIds.CONFIGS, dataIds.USER])
})
afterEach(() => {
  vi.restoreAllMocks()
  // `restoreAllMocks` doesn't reset a plain global, so the bridge is removed by hand.
  globalThis.nativeBridge = undefined
})

test('lists each Russian number once, the customer’s own first, and sends only hashes', async () => {
  const read = vi.spyOn(device, 'getContacts').mockResolvedValue(book)
  const post = vi.spyOn(apiClient, 'post')
  // Two calls at once must share one reading of the book and one request.
  await Promise.all([fetchContacts(), fetchContacts()])
  expect(read).toHaveBeenCalledOnce()
  expect(found('')).toEqual([['Себе'], ['Алла'], ['Иван Петров'], ['Ольга Волкова', 'Оля']])
  const hashes = Array.from({ length: 5 }, () => expect.stringMatching(/^[\dA-F]{32}$/))
  // Comparing the whole list of calls also proves that there was no second request and no other
  // field in the data.
  expect(post.mock.calls).toEqual([['v1/checkPhonesByHash', { data: { phoneList: hashes } }]])

  expect(found('8916')).toEqual([['Иван Петров']])
  // A row is found if one of the words matches, and the double space adds no word that would match
  // everything.
  expect(found('ив  алл')).toEqual([['Алла'], ['Иван Петров']])
  // The text is searched for literally, not as a pattern.
  expect(found('.*')).toEqual([])
})

test('shows the book without marks when the bank fails', async () => {
  vi.spyOn(device, 'getContacts').mockResolvedValue(book)
  vi.spyOn(apiClient, 'post').mockRejectedValue(new Error('No answer'))
  expect(await fetchContacts()).toBe(true)
  // The five rows stay, with `isClient` undefined rather than false: unknown isn't "no".
  expect(getState().contacts.list.data.map(({ isClient }) => isClient)).toEqual(Array(5).fill(undefined))
})

test('a refusal leads to the settings, and the next tap reads the book', async () => {
  const openAppSettings = vi.fn()
  globalThis.nativeBridge = {
    isReady: true,
    plugins: { notification: { confirm: async () => 1 }, settings: { openAppSettings } },
  }
  vi.spyOn(device, 'getContacts').mockRejectedValueOnce({ code: 20 }).mockResolvedValue([])
  expect(await fetchContacts()).toBe(false)
  // `fetchContacts` may answer before the customer's reply to the dialog has been handled, hence
  // the wait.
  await vi.waitFor(() => expect(openAppSettings).toHaveBeenCalled())
  expect(await fetchContacts()).toBe(true)
  expect(found('')).toEqual([['Себе']])
})
