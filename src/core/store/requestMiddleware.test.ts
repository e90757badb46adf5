/*
 * Drives the request middleware through a store with the app's root reducer and a fake server.
 * Requests go out through `ask`, wait in `calls` until a test answers them, and leave their stage
 * actions in `stages`. This lets a test choose the order of answers and then compare what reached
 * the store with what the caller's promise gave.
 */
import { plugTestPorts } from '@test/ports'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { popupActions } from '@/platform/dialogs/popupSlice'
import { userActions } from '../session/appSlice'
import { getDescendantProp } from '../utils/values'
import { dispatch, getState, initStore } from './store'

/** The calls to the server. Each test answers them in the order that it needs. */
let calls: { readonly path: string; readonly answer: (response: unknown) => void; readonly fail: () => void }[]
/**
 * The stages seen, each with its outcome if it has one, such as `SUCCESS new`.
 */
let stages: string[]
const hideLoader = vi.fn()

const send = (path: string) =>
  new Promise((answer, reject) => {
    calls.push({ path, answer, fail: () => reject(new Error('down')) })
  })

beforeEach(() => {
  calls = []
  stages = []
  hideLoader.mockClear()
  plugTestPorts({ showPageLoader: () => hideLoader })
  initStore({
    reducer: rootReducer,
    server: { get: send, post: send, put: send, delete: send },
    middleware: [
      () => next => action => {
        const type = String(getDescendantProp('type', action))
        const outcome = getDescendantProp('data', action) ?? getDescendantProp('error', action)
        // `slice(4)` cuts off `ASK_`, and the filter drops a missing outcome, so a request reads
        // `REQUEST` without a trailing space.
        if (type.startsWith('ASK_')) stages.push([type.slice(4), outcome].filter(Boolean).join(' '))
        return next(action)
      },
    ],
  })
  userActions.authorizeSuccess()
})

/**
 * The table names only the first stage; the other two fall back to prefix plus stage, such as
 * `ASK_SUCCESS`.
 */
const ask = (request: object) =>
  dispatch({ stagesConstants: { ASK_REQUEST: 'ASK_REQUEST' }, stagePrefix: 'ASK_', ...request })

describe('answers that overlap', () => {
  it('count only if there was no newer request', async () => {
    const older = ask({ ryxApiUrl: 'limits' })
    const newer = ask({ ryxApiUrl: 'limits' })
    calls[1]?.answer('new')
    await newer
    // The older request holds ticket 1 while the latest is 2, so its answer sends no stage, though
    // its own caller still gets it.
    calls[0]?.answer('old')
    await expect(older).resolves.toBe('old')
    expect(stages).toEqual(['REQUEST', 'REQUEST', 'SUCCESS new'])
  })

  it('all count when each fills a record of its own', async () => {
    const both = ['A', 'B'].map(card => ask({ ryxApiUrl: `cards/${card}`, record: card }))
    for (const { path, answer } of calls) answer(path)
    await Promise.all(both)
    // The first two entries are the REQUEST stages of both cards.
    expect(stages.slice(2)).toEqual(['SUCCESS cards/A', 'SUCCESS cards/B'])
  })

  it('never reach the tree of the next customer', async () => {
    const asked = ask({ ryxApiUrl: 'limits' })
    userActions.userSignOut()
    calls[0]?.answer('of the one before')
    await asked
    expect(stages).toEqual(['REQUEST'])
  })
})

it('reuses an earlier call only for the same data', async () => {
  const search = (text: string) =>
    ask({ ryxApiUrl: 'search', method: 'POST', data: { text }, shouldCall: () => false, preparer: String })
  // `shouldCall` is always false here, so only the differing data of the third search leads to a
  // second server call.
  const first = search('кафе')
  const again = search('кафе')
  const other = search('метро')
  expect(calls).toHaveLength(2)
  calls[0]?.answer('кафе!')
  calls[1]?.answer('метро!')
  await expect(Promise.all([first, again, other])).resolves.toEqual(['кафе!', 'кафе!', 'метро!'])
})

it('turns a failure, an answer that can’t be read and a server that gave up into the last stage', async () => {
  const unreadable = () => {
    throw new Error('unreadable')
  }
  // Each request has its own record; otherwise only the last of the three would deliver its
  // outcome.
  const asked = [
    ask({ ryxApiUrl: 'a', record: 'a', showLoader: true }),
    ask({ ryxApiUrl: 'b', record: 'b', preparer: unreadable }),
    ask({ ryxApiUrl: 'c', record: 'c' }),
  ]
  calls[0]?.fail()
  calls[1]?.answer('{')
  calls[2]?.answer([])
  await expect(Promise.all(asked)).resolves.toEqual([undefined, undefined, []])
  // Sorted, so the test doesn't depend on which failure arrives first. `[object Object]` is the
  // timeout error made for the empty list.
  expect(stages.slice(3).toSorted()).toEqual([
    'FAILURE Error: down',
    'FAILURE Error: unreadable',
    'FAILURE [object Object]',
  ])
  expect(hideLoader).toHaveBeenCalledOnce()
})

// Without `ryxApiUrl` there are no default stages, so the first case fails on its missing stages,
// the second on having two.
it.each([
  [{ url: 'a', type: 'PLAIN' }, 'Array of three String values must be provided'],
  [{ url: 'a', stages: ['A', 'B'] }, 'Array of three String values must be provided'],
  [{ ryxApiUrl: 5 }, 'URL must be a String.'],
  [{ ryxApiUrl: 'a', method: 'patch' }, 'Unknown method patch in API.'],
])('refuses %j', (request, message) => {
  expect(() => ask(request)).toThrow(message)
  expect(calls).toEqual([])
})

it('leaves nothing of a customer who has signed out but the address', () => {
  const { routing } = getState()
  popupActions.showPopup({ title: 'Лимиты' })
  userActions.userSignOut()
  expect(getState()).toMatchObject({
    popup: { isVisible: false },
    app: { userIsAuthorized: null, userLoggedOut: true },
  })
  // `toBe` asks for the very same object, not an equal one.
  expect(getState().routing).toBe(routing)
})
