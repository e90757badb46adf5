/*
 * Checks the product groups and the available balance of the main page by putting data into the
 * store and looking at what is drawn. Each test starts from emptied data with the same settings
 * and services. The helpers read and fail then play the arrival and the failure of a list, so the
 * order of their calls is the order in which the answers come in. Only the test of the customer's
 * rights signs in at the sandbox, because it needs requests that fail and are repeated.
 */
import { plugTestPorts } from '@test/ports'
import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, screen, waitFor, within } from '@testing-library/react'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { type DataId, dataIds } from '@/core/data/dataIds'
import { dataActions } from '@/core/data/dataSlice'
import { resetData, updateData } from '@/core/data/fetchData'
import { localStore } from '@/core/storage/localStore'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { AvailableBalance } from './balance/AvailableBalance'
import { selectBalanceStatus } from './balance/mainBalanceSelectors'
import { MainProductsOverview } from './MainProductsOverview'
import { selectMissingRights } from './pageData'

beforeAll(async () => {
  plugTestPorts()
  await loadAllTexts()
})
beforeEach(() => {
  // The reset comes first, as the settings and services written below are part of the data that it
  // clears.
  resetData()
  updateData(dataIds.CONFIGS, {
    mainPage: { accountStates: ['OPEN'] },
    availableBalance: {
      displayQuantity: 1,
      accountTypes: ['current'],
      cardStates: ['ACTIVE'],
      productList: ['ACCOUNT', 'DEBIT_CARD'],
    },
    tarvikbankConfig: { showButtonProduct: 'deposit', forceUpdateProduct: true },
  })
  updateData(dataIds.USER_SERVICES, { accounts: true, cards: true, deposits: true, brokerageAccounts: false })
})

const { ACCOUNTS, CARDS, CREDITS, DEPOSITS } = dataIds
/**
 * Called without objects, it stands for a list that was read and is empty, which differs from one
 * that was never read.
 */
const read = (id: DataId, ...list: readonly object[]) =>
  act(() => {
    // Months count from 0, so 11 is December. The tests expect this moment as "26.12.2026 09:05".
    const lastModified = new Date(2026, 11, 26, 9, 5).getTime()
    dataActions.fetchDataSuccess([{ id, result: { response: { list }, lastModified } }])
  })
/**
 * A failure takes the same action as a success, with an error in place of the response.
 */
const fail = (id: DataId) => act(() => void dataActions.fetchDataSuccess([{ id, result: { error: new Error('500') } }]))

const account = { id: 'a', name: 'Текущий', status: 'OPEN', currencyIsoCode: 'RUR', rest: '100.05' }
/**
 * The balance settings name the account type 'current', which the plain account above lacks.
 */
const counted = { ...account, accountType: { typeId: 'current' } }
const card = { id: 'c', status: 'ACTIVE', isDebet: true, currencyIsoCode: 'RUR', balance: '0.10' }
const deposit = { id: 'd', name: 'Копилка', status: 'OPEN', accountType: { showAsDep: true } }

const show = (Block: () => React.ReactNode) => renderRouted(<Block />)
const titles = () => screen.queryAllByRole('heading').map(heading => heading.firstChild?.textContent)
/**
 * Limits the search to the section around the heading, so that a text in another group can't
 * satisfy a test.
 */
const groupOf = (name: RegExp) => {
  const group = screen.getByRole('heading', { name }).closest('section')
  if (!group) throw new Error(`No group ${name}`)
  return within(group)
}

test('after a failed refresh a list keeps its products, and the others are shown', () => {
  show(MainProductsOverview)
  read(DEPOSITS, deposit)
  read(ACCOUNTS, account)
  fail(CARDS)
  // The groups stand in their fixed order and not in that of arrival. The cards have a group
  // although their only reading failed.
  expect(titles()).toEqual(['Карты', 'Вклады', 'Счета'])
  groupOf(/Карты/).getByText('Ошибка при получении данных')
  groupOf(/Счета/).getByText('Текущий')

  // This failure follows a success, so the products stay, together with the time at which they
  // were read.
  fail(ACCOUNTS)
  groupOf(/Счета/).getByText('Текущий')
  groupOf(/Счета/).getByText('Последнее обновление: 26.12.2026 09:05')
})

test('an account in a state that the client does not know stands among the open ones', () => {
  show(MainProductsOverview)
  // The settings list only OPEN, so the account is shown only if its unknown state is taken for an
  // open one.
  read(ACCOUNTS, { ...account, status: 'ARRESTED' }, { ...account, id: 'b', name: 'Старый', status: 'CLOSED' })
  groupOf(/Счета/).getByText('Текущий')
  expect(screen.queryByText('Старый')).toBeNull()
})

test('the place of a list is kept while it is awaited, unless it was empty last time', async () => {
  // Looks the element up at each call, since the second rendering makes a new one.
  const place = () => document.querySelector<HTMLElement>('.ryx-held-place')
  updateData(dataIds.USER_SERVICES, { deposits: true, accounts: false, cards: false })
  const { unmount } = show(MainProductsOverview)
  expect(place()?.hidden).toBe(false)
  read(DEPOSITS)
  // The height has to be stored before the unmounting. It outlives resetData, and the second
  // rendering hides the place because of it.
  await waitFor(() => expect(localStore.get(`placeHeight:group ${DEPOSITS}`)).toBe(0))
  unmount()
  resetData()
  updateData(dataIds.USER_SERVICES, { deposits: true, accounts: false, cards: false })
  show(MainProductsOverview)
  expect(place()?.hidden).toBe(true)
  read(DEPOSITS, deposit)
  expect(place()?.hidden).toBe(false)
})

