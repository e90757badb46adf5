/*
 * Lays out one row of a statement as a list item. The head holds the optional row number, the
 * logo, the date and the signed sum, and whatever the caller passes as children follows below it.
 * Rows count from zero in the data and from one on screen. The line and sum pieces are exported as
 * well, so that details can be built with the same markup.
 */
import type { ReactNode } from 'react'
import { type Amount, compareAmounts, parseAmount } from '@/core/money'
import { mergeModifiers } from '@/core/utils/classNames'
import { getFormattedAmount } from '@/i18n/money/amounts'
import './transactions.css'

interface TransactionSumProps {
  readonly isOut: boolean
  readonly children: string
}

export const TransactionSum = ({ isOut, children }: TransactionSumProps) => (
  <span className={mergeModifiers('ryx-transaction__sum', isOut && 'out')}>{children}</span>
)

export const TransactionLine = ({ label, children }: { readonly label?: ReactNode; readonly children: ReactNode }) => (
  <p className="ryx-transaction__line">
    <span className="ryx-transaction__label">{label}</span>
    {children}
  </p>
)

interface TransactionRowProps {
  /** The index of the row, if rows are numbered. */
  readonly place: number | undefined
  readonly logo?: ReactNode
  readonly date: string
  /** Negative for outgoing money. */
  readonly amount: Amount | undefined
  readonly currencyIso: string | undefined
  readonly children: ReactNode
}

/** A row of a statement: the date and the sum, and below them the details. */
export function TransactionRow({ place, logo, date, amount, currencyIso = '', children }: TransactionRowProps) {
  // Only the plus is added here, since the formatted text brings its own minus: 250.5 reads
  // "+250,50" and -1500 in roubles "−1 500,00 ₽". Zero gets neither a plus nor the `out` look.
  const direction = compareAmounts(parseAmount(amount), 0)
  return (
    <li className="ryx-transaction">
      <p className="ryx-transaction__head">
        {place !== undefined && <span>{place + 1}.</span>}
        {logo}
        <span>{date}</span>
        <span className="ryx-transaction__leader" />
        <TransactionSum isOut={direction < 0}>
          {(direction > 0 ? '+' : '') + getFormattedAmount(amount, currencyIso)}
        </TransactionSum>
      </p>
      {children}
    </li>
  )
}
