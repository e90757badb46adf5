/*
 * Plays card orders through against a sandbox bank, from a filled form to the signed order and the
 * card in the list, and renders single pages and blocks where their behaviour matters. Every test
 * starts with a new sign-in and a spy on fetch. Helpers fill the form of one kind of order, read
 * its values back and refetch the cards, so that a test can compare the form, the requests and the
 * bank. Failures are provoked by adding faults to the sandbox.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { fillCardOrder } from '@test/fillCardOrder'
import { renderPage } from '@test/renderPage'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { act, cleanup, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, type MockInstance, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData, updateData } from '@/core/data/fetchData'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { getHistoryItems } from '@/documents/renderers/registry'
import { BoundForm } from '@/forms/state/BoundForm'
import { formActions } from '@/forms/state/formSlice'
import { loadAllTexts } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { selectCards } from '@/products/cardModel'
import { CreditConditions } from './blocks/CreditConditions'
import { FirstPaysBlock } from './blocks/FirstPaysBlock'
import { BlockPassReminderBlock } from './blocks/secretFields'
import { CreditCardRequestPage, DebitCardRequestPage } from './CardRequestPage'
import { cardRequestActions, cardRequestForm } from './cardRequestSlice'
import { changeMainField } from './fillOrder'
import { orderKind } from './orderKinds'
import { showReminderBlock } from './orderSelectors'
import { getRequestData, requestCard } from './requestCard'
import { openCardRequestPage } from './startRequest'

let sandbox: Sandbox
let requests: MockInstance<typeof fetch>

// Has to stay above the 10 seconds of a patient wait, or a wait that fails would end as a timeout
// of the test and hide its own message.
vi.setConfig({ testTimeout: 30_000 })
beforeAll(loadAllTexts)
beforeEach(async () => {
  // A test DOM does no layout and may lack this method, so an empty function takes its place.
  Element.prototype.scrollIntoView = () => {}
  // Comes before the lines that follow, because they set up the sandbox it returns and fetch data
  // as the signed-in customer.
  sandbox = await signInAtSandbox()
  sandbox.bank.documents.handling.delay = 10
  omniChannel.startListening()
  await fetchData([dataIds.CONFIGS, dataIds.COUNTRIES])
  // Starts last, so the recorded calls don't include the sign-in and the first data. The spy only
  // listens: calls still go on to the fetch that was in place.
  requests = vi.spyOn(globalThis, 'fetch')
})
afterEach(() => {
  omniChannel.stopListening()
  // Puts fetch and the mocked navigation and alerts back, so that one test's mocks don't reach the
  // next.
  vi.restoreAllMocks()
})

const patiently = { timeout: 10_000 }
const debit = orderKind('DEBET')
const credit = orderKind('CREDIT')
/**
 * Reads the store at each call, so a test has to call it again after a change to see new values.
 */
const valuesOf = ({ formCode }: typeof debit) => cardRequestForm.of(formCode).values()
/**
 * The path starts at the whole form, not at one order. That is why tests of the debit order write
 * to newRequest or to a field below it.
 */
const put = (field: string, value: unknown) => formActions.change({ form: cardRequestForm.name, field, value })
/**
 * Matches the end of the address and returns the bodies in the order of the calls.
 */
const bodiesOf = (path: string) =>
  requests.mock.calls.filter(([url]) => String(url).endsWith(path)).map(([, init]) => String(init?.body))

/**
 * The fetch is forced because the list may already be loaded, and the tests need it as it is after
 * the order.
 */
async function cards() {
  await fetchData([{ id: dataIds.CARDS, forced: true }])
  return selectCards(getState()).data
}

const travelCard = { cardProductId: 'travel', paymentSystemTypeId: 'visa', cardCurrencyId: '810' }

/**
 * The choice of card goes in first, since this put replaces the whole section and would wipe
 * fields filled earlier. The given values are spread last, so { firstPaySum: '900000' } changes
 * one field and keeps the other defaults.
 */
function fillTravelCard(values: object = {}) {
  put('newRequest', travelCard)
  return fillCardOrder(debit, {
    firstPayFrom: 'card-4417',
    accountId: 'account-6605',
    cardMntPaySchemeId: 'yearly',
    restTransferDest: 'card-4417',
    codeWord: 'ТАЙНА',
    selectedDeliveryType: '4',
    countryCode: '643',
    zip: '101000',
    address: 'Тверская, 1',
    phone: '+7 (900) 555-01-01',
    ...values,
  })
}

