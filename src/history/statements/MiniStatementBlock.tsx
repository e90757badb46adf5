/*
 * Shows one page of a card's latest operations with a page selector and the summary lines below.
 * The rows come from the `miniStatement` state, while the position is kept in the `transactions`
 * state.
 */
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { SelectPage } from '@/ui/list/SelectPage'
import { MiniTransactionsList } from '../transactions/MiniTransactionsList'
import { miniLines } from './footerLines'
import { Lines } from './StatementFooter'
import { refusalOf } from './statementRows'
import { transactionsActions } from './transactionsSlice'

/** A card's latest operations, not filtered by the form, and its balance. */
export function MiniStatementBlock({ pageSize }: { readonly pageSize: number }) {
  const mini = useSelector(({ miniStatement }) => miniStatement)
  // An index of a row, not a page number: with offset 20 and `pageSize` 10, rows 20 to 29 are
  // shown. The last page may be shorter.
  const offset = useSelector(({ transactions }) => transactions.offset)
  const { operations } = mini
  return (
    <>
      <MiniTransactionsList
        list={{ ...operations, data: operations.data.slice(offset, offset + pageSize) }}
        isNumbered="true"
        textResource={{
          notFound: <Text k="transactions/empty" />,
          error: refusalOf(operations),
        }}
      />
      <SelectPage
        count={operations.data.length}
        pageSize={pageSize}
        value={offset}
        onChange={transactionsActions.setOffset}
      />
      <Lines lines={miniLines(mini)} />
    </>
  )
}
