import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { isBankElsewhere, selectBankZone } from '@/i18n/bankTime'
import { Text } from '@/i18n/localize'
import './statements.css'

/** Says that a statement has the bank's days and times, where they aren't the customer's own. */
export function BankTimeNote() {
  const zone = useSelector(selectBankZone)
  const isElsewhere = useSelector(isBankElsewhere)
  const { operationsHistoryInfo: history } = useSelector(selectData(dataIds.CONFIGS))
  const isWanted = history?.showTimeInUserTimezone === false && history.showServerTimezone
  if (!isElsewhere && !isWanted) return null
  return (
    <p className="ryx-statement-note">
      <Text k="transactions/timeZone" args={[zone]} />
    </p>
  )
}
