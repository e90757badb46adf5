import { useDeferredValue, useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { AnalyticsIcon } from '@/icons/payments/AnalyticsIcon'
import { MoneySum } from '@/ui/money/MoneySum'
import { PageLink } from '@/ui/text/PageLink'
import { monthName } from '../helpers/operationDates'
import { monthSpending, selectSpending } from './monthSpending'
import './HistoryHeader.css'

/** What else there is to know of the past: what the money went for, and a statement of it. */
export function HistoryHeader() {
  const { operationAnalyticsService } = useSelector(selectData(dataIds.USER_SERVICES))
  const month = useSelector(({ analyticsHistory }) => analyticsHistory.filters.period.currentMonth)
  const inputs = useDeferredValue(useSelector(selectSpending))
  const spending = useMemo(() => monthSpending(inputs), [inputs])
  return (
    <ul className="ryx-history-header">
      {operationAnalyticsService && (
        <li>
          <PageLink className="ryx-history-header__tile" to="/analytics">
            <AnalyticsIcon />
            <span>
              <Text k="operations/header/analitic" />
              <span className="ryx-history-header__note">
                {monthName(month)}{' '}
                {spending !== undefined && <MoneySum amount={spending} currencyIso="RUR" withCoins noZeros />}
              </span>
            </span>
          </PageLink>
        </li>
      )}
      <li>
        <PageLink className="ryx-history-header__tile" to="/transactions">
          <DocumentIcon />
          <Text k="operations/header/extract" />
        </PageLink>
      </li>
    </ul>
  )
}
