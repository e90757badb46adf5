import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { type FpsBankFilter, fetchFpsBanks } from '@/products/banks/fpsBanks'
import { FetchFailure } from '@/ui/status/FetchStatusView'

/** Says why a picker has no banks, with a way to try again. */
export function BankListFailure({ filter }: { readonly filter: FpsBankFilter }) {
  const list = useSelector(state => state.fpsBanks[filter])
  const isMissing = list?.status === fetchStatuses.FETCH_ERROR && list.data.length === 0
  return isMissing && <FetchFailure error={list.error} onReload={() => void fetchFpsBanks(filter)} />
}
