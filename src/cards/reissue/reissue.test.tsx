/*
 * Runs reissues against the sandbox bank from sending to signing, then checks the card that comes
 * back. Other tests render the page to see which fields and names it shows, or press a button of
 * the PIN dialog. They all start from a signed-in customer with freshly loaded data, as the
 * operation and the page read the store.
 */
import { renderPage } from '@test/renderPage'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { formActions } from '@/forms/state/formSlice'
import { loadAllTexts } from '@/i18n/dictionary'
import { deliveryData } from '@/productPages/delivery/deliverySelectors'
import { selectCards } from '@/products/cardModel'
import type { CardRecord } from '@/products/productRecords'
import { sendCardOperation } from '../operation/cardOperation'
import { CardReissuePage } from './CardReissuePage'
import { cardReissue, type ReissueValues } from './cardReissue'
import { showChangePinWarning } from './showChangePinWarning'

vi.setConfig({ testTimeout: 30_000 })
// The tests look for translated words, so the texts must be loaded before the first render.
beforeAll(loadAllTexts)
beforeEach(async () => {
  const sandbox = await signInAtSandbox()
  // Shortens the sandbox's handling of documents, so that a signed reissue is finished soon.
  sandbox.bank.documents.handling.delay = 10
  omniChannel.startListening()
  // The list includes what `cardReissue` reads from the store: the card terms and the reasons.
  await fetchData([dataIds.CONFIGS, dataIds.CARDS, dataIds.CARD_TERMS, dataIds.CARD_SERVICE_TYPES, ...deliveryData])
})
afterEach(() => {
  omniChannel.stopListening()
  vi.restoreAllMocks()
})

/**
 * Reads the store anew at each call, so the same id gives the old card before the reload and the
 * new one after it. The cast means an unknown id yields undefined without a type error.
 */
const cardOf = (id: string) => selectCards(getState()).data.find(card => card.id === id) as CardRecord
const toOffice = { selectedDeliveryType: '3', selectedDeliveryRegion: '77', selectedDeliveryDivision: '7701' }

// Each row gives a title, a card, whether the reissue is digital, the form's values and the fields
// expected afterwards. The card without plastic passes no delivery, since its reason brings no
// plastic.
test.each<[string, string, boolean, Partial<ReissueValues>, Partial<CardRecord>]>([
  [
    'a lost card',
    'card-4417',
    false,
    { ...toOffice, reissueReason: 'missing' },
    { balance: '52010.00', status: 'GOT_BY_CARDHOLDER' },
  ],
  ['a card without plastic', 'card-6142', true, { reissueReason: 'damaged' }, { isVirtual: true, status: 'ACTIVE' }],
  [
    'a virtual card as plastic, by mail,',
    'card-7001',
    false,
    { selectedDeliveryType: '5', reissueReason: 'toPlastic' },
    { isVirtual: false },
  ],
  [
    'an additional card in a new name',
    'card-4425',
    false,
    {
      ...toOffice,
      reissueReason: 'newName',
      newHolderName: 'Орлова Мария',
      newEmbossedName: 'MARIA ORLOVA',
      receiver: '1',
    },
    { embossedName: 'MARIA ORLOVA' },
  ],
])('%s is reissued with a new number', async (_, id, isDigital, values, expected) => {
  // Kept from before the reissue, as its number is compared with the new one at the end.
  const before = cardOf(id)
  // Not awaited, because the code that signs the operation is entered by the next line. A row's
  // own values override the default embossed name.
  void sendCardOperation(cardReissue(before, isDigital), { embossedName: 'ANNA SMIRNOVA', ...values })
  await signByCode()
  // Forced, since the cards are already in the store and the old ones would not show the change.
  await fetchData([{ id: dataIds.CARDS, forced: true }])
  expect(cardOf(id)).toMatchObject(expected)
  expect(cardOf(id).number).not.toBe(before.number)
})

// The second case has the same card as the first, so only the reason's value makes the difference.
// The third also changes the card's own fields.
test.each<[string, Partial<CardRecord>, string, boolean]>([
  ['for a reason that brings plastic', {}, 'toPlastic', true],
  ['not for another one', {}, 'exposed', false],
  ['not where the bank offers no way', { reissueWithPlastic: false, cardProduct: undefined }, 'exposed', false],
])('a virtual card is asked for its delivery %s', async (_, fields, value, isAsked) => {
  renderPage(<CardReissuePage product={{ ...cardOf('card-7001'), ...fields }} />)
  // The filled-in name shows that the form is ready. Only then is the reason changed.
  await screen.findByDisplayValue('ANNA SMIRNOVA', {}, { timeout: 10_000 })
  // The field is named by its section and key. A reissue that is not digital has the card's id as
  // its section, hence `card-7001.reissueReason`.
  act(() => formActions.change({ form: 'CardReissuePage', field: 'card-7001.reissueReason', value }))
  // `queryByRole` gives null for a missing field where `getByRole` would throw, so one line covers
  // both outcomes.
  expect(screen.queryByRole('combobox', { name: /Способ получения/ }) !== null).toBe(isAsked)
})

test('an additional card keeps the name of its holder', async () => {
  renderPage(<CardReissuePage product={cardOf('card-4425')} />)
  await screen.findByDisplayValue('MARIA SMIRNOVA', {}, { timeout: 10_000 })
})

test("on its route a forgotten PIN opens the card's window", () => {
  showChangePinWarning({ product: cardOf('card-4417'), isOnRoute: true })
  // The dialog itself is not on the screen here. Its buttons are taken from the store and rendered
  // alone.
  renderPage(getState().confirmation.params?.questionnaireButtons)
  fireEvent.click(screen.getByRole('button', { name: 'Сменить ПИН-код' }))
  expect(getState().confirmation.visible).toBe(false)
  expect(getState().modal).toMatchObject({ page: 'manage/changePin', pageParams: { forceRedirect: true } })
})
