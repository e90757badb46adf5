import { isRecord } from '@/core/utils/paths'
import { readDay } from '../dates/calendar/days'
import type { DynamicFieldDescriptor, RequisiteGroup } from './descriptors'
import { isRepeatable, kindOf } from './descriptors'

const listed = (value: unknown): readonly unknown[] => (value === undefined || value === null ? [] : [value].flat())
const entryOf = (values: unknown, id: string): unknown => (isRecord(values) ? values[id] : undefined)

/** A value as the bank takes it. */
function converted(requisite: DynamicFieldDescriptor, entry: unknown): object {
  switch (kindOf(requisite)) {
    case 'attachment':
      return { attachInfo: Array.isArray(entry) ? entry.map(file => ({ id: entryOf(file, 'fileId') })) : undefined }
    case 'boolean':
      return { value: Boolean(entry) && entry !== 'false' }
    case 'date':
      return { value: typeof entry === 'string' ? readDay(entry) : undefined }
    default:
      return { value: entry }
  }
}

function filledEntry(requisite: DynamicFieldDescriptor, entry: unknown, dependants: unknown) {
  // A switch that nobody has touched is off, and shows what depends on that.
  const valueForShow = kindOf(requisite) === 'boolean' ? entry === true || entry === 'true' : entry
  const isCalledFor = (dependant: { readonly valueForShow?: unknown }) => dependant.valueForShow === valueForShow
  const groups = (requisite.dependencyReqGroups ?? []).filter(isCalledFor).flatMap(({ reqGroup }) => reqGroup ?? [])
  const requisites = (requisite.dependencyReqs ?? []).filter(isCalledFor).map(dependant => dependant.requisite)
  return {
    ...requisite,
    ...converted(requisite, entry),
    dictionaryValueId: requisite.dictionary && kindOf(requisite) === 'combo' ? entry : undefined,
    dependencyReqGroups: setGroupsValues(groups, dependants).map(reqGroup => ({ valueForShow, reqGroup })),
    dependencyReqs: filledRequisites(requisites, dependants).map(filled => ({ valueForShow, requisite: filled })),
  }
}

function filledRequisites(requisites: readonly DynamicFieldDescriptor[], values: unknown): readonly object[] {
  if (!isRecord(values)) return requisites.map(requisite => ({ ...requisite, ...converted(requisite, undefined) }))
  return requisites
    .flatMap(requisite => {
      const [value, dependants] = [values[requisite.id], entryOf(values.depReq, requisite.id)]
      return isRepeatable(requisite) && Array.isArray(value)
        ? value.map((entry, index) =>
            filledEntry(requisite, entry, Array.isArray(dependants) ? dependants[index] : undefined),
          )
        : [filledEntry(requisite, value, dependants)]
    })
    .map((requisite, order) => ({ ...requisite, order }))
}

/** The groups as a document holds them: a copy for each entry of a form, with what was typed as `value`. */
export function setGroupsValues(groups: readonly RequisiteGroup[], values: unknown): readonly object[] {
  return groups.flatMap(group => {
    const own = entryOf(values, group.id)
    const filled = (entry: unknown) => ({
      ...group,
      requisites: entry ? filledRequisites(group.requisites ?? [], entry) : [],
    })
    return isRepeatable(group) ? listed(own).map(filled) : [filled(own)]
  })
}
