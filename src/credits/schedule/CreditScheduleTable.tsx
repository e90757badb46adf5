/*
 * Shows one part of the schedule as a table with a folding header, a total row and page selection.
 * The part holds all its payments at once, and paging only cuts a slice from them. The current
 * page is kept in the store: SelectPage reports the first row wanted, that is turned into a page
 * number and dispatched, and the new number comes back as a prop. Folding, by contrast, is local
 * state.
 */
import { useState } from 'react'
import type { Amount } from '@/core/money'
import { serverDate } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { SelectPage } from '@/ui/list/SelectPage'
import { FiguresRow, PaymentsTable } from '../PaymentsTable'
import type { SchedulePart } from './scheduleSlice'
import { scheduleActions } from './scheduleSlice'

interface CreditScheduleTableProps {
  readonly type: 'plan' | 'fact'
  readonly part: SchedulePart
  readonly isFolded: boolean
  /** Counted from 1. */
  readonly page: number
  /** Without it all payments are on one page. */
  readonly pageSize: number | undefined
}

/**
 * The three header rows span six columns: date, payment, interest, principal, commission and
 * remaining debt. The cells of the body rows are matched to them by position alone, so a change of
 * order here has to be repeated in both kinds of row below.
 */
const head = (
  <thead>
    <tr>
      <th rowSpan={3}>
        <Text k="creditPays/maturity_date" />
      </th>
      <th colSpan={4}>
        <Text k="creditPays/payment_estimated_period" />
      </th>
      <th rowSpan={3}>
        <Text k="creditPays/debt" /> <Text k="creditPays/residual" />
      </th>
    </tr>
    <tr>
      <th rowSpan={2}>
        <Text k="creditPays/amount_payment" />
      </th>
      <th colSpan={3}>
        <Text k="creditPays/including" />
      </th>
    </tr>
    <tr>
      <th>
        <Text k="creditPays/percent" />
      </th>
      <th>
        <Text k="creditPays/cancellation_main" />
      </th>
      <th>
        <Text k="creditPays/commissions" /> <Text k="creditPays/and_other_payments" />
      </th>
    </tr>
  </thead>
)

/** The past or the planned payments, page by page. */
export function CreditScheduleTable({ type, part, page, pageSize, ...start }: CreditScheduleTableProps) {
  // The prop sets only the starting state. If it changes later, the table stays as the customer
  // left it.
  const [isFolded, setFolded] = useState(start.isFolded)
  const { paymentsDataList: pays = [], totalAmount, totalPercent, totalMainDebtAmount, totalCommission } = part
  if (pays.length === 0) return null

  // No currency is passed, unlike in the list view, so these are bare figures.
  const sums = (...amounts: readonly (Amount | undefined)[]) => amounts.map(amount => getFormattedAmount(amount))
  // `||` treats a page size of 0 like a missing one. Since there is at least one payment here,
  // `size` is never 0 for the division in `onChange`.
  const size = pageSize || pays.length
  // Page 3 with 10 rows per page starts at offset 20 and shows the 21st to 30th payments. The way
  // back is 20 / 10 + 1 = 3.
  const offset = (page - 1) * size
  const header = `credits/${type}PaysHeader` as const
  // The total row comes first and stays on each page. Its last cell is an empty string because a
  // total has no remaining debt, yet the row must fill all columns.
  return (
    <HeaderBlock header={<Text k={header} />} folding={{ state: isFolded, onToggle: () => setFolded(!isFolded) }}>
      <PaymentsTable label={header}>
        {head}
        <tbody>
          <FiguresRow
            isTotal
            head={<Text k="creditPays/total" />}
            cells={[...sums(totalAmount, totalPercent, totalMainDebtAmount, totalCommission), '']}
          />
          {pays.slice(offset, offset + size).map(pay => (
            <FiguresRow
              key={`${pay.paymentNumber} ${pay.endDate}`}
              head={serverDate(pay.endDate)}
              cells={sums(pay.amount, pay.percent, pay.mainDebtAmount, pay.commission, pay.restSum)}
            />
          ))}
        </tbody>
      </PaymentsTable>
      <SelectPage
        value={offset}
        count={pays.length}
        pageSize={size}
        onChange={first => scheduleActions.changeSchedulePage({ type, page: first / size + 1 })}
      />
    </HeaderBlock>
  )
}
