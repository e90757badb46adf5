import type { MouseEvent, ReactNode } from 'react'
import type { Address } from '@/core/address'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { mergeClasses } from '@/core/utils/classNames'
import { historyActions } from '@/history/historyActions'
import { getDateValueFromApi } from '@/i18n/dates/read'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { linkifyUserActivity } from '@/i18n/userActivity'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { type PushType, pageOfPush, pushNotificationTypes } from '@/messaging/push/pushTypes'
import type { UserNotification } from '@/messaging/userNotifications'
import { useIsClosed } from '@/navigation/closedPages'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { SafeHtml } from '@/ui/SafeHtml'
import { Linkify } from '@/ui/text/Linkify'
import { PageLink } from '@/ui/text/PageLink'

const showCharges = 'charges/ip/notification/show'

/** The text of the link after the message, by the type of the notification. */
const linkTexts: Readonly<Record<string, TextKey>> = {
  charge: showCharges,
  chargePenalty: showCharges,
  chargeTax: showCharges,
  ucharge: showCharges,
  credit_soon_pay: 'creditRepayment/notification/show',
  deposit_percents: 'deposits/notification/show',
} satisfies Partial<Record<PushType, TextKey>>

interface MessageProps {
  readonly notification: UserNotification
  readonly onClose: () => void
}

/** The text with its addresses as links, and a link to the page that it is about. */
function LinkedText({ notification: { type = '', message = '', attributes = {} }, onClose }: MessageProps) {
  const link = linkTexts[type]
  const href = pageOfPush(type, attributes)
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

interface Body {
  readonly isFps?: boolean
  readonly content: ReactNode
  readonly destination?: Address | undefined
  /** The operation that the notification is about. */
  readonly operation?: { readonly id: string; readonly entityType?: EntityType } | undefined
}

function bodyOf({ type, message = '', attributes = {} }: UserNotification): Body | undefined {
  const content = <SafeHtml html={message} />
  const { doc_id: id } = attributes
  switch (type) {
    case pushNotificationTypes.NOTIFICATION_WITH_FPS_TRANSFER_TYPE:
    case pushNotificationTypes.NOTIFICATION_WITH_FPS_DOCUMENT_TYPE:
    case pushNotificationTypes.NOTIFICATION_WITH_FPS_NOTIFY_TYPE: {
      const destination = attributes.redirect_fps_service ? pageOfPush('fpsDocumentNotify') : undefined
      return { isFps: true, content, ...(id ? { operation: { id } } : { destination }) }
    }
    case pushNotificationTypes.NOTIFICATION_WITH_ME2ME_PULL_DEBIT:
      return { isFps: true, content, destination: pageOfPush(type, attributes) }
    case pushNotificationTypes.NOTIFICATION_WITH_NEWS_TYPE:
      return { content: message, destination: pageOfPush(type, attributes) }
    case pushNotificationTypes.NOTIFICATION_WITH_CREDIT_CONTRACT_TYPE:
      return { content, operation: id ? { id, entityType: entityTypes.SERVICE_OPERATION } : undefined }
    default:
      return undefined
  }
}

/** One notification. If it is about a page or an operation, a tap opens that. */
export function ActivityMessage({ notification, onClose }: MessageProps) {
  const body = bodyOf(notification)
  const { operation } = body ?? {}
  const destination = useIsClosed(body?.destination) ? undefined : body?.destination
  const isLeading = Boolean(destination || operation)
  const date = getDateValueFromApi(notification.date)
  const shown = (
    <>
      {body?.isFps && <SbpLogo className="ryx-activity__logo" height={28} title="СБП" />}
      {body ? (
        <div className="ryx-activity__text">{body.content}</div>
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
  const open = () => {
    if (body?.isFps || operation) modalActions.closeModal()
    onClose()
    if (operation) historyActions.openOperationModalDetails(operation)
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
