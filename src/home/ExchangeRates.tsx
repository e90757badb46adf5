import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { localize } from '@/i18n/localize'
import { BankRates, shownRates } from '@/map/rates/rateCells'
import { FolderToggle } from '@/ui/blocks/FolderToggle'

export function ExchangeRates() {
  const rates = useSelector(selectData(dataIds.RATES))
  if (rates.length === 0) return null
  return (
    <FolderToggle headerText={localize('main/rate')}>
      <BankRates rates={rates.slice(0, shownRates)} />
    </FolderToggle>
  )
}
