/*
 * Runs the card pages in a test DOM against a sandbox bank, and checks what the customer sees,
 * what the store holds and what is sent. Each test starts with a new sign-in and a new spy on
 * fetch, which the helpers share through two variables. A typical test prepares faults or drafts,
 * opens a window, works through labels and buttons, and then reads the recorded request bodies.
 * Faults, drafts and the kind of device are mostly set before drawing, since they shape what the
 * page does first.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, cleanup, fireEvent, screen, waitFor } from '@testing-library/react'
import type { ReactNode } from 'react'
import { afterEach, beforeAll, beforeEach, expect, type MockInstance, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { appActions } from '@/core/session/appSlice'
import { getState } from '@/core/store/store'
import { formActions } from '@/forms/state/formSlice'
import { dayjs } from '@/i18n/dates/dayjs'
import { fieldDay } from '@/i18n/dates/days'
import { loadAllTexts } from '@/i18n/dictionary'
import { RoutedPage } from '@/navigation/RoutedPage'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { routerHistory } from '@/platform/routerHistory'
import { selectCards } from '@/products/cardModel'
import { openProductWindow } from '@/products/openProductWindow'
import { PopupView } from '@/ui/modal/PopupView'
import { AttachWay4CardForm } from './attach/AttachWay4CardForm'
import { cardBlock } from './block/cardBlock'
import { CardsListPage } from './list/CardsListPage'
import { sendCardOperation } from './operation/cardOperation'
import { CardOverdraftRoutePage } from './overdraft/CardOverdraft'
import { MobileCardsPage } from './phone/MobileCardsPage'
import { CardDetailsModal } from './window/CardDetailsModal'
import type { CardPageName } from './window/cardPages'

let sandbox: Sandbox
/**
 * The spy only records, and the calls still go through. It is set after the sign-in, so the
 * requests of signing in aren't among its calls.
 */
let requests: MockInstance<typeof fetch>

// One test may chain several waits of up to ten seconds each, which the usual limit for a test
// would cut short.
vi.setConfig({ testTimeout: 30_000 })
beforeAll(loadAllTexts)
beforeEach(async () => {
  // A DOM without layout, such as jsdom, lacks this method, and a component that calls it would
  // throw.
  Element.prototype.scrollIntoView = () => {}
  sandbox = await signInAtSandbox()
  requests = vi.spyOn(globalThis, 'fetch')
})
afterEach(() => void vi.restoreAllMocks())

/**
 * The configs are requested before drawing, so a test that changes them at the bank must do so
 * earlier. PopupView stands beside the page because questions and notices are drawn there, not in
 * the page itself.
 */
async function draw(page: ReactNode) {
  await fetchData([dataIds.CONFIGS])
  renderRouted(
    <>
      {page}
      <PopupView />
    </>,
  )
}

/**
 * The page is set after the window is opened and before anything is drawn, so the first drawing
 * already shows the page under test and its opening effects run just for that page.
 */
async function openWindow(id: string, page: CardPageName | 'details') {
  openProductWindow('CARD', id)
  modalActions.setPage(page, { forceRedirect: true })
  await draw(<CardDetailsModal />)
}

/**
 * The finders of Testing Library give up after one second by default. The same object also suits
 * vi.waitUntil.
 */
const patiently = { timeout: 10_000 }
/**
 * One change event replaces the whole value. It doesn't add to what the field holds, and no single
 * key presses are simulated.
 */
const type = async (label: RegExp, value: string) =>
  fireEvent.change(await screen.findByLabelText(label, {}, patiently), { target: { value } })
const see = (text: string | RegExp) => screen.findByText(text, {}, patiently)
const tick = async (name: RegExp) => fireEvent.click(await screen.findByLabelText(name, {}, patiently))
/**
 * Writes to the store past the controls. The field is a path of section and name, such as
 * 'card-4417.newAccountId', or a section alone, whose value is then an object with several fields.
 * With act, the page is redrawn before the next line.
 */
const put = (form: string, field: string, value: unknown) => act(() => formActions.change({ form, field, value }))

async function press(name: string) {
  // Waits for a button that isn't busy, since a page may still be loading its terms or fee when
  // the button first appears.
  fireEvent.click(await screen.findByRole('button', { name, busy: false }, patiently))
}

