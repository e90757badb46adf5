/*
 * Runs the exchange of drafts against a sandbox bank that also plays the customer's other devices:
 * a test types into forms or writes straight into the bank's store, then waits until the change
 * has crossed over. Before each test a sign-in is made and the sender is subscribed to the app
 * store; start() then sets the bank's configuration, begins the session and waits until news is
 * being asked for. The two ends are compared through sent(), which reads the bank's store, and
 * shown(), which reads the form state here.
 */
import { openSession } from '@sandbox/bank'
import type { Sandbox } from '@sandbox/createSandbox'
import { announce, endAllSessions } from '@sandbox/omni/crossChannel'
import { plugTestPorts } from '@test/ports'
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { updateData } from '@/core/data/fetchData'
import { formActions, selectForm } from '@/forms/state/formSlice'
import { routerHistory } from '@/platform/routerHistory'
import { apiClient } from '../api/apiClient'
import { dataIds } from '../data/dataIds'
import { selectData } from '../data/dataSlice'
import { fetchData } from '../data/fetchData'
import { userActions } from '../session/appSlice'
import { sessionService } from '../session/sessionService'
import { localStore } from '../storage/localStore'
import { command } from '../store/slice'
import { appStore, dispatch, getState } from '../store/store'
import { claimShelves, ownShelf } from './claims'
import { toKey } from './keys'
import { omniActions } from './omniActions'
import { omniEvents } from './omniEvents'
import { omniStateSync } from './omniStateSync'
import { omniSync } from './omniSync'
import { sharedPaths } from './sharedPaths'
import { forgetUnsent } from './unsent'

const prefix = toKey('')
const nameOf = (path: string) => `O.COMMON:::${path}`
const transfer = 'PaymentMyselfPage'

let sandbox: Sandbox
/**
 * A function rather than a constant, because beforeEach replaces the sandbox before each test.
 */
const store = () => sandbox.bank.storeOf('1001')
/**
 * Gives null while the bank has nothing under that name. Reading `.values` of it then throws,
 * which vi.waitFor takes as "not yet" and tries again.
 */
const sent = (path: string) => JSON.parse(store().values.get(prefix + nameOf(path)) ?? 'null')
const draftOf = (form: string) => ({ path: `form.${form}` })
/** Changes a field as a page does by itself. */
const fill = (form: string, field: string, value: unknown) => formActions.change({ form, field, value })
/** Changes a field as the customer does. */
function type(form: string, field: string, value: unknown) {
  // The touch has to come first: it marks the draft as the customer's, and without it the change
  // counts as one the page made by itself and isn't sent.
  dispatch(omniActions.touch(draftOf(form), `draft of ${form}`))
  fill(form, field, value)
}
const shown = (form = transfer) => selectForm(getState(), form)?.values

/** As another device of the customer does it. */
const changeElsewhere = (path: string, value: object) => store().set(prefix + nameOf(path), JSON.stringify(value))
/**
 * Draft ids are kept by section. The empty key stands for a form without sections, which is what
 * draftOf describes.
 */
const elsewhere = { __draft: { '': 'draft from elsewhere' } }

const configure = (omni: object) => updateData(dataIds.CONFIGS, { omni })
/**
 * syncParams ignores the case of the type and turns 0.1 seconds into a timeout of 100 ms, so sends
 * follow each other fast enough for vi.waitFor.
 */
const everyChange = { dataSynchronizationType: ['StoreChange'], dataSynchronizationInterval: 0.1 }

async function start(settings: object = {}) {
  // The settings of a test override everyChange. They are stored before init, since syncParams
  // reads the configuration at the moment it is called.
  configure({ ...everyChange, ...settings })
  const answers = vi.spyOn(store(), 'newsSince')
  await omniSync.init()
  await omniSync.syncSession()
  // The second call shows that asking for news goes on after the first round, so what a test
  // changes elsewhere will be heard.
  await vi.waitFor(() => expect(answers.mock.calls.length).toBeGreaterThan(1))
}

