/*
 * Draws the activity log page by page, with a checkbox in each row. The ticks belong to the
 * caller: a click goes from the row through `toggle` to `onSelect` as a new array and comes back
 * as `selection`. Only the page offset is kept here, so turning a page does not touch the ticks.
 */
import { type ReactNode, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { getOperationStatusClassName, getOperationStatusName } from '@/documents/operationStatus'
import { date } from '@/i18n/dates/format'
import { DATE_FULL_FORMAT_WITH_DASH } from '@/i18n/dates/patterns'
import { linkifyUserActivity } from '@/i18n/userActivity'
import { PagedRows } from '@/ui/list/PagedRows'
import { InfoText } from '@/ui/loader/InfoText'
import type { UserActivity } from './userActivitySlice'

interface UserActivityItemProps {
  readonly activity: UserActivity
  readonly isSelected: boolean
  readonly onToggle: () => void
}

/**
 * The label wraps the whole row, so a click on any of its text ticks the entry. The title falls
 * back from the description to the name and then to an empty string. The address and the channel
 * are filtered before joining, so no dash is left when one is missing. An entry without a `status`
 * gets no status line.
 */
function UserActivityItem({ activity, isSelected, onToggle }: UserActivityItemProps) {
  const { description, name, ipAddress, accessChannel, status, clientState } = activity
  const configs = useSelector(selectData(dataIds.CONFIGS))
  return (
    <li>
      <label className="ryx-activity">
        <input type="checkbox" checked={isSelected} onChange={onToggle} />
        <span>
          <span className="ryx-row__text">{date(activity.date, DATE_FULL_FORMAT_WITH_DASH)}</span>
          <span className="ryx-row__title">{linkifyUserActivity(description || name || '')}</span>
          <span className="ryx-row__text">{[ipAddress, accessChannel].filter(Boolean).join(' — ')}</span>
          {status && (
            <span className={mergeModifiers('ryx-activity__status', getOperationStatusClassName(status, clientState))}>
              {getOperationStatusName(clientState, configs).toLowerCase()}
            </span>
          )}
        </span>
      </label>
    </li>
  )
}

interface UserActivitiesListProps {
  readonly items: readonly UserActivity[]
  /**
   * Rows on a page. Both `undefined` and 0 give 10.
   */
  readonly tableCount: number | undefined
  readonly emptyText: ReactNode
  /** The ids of the entries to print. */
  readonly selection: readonly string[]
  /**
   * Gets the whole new selection, not just the id that changed.
   */
  readonly onSelect: (ids: readonly string[]) => void
}

export function UserActivitiesList({ items, tableCount, emptyText, selection, onSelect }: UserActivitiesListProps) {
  const [offset, setOffset] = useState(0)
  // Leaves the `selection` prop untouched and builds a new array. From ['a', 'b'], toggling 'a'
  // gives ['b'] and toggling 'c' gives ['a', 'b', 'c'].
  const toggle = (id: string) =>
    onSelect(selection.includes(id) ? selection.filter(one => one !== id) : [...selection, id])
  return (
    <PagedRows
      rows={items}
      pageSize={tableCount || 10}
      value={offset}
      onChange={setOffset}
      empty={<InfoText>{emptyText}</InfoText>}
      draw={shown => (
        <ul className="user-activities-list">
          {shown.map(activity => (
            <UserActivityItem
              key={activity.id}
              activity={activity}
              isSelected={selection.includes(activity.id)}
              onToggle={() => toggle(activity.id)}
            />
          ))}
        </ul>
      )}
    />
  )
}
