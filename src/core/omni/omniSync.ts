import { ports } from '../ports'
import { sameCustomer } from '../store/reset'
import { dispatch, getState } from '../store/store'
import { timeout } from '../utils/timing/async'
import { objectDeepMerge } from '../utils/values'
import { textOf } from './branches'
import { claimShelves, isClaimedElsewhere, isShelf, ownShelf } from './claims'
import { type DraftPlace, omniActions, omniGroups, type SentDraft } from './omniActions'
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

type Paths = SharedPath | readonly SharedPath[]
const listOf = (paths: Paths): readonly SharedPath[] => [paths].flat()

const entryOf = (shared: SharedPath) => (typeof shared === 'string' ? sharedEntry(shared) : shared)
const keyOf = (shared: SharedPath) => nameOf(omniGroups.COMMON, entryOf(shared))

const routeKey = nameOf(omniGroups.ROUTER, { path: 'route' })
const modalKey = nameOf(omniGroups.ROUTER, { path: 'modal' })

async function removeAll(keys: readonly string[]) {
  await Promise.all(keys.map(key => omniChannel.remove(key)))
  dispatch(omniActions.removed(keys))
}

/** In milliseconds. The customer waits for it at each step of a signature. */
const longestClaim = 5000

/** Two devices that claim a draft at the same moment both step back. One of them is nearly always quicker the next time. */
const mostClaims = 3
const longestStepBack = 500

/** Sends what this client has claimed. */
async function sendOwnClaims(timeout: number) {
  const name = ownShelf()
  const marks = { [name]: getState().omni.unsent[name] }
  const texts = { [name]: textOf(marks[name]) ?? 'null' }
  await omniChannel.setList(texts, true, timeout)
  dispatch(omniActions.sent(marks, texts))
}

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
      if (Object.keys(unsent.unsent).length > 0) dispatch(omniActions.hurry())
    },
    clear: () => removeAll(commonIds()),
  },

  /** Forgets the saved values. */
  remove: (paths: Paths): Promise<void> => removeAll(listOf(paths).map(keyOf)).catch(() => undefined),

  /** Takes the saved values into the state tree and gives them by their keys; nothing when the server can't be asked. */
  async getPath(paths: Paths): Promise<Readonly<Record<string, unknown>> | undefined> {
    const entries = listOf(paths)
    const isSameCustomer = sameCustomer()
    const answer = await omniChannel.getList([...claimShelves, ...entries.map(keyOf)])
    if (!answer || !isSameCustomer()) return undefined
    const isClaim = ([name]: readonly [string, unknown]) => isShelf(name)
    const answered = Object.entries(answer)
    dispatch(omniActions.receive(Object.fromEntries(answered.filter(isClaim))))
    const saved = Object.fromEntries(answered.filter(entry => !isClaim(entry)))
    const laidOver = entries.flatMap(entry => {
      const key = keyOf(entry)
      const data = typeof entry === 'string' ? undefined : entry.data
      return data && saved[key] ? [[key, objectDeepMerge(saved[key], data)] as const] : []
    })
    const values = { ...saved, ...Object.fromEntries(laidOver) }
    dispatch(omniActions.receive(values))
    return values
  },

  /** The draft at this place, if the customer has begun one. */
  draftAt(place: DraftPlace): SentDraft | undefined {
    const id = knownDraft(place)?.id
    return id === undefined ? undefined : { ...place, id }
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
   * Keeps a draft from the customer's other devices while the bank may be signing its document: nobody may be offered it
   * again, whatever happens to this client. Returns false if another device has sent the document, and nothing if the
   * bank can't be asked in time. The claim then follows as soon as it can.
   */
  async claim({ id }: SentDraft): Promise<boolean | undefined> {
    const isSameCustomer = sameCustomer()
    const end = Date.now() + longestClaim
    const timeLeft = () => Math.max(end - Date.now(), 1)
    async function readClaims() {
      const claims = await omniChannel.getList(claimShelves, timeLeft())
      if (!claims || !isSameCustomer()) throw new Error('Nobody can say who signs the draft')
      return claims
    }
    let isDisputed = false
    try {
      for (let count = 0; count < mostClaims; count++) {
        const claims = await readClaims()
        dispatch(omniActions.receive(claims))
        if (isClaimedElsewhere(claims, id)) return false
        dispatch(omniActions.claim(id))
        await sendOwnClaims(timeLeft())
        // Of two devices that write first and then ask, at least one learns of the other.
        if (!isClaimedElsewhere(await readClaims(), id)) return true
        isDisputed = true
        dispatch(omniActions.release(id))
        await sendOwnClaims(timeLeft())
        await timeout(Math.random() * longestStepBack)
      }
      return false
    } catch {
      if (isDisputed) return false
      if (isSameCustomer()) dispatch(omniActions.claim(id))
      return undefined
    }
  },

  /** The bank has not signed it: all devices may go on with the draft. */
  giveBack(draft: SentDraft) {
    dispatch(omniActions.release(draft.id))
    // What can't be sent now stays marked, and follows with the next change.
    if (ownShelf() in getState().omni.unsent) sendOwnClaims(longestClaim).catch(() => undefined)
  },

  /** It has become a document, or was refused. What its form holds now stays on this device. */
  detach: (draft: SentDraft) => dispatch(omniActions.detach(draft)),

  /** The form starts anew. */
  empty: (draft: SentDraft) => dispatch(omniActions.empty(draft)),

  commonStateListen() {
    for (const name of commonIds()) {
      omniChannel.subscribe(name, value => dispatch(omniActions.receive({ [name]: value })))
    }
  },
}
