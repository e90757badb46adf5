import { ports } from '../ports'
import { sameCustomer } from '../store/reset'
import { dispatch, getState } from '../store/store'
import { objectDeepMerge } from '../utils/values'
import { omniActions, omniGroups, type PathEntry } from './omniActions'
import { omniChannel } from './omniChannel'
import { commonIds, nameOf, sharedEntry } from './omniConfig'
import { lastPageRule, syncParams } from './omniSettings'
import { subscribeToServer, unsubscribeFromServer } from './serverEvents'
import { takeUnsent } from './unsent'
import './omniReducer'

/** A branch of the state tree that the customer's devices share. */
export type SharedPath =
  | string
  | {
      readonly path: string
      readonly id?: string | undefined
      /** Laid over what the server has. */
      readonly data?: object | undefined
    }

interface ReadOptions {
  /** Also for paths whose sharing is switched off. */
  readonly force?: boolean
  /** False only gives the values. */
  readonly writeToState?: boolean
}

type Paths = SharedPath | readonly SharedPath[]
const listOf = (paths: Paths): readonly SharedPath[] => [paths].flat()

const entryOf = (shared: SharedPath) => (typeof shared === 'string' ? sharedEntry(shared) : shared)
const pathOf = (shared: SharedPath) => entryOf(shared).path
const keyOf = (shared: SharedPath) => nameOf(omniGroups.COMMON, entryOf(shared))

const routeKey = nameOf(omniGroups.ROUTER, { path: 'route' })
const modalKey = nameOf(omniGroups.ROUTER, { path: 'modal' })

async function removeAll(keys: readonly string[], timeout?: number) {
  await Promise.all(keys.map(key => omniChannel.remove(key, timeout)))
  dispatch(omniActions.removed(keys))
}

/** Whoever signs a document waits for it. */
const longestRemoval = 15_000

/**
 * Keeps what the customer has begun in step between his devices, and for his next session.
 * A page that opens for a new document switches the sharing of its paths off, takes over the saved values
 * by `getPath` with `force`, and switches the sharing on again.
 */
export const omniSync = {
  enable: () => void dispatch(omniActions.enable()),

  disable() {
    omniChannel.stopListening()
    unsubscribeFromServer()
    dispatch(omniActions.disable())
  },

  /** Begins to listen, once the configuration of the signed-in customer is there. */
  async init(): Promise<void> {
    omniChannel.clearLimitQueue()
    subscribeToServer()
    dispatch(omniActions.changeParams(syncParams()))
    omniSync.commonStateListen()
    omniChannel.startListening()
    await new Promise(resolve => setTimeout(resolve))
  },

  /** Brings back what was begun elsewhere or before, offers the last page, and begins to share. */
  async syncSession(): Promise<void> {
    const isSameCustomer = sameCustomer()
    try {
      await omniSync.lastSessionState.get()
      const rule = lastPageRule()
      if (rule !== 'ABORT' && getState().routing.location.pathname === '/main') {
        await ports.returnToLastPage(await omniSync.lastSessionPage.get(), rule !== 'CONTINUE')
      }
    } catch (error) {
      console.error(error)
    }
    if (isSameCustomer()) omniSync.enable()
  },

  lastSessionPage: {
    async get() {
      const saved = await omniChannel.getList([routeKey, modalKey])
      return { route: saved?.[routeKey], modal: saved?.[modalKey] }
    },
    clear: () => removeAll([routeKey, modalKey]).catch(() => undefined),
  },

  lastSessionState: {
    async get() {
      const isSameCustomer = sameCustomer()
      const unsent = takeUnsent()
      dispatch(omniActions.resumed(unsent))
      const saved = await omniChannel.getList(commonIds())
      if (!saved || !isSameCustomer()) return
      const names = Object.keys(unsent.state)
      const others = Object.entries(saved).filter(([name]) => !names.includes(name))
      dispatch(omniActions.receive(Object.fromEntries(others), { flushState: true }))
      dispatch(omniActions.receive(Object.fromEntries(names.map(name => [name, saved[name]]))))
      if (names.length > 0) dispatch(omniActions.hurry())
    },
    clear: () => removeAll(commonIds()),
  },

  /** Forgets the saved values, such as those of a document that was sent. */
  remove: (paths: Paths): Promise<void> => removeAll(listOf(paths).map(keyOf)).catch(() => undefined),

  /**
   * Takes the saved values into the state tree and gives them by their keys.
   * Gives nothing when the server couldn't be asked: then the sharing had better stay off.
   */
  async getPath(
    paths: Paths,
    { force, writeToState }: ReadOptions,
  ): Promise<Readonly<Record<string, unknown>> | undefined> {
    const entries = listOf(paths)
    const isSameCustomer = sameCustomer()
    const saved = await omniChannel.getList(entries.map(keyOf))
    if (!saved || !isSameCustomer()) return undefined
    const laidOver = entries.flatMap(entry => {
      const key = keyOf(entry)
      const data = typeof entry === 'string' ? undefined : entry.data
      return data && saved[key] ? [[key, objectDeepMerge(saved[key], data)] as const] : []
    })
    const { state } = getState().omni
    const unsent = entries.map(keyOf).filter(key => key in state)
    // Nothing stands in for what the server doesn't have yet, so that it counts as changed here.
    const values = {
      ...Object.fromEntries(unsent.map(key => [key, undefined])),
      ...saved,
      ...Object.fromEntries(laidOver),
    }
    if (writeToState !== false) dispatch(omniActions.receive(values, { force }))
    return values
  },

  /** Switches the sharing of the paths on or off. */
  sync(paths: Paths, isShared: boolean) {
    const names = listOf(paths).map(pathOf)
    dispatch(isShared ? omniActions.share(names) : omniActions.keep(names))
  },

  isShared: (path: SharedPath): boolean => !getState().omni.noSync[pathOf(path)],

  /**
   * Takes away the saved values of which the bank is about to get a document: whatever happens to this client, no other
   * session may offer the same document again. Fails when the bank keeps them.
   */
  async withhold(paths: Paths): Promise<void> {
    const keys = listOf(paths).map(keyOf)
    omniSync.sync(paths, false)
    dispatch(omniActions.dropped(keys))
    await removeAll(keys, longestRemoval)
  },

  /** Shares the withheld paths again, as they are now. */
  giveBack(paths: Paths) {
    omniSync.sync(paths, true)
    dispatch(omniActions.hurry())
  },

  /** Shares a path under another id or with other filters. */
  changeConfig(path: string, changes: Omit<PathEntry, 'path'> = {}) {
    dispatch(omniActions.changeConfig(path, changes))
  },

  commonStateListen() {
    for (const name of commonIds()) {
      omniChannel.subscribe(name, value => dispatch(omniActions.receive({ [name]: value })))
    }
  },
}
