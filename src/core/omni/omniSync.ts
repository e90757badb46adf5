import { ports } from '../ports'
import { sameCustomer } from '../store/reset'
import { dispatch, getState } from '../store/store'
import { afterPress } from '../utils/timing/afterPress'
import { timeout, withinTime } from '../utils/timing/async'
import { objectDeepMerge } from '../utils/values'
import { textOf } from './branches'
import {
  beginClaim,
  chooseShelf,
  claimShelves,
  endClaim,
  isClaimedElsewhere,
  isShelf,
  onlyShelves,
  storeClaims,
  storedClaims,
  takeIdleClaim,
} from './claims'
import { type DraftPlace, omniActions, omniGroups, type SentDraft } from './omniActions'
import { omniChannel } from './omniChannel'
import { commonIds, nameOf, sharedEntry } from './omniConfig'
import { lastPageRule, syncParams } from './omniSettings'
import { knownDraft } from './openDraft'
import { sentTexts } from './sentTexts'
import { subscribeToServer, unsubscribeFromServer } from './serverEvents'
import { keepUnsent, takeUnsent } from './unsent'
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

/** In milliseconds. The customer waits for each of the two questions at each step of a signature. */
const longestQuestion = 5000

/**
 * A slow line gets the time that it needs. If the bank answers `askLater` first, it isn't the line that keeps the other
 * answer back.
 */
const unlessOvertaken = <Result>(answer: Promise<Result>, askLater: () => Promise<unknown>): Promise<Result> =>
  withinTime(answer, longestQuestion).catch(failure =>
    Promise.race([answer, askLater().then(() => Promise.reject(failure))]),
  )

/** Two devices that claim a draft at the same moment both step back. One of them is nearly always quicker the next time. */
const mostClaims = 3

/** Sends what this device has claimed and the bank doesn't know yet. */
async function sendClaims() {
  const marks = onlyShelves(getState().omni.unsent)
  const texts = Object.fromEntries(Object.entries(marks).map(([name, shelf]) => [name, textOf(shelf) ?? 'null']))
  storeClaims(marks)
  await omniChannel.setList(texts, true)
  dispatch(omniActions.sent(marks, texts))
  storeClaims(getState().omni.unsent)
}

function release(id: string) {
  dispatch(omniActions.release(id))
  endClaim()
}

async function readClaims() {
  const claims = await omniChannel.getList(claimShelves)
  if (!claims) throw new Error('Nobody can say who signs the draft')
  return claims
}

/** The claims go first: what the bank has shared until now may still offer a draft that this device has signed. */
async function readShared(names: readonly string[]) {
  const isSent = await withinTime(sendClaims(), longestQuestion).then(
    () => true,
    () => false,
  )
  return isSent ? omniChannel.getList(names) : undefined
}

function takeShelf(saved: Readonly<Record<string, unknown>>) {
  if (!chooseShelf(saved)) return
  dispatch(omniActions.takeShelf())
  dispatch(omniActions.hurry())
}

/** Keeps what the customer has begun in step between their devices, and for their next session. */
export const omniSync = {
  enable: () => void dispatch(omniActions.enable()),

  disable() {
    omniChannel.stopListening()
    unsubscribeFromServer()
    dispatch(omniActions.disable())
  },

  keepDrafts: keepUnsent,

  /** Resolves when the bank has all that the customer has typed, or after `longest` milliseconds. */
  async sendDrafts(longest: number): Promise<void> {
    dispatch(omniActions.hurry())
    const end = Date.now() + longest
    const isWaiting = () => getState().omni.enabled && Object.keys(getState().omni.unsent).length > 0
    while (isWaiting() && Date.now() < end) await timeout(50)
  },

  /** Begins to listen, once the configuration of the signed-in customer is there. */
  async init(): Promise<void> {
    omniChannel.clearLimitQueue()
    sentTexts.begin()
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
      const { unsent, knownToBank, sent } = takeUnsent()
      sentTexts.add(sent)
      dispatch(omniActions.resumed({ unsent: { ...storedClaims(), ...unsent, ...takeIdleClaim() }, knownToBank }))
      const saved = await readShared(commonIds())
      if (!saved || !isSameCustomer()) return
      dispatch(omniActions.receive(saved))
      takeShelf(saved)
    },
    clear: () => removeAll(commonIds()),
  },

  /** Forgets the saved values. */
  remove: (paths: Paths): Promise<void> => removeAll(listOf(paths).map(keyOf)).catch(() => undefined),

  /** Takes the saved values into the state tree and gives them by their keys; nothing when the server can't be asked. */
  async getPath(paths: Paths): Promise<Readonly<Record<string, unknown>> | undefined> {
    const entries = listOf(paths)
    const isSameCustomer = sameCustomer()
    const answer = await readShared([...claimShelves, ...entries.map(keyOf)])
    if (!answer || !isSameCustomer()) return undefined
    const isClaim = ([name]: readonly [string, unknown]) => isShelf(name)
    const answered = Object.entries(answer)
    dispatch(omniActions.receive(Object.fromEntries(answered.filter(isClaim))))
    takeShelf(answer)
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
   * bank can't be asked in time. The claim then follows as soon as it can. `askBank` is another question to the bank.
   */
  async claim({ id }: SentDraft, askBank: () => Promise<unknown>): Promise<boolean | undefined> {
    const isSameCustomer = sameCustomer()
    let isDisputed = isClaimedElsewhere(getState().omni.claims, id)
    try {
      for (let count = 0; count < mostClaims; count++) {
        if (isDisputed && isClaimedElsewhere(await readClaims(), id)) break
        if (!isSameCustomer()) return undefined
        const began = Date.now()
        beginClaim(getState().omni.claims)
        dispatch(omniActions.claim(id))
        await unlessOvertaken(sendClaims(), askBank).catch(() => undefined)
        // Of two devices that write first and then ask, at least one learns of the other.
        if (!isClaimedElsewhere(await unlessOvertaken(readClaims(), askBank), id)) return true
        isDisputed = true
        if (!isSameCustomer()) return undefined
        release(id)
        await sendClaims()
        await timeout(Math.random() * 3 * (Date.now() - began))
      }
    } catch {
      if (!isDisputed) return undefined
    }
    // The form that the other device has sent is emptied here.
    const claims = await readClaims().catch(() => ({}))
    if (isSameCustomer()) dispatch(omniActions.receive(claims))
    return false
  },

  /** Called when the request leaves. If the session ends before, the claim is taken back. */
  sealClaim: endClaim,

  /** The bank has not signed it: all devices may go on with the draft. */
  giveBack(draft: SentDraft) {
    release(draft.id)
    // What can't be sent now stays marked, and follows with the next change.
    sendClaims().catch(() => undefined)
  },

  /** It has become a document, or was refused. What its form holds now stays on this device. */
  detach: (draft: SentDraft) => dispatch(omniActions.detach(draft)),

  /** The form starts anew, whether it holds a draft or not. */
  empty: (sent: DraftPlace & Partial<SentDraft>) => dispatch(omniActions.empty(sent)),

  commonStateListen() {
    for (const name of commonIds()) {
      // What a form says when its button is pressed is what is sent.
      omniChannel.subscribe(name, value => afterPress(() => dispatch(omniActions.receive({ [name]: value }))))
    }
  },
}