beforeEach(async () => {
  sandbox = await signInAtSandbox()
  // From here on each dispatch to appStore runs the sender's check, which decides whether anything
  // is due.
  omniStateSync(appStore)
})

afterEach(() => {
  omniSync.disable()
  userActions.userSignOut()
  // Unsent changes are kept for a next session, so they are dropped last, or they could turn up in
  // the following test.
  forgetUnsent()
})

describe('what the customer types', () => {
  it('reaches the bank, but not what a page fills in by itself', async () => {
    await start()
    fill(transfer, 'from', 'card-1')
    fill('AccountRequestPage', 'currencyId', '840')
    type(transfer, 'amount', '100')
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage')).toMatchObject({ values: { amount: '100' } }))
    // Once the customer has left the draft, the page may clear the amount without that counting as
    // his change. The next typed field counts again.
    dispatch(omniActions.leave(draftOf(transfer)))
    fill(transfer, 'amount', '')
    type(transfer, 'to', 'deposit')
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage').values.to).toBe('deposit'))
    // This form was filled before two sends of the other one had arrived, so its absence isn't a
    // matter of waiting too briefly.
    expect(sent('form.AccountRequestPage')).toBeNull()
  })

  it('is not changed from elsewhere; an untouched form follows as a whole', async () => {
    await start()
    const other = { values: { amount: '15000', to: 'deposit' }, ...elsewhere }
    // No touch goes with this, so the draft from elsewhere replaces the whole form and toNumber
    // disappears rather than being merged in.
    fill(transfer, 'toNumber', '5555')
    changeElsewhere('form.PaymentMyselfPage', other)
    await vi.waitFor(() => expect(shown()).toEqual(other.values))
    type(transfer, 'amount', '200')
    changeElsewhere('form.PaymentMyselfPage', { values: { amount: '1' }, ...elsewhere })
    // Serves as a marker: it is written after the change to the transfer, so once it shows here,
    // the form that kept its 200 is taken to have had its chance to change.
    changeElsewhere('form.AccountRequestPage', { values: { currencyId: '978' }, ...elsewhere })
    await vi.waitFor(() => expect(shown('AccountRequestPage')).toEqual({ currencyId: '978' }))
    expect(shown()).toEqual({ amount: '200', to: 'deposit' })
  })

  it('goes on everywhere as it was changed last, however late a device sends its changes', async () => {
    await start({ dataSynchronizationInterval: 60 })
    // After the send that empties `unsent`, the next one is due 60 × 1000 ms later. What is typed
    // below therefore stays on this device until sendDrafts is called.
    await vi.waitFor(() => expect(getState().omni.unsent).toEqual({}))
    const path = 'form.PaymentMyselfPage'
    const from = (amount: string, time: number) => ({ values: { amount }, ...elsewhere, __changedAt: { '': time } })
    const now = Date.now()
    // Each row holds the typed amount, the one received and the expected winner. 100 was changed a
    // minute before now and loses to 200; 400 carries a time a minute ahead and beats 300,
    // although both arrive after the typing.
    for (const [typed, received, later] of [
      ['200', from('100', now - 60_000), '200'],
      ['300', from('400', now + 60_000), '400'],
    ] as const) {
      type(transfer, 'amount', typed)
      changeElsewhere(path, received)
      // The bank's version is noted at once, but the open form keeps what was typed. The two are
      // settled after the customer has left.
      await vi.waitFor(() => expect(getState().omni.knownToBank[nameOf(path)]).toContain(received.values.amount))
      expect(shown()).toEqual({ amount: typed })
      dispatch(omniActions.leave(draftOf(transfer)))
      await omniSync.sendDrafts(5000)
      // Form and bank must end with the same amount, whichever side won.
      expect([shown()?.amount, sent(path).values.amount]).toEqual([later, later])
    }
  })

  it('comes back with the card number that only this device knows, unless another one has changed it', async () => {
    await start()
    const path = 'form.PaymentForeignPage'
    const form = 'PaymentForeignPage'
    // Both secret fields stay on this device: the bank receives the amount alone.
    formActions.registerFields({ form, fields: ['toNumber'], secretFields: ['toNumber', 'code'] })
    fill(form, 'toNumber', '2200 1200 0000 9001')
    fill(form, 'code', '1')
    type(form, 'amount', '710')
    await vi.waitFor(() => expect(sent(path)?.values).toEqual({ amount: '710' }))
    // Closing without destroying keeps the values, but of the secrets just those named here:
    // toNumber survives and code is gone from the final comparison.
    formActions.close({ form, destroy: false, keptSecrets: ['toNumber'] })
    dispatch(omniActions.leave(draftOf(form)))
    // Reads the bank's copy, which lacks the card number. That copy must not wipe the number kept
    // here.
    await omniSync.getPath(path)
    // A document that is cancelled leaves it where it is.
    await omniSync.sendDrafts(5000)
    dispatch(omniActions.claim(`draft of ${form}`))
    dispatch(omniActions.release(`draft of ${form}`))
    expect(shown(form)).toEqual({ toNumber: '2200 1200 0000 9001', amount: '710' })

    // A draft changed by another device is taken as a whole, so the card number that belonged to
    // the old one goes with it.
    changeElsewhere(path, { values: { amount: '15000' }, ...elsewhere })
    await vi.waitFor(() => expect(shown(form)).toEqual({ amount: '15000' }))
  })

  it('is caught up on once its form has closed, and is replaced by a new one only when that is changed', async () => {
    await start()
    const path = 'form.PaymentMyselfPage'
    type(transfer, 'amount', '100')
    await vi.waitFor(() => expect(sent(path)).toBeTruthy())
    changeElsewhere(path, { values: { amount: '300' }, ...elsewhere })
    await vi.waitFor(() => expect(getState().omni.knownToBank[nameOf(path)]).toContain('300'))
    expect(shown()).toEqual({ amount: '100' })
    dispatch(omniActions.leave(draftOf(transfer)))
    // Leaving is enough to catch up: the 300 that was held back while the form was open replaces
    // the 100.
    expect(shown()).toEqual({ amount: '300' })

    // begin() puts the draft aside and starts an empty form. As `to` is then filled without a
    // touch, the old draft lives on, takes in the 400 while aside, and bringBack restores it.
    omniSync.begin(path)
    fill(transfer, 'to', 'account')
    changeElsewhere(path, { values: { amount: '400' }, ...elsewhere })
    await vi.waitFor(() => expect(JSON.stringify(getState().omni.aside)).toContain('400'))
    omniSync.bringBack(path)
    expect(shown()).toEqual({ amount: '400' })
    omniSync.begin(path)
    // The same steps with a real change by the customer: now the new form is the draft, bringBack
    // has nothing to restore, and the amount of 400 is gone at the bank too.
    type(transfer, 'to', 'deposit')
    omniSync.bringBack(path)
    expect(shown()).toEqual({ to: 'deposit' })
    await vi.waitFor(() => expect(sent(path).values).toEqual({ to: 'deposit' }))
  })

  it('waits untouched while its form shows a bill or a template', async () => {
    await start()
    type(transfer, 'amount', '100')
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage')).toBeTruthy())
    dispatch(omniActions.leave(draftOf(transfer)))
    // Unlike after begin(), even typing doesn't replace a draft laid aside this way. The 9999
    // belongs to the bill or template on display, draftAt finds no draft, and the bank keeps 300.
    omniSync.layAside('form.PaymentMyselfPage')
    type(transfer, 'amount', '9999')
    changeElsewhere('form.PaymentMyselfPage', { values: { amount: '300' }, ...elsewhere })
    await vi.waitFor(() => expect(JSON.stringify(getState().omni.aside)).toContain('300'))
    expect(shown()).toEqual({ amount: '9999' })
    expect(omniSync.draftAt(draftOf(transfer))).toBeUndefined()
    omniSync.bringBack('form.PaymentMyselfPage')
    expect(shown()).toEqual({ amount: '300' })
    expect(sent('form.PaymentMyselfPage').values.amount).toBe('300')
  })

  it('for one card leaves the drafts of the others alone', async () => {
    await start()
    const path = 'form.CardLimitsForm.*'
    const values = { 'card-1': { day: '1' }, 'card-2': { day: '2' } }
    changeElsewhere(path, { values, __draft: { 'card-1': 'one', 'card-2': 'two' } })
    await vi.waitFor(() => expect(shown('CardLimitsForm')).toEqual(values))
    // The touch names one section, so just the draft of card-2 is held by this customer, while
    // card-1 stays open to changes from elsewhere.
    dispatch(omniActions.touch({ path: 'form.CardLimitsForm', section: 'card-2' }, 'two'))
    fill('CardLimitsForm', 'card-2.day', '20')
    // All sections share one saved value, so a change to card-2 has to send card-1 along unchanged
    // or its draft would be lost.
    await vi.waitFor(() => expect(sent(path).values).toEqual({ ...values, 'card-2': { day: '20' } }))
    // Another device has dropped card-1 and set card-2 to 3. The first is followed, so card-1
    // disappears; the second is refused, because card-2 is being edited here and stays at 20.
    changeElsewhere(path, {
      values: { 'card-2': { day: '3' } },
      __draft: { 'card-2': 'two' },
    })
    await vi.waitFor(() => expect(shown('CardLimitsForm')).toEqual({ 'card-2': { day: '20' } }))
  })

  it('is sent once the connection is back, and once only', async () => {
    await start()
    const requests = vi.spyOn(store(), 'set')
    vi.useFakeTimers({ shouldAdvanceTime: true })
    // Two sends fail. After each the sender pauses for min(100, 5000) = 100 ms and asks for
    // others' changes with getList before it sends again, so the 30 seconds below leave ample
    // room.
    sandbox.faults.add({ path: 'setList', status: 502, times: 2 })
    type(transfer, 'amount', '100')
    await vi.advanceTimersByTimeAsync(30_000)
    const changes = requests.mock.calls.filter(([key]) => key.endsWith(transfer))
    // One entry means that the retries end with the first success and that the change isn't stored
    // a second time.
    expect(changes.map(([, text]) => JSON.parse(text).values.amount)).toEqual(['100'])
    vi.useRealTimers()
  })

  it('is sent at once when the client leaves the screen', async () => {
    await start({ dataSynchronizationInterval: 60 })
    await vi.waitFor(() => expect(getState().omni.unsent).toEqual({}))
    type(transfer, 'amount', '200')
    // With 60 seconds between sends the change would outlast vi.waitFor. A hidden page makes the
    // sender skip that wait, so the arrival proves the immediate send.
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
    document.dispatchEvent(new Event('visibilitychange'))
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage')).toMatchObject({ values: { amount: '200' } }))
  })

  it('counts only at the moments that the bank names', async () => {
    await start({ dataSynchronizationType: ['CLICK'] })
    type(transfer, 'amount', '100')
    omniEvents.keyPress()
    // The name is wrapped in an array because toHaveProperty would split a plain string at its
    // dots and look for nested properties.
    expect(getState().omni.unsent).not.toHaveProperty([nameOf('form.PaymentMyselfPage')])
    omniEvents.click()
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage')).toBeTruthy())
  })

  it('names the source only when it is not the main product', async () => {
    // Set before the start, so that card-1 is the main product: as the source it is left out of
    // what is sent and filled in again on receipt, while card-2 has to be named.
    updateData(dataIds.USER, { mainProduct: { productId: 'card-1', entityType: 'card' } })
    await start()
    type(transfer, 'from', 'card-1')
    type(transfer, 'amount', '1')
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage').values.amount).toBe('1'))
    expect(sent('form.PaymentMyselfPage').values).not.toHaveProperty('from')
    dispatch(omniActions.leave(draftOf(transfer)))
    changeElsewhere('form.PaymentMyselfPage', { values: { amount: '2' }, ...elsewhere })
    await vi.waitFor(() => expect(shown()).toEqual({ from: 'card-1', amount: '2' }))
    type(transfer, 'from', 'card-2')
    await vi.waitFor(() => expect(sent('form.PaymentMyselfPage').values.from).toBe('card-2'))
  })
})

