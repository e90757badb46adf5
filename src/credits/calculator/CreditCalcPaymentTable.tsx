/*
 * Shows the payment schedule of one calculated program. Wide pages get a table that can be paged
 * through, with a total row at its end; narrow ones get the list that credit schedules use. Both
 * join the parallel lists of the result by index: entry 0 of payDates, pays, bodyPays and percents
 * is the first payment.
 */
import { useState } from 'react'
import { addAmounts } from '@/core/money'
import { useIsNarrow } from '@/core/store/hooks'
import { readDay } from '@/i18n/dates/days'
import { Text } from '@/i18n/localize'
import { moneyValue } from '@/i18n/money/amounts'
import { localizeText } from '@/i18n/translate'
import { SelectPage } from '@/ui/list/SelectPage'
import { FiguresRow, PaymentsTable } from '../PaymentsTable'
import { CreditScheduleList } from '../schedule/CreditScheduleList'
import { paymentTablePageSize } from './conditionTexts'
import type { CreditCalcResult } from './creditCalcSlice'

/**
 * These names are keys of CreditCalcResult and also the ends of the text keys for the headings, so
 * a rename must cover both.
 */
const columns = ['pays', 'bodyPays', 'percents'] as const

/** The payments one below the other, for narrow pages. */
function PaymentList({ result }: { readonly result: CreditCalcResult }) {
  const { payDates, pays, bodyPays, percents, currency } = result
  const part = {
    paymentsDataList: payDates.map((day, place) => ({
      paymentNumber: place + 1,
      endDate: readDay(day),
      amount: pays[place],
      mainDebtAmount: bodyPays[place],
      percent: percents[place],
    })),
    totalAmount: addAmounts(...pays),
    totalMainDebtAmount: addAmounts(...bodyPays),
    totalPercent: addAmounts(...percents),
  }
  return <CreditScheduleList type="plan" part={part} currencyIso={currency?.isoCode} isFolded={false} />
}

export function CreditCalcPaymentTable({ result }: { readonly result: CreditCalcResult }) {
  const isNarrow = useIsNarrow()
  // Index of the first row shown, not a page number. The hooks stand before the narrow case, since
  // React needs the same hooks at each render.
  const [offset, setOffset] = useState(0)
  if (isNarrow) return <PaymentList result={result} />

  const count = result.payDates.length
  // With 180 payments, 180 / 120 rounds up to 2 pages, so a page has 90 rows. The total row
  // appears at offset 90, where 90 + 90 reaches 180, and adds up the whole schedule, not just the
  // page.
  const size = paymentTablePageSize(count)
  return (
    <>
      <PaymentsTable label="credits/calc/schedule">
        <thead>
          <tr>
            <th>№</th>
            {(['payDates', ...columns] as const).map(column => (
              <th key={column}>
                <Text k={`credits/calc/${column}`} />
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {result.payDates.slice(offset, offset + size).map((day, place) => (
            <FiguresRow
              key={day}
              head={offset + place + 1}
              cells={[day, ...columns.map(column => moneyValue(result[column][offset + place]))]}
            />
          ))}
          {offset + size >= count && (
            <FiguresRow
              isTotal
              head={`${localizeText('credits/calc/sum')}:`}
              cells={['', ...columns.map(column => moneyValue(addAmounts(...result[column])))]}
            />
          )}
        </tbody>
      </PaymentsTable>
      <SelectPage value={offset} count={count} pageSize={size} onChange={setOffset} />
    </>
  )
}