test('an order is kept until it is signed, includes the first payment and the fee, and does not store the code word', async () => {
  const move = vi.spyOn(navigation, 'move').mockImplementation(() => {})
  const card = await fillTravelCard()
  const data = getRequestData(getState(), debit, card)
  // The data of the order must not hold the code word; further down it is found in the body of a
  // separate request, confirm/sensitive.
  expect(JSON.stringify(data)).not.toContain('ТАЙНА')
  // The phone is reduced from +7 (900) 555-01-01 to its ten digits without the country prefix, and
  // the fax that nobody filled in becomes null.
  expect(data.delivery).toMatchObject({ address: { countryCode: '643', phone: '9005550101', fax: null } })

  // Not awaited, because the test has to look at the form while the signature is still due. Until
  // then the values stay and no page opens.
  void requestCard(debit, card)
  await vi.waitFor(() => expect(getState().confirmation.response?.type).toBe('sms'), patiently)
  expect(bodiesOf('confirm/sensitive')[0]).toContain('ТАЙНА')
  expect(valuesOf(debit).zip).toBe('101000')
  expect(move).not.toHaveBeenCalled()

  const { params, response } = await signByCode()
  // The signature empties the order's section, and the success step after it leads to the list of
  // cards.
  expect(valuesOf(debit)).toEqual({})
  await confirmSteps.confirmSuccess(params, response)
  expect(move).toHaveBeenCalledWith('/cards')
  const list = await cards()
  expect(list.find(({ id }) => id === 'card-4417')?.balance).toBe('50810.00')
  expect(list.at(-1)).toMatchObject({
    status: 'GOT_BY_CARDHOLDER',
    balance: '214266.15',
    embossedName: 'ANNA SMIRNOVA',
  })

  // The history is built from the signed response, where the code word must appear only as
  // asterisks.
  const inHistory = getHistoryItems({ data: { ...response?.model } }).map(({ value }) => value)
  expect(inHistory).toContain('*****')
  expect(inHistory).not.toContain('ТАЙНА')
})

test('a first payment is converted at the rate of the bank', async () => {
  // These values replace the rouble defaults: the card and its account are in dollars, while the
  // payer is still a rouble account, which forces a conversion.
  const dollars = { cardCurrencyId: '840', firstPaySum: '10', firstPayFrom: 'account-6605', accountId: 'account-8402' }
  void requestCard(debit, await fillTravelCard(dollars))
  await signByCode()
  expect((await cards()).at(-1)).toMatchObject({ currencyIsoCode: 'USD', balance: '1260.40' })
  // Reads the account at the bank itself, not in the store. Its 211815.15 is 2451.00 less than the
  // 214266.15 that the first test sees for a new card on account-6605.
  const [payer] = sandbox.bank.productsOf('1001').accounts
  expect(payer?.rest).toBe('211815.15')
})

// The third column holds functions because the table is built when the module loads, before
// beforeEach has signed anyone in.
test.each([
  ['too little money', debit, () => fillTravelCard({ firstPaySum: '900000' }), 'Недостаточно средств'],
  ['a limit outside the program', credit, () => fillCardOrder(credit, { amount: '12.5' }), 'возможен лимит'],
  [
    'a missing answer',
    credit,
    () => fillCardOrder(credit, { selectedDeliveryType: '3', selectedDeliveryDivision: '7701' }),
    'Место работы',
  ],
])('an order with %s is refused and keeps its values', async (_, kind, fill, words) => {
  // Answers the alert at once, so the awaited request can finish without a dialog.
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  const card = await fill()
  const before = valuesOf(kind)
  await requestCard(kind, card)
  expect(JSON.stringify(alert.mock.calls[0]?.[0]?.text)).toContain(words)
  // toBe compares identity: a refused order must leave the very same values object in the store,
  // not an equal copy.
  expect(valuesOf(kind)).toBe(before)
})