it('no form and no open window of terms lets a secret out', async () => {
  const cardNumber = '2200 7007 1234 5676'
  // The secrets come in awkward shapes too: a card number still lacking its last digit, and a
  // whole one without spaces inside a free text.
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
  // Repeats the secrets one level down for forms with sections. `answer` is a secret merely
  // because registerFields lists it, which tests that route apart from the other names.
  const values = { ...secrets, amount: '100', answer: 'Барсик', 'card-1': { ...secrets, answer: 'Барсик' } }
  const terms = { params: { sensitiveData: secrets, pan: cardNumber }, data: { ...secrets, expiry: '12/29' } }
  await start()
  // Takes the forms from the shared paths themselves, so a newly shared form is covered without a
  // change here. Paths without a form yield an empty list and drop out.
  const forms = sharedPaths().flatMap(({ path }) => /form\.(\w+)/.exec(path)?.[1] ?? [])
  for (const form of forms) {
    formActions.registerFields({ form, fields: ['answer'], secretFields: ['answer', 'card-1.answer'] })
    for (const [field, value] of Object.entries(values)) type(form, field, value)
  }
  command<object>('PAYMENT_P2P.OPEN_INTERVALE_TERMS_MODAL')({ ...terms, response: { result: true, id: '1' } })
  await vi.waitFor(() =>
    expect([...store().values.keys()].filter(key => key.includes('form.'))).toHaveLength(forms.length),
  )
  // Searches everything in the store, not just the forms. The pattern finds 739 and 7391 as
  // separate words and the start of the card number with or without its space.
  const leaked = [...store().values.values()].join().match(/\b7391?\b|Tarvik2026|Мурка|Барсик|\b2200 ?7|12\/29/)
  expect(leaked?.[0]).toBeUndefined()
  // Guards against an empty success: the harmless amount must have gone out while the secrets
  // stayed.
  expect(sent('form.PaymentP2PPage')).toMatchObject({ values: { amount: '100' } })
})

