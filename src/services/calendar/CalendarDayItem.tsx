/*
 * Draws one day of the calendar with its date, its note and its operations. The rows and the note
 * come from the store through selectDayContents, and Row picks a component for each kind of item.
 * With a limit only the first rows are drawn, and a link leads to the day's own view.
 */
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { useToday } from '@/core/utils/useToday'
import { historyActions } from '@/history/historyActions'
import { OperationHistoryItem } from '@/history/items/OperationHistoryItem'
import { useOwnProducts } from '@/history/items/useOwnProducts'
import { ServiceOperationItem } from '@/history/requests/ServiceOperationItem'
import { dayjs } from '@/i18n/dates/dayjs'
import { type Day, todayDay } from '@/i18n/dates/days'
import { DATE_ONLY_FORMAT, TIME_ONLY_WITHOUT_SECONDS } from '@/i18n/dates/patterns'
import { Text, useTranslator } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { RowGuard } from '@/ui/list/RowGuard'
import { CalendarMarkBlock } from './CalendarMarkBlock'
import { type DayItem, selectDayContents, selectFilter, showDayView } from './calendarDays'

function Row({ item }: { readonly item: DayItem }) {
  const row = { products: useOwnProducts(), dateFormat: TIME_ONLY_WITHOUT_SECONDS }
  // Items are told apart by the key they carry. After these two checks only a planned payment is
  // left, so its fields can be read without another test.
  if ('request' in item) return <ServiceOperationItem {...row} item={item.request} />
  if ('operation' in item) return <OperationHistoryItem {...row} item={item.operation} />
  const { document, currentData } = item.planned
  // The date of the planned payment goes along with the document's id, so the details are asked
  // for this payment and not just for its document.
  const open = () => historyActions.openOperationModalDetails({ id: document.id, date: currentData.date })
  return <OperationHistoryItem {...row} item={document} currentPaymentInfo={currentData} onClick={open} />
}

interface CalendarDayItemProps {
  readonly day: Day
  /** The number of rows that are shown before a link to all. */
  readonly limit?: number
}

/** A day with its note and its rows. */
export function CalendarDayItem({ day, limit = Number.POSITIVE_INFINITY }: CalendarDayItemProps) {
  // The value isn't used. The heading reads todayDay() while it is drawn, so only a new render can
  // move the word for today to another day.
  useToday()
  const translate = useTranslator()
  const { items, mark } = useSelector(selectDayContents)(day)
  // Until the notes are fetched, a day with a note would look empty and offer to create one, so
  // the whole block waits.
  const hasMarks = useSelector(
    state => selectFilter(state).showsMarks && state.marks.list.status === fetchStatuses.FETCHED,
  )
  const today = day === todayDay() ? `, ${translate('common/today').toLowerCase()}` : ''
  // With a limit of 3 and 5 items, three rows are drawn and the link shows 5. With exactly 3 items
  // there is no link, and the default limit of infinity never brings one up.
  return (
    <HeaderBlock className="ryx-calendar-day" header={dayjs(day).format(`${DATE_ONLY_FORMAT}, dddd`) + today}>
      {hasMarks && <CalendarMarkBlock day={day} mark={mark} />}
      {items.length > 0 ? (
        <ul>
          {items.slice(0, limit).map(item => (
            <RowGuard key={item.key} record={item}>
              <Row item={item} />
            </RowGuard>
          ))}
        </ul>
      ) : (
        <p className="ryx-payment-calendar__note">
          <Text k="payments/calendar/noPayments" />
        </p>
      )}
      {items.length > limit && (
        <StyledLink className="ryx-calendar-day__all" onClick={() => showDayView(day)}>
          <Text k="transactions/showAll" /> ({items.length})
        </StyledLink>
      )}
    </HeaderBlock>
  )
}
