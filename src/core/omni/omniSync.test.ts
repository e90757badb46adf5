import { openSession } from '@sandbox/bank'
import type { Sandbox } from '@sandbox/createSandbox'
import { announce, endAllSessions } from '@sandbox/omni/crossChannel'
import { plugTestPorts } from '@test/ports'
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { updateData } from '@/core/data/fetchData'
import { formActions, selectForm } from '@/forms/state/formSlice'
import { routerHistory } from '@/platform/routerAdapter'
import { apiClient } from '../api/apiClient'
import { dataIds } from '../data/dataIds'
import { selectData } from '../data/dataSlice'
import { fetchData } from '../data/fetchData'
import { userActions } from '../session/appSlice'
import { sessionService } from '../session/sessionService'
import { localStore } from '../storage/localStore'
import { command } from '../store/slice'
import { appStore, dispatch, getState } from '../store/store'
import { omniActions } from './omniActions'
import { commonIds } from './omniConfig'
import { omniEvents } from './omniEvents'
import { omniStateSync } from './omniStateSync'
import { omniSync } from './omniSync'

const prefix = 'custom-tarvik-69.0-'
const nameOf = (path: string) => `O.COMMON:::${path}`
const transfer = 'PaymentMyselfPage'

let sandbox: Sandbox
const store = () => sandbox.bank.storeOf('1001')
const sent = (path: string) => JSON.parse(store().values.get(prefix + nameOf(path)) ?? 'null')
const type = (form: string, field: string, value: unknown) => formActions.change({ form, field, value })
const shown = (form = transfer) => selectForm(getState(), form)?.values

/** As another device of the customer does it. */
const changeElsewhere = (path: string, value: unknown) => store().set(prefix + nameOf(path), JSON.stringify(value))

const configure = (omni: object) => updateData(dataIds.CONFIGS, { omni })
const everyChange = { dataSynchronizationType: ['StoreChange'], dataSynchronizationInterval: 0.1 }

async function start(settings: object = {}) {
  configure({ ...everyChange, ...settings })
  const answers = vi.spyOn(store(), 'newsSince')
  await omniSync.init()
  await omniSync.syncSession()
  await vi.waitFor(() => expect(answers.mock.calls.length).toBeGreaterThan(1))
}

beforeEach(async () => {
  sandbox = await signInAtSandbox()
  omniStateSync(appStore)
})

afterEach(() => {
  omniSync.disable()
  userActions.userSignOut()
})

