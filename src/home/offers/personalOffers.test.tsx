/*
 * Checks which offers the customer gets, their order and timing, and what opening or refusing one
 * sends to the bank. Apart from the first test, which calls getOffers directly, each one fills the
 * store, renders the carousel and acts through its buttons. Requests are replaced by spies on
 * apiClient, and popups and routing are read from the store. The store is shared, but the carousel
 * returns to its first offer when it is mounted.
 */
import { plugTestPorts } from '@test/ports'
import { act, cleanup, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { entityTypes } from '@/core/data/entityTypes'
import { updateData } from '@/core/data/fetchData'
import { appStore, getState } from '@/core/store/store'
import type { ServerDate } from '@/i18n/dates/days'
import { loadAllTexts } from '@/i18n/dictionary'
import { PersonalOffersCarousel } from './PersonalOffersCarousel'
import { getOffers, personalOfferConstants } from './personalOffers'

// The texts have to be loaded first, as the tests find the buttons by their Russian names.
beforeAll(async () => {
  plugTestPorts()
  await loadAllTexts()
})
// Comes before the rendering, so that the carousel's interval is a fake one and half a minute
// passes at once.
beforeEach(() => {
  vi.useFakeTimers()
})
// The carousel is unmounted while the timers are still fake, so its interval is cleared by the
// same clock that made it.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

const offer = (id: string, startDate?: ServerDate) => ({ id, startDate, personalOffer: true, htmlText: `<b>${id}</b>` })
/**
 * The ampersand in the group id checks the encoding of the address, where it has to appear as %26.
 */
const depositTypes = [
  {
    ...offer('d1', '2026-12-01'),
    entityType: entityTypes.DEPOSIT_TYPE,
    name: { id: 'g&1', name: 'Копилка' },
    productType: 'deposit',
  },
  { ...offer('d2'), htmlText: '', entityType: entityTypes.DEPOSIT_TYPE, name: { id: 'g', name: 'Без слов' } },
]
/**
 * The first credit starts on the same day as deposit d1, but with a time. That time doesn't put it
 * ahead: the carousel's order is c2, d1, c1.
 */
const creditPrograms = [
  { ...offer('c1', '2026-12-01T15:00:00'), entityType: entityTypes.CREDIT_PROGRAM, name: 'Ремонт' },
  { ...offer('c2', '2026-12-02'), entityType: entityTypes.CREDIT_PROGRAM, name: 'Дача' },
]
const userServices = { deposits: true, openDepositService: true, credits: true, openCreditService: true }

/**
 * The data is in the store before the first render, so there is no wait for the offers to appear.
 */
function show() {
  updateData(dataIds.USER_SERVICES, userServices)
  updateData(dataIds.DEPOSIT_TYPES, { list: depositTypes })
  updateData(dataIds.CREDIT_PROGRAMS, { list: creditPrograms })
  render(
    <Provider store={appStore}>
      <PersonalOffersCarousel />
    </Provider>,
  )
}
/**
 * Hidden elements have no accessible role, so only the active offer's button is found. Two visible
 * offers would make the query throw.
 */
const shown = () => screen.getByRole('button', { name: /^Открыть/ }).textContent
/**
 * The asynchronous act lets the promises and renders that follow a click settle before the next
 * check.
 */
const press = (name: string) => act(async () => screen.getByRole('button', { name }).click())
const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000))

// The right to open deposits isn't enough without the deposits service itself, and with unknown
// services nothing is offered.
test('only products that the customer may open are offered, and a section shows only its own kind', () => {
  const idsOf = (more: object) => getOffers({ userServices, depositTypes, creditPrograms, ...more }).map(({ id }) => id)
  expect(idsOf({})).toEqual(['d1', 'c1', 'c2'])
  expect(idsOf({ offerType: personalOfferConstants.DEPOSITS })).toEqual(['d1'])
  expect(idsOf({ userServices: { credits: true, openDepositService: true, openCreditService: true } })).toEqual([
    'c1',
    'c2',
  ])
  expect(idsOf({ userServices: undefined })).toEqual([])
})

// Going back from c2, the first, leads round to c1, the last. The tap after 29 seconds restarts
// the time, so c2 is still there 29 seconds later, and one more second completes the 30 and brings
// d1.
test('the newest offer is shown first, and the next ones after a while or after a tap', async () => {
  show()
  expect(shown()).toBe('Открыть кредит «Дача»')
  await press('Предыдущее предложение')
  expect(shown()).toBe('Открыть кредит «Ремонт»')
  await pass(29)
  await press('Следующее предложение')
  await pass(29)
  expect(shown()).toBe('Открыть кредит «Дача»')
  await pass(1)
  expect(shown()).toBe('Открыть вклад «Копилка»')
})

// The first question is answered no through onFail, and nothing may be sent. The second one is
// confirmed from nextPopups, and the bank's message then comes last in that queue.
test('a refusal needs a confirmation, and the bank’s error is shown', async () => {
  const put = vi.spyOn(apiClient, 'put').mockResolvedValue({ result: false, messages: ['Поздно'] })
  show()
  await press('Отказаться')
  await act(async () => getState().popup.onFail?.())
  expect(put).not.toHaveBeenCalled()
  await press('Отказаться')
  await act(async () => getState().popup.nextPopups[0]?.onSuccess?.(getState().popup))
  expect(put).toHaveBeenCalledExactlyOnceWith('v1/credits/offers/c2/refused')
  expect(getState().popup.nextPopups.at(-1)?.text).toBe('Поздно')
})

// The last value is the number of GET requests that follow. An empty answer still counts as
// success and leads to one, a failed request to none. The customer gets to the deposit request in
// both cases.
test.each([
  ['nothing', () => Promise.resolve(null), 1],
  ['that it has failed', () => Promise.reject(new Error('No network')), 0],
])('an offer opens its request and is marked as read; the bank answers %s', async (_, answer, reads) => {
  const put = vi.spyOn(apiClient, 'put').mockImplementation(answer)
  const get = vi.spyOn(apiClient, 'get').mockResolvedValue({ response: {} })
  show()
  // One full turn moves from c2 to d1, whose button can't be found before.
  await pass(30)
  await press('Открыть вклад «Копилка»')
  expect(getState().routing.location).toMatchObject({ pathname: '/depositRequest', search: '?groupId=g%261&typeId=d1' })
  expect(put).toHaveBeenCalledExactlyOnceWith('v1/deposits/offers/d1/read')
  expect(get).toHaveBeenCalledTimes(reads)
})
