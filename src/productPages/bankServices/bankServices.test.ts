/*
 * Checks bank services from the catalogue to the signed request, against a sandbox that plays the
 * bank. A new sandbox is signed in before each test, and the data that the form needs is fetched
 * up front. Most tests open a service by its id, which puts its details in the store, and then
 * look at the order built from that state or submit it and sign by code. Faults added to the
 * sandbox stand for refusals and slow answers.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { shownText } from '@test/shownText'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { resultOf } from '@/history/result/result'
import { loadAllTexts } from '@/i18n/dictionary'
import type { ProductRecord } from '@/products/productRecords'
import { deliveryData } from '../delivery/deliverySelectors'
import { servicesOfKind, servicesOfProduct } from './bankServiceSelectors'
import { openBankService, submitRequest } from './request/bankServiceRequest'
import { firstValues, serviceOrder } from './request/serviceOrder'

let sandbox: Sandbox

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  sandbox.bank.documents.handling.delay = 10
  // A wait of two seconds keeps the case in which no document arrives short.
  Object.assign(sandbox.bank.configs.bankServices ?? {}, { documentRequestTimeout: 2 })
  omniChannel.startListening()
  await fetchData([dataIds.CONFIGS, dataIds.USER, dataIds.USER_INFO, dataIds.COUNTRIES, ...deliveryData])
})
afterEach(() => omniChannel.stopListening())

/**
 * Nothing aborts this signal, so the opening runs to its end. The test about two services needs an
 * abort and makes its own controller.
 */
const open = (id: string) => openBankService(id, new AbortController().signal)
/** The order as it is sent in JSON. */
const orderOf = (id: string, values: object) =>
  JSON.parse(JSON.stringify(serviceOrder(getState(), id, { ...firstValues(getState(), 'account-6605'), ...values })))

test('the catalogue is sorted by priority and name, and a window shows only the services for its product', () => {
  const services = [
    { id: 'c', name: 'В', priority: 2, forCard: true, clientView: true },
    { id: 'b', name: 'Б', priority: 2, forCard: true },
    { id: 'a', name: 'Я', priority: 1, forAccount: true, clientView: true },
    { id: 'd', name: 'Г', priority: 3, forCard: true, clientView: true },
  ]
  const ids = (list: readonly { readonly id: string }[]) => list.map(({ id }) => id).join('')
  // "card" drops a, which is for accounts. "nothing" is an unknown kind, so all four remain: a has
  // priority 1, b and c share 2 and go by name, d has 3.
  expect(['card', 'nothing'].map(kind => ids(servicesOfKind(services, kind)))).toEqual(['bcd', 'abcd'])
  // The card allows a, b and c. Of these a isn't for cards and b lacks `clientView`, while d fits
  // but isn't allowed, so c is left.
  const card: ProductRecord = { id: '1', entityType: 'CARD', allowedBankServices: services.slice(0, 3) }
  expect(ids(servicesOfProduct(services, card))).toBe('c')
})

test("the service's own fields are sent in the bank's format, and only in `fieldValues`", async () => {
  await open('501')
  // `answer` isn't among the values passed, yet the order must contain it. The chosen papers are
  // joined by a tab, and the day becomes a full ISO time.
  const order = orderOf('501', { day: '2026-03-01 00:00:00', papers: ['1', '3'], sum: '10' })
  expect(order.fieldValues).toEqual({ day: '2026-03-01T00:00:00.000Z', papers: '1\t3', sum: '10', answer: '1' })
  expect(Object.keys(order)).not.toEqual(expect.arrayContaining(['day']))
  expect(order.delivery).toBeUndefined()
})

const courier = { zipCourier: '101000', addressCourier: 'Мясницкая, 1', phone: '+7 (900) 123-45-67', fax: '' }

// The last column is the expected address: undefined for none at all, null for one sent as null,
// otherwise the fields that it must at least contain. In the courier's case "+7 (900) 123-45-67"
// turns into "9001234567" and the empty fax into null.
test.each([
  ['1', {}, undefined],
  ['2', {}, { email: 'anna@mail.example' }],
  ['4', courier, { countryCode: '643', zip: '101000', phone: '9001234567', fax: null }],
  ['4', { ...courier, countryCode: '' }, null],
  ['5', {}, { countryCode: '643', zip: '125315', city: 'Москва', address: 'Ленинградский пр-т, д. 74, кв. 118' }],
])('delivery %s', async (typeId, values, address) => {
  await open('502')
  const { delivery, commission } = orderOf('502', { selectedDeliveryType: typeId, ...values })
  expect(delivery).toEqual({ typeId, address: address && expect.objectContaining(address) })
  expect(commission).toEqual({ amount: 150, currency: 'RUR' })
})

test('a service whose details the bank refuses is an error, not a link', async () => {
  // The status is 200, so the request itself succeeds. The error has to come from `result` being
  // false in the body.
  sandbox.faults.add({ path: 'bankServices/502', status: 200, body: '{"result":false}' })
  await open('502')
  expect(getState().bankServiceDetails.state).toBe(dataIds.FETCH_ERROR)
})

test('the fee of one service is not shown for the next one', async () => {
  // The delay applies once, so it slows the fee of 502 and not that of 503. The late fee would
  // then arrive after the second service has been opened.
  sandbox.faults.add({ path: 'application/commission', delay: 80, times: 1 })
  const left = new AbortController()
  const first = openBankService('502', left.signal)
  // Leaving before the details of 502 are in the store would not test the late fee, so the abort
  // waits for them.
  await expect.poll(() => getState().bankServiceDetails.id).toBe('502')
  left.abort()
  await Promise.all([open('503'), first])
  expect(getState().bankServiceDetails).toMatchObject({ id: '503', commission: { maxAmount: 0 } })
})

test.each([
  ['503', 'account-6605', 'Документ готов', true],
  ['504', 'account-6605', 'Заявление принято, но документ сформировать не удалось', false],
  ['505', 'deposit-1520', 'Документ принят на обработку', false],
])('the result of service %s tells whether its document is ready', async (id, productId, text, hasDocument) => {
  await open(id)
  // The submission isn't awaited, because it is `signByCode` that carries the confirmation through
  // and gives the response.
  void submitRequest(id, { productId })
  const { params, response } = await signByCode()
  expect(shownText(params?.successText)).toBe(text)
  // Service 505 has no document either, but its request is still being handled, so it counts as a
  // success. Just 504, whose document failed, is partly done.
  expect(resultOf({ ...getState().confirmation, params, response }).outcome).toBe(id === '504' ? 'partly' : 'success')
  expect(response?.model?.document !== undefined).toBe(hasDocument)
})

test('a country is signed by its name', async () => {
  await open('501')
  // `land` holds the country's id, and the signed model must show the name that belongs to it.
  void submitRequest('501', {
    productId: 'card-4417',
    day: '2026-03-01 00:00:00',
    sum: '10',
    reason: '1',
    land: '643',
  } as object)
  const { response } = await signByCode()
  expect(JSON.stringify(response?.model)).toContain('"valueLabel":"Россия"')
})
