import type { RootState } from '../store/state'
import { getIn, isRecord, joinPath, setIn } from '../utils/paths'
import type { Branch } from './branches'
import { emptiedKey } from './openDraft'

type Item = Readonly<Record<string, unknown>>

/** What this device knows of one draft. */
export interface Draft {
  /** The same on all devices. Absent while the customer has only touched the form. */
  readonly id?: string | undefined
  /** The customer has touched the open form: the id that their next change gives to a new draft. */
  readonly nextId?: string | undefined
  /** The customer has changed it on the open form, so nothing from elsewhere replaces it. */
  readonly isHeld?: boolean
  /** When the customer changed it last, by the clock of the device on which they did. */
  readonly changedAt?: number | undefined
}

type Drafts = Readonly<Record<string, Draft>>

/** A form with all that belongs to it. */
export interface DraftContent {
  readonly value: unknown
  readonly parts: Item
  readonly drafts: Drafts | undefined
  /** The form shows a new draft, which replaces this one as soon as the customer changes it. */
  readonly isReplaceable?: boolean | undefined
}

/** What travels with the values of a form. */
interface SavedDraft extends Item {
  /** The ids of the drafts, by product. */
  readonly __draft?: unknown
  /** When each of them was changed last. */
  readonly __changedAt?: unknown
  readonly __parts?: unknown
}

/** What of a form's record belongs to the page that shows it on this device. */
const ownEntries: readonly string[] = [
  'registeredFields',
  'secretFields',
  'submitting',
  'syncErrors',
  'active',
  'initial',
  'former',
]

const isForm = ({ slice }: Branch) => slice === 'form'

export function writeAt(tree: RootState, path: string, value: unknown): RootState {
  const [slice = '', ...rest] = path.split('.')
  if (rest.length === 0) return { ...tree, [slice]: value }
  const root = getIn(tree, slice)
  return isRecord(root) ? { ...tree, [slice]: setIn(root, rest.join('.'), value) } : tree
}

const pick = (record: Item, isWanted: (name: string) => boolean): Item =>
  Object.fromEntries(Object.entries(record).filter(([name]) => isWanted(name)))

const secretPaths = ({ secretFields }: Item): readonly string[] =>
  Array.isArray(secretFields) ? secretFields.map(field => `values.${field}`) : []

/** What other devices may know of a form. */
function sharedPart(form: unknown): Item {
  if (!isRecord(form)) return {}
  const shared = pick(form, name => name !== 'fields' && !ownEntries.includes(name))
  return secretPaths(form).reduce((safe: Item, path) => setIn(safe, path, undefined), shared)
}

/** Where the values of one draft are in the tree. */
function placeOfValues(branch: Branch, section: string): string {
  const values = isForm(branch) ? `${branch.place}.values` : branch.place
  return section ? joinPath(values, section) : values
}

const partsOf = (tree: RootState, { entry }: Branch): Item =>
  Object.fromEntries(Object.keys(entry.parts ?? {}).map(path => [path, getIn(tree, path)]))

const writeParts = (tree: RootState, { entry }: Branch, parts: Item): RootState =>
  Object.entries(entry.parts ?? {}).reduce((next, [path, empty]) => writeAt(next, path, parts[path] ?? empty), tree)

/** Whether the customer's work on a draft differs between two trees. */
export const hasChanged = (before: RootState, tree: RootState, branch: Branch, section: string): boolean =>
  [placeOfValues(branch, section), ...Object.keys(branch.entry.parts ?? {})].some(
    path => getIn(before, path) !== getIn(tree, path),
  )

export const draftsOf = (tree: RootState, { entry }: Branch): Drafts => tree.omni.drafts[entry.path] ?? {}

export const withDrafts = (tree: RootState, path: string, drafts: Drafts | undefined): RootState => ({
  ...tree,
  omni: { ...tree.omni, drafts: setEntry(tree.omni.drafts, path, drafts) },
})

export const setEntry = <Value>(record: Readonly<Record<string, Value>>, name: string, value: Value | undefined) => {
  const { [name]: _, ...others } = record
  return value === undefined ? others : { ...others, [name]: value }
}

/** The drafts of a form as other devices get them. Nothing where the customer has entered nothing. */
export function readDrafts(tree: RootState, branch: Branch): SavedDraft | undefined {
  const drafts = Object.entries(draftsOf(tree, branch))
  const ids = drafts.flatMap(([section, { id }]) => (id ? [[section, id] as const] : []))
  const times = drafts.flatMap(([section, { id, changedAt }]) => (id && changedAt ? [[section, changedAt]] : []))
  if (ids.length === 0) return undefined
  const present = getIn(tree, branch.place)
  const whole = isForm(branch) ? sharedPart(present) : isRecord(present) ? present : {}
  const isWhole = ids.some(([section]) => section === '')
  const values = ids.reduce((some: Item, [section]) => setIn(some, section, getIn(whole.values, section)), {})
  return {
    ...whole,
    ...(!isWhole && { values }),
    __draft: Object.fromEntries(ids),
    ...(times.length > 0 && { __changedAt: Object.fromEntries(times) }),
    ...(branch.entry.parts && { __parts: partsOf(tree, branch) }),
  }
}

