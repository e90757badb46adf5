/*
 * Keeps the shared part of the state in step with the tree, after the slices have handled an
 * action. For ordinary actions it compares the shared branches with the tree it last looked at and
 * marks the changed ones in `unsent`, from which they are sent. For its own actions it does that
 * first, so that the customer's latest changes are noted before received values or a step in a
 * draft's life alter the tree. What the bank is known to have lies in `knownToBank`, and who is
 * signing which draft in `claims`; both decide whether a received value may replace what is here.
 */
import type { Action } from '../store/action'
import { followSlices } from '../store/slice'
import type { RootState } from '../store/state'
import { getIn } from '../utils/paths'
import { isEqual } from '../utils/values'
import { allBranches, type Branch, isShown, readBranch, textOf, writeBranch } from './branches'
import { asClaims, type Claims, isShelf, labelled, ownName, ownShelf } from './claims'
import {
  countEmptied,
  type Draft,
  type DraftContent,
  draftIdsIn,
  draftsOf,
  emptyDraft,
  exchangeContent,
  hasChanged,
  isNewer,
  isTaken,
  receiveDrafts,
  setEntry,
  withDrafts,
} from './drafts'
import {
  type DraftPlace,
  ID_DIVIDER,
  type OmniAction,
  omniActionTypes,
  omniGroups,
  type SharedValues,
} from './omniActions'
import type { OmniState } from './omniConfig'

/** The tree in which changed branches were last looked for. What is still the same object has not changed since. */
const lastTrees = new WeakMap<OmniState, RootState>()

/**
 * The tree is found by its `omni` object, so this has to come after the last `withOmni`. A tree
 * with a new `omni` that was not remembered has nothing to be compared with, and the next look for
 * changes finds none.
 */
function rememberTree(tree: RootState): RootState {
  lastTrees.set(tree.omni, tree)
  return tree
}

/**
 * Makes a new `omni` object each time, for which `lastTrees` has no entry yet.
 */
const withOmni = (tree: RootState, fields: Partial<OmniState>): RootState => ({
  ...tree,
  omni: { ...tree.omni, ...fields },
})

/** A draft that is gone leaves a null, which takes it from the other devices. */
const markBranches = (tree: RootState, branches: readonly Branch[]): RootState =>
  withOmni(tree, {
    unsent: {
      ...tree.omni.unsent,
      ...Object.fromEntries(branches.map(one => [one.name, readBranch(tree, one) ?? null])),
    },
  })

const withAside = (tree: RootState, path: string, content: DraftContent | undefined) =>
  withOmni(tree, { aside: setEntry(tree.omni.aside, path, content) })

/** A draft that the customer has changed on the open form is held there from now on. */
function holdDrafts(before: RootState, tree: RootState, branch: Branch): RootState {
  const { path } = branch.entry
  const aside = tree.omni.aside[path]
  // What is entered now belongs to the thing that was brought, not to the draft behind it. The
  // same tree goes back, which tells the caller that nothing is to be marked.
  if (aside && !aside.isReplaceable) return tree
  return Object.entries(draftsOf(tree, branch)).reduce((next, [section, draft]) => {
    // A draft that exists keeps its id, and a new one takes that of the touch: `{ nextId: 'b' }`
    // becomes draft b, while `{ id: 'a', nextId: 'b' }` stays a.
    const { id = draft.nextId, nextId } = draft
    // Without `nextId` nobody has touched the form, so the change came from the program or another
    // device and makes no draft.
    if (!id || !nextId || !hasChanged(before, tree, branch, section)) return next
    const held = withDrafts(next, path, {
      ...draftsOf(next, branch),
      [section]: { id, nextId, isHeld: true, changedAt: Date.now() },
    })
    // Here the thing laid aside is replaceable: the new draft takes its place, and nothing is left
    // to bring back.
    return aside ? withAside(held, path, undefined) : held
  }, tree)
}

/** Marks the branches that have changed. Whether other devices can tell the difference is seen before they are sent. */
function markChangedBranches(tree: RootState): RootState {
  const { events } = tree.omni
  const before = lastTrees.get(tree.omni)
  // With no events configured nothing is shared, and without an earlier tree no change can be
  // told.
  if (events.length === 0 || !before) return tree
  let next = tree
  const changed: Branch[] = []
  for (const branch of allBranches()) {
    const { entry, place } = branch
    if (entry.isDraft) {
      const held = holdDrafts(before, next, branch)
      // `holdDrafts` returns the very same tree unless it has held a draft, so identity is enough
      // here.
      if (held !== next) changed.push(branch)
      next = held
    } else {
      const value = getIn(tree, place)
      // Compares objects, not contents: a slice must return a new object for a change to be seen.
      // A branch that has become undefined is not marked.
      if (value !== undefined && value !== getIn(before, place)) changed.push(branch)
    }
  }
  // Without changes this still moves the remembered tree forward, so that the next comparison
  // starts from here.
  return rememberTree(changed.length > 0 ? markBranches(next, changed) : next)
}

