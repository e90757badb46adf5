/*
 * Takes the card-to-card payment from filled form to sent document against the sandbox, without
 * rendering the page. openPayment opens the payment at an optional address and returns readers for
 * the document and the errors and a function that sends. The tests follow how card numbers travel,
 * when the customer is led to another page, and how the terms step ends. The last ones call the
 * functions for the terms' questions directly.
 */
import { openPayment } from '@test/openPayment'
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { templateOn } from '@/payments/templates/templateFlows'
import { transferCommonActions } from '@/payments/transferCommonActions'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { paymentP2P as page } from './paymentP2P'
import { pickSource, pickTarget } from './pickCard'
import { checkPair } from './redirects'
import { settleTerms } from './terms/termsFlow'
import { answerErrors, answersOf, type CardTransferTerms } from './terms/termsQuestions'

beforeAll(loadAllTexts)
let sandbox: Awaited<ReturnType<typeof signInAtSandbox>>
// A new sign-in for each test. The result is kept because one test plants a faulty answer in its
// sandbox.
beforeEach(async () => {
  sandbox = await signInAtSandbox()
})
// Spies on shared services such as popupService would otherwise go on answering in the next test.
afterEach(() => void vi.restoreAllMocks())

const fill = page.actions.setFormValues
const typedSource = { cardSwitcherFrom: true, fromNumber: '5555 5555 5555 4444', expiry: '12/39', csc: '123' }
const typedTarget = { cardSwitcher: true, toNumber: '4111 1111 1111 1111', amount: '100' }
const terms = () => getState().payments.paymentP2P.intervaleTerms

/**
 * Saves the form as it stands and returns the address query that opens the payment from that
 * template.
 */
async function keepTemplate() {
  const data = { ...templateOn(page), name: 'Другу' }
  return `?templateId=${(await transferCommonActions.saveReqsTemplate({ pageId: page.id, data }))?.templateId}`
}

test('hidden digits complete a picked card, and a template keeps them without expiry and code', async () => {
  const { document } = await openPayment(page)
  // The pick brings the expiry with it, so only the hidden digits and the code are filled in
  // afterwards.
  pickSource('card-0921')
  fill({ ...typedTarget, fromNumber: '123450', csc: '123' })
  const sensitiveData = { fromNumber: '4276001234500921', toNumber: '4111111111111111', csc: '123' }
  expect(document()).toMatchObject({ from: 'card-0921', sensitiveData })
  expect(JSON.stringify(templateOn(page))).not.toMatch(/csc|expiry/)

  const { expiry } = page.form.values()
  await openPayment(page, await keepTemplate())
  // The picked source gets its six typed digits back as they were. The typed target returns with
  // stars, the expiry comes from the card again, and the code stays empty.
  expect(page.form.values()).toMatchObject({ fromNumber: '123450', toNumber: '4111 11** **** 1111', expiry, csc: '' })
  // The starred target still matches its origin, so it goes out encrypted and has no plain digits.
  expect(document()).toMatchObject({ toNumberEncrypted: expect.any(String), sensitiveData: { toNumber: undefined } })
})

test('stars are never sent as a number', async () => {
  const { document, errors } = await openPayment(page)
  const trusted = selectData(dataIds.TRUSTED_RECIPIENTS)(getState()).find(one => one.docTypeOperation === 'transferP2P')
  if (trusted) transferCommonActions.setTrustedRecipient(page.id, trusted)
  // Stars are accepted here because the encrypted form belongs to exactly this number.
  expect([document().toNumberEncrypted, errors().toNumber]).toEqual([trusted?.numberEncrypted, undefined])
  // An edited number no longer matches the origin, so the encrypted form is dropped and the strict
  // rule refuses the stars.
  page.form.change('toNumber', '4111 11** **** 1112')
  expect(errors().toNumber).toBe('payments/friend/receiverCardInvalid')
})

test('the favourite card comes with its own expiry, and leaves a typed source alone', async () => {
  await openPayment(page)
  pickSource('card-0921')
  const { expiry } = page.form.values()
  // Emptying from leaves the typed number as the only source, which is the case the template has
  // to preserve.
  fill({ ...typedSource, ...typedTarget, from: '' })
  const template = await keepTemplate()
  // Exactly one card carries the mark, so the favourite is unambiguous, and the user's main
  // product below names the same card.
  const list = selectData(dataIds.CARDS)(getState()).map(card => ({
    ...card,
    isFavouriteProduct: card.id === 'card-0921',
  }))
  updateData(dataIds.USER, { mainProduct: { productId: 'card-0921', entityType: 'card' } })
  updateData(dataIds.CARDS, { list })

  page.actions.clearData()
  // The source has to be empty and switched to picking, or there would be no room for the
  // favourite card.
  fill({ from: '', cardSwitcherFrom: false })
  await openPayment(page)
  expect(page.form.values()).toMatchObject({ from: 'card-0921', expiry })
  const { document } = await openPayment(page, template)
  // Now a favourite exists, yet the typed source of the template stays: no card id is set and the
  // number goes out encrypted.
  expect(document()).toMatchObject({ from: undefined, fromNumberEncrypted: expect.any(String), currencyIsoCode: 'RUR' })
})

