import type { ReactNode } from 'react'
import { isZero, parseAmount } from '@/core/money'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import type { OperationDocument } from '@/documents/operationRecords'
import { hasMovedNothing } from '@/documents/operationStatus'
import { ListRow } from '@/ui/list/ListRow'
import { MoneySum } from '@/ui/money/MoneySum'
import type { ProductsById } from '../descriptions/describeProduct'
import { ConfirmButton } from './ConfirmButton'
import { openOperation, type RowTap } from './openOperation'
import type { Sign, Sum } from './operationSum'
import { rowPictureOf } from './rowPicture'
import './operationItems.css'

type Operation = Partial<OperationDocument>

interface RowOptions extends RowTap {
  readonly searchText?: string | undefined
  readonly showSign?: boolean
  readonly classModifiers?: Modifier<'plain'>
  /** Shows the button to sign or confirm an operation that waits for it. */
  readonly showFraudConfirmation?: boolean
}

/** The props that a list passes to each of its rows. */
export interface OperationItemProps extends RowOptions {
  readonly item: Operation
  /** One payment of a periodic payment: its fields take the place of the document's. */
  readonly currentPaymentInfo?: Operation | undefined
  readonly products?: ProductsById | undefined
  /** The product whose list this is, or the products that the customer has chosen in a filter. */
  readonly relation?: readonly string[] | undefined
}

interface OperationRowProps extends RowOptions {
  readonly operation: Operation
  readonly title: ReactNode
  readonly text: ReactNode
  readonly sign: Sign
  readonly sum: Sum
  /** A further sum, such as a fee or a cashback. */
  readonly sumText?: ReactNode
  readonly children?: ReactNode
}

/** The layout that all rows of operations share. */
export function OperationRow({
  operation,
  title,
  text,
  sign,
  sum,
  sumText,
  children,
  searchText,
  showSign = true,
  classModifiers,
  showFraudConfirmation = false,
  ...tap
}: OperationRowProps) {
  const hasSum = !operation.isPeriodicChange && !isZero(parseAmount(sum.amount))
  const isUndone = hasMovedNothing(operation)
  const shownSign = showSign && !isUndone ? sign : ''
  return (
    <ListRow
      className={mergeModifiers('ryx-operation', classModifiers, isUndone && 'undone')}
      picture={rowPictureOf(operation)}
      title={title}
      text={text}
      sum={
        hasSum && (
          <>
            {shownSign}
            <MoneySum {...sum} searchText={searchText} withCoins />
          </>
        )
      }
      sumText={hasSum && sumText}
      isIncome={shownSign === '+'}
      onClick={() => openOperation(operation, tap)}
    >
      {children}
      {showFraudConfirmation && <ConfirmButton operation={operation} />}
    </ListRow>
  )
}
