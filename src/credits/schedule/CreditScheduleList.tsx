/*
 * Shows one part of a payment schedule as a list, with a sheet for the details of a single entry.
 * Payments and the total are first brought into one common shape, so that the same row and the
 * same sheet serve both. A tap stores the entry in local state, which opens the sheet; closing it
 * clears that state.
 */
import { useCallback, useState } from 'react'
import { dateWithNameOfMonth } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { localizeText } from '@/i18n/translate'
import { ProductSheet } from '@/productPages/phone/ProductSheets'
import { InfoPad } from '@/ui/details/InfoPad'
import type { ItemProps } from '@/ui/list/ListComponent'
import { ListComponent } from '@/ui/list/ListComponent'
import { ListRow } from '@/ui/list/ListRow'
import type { SchedulePart, SchedulePay } from './scheduleSlice'

const statusName = localizeText.alias({
  full: 'schedule/custom/full',
  not_paid: 'schedule/custom/not_paid',
  overflow: 'schedule/custom/overflow',
  prepayment: 'schedule/custom/prepayment',
  wantage: 'schedule/custom/wantage',
})

/**
 * The bank's statuses come in upper case, while the names above are keyed in lower case: NOT_PAID
 * is looked up as not_paid. The total has no status, so undefined is passed for it.
 */
const statusOf = ({ repaid }: Partial<SchedulePay>) => statusName(repaid?.toLowerCase())

interface PayDetailsProps {
  readonly pay: Partial<SchedulePay>
  readonly currencyIso: string | undefined
}

/**
 * Also receives the total, which has neither a remaining debt nor a status; those two rows then
 * get undefined as their input.
 */
function PayDetails({ pay, currencyIso }: PayDetailsProps) {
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

interface ScheduleEntry {
  readonly title: string
  /**
   * Partial, because the total fills in only the four sums and has no payment number or date.
   */
  readonly pay: Partial<SchedulePay>
}

interface CreditScheduleListProps {
  readonly type: 'fact' | 'plan'
  readonly part: SchedulePart
  readonly currencyIso: string | undefined
  readonly isFolded: boolean
}

/** The past or the planned payments one below the other, and their total. A tap on one shows its parts. */
export function CreditScheduleList({ type, part, currencyIso, isFolded }: CreditScheduleListProps) {
  const [shown, show] = useState<ScheduleEntry>()
  const { paymentsDataList: pays = [], totalAmount, totalPercent, totalMainDebtAmount, totalCommission } = part
  const entries: ScheduleEntry[] = pays.map(pay => ({ title: dateWithNameOfMonth(pay.endDate), pay }))
  // The comparison with undefined lets a total of zero through. An empty list gets no total, since
  // a lone total row would keep `hideOnEmpty` from hiding the list. Parts that were divided from a
  // common list carry no totals and so end without this row.
  if (totalAmount !== undefined && pays.length > 0) {
    const total = {
      amount: totalAmount,
      percent: totalPercent,
      mainDebtAmount: totalMainDebtAmount,
      commission: totalCommission,
    }
    entries.push({ title: localizeText('creditPays/total'), pay: total })
  }
  // React identifies a component by its function. A new one on each render would make it discard
  // and rebuild all rows whenever a tap changes `shown`, so the function is renewed only with the
  // currency.
  const PayRow = useCallback(
    ({ item }: ItemProps<ScheduleEntry>) => (
      <ListRow
        title={item.title}
        text={statusOf(item.pay)}
        sum={getFormattedAmount(item.pay.amount, currencyIso)}
        onClick={() => show(item)}
      />
    ),
    [currencyIso],
  )
  // The sheet stays mounted next to the list and gets undefined while nothing is chosen.
  return (
    <>
      <ListComponent
        items={{ data: entries }}
        itemComponent={PayRow}
        textResource={{ header: <Text k={`credits/${type}PaysHeader`} /> }}
        folding
        folded={isFolded}
        hideOnEmpty
        noStatusProcessor
      />
      <ProductSheet
        sheet={shown && { title: shown.title, content: <PayDetails pay={shown.pay} currencyIso={currencyIso} /> }}
        onClose={() => show(undefined)}
      />
    </>
  )
}
