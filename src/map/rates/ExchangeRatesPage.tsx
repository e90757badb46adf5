/*
 * Shows the bank's own exchange rates in full and, for a signed-in customer whose bank has
 * switched them on, those of the central bank. Both sets are requested together, and the loader
 * and the failure notice share one refresh that fetches both again.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { usePageData } from '@/ui/data/useData'
import { Page } from '@/ui/page/Page'
import { ConnectedLoader } from '@/ui/refresh/RefreshButton'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { BankRates, CentralBankRates } from './rateCells'

const ratesData = [dataIds.CB_RATES, dataIds.RATES]
const refresh = () => void fetchData(ratesData, true)

export function ExchangeRatesPage() {
  usePageData(ratesData)
  // Selected with status as well as data, since the failure check needs it.
  const own = useSelector(selectData(dataIds.RATES, true))
  const central = useSelector(selectData(dataIds.CB_RATES, true))
  const showsCentral = useSelector(
    state => state.app.userIsAuthorized === true && selectData(dataIds.CONFIGS)(state).rateConfig?.useCBRate === true,
  )
  // A failure of the central bank's rates counts only while they are meant to be shown, so other
  // customers see no error about them.
  const hasFailed = [own, ...(showsCentral ? [central] : [])].some(({ status }) => status === dataIds.FETCH_ERROR)
  return (
    <Page>
      <HeaderBlock header={<Text k="login/rates" />} link={<ConnectedLoader onClick={refresh} />}>
        <BankRates rates={own.data} isExact />
        {hasFailed && <FetchFailure onReload={refresh} />}
      </HeaderBlock>
      {showsCentral && central.data.length > 0 && (
        <HeaderBlock header={<Text k="login/cbRates" />}>
          <CentralBankRates rates={central.data} />
        </HeaderBlock>
      )}
    </Page>
  )
}
