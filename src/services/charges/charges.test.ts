/*
 * Runs the store actions for charges against a simulated bank and checks the resulting state, the
 * popups and the bank's own balances. Each test signs in at a new sandbox, loads the shared data
 * and starts the omni channel, which is stopped again afterwards. Faults added to the sandbox
 * delay, refuse or break the answers for a path, and that is how races and failures are staged.
 * Actions that wait for a popup or a code are started without awaiting them, so that the test can
 * give the answer meanwhile.
 */
import { registerOf } from '@sandbox/charges/register'
import type { Sandbox } from '@sandbox/createSandbox'
import { needWallet, restOf } from '@sandbox/products/balances'
import { customerAt } from '@test/atSandbox'
import { changeAnswers } from '@test/bank'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { subtractAmounts } from '@/core/money'
import { omniChannel } from '@/core/omni/omniChannel'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { getState } from '@/core/store/store'
import { chargesSelectors, uinChargesActions } from '@/documents/charges/uinCharges'
import { loadAllTexts } from '@/i18n/dictionary'
import { isBeingPaid } from '@/payments/housing/housingCharge'
import { getPaymentUrl } from '@/payments/housing/housingChargePaymentRoute'
import { fillPayment, startOf } from '@/payments/page/fillPayment'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { sendPayment } from '@/payments/page/sendPayment'
import { popupActions } from '@/platform/dialogs/popupSlice'
import { paymentBudget } from '@/transfers/budget/paymentBudget'
import { paymentIndividual, paymentLegal } from '@/transfers/details/requisitesPages'
import { taxesActions } from '../taxes/taxesActions'
import { taxesSlice } from '../taxes/taxesSlice'
import { fetchFsgRequisites, searchFsgCharges } from './city/cityCharges'
import { housingActions } from './housing/housingSlice'
import { gisGmpSettingsActions } from './register/searchSettings'
import { taxpayerForm } from './register/taxpayerForm'
import { chargeSearchActions as actions } from './requisites/chargeSearchActions'
import { requisitesActions } from './requisites/requisitesSlice'

const fine = '18810177260010000013'
const otherFine = '18810177260010000021'
const tax = '18207704260020000015'
const licence = (searchValue: string) => ({ docs: [{ searchId: '1', searchType: '3', searchValue }] })
/**
 * The `searchId` is fixed at '1'; the removal test below uses that id to address this very
 * apartment.
 */
const flat = (personalAccount: string) => ({
  apartments: [{ searchId: '1', searchType: 'personalAccount', searchValue: { personalAccount } }],
})
/**
 * A refusal comes with status 200 and shows only in the body, unlike the faults with status 500,
 * which are failed requests. The tests expect different outcomes for the two.
 */
const refused = { status: 200, body: '{"result":false,"messages":["Банк против"]}' }
let sandbox: Sandbox

/**
 * A function, not a constant: the state must be read again after each action, or the checks would
 * look at an old snapshot.
 */
const searches = () => getState().charges.IP
const sets = () => getState().charges.UIN

/**
 * Plays the customer who agrees to a popup: waits until it has a text, checks the words if some
 * are given, closes it and then runs its success callback. Actions that hang on the popup go on
 * only after this.
 */
async function answerPopup(words = '') {
  await vi.waitFor(() => expect(getState().popup.text).toBeTruthy())
  // Taken before closing, because the id and the callback are still needed once the popup has left
  // the state.
  const { popup } = getState()
  // The text may be a single string or a list; wrapping and flattening lets both be searched as
  // one string.
  if (words) expect([popup.text].flat().join(' ')).toContain(words)
  popupActions.closePopup(popup.id ?? '')
  popup.onSuccess?.(popup)
}

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  sandbox.bank.documents.handling.delay = 10
  // The budget indicators are read straight from the store when the address for paying a bill is
  // built, so they have to be loaded beforehand.
  await fetchData([dataIds.CONFIGS, dataIds.USER, dataIds.BUDGET_INDICATORS])
  omniChannel.startListening()
})
// Without this, the listener of one test would still be running when the next one signs in.
afterEach(() => omniChannel.stopListening())