// The address carries the sum and the source card along. The target is added only when it is one
// of the customer's own cards.
test.each([
  [
    'two own cards',
    () => pickTarget('card-0921'),
    '/paymentMyself?amount=100&amountCurrency=RUR&from=card-4417&to=card-0921',
  ],
  [
    'a card of the bank',
    () => fill({ toNumber: '2200 1200 0000 9001' }),
    '/paymentForeign?amount=100&amountCurrency=RUR&from=card-4417',
  ],
])('with %s the customer is led to another page', async (_, choose, address) => {
  const { send } = await openPayment(page)
  vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(true)
  // Replaced so that the address is recorded without leaving the page under test.
  const move = vi.spyOn(navigation, 'move').mockImplementation(() => undefined)
  pickSource('card-4417')
  fill(typedTarget)
  // Runs after the typed target has been filled in, so that the choice of each case replaces it.
  choose()
  await send()
  // Moving to the other page ends the sending before any terms are asked for.
  expect([move.mock.calls, terms()]).toEqual([[[address]], null])
})

test('the other page is offered as soon as the second own card is picked', async () => {
  await openPayment(page)
  const ask = vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(false)
  pickSource('card-4417')
  // A card of another bank makes no pair of own cards, so no question may come.
  pickTarget('card-2208')
  await checkPair('to')
  expect(ask).not.toHaveBeenCalled()
  pickTarget('card-0921')
  await checkPair('to')
  // One question for the one fitting pair. Declining it empties the target again.
  expect([ask.mock.calls.length, page.form.values().to]).toEqual([1, ''])
})

test('terms are asked once, hold no card data in the state, and when refused send nothing', async () => {
  const { send } = await openPayment(page)
  fill({ ...typedSource, ...typedTarget })
  const post = vi.spyOn(apiClient, 'post')
  // Both are started before either can finish, as with a double click, and must share a single
  // request for terms.
  const sent = Promise.all([send(), send()])
  await vi.waitUntil(terms)
  // The form is left out since it rightly holds what was typed. The expiry is searched for with
  // its quotes, so that the same digits inside a longer number don't count.
  expect(JSON.stringify({ ...getState(), form: null })).not.toMatch(/5555555555554444|4111111111111111|"1239"/)
  // Without an answer the open terms count as refused, which lets both sendings end.
  settleTerms()
  await sent
  expect(post.mock.calls.map(([path]) => path).filter(path => path.includes('friend'))).toEqual([
    `${page.path}/terms/request`,
  ])
  expect(getState().confirmation.operationInProgress).toBe(false)
})

// Both answers come with status 200, so it is the content, not a failed request, that has to show
// that there are no terms.
test.each(['{}', '{"id":"7","result":false}'])('without the terms (%s) it says so and asks for no code', async body => {
  const { send } = await openPayment(page)
  fill({ ...typedSource, ...typedTarget })
  sandbox.faults.add({ path: 'terms/request', status: 200, body })
  const say = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  // If terms did open, the sending would wait for an answer. The race then ends as well, and the
  // check below fails with a clear result instead of a timeout.
  await Promise.race([send(), vi.waitUntil(terms, 8000)])
  expect([say.mock.calls.length, terms(), getState().confirmation.operationInProgress]).toEqual([1, null, false])
})

test('without terms the document is sent at once, and the form is kept during the step for its card data', async () => {
  const { send } = await openPayment(page)
  // With this configuration the terms step is skipped, and sending leads straight to the
  // confirmation.
  updateData(dataIds.CONFIGS, { p2pTransferConfig: { p2pServiceId: 'Intervale', intervaleVersion: '0' } })
  fill({ ...typedSource, ...typedTarget })
  await send()
  await vi.waitFor(() => expect(getState().confirmation.response?.confirm?.confirmType).toBe('commission'))
  // The next step still needs the card data, and the form is where they are kept, so it must not
  // be emptied on sending.
  expect(page.form.values()).toMatchObject(typedSource)
})

/**
 * Covers the awkward questions: a pattern that is no valid expression, a question without a
 * format, and a name that holds a dot and starts like the other side's prefix.
 */
const asked: CardTransferTerms = {
  extra: {
    src: [
      { name: 'city', format: { mandatory: true, formatOptions: { minLength: 3, regex: '^\\D+$' } } },
      { name: 'born', format: { type: 'date', formatOptions: { regex: '(' } } },
    ],
    dst: [{ name: 'src_bank.name' }, { name: 'resident', format: { type: 'boolean' } }],
  },
}

// The answer " ау " is measured without its spaces: two letters are fewer than three, though four
// characters would pass. "Тула 1" breaks the pattern by its digit, and "31.02.20" is no complete
// date. The last case shows that the invalid pattern of born refuses nothing.
test.each([
  [{}, { src_city: 'validator/mandatoryField' }],
  [{ src_city: ' ау ' }, { src_city: ['payments/p2p/terms/minLength', 3] }],
  [
    { src_city: 'Тула 1', src_born: '31.02.20' },
    { src_city: 'payments/p2p/terms/pattern', src_born: 'payments/p2p/terms/pattern' },
  ],
  [{ src_city: 'Тула', src_born: '01.02.1990' }, {}],
])('the answers %j have the errors %j', (values, errors) => {
  expect(answerErrors(asked, values)).toEqual(errors)
})

test('each side gets the answers to its own questions of these terms', () => {
  // src_earlier answers a question that these terms don't ask, so it must be left out, and so must
  // city, which has no answer. In the field's name %46 takes the place of the dot.
  const values = { src_born: '01.02.1990', src_earlier: 'да', 'dst_src_bank%46name': 'Банк', dst_resident: false }
  // The date is turned from 01.02.1990 into 1990-02-01 for sending.
  expect(answersOf(asked, 'src', values)).toEqual([{ name: 'born', value: '1990-02-01' }])
  // The answer false is a real one: it goes out as text and isn't dropped as if it were empty.
  expect(answersOf(asked, 'dst', values)).toEqual([
    { name: 'src_bank.name', value: 'Банк' },
    { name: 'resident', value: 'false' },
  ])
})