describe('what the customer types', () => {
  it('reaches the bank, and another device’s work reaches him', async () => {
    await start()
    type(transfer, 'amount', '100')
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage')).toMatchObject({ values: { amount: '100' } }))
    changeElsewhere('form.PaymentMyselfPage', { values: { amount: '1000', to: 'deposit' } })
    await vi.waitFor(() => expect(shown()).toEqual({ amount: '1000', to: 'deposit' }))
  })

  it('while another device works on the same form stays, and so does the other’s work', async () => {
    await start()
    type(transfer, 'amount', '100')
    type(transfer, 'description', 'чай')
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage')).toBeTruthy())
    type(transfer, 'amount', '200')
    dispatch(
      omniActions.receive({ [nameOf('form.PaymentMyselfPage')]: { values: { amount: '100', description: 'сахар' } } }),
    )
    expect(shown()).toMatchObject({ amount: '200', description: 'сахар' })
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage').values).toEqual(shown()))
  })

  it('is sent once the connection is back, and once only', async () => {
    await start()
    const requests = vi.spyOn(store(), 'set')
    vi.useFakeTimers({ shouldAdvanceTime: true })
    sandbox.faults.add({ path: 'setList', status: 502, times: 2 })
    type(transfer, 'amount', '100')
    await vi.advanceTimersByTimeAsync(30_000)
    const changes = requests.mock.calls.filter(([key]) => key.endsWith(transfer))
    expect(changes.map(([, text]) => JSON.parse(text).values.amount)).toEqual(['100'])
    vi.useRealTimers()
  })

  it('and the bank has not got yet outlives a look at another page', async () => {
    await start({ dataSynchronizationInterval: 60 })
    await vi.waitFor(() => expect(getState().omni.state).toEqual({}))
    type(transfer, 'from', 'card-1')
    type(transfer, 'amount', '200')
    omniSync.sync('form.PaymentMyselfPage', false)
    type(transfer, 'from', '')
    await omniSync.getPath('form.PaymentMyselfPage', { force: true })
    expect(shown()).toMatchObject({ from: 'card-1', amount: '200' })
    changeElsewhere('form.PaymentMyselfPage', { values: { amount: '100', to: 'deposit' } })
    type(transfer, 'from', '')
    await omniSync.getPath('form.PaymentMyselfPage', { force: true })
    expect(shown()).toMatchObject({ from: 'card-1', amount: '200', to: 'deposit' })
  })

  it('is sent at once when the client leaves the screen', async () => {
    await start({ dataSynchronizationInterval: 60 })
    await vi.waitFor(() => expect(getState().omni.state).toEqual({}))
    type(transfer, 'amount', '200')
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
    document.dispatchEvent(new Event('visibilitychange'))
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage')).toMatchObject({ values: { amount: '200' } }))
  })

  it('counts only at the moments that the bank names', async () => {
    await start({ dataSynchronizationType: ['CLICK'] })
    type(transfer, 'amount', '100')
    omniEvents.keyPress()
    expect(getState().omni.state).not.toHaveProperty([nameOf('form.PaymentMyselfPage')])
    omniEvents.click()
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage')).toBeTruthy())
  })

  it('names the source only when it is not the main product', async () => {
    updateData(dataIds.USER, { mainProduct: { productId: 'card-1', entityType: 'card' } })
    await start()
    type(transfer, 'from', 'card-1')
    type(transfer, 'amount', '1')
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage').values.amount).toBe('1'))
    expect(sent('form.PaymentMyselfPage').values).not.toHaveProperty('from')
    changeElsewhere('form.PaymentMyselfPage', { values: { amount: '2' } })
    await vi.waitFor(() => expect(shown()).toEqual({ from: 'card-1', amount: '2' }))
    type(transfer, 'from', 'card-2')
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage').values.from).toBe('card-2'))
  })
})

it('no form and no open window of terms lets a secret out', async () => {
  const cardNumber = '2200 7007 1234 5676'
  const secrets = {
    csc: '739',
    cvv: '739',
    newPin: '7391',
    newPinConfirmation: '7391',
    password: 'Tarvik2026',
    codeWord: 'Мурка',
    toNumber: cardNumber.slice(0, -1),
    description: `на ${cardNumber.replaceAll(' ', '')}`,
  }
  const values = { ...secrets, amount: '100', answer: 'Барсик', 'card-1': { ...secrets, answer: 'Барсик' } }
  const terms = { params: { sensitiveData: secrets, pan: cardNumber }, data: { ...secrets, expiry: '12/29' } }
  await start()
  const forms = commonIds().flatMap(name => /form\.(\w+)/.exec(name)?.[1] ?? [])
  omniSync.sync(
    forms.map(form => `form.${form}`),
    true,
  )
  for (const form of forms) {
    formActions.registerFields({ form, fields: ['answer'], secretFields: ['answer', 'card-1.answer'] })
    for (const [field, value] of Object.entries(values)) type(form, field, value)
  }
  command<object>('PAYMENT_P2P.OPEN_INTERVALE_TERMS_MODAL')({ ...terms, response: { result: true, id: '1' } })
  await vi.waitFor(() =>
    expect([...store().values.keys()].filter(key => key.includes('form.'))).toHaveLength(forms.length),
  )
  const leaked = [...store().values.values()].join().match(/739|Tarvik2026|Мурка|Барсик|2200|12.29/)
  expect(leaked?.[0]).toBeUndefined()
  expect(sent('form.PaymentP2PPage')).toMatchObject({ values: { amount: '100' }, formData: {}, paymentParams: {} })
})