it('two devices that have chosen the same place for their claims part again', async () => {
  await start()
  const shelf = ownShelf()
  await vi.waitFor(() => expect(store().values.has(prefix + shelf)).toBe(true))
  // Puts a foreign owner's mark on the shelf this device uses. By the time getPath has answered,
  // the device must have moved to another one.
  store().set(prefix + shelf, JSON.stringify({ '@': `${new Date().toISOString()} another` }))
  await omniSync.getPath('form.PaymentMyselfPage')
  expect(ownShelf()).not.toBe(shelf)
})

it('a device on a slow line learns that another one signs the same draft', async () => {
  await start()
  // Just the timeouts are faked; Date keeps real time.
  vi.useFakeTimers({ shouldAdvanceTime: true, toFake: ['setTimeout', 'clearTimeout'] })
  sandbox.faults.add({ path: '/', delay: 6000 })
  const claim = omniSync.claim({ ...draftOf(transfer), id: 'shared' }, () =>
    apiClient.get('v1/services/touchUserSession'),
  )
  // Half of the 6-second delay has passed, so the other device's claim to the same id lands while
  // this one is still being made. It goes on a different shelf, and the claim must end as false.
  await vi.advanceTimersByTimeAsync(3000)
  const shelf = claimShelves.find(name => name !== ownShelf())
  store().set(`${prefix}${shelf}`, JSON.stringify({ shared: 'another device' }))
  await vi.advanceTimersByTimeAsync(120_000)
  expect(await claim).toBe(false)
  vi.useRealTimers()
})