/**
 * Matches the end of the address, so 'card-4417/account' leaves out 'card-4417/account/offer'.
 * Each matching request must carry a JSON body, or parsing throws.
 */
const bodiesOf = (path: string) =>
  requests.mock.calls.filter(([url]) => String(url).endsWith(path)).map(([, init]) => JSON.parse(String(init?.body)))
/**
 * Resolves with the first matching body, not the latest. A test that sends twice to one path has
 * to pick from bodiesOf.
 */
const sent = (path: string) => vi.waitUntil(() => bodiesOf(path)[0], patiently)

test('the fee is requested after the consent, cleared with its question, and left out after a failure', async () => {
  await openWindow('card-4417', 'manage/changeAccount')
  await screen.findByLabelText(/Понимаю, что операции/, {}, patiently)
  expect(screen.queryByText(/Комиссия/)).toBeNull()
  await tick(/Понимаю, что операции/)
  await see(/Комиссия.*100/)

  // Added only after the first fee has been seen, so that one succeeds and the request caused by
  // the new account fails.
  sandbox.faults.add({ path: '/commission', status: 500 })
  put('CardChangeAccountPage', 'card-4417.newAccountId', 'account-6605')
  expect(screen.queryByText(/Комиссия/)).toBeNull()
  await press('Отправить')
  // toEqual compares the whole body, so a leftover commission would fail here.
  expect(await sent('card-4417/account')).toEqual({ newAccountId: 'account-6605' })
})

test('nothing can be sent until the terms have arrived, even if the fee has', async () => {
  // Holds back the terms for two seconds, which lets the fee arrive first. The button must still
  // be busy at that moment, and becomes free only later.
  sandbox.faults.add({ path: 'v1/cards/card-4417/account/offer', delay: 2000 })
  await openWindow('card-4417', 'manage/changeAccount')
  await vi.waitUntil(() => getState().cards.cardChangeAccount.commission, patiently)
  await screen.findByRole('button', { name: 'Отправить', busy: true })
  expect(getState().offer.isFetched).toBe(false)
  await screen.findByRole('button', { name: 'Отправить', busy: false }, patiently)
})

test('a PIN is sent only as sensitive data, and cleared when its page is left', async () => {
  await openWindow('card-4417', 'manage/changePin')
  await type(/^Новый PIN/, '2580')
  // Sent with the confirmation still empty, so the mismatch is reported before the second field is
  // filled in.
  await press('Отправить')
  await see('Подтверждение PIN-кода не совпадает с PIN-кодом')
  await type(/^Подтверждение нового/, '2580')
  await press('Отправить')

  const sensitiveData = { newPin: '2580' }
  expect(await sent('card-4417/pin')).toEqual({ commission: { amount: '50.00', currency: 'RUR' }, sensitiveData })
  expect(await sent('confirm/sensitive')).toMatchObject({ sensitiveData })
  await screen.findByRole('heading', { name: 'Управление картой' }, patiently)
  // The quotes limit the search to a string that is exactly the PIN. Bare digits could turn up by
  // chance inside a longer number, such as a time.
  await waitFor(() => expect(JSON.stringify(getState())).not.toContain('"2580"'))
  expect(JSON.stringify([bodiesOf('/offer'), bodiesOf('/commission')])).not.toContain('2580')
})

test('values, fee and terms are not carried over to another card or page', async () => {
  await openWindow('card-4417', 'manage/changeAccount')
  await tick(/Понимаю, что операции/)
  put('CardChangeAccountPage', 'card-4417.newAccountId', 'account-6605')
  await see(/Комиссия.*100/)

  sandbox.faults.add({ path: 'card-0921/account', status: 500 })
  // The window stays on the same page and only its card changes, so nothing is cleared merely by
  // leaving the page.
  act(() => modalActions.updateData({ id: 'card-0921' }))
  await see('Выберите счет')
  expect(screen.queryByText(/Комиссия|Понимаю, что операции/)).toBeNull()
})

test('an error of the terms is cleared when the customer comes back to the page', async () => {
  await openWindow('card-4417', 'manage/changeAccount')
  await screen.findByLabelText(/Понимаю, что операции/, {}, patiently)
  await press('Отправить')
  await see('Пожалуйста, подтвердите согласие')
  act(() => modalActions.setPage('manage'))
  // Waiting for the menu makes sure that the page was really left. Two changes of page in a row
  // might be drawn as one, and then nothing would be tested.
  await see('Заблокировать')
  act(() => modalActions.setPage('manage/changeAccount'))
  await screen.findByLabelText(/Понимаю, что операции/, {}, patiently)
  expect(screen.queryByText(/подтвердите согласие/)).toBeNull()
})