test('another currency clears the blocks, and keeps the answers and the country', async () => {
  await fillTravelCard({ travel: { airline: 'Север' } })
  put('newRequest.cardCurrencyId', '840')
  // The put above changes only the currency, and this call lets the rest of the form follow. The
  // first payment is set anew to 10.00, the country and the questionnaire answers stay, and the
  // fields tied to one card become undefined.
  changeMainField(debit, 'cardCurrencyId')
  const values = valuesOf(debit)
  expect(values).toMatchObject({ firstPaySum: '10.00', countryCode: '643', travel: { airline: 'Север' } })
  expect([values.zip, values.codeWord, values.accountId]).toEqual([undefined, undefined, undefined])
})

test('a virtual card has the questionnaire of its debit program, and an additional card is listed under its main card', async () => {
  const kind = orderKind('VIRTUAL', 'card-4417')
  const card = await fillCardOrder(kind, { accountId: 'account-6605' })
  // Swaps in a program with one group of questions, to see that the group reaches the request. The
  // account filled in above is sent as null for this kind.
  const asking = { ...card, program: { id: 'asking', requisiteGroups: [{ id: 'about' }] } }
  expect(getRequestData(getState(), kind, asking)).toMatchObject({
    accountId: null,
    requisiteGroups: [{ id: 'about' }],
  })

  void requestCard(kind, card)
  await signByCode()
  const list = await cards()
  expect(list.at(-1)).toMatchObject({ isVirtual: true, isMain: false, actions: { canCheckCVV2: true } })
  // The link is checked from both sides: the new card isn't a main card, and the main card lists
  // its id.
  expect(list.find(({ id }) => id === 'card-4417')?.additional).toContain(list.at(-1)?.id)
})

test('each kind of order keeps its own step, answers and delivery', async () => {
  await fillCardOrder(credit, { selectedDeliveryDivision: '7701', work: { employer: 'Ромашка' } })
  // Leaves the credit order in its questionnaire, so that its page must later open there, with the
  // employer still filled in, although a debit order was opened in between.
  cardRequestActions.goToStep({ formCode: credit.formCode, step: 1 })
  put('newRequest', travelCard)

  renderPage(<DebitCardRequestPage />)
  fireEvent.change(await screen.findByLabelText(/Кодовое слово/, {}, patiently), { target: { value: 'тайна' } })
  // Typed in lower case and stored in capitals by the normalizer of the field.
  expect(valuesOf(debit).codeWord).toBe('ТАЙНА')
  cleanup()
  // Leaving the page removes the code word from the form.
  expect(valuesOf(debit).codeWord).toBeUndefined()

  renderPage(<CreditCardRequestPage />)
  expect(await screen.findByLabelText(/Место работы/, {}, patiently)).toHaveProperty('value', 'Ромашка')
  expect(valuesOf(credit)).toMatchObject({ selectedDeliveryDivision: '7701', amount: '300000' })
})

test('a fee beside a first pay is not called all that leaves, and is cleared when the next request for it fails', async () => {
  put('newRequest', travelCard)
  renderPage(<DebitCardRequestPage />)
  await screen.findByText(/Комиссия.*500/, {}, patiently)
  // Choosing a payer requests the fee again, so the test waits for the fetched status before
  // looking at the text. act lets React apply a change made outside its own events.
  act(() => put('newRequest.firstPayFrom', 'account-6605'))
  await vi.waitFor(() => expect(getState().cards.cardRequest.commissionStatus).toBe('DATA.FETCHED'), patiently)
  await screen.findByText(/Комиссия.*500/, {}, patiently)
  expect(screen.queryByText(/Спишется/)).toBeNull()
  // Added only after the fee has been loaded, so the request caused by the next change is the one
  // that fails, and an old fee is there to be cleared.
  sandbox.faults.add({ path: '/commission', status: 500 })
  act(() => put('newRequest.cardMntPaySchemeId', 'yearly'))
  await vi.waitFor(() => expect(getState().cards.cardRequest.commissionStatus).toBe('DATA.FETCH_ERROR'), patiently)
  expect(getState().cards.cardRequest.commission).toBeNull()
  expect(screen.queryByText(/Комиссия.*500/)).toBeNull()
})