describe('the bank announces', () => {
  it('changed products, which are fetched anew', async () => {
    await fetchData([dataIds.ACCOUNTS])
    await start()
    const { accounts } = sandbox.bank.productsOf('1001')
    sandbox.bank.productsOf('1001').accounts = accounts.slice(1)
    announce(sandbox.bank, '1001', ['accounts'])
    const known = () => selectData(dataIds.ACCOUNTS)(getState())
    await vi.waitFor(() => expect(known()).toHaveLength(accounts.length - 1))
  })

  it('the end of the session', async () => {
    const showAlert = vi.fn(async () => undefined)
    const moveToSignIn = vi.fn()
    plugTestPorts({ showAlert, moveToSignIn })
    await start()
    endAllSessions(sandbox.bank, '1001')
    await vi.waitFor(() => expect(moveToSignIn).toHaveBeenCalled())
    expect(showAlert).toHaveBeenCalledWith(expect.objectContaining({ title: expect.stringContaining('Завершение') }))
    expect(getState().omni).toMatchObject({ enabled: false, events: [], data: {} })
  })
})

describe('the next session', () => {
  const saved = { values: { amount: '100', to: 'deposit' } }
  beforeEach(() => changeElsewhere('form.PaymentMyselfPage', saved))

  it('finds what was begun, but for what a page keeps to itself until it asks', async () => {
    omniSync.sync('form.PaymentMyselfPage', false)
    await start()
    expect(shown()).not.toMatchObject(saved.values)
    const values = await omniSync.getPath('form.PaymentMyselfPage', { force: true })
    expect(values).toEqual({ [nameOf('form.PaymentMyselfPage')]: saved })
    expect(shown()).toEqual(saved.values)
  })

  it('goes on with what the last one could not send before it was ended', async () => {
    localStore.set('userId', '1001')
    await start({ dataSynchronizationInterval: 60 })
    await vi.waitFor(() => expect(getState().omni.state).toEqual({}))
    type(transfer, 'amount', '200')
    changeElsewhere('form.PaymentMyselfPage', { values: { amount: '100', to: 'card' } })
    await sessionService.userSignOut(false, true)
    expect(shown()?.amount).not.toBe('200')
    const session = openSession(sandbox.bank, '1001')
    apiClient.setToken(session.token)
    userActions.authorizeSuccess()
    await start()
    expect(shown()).toMatchObject({ amount: '200', to: 'card' })
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage').values).toMatchObject({ amount: '200', to: 'card' }))
  })

  it('leaves what was saved alone when it can’t be read', async () => {
    sandbox.faults.add({ path: 'getList', status: 500 })
    await start()
    expect(await omniSync.getPath('form.PaymentMyselfPage', { force: true })).toBeUndefined()
    type('AccountRequestPage', 'currencyId', '840')
    await vi.waitFor(() => expect(sent('form.AccountRequestPage')).toBeTruthy())
    expect(sent('form.PaymentMyselfPage')).toEqual(saved)
  })

  it.each([
    { syncSessionType: undefined, offers: [] },
    { syncSessionType: 'abort', offers: [] },
    { syncSessionType: 'Continue', offers: [[expect.anything(), false]] },
    { syncSessionType: 'ask', offers: [[expect.anything(), true]] },
  ])('returns to the last page as the bank wants it: $syncSessionType', async ({ syncSessionType, offers }) => {
    const returnToLastPage = vi.fn(async () => undefined)
    plugTestPorts({ returnToLastPage })
    routerHistory.push('/main')
    await start({ syncSessionType })
    expect(returnToLastPage.mock.calls).toEqual(offers)
  })
})