describe('by a number', () => {
  test('a full search continues with the taxes, but not after a failed request', async () => {
    expect(await uinChargesActions.fetchChargesFull(tax)).toMatchObject([{ chargeType: 'TAXES' }])
    // The number belongs to a tax, yet the failure at the fines ends the search, so the result is
    // an empty list with `error` set. An empty list alone would look like a number without
    // charges.
    sandbox.faults.add({ path: 'PENALTY', status: 500 })
    expect(await uinChargesActions.fetchChargesFull(tax)).toEqual([])
    expect(sets().searchRequisitesResult).toMatchObject({ error: true, items: [] })
  })

  test('a tax is found although the register of fines refuses its number', async () => {
    // The same path as in the failure above, but a refusal this time, and the search does go on to
    // the taxes.
    sandbox.faults.add({ path: 'PENALTY', ...refused })
    expect(await uinChargesActions.fetchChargesFull(tax)).toMatchObject([{ chargeType: 'TAXES' }])
  })

  test('a greeting beside the found charges refuses nothing', async () => {
    // The messages are added to an otherwise successful answer. Here they must not count as a
    // refusal, whereas the city charges further down are refused by messages alone.
    changeAnswers(`PENALTY?supplierBillId=${fine}`, answer => ({ ...answer, messages: ['Скидка действует 20 дней'] }))
    expect(await uinChargesActions.fetchChargesII(fine, 'PENALTY')).toMatchObject([{ supplierBillId: fine }])
  })

  test('a late answer is dropped, and the words of a refusal are kept', async () => {
    sandbox.faults.add({ path: 'PENALTY', delay: 60, times: 1 })
    // The delay applies once and hits the request for `fine`, so the second number is answered
    // first. Were the late answer accepted, the items would hold the fine instead of being empty.
    await Promise.all([fine, '0'.repeat(20)].map(uin => uinChargesActions.fetchChargesII(uin, 'PENALTY')))
    const { items, outputMessages } = sets().searchRequisitesResultII
    expect([items, outputMessages?.[0]]).toEqual([[], 'Реестр временно недоступен.'])
  })

  test('a listed charge can still be paid after another one was asked for again', async () => {
    await uinChargesActions.fetchChargesII(fine, 'PENALTY')
    await uinChargesActions.fetchCharges(otherFine, 'PENALTY')
    // The selector joins the results of both searches, with the one from `fetchCharges` in front.
    // Dropping either would leave a charge on the screen that can't be found for paying.
    expect(chargesSelectors.charges(getState()).map(charge => charge.supplierBillId)).toEqual([otherFine, fine])
  })

  test('the copy that the window shows is paid, not that of an earlier search', async () => {
    const [older] = await uinChargesActions.fetchChargesII(fine, 'PENALTY')
    const shown = { ...older, fpsCheckCode: 'newer' }
    uinChargesActions.prefer(shown)
    // Both copies share an id and `find` takes the first match, so the preferred copy must come
    // ahead of the older one or replace it.
    expect(chargesSelectors.charges(getState()).find(({ id }) => id === older?.id)).toEqual(shown)
  })

  test('what is typed stays one parameter', async () => {
    // Put into the query unescaped, the text would split at the ampersand and the fine would be
    // found. The empty list shows that the whole text was sent as the number.
    expect(await uinChargesActions.fetchChargesII(`${fine}&x=1`, 'PENALTY')).toEqual([])
  })
})

test('what another device pays is marked in the open lists, which keep their place', async () => {
  await uinChargesActions.fetchChargesII(fine, 'PENALTY')
  await actions.fetchCharges('housing', flat('75АВ123456'))
  requisitesActions.setPlace({ kind: 'housing', place: { pageOffset: 5 } })
  const bill = searches().housing.searchRequisitesResult.items[0]?.payDocId ?? ''
  // Written directly into the bank's register, so the store learns of these payments only by
  // reading the lists anew.
  for (const number of [fine, bill]) registerOf(sandbox.bank).payments.set(number, 'elsewhere')
  await Promise.all([uinChargesActions.readAnew(), actions.readAnew('housing')])
  expect(sets().searchRequisitesResultII.items).toMatchObject([{ isPaid: true }])
  const { items, pageOffset } = searches().housing.searchRequisitesResult
  expect([items.filter(isBeingPaid).map(({ payDocId }) => payDocId), pageOffset]).toEqual([[bill], 5])

  // A failed rereading must leave the list as it was: the seven bills stay instead of giving way
  // to an empty result.
  sandbox.faults.add({ path: 'uCharges/search', status: 500 })
  await actions.readAnew('housing')
  expect(searches().housing.searchRequisitesResult.items).toHaveLength(7)
})

