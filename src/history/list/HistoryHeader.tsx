import { useDeferredValue, useMemo } from 'react'
import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { Text } from '@/i18n/localize'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { AnalyticsIcon } from '@/icons/payments/AnalyticsIcon'
import { MoneySum } from '@/ui/money/MoneySum'
import { OutsideLink } from '@/ui/text/OutsideLink'
import { monthName } from '../helpers/operationDates'
import { monthSpending, selectSpending } from './monthSpending'
import './HistoryHeader.css'

/** What else there is to know of the past: what the money went for, and a statement of it. */
export function HistoryHeader() {
  const { operationAnalyticsService } = useSelector(selectData(dataIds.USER_SERVICES))
  const month = useSelector(({ analyticsHistory }: RootState) => analyticsHistory.filters.period.currentMonth)
  const inputs = useDeferredValue(useSelector(selectSpending))
  const spending = useMemo(() => monthSpending(inputs), [inputs])
  return (
    <ul className="ryx-history-header">
      {operationAnalyticsService && (
        <li>
          <OutsideLink className="ryx-history-header__tile" href="/analytics">
            <AnalyticsIcon />
            <span>
              <Text k="operations/header/analitic" />
              <span className="ryx-history-header__note">
                {monthName(month)}{' '}
                {spending !== undefined && <MoneySum amount={spending} currencyIso="RUR" withCoins noZeros />}
              </span>
            </span>
          </OutsideLink>
        </li>
      )}
      <li>
        <OutsideLink className="ryx-history-header__tile" href="/transactions">
          <DocumentIcon />
          <Text k="operations/header/extract" />
        </OutsideLink>
      </li>
    </ul>
  )
}
