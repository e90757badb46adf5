import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { firstCharToUpperCase } from '@/core/utils/texts'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { StyledLink } from '@/ui/blocks/StyledLink'
import './filters.css'

interface EmptyTextProps {
  readonly of: 'operations' | 'requests' | 'entries'
  /** The period of the list: "за неделю". */
  readonly period: string | undefined
  /** More than a period narrows the list. */
  readonly isNarrowed?: boolean
  /** The text for the whole list. */
  readonly usual: TextKey
}

/** Says that a list is empty, and not more than that: "За неделю операций нет". */
export function EmptyText({ of, period, isNarrowed = false, usual }: EmptyTextProps) {
  if (isNarrowed) return <Text k="transactions/notFound" />
  return period ? <Text k={`history/empty/${of}`} args={[firstCharToUpperCase(period)]} /> : <Text k={usual} />
}

interface ListEndProps extends Pick<EmptyTextProps, 'period'> {
  readonly list: { readonly status: FetchStatus; readonly data: readonly unknown[] }
  /** Opens the filter. */
  readonly onChange: () => void
}

/** Says under a list that it ends because of its period. */
export const ListEnd = ({ list, period, onChange }: ListEndProps) =>
  period &&
  list.status === fetchStatuses.FETCHED &&
  list.data.length > 0 && (
    <p className="ryx-list-end">
      <Text k="history/end" args={[period]} />{' '}
      <StyledLink onClick={onChange}>
        <Text k="history/end/change" />
      </StyledLink>
    </p>
  )