describe('by requisites', () => {
  test('saved ones are searched at once on a later visit, which keeps the place in the list', async () => {
    await actions.saveRequisites('housing', flat('75АВ123456'))
    expect(getState().popup.text).toBeFalsy()
    await actions.fetchInitialCharges('housing')
    // The place is set between two initial loads. The second must keep it, while the new search
    // below resets the text to '' and the offset to 0. All seven items remain although a search
    // text is set, so the stored list isn't narrowed by it.
    requisitesActions.setPlace({ kind: 'housing', place: { searchText: 'наём', pageOffset: 5 } })
    await actions.fetchInitialCharges('housing')
    expect(searches().housing.searchRequisitesResult).toMatchObject({ items: { length: 7 }, pageOffset: 5 })
    await actions.fetchCharges('housing', flat('75АВ654321'))
    expect(searches().housing.searchRequisitesResult).toMatchObject({ items: [], searchText: '', pageOffset: 0 })
    expect(searches().fines.searchRequisitesResult.initialized).toBe(false)
  })

  test('only the answer to the newest search counts', async () => {
    sandbox.faults.add({ path: 'search', delay: 60, times: 1 })
    // The first number gets the delayed answer and is overtaken by the second, whose single fine
    // must remain.
    await Promise.all(['77АВ123456', '9912345678'].map(number => actions.fetchCharges('fines', licence(number))))
    expect(searches().fines.searchRequisitesResult.items).toHaveLength(1)
  })

  test('a refused change is told in the words of the bank and changes nothing', async () => {
    await actions.saveRequisites('fines', licence('77АВ123456'))
    sandbox.faults.add({ path: 'requisites', ...refused })
    // The fault has no limit on its uses, so it refuses both changes. After each one the saved
    // licence is still there and `updating` is false again, which lets the customer retry.
    for (const change of [
      () => actions.saveRequisites('fines', licence('9912345678')),
      () => actions.removeRequisites('fines'),
    ]) {
      await change()
      await answerPopup('Банк против')
      expect(searches().fines).toMatchObject({
        requisites: licence('77АВ123456'),
        requisitesResult: { updating: false },
      })
    }
  })

  test('after a removal the form shows the last search again, and its last house is only emptied', async () => {
    await actions.fetchCharges('housing', flat('75АВ654321'))
    await actions.saveRequisites('housing', flat('75АВ123456'))
    await actions.removeRequisites('housing')
    // The account searched last ends in 654321 and the saved one in 123456. Removing the saved one
    // brings back the former, not the one just removed.
    expect(searches().housing).toMatchObject({ requisites: undefined, tempSearchRequisites: flat('75АВ654321') })
    // The only apartment isn't deleted: its entry keeps the id but loses the type and the account,
    // so the form still has a row to fill in.
    housingActions.removeRequisite('1')
    expect(searches().housing.tempSearchRequisites).toEqual({ apartments: [{ searchId: '1', searchValue: {} }] })
  })

  test('a masked number comes back from the bank with its stars, into the form of the taxes only', async () => {
    const esia = { lastName: 'Орлов', firstName: 'Павел', docType: 'FOREIGN_CITIZEN', docSerial: 'AB12345' }
    await actions.saveRequisites('taxes', { esia: { ...esia, insuranceNumber: '***-***-*** 40' } })
    // Clears what the form holds, so the values checked below can only come from the load.
    taxpayerForm.reset()
    await actions.fetchInitialCharges('taxes')
    // Loading the fines afterwards must not overwrite the form that the taxes have just filled.
    await actions.fetchInitialCharges('fines')
    expect(taxpayerForm.values()).toMatchObject({ ...esia, insuranceNumber: '***-***-*** 40' })
    // Changing the document type also fits the serial to it: 'AB12345' loses its letters and is
    // cut to four digits, '1234'.
    taxpayerForm.change('docType', 'PASSPORT')
    expect(taxpayerForm.values().docSerial).toBe('1234')
  })

  test('a subscription is asked for once, and moves its switch only after the code and the alert', async () => {
    const askedForCode = () => vi.waitUntil(() => getState().confirmation.visible && getState().confirmation)
    // Two calls at the same moment, as from a double click, must lead to one confirmation at the
    // bank. Giving up then settles both promises.
    const cancelled = Promise.all([actions.subscribeCharges('fines'), actions.subscribeCharges('fines')])
    const first = await askedForCode()
    expect(sandbox.bank.confirmations.size).toBe(1)
    confirmSteps.giveUp(first.params, first.response)
    await cancelled
    expect(searches().fines).toMatchObject({ subscription: undefined, subscriptionResult: { subscribing: false } })

    const signed = actions.subscribeCharges('fines')
    const { params, response } = await askedForCode()
    confirmSteps.confirmSms({ confirmToken: response?.confirm?.confirmToken, value: '1234' }, params)
    await vi.waitUntil(() => getState().popup.text)
    // The code has been accepted, but the alert is still open, so the switch must not have moved
    // yet.
    expect(searches().fines.subscription).toBeUndefined()
    await answerPopup()
    await signed
    expect(searches().fines.subscription).toBe(true)
  })
})

