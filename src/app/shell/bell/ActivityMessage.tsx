/*
 * Shows one notification in the list of the bell. `noticeKindOf` turns its type into a way of
 * drawing (`bell`), a page and a kind of document, and these decide whether the whole row is a
 * button or only the links in its text respond. Both ways call `onClose`, so the list is closed
 * whenever the customer leaves it through a notification.
 */
import type { MouseEvent } from 'react'
import { mergeClasses } from '@/core/utils/classNames'
import { historyActions } from '@/history/historyActions'
import { getDateValueFromApi } from '@/i18n/dates/read'
import { Text } from '@/i18n/localize'
import { linkifyUserActivity } from '@/i18n/userActivity'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { noticeKindOf } from '@/messaging/push/pushTypes'
import type { UserNotification } from '@/messaging/userNotifications'
import { useIsClosed } from '@/navigation/closedPages'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { SafeHtml } from '@/ui/SafeHtml'
import { Linkify } from '@/ui/text/Linkify'
import { PageLink } from '@/ui/text/PageLink'

interface MessageProps {
  readonly notification: UserNotification
  readonly onClose: () => void
}

/** The text with its addresses as links, and a link to the page that it is about. */
function LinkedText({ notification: { type, message = '', attributes = {} }, onClose }: MessageProps) {
  const { bell, page } = noticeKindOf(type)
  // Only an object in `bell` carries the key of a link's text; the string kinds have none.
  const link = typeof bell === 'object' ? bell.link : undefined
  const href = page?.(attributes)
  // The click bubbles up from the link to the surrounding block. The target may be an element
  // inside the link, so `closest` looks upwards, and a click on plain text leaves the list open.
  const closeOnLink = (event: MouseEvent) => {
    if (event.target instanceof Element && event.target.closest('a')) onClose()
  }
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the links in it answer
    <div className="ryx-activity__text" onClick={closeOnLink}>
      <Linkify>{link ? message : linkifyUserActivity(message, () => undefined)}</Linkify>
      {link && href && (
        <>
          {'\u00a0'}
          <PageLink to={href}>
            <Text k={link} />
          </PageLink>
        </>
      )}
    </div>
  )
}

/** One notification. If it is about a page or an operation, a tap opens that. */
export function ActivityMessage({ notification, onClose }: MessageProps) {
  const { type, message = '', attributes = {} } = notification
  const { bell, page, document: entityType } = noticeKindOf(type)
  const isWhole = bell === 'plain' || bell === 'markup' || bell === 'fps'
  // Needs both a kind of document and a `doc_id`. With either missing, the notification doesn't
  // lead to an operation.
  const id = entityType && attributes.doc_id
  // An operation goes before a page, so the page isn't even worked out when there is an id. Other
  // kinds have the link to their page inside the text.
  const target = isWhole && !id ? page?.(attributes) : undefined
  // The hook is called even when there is no target. A closed page counts as no destination, so
  // the row is drawn as plain text and not as a button.
  const destination = useIsClosed(target) ? undefined : target
  const isLeading = Boolean(destination || id)
  const date = getDateValueFromApi(notification.date)
  const shown = (
    <>
      {bell === 'fps' && <SbpLogo className="ryx-activity__logo" height={28} title="СБП" />}
      {isWhole ? (
        <div className="ryx-activity__text">{bell === 'plain' ? message : <SafeHtml html={message} />}</div>
      ) : (
        <LinkedText notification={notification} onClose={onClose} />
      )}
      {date.isValid() && (
        <time className="ryx-activity__date" dateTime={date.toISOString()}>
          {date.fromNow()}
        </time>
      )}
    </>
  )
  // The open modal is closed first, because `openOperationModalDetails` opens another one; in the
  // reverse order the new one would be closed.
  const open = () => {
    if (bell === 'fps' || id) modalActions.closeModal()
    onClose()
    if (id) historyActions.openOperationModalDetails({ id, entityType })
    else if (destination) navigation.move(destination)
  }
  return (
    <li className={mergeClasses('ryx-activity', isLeading && 'ryx-activity--leading')}>
      {isLeading ? (
        <button type="button" className="ryx-activity__inner" onClick={open}>
          {shown}
        </button>
      ) : (
        <div className="ryx-activity__inner">{shown}</div>
      )}
    </li>
  )
}