const without = <Value>(record: Readonly<Record<string, Value>>, isGone: (name: string) => boolean) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => !isGone(name)))

/** What this device has sent itself changes nothing: the form may hold more than the other devices get. */
const receiveNew = (tree: RootState, branch: Branch, value: unknown): RootState =>
  isShown(tree, branch, value) ? tree : receiveDrafts(tree, branch, value)

/** While the form shows something else, the customer's own draft is changed where it lies. */
function receiveDraftsBehind(tree: RootState, branch: Branch, value: unknown, change = receiveNew): RootState {
  if (!tree.omni.aside[branch.entry.path]) return change(tree, branch, value)
  // Swaps the draft into the form, changes it there like any other and swaps it back, so that
  // `change` need not know of drafts laid aside.
  const next = exchangeContent(change(exchangeContent(tree, branch), branch, value), branch)
  // The open page shows something else and must not start anew because the draft behind it was
  // emptied.
  return withOmni(next, { emptied: tree.omni.emptied })
}

/** Empties the drafts that another device has begun to sign, and brings back those that it has not signed. */
function followClaims(before: RootState, tree: RootState): RootState {
  const hasTurned = (id: string | undefined) => id !== undefined && isTaken(before, id) !== isTaken(tree, id)
  return allBranches().reduce((next, branch) => {
    if (!branch.entry.isDraft) return next
    const saved: unknown = JSON.parse(tree.omni.knownToBank[branch.name] ?? 'null')
    const own = { ...draftsOf(tree, branch), ...tree.omni.aside[branch.entry.path]?.drafts }
    // Both sources are needed: a draft emptied here because of a claim may be found only in what
    // the bank has, and must come back on release.
    const ids = [...Object.values(own).map(({ id }) => id), ...Object.values(draftIdsIn(saved))]
    // Passes `receiveDrafts` itself, since the saved value is often the one already received.
    // `receiveNew` could take it for shown and skip it, although the claims on it have changed.
    return ids.some(hasTurned) ? receiveDraftsBehind(next, branch, saved, receiveDrafts) : next
  }, tree)
}

const withClaims = (tree: RootState, shelves: Readonly<Record<string, Claims>>): RootState =>
  followClaims(tree, withOmni(tree, { claims: { ...tree.omni.claims, ...shelves } }))

/** Only this client knows what it has claimed itself. */
function receiveClaims(tree: RootState, values: SharedValues): RootState {
  const shelves = Object.entries(values).flatMap(([name, value]) => {
    if (!isShelf(name)) return []
    // For example, if this client has claimed c and the shelf arrives with a of this client and b
    // of another, the result is b and c.
    const own = Object.entries(tree.omni.claims[name] ?? {}).filter(([, by]) => by === ownName())
    const others = Object.entries(asClaims(value)).filter(([, by]) => by !== ownName())
    return [[name, Object.fromEntries([...others, ...own])] as const]
  })
  return shelves.length > 0 ? withClaims(tree, Object.fromEntries(shelves)) : tree
}

function changeClaim(tree: RootState, id: string, by: string | undefined): RootState {
  const name = ownShelf()
  const shelf = labelled(setEntry(tree.omni.claims[name] ?? {}, id, by))
  // The id is taken out before it is added, so a repeated claim lists it once.
  const signing = [...tree.omni.signing.filter(other => other !== id), ...(by === undefined ? [] : [id])]
  const claims = { ...tree.omni.claims, [name]: shelf }
  // The shelf is marked here directly, so that the other devices learn of the claim with the next
  // send.
  return followClaims(tree, withOmni(tree, { signing, claims, unsent: { ...tree.omni.unsent, [name]: shelf } }))
}

/** The document is signed, refused or lost: its draft belongs to no other device any more. */
const settle = (tree: RootState, branch: Branch, id: string): RootState =>
  markBranches(withOmni(tree, { signing: tree.omni.signing.filter(other => other !== id) }), [branch])