/** The tree with another record in a form's place. Nobody has touched its values here, so they show no errors yet. */
function writeWhole(tree: RootState, branch: Branch, received: Item | undefined): RootState {
  const present = getIn(tree, branch.place)
  if (!isForm(branch) || !isRecord(present)) return writeAt(tree, branch.place, received ?? {})
  const own = pick(present, name => ownEntries.includes(name))
  return writeAt(tree, branch.place, { values: present.initial, ...received, ...own, fields: {} })
}

function writeSection(tree: RootState, branch: Branch, section: string, received: Item | undefined): RootState {
  const values = getIn(received?.values, section) ?? getIn(tree, `${branch.place}.initial.${section}`)
  const next = writeAt(tree, placeOfValues(branch, section), values)
  return writeAt(next, `${branch.place}.fields.${section}`, undefined)
}

function writeDraft(tree: RootState, branch: Branch, section: string, form: Item | undefined, parts: Item): RootState {
  const next = section ? writeSection(tree, branch, section, form) : writeWhole(tree, branch, form)
  return writeParts(next, branch, parts)
}

/** The tree without a draft and without what its form shows of it. */
export function emptyDraft(tree: RootState, branch: Branch, section: string): RootState {
  const next = writeDraft(tree, branch, section, undefined, {})
  return withDrafts(next, branch.entry.path, setEntry(draftsOf(next, branch), section, undefined))
}

/** Tells the open page of the form that it has to start anew. */
export function countEmptied(tree: RootState, { place }: Branch, section: string): RootState {
  const { emptied } = tree.omni
  const key = emptiedKey({ path: place, section })
  return { ...tree, omni: { ...tree.omni, emptied: { ...emptied, [key]: (emptied[key] ?? 0) + 1 } } }
}

const recordOf = (value: unknown): Item => (isRecord(value) ? value : {})

const isText = (value: unknown) => typeof value === 'string'
const textsOf = (value: unknown): Readonly<Record<string, string>> =>
  Object.fromEntries(Object.entries(recordOf(value)).flatMap(([name, text]) => (isText(text) ? [[name, text]] : [])))

/** Whether the draft is, or may be, a document already. What this device itself is signing stays on its form. */
export const isTaken = ({ omni: { claims, signing } }: RootState, id: string): boolean =>
  !signing.includes(id) && Object.values(claims).some(shelf => id in shelf)

/** The ids of the drafts in a record of another device, by product. */
export const draftIdsIn = (value: unknown): Readonly<Record<string, string>> => textsOf(recordOf(value).__draft)

/** When the draft of another device was changed last, if it says so. */
function timeIn(value: unknown, section: string): number | undefined {
  const time = recordOf(recordOf(value).__changedAt)[section]
  return typeof time === 'number' ? time : undefined
}

/**
 * Whether a draft was changed here later than on the device that has sent `value`, which does so with a delay. Undefined if
 * that can't be told.
 */
export function isNewer({ changedAt }: Draft, value: unknown, section: string): boolean | undefined {
  const time = timeIn(value, section)
  return changedAt === undefined || time === undefined ? undefined : changedAt > time
}

/**
 * The tree with the drafts of another device. They replace those here whole, unless the customer has changed one later, or
 * on the open form. A draft that has become a document elsewhere is emptied in any case.
 */
export function receiveDrafts(tree: RootState, branch: Branch, value: unknown): RootState {
  const { path } = branch.entry
  const { __draft, __changedAt, __parts, ...form }: SavedDraft = recordOf(value)
  const ids = textsOf(__draft)
  const drafts = draftsOf(tree, branch)
  let next = tree
  for (const section of new Set([...Object.keys(drafts), ...Object.keys(ids)])) {
    const present = drafts[section] ?? {}
    const { id: known, nextId, isHeld } = present
    const received = ids[section]
    const id = received && !isTaken(tree, received) ? received : undefined
    const isOver = known !== undefined && isTaken(tree, known)
    const isSigning = known !== undefined && tree.omni.signing.includes(known)
    const isKept = isHeld || (branch.name in tree.omni.unsent && isNewer(present, value, section))
    if (isSigning || (isKept && !isOver) || (!id && !known)) continue
    next = id ? writeDraft(next, branch, section, form, recordOf(__parts)) : emptyDraft(next, branch, section)
    if (isOver) next = countEmptied(next, branch, section)
    const ownId = isOver ? undefined : nextId
    const draft = id || ownId ? { id, nextId: ownId, changedAt: timeIn(value, section) } : undefined
    next = withDrafts(next, path, setEntry(draftsOf(next, branch), section, draft))
  }
  return next
}

/** Puts a form's content aside, or exchanges it with what lies there. */
export function exchangeContent(tree: RootState, branch: Branch): RootState {
  const { path } = branch.entry
  const other = tree.omni.aside[path]
  const present: DraftContent = {
    value: getIn(tree, branch.place),
    parts: partsOf(tree, branch),
    drafts: tree.omni.drafts[path],
    isReplaceable: other?.isReplaceable,
  }
  const next = writeParts(writeAt(tree, branch.place, other?.value), branch, other?.parts ?? {})
  const exchanged = withDrafts(next, path, other?.drafts)
  return { ...exchanged, omni: { ...exchanged.omni, aside: { ...exchanged.omni.aside, [path]: present } } }
}