test('a payer can be chosen if the request for the fee has failed', async () => {
  const card = await fillCardOrder(orderKind('VIRTUAL'), {})
  // The terms are replaced by ones that ask for a payer, and no first payment is expected, so only
  // the fee can make the picker appear.
  renderPage(
    <BoundForm form={cardRequestForm.of(debit.formCode)}>
      <FirstPaysBlock kind={debit} card={{ ...card, terms: { id: 'paid', enterAccountFirstPay: true } }} />
    </BoundForm>,
  )
  expect(screen.queryByRole('combobox')).toBeNull()
  // Runs the request and its failure as plain actions, without the network. An unknown fee counts
  // as due, so the picker must now be there.
  act(() => {
    cardRequestActions.fetchCommission.request()
    cardRequestActions.fetchCommission.failure(undefined)
  })
  expect(screen.getByRole('combobox', { name: /Оплатить карту/ })).toBeTruthy()
})

test.each([
  ['ACTIVE', false],
  ['BLOCKED', true],
])('with a salary card that is %s a question for a block by phone is asked: %s', async (status, isAsked) => {
  await fetchData([dataIds.CARD_BLOCK_REMINDERS, dataIds.ACCOUNTS, dataIds.CARDS])
  const [account] = selectData(dataIds.ACCOUNTS)(getState())
  const [card, ...others] = selectData(dataIds.CARDS)(getState())
  if (!account || !card) throw new Error('No products')
  // Cuts the list to one salary account that holds the card, so no other account can decide the
  // result. The rows of the table then differ only in the status of that card.
  updateData(dataIds.ACCOUNTS, { list: [{ ...account, accountType: { typeId: 'salary' }, cards: [{ id: card.id }] }] })
  updateData(dataIds.CARDS, { list: [{ ...card, status }, ...others] })
  expect(showReminderBlock(getState())).toBe(isAsked)
})

test('the answer takes the focus when its question is chosen', async () => {
  await fetchData([dataIds.CARD_BLOCK_REMINDERS])
  renderPage(
    <BoundForm form={cardRequestForm.of(debit.formCode)}>
      <BlockPassReminderBlock kind={debit} />
    </BoundForm>,
  )
  // Opens the picker and clicks an option, as a customer would, because the focus depends on the
  // pick itself and not on the stored value.
  const choose = async (question: string) => {
    fireEvent.click(screen.getByRole('combobox'))
    fireEvent.click(await screen.findByRole('option', { name: question }))
  }
  await choose('Кличка домашнего животного')
  expect(document.activeElement).toBe(await screen.findByRole('textbox', { name: /Ответ/ }))
  // The second choice starts with the focus on the answer, which shows that the customer's own
  // question takes it over.
  await choose('Укажите свой вопрос')
  expect(document.activeElement).toBe(await screen.findByRole('textbox', { name: /Вопрос/ }))
})

test('a credit card is ordered with one of the limits that are offered', async () => {
  const card = await fillCardOrder(credit, {})
  renderPage(
    <BoundForm form={cardRequestForm.of(credit.formCode)}>
      <CreditConditions card={card} />
    </BoundForm>,
  )
  // Each amount is typed and then left with a blur before aria-invalid is read. Of the two only
  // 150000 is among the offered limits, so it gets no attribute and 160000 is marked.
  const refusals = ['150000', '160000'].map(amount => {
    const field = screen.getByRole('textbox')
    fireEvent.change(field, { target: { value: amount } })
    fireEvent.blur(field)
    return field.getAttribute('aria-invalid')
  })
  expect(refusals).toEqual([null, 'true'])
})

test('terms that fail to load are reported, and the earlier ones are not used', async () => {
  await fillTravelCard()
  // The order was filled before the fault is added, so earlier terms are at hand when the page
  // fails to load new ones. No picker may be built from them.
  sandbox.faults.add({ path: '/cardTerms', status: 500 })
  renderPage(<DebitCardRequestPage />)
  await screen.findByText('Ошибка при получении данных', {}, patiently)
  expect(screen.queryByRole('combobox')).toBeNull()
})

test('a start that is refused or gets no answer is reported, and no page opens', async () => {
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  const move = vi.spyOn(navigation, 'move').mockImplementation(() => {})
  // Goes before the fault, because it has to get an answer: the bank's refusal, shown as a list of
  // texts. The second start runs into the fault and gets the general message.
  await openCardRequestPage('DEBET', 'card-0921')
  sandbox.faults.add({ path: '/init', status: 500 })
  await openCardRequestPage('CREDIT')
  expect(alert.mock.calls.map(([options]) => options?.text)).toEqual([
    [expect.stringContaining('только в отделении')],
    localize('cards/cardRequestFailure'),
  ])
  expect(move).not.toHaveBeenCalled()
})