test('the customer’s rights are read again if they are missing, and the page says so if that fails', async () => {
  const { faults } = await signInAtSandbox()
  resetData()
  fail(dataIds.USER)
  fail(dataIds.USER_SERVICES)
  expect(selectBalanceStatus(getState())).toBe('failed')
  // The fault is used up after two requests, so the page's own attempt fails and the one after the
  // tap gets through.
  faults.add({ path: 'v1/users', status: 500, times: 2 })
  show(MainProductsOverview)
  const retry = await screen.findByRole('button', { name: 'Обновить' })
  act(() => retry.click())
  await screen.findByRole('heading', { name: /Карты/ })
  expect(selectMissingRights(getState())).toBeUndefined()
})

test('the customer has no products only if every list is empty', () => {
  show(MainProductsOverview)
  read(CARDS)
  read(DEPOSITS)
  // A list that failed is not known to be empty, so the page must not say that there are no
  // products.
  fail(ACCOUNTS)
  expect(screen.queryByText('Банковские продукты отсутствуют')).toBeNull()
  read(ACCOUNTS)
  screen.getByText('Банковские продукты отсутствуют')
  // A closed account isn't shown in its group, but the check looks at the unfiltered list and
  // finds a product there.
  read(ACCOUNTS, { ...account, status: 'CLOSED' })
  expect(screen.queryByText('Банковские продукты отсутствуют')).toBeNull()
})

test('groups have links to their lists, to new products and to each product', () => {
  updateData(dataIds.USER_SERVICES, {
    deposits: true,
    cards: true,
    openDepositService: true,
    openMainCardService: true,
  })
  show(MainProductsOverview)
  read(DEPOSITS, deposit)
  read(CARDS, card, { ...card, id: 'foreign', name: 'Чужая', isForeignBank: true })
  expect(screen.getByRole('link', { name: 'Открыть вклад' }).getAttribute('href')).toBe('#/depositRequest')
  // The setting showButtonProduct names only 'deposit', so the cards get no link to a new card
  // although the service for it is on.
  expect(groupOf(/Карты/).getAllByRole('link')).toHaveLength(1)
  expect(screen.queryByText('Чужая')).toBeNull()

  act(() => screen.getByText('Копилка').click())
  // On a wide screen a product opens in the list of its kind, with its id as the item.
  expect(getState().routing.location).toMatchObject({ pathname: '/deposits', search: '?item=d' })
  expect(getState().modal).toMatchObject({ page: 'details', isMainPage: true })
})

test('the favourite product stands above all others, with its mark', () => {
  updateData(dataIds.USER_SERVICES, { cards: true, accounts: true, openAccountService: true })
  updateData(dataIds.USER, { mainProduct: { productId: 'b', entityType: 'account' } })
  show(MainProductsOverview)
  read(CARDS, card)
  // The accounts have not arrived yet, but the kind of the favourite product already puts their
  // group first. The same order after the arrival shows that nothing jumps.
  expect(titles()).toEqual(['Счета', 'Карты'])
  read(ACCOUNTS, account, { ...account, id: 'b', name: 'Отпуск' })
  expect(titles()).toEqual(['Счета', 'Карты'])
  const accounts = groupOf(/Счета/)
  // The favourite was second in the answer and has to move to the front.
  const [first, second] = accounts.getAllByRole('listitem')
  expect(first?.textContent).toContain('Отпуск')
  expect(second?.textContent).toContain('Текущий')
  expect(accounts.getAllByRole('img', { name: 'Избранный продукт' })).toHaveLength(1)
  expect(accounts.getByRole('link', { name: 'Открыть счет' }).getAttribute('href')).toBe('#/accountRequest')
})

test('the balance is shown after every list was read once, and then stays', () => {
  // Non-breaking spaces become plain ones, so that the expected texts can be typed normally.
  const textOf = () => document.querySelector('.ryx-balance')?.textContent?.replaceAll('\u00a0', ' ')
  read(DEPOSITS)
  read(CREDITS)
  // One rest is a string and the other a number, and both have to be counted.
  read(ACCOUNTS, counted, { ...counted, id: 'b', currencyIsoCode: 'USD', rest: 7 })
  act(() => void dataActions.fetchingData([CARDS]))
  show(AvailableBalance)
  expect(textOf()).toBe('ДоступноИнформация загружается...')
  fail(CARDS)
  // The cards were never read, so no sum is shown, although the accounts are known.
  expect(textOf()).toContain('Не удалось получить остатки')
  read(CARDS, card)
  // The account's 100.05 and the card's 0.10 make 100.15 roubles. With displayQuantity at 1, the
  // dollars wait behind the button.
  expect(textOf()).toBe('Доступно100,15 ₽Показать еще')
  act(() => screen.getByText('Показать еще').click())
  expect(textOf()).toBe('Доступно100,15 ₽7,00 $Свернуть')

  // By now each list has been read once, so neither a new fetch nor its failure takes the sums
  // away. The failure only adds the time of the last reading.
  act(() => void dataActions.fetchingData([ACCOUNTS]))
  expect(textOf()).toContain('100,15 ₽')
  fail(ACCOUNTS)
  expect(textOf()).toBe('Доступно100,15 ₽7,00 $СвернутьПоследнее обновление: 26.12.2026 09:05')
})
