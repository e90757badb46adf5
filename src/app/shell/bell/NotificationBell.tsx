/*
 * Draws the bell with its counter and the window with the list of notifications. Both read the
 * same entry of the store, so the badge and the rows agree. Whether the customer dismisses the
 * window or follows a notification, `close` runs and asks for the listed notifications to be
 * deleted.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { removeNotification } from '@/core/data/removeNotification'
import { useSelector } from '@/core/store/hooks'
import { Text, useTranslator } from '@/i18n/localize'
import { BellIcon } from '@/icons/settings/BellIcon'
import { RowGuard } from '@/ui/list/RowGuard'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalWithFixedHeader } from '@/ui/modal/ModalWithFixedHeader'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { ActivityMessage } from './ActivityMessage'
import './NotificationBell.css'

const mostShown = 999

/** Notifications that were seen are deleted when the list is closed. If that fails, they are shown again next time. */
export function NotificationBell() {
  const translate = useTranslator()
  const { data: notifications, status } = useSelector(selectData(dataIds.USER_NOTIFICATIONS, true))
  // Compared with `false` on purpose: while it isn't known whether the customer is signed in, this
  // doesn't count as signed out.
  const isSignedOut = useSelector(({ app }) => app.userIsAuthorized === false)
  const [isOpen, setOpen] = useState(false)
  const count = notifications.length
  const title = translate('user/notifications/title')

  // Used by the window and by each row. It sends the ids of the whole list as last drawn, not just
  // the tapped one, so a notification that arrives after that render isn't deleted unseen.
  const close = () => {
    setOpen(false)
    if (isSignedOut) return
    // The window is already closed by now, so a failed request is only logged and doesn't hold the
    // customer up.
    removeNotification(notifications.map(({ id }) => id)).catch((error: unknown) => console.error(error))
  }

  // The label tells the exact number even when the badge is cut: 1200 notifications are announced
  // as 1200 and shown as `999+`. An empty list gives the loading status and a way to reload in
  // place of the rows.
  return (
    <>
      <button
        type="button"
        className="ryx-round-button header-bell"
        aria-label={count > 0 ? `${title}: ${count}` : title}
        onClick={() => setOpen(true)}
      >
        <BellIcon />
        {count > 0 && <span className="header-notify">{count > mostShown ? `${mostShown}+` : count}</span>}
      </button>
      <ModalWithFixedHeader isOpen={isOpen} onRequestClose={close} toY={33} classModifiers="short">
        <ModalTitle>
          <Text k="user/notifications/title" />
        </ModalTitle>
        {count > 0 ? (
          <ul className="ryx-activities">
            {notifications.map(notification => (
              <RowGuard key={notification.id} record={notification}>
                <ActivityMessage notification={notification} onClose={close} />
              </RowGuard>
            ))}
          </ul>
        ) : (
          <FetchStatusView state={{ status }} onReload={() => void fetchData([dataIds.USER_NOTIFICATIONS])}>
            <p className="ryx-activities__empty">
              <Text k="app/notifications/empty" />
            </p>
          </FetchStatusView>
        )}
      </ModalWithFixedHeader>
    </>
  )
}