describe('the bank announces', () => {
  it('changed products, which are fetched anew', async () => {
    await fetchData([dataIds.ACCOUNTS])
    await start()
    const { accounts } = sandbox.bank.productsOf('1001')
    // slice makes a new array, so `accounts` keeps its old length to compare with.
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
    // The end of the session also clears what was known of the bank's values, so nothing of it
    // carries over to the next sign-in.
    expect(getState().omni).toMatchObject({ enabled: false, events: [], knownToBank: {} })
  })
})

describe('the next session', () => {
  const saved = { values: { amount: '100', to: 'deposit' }, ...elsewhere }
  // Runs after the outer beforeEach, which creates the sandbox, and before start(), so the draft
  // is already at the bank when the session begins.
  beforeEach(() => changeElsewhere('form.PaymentMyselfPage', saved))

  it('finds what was begun', async () => {
    await start()
    expect(shown()).toEqual(saved.values)
    expect(await omniSync.getPath('form.PaymentMyselfPage')).toEqual({ [nameOf('form.PaymentMyselfPage')]: saved })
  })

  it('goes on with what the last one could not send before it was ended', async () => {
    localStore.set('userId', '1001')
    await start({ dataSynchronizationInterval: 60 })
    await vi.waitFor(() => expect(getState().omni.unsent).toEqual({}))
    type(transfer, 'amount', '200')
    changeElsewhere('form.AccountRequestPage', { values: { currencyId: '978' }, ...elsewhere })
    await sessionService.userSignOut(false, true)
    // The form no longer holds the 200, so finding it later proves that it came back from what was
    // kept.
    expect(shown()?.amount).not.toBe('200')
    const session = openSession(sandbox.bank, '1001')
    apiClient.setToken(session.token)
    userActions.authorizeSuccess()
    await start()
    // The amount is the unsent change, and `to` comes from the draft the bank already had.
    expect(shown()).toMatchObject({ amount: '200', to: 'deposit' })
    await vi.waitFor(() =>
      expect(sent('form.PaymentMyselfPage').values).toMatchObject({ amount: '200', to: 'deposit' }),
    )
  })

  it('doesn’t offer what the last one has signed while the bank kept no shared values', async () => {
    localStore.set('userId', '1001')
    await start({ dataSynchronizationInterval: 60 })
    sandbox.faults.add({ path: 'omni/', status: 503 })
    // The id is the one in the saved draft's `__draft`, which ties this claim to it.
    const draft = { ...draftOf(transfer), id: 'draft from elsewhere' }
    // Undefined is neither a success nor the false of a draft claimed elsewhere: the bank couldn't
    // be asked.
    expect(await omniSync.claim(draft, async () => true)).toBeUndefined()
    omniSync.sealClaim()
    omniSync.detach(draft)
    userActions.userSignOut()
    sandbox.faults.clear()
    apiClient.setToken(openSession(sandbox.bank, '1001').token)
    userActions.authorizeSuccess()
    await start()
    expect(shown()?.amount).not.toBe('100')
    // The claim made during the outage reaches the bank in the new session, where other devices
    // can see it.
    await vi.waitFor(() => expect([...store().values.values()].join()).toContain('"draft from elsewhere":'))
  })

  it('leaves what was saved alone when it can’t be read', async () => {
    sandbox.faults.add({ path: 'getList', status: 500 })
    await start()
    // Undefined tells a failed read from an empty one. Other drafts are still sent, but the one
    // that couldn't be read is not overwritten.
    expect(await omniSync.getPath('form.PaymentMyselfPage')).toBeUndefined()
    type('AccountRequestPage', 'currencyId', '840')
    await vi.waitFor(() => expect(sent('form.AccountRequestPage')).toBeTruthy())
    expect(sent('form.PaymentMyselfPage')).toEqual(saved)
  })

  // lastPageRule ignores case and falls back to ABORT, so the first two rows offer nothing. The
  // second argument says whether to ask the customer: false for Continue, true for a word such as
  // "ask".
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
