import { useState } from 'react'
import { addAmounts } from '@/core/money'
import { Text } from '@/i18n/localize'
import { moneyValue } from '@/i18n/money/amounts'
import { localizeText } from '@/i18n/translate'
import { SelectPage } from '@/ui/list/SelectPage'
import { FiguresRow, PaymentsTable } from '../PaymentsTable'
import { paymentTablePageSize } from './conditionTexts'
import type { CreditCalcResult } from './creditCalcSlice'

const columns = ['pays', 'bodyPays', 'percents'] as const

export function CreditCalcPaymentTable({ result }: { readonly result: CreditCalcResult }) {
  const [offset, setOffset] = useState(0)
  const count = result.payDates.length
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
