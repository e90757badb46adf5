import type { Action } from '../store/action'
import { followSlices } from '../store/slice'
import type { RootState } from '../store/state'
import { getIn, isRecord } from '../utils/paths'
import { isEqual } from '../utils/values'
import { ID_DIVIDER, type OmniAction, omniActionTypes, omniGroups, type SharedValues } from './omniActions'
import type { OmniState } from './omniConfig'
import { safeJson } from './secrets'
import { type Branch, branchesOf, readBranch, textOf, writeBranch } from './sharedBranches'

/** The tree whose branches were last looked at: what is still the same there has not changed. */
const lookedAt = new WeakMap<OmniState, RootState>()

function seen(tree: RootState): RootState {
  lookedAt.set(tree.omni, tree)
  return tree
}

const slices = new WeakMap<readonly Branch[], readonly string[]>()

/** The few slices that hold shared branches; most actions change none of them. */
function slicesOf(branches: readonly Branch[]): readonly string[] {
  const names = slices.get(branches) ?? [...new Set(branches.map(({ slice }) => slice))]
  slices.set(branches, names)
  return names
}

const withOmni = (tree: RootState, fields: Partial<OmniState>): RootState => ({
  ...tree,
  omni: { ...tree.omni, ...fields },
})

const mark = (tree: RootState, branches: readonly Branch[]): RootState =>
  withOmni(tree, {
    state: { ...tree.omni.state, ...Object.fromEntries(branches.map(one => [one.name, readBranch(tree, one)])) },
  })

/** Marks the branches that have changed. Whether other devices can tell the difference is seen before they are sent. */
function look(tree: RootState): RootState {
  const { events, configs, noSync } = tree.omni
  const before = lookedAt.get(tree.omni)
  if (events.length === 0 || !before) return tree
  const branches = branchesOf(configs)
  const changedSlices = slicesOf(branches).filter(slice => getIn(before, slice) !== getIn(tree, slice))
  if (changedSlices.length === 0) return seen(tree)
  const changed = branches.filter(({ slice, place, entry }) => {
    if (!changedSlices.includes(slice) || noSync[entry.path]) return false
    const value = getIn(tree, place)
    return value !== undefined && value !== getIn(before, place)
  })
  return seen(changed.length > 0 ? mark(tree, changed) : tree)
}

const without = <Value>(record: Readonly<Record<string, Value>>, isGone: (name: string) => boolean) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => !isGone(name)))

/** A field that was never filled in is no change. */
const isChanged = (value: unknown, known: unknown) =>
  !isEqual(value, known, { deep: true }) && Boolean(value || known !== undefined)

/** What was changed here since both sides were in step, laid over what comes from elsewhere. */
function merged(received: unknown, base: unknown, own: unknown): unknown {
  if (!isRecord(own) || !isRecord(received)) return own
  const known = isRecord(base) ? base : {}
  const changed = Object.entries(own).filter(([name, value]) => isChanged(value, known[name]))
  return {
    ...received,
    ...Object.fromEntries(changed.map(([name, value]) => [name, merged(received[name], known[name], value)])),
  }
}

/** A form that is written anew forgets where the customer has been, so it isn't without need. */
const shows = (tree: RootState, branch: Branch, value: unknown) =>
  isEqual(JSON.parse(textOf(tree.omni.configs, branch.name, readBranch(tree, branch)) ?? 'null'), value, { deep: true })

function receive(tree: RootState, values: SharedValues, flushState = false, force = false): RootState {
  let next = tree
  for (const [name, received] of Object.entries(values)) {
    const [group, id] = name.split(ID_DIVIDER)
    const { configs, state, data, noSync } = next.omni
    const branch = branchesOf(configs).findLast(one => one.name === name || one.entry.path === id)
    if (group !== omniGroups.COMMON || !branch) continue
    const { path, restore } = branch.entry
    const value = restore ? restore(received, next) : received
    const text = safeJson(value) ?? 'null'
    const known = data[name] ?? 'null'
    const own = flushState ? undefined : textOf(configs, name, state[name])
    const isChangedHere = own !== undefined && own !== known && own !== text
    const isWanted = force || !noSync[path]
    const isNothing = value === '' && typeof getIn(next, branch.place) === 'object'
    if (isWanted ? isNothing : isChangedHere) continue
    const wanted = isChangedHere ? merged(value, JSON.parse(known), JSON.parse(own)) : value
    if (isWanted && !shows(next, branch, wanted)) next = writeBranch(next, branch, wanted)
    next = withOmni(next, { data: { ...data, [name]: text }, state: without(state, marked => marked === name) })
    if (isChangedHere) next = mark(next, [branch])
  }
  return next
}

