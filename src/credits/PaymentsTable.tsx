import type { ReactNode } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { useTranslator } from '@/i18n/localize'
import './PaymentsTable.css'

interface PaymentsTableProps {
  readonly label: TextKey
  readonly children: ReactNode
}

/** A table of figures that scrolls sideways if the page is too narrow. */
export function PaymentsTable({ label, children }: PaymentsTableProps) {
  const translate = useTranslator()
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it
    <section className="ryx-payments-table" aria-label={translate(label)} tabIndex={0}>
      <table>{children}</table>
    </section>
  )
}

interface FiguresProps {
  readonly head: ReactNode
  readonly cells: readonly ReactNode[]
  readonly isTotal?: boolean
}

export const FiguresRow = ({ head, cells, isTotal }: FiguresProps) => (
  <tr className={isTotal ? 'ryx-payments-table__total' : undefined}>
    <th scope="row">{head}</th>
    {cells.map((cell, column) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a cell is known by its column
      <td key={column}>{cell}</td>
    ))}
  </tr>
)
