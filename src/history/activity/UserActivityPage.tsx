import { useLayoutEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { removeNotification } from '@/core/data/removeNotification'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { getUniqueValuesFromArray } from '@/core/utils/lists'
import { date } from '@/i18n/dates/format'
import { DATE_FULL_FORMAT } from '@/i18n/dates/patterns'
import { Text } from '@/i18n/localize'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { InfoPad } from '@/ui/details/InfoPad'
import { PrintLink } from '@/ui/documents/PrintLink'
import { Page } from '@/ui/page/Page'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { ActivityFilterSheet } from './ActivityFilterSheet'
import { type ActivityFilter, fetchActivities, printFilterOf } from './activityFilter'
import { UserActivitiesList } from './UserActivitiesList'
import { type UserActivity, userActivityActions } from './userActivitySlice'
import './activity.css'

declare module '@/core/data/configs' {
  interface Configs {
    readonly userAction?: { readonly showLastLoginInfo?: boolean; readonly tableCount?: number }
  }
}

const typesIn = (list: readonly UserActivity[]) =>
  getUniqueValuesFromArray(list, 'eventType').map(({ eventType, name }) => ({ id: eventType, name: name ?? eventType }))

/** Removes the notifications of the bell: the log shows the same events. */
function clearBell() {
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
  const { list, status, foldFilter } = useSelector(({ userActivities }) => userActivities)
  const { userAction } = useSelector(selectData(dataIds.CONFIGS))
  const [filter, setFilter] = useState<ActivityFilter>()
  /** The types in the whole log. They are kept, since a filtered log has fewer. */
  const [keptTypes, keepTypes] = useState<ReturnType<typeof typesIn>>([])
  const [selection, setSelection] = useState<readonly string[]>([])
  useLayoutEffect(() => {
    clearBell()
    fetchActivities()
  }, [])

  const types = keptTypes.length > 0 ? keptTypes : typesIn(list)
  const apply = (next: ActivityFilter | undefined) => {
    setFilter(next)
    keepTypes(types)
    setSelection([])
    fetchActivities(next)
  }
  const isFetched = status === fetchStatuses.FETCHED
  const lastSignIn = userAction?.showLastLoginInfo && list.find(({ eventType }) => eventType === 'clientEnter')

  return (
    <Page>
      {lastSignIn && <LastSignIn entry={lastSignIn} />}
      <HeaderBlock
        header={<Text k="user/notifications/tableHeader" />}
        link={
          isFetched && {
            text: <Text k="user/activities/showFilter" />,
            onClick: () => userActivityActions.toggleFilter(),
          }
        }
      >
        <FetchStatusView state={{ status }} onReload={() => apply(filter)}>
          <UserActivitiesList
            items={list}
            tableCount={userAction?.tableCount}
            selection={selection}
            onSelect={setSelection}
          />
        </FetchStatusView>
      </HeaderBlock>
      <PrintLink
        linkOperation="users/actions"
        linkParams={selection.length > 0 ? { ids: selection } : printFilterOf(filter ?? {})}
        icon={DocumentIcon}
        text={<Text k="user/notifications/print" />}
      />
      <ActivityFilterSheet isOpen={isFetched && foldFilter} types={types} onApply={apply} />
    </Page>
  )
}