function receive(before: RootState, values: SharedValues): RootState {
  // Claims come first, so that drafts in the same answer are judged by who is signing them now.
  let next = receiveClaims(before, values)
  for (const [name, received] of Object.entries(values)) {
    const [group, id] = name.split(ID_DIVIDER)
    const { unsent, knownToBank } = next.omni
    const branch = allBranches().findLast(one => one.name === name || one.entry.path === id)
    // Routes of other devices end here: they don't move this one to another page.
    if (group !== omniGroups.COMMON || !branch) continue
    const { restore, isDraft } = branch.entry
    const value = restore ? restore(received, next) : received
    const text = textOf(value) ?? 'null'
    // The bank has nothing newer than the changes that are still on their way to it.
    const isKnown = () => isEqual(JSON.parse(text), JSON.parse(knownToBank[name] ?? 'null'), { deep: true })
    if (name in unsent && isKnown()) continue
    const isNothing = value === '' && typeof getIn(next, branch.place) === 'object'
    if (isNothing) continue
    if (isDraft) next = receiveDraftsBehind(next, branch, value)
    else if (!isShown(next, branch, value)) next = writeBranch(next, branch, value)
    // A mark whose text equals what the bank had until now holds nothing that could be lost.
    // `unsent` and `knownToBank` are those from before this value.
    const isSent = textOf(unsent[name]) === knownToBank[name]
    const own = { ...draftsOf(next, branch), ...next.omni.aside[branch.entry.path]?.drafts }
    // The mark stays if at least one own draft is newer than the received one or, where that can't
    // be told, is held here. Otherwise the received value has won, and sending the older one would
    // undo it.
    const staysMarked =
      !isSent && Object.entries(own).some(([section, draft]) => isNewer(draft, value, section) ?? draft.isHeld)
    // The text is noted even if a held form did not take the value over. `catchUp` shows it from
    // here once the form closes.
    next = withOmni(next, {
      knownToBank: { ...knownToBank, [name]: text },
      unsent: staysMarked ? unsent : without(unsent, marked => marked === name),
    })
  }
  return next
}

/** Shows what other devices have entered while the customer's changes held the form here. */
function catchUp(tree: RootState, branch: Branch): RootState {
  const { unsent, knownToBank } = tree.omni
  const text = knownToBank[branch.name]
  // While own changes are unsent, they are the newer ones, and the form keeps them.
  if (text === undefined || branch.name in unsent) return tree
  const value: unknown = JSON.parse(text)
  return isShown(tree, branch, value) ? tree : receiveDraftsBehind(tree, branch, value)
}

function changeDrafts(tree: RootState, action: OmniAction): RootState {
  const { DRAFT } = omniActionTypes
  const branches = allBranches()
  const branchAt = (path: string) =>
    branches.find(({ entry, place }) => entry.isDraft && (entry.path === path || place === path))
  // Applies `change` to the draft of one product, or to an empty one if there is none yet. If it
  // returns undefined, the draft is gone, though the form's contents stay.
  const changeDraft = (next: RootState, { path, section = '' }: DraftPlace, change: typeof leave) => {
    const branch = branchAt(path)
    if (!branch) return next
    const drafts = draftsOf(next, branch)
    return withDrafts(next, branch.entry.path, setEntry(drafts, section, change(drafts[section] ?? {})))
  }
  switch (action.type) {
    case DRAFT.TOUCH:
      // Further touches keep the first `nextId`, so one opening of the form doesn't change ids
      // halfway.
      return changeDraft(tree, action, draft => (draft.nextId ? draft : { ...draft, nextId: action.id }))
    case DRAFT.LEAVE: {
      const branch = branchAt(action.path)
      // The hold must end before `catchUp`, or the form would still refuse what other devices have
      // entered.
      return branch ? catchUp(changeDraft(tree, action, leave), branch) : tree
    }
    case DRAFT.DETACH: {
      const branch = branchAt(action.path)
      return branch
        ? settle(
            changeDraft(tree, action, () => undefined),
            branch,
            action.id,
          )
        : tree
    }
    case DRAFT.LAY_ASIDE: {
      const branch = branchAt(action.path)
      // A second call must not put what the form shows now in the place of the customer's own
      // draft.
      if (!branch || tree.omni.aside[branch.entry.path]) return tree
      const left = Object.keys(draftsOf(tree, branch)).reduce(
        (known, section) => changeDraft(known, { path: action.path, section }, leave),
        tree,
      )
      // `catchUp` runs while the own draft is still in the form, so that the newest state of it is
      // laid aside.
      const next = exchangeContent(catchUp(left, branch), branch)
      const aside = next.omni.aside[branch.entry.path]
      return aside ? withAside(next, branch.entry.path, { ...aside, isReplaceable: action.newDraft }) : next
    }
    case DRAFT.BRING_BACK: {
      const branch = branchAt(action.path)
      if (!branch || !tree.omni.aside[branch.entry.path]) return tree
      // After the swap, `aside` holds what the form has just shown, which nobody needs any more.
      return withAside(exchangeContent(tree, branch), branch.entry.path, undefined)
    }
    case DRAFT.TAKE_SHELF: {
      const shelf = labelled(tree.omni.claims[ownShelf()] ?? {})
      // Marks the shelf although no claim has changed, so that it is written at all.
      return withOmni(tree, { unsent: { ...tree.omni.unsent, [ownShelf()]: shelf } })
    }
    case DRAFT.CLAIM:
      return changeClaim(tree, action.id, ownName())
    case DRAFT.RELEASE:
      return tree.omni.signing.includes(action.id) ? changeClaim(tree, action.id, undefined) : tree
    case DRAFT.EMPTY: {
      const { path, section = '', id } = action
      const branch = branchAt(path) ?? formHere(path)
      const next = countEmptied(emptyDraft(tree, branch, section), branch, section)
      // Without an id the form held no draft, so there is nothing to take from the other devices.
      return id === undefined ? next : settle(next, branch, id)
    }
    default:
      return tree
  }
}