test('a card that allows only a temporary block asks for the dates, in their order', async () => {
  // The section has to be spelled as in cardBlock: the direction, an underscore and the card's id.
  // Both dates lie far ahead, so only the check of the end against the start can fail.
  put('CardBlockUnblockPage', 'BLOCK_card-6142', {
    reason: 'lost',
    startBlockDate: '2099-01-05 00:00:00',
    endBlockDate: '2099-01-04 00:00:00',
  })
  await openWindow('card-6142', 'manage/block')
  await press('Заблокировать')
  await see('Пожалуйста, введите корректную дату')
  // Without canBlock, isTemporary gives true by itself, so there is no choice to offer.
  expect(screen.queryByRole('switch')).toBeNull()

  put('CardBlockUnblockPage', 'BLOCK_card-6142.endBlockDate', '2099-01-05 00:00:00')
  await press('Заблокировать')
  // The same day for start and end is valid. The time of day is dropped, and the missing text of
  // the reason becomes null.
  expect(await sent('card-6142/blocked')).toMatchObject({
    value: true,
    temporary: true,
    startBlockDate: '2099-01-05',
    endBlockDate: '2099-01-05',
    reissueReasonText: null,
  })
})

// At 20:35 UTC it is 08:35 on 1 February in Kamchatka. The start moves back to the bank's 31
// January, while the end may stay on the 1st. At 21:50 UTC it is 13:50 on 27 December in Los
// Angeles, and both days move up to the bank's 28th.
test.each([
  // The customer's 1 February is still January at the bank, and their 27 December over.
  { zone: 'Asia/Kamchatka', now: '2027-01-31T20:35:00Z', today: '2027-02-01', start: '2027-01-31', end: '2027-02-01' },
  {
    zone: 'America/Los_Angeles',
    now: '2026-12-27T21:50:00Z',
    today: '2026-12-27',
    start: '2026-12-28',
    end: '2026-12-28',
  },
] as const)('in $zone a block for today begins at once, and the result says so', ({ zone, now, today, start, end }) => {
  vi.stubEnv('TZ', zone)
  // Only Date is replaced, as the days depend on nothing else. Timers stay real.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) })
  const operation = cardBlock({ id: 'c', entityType: 'CARD', status: 'ACTIVE', actions: { canTempBlock: true } })
  const values = { startBlockDate: fieldDay(today), endBlockDate: fieldDay(today) }
  expect(operation.body(values)).toMatchObject({ startBlockDate: start, endBlockDate: end })
  // doneText compares the start with the bank's day of docDate. An equal day isn't later, so the
  // card is said to be blocked, while 5 February gives the text with the date.
  const answer = (startBlockDate: string) => ({ model: { startBlockDate, docDate: now.slice(0, -1) } })
  expect(operation.doneText?.(answer(start))).toBe('cards/block/blocked')
  expect(operation.doneText?.(answer('2027-02-05'))).toEqual(['cards/block/startsOn', '05.02.2027'])
  // restoreAllMocks undoes neither the clock nor the time zone, so both are put back here for the
  // tests that follow.
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

test('an address opens the refusal of a renewal, which is named like no entry of the menu', async () => {
  openProductWindow('CARD', 'card-4417')
  modalActions.setPage('reject')
  await draw(<CardDetailsModal />)
  await see('Выбрать причину отказа')
})

test('a limit may only be lowered, and a reset needs no value', async () => {
  await openWindow('card-4417', 'manage/setLimits')
  await tick(/Число операций/)
  await type(/Значение лимита/, '51')
  await press('Изменить')
  await see('Число должно быть меньше или равно 50')
  await press('Сбросить')
  // The refused 51 is still in the field, yet the reset goes out with no value at all.
  expect((await sent('card-4417/limits')).limits).toEqual([{ limitTypeId: 'count', reset: true }])
})

test('on a phone a new card is activated on its own page, with the bank’s terms in sight', async () => {
  appActions.setDeviceInfo({ ...getState().app, mobile: true })
  await fetchData([dataIds.CARDS, dataIds.USER_SERVICES])
  routerHistory.push('/cardsMobile?item=card-5560')
  await draw(<MobileCardsPage />)
  await see(/только если она у вас на руках/)
  await press('Активировать')
  // Activation sends its value as the string 'true', whereas a block sends a boolean.
  expect(await sent('card-5560/active')).toMatchObject({ value: 'true' })
})

test('on a phone a block begins with the list of reasons, unless one is chosen already', async () => {
  appActions.setDeviceInfo({ ...getState().app, mobile: true })
  await openWindow('card-4417', 'manage/block')
  fireEvent.click(await screen.findByRole('option', { name: /Карта потеряна/ }, patiently))
  await waitFor(() => expect(screen.queryByRole('option')).toBeNull())
  // Removes the drawn page but not the store, where the reason stays as a draft. The second
  // opening therefore finds a reason and leaves the list closed.
  cleanup()
  await openWindow('card-4417', 'manage/block')
  // A missing list proves something only once the form is drawn and its opening effect has run.
  await screen.findByRole('button', { name: 'Заблокировать', busy: false }, patiently)
  expect(screen.queryByRole('option')).toBeNull()
})

test('on a phone a number can be typed into the only row if that is empty', async () => {
  Object.assign(sandbox.bank.configs.cardInfo ?? {}, { infoUpdateMode: 0, infoPhoneCount: 1 })
  appActions.setDeviceInfo({ ...getState().app, mobile: true })
  await openWindow('card-0921', 'manage/changeSmsInformation')
  await see('Подключение')
  put('CardSmsInformation', 'card-0921.smsInfoTypeTariff', 'BASE')
  await type(/Телефон для информирования/, '9001234567')
  // Checked after typing: the row is no longer empty, but it must not lock itself under the
  // customer's hands.
  expect(screen.getByLabelText<HTMLInputElement>(/Телефон для информирования/).disabled).toBe(false)
  await press('Отправить')
  expect(await sent('card-0921/sms')).toMatchObject({
    phoneNumberSet: ['9001234567'],
    emailAddressSet: null,
    smsInfoType: 'ADD',
    smsInfoTariff: 'BASE',
  })
})

test('an e-mail address for notices is sent', async () => {
  await openWindow('card-0921', 'manage/changeSmsInformation')
  put('CardSmsInformation', 'card-0921.smsInfoTypeTariff', 'BASE')
  await tick(/Подключить адрес/)
  await type(/Адрес эл. почты/, 'anna@example.org')
  await press('Отправить')
  expect(await sent('card-0921/sms')).toMatchObject({ emailAddressSet: ['anna@example.org'] })
})

test('a card is said to be blocked once it is, and not when the bank has only taken the request', async () => {
  await fetchData([dataIds.CARDS])
  const card = selectCards(getState()).data.find(({ id }) => id === 'card-4417')
  if (!card) throw new Error('No card')
  // Not awaited, because the test needs only the function that sending puts into the state of the
  // confirmation.
  void sendCardOperation(cardBlock(card), { reason: 'lost' })
  const said = await vi.waitUntil(() => getState().confirmation.params?.getSuccessText, patiently)
  expect(['accepted', 'processed'].map(status => Boolean(said({ status })))).toEqual([false, true])
})

test('a block that ends today is questioned', async () => {
  // The time of day doesn't matter here, since the form compares the two as days.
  const today = dayjs().format('YYYY-MM-DD HH:mm:ss')
  put('CardBlockUnblockPage', 'BLOCK_card-6142', { reason: 'lost', startBlockDate: today, endBlockDate: today })
  const question = vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(false)
  await openWindow('card-6142', 'manage/block')
  await see('По окончании периода карта разблокируется сама')
  await press('Заблокировать')
  // Waits for the question first. Otherwise the empty list of requests would be true simply
  // because nothing had happened yet.
  await waitFor(() => expect(question).toHaveBeenCalledOnce())
  expect(bodiesOf('card-6142/blocked')).toEqual([])
})

test('the code of a virtual card is shown until the attempts are used up, and is never in the state', async () => {
  await openWindow('card-7001', 'details')
  // The sandbox allows three requests, so the notes count down 2, 1 and last. Each popup is closed
  // and gone before the next round, or its code could be taken for the new one.
  for (const note of ['Осталось запросов: 2', 'Осталось запросов: 1', 'Это был последний запрос']) {
    await press('Получить CVV2')
    await see(new RegExp(`Никому не называйте этот код.*${note}`))
    const { textContent } = await see(/CVV2-код: \d{3}/)
    // The code is the last three characters of the text. In quotes it would match only a value in
    // the state equal to the code itself.
    expect(JSON.stringify(getState().popup)).not.toContain(`"${textContent.slice(-3)}"`)
    await press('ОК')
    await waitFor(() => expect(screen.queryByText(/CVV2-код: /)).toBeNull())
  }
  await see('Обратитесь в ближайшее отделение банка для получения CVV2-кода')
})

test('a refused binding keeps the typed values, leaving the page only the name, and a success reads the list again', async () => {
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  async function bind(number: string) {
    await draw(<AttachWay4CardForm />)
    await type(/Номер карты/, number)
    await type(/Название карты/, 'Запасная')
    await type(/Срок действия/, '1298')
    await type(/^CVC2/, '731')
    await press('Привязать')
  }
  // Differs from the number below only in its last digit, which breaks the Luhn check sum.
  await bind('4111111111111112')
  await waitFor(() => expect(alert.mock.lastCall?.[0]?.text).toEqual(['Номер карты указан неверно']))
  cleanup()
  await waitFor(() => expect(getState().form.AttachWay4CardForm).toHaveProperty('values', { cardName: 'Запасная' }))

  await bind('4111111111111111')
  await waitFor(() => expect(selectCards(getState()).data.at(-1)?.number).toBe('411111******1111'))
  // Index 1 is the second attempt. The first was sent too, so the refusal came from the bank and
  // not from a check in the form.
  expect(bodiesOf('way4Binding')[1]).toEqual({
    cardName: 'Запасная',
    cardNumber: '4111111111111111',
    expirationDate: '1298',
    cvc2: '731',
  })
})

test('a deletion that does not reach the bank is reported', async () => {
  sandbox.faults.add({ path: 'v1/cards/card-2208', status: 500 })
  vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(true)
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  await openWindow('card-2208', 'details')
  await press('Удалить')
  await waitFor(() => expect(alert.mock.lastCall?.[0]?.iconType).toBe('error'))
})

test('a route says if its card has no overdraft, and opens the list if the card is missing', async () => {
  routerHistory.push('/cardOverdraft/card-0921')
  await draw(
    <RoutedPage
      pages={[
        { path: 'cardOverdraft/:cardId', element: <CardOverdraftRoutePage /> },
        { path: 'cards', element: 'The list' },
      ]}
    />,
  )
  await see(/данная функция недоступна/)
  // No card has this id, so the route gives way to the list, for which a plain string is enough
  // here.
  act(() => routerHistory.push('/cardOverdraft/nobody'))
  await see('The list')
})

test('the address follows the window, so that a reload doesn’t begin an operation again', async () => {
  routerHistory.push('/cards?item=card-4417&page=manage%2Fblock')
  await draw(
    <>
      <CardsListPage />
      <CardDetailsModal />
    </>,
  )
  await see('Выбрать причину блокировки')
  act(() => void modalActions.setPage('manage'))
  await waitFor(() => expect(getState().routing.location.search).toBe('?item=card-4417&page=manage'))
  expect(getState().modal).toMatchObject({ page: 'manage', data: { id: 'card-4417', isAddressed: true } })

  // The card is active, so there is nothing to unblock.
  act(() => routerHistory.push('/cards?item=card-4417&page=manage%2Funblock'))
  // WindowPage finds that an active card doesn't suit 'unblock' and sets the menu, and the address
  // follows.
  await waitFor(() => expect(getState().routing.location.search).toBe('?item=card-4417&page=manage'))

  // Blocked on another device, the card isn't offered to be unblocked with the same button.
  act(() => routerHistory.push('/cards?item=card-4417&page=manage%2Fblock'))
  await see('Выбрать причину блокировки')
  const products = sandbox.bank.productsOf('1001')
  // Makes new records instead of changing the old ones, which may be shared with data read
  // earlier.
  products.cards = products.cards.map(card => ({ ...card, status: 'BLOCKED' }))
  // The cards are in the store already, so they have to be asked for again by force.
  await act(() => fetchData([{ id: dataIds.CARDS, forced: true }]))
  await waitFor(() => expect(getState().modal.page).toBe('manage'))
})
