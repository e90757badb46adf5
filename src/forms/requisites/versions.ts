import { isRecord } from '@/core/utils/paths'
import type { FormValues } from '../state/formSlice'
import { type DynamicFieldDescriptor, isRepeatable, type RequisiteGroup } from './descriptors'

/** What a form stores about a group or a requisite, to decide later whether an entered value is still valid. */
export interface RequisiteVersionNode {
  readonly id: string
  readonly isGroup: boolean
  readonly allowSetCount?: number
  readonly version?: unknown
  /** The default of a requisite. */
  readonly value?: unknown
  /** The requisites of a group; for a requisite, all that depends on any of its values. */
  readonly children?: Nodes
}

type Nodes = readonly RequisiteVersionNode[]

const groupNode = ({ id, allowSetCount, version, requisites }: RequisiteGroup): RequisiteVersionNode => ({
  id,
  isGroup: true,
  allowSetCount,
  version,
  children: (requisites ?? []).map(buildRequisiteVersionTree),
})

function buildRequisiteVersionTree(requisite: DynamicFieldDescriptor): RequisiteVersionNode {
  const { id, allowSetCount, version, value, dependencyReqGroups, dependencyReqs } = requisite
  const children = [
    ...(dependencyReqGroups ?? []).flatMap(({ reqGroup }) => (reqGroup ? groupNode(reqGroup) : [])),
    ...(dependencyReqs ?? []).map(dependent => buildRequisiteVersionTree(dependent.requisite)),
  ]
  return { id, isGroup: false, allowSetCount, version, value, ...(children.length > 0 && { children }) }
}

const singleDefault = ({ value, allowSetCount }: RequisiteVersionNode) =>
  allowSetCount !== undefined && allowSetCount < 2 ? value : undefined

/** The kept values of a node's children: one set of them, or a list of sets if the node repeats. */
function keepChildren(old: RequisiteVersionNode | undefined, node: RequisiteVersionNode, stored: unknown) {
  const keep = (set: unknown) => keepLevel(old?.children, node.children, set)
  if (!isRepeatable(node) || !Array.isArray(stored)) return keep(stored)
  const sets = stored.flatMap(set => keep(set) ?? [])
  return sets.length > 0 ? sets : undefined
}

/** The kept value of a node, and the kept values of its dependants. */
function keepValueByVersion(old: RequisiteVersionNode | undefined, node: RequisiteVersionNode, stored: unknown) {
  const isSame = isRecord(stored) && old?.isGroup === node.isGroup && old.version === node.version
  if (!isSame) return { value: node.isGroup ? keepChildren(old, node, undefined) : singleDefault(node) }

  const entered = stored[node.id]
  if (node.isGroup && entered) return { value: keepChildren(old, node, entered) }
  const dependants = isRecord(stored.depReq) ? stored.depReq[node.id] : undefined
  return { value: entered || singleDefault(node), dependants: keepChildren(old, node, dependants) }
}

function keepLevel(oldNodes: Nodes | undefined, nodes: Nodes | undefined, stored: unknown): FormValues | undefined {
  const values: Record<string, unknown> = {}
  const depReq: Record<string, unknown> = {}
  for (const node of nodes ?? []) {
    const old = oldNodes?.find(({ id }) => id === node.id)
    const { value, dependants } = keepValueByVersion(old, node, stored)
    if (value) values[node.id] = value
    if (dependants) depReq[node.id] = dependants
  }
  return Object.keys({ ...values, ...depReq }).length > 0 ? { ...values, depReq } : undefined
}

/**
 * For a form whose product has changed. Keeps the main fields, and a described value only if its group and its
 * requisite still exist in the same version; otherwise the default is used. The form has to store both results.
 */
export function filterValuesByVersions(
  stored: FormValues | undefined,
  previous: Nodes | undefined,
  mainFields: readonly string[],
  groups: readonly RequisiteGroup[] | null | undefined,
): { readonly values: FormValues; readonly versions: Nodes } {
  const versions = (groups ?? []).map(groupNode)
  const main = Object.entries(stored ?? {}).filter(([name]) => mainFields.includes(name))
  return { values: { ...Object.fromEntries(main), ...keepLevel(previous, versions, stored ?? {}) }, versions }
}
