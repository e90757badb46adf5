/*
 * Shows the first few exchange rates in a folding block, or a failure notice with a retry when
 * there is nothing to show. The rates come from the store; the code here asks for them only when
 * the customer presses reload, and then forces a new read.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import { localize } from '@/i18n/localize'
import { BankRates, shownRates } from '@/map/rates/rateCells'
import { FolderToggle } from '@/ui/blocks/FolderToggle'
import { FetchFailure } from '@/ui/status/FetchStatusView'

const reload = () => void fetchData([{ id: dataIds.RATES, forced: true }])

export function ExchangeRates() {
  const { data: rates, status, error } = useSelector(selectData(dataIds.RATES, true))
  const hasFailed = status === dataIds.FETCH_ERROR
  // Rates in hand win over an error: with 3 rates and a failed status the table stays, and the
  // notice needs an empty list.
  if (rates.length === 0 && !hasFailed) return null
  return (
    <FolderToggle headerText={localize('main/rate')}>
      {rates.length > 0 ? (
        <BankRates rates={rates.slice(0, shownRates)} />
      ) : (
        <FetchFailure error={error} onReload={reload} />
      )}
    </FolderToggle>
  )
}
