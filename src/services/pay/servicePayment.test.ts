import type { Sandbox } from '@sandbox/createSandbox'
import { operationsOf } from '@sandbox/history/ledger'
import { findWallet, restOf } from '@sandbox/products/balances'
import { customerAt } from '@test/atSandbox'
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeAll, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { subtractAmounts } from '@/core/money'
import { omniChannel } from '@/core/omni/omniChannel'
import { omniStateSync } from '@/core/omni/omniStateSync'
import { omniSync } from '@/core/omni/omniSync'
import { appStore, getState } from '@/core/store/store'
import { autoPaymentActions } from '@/history/schedule/autoPaymentActions'
import { loadAllTexts } from '@/i18n/dictionary'
import { popupActions } from '@/platform/dialogs/popupSlice'
import { autoPaymentForm, autoPaymentOptions } from '../auto/autoPaymentForm'
import { serviceCommissionPoll } from '../form/commissionPoll'
import { closeForm, initialize } from '../form/loadForm'
import { draftEvents, serviceDraft } from '../form/serviceForm'
import {
  type ServiceEntry,
  selectCurrentFields,
  selectOpenForm,
  servicePaymentActions,
} from '../form/servicePaymentSlice'
import { payAction } from './payAction'
import { setFavourite } from './serviceLinks'
import { newTemplate, updateTemplate } from './serviceTemplates'
import { backAction, buttonAction } from './steps'

const phone = '4102'
const rent = '4103'
const power = '4104'
const closed = '4109'
const policy = '4110'
const card = 'card-4417'
const stepPath = 'v1/transfers/service'
let sandbox: Sandbox

const form = () => selectOpenForm(getState())
const shownIds = () => selectCurrentFields(getState()).map(({ id }) => id)
const anna = () => customerAt(sandbox).customer
const saved = () =>
  JSON.stringify([...sandbox.bank.storeOf('1001').values].filter(([key]) => key.includes('ServicePayment')))
/** With its quotes: the marks beside it may hold the same digits. */
const asSaved = (amount: string) => String.raw`\"${amount}\"`

function enter(values: Readonly<Record<string, unknown>>) {
  draftEvents.onInputCapture()
  for (const [id, value] of Object.entries(values)) servicePaymentActions.changeValue({ id, value })
}

async function readAlert(words: string) {
  await vi.waitFor(() => expect([getState().popup.text].flat().join(' ')).toContain(words))
  const { popup } = getState()
  popupActions.closePopup(popup.id ?? '')
  popup.onSuccess?.(popup)
}

/** Returns a function that ends it. */
function cutLine() {
  const online = fetch
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  return () => {
    vi.stubGlobal('fetch', online)
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true)
  }
}

async function askedForCode() {
  await vi.waitFor(() => expect(getState().confirmation.response?.type).toBe('sms'))
  return getState().confirmation
}

async function sign() {
  const { params, response } = await askedForCode()
  confirmSteps.confirmSms({ confirmToken: response?.confirm?.confirmToken, value: '1234' }, params)
  await vi.waitFor(() => expect(getState().confirmation.params?.status).toBe('processed'))
}

async function fillPhone() {
  await initialize({ serviceId: phone })
  enter({ __from: card, phone: '8(900)555-01-01', amount: '300' })
}

async function reachReadings(account = '7001448215') {
  await initialize({ serviceId: rent })
  enter({ __from: card, account, __offer_switcher: true })
  void payAction()
  await vi.waitFor(() => expect(form().stepFields.length > 1 || getState().popup.text).toBeTruthy())
  await vi.waitFor(() => expect(getState().confirmation.operationInProgress).toBe(false))
}

async function reachSum() {
  await reachReadings()
  enter({ coldWater: '220', hotWater: '135' })
  await payAction()
}

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  sandbox.bank.documents.handling.delay = 10
  await fetchData([dataIds.CONFIGS])
  omniChannel.startListening()
})
afterEach(() => omniChannel.stopListening())

