/*
 * Draws the in-app notifications of the store as a stack of buttons that remove themselves. An
 * item waits out its life, is marked closed for the leaving time, and is then deleted from the
 * store, whose changed list redraws the stack. A tap enters the same closing path early and opens
 * the target of the push.
 */
import { useEffect, useState } from 'react'
import { createPortal } from 'react-dom'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { type InAppNotification, notificationActions } from './notificationsSlice'
import { openNotification } from './openNotification'
import './PushNotificationsBanner.css'

const lifeTime = 5000
const leavingTime = 1500

function Item({ notification }: { readonly notification: InAppNotification }) {
  const { id, title, message } = notification
  const [isClosed, setClosed] = useState(false)
  // Setting `isClosed` reruns this effect with the second delay, so an untouched item is deleted
  // about 5000 + 1500 = 6500 ms after it appears.
  useEffect(() => {
    const timer = isClosed
      ? setTimeout(() => notificationActions.deleteNotification(id), leavingTime)
      : setTimeout(() => setClosed(true), lifeTime)
    // A tap after 2000 ms cancels the rest of the 5000 here, so the deletion comes at about 3500
    // ms.
    return () => clearTimeout(timer)
  }, [isClosed, id])
  return (
    <button
      type="button"
      className={mergeModifiers('push-notifications__item', isClosed && 'closed')}
      disabled={isClosed}
      onClick={() => {
        setClosed(true)
        openNotification(notification)
      }}
    >
      <b>{title}</b>
      <span>{message}</span>
    </button>
  )
}

/** Pushes that came while the app is open, newest first. Drawn outside the page, which an open window makes inert. */
export function PushNotificationsBanner() {
  const list = useSelector(({ notifications }) => notifications.list)
  if (list.length === 0) return null
  return createPortal(
    <div className="push-notifications" aria-live="polite">
      {list.map(notification => (
        <Item key={notification.id} notification={notification} />
      ))}
    </div>,
    document.body,
  )
}
