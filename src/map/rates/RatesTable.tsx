import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { useData } from '@/ui/data/useData'
import { BankRates, CentralBankRates, shownRates } from './rateCells'

/** The first few of the bank's exchange rates. */
export function RatesTable() {
  const rates = useData(dataIds.RATES)
  if (rates.length === 0) return null
  return (
    <HeaderBlock>
      <BankRates
        rates={rates.slice(0, shownRates)}
        title="main/rates"
        nameOf={({ scale = 1, baseIso }) => `${scale} ${baseIso}`}
      />
    </HeaderBlock>
  )
}

/** Exchange rates on the sign-in page: those of the central bank if the bank prefers them, otherwise its own. */
export function SignInRates() {
  const prefersCentral = useSelector(selectData(dataIds.CONFIGS)).rateConfig?.useCBRate === true
  const central = useData(dataIds.CB_RATES)
  if (!prefersCentral || central.length === 0) return <RatesTable />
  return (
    <HeaderBlock header={<Text k="login/cbRates" />}>
      <CentralBankRates rates={central} withScale />
    </HeaderBlock>
  )
}