describe('the steps of a form', () => {
  test('lead forth and back to a payment whose sum and fee leave the card', async () => {
    const rest = () => restOf(findWallet(sandbox.bank, anna(), card) ?? expect.fail())
    const before = rest()
    await reachSum()
    expect(form().values.amount).toBe('6620.33')

    await Promise.all([backAction(), backAction()])
    expect([form().stepFields.length, form().values.coldWater]).toEqual([2, '220'])
    await Promise.all([buttonAction('average'), buttonAction('average')])
    expect([form().stepFields.length, form().values.coldWater]).toEqual([2, '222'])
    await payAction()
    expect(form().values.amount).toBe('6720.33')

    void payAction()
    await sign()
    expect(subtractAmounts(before, rest())).toBe('6787.53')
    expect(operationsOf(sandbox.bank, anna())[0]).toMatchObject({ serviceId: rent, commissionAmount: '67.20' })
    expect(form().values).toEqual({})
  })

  test('start again after a refusal, with what was typed, and stay after a cancelled code', async () => {
    await reachReadings('7001448216')
    servicePaymentActions.setNewTemplateName('Дача')
    servicePaymentActions.setFrequent(true)
    const { confirmToken } = form()
    await readAlert('Лицевой счет не найден')
    await vi.waitFor(() => expect(form().confirmToken ?? confirmToken).not.toBe(confirmToken))
    expect(form()).toMatchObject({
      newTemplateName: 'Дача',
      frequent: true,
      values: { account: '7001448216', __from: card },
    })

    await reachSum()
    void payAction()
    const { params, response } = await askedForCode()
    confirmSteps.giveUp(params, response)
    await vi.waitFor(() => expect(form().payInProgress).toBe(false))
    expect([shownIds().includes('amount'), form().values.amount]).toEqual([true, '6620.33'])
    void payAction()
    await sign()
  })

  test('stay as they are without a line, and go on with the same button', async () => {
    const noLine = 'Нет связи с банком'
    await reachReadings()
    enter({ coldWater: '220', hotWater: '135' })
    const readings = form()
    for (const tap of [payAction, () => buttonAction('average'), backAction]) {
      const reconnect = cutLine()
      void tap()
      await readAlert(noLine)
      await vi.waitFor(() => expect(form().payInProgress).toBe(false))
      reconnect()
      expect(form()).toMatchObject({ stepFields: readings.stepFields, values: readings.values })
    }
    await payAction()
    expect(form().values.amount).toBe('6620.33')
    for (const tap of [payAction, backAction]) {
      const reconnect = cutLine()
      void tap()
      await readAlert(noLine)
      await vi.waitFor(() => expect(form().payInProgress).toBe(false))
      reconnect()
      expect(form().stepFields).toHaveLength(3)
    }
    void payAction()
    await sign()
  })

  test.each([
    ['an action button', () => buttonAction('average')],
    ['Pay', () => payAction()],
  ])('of one form do not join the next when the answer to %s is late', async (_, tap) => {
    await reachReadings()
    enter({ coldWater: '220', hotWater: '135' })
    sandbox.faults.add({ path: stepPath, delay: 300, times: 1 })
    const late = tap()
    await new Promise(resolve => setTimeout(resolve, 50))
    await initialize({ serviceId: phone })
    await late
    expect([form().stepFields.length, shownIds().includes('phone')]).toEqual([1, true])
  })

  test.each<[string, Readonly<Record<string, unknown>>, string]>([
    [phone, { phone: '8(900)555-01-01', amount: '5' }, 'amount'],
    [phone, { phone: '8(900)555', amount: '50' }, 'phone'],
    [rent, { account: '7001448215' }, '__offer_switcher'],
  ])('of %s are not sent with %o', async (serviceId, values, wrong) => {
    await initialize({ serviceId })
    enter({ __from: card, ...values })
    void payAction()
    await readAlert('Форма заполнена некорректно')
    expect(Object.keys(form().errors).filter(id => form().errors[id]?.length)).toEqual([wrong])
  })

  test('are none where the provider takes no payments, or the invoice is being paid', async () => {
    await initialize({ serviceId: closed })
    expect(form()).toMatchObject({ notAvailableForPay: true, refusal: undefined })
    await initialize({ serviceId: '4124', invoiceId: '841003' })
    expect(form()).toMatchObject({ notAvailableForPay: true, refusal: 'Счет уже оплачивается' })
  })
})

test.each<[string, ServiceEntry, object]>([
  [
    'a template',
    { serviceId: phone, templateId: '700004' },
    { phone: '8(900)555-42-17', amount: '500.00', __from: card },
  ],
  [
    'a template, but for the given source',
    { serviceId: '4101', templateId: '700005', sourceId: 'account-6605' },
    { contract: '55-020977', __from: 'account-6605' },
  ],
  [
    'a code',
    { serviceId: power, qrData: { sum: 150, params: { PERSACC: '1234567890' } } },
    { account: '1234567890', amount: '150' },
  ],
  ['a sum with an exponent', { serviceId: power, qrData: { sum: '5E+2' } }, { amount: '500' }],
  [
    'an automatic payment',
    { serviceId: phone, changeId: '810001', autoPayment: true },
    { phone: '8(900)555-01-01', amount: '500.00', __from: card },
  ],
])('a form is filled from %s', async (_, entry, values) => {
  await initialize(entry)
  expect(form().values).toMatchObject(values)
})

