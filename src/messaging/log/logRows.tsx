import { date } from '@/i18n/dates/format'
import { DATE_FULL_FORMAT } from '@/i18n/dates/patterns'
import type { NotificationLogEntry } from './notificationsLog'
import './log.css'

/** Entries have no ids, and two may be alike. */
export const logRows = (list: readonly NotificationLogEntry[]) =>
  list.map((entry, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: see above
    <li key={place} className="ryx-row tarvik-user-notification__item">
      <p>{entry.message}</p>
      <p className="tarvik-user-notification__note">
        {date(entry.date, DATE_FULL_FORMAT)} {entry.type}
      </p>
    </li>
  ))
