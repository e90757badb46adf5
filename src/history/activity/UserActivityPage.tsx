/*
 * Reads the activity log on opening and shows it with a filter, the last sign-in and a print link.
 * The rows come from the store, which the whole log and a filtered one fill in turn; the whole one
 * is also copied into `wholeLog`, which feeds the filter's choices and the last sign-in. A new
 * filter goes through `apply`, which records it, drops the ticks and sends a request. The print
 * link takes the ticked ids or, when there are none, the applied filter.
 */
import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { removeNotification } from '@/core/data/removeNotification'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { getUniqueValuesFromArray } from '@/core/utils/lists'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { date } from '@/i18n/dates/format'
import { DATE_FULL_FORMAT } from '@/i18n/dates/patterns'
import { Text } from '@/i18n/localize'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { InfoPad } from '@/ui/details/InfoPad'
import { PrintLink } from '@/ui/documents/PrintLink'
import { Page } from '@/ui/page/Page'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { namesOf, periodWords } from '../filter/filterWords'
import { EmptyText, ListEnd } from '../filter/ListEnd'
import { FilterSection, ListFilter } from '../filter/ListFilter'
import { PeriodSection } from '../filter/PeriodSection'
import { useListFilter } from '../filter/useListFilter'
import { checkLogPeriod } from '../filter/wholeDays'
import { type ActivityFilter, activityFilter, fetchActivities, noActivityFilter, printFilterOf } from './activityFilter'
import { UserActivitiesList } from './UserActivitiesList'
import type { UserActivity } from './userActivitySlice'
import './activity.css'

/**
 * Adds the settings that this page reads to the shared type. They are optional: without them the
 * last sign-in is hidden and the list uses its own page size.
 */
declare module '@/core/data/configs' {
  interface Configs {
    readonly userAction?: { readonly showLastLoginInfo?: boolean; readonly tableCount?: number }
  }
}

/**
 * One choice for each event type found in the list. An entry of type 'payment' without a name
 * gives { id: 'payment', name: 'payment' }.
 */
const typesIn = (list: readonly UserActivity[]) =>
  getUniqueValuesFromArray(list, 'eventType').map(({ eventType, name }) => ({ id: eventType, name: name ?? eventType }))

/** Removes the notifications of the bell: the log shows the same events. */
function clearBell() {
  // Reads the store once instead of subscribing to it. With no notifications nothing is sent, and
  // a failed removal is swallowed because the log can be shown without it.
  const ids = selectData(dataIds.USER_NOTIFICATIONS)(getState()).map(({ id }) => id)
  if (ids.length > 0) removeNotification(ids).catch(() => undefined)
}

const LastSignIn = ({ entry }: { readonly entry: UserActivity }) => (
  <HeaderBlock>
    <ul>
      <InfoPad item={{ name: <Text k="user/notifications/lastEnter" />, value: date(entry.date, DATE_FULL_FORMAT) }} />
      <InfoPad item={{ name: <Text k="user/notifications/ipAddress" />, value: entry.ipAddress }} />
    </ul>
  </HeaderBlock>
)

/** What was done in the customer's name: sign-ins, documents, changed settings. */
export function UserActivityPage() {
  const { list, status } = useSelector(({ userActivities }) => userActivities)
  const { userAction } = useSelector(selectData(dataIds.CONFIGS))
  const filter = useListFilter(activityFilter, { start: noActivityFilter })
  const { form, applied, isOn } = filter
  /** A filtered log may lack some types, and the last sign-in. */
  const [wholeLog, setWholeLog] = useState<readonly UserActivity[]>([])
  // The ids of the ticked entries. They are emptied with each new filter, since a ticked row may
  // no longer be listed and would still be printed.
  const [selection, setSelection] = useState<readonly string[]>([])
  // Both requests fill the same list in the store, so the filtered one must come last to be the
  // one on show. A reply without a list leaves `wholeLog` empty, which also hides the filter.
  const read = async () => {
    const reply = await fetchActivities()
    setWholeLog(reply?.list ?? [])
    if (isOn) await fetchActivities(applied)
  }
  // An effect event sees the current `isOn` and `applied` without being a dependency, so the
  // effect below can keep its empty list and not run again when the filter changes.
  const open = useEffectEvent(() => {
    clearBell()
    void read()
  })
  // A layout effect runs before the browser paints, so the reading starts before the first picture
  // of the page.
  useLayoutEffect(() => open(), [])

  // Clearing comes here too, with `noActivityFilter`. The request is given `next`, because
  // `applied` still holds the old filter during this render.
  const apply = (next: ActivityFilter) => {
    filter.apply(next)
    setSelection([])
    void fetchActivities(next)
  }
  const types = typesIn(wholeLog)
  const period = periodWords(applied)
  // `find` takes the first sign-in in the list, so this relies on the order that `fetchActivities`
  // asks for with `date-`.
  const lastSignIn = userAction?.showLastLoginInfo && wholeLog.find(({ eventType }) => eventType === 'clientEnter')

  return (
    <Page>
      {lastSignIn && <LastSignIn entry={lastSignIn} />}
      {wholeLog.length > 0 && (
        <ListFilter
          filter={{ ...filter, apply, clear: () => apply(noActivityFilter) }}
          words={[...namesOf(applied.activityType, types), period]}
          validate={checkLogPeriod}
        >
          <PeriodSection form={form} labels={['user/activities/start', 'user/activities/end']} />
          <FilterSection title="user/activities/eventTypes">
            <LinkPicker name={form.fields.activityType} items={types} itemsMap={{ title: 'name' }} multipleSelect />
          </FilterSection>
        </ListFilter>
      )}
      <HeaderBlock header={<Text k="user/notifications/tableHeader" />}>
        <FetchStatusView state={{ status }} onReload={read}>
          <UserActivitiesList
            items={list}
            tableCount={userAction?.tableCount}
            emptyText={
              <EmptyText
                of="entries"
                period={period}
                isNarrowed={applied.activityType.length > 0}
                usual="user/notifications/empty"
              />
            }
            selection={selection}
            onSelect={setSelection}
          />
        </FetchStatusView>
      </HeaderBlock>
      <ListEnd list={{ status, data: list }} period={period} onChange={() => filter.setOpen(true)} />
      <PrintLink
        linkOperation="users/actions"
        linkParams={selection.length > 0 ? { ids: selection } : printFilterOf(applied)}
        icon={DocumentIcon}
        text={<Text k="user/notifications/print" />}
      />
    </Page>
  )
}