test('a provider who was paid before is opened with the account, but without the sum', async () => {
  await initialize({ serviceId: rent })
  await vi.waitFor(() => expect(form().values).toMatchObject({ account: '7001448215' }))
  await initialize({ serviceId: phone })
  await vi.waitFor(() => expect(form().values).toMatchObject({ phone: '8(900)555-42-17' }))
  expect(form().values.amount).toBeFalsy()
})

test.each([
  [false, '7001448215'],
  [true, '7001448216'],
])('a form does not wait for the payment before it: begun meanwhile (%s), it holds %s', async (isBegun, account) => {
  sandbox.faults.add({ path: 'v1/operations', delay: 300 })
  await initialize({ serviceId: rent })
  expect([shownIds().includes('account'), form().values.account]).toEqual([true, undefined])
  if (isBegun) enter({ account })
  await new Promise(resolve => setTimeout(resolve, 500))
  expect(form().values.account).toBe(account)
})

test('a past payment is repeated from the main product, and an automatic one keeps its own', async () => {
  const past = operationsOf(sandbox.bank, anna()).find(({ serviceId }) => serviceId === phone)
  await apiClient.put('v1/mainproduct', { data: { productId: 'account-6605', entityType: 'account' } })
  await initialize({ serviceId: phone, paymentId: past?.id })
  expect(form().values).toMatchObject({ phone: '8(900)555-42-17', amount: '500.00', __from: 'account-6605' })
  await initialize({ serviceId: phone, changeId: '810001', autoPayment: true })
  expect(form().values.__from).toBe(card)
})

describe('the fee', () => {
  const fee = () => form().values.__commission
  const shows = (minAmount: string) => vi.waitFor(() => expect(fee()).toMatchObject({ minAmount }), 3000)

  test('follows the sum, comes back with it, and is asked again after a failure', async () => {
    await reachSum()
    onTestFinished(serviceCommissionPoll())
    await shows('66.20')
    enter({ amount: '' })
    expect(fee()).toEqual({})
    enter({ amount: '6620.33' })
    await shows('66.20')

    sandbox.faults.add({ path: `${stepPath}/commission`, status: 500, times: 1 })
    enter({ amount: '1000' })
    await vi.waitFor(() => expect(fee()).toEqual({}), 3000)
    enter({ amount: '2000' })
    await shows('20.00')
  })
})

describe("the customer's other devices", () => {
  beforeEach(async () => {
    sandbox.bank.configs.omni = { dataSynchronizationInterval: 0.01, dataSynchronizationType: ['STORECHANGE'] }
    await fetchData([{ id: dataIds.CONFIGS, forced: true }])
    omniStateSync(appStore)
    await omniSync.init()
    omniSync.enable()
    return omniSync.disable
  })

  test('get a plain payment, and lose it before it is signed', async () => {
    await fillPhone()
    await vi.waitFor(() => expect(saved()).toContain(asSaved('300')))
    await initialize({ serviceId: phone, fsgChargeId: '1' })
    expect(form().values.amount).toBeUndefined()
    await initialize({ serviceId: phone })
    expect(form().values).toMatchObject({ phone: '8(900)555-01-01', amount: '300', __from: card })

    void payAction()
    await askedForCode()
    await vi.waitFor(() => expect(saved()).toContain(asSaved('300')))
    sandbox.faults.add({ path: 'v1/confirm/validate', afterwards: true, status: 500 })
    const { params, response } = getState().confirmation
    confirmSteps.confirmSms({ confirmToken: response?.confirm?.confirmToken, value: '1234' }, params)
    await readAlert('историю операций')
    closeForm()
    expect(saved()).not.toContain(asSaved('300'))
  })

  test('change the open form, unless it was changed here or the provider has answered it', async () => {
    await fillPhone()
    await vi.waitFor(() => expect(saved()).toContain(asSaved('300')))
    const store = sandbox.bank.storeOf('1001')
    const changeElsewhere = (amount: string) => {
      for (const [key, text] of store.values)
        if (key.includes('ServicePayment')) store.set(key, text.replace(/"amount":"\d+"/, `"amount":"${amount}"`))
    }
    const heard = () => new Promise(resolve => setTimeout(resolve, 300))
    changeElsewhere('450')
    await heard()
    expect(form().values.amount).toBe('300')

    closeForm()
    await initialize({ serviceId: phone })
    expect(form().values.amount).toBe('450')
    changeElsewhere('500')
    await vi.waitFor(() => expect(form().values.amount).toBe('500'))
    expect(form().values).toMatchObject({ phone: '8(900)555-01-01', __from: card })
    serviceDraft.hold(1)
    changeElsewhere('600')
    await heard()
    expect(form().values.amount).toBe('500')
  })

  test('get one draft for each provider, and none of a template', async () => {
    await fillPhone()
    await initialize({ serviceId: power })
    enter({ account: '1234567890', amount: '150' })
    await initialize({ serviceId: phone, templateId: '700004' })
    enter({ amount: '777' })
    await vi.waitFor(() => expect(saved()).toContain(asSaved('150')))
    expect(saved()).toContain(asSaved('300'))
    expect(saved()).not.toContain(asSaved('777'))

    await initialize({ serviceId: phone })
    expect(form().values).toMatchObject({ phone: '8(900)555-01-01', amount: '300' })
    void payAction()
    await sign()
    await initialize({ serviceId: phone })
    expect(form().values.amount).toBeFalsy()
    await initialize({ serviceId: power })
    expect(form().values).toMatchObject({ account: '1234567890', amount: '150' })
  })

  test('never get a password, nor does a template, though the provider does', async () => {
    await initialize({ serviceId: policy })
    const [country] = selectData(dataIds.COUNTRIES)(getState())
    enter({ __from: card, secret: 'qwerty', country: country?.code, start: '2027-03-05 00:00:00', amount: '900' })
    await vi.waitFor(() => expect(saved()).toContain(asSaved('900')))
    servicePaymentActions.setNewTemplateName('Полис')
    void newTemplate()
    await readAlert('Шаблон успешно сохранен')
    const template = await apiClient.get(`v1/templates/${form().pageData.templateId}`)
    expect(saved() + JSON.stringify(template)).not.toContain('qwerty')
    void payAction()
    await sign()

    await initialize(form().pageData)
    expect(form().values).toMatchObject({ start: '2027-03-05 00:00:00', country: country?.code })
  })
})

