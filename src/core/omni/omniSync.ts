import { ports } from '../ports'
import { sameCustomer } from '../store/reset'
import { dispatch, getState } from '../store/store'
import { idSequence } from '../utils/idSequence'
import { isRecord } from '../utils/paths'
import { objectDeepMerge } from '../utils/values'
import { branchesOf, textOf } from './branches'
import { type DraftPlace, omniActions, omniGroups, type PathEntry } from './omniActions'
import { omniChannel } from './omniChannel'
import { commonIds, nameOf, sharedEntry } from './omniConfig'
import { lastPageRule, syncParams } from './omniSettings'
import { knownDraft } from './openDraft'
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

/** A draft from which a document is made. */
export interface SentDraft extends DraftPlace {
  readonly id: string
}

interface ReadOptions {
  /** False only gives the values. */
  readonly writeToState?: boolean
}

type Paths = SharedPath | readonly SharedPath[]
const listOf = (paths: Paths): readonly SharedPath[] => [paths].flat()

const entryOf = (shared: SharedPath) => (typeof shared === 'string' ? sharedEntry(shared) : shared)
const keyOf = (shared: SharedPath) => nameOf(omniGroups.COMMON, entryOf(shared))

const routeKey = nameOf(omniGroups.ROUTER, { path: 'route' })
const modalKey = nameOf(omniGroups.ROUTER, { path: 'modal' })

const branchAt = (path: string) =>
  branchesOf(getState().omni).find(({ entry, place }) => entry.path === path || place === path)

async function removeAll(keys: readonly string[]) {
  await Promise.all(keys.map(key => omniChannel.remove(key)))
  dispatch(omniActions.removed(keys))
}

/** Tells this client's own notices from those of the customer's other devices. */
const thisClient = idSequence.next()

/** The customer waits for it while a document is being signed. */
const longestNotice = 15_000

/** Keeps what the customer has begun in step between their devices, and for their next session. */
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
      dispatch(omniActions.receive(saved))
      if (Object.keys(unsent.state).length > 0) dispatch(omniActions.hurry())
    },
    clear: () => removeAll(commonIds()),
  },

  /** Forgets the saved values. */
  remove: (paths: Paths): Promise<void> => removeAll(listOf(paths).map(keyOf)).catch(() => undefined),

  /** Takes the saved values into the state tree and gives them by their keys; nothing when the server can't be asked. */
  async getPath(
    paths: Paths,
    { writeToState = true }: ReadOptions = {},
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
    const values = { ...saved, ...Object.fromEntries(laidOver) }
    if (writeToState) dispatch(omniActions.receive(values))
    return values
  },

  /** The draft at this place, if the customer has begun one. */
  draftAt(place: DraftPlace): SentDraft | undefined {
    const id = knownDraft(place)?.id
    return id === undefined ? undefined : { ...place, id }
  },

  /** The id of a draft whose saved values a page has read and fills in by itself. */
  savedId(saved: unknown): string | undefined {
    const id = isRecord(saved) && isRecord(saved.__draft) ? saved.__draft[''] : undefined
    return typeof id === 'string' ? id : undefined
  },

  /** The form opens for something that was brought, such as a bill. The customer's own draft waits. */
  layAside: (path: string) => dispatch(omniActions.layAside(path)),
  /** The form opens for a new draft, which replaces the older one as soon as the customer changes it. */
  begin: (path: string) => dispatch(omniActions.layAside(path, true)),
  bringBack: (path: string) => dispatch(omniActions.bringBack(path)),

  /** Does so until the returned function is called, when the page closes. */
  showInstead(forms: readonly { readonly name: string }[]): () => void {
    for (const { name } of forms) omniSync.layAside(`form.${name}`)
    return () => {
      for (const { name } of forms) omniSync.bringBack(`form.${name}`)
    }
  },

  /**
   * Empties a draft of which the bank is about to get a document on all other devices: whatever happens to this client,
   * nobody may be offered the same document again. Fails when the bank can't be told.
   */
  async withhold(draft: SentDraft): Promise<void> {
    dispatch(omniActions.end(draft, thisClient))
    const name = branchAt(draft.path)?.name
    if (name === undefined) return
    const ended = getState().omni.state[name]
    const text = textOf(ended) ?? 'null'
    await omniChannel.setList({ [name]: text }, true, longestNotice)
    dispatch(omniActions.sent({ [name]: ended }, { [name]: text }))
  },

  /** The bank has not signed it: all devices may go on with the draft. */
  giveBack(draft: SentDraft) {
    dispatch(omniActions.revive(draft))
    dispatch(omniActions.hurry())
  },

  /** It has become a document, or was refused. What its form holds now stays on this device. */
  detach: (draft: DraftPlace) => dispatch(omniActions.detach(draft)),

  /** The form starts anew. */
  empty: (draft: DraftPlace) => dispatch(omniActions.empty(draft)),

  /** Whether another device has sent a document that was made from the same draft. */
  async isSentElsewhere({ path, id }: SentDraft): Promise<boolean> {
    const name = branchAt(path)?.name
    if (name === undefined) return false
    const saved = (await omniChannel.getList(name))?.[name]
    const by = isRecord(saved) && isRecord(saved.__ended) ? saved.__ended[id] : undefined
    return by !== undefined && by !== thisClient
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