/** A form that no other device knows. */
const formHere = (path: string): Branch => ({ entry: { path }, name: '', place: path, slice: 'form' })

/** Returns nothing for a form in which the customer has entered nothing. */
const leave = ({ id, changedAt }: Draft): Draft | undefined => (id ? { id, changedAt } : undefined)

const isRoute = ({ name }: Branch) => name.startsWith(omniGroups.ROUTER)

function reduceOwnAction(tree: RootState, action: OmniAction): RootState {
  const { omni } = tree
  switch (action.type) {
    case omniActionTypes.STATUS.ENABLE:
      return withOmni(tree, { enabled: true })
    case omniActionTypes.STATUS.DISABLE:
      return withOmni(tree, { enabled: false })
    case omniActionTypes.DATA.COMMON:
      return receive(tree, action.data)
    case omniActionTypes.CHANGE_PARAMS: {
      const { timeout, events, useServerSentEvents } = action
      // A timeout of 0 or an empty list of events leaves the present setting, whereas `false` for
      // server-sent events is taken over.
      const next = withOmni(tree, {
        timeout: timeout || omni.timeout,
        events: events?.length ? events : omni.events,
        useServerSentEvents: useServerSentEvents ?? omni.useServerSentEvents,
      })
      // At the start only the page is new to the server: the rest must not replace what it has.
      return markBranches(next, allBranches().filter(isRoute))
    }
    case omniActionTypes.SENT: {
      // Compares with the very value that was sent. If the customer has changed it during the
      // request, it is another one and stays marked for the next send.
      const unsent = without(omni.unsent, name => omni.unsent[name] === action.marks[name])
      const isUrgent = omni.isUrgent && Object.keys(unsent).length > 0
      return withOmni(tree, { unsent, isUrgent, knownToBank: { ...omni.knownToBank, ...action.texts } })
    }
    case omniActionTypes.RESUMED: {
      // Shows the resumed changes as if they had been received, which also notes them as known to
      // the bank. That is not so yet, hence the entries are replaced below by what the bank had
      // then.
      const next = receive(tree, action.unsent)
      const others = without(next.omni.knownToBank, name => name in action.unsent)
      return withOmni(next, {
        unsent: { ...action.unsent, ...next.omni.unsent },
        knownToBank: { ...others, ...action.knownToBank },
      })
    }
    case omniActionTypes.REMOVED:
      // Forgets only that the bank has the values. The forms here keep theirs.
      return withOmni(tree, { knownToBank: without(omni.knownToBank, name => action.names.includes(name)) })
    case omniActionTypes.HURRY:
      // With nothing to send, the haste would otherwise last until some later change and rush that
      // one.
      return withOmni(tree, { isUrgent: Object.keys(omni.unsent).length > 0 })
    default:
      return changeDrafts(tree, action)
  }
}

const { STATUS, DATA, EVENT, DRAFT, ...others } = omniActionTypes
const typesOf = (...records: readonly object[]): ReadonlySet<string> => new Set(records.flatMap(Object.values))
/**
 * Kept apart from `ownTypes`: a click or key press changes nothing itself and is only a moment to
 * look for changes.
 */
const events = typesOf(EVENT)
const ownTypes = typesOf(STATUS, DATA, DRAFT, others)
const isOwn = (action: Action | OmniAction): action is OmniAction => ownTypes.has(action.type)

/** Runs over the whole tree after all slices have handled an action. */
function omniReducer(tree: RootState, action: Action): RootState {
  if (isOwn(action)) {
    const next = reduceOwnAction(markChangedBranches(tree), action)
    // Remembers the tree with everything just received or emptied, so that the next look doesn't
    // take it for the customer's own change.
    return next.omni.events.length > 0 ? rememberTree(next) : next
  }
  // If only clicks are configured, entering a sum is not examined at once. The next click compares
  // with the tree from before it and finds the change then.
  const moment = events.has(action.type) ? action.type : EVENT.STORE_CHANGE
  return tree.omni.events.includes(moment) ? markChangedBranches(tree) : tree
}

// Takes effect on import: from then on the reducer follows the slices.
followSlices(omniReducer)