test('settings that have failed are asked for again, and a refused save keeps what was there', async () => {
  // The first load and the save use up the two refusals, so the last load gets the real settings.
  sandbox.faults.add({ path: 'settings', ...refused, times: 2 })
  await gisGmpSettingsActions.load()
  expect(getState().GISGMPConfigurations.status).toBe(fetchStatuses.FETCH_ERROR)
  await gisGmpSettingsActions.save([{ id: '3' }])
  await answerPopup('Банк против')
  expect(getState().GISGMPConfigurations.data.savedParameters).toEqual([])
  await gisGmpSettingsActions.load()
  expect(getState().GISGMPConfigurations.data.uinLength).toEqual([20, 25])
})

test('the city keeps a search without its empty fields, and a refusal empties the list', async () => {
  await fetchFsgRequisites()
  // Takes the first and the third search type and skips the second; the defaults only satisfy the
  // type checker if the list is shorter.
  const [address = { id: '' }, , card = { id: '' }] = getState().charges.FSG.requisites
  // The trailing space of the street is trimmed, and the empty apartment comes back as
  // `undefined`, as the values read again below show. That second reading must leave the six
  // charges in place.
  await searchFsgCharges({ City: 'Новосибирск', Street: 'Ленина ', House: '5', Apartment: '' }, address)
  expect(getState().charges.FSG.charges).toHaveLength(6)
  await fetchFsgRequisites()
  const { requisites, charges } = getState().charges.FSG
  expect(requisites[0]?.requisites?.map(({ value }) => value)).toEqual(['Новосибирск', 'Ленина', '5', undefined])
  expect(charges).toHaveLength(6)
  await searchFsgCharges({ CityCardPAN: '9990005400177', CityCardPIN: '0000' }, card)
  expect(getState().charges.FSG).toMatchObject({ charges: [], chargesResult: { outputMessages: [/Код доступа/] } })
})

test.each(['requisites', 'charges'])('the city refuses by its `messages` alone at %s', async path => {
  await fetchFsgRequisites()
  const [address = { id: '' }] = getState().charges.FSG.requisites
  const values = { City: 'Новосибирск', Street: 'Ленина', House: '5' }
  // A successful search comes first, so the list has charges that the refusal must clear. The
  // refusing answer even carries a list entry, which must not be shown.
  await searchFsgCharges(values, address)
  sandbox.faults.add({
    path: `v1/fsg/${path}`,
    status: 200,
    body: '{"list":[{"id":"1"}],"messages":["Дом не найден"]}',
  })
  await searchFsgCharges(values, address)
  expect(getState().charges.FSG).toMatchObject({ charges: [], chargesResult: { outputMessages: ['Дом не найден'] } })
})

