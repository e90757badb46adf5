import type { ReactNode } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { currency } from '@/i18n/money/currencies'
import './transactions.css'

interface TransactionSumProps {
  readonly isOut: boolean
  readonly text: string | number | undefined
  readonly currencyIso: string | undefined
}

export const TransactionSum = ({ isOut, text, currencyIso }: TransactionSumProps) => (
  <span className={mergeModifiers('ryx-transaction__sum', isOut && 'out')}>
    {`${text ?? ''} ${currency(currencyIso)}`.trim()}
  </span>
)

export const TransactionLine = ({ label, children }: { readonly label?: ReactNode; readonly children: ReactNode }) => (
  <p className="ryx-transaction__line">
    <span className="ryx-transaction__label">{label}</span>
    {children}
  </p>
)

interface TransactionRowProps {
  /** Its place from 0, where rows are numbered. */
  readonly place: number | undefined
  readonly logo?: ReactNode
  readonly date: string
  /** Without its sign. */
  readonly digits: string
  readonly isOut: boolean
  readonly currencyIso: string | undefined
  readonly children: ReactNode
}

/** A row of a statement: when and how much, and under that the lines of what for. */
export const TransactionRow = ({ place, logo, date, digits, children, ...sum }: TransactionRowProps) => (
  <li className="ryx-transaction">
    <p className="ryx-transaction__head">
      {place !== undefined && <span>{place + 1}.</span>}
      {logo}
      <span>{date}</span>
      <span className="ryx-transaction__leader" />
      <TransactionSum {...sum} text={digits && `${sum.isOut ? '-' : '+'} ${digits}`} />
    </p>
    {children}
  </li>
)
