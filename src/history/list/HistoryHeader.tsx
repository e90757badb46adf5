/*
 * Renders two links, of which the analytics one depends on the user's services and carries the
 * month's spending. The sum is worked out by monthSpending from what selectSpending gathers in the
 * store. When selectCutList reports a cut list, an effect fetches the analytics data, and the sum
 * follows through the same selector.
 */
import { useDeferredValue, useEffect, useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { AnalyticsIcon } from '@/icons/payments/AnalyticsIcon'
import { MoneySum } from '@/ui/money/MoneySum'
import { PageLink } from '@/ui/text/PageLink'
import { analyticsFilter } from '../analytics/analyticsFilter'
import { selectApplied } from '../analytics/analyticsSelectors'
import { monthName } from '../helpers/operationDates'
import { monthSpending, selectCutList, selectSpending } from './monthSpending'
import './HistoryHeader.css'

/** Tiles above the history that lead to the analytics and to the statement. */
export function HistoryHeader() {
  const { operationAnalyticsService } = useSelector(selectData(dataIds.USER_SERVICES))
  const applied = useSelector(selectApplied)
  const cut = useSelector(selectCutList)
  // The list may not have all operations of the month, so they are fetched for the sum in the tile.
  useEffect(() => {
    // Nothing is asked for users without the service, who have no tile to show the sum in. A
    // change of the applied analytics filter while the list is cut fetches again.
    if (cut && operationAnalyticsService) analyticsFilter.fetchShown(applied)
  }, [cut, applied, operationAnalyticsService])
  // Deferred, so that adding up a long list does not hold up more urgent rendering. An undefined
  // result leaves just the month in the tile, while a sum of zero is still shown.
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
                {monthName(applied.period.currentMonth)}{' '}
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
