/*
 * Checks the news from search to read marks. The first tests call the text helpers directly; the
 * others sign in at the sandbox, render a page or window and look at the document or the store.
 * Read marks change only after requests, so those tests wait for the store to catch up.
 */
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { fireEvent, screen } from '@testing-library/react'
import { beforeAll, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import type { Moment } from '@/i18n/dates/days'
import { date } from '@/i18n/dates/format'
import { loadAllTexts } from '@/i18n/dictionary'
import { setRoutes } from '@/navigation/menuSlice'
import { newsCounters } from '../counters'
import { MailModal } from '../mail/window/MailModal'
import { NewsDetails } from './NewsDetails'
import { NewsPage } from './NewsPage'
import { newsActions } from './newsActions'
import { selectNews } from './newsItems'
import { dateOfNews, findNews } from './newsTexts'

beforeAll(loadAllTexts)

test('all words must be in one line; an item without a date shows none', () => {
  const items = [
    { id: '1', newsText: 'Ставка по вкладу' },
    { id: '2', newsText: 'Ставка\nпо вкладу' },
    { id: '3', newsTitle: 'Ставка', newsText: 'по вкладу' },
  ]
  // Case and word order don't matter, and a part of a word is enough. The second item has the
  // words on two lines and the third has them split between title and text, so neither matches.
  expect(findNews(items, 'ВКЛАД ставка')).toEqual([items[0]])
  expect([dateOfNews({ id: '1' }), dateOfNews({ id: '1', docDate: '2024-03-12' })]).toEqual(['', '12 марта 2024'])
})

test("today's news are found by the word and by the date", () => {
  // One moment serves both the item and the searched date, so the two agree on the day.
  const now = new Date()
  const item = { id: '1', dateTime: now.toISOString() as Moment }
  for (const words of ['сегодня', date(now, 'D MMMM')]) expect(findNews([item], words)).toEqual([item])
})

test.each([
  ['https://example.org/a', 'Подробнее на сайте', 'https://example.org/a'],
  ['javascript://%0aalert(1)', 'Подробнее на сайте', undefined],
  ['/nowhere', 'Перейти', undefined],
])('the link %s', async (url, words, href) => {
  await signInAtSandbox()
  renderPage(<NewsDetails data={{ id: '1', url }} />)
  // A link that isn't rendered gives undefined through the optional chain. A rendered link without
  // an address would give null and fail, so the undefined rows can't pass by a merely missing
  // attribute.
  expect(screen.queryByText(words)?.closest('a')?.getAttribute('href')).toBe(href)
})

test('an item opens by its address, and then counts as read', async () => {
  await signInAtSandbox()
  renderPage(<NewsPage />, '/news?item=301')
  expect((await screen.findByRole('dialog')).textContent).toContain('Мы подняли ставку')
  // Opening sends a request and then reloads the news, so the counter reaches its value only some
  // time after the dialog appears.
  await vi.waitFor(() => expect(newsCounters(getState())).toEqual({ '/news': 2 }))
})

test('what isn’t marked as a notice is news', async () => {
  await signInAtSandbox()
  // The first item has no commercial mark at all, which is the case under test.
  updateData(dataIds.NEWS, {
    list: [
      { id: '1', newsTitle: 'Новый офис' },
      { id: '2', newsTitle: 'Скидки', commercial: true },
    ],
  })
  renderPage(<NewsPage />, '/news')
  // Waiting for the news item first gives the next check its meaning: before the list is drawn,
  // the other title would be absent anyway.
  await screen.findByText('Новый офис')
  expect(screen.queryByText('Скидки')).toBeNull()
})

test('an item that is left by its link counts as read', async () => {
  await signInAtSandbox()
  const routes = [{ path: 'userContacts', link: '/userContacts' }]
  // The route must be known, or the link would have no target and wouldn't be drawn, like /nowhere
  // above.
  setRoutes(routes, routes)
  // MailModal reads its page from the store, so the window is opened before rendering. The item
  // must be unread, or closing it would send nothing.
  newsActions.showModal({ id: '302', url: '/userContacts', receiverInfo: { readed: false } })
  renderPage(<MailModal />)
  // The click leads through onLeave to closeModal, which marks the item and reloads the news.
  fireEvent.click(screen.getByText('Перейти'))
  await vi.waitFor(() => expect(selectNews(getState())[0]).toMatchObject({ id: '302', receiverInfo: { readed: true } }))
})
