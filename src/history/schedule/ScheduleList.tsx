/*
 * Holds the parts that the schedule pages share: a frame with a link back to the details, a date
 * with a fallback text, and a list whose rows open a payment. Callers pass titles, texts and sums
 * as ready nodes, so the list knows nothing of statuses or switches.
 */
import type { ReactNode } from 'react'
import { prepareDateString } from '@/i18n/dates/read'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { InfoText } from '@/ui/loader/InfoText'
import { historyActions } from '../historyActions'
import './scheduleLists.css'

const toDetails = { text: <Text k="history/details" />, onClick: () => modalActions.setPage('details') }

/** A page of an operation's window that leads back to its details. */
export const SchedulePage = ({ title, children }: { readonly title: TextKey; readonly children: ReactNode }) => (
  <HeaderBlock className="ryx-schedule-page" header={<Text k={title} />} link={toDetails}>
    {children}
  </HeaderBlock>
)

export function ShownDate({ date, pattern }: { readonly date: string | undefined; readonly pattern: string }) {
  const moment = prepareDateString(date ?? '')
  // A date that cannot be read gets a text of its own instead of a formatted invalid value.
  return moment.isValid() ? moment.format(pattern) : <Text k="common/dateUndefined" />
}

/** A payment of a schedule, or a change of it. */
export interface ScheduleEntry {
  readonly title: ReactNode
  readonly text?: ReactNode
  readonly sum?: ReactNode
  /** The window shows this payment. */
  readonly isActive?: boolean
  /**
   * Its id and date together form the React key of the row, so the pair has to differ within one
   * list.
   */
  readonly opens: Parameters<typeof historyActions.openOperationModalDetails>[0]
}

interface ScheduleListProps {
  readonly entries: readonly ScheduleEntry[]
  readonly emptyText: TextKey
}

export function ScheduleList({ entries, emptyText }: ScheduleListProps) {
  if (entries.length === 0) {
    return (
      <InfoText classModifiers="changes">
        <Text k={emptyText} />
      </InfoText>
    )
  }
  // A false `isActive` becomes undefined, because React would otherwise write aria-current="false"
  // on the row instead of leaving the attribute out.
  return (
    <ul>
      {entries.map(({ title, text, sum, isActive, opens }) => (
        <li key={`${opens.id} ${opens.date}`} className="ryx-schedule-row" aria-current={isActive || undefined}>
          <div className="ryx-schedule-row__title">{title}</div>
          <div className="ryx-schedule-row__sum">{sum}</div>
          <div className="ryx-schedule-row__text">{text}</div>
          <StyledLink onClick={() => historyActions.openOperationModalDetails(opens)}>
            <Text k="history/details" />
          </StyledLink>
        </li>
      ))}
    </ul>
  )
}