describe('accruals of the tax service', () => {
  const taxes = () => getState().taxes

  test('a failed load is no empty list, and a page that has become empty gives way to the first', async () => {
    sandbox.faults.add({ path: 'v1/taxes', status: 500, times: 1 })
    await taxesActions.loadTaxes()
    expect(taxes().status).toBe(fetchStatuses.FETCH_ERROR)
    await taxesActions.loadTaxes()
    // One accrual is removed and ten remain, at indexes 0 to 9. An offset of 10 then points past
    // the end and has to fall back to 0. Setting a search text by itself leaves the offset alone.
    taxesSlice.setPageOffset(10)
    taxesSlice.setSearchText('на')
    expect(taxes().pageOffset).toBe(10)
    void taxesActions.removeTax({ id: 5011 })
    await answerPopup()
    await vi.waitFor(() => expect(taxes()).toMatchObject({ taxesList: { length: 10 }, pageOffset: 0 }))
  })

  test('a refused removal is told, and a request id cannot leave its place in the path', async () => {
    sandbox.faults.add({ path: 'v1/taxes/5001', ...refused })
    const removal = taxesActions.removeTax({ id: 5001 })
    // Two popups follow each other: this one asks for consent, and only after it is the request
    // sent and the refusal told.
    await answerPopup()
    await removal
    await answerPopup('Банк против')
    taxesActions.noteLeaving()
    // Unescaped, the dots would lead the request to another path of the bank. The popup shows that
    // the text was treated as an unknown id.
    await taxesActions.saveNewItem('../eggCharges/settings')
    await answerPopup('не знает такого запроса')
  })
})

describe('paying', () => {
  const from = 'account-6605'
  // Read from the wallet in the sandbox, not from the store, so the difference is the money that
  // has really moved.
  const balance = () => restOf(needWallet(sandbox.bank, customerAt(sandbox).customer, from))

  // Fills the page from the address and starts the payment without awaiting it, since that would
  // block before `sign` can confirm. Typed values are spread last and so replace those of the
  // form.
  async function send(page: PaymentPage, search: string, typed = {}) {
    const start = startOf(page, search)
    await fillPayment(page, start, () => true)
    void sendPayment(page, start, { ...page.form.values(), from, ...typed })
  }
  async function sign() {
    const { params, response } = await signByCode()
    await confirmSteps.confirmSuccess(params, response)
  }

  test.each([
    [fine, '500.00'],
    [tax, '2400.00'],
  ])('%s takes %s, and only once', async (uin, sum) => {
    const before = balance()
    const [charge] = await uinChargesActions.fetchChargesFull(uin)
    await send(paymentBudget, `?chargeId=${charge?.id}`)
    await sign()
    expect(subtractAmounts(before, balance())).toBe(sum)
    expect(await uinChargesActions.fetchChargesFull(uin)).toMatchObject([{ isPaid: true }])
    // Sent again with the id from the first search and not signed: the attempt must end in a popup
    // instead of a second withdrawal.
    await send(paymentBudget, `?chargeId=${charge?.id}`)
    await answerPopup('уже оплачено')
  })

  test('after the payment of a part the rest is due', async () => {
    const [charge] = await uinChargesActions.fetchChargesFull(fine)
    // The fine is 500.00 in the table above, so paying 100 leaves 400.00 and the charge must not
    // count as paid.
    await send(paymentBudget, `?chargeId=${charge?.id}`, { amount: '100' })
    await sign()
    expect(await uinChargesActions.fetchChargesFull(fine)).toMatchObject([{ isPaid: false, amountToPay: '400.00' }])
  })

  test.each([
    [0, '/paymentLegal', paymentLegal],
    [1, '/paymentBudget', paymentBudget],
    [2, '/paymentIndividual', paymentIndividual],
  ] as const)('bill %i is paid on %s and marked', async (place, pathname, page) => {
    // Searches again on each call, so the second call sees the bill as the bank holds it after the
    // payment.
    const find = async () => {
      await actions.fetchCharges('housing', flat('75АВ123456'))
      return searches().housing.searchRequisitesResult.items[place]
    }
    // Without an address for paying, both parts are `undefined` and the check of the path fails
    // plainly.
    const [address, search] =
      getPaymentUrl(await find(), selectData(dataIds.BUDGET_INDICATORS)(getState()))?.split('?') ?? []
    expect(address).toBe(pathname)
    // The one code that a payment to the budget needs and a bill doesn't decide.
    await send(page, `?${search}`, { field101: '24' })
    await sign()
    expect((await find())?.payDocuments).toHaveLength(1)
  })
})