test('a template is changed, and is paid only where the bank allows it', async () => {
  const entry = { serviceId: phone, templateId: '700004' }
  await initialize(entry)
  enter({ amount: '700', __template_name: 'Миша' })
  void updateTemplate()
  await readAlert('Шаблон успешно изменен')
  sandbox.bank.userServices.TemplateBaseCreate = false
  await fetchData([{ id: dataIds.USER_SERVICES, forced: true }])
  await initialize(entry)
  expect(form().values).toMatchObject({ amount: '700', __template_name: 'Миша', phone: '8(900)555-42-17' })
  void payAction()
  await readAlert('из шаблона недоступна')
})

test('a favourite is marked in the list only when the bank has taken it', async () => {
  const isFavourite = () => selectData(dataIds.SERVICES)(getState()).find(({ id }) => id === power)?.isFavorite
  await fetchData([dataIds.SERVICES])
  sandbox.faults.add({ path: `v1/services/${power}/favorite`, status: 500, times: 1 })
  void setFavourite(power, true)
  await readAlert('не может быть добавлена')
  expect(isFavourite()).toBe(false)
  void setFavourite(power, true)
  await readAlert('Услуга добавлена в избранное.')
  expect(isFavourite()).toBe(true)
})

describe('an automatic payment', () => {
  async function listed(id: string) {
    await fetchData([{ id: dataIds.AUTOPAYMENTS, forced: true }])
    return selectData(dataIds.AUTOPAYMENTS)(getState()).find(one => one.id === id)?.autoPayment
  }

  test('is changed within its own limits, and no money moves', async () => {
    const before = findWallet(sandbox.bank, anna(), card)
    await initialize({ serviceId: phone, changeId: '810001', autoPayment: true })
    expect(selectCurrentFields(getState()).find(({ id }) => id === 'phone')?.readOnly).toBe(true)
    enter({ amount: '50' })
    expect(form().errors.amount).toEqual(['Значение не должно быть меньше 100\u00a0₽'])
    enter({ amount: '800' })
    autoPaymentForm.change('autoLimit', '1600')
    void payAction(autoPaymentOptions('810001'))
    expect((await askedForCode()).params?.title).toBe('Мой телефон (Изменение параметров автоплатежа)')
    await sign()
    const terms = { amount: '800.00', autoLimit: '1600.00', autoThresholdAmount: '50.00', autoPaymentState: 'ACTIVE' }
    await vi.waitFor(async () => expect(await listed('810001')).toMatchObject(terms))
    expect(findWallet(sandbox.bank, anna(), card)).toEqual(before)
  })

  test('is hidden only when the bank says so', async () => {
    await autoPaymentActions.hideProduct('810001')
    await readAlert('Скрыть можно только')
    await autoPaymentActions.hideProduct('810006')
    expect(await listed('810006')).toBeUndefined()
  })
})