const isRoute = ({ name }: Branch) => name.startsWith(omniGroups.ROUTER)

function answer(tree: RootState, action: OmniAction): RootState {
  const { omni } = tree
  switch (action.type) {
    case omniActionTypes.STATUS.ENABLE:
      return withOmni(tree, { enabled: true })
    case omniActionTypes.STATUS.DISABLE:
      return withOmni(tree, { enabled: false })
    case omniActionTypes.SYNC.ENABLE: {
      const noSync = without(omni.noSync, path => action.paths.includes(path))
      const isBack = ({ entry: { path } }: Branch) => omni.noSync[path] && !noSync[path]
      const present = branchesOf(omni.configs).filter(one => isBack(one) && getIn(tree, one.place) !== undefined)
      return mark(withOmni(tree, { noSync }), present)
    }
    case omniActionTypes.SYNC.DISABLE:
      return withOmni(tree, {
        noSync: { ...omni.noSync, ...Object.fromEntries(action.paths.map(path => [path, true] as const)) },
      })
    case omniActionTypes.DATA.COMMON:
      return receive(tree, action.data, action.flushState, action.force)
    case omniActionTypes.CHANGE_PARAMS: {
      const { timeout, events, useServerSentEvents } = action
      const next = withOmni(tree, {
        timeout: timeout || omni.timeout,
        events: events?.length ? events : omni.events,
        useServerSentEvents: useServerSentEvents ?? omni.useServerSentEvents,
      })
      // Of what stands there at the start only the page is news: the rest must not replace what the server has.
      return mark(next, branchesOf(omni.configs).filter(isRoute))
    }
    case omniActionTypes.CHANGE_CONFIG: {
      const { path, changes } = action
      const { paths } = omni.configs[omniGroups.COMMON]
      const changed = paths.map(entry => (entry.path === path ? { ...changes, path } : entry))
      return withOmni(tree, { configs: { ...omni.configs, [omniGroups.COMMON]: { paths: changed } } })
    }
    case omniActionTypes.SENT: {
      const state = without(omni.state, name => omni.state[name] === action.marks[name])
      // What is not shared any more may have been removed since it was sent.
      const kept = branchesOf(omni.configs).filter(({ entry }) => omni.noSync[entry.path])
      const texts = without(action.texts, name => kept.some(branch => branch.name === name))
      const isUrgent = omni.isUrgent && Object.keys(state).length > 0
      return withOmni(tree, { state, isUrgent, data: { ...omni.data, ...texts } })
    }
    case omniActionTypes.RESUMED: {
      const changed = branchesOf(omni.configs).filter(({ name }) => name in action.state)
      const next = changed.reduce((begun, branch) => writeBranch(begun, branch, action.state[branch.name]), tree)
      return mark(withOmni(next, { data: { ...omni.data, ...action.data } }), changed)
    }
    case omniActionTypes.DROPPED:
      return withOmni(tree, { state: without(omni.state, name => action.names.includes(name)) })
    case omniActionTypes.REMOVED:
      return withOmni(tree, { data: without(omni.data, name => action.names.includes(name)) })
    case omniActionTypes.HURRY:
      return withOmni(tree, { isUrgent: Object.keys(omni.state).length > 0 })
    default:
      return tree
  }
}

const { STATUS, SYNC, DATA, EVENT, ...others } = omniActionTypes
const typesOf = (...records: readonly object[]): ReadonlySet<string> => new Set(records.flatMap(Object.values))
const events = typesOf(EVENT)
const ownTypes = typesOf(STATUS, SYNC, DATA, others)
const isOwn = (action: Action | OmniAction): action is OmniAction => ownTypes.has(action.type)

/** Runs over the whole tree after all slices have answered an action. */
function omniReducer(tree: RootState, action: Action): RootState {
  if (isOwn(action)) {
    const next = answer(look(tree), action)
    return next.omni.events.length > 0 ? seen(next) : next
  }
  const moment = events.has(action.type) ? action.type : EVENT.STORE_CHANGE
  return tree.omni.events.includes(moment) ? look(tree) : tree
}

followSlices(omniReducer)
