/*
 * Draws a list item whose main area is one button that opens the entry. An unread entry carries a
 * visible label, while a read one gets a class instead. The sender, text and date are left out
 * when empty, so no blank lines remain.
 */
import type { ReactNode } from 'react'
import { mergeClasses } from '@/core/utils/classNames'
import { Text } from '@/i18n/localize'
import './lists.css'

interface MessageRowProps {
  readonly from?: string | undefined
  /**
   * A node rather than a string, so the caller can pass formatted content.
   */
  readonly title: ReactNode
  readonly text?: string
  readonly date: string
  readonly isRead: boolean
  readonly onOpen: () => void
  /** Shown beside the row's own button, since it can be tapped itself. */
  readonly action?: ReactNode
}

/** A letter or a news item in its list. */
export const MessageRow = ({ from, title, text, date, isRead, onOpen, action }: MessageRowProps) => (
  <li className={mergeClasses('ryx-row ryx-message-row', isRead && 'status-readed')}>
    <button type="button" className="ryx-message-row__inner" onClick={onOpen}>
      {!isRead && (
        <span className="ryx-unseen">
          <Text k="mails/unread" />
        </span>
      )}
      {from && <span className="ryx-message__note">{from}</span>}
      <span className="ryx-message-row__title">{title}</span>
      {text && <span className="ryx-message-row__text">{text}</span>}
      {date && <span className="ryx-message__note">{date}</span>}
    </button>
    {action}
  </li>
)
