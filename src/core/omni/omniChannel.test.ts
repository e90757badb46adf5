/*
 * Runs `omniChannel` against a sandbox bank and checks reading, writing and listening from the
 * client's side. Each test begins with a fresh sandbox whose session belongs to customer 1001, the
 * same customer whose store `announce` writes to. The watch tests run once with server-sent events
 * and once without, and subscribe before they announce. A value announced last often serves as a
 * barrier: once it is heard, the earlier ones must have been dealt with.
 */
import { serveSandbox } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { updateData } from '@/core/data/fetchData'
import { userActions } from '@/core/session/appSlice'
import { apiClient } from '../api/apiClient'
import { dataIds } from '../data/dataIds'
import { getState, initStore } from '../store/store'
import { keyPrefix, toKey } from './keys'
import { omniChannel } from './omniChannel'

let sandbox: ReturnType<typeof serveSandbox>
let token: string

const useEvents = (useServerSentEvents: boolean) => updateData(dataIds.CONFIGS, { omni: { useServerSentEvents } })

const heard = (name: string) => {
  const values: unknown[] = []
  omniChannel.subscribe(name, value => values.push(value))
  return values
}

/** The first answer tells the client from where on it hears everything. */
async function listen() {
  const answers = vi.spyOn(sandbox.bank.storeOf('1001'), 'newsSince')
  omniChannel.startListening()
  // The spy counts from zero, so a second call means that the first answer has come. What is
  // announced before that could be missed.
  await vi.waitFor(() => expect(answers.mock.calls.length).toBeGreaterThan(1))
}

const announce = (value: unknown, key = 'CONTINUE') => sandbox.bank.storeOf('1001').announce(key, value)

beforeEach(async () => {
  sandbox = serveSandbox()
  plugTestPorts()
  apiClient.setToken()
  // The first request makes the session that is looked up next. Only then can it be given to
  // customer 1001.
  await apiClient.get('v1/configs')
  const [session] = sandbox.bank.sessions.values()
  if (!session) throw new Error('No session')
  session.customerId = '1001'
  token = session.token
  useEvents(false)
})

// The watch, the handlers and the kept changes live in the module and would outlast the test.
afterEach(() => {
  omniChannel.stopListening()
  omniChannel.clearLimitQueue()
  omniChannel.unsubscribe('CONTINUE')
  userActions.userSignOut()
})

describe('the shared values', () => {
  it('are those of this version, but for the bank’s own', async () => {
    expect(keyPrefix({ packageName: 'quintaro-retail-custom-tarvik', version: '69.0.3.3' })).toBe('custom-tarvik-69.0-')
    await omniChannel.set('route', { path: '/cards' })
    // With `raw`, the draft goes out as the text it is. Without it, the JSON would be encoded a
    // second time and come back as a string.
    await omniChannel.setList({ 'server:accounts': true, draft: '{"sum":"5"}' }, true)
    expect([...sandbox.bank.storeOf('1001').values]).toEqual([
      [toKey('route'), '{"path":"/cards"}'],
      ['server:accounts', 'true'],
      [toKey('draft'), '{"sum":"5"}'],
    ])
    expect(await omniChannel.get('route')).toEqual({ path: '/cards' })
    expect(await omniChannel.getList(['draft', 'server:accounts', 'none'])).toEqual({
      draft: { sum: '5' },
      'server:accounts': true,
    })
    await omniChannel.remove('route')
    expect(await omniChannel.get('route')).toBeNull()
  })

  it('that can’t be had or read are as good as none', async () => {
    await omniChannel.set('draft', 'abc', true)
    // An unreadable value gives an empty record, because the server did answer. Further down,
    // `undefined` means that it could not be asked.
    expect(await omniChannel.getList('draft')).toEqual({})
    sandbox.faults.add({ path: 'omni', status: 500 })
    expect(await omniChannel.get('draft')).toBeNull()
    expect(await omniChannel.getList('draft')).toBeUndefined()
    // An empty list returns before any request, so the fault doesn't touch it. `set` passes its
    // failure on, unlike the reads.
    expect(await omniChannel.setList({})).toBeUndefined()
    await expect(omniChannel.set('draft', 1)).rejects.toThrow()
  })
})

