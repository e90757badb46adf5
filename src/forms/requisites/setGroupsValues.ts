/*
 * Builds the groups of a document from their descriptions and the form's values. The functions
 * call each other in a circle: groups fill their requisites, and each filled entry does the same
 * for the groups and requisites that depend on it. Values of dependants are read from depReq under
 * the id of the field they depend on, at the same depth as that field.
 */
import { isRecord } from '@/core/utils/paths'
import { readDay } from '@/i18n/dates/days'
import type { DynamicFieldDescriptor, RequisiteGroup } from './descriptors'
import { isRepeatable, kindOf } from './descriptors'

/**
 * A single value counts as a list of one, and a missing one as an empty list.
 */
const listed = (value: unknown): readonly unknown[] => (value === undefined || value === null ? [] : [value].flat())
const entryOf = (values: unknown, id: string): unknown => (isRecord(values) ? values[id] : undefined)

/** A value as the bank expects it in a document. */
function converted(requisite: DynamicFieldDescriptor, entry: unknown): object {
  switch (kindOf(requisite)) {
    case 'attachment':
      return { attachInfo: Array.isArray(entry) ? entry.map(file => ({ id: entryOf(file, 'fileId') })) : undefined }
    case 'boolean':
      // The text 'false' would be truthy, so it is excluded by name.
      return { value: Boolean(entry) && entry !== 'false' }
    case 'date':
      return { value: typeof entry === 'string' ? readDay(entry) : undefined }
    default:
      return { value: entry }
  }
}

function filledEntry(requisite: DynamicFieldDescriptor, entry: unknown, dependants: unknown) {
  // An untouched switch is off, so the fields that depend on that are shown.
  const valueForShow = kindOf(requisite) === 'boolean' ? entry === true || entry === 'true' : entry
  // Compared strictly: a dependant for '1' isn't shown for the number 1. Those that don't match
  // are left out, even if the form still holds values for them.
  const isShownForValue = (dependant: { readonly valueForShow?: unknown }) => dependant.valueForShow === valueForShow
  const groups = (requisite.dependencyReqGroups ?? []).filter(isShownForValue).flatMap(({ reqGroup }) => reqGroup ?? [])
  const requisites = (requisite.dependencyReqs ?? []).filter(isShownForValue).map(dependant => dependant.requisite)
  // Later properties replace those of the description, so the entered value takes the place of the
  // bank's.
  return {
    ...requisite,
    ...converted(requisite, entry),
    dictionaryValueId: requisite.dictionary && kindOf(requisite) === 'combo' ? entry : undefined,
    dependencyReqGroups: setGroupsValues(groups, dependants).map(reqGroup => ({ valueForShow, reqGroup })),
    dependencyReqs: filledRequisites(requisites, dependants).map(filled => ({ valueForShow, requisite: filled })),
  }
}

function filledRequisites(requisites: readonly DynamicFieldDescriptor[], values: unknown): readonly object[] {
  // With no set of values the requisites are still listed, here without an order.
  if (!isRecord(values)) return requisites.map(requisite => ({ ...requisite, ...converted(requisite, undefined) }))
  return requisites
    .flatMap(requisite => {
      const value = values[requisite.id]
      const dependants = entryOf(values.depReq, requisite.id)
      // Entries and dependants are paired by index: the second entry takes dependants[1].
      return isRepeatable(requisite) && Array.isArray(value)
        ? value.map((entry, index) =>
            filledEntry(requisite, entry, Array.isArray(dependants) ? dependants[index] : undefined),
          )
        : [filledEntry(requisite, value, dependants)]
    })
    .map((requisite, order) => ({ ...requisite, order }))
}

/** The groups as a document contains them: one for each entry in the form, with the typed values in `value`. */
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
