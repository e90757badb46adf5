/*
 * Shows the newest log entries with a link to the whole log. It fetches without conditions and
 * reads the same list in the store as the log page does.
 */
import { useEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { BlockTitle } from '@/ui/blocks/BlockTitle'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { logRows } from './logRows'
import { fetchNotificationsLog } from './notificationsLog'

/** The latest entries, on the main page of the phone's app. */
export function NotificationsLogWidget() {
  const isOn = useSelector(state => state.app.native && selectData(dataIds.USER_SERVICES)(state).notificationLogService)
  // Without a configured number the count is 0, which hides the widget.
  const count = useSelector(state => selectData(dataIds.CONFIGS)(state).notification?.pushCount ?? 0)
  const list = useSelector(({ userNotificationsLog }) => userNotificationsLog.list)
  useEffect(() => void (isOn && fetchNotificationsLog()), [isOn])
  // This return has to stay below the hooks, which must run in every render. An empty list hides
  // the title as well.
  if (!isOn || count <= 0 || list.length === 0) return null
  return (
    <HeaderBlock header={<BlockTitle k="main/lastNotify" to="/user/notifications" />}>
      <ul className="ryx-rows--lined">{logRows(list.slice(0, count))}</ul>
    </HeaderBlock>
  )
}
