/*
 * Builds the three filter groups from the store and draws them as switches on a wide screen or as
 * chips on a phone. Both views take their groups from useGroups, so they share the titles, the
 * options and the way of toggling. A toggle writes to the store, and the new filter comes back
 * through the selector.
 */
import type { ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { SwitchField } from '@/forms/fields/SwitchField'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text, useTranslator } from '@/i18n/localize'
import { Chips } from '@/ui/chips/Chips'
import type { PointId } from '../points/bankPoints'
import { selectFilter } from '../points/shownPoints'
import { type BankPointsFilter, mapActions } from '../pointsSlice'
import { PointIcon } from './PointIcon'

/**
 * One list of the filter, ready to draw: its options, the codes that are on, and the way to switch
 * one.
 */
interface Group {
  readonly title: TextKey
  readonly items: readonly { readonly code: PointId; readonly label: ReactNode }[]
  readonly chosen: readonly PointId[]
  readonly toggle: (code: PointId) => void
}

const scheduleOptions = [
  { code: 'openNow', label: localize('map/openNow') },
  { code: 'openOnWeekends', label: localize('map/openOnWeekend') },
  { code: 'allDays', label: localize('map/allDays') },
]

function useGroups() {
  const filter = useSelector(selectFilter)
  const types = useSelector(selectData(dataIds.POINT_TYPES))
  const operations = useSelector(selectData(dataIds.POINT_OPERATION_TYPES))
  // Ties a group to one list of the filter by its key, so a toggle hands setFilter that list
  // alone.
  const group = (list: keyof BankPointsFilter, title: TextKey, items: Group['items']): Group => {
    const chosen: readonly PointId[] = filter[list]
    // Builds a new array and leaves the stored one untouched. With [1, 2] chosen, toggling 2 gives
    // [1], and toggling 3 gives [1, 2, 3].
    const toggle = (code: PointId) =>
      mapActions.setFilter({ [list]: chosen.includes(code) ? chosen.filter(one => one !== code) : [...chosen, code] })
    return { title, items, chosen, toggle }
  }
  // The type name from the data stands in when a type has no name for display.
  const typeItems = types.map(type => ({
    code: type.id,
    label: (
      <>
        {type.name ?? type.typeName} <PointIcon type={type} />
      </>
    ),
  }))
  // The panel draws the groups in the order of these keys.
  return {
    types: group('pointTypes', 'map/pointType', typeItems),
    schedule: group('workSchedule', 'map/schedule', scheduleOptions),
    operations: group(
      'operationTypes',
      'map/operationType',
      operations.map(({ id, name }) => ({ code: id, label: name })),
    ),
  }
}

export const PointsFilterPanel = () => (
  <div className="ryx-points__filter">
    {Object.values(useGroups()).map(({ title, items, chosen, toggle }) => (
      <fieldset key={title}>
        <legend>
          <Text k={title} />
        </legend>
        {items.map(({ code, label }) => (
          <SwitchField
            key={code}
            labelText={<span>{label}</span>}
            value={chosen.includes(code)}
            onSwitch={() => toggle(code)}
          />
        ))}
      </fieldset>
    ))}
  </div>
)

/** On a phone the type is chosen first, with the quick buttons. */
export function PointsFilterMobile() {
  const { types, schedule, operations } = useGroups()
  const translate = useTranslator()
  // Comes after the hooks, which must run in each render. Clearing the types hides these chips but
  // doesn't reset their lists.
  if (types.chosen.length === 0) return null
  return [schedule, operations].map(({ title, items, chosen, toggle }) => (
    <Chips key={title} aria-label={translate(title)} items={items} value={chosen} onPick={({ code }) => toggle(code)} />
  ))
}
