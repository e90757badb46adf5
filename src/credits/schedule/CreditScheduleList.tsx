import { useCallback, useMemo, useState } from 'react'
import { dateWithNameOfMonth } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { localizeText } from '@/i18n/translate'
import { ProductSheet } from '@/productPages/phone/ProductSheets'
import { InfoPad } from '@/ui/details/InfoPad'
import type { ItemProps } from '@/ui/list/ListComponent'
import { ListComponent } from '@/ui/list/ListComponent'
import { ListRow } from '@/ui/list/ListRow'
import type { SchedulePay } from './scheduleSlice'

const statusName = localizeText.alias({
  full: 'schedule/custom/full',
  not_paid: 'schedule/custom/not_paid',
  overflow: 'schedule/custom/overflow',
  prepayment: 'schedule/custom/prepayment',
  wantage: 'schedule/custom/wantage',
})

const statusOf = ({ repaid }: SchedulePay) => statusName(repaid?.toLowerCase())

function PayDetails({ pay, currencyIso }: { readonly pay: SchedulePay; readonly currencyIso: string | undefined }) {
  const rows = [
    ['creditPays/amount_payment', getFormattedAmount(pay.amount, currencyIso)],
    ['creditPays/mainDebt', getFormattedAmount(pay.mainDebtAmount, currencyIso)],
    ['creditPays/percent', getFormattedAmount(pay.percent, currencyIso)],
    ['creditPays/commission', getFormattedAmount(pay.commission, currencyIso)],
    ['creditPays/rest', getFormattedAmount(pay.restSum, currencyIso)],
    ['creditPays/status', statusOf(pay)],
  ] as const
  return (
    <ul>
      {rows.map(([name, value]) => (
        <InfoPad key={name} item={{ name: <Text k={name} />, value }} />
      ))}
    </ul>
  )
}

interface CreditScheduleListProps {
  readonly paysList: readonly SchedulePay[]
  readonly currencyIso: string | undefined
}

/** All payments in one list. A tap on one shows its parts. */
export function CreditScheduleList({ paysList, currencyIso }: CreditScheduleListProps) {
  const [shown, show] = useState<SchedulePay>()
  const items = useMemo(
    () => ({ data: paysList.toSorted((one, other) => one.paymentNumber - other.paymentNumber) }),
    [paysList],
  )
  const PayRow = useCallback(
    ({ item }: ItemProps<SchedulePay>) => (
      <ListRow
        title={dateWithNameOfMonth(item.endDate)}
        text={statusOf(item)}
        sum={getFormattedAmount(item.amount, currencyIso)}
        onClick={() => show(item)}
      />
    ),
    [currencyIso],
  )
  return (
    <>
      <ListComponent items={items} itemComponent={PayRow} noStatusProcessor />
      <ProductSheet
        sheet={
          shown && {
            title: dateWithNameOfMonth(shown.endDate),
            content: <PayDetails pay={shown} currencyIso={currencyIso} />,
          }
        }
        onClose={() => show(undefined)}
      />
    </>
  )
}
