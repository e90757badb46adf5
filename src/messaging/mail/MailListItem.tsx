/*
 * Draws one letter as a row of a folder, with its title and text shortened and its number in the
 * conversation before the title. Opening the row goes through `mailActions.openMail`, so an
 * ordinary unread letter is also marked as read there.
 */
import { getShortedText } from '@/core/utils/texts'
import { calendarDate } from '@/i18n/dates/format'
import { DATE_FORMAT } from '@/i18n/dates/patterns'
import { MessageRow } from '../lists/MessageRow'
import { getMailRecipient } from '../mailRecipient'
import { type BankMailLetter, isUnread } from './letters'
import { mailActions } from './mailActions'

export const MailListItem = ({ item, counter }: { readonly item: BankMailLetter; readonly counter?: number }) => (
  <MessageRow
    from={getMailRecipient(item)}
    title={
      <>
        {counter && <span className="ryx-message-row__counter">{counter}</span>}
        {getShortedText(item.title, 200)}
      </>
    }
    text={getShortedText(item.text, 100)}
    date={calendarDate(item.date, DATE_FORMAT, true)}
    isRead={!isUnread(item)}
    onOpen={() => mailActions.openMail(item)}
  />
)