describe.each([{ events: false }, { events: true }])('a watch over the changes (events: $events)', ({ events }) => {
  beforeEach(() => useEvents(events))

  it('hears every change, one after another, also over a lost connection', async () => {
    const values = heard('CONTINUE')
    await listen()
    announce({ docId: '1' })
    announce({ docId: '2' })
    await vi.waitFor(() => expect(values).toEqual([{ docId: '1' }, { docId: '2' }]))
    // Two failures in a row on the path of the transport under test: the third change must still
    // come, without a new subscription.
    sandbox.faults.add({ path: events ? 'events' : 'onchangeList', status: 502, times: 2 })
    announce({ docId: '3' })
    await vi.waitFor(() => expect(values).toHaveLength(3))
  })

  it('goes on after a pause with what it missed', async () => {
    omniChannel.init()
    const values = heard('CONTINUE')
    await listen()
    announce('before')
    await vi.waitFor(() => expect(values).toEqual(['before']))
    document.dispatchEvent(new Event('pause'))
    announce('meanwhile')
    document.dispatchEvent(new Event('resume'))
    await vi.waitFor(() => expect(values).toEqual(['before', 'meanwhile']))
  })

  it('leaves out an own change whose notice overtakes the answer', async () => {
    const values = heard('server:accounts')
    await listen()
    sandbox.faults.add({ path: 'omni/setList', afterwards: true, delay: 100 })
    const sent = omniChannel.setList({ 'server:accounts': 'own' })
    // The bank has the value while its answer is still held back, so the notice of it can come
    // first.
    await vi.waitFor(() => expect(sandbox.bank.storeOf('1001').values.size).toBe(1))
    announce('from elsewhere', 'server:accounts')
    await vi.waitFor(() => expect(values).toContain('from elsewhere'))
    // The foreign change was announced after the own one. As it has arrived alone, the own one was
    // left out and is not merely late.
    expect(values).toEqual(['from elsewhere'])
    await sent
  })

  it('ends with the session', async () => {
    vi.useFakeTimers({ shouldAdvanceTime: true })
    await listen()
    sandbox.bank.sessions.delete(token)
    sandbox.bank.storeOf('1001').wake()
    await vi.advanceTimersByTimeAsync(10_000)
    expect(getState().app.userLoggedOut).toBe(true)
    const request = vi.spyOn(sandbox.app, 'request')
    // A minute without requests shows that neither the watch nor a retry goes on after the
    // sign-out.
    await vi.advanceTimersByTimeAsync(60_000)
    expect(request).not.toHaveBeenCalled()
    vi.useRealTimers()
  })
})

it('keeps the changes of a document on its way for those who ask for them later, in their order', async () => {
  initStore({
    server: apiClient,
    reducer(state, action) {
      const next = rootReducer(state, action)
      // Set after every action, so that `deliver` keeps changes that have no handler instead of
      // dropping them.
      return { ...next, confirmation: { ...next.confirmation, waitingOmni: true } }
    },
  })
  const last = heard('server:accounts')
  await listen()
  for (const docId of [1, 2, 3]) announce({ docId })
  announce(true, 'server:accounts')
  await vi.waitFor(() => expect(last).toEqual([true]))

  const first: unknown[] = []
  omniChannel.subscribe('CONTINUE', value => {
    first.push(value)
    // Letting go of the name inside the handler ends the loop in `subscribe` after one item.
    // Changes 2 and 3 stay queued for the next subscriber.
    omniChannel.unsubscribe('CONTINUE')
  })
  expect(first).toEqual([{ docId: '1' }])
  expect(heard('CONTINUE')).toEqual([{ docId: '2' }, { docId: '3' }])
})
