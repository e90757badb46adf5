/*
 * Loads and shows the statement of the product named in the address. The route is checked first,
 * then the product list is required, and only then is the product looked up and its statement
 * mounted. There, the applied filter and the mini choice produce a `read` callback, and an effect
 * requests the statement whenever that callback changes. The results come back through the
 * transactions state, from which the list, header and footer read. Directions stay on the client,
 * and the page offset is shared through the same state.
 */
import { useCallback, useLayoutEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { bankToday } from '@/i18n/bankTime'
import { formatSecondsToMinutesSeconds } from '@/i18n/dates/durations'
import { serverDate } from '@/i18n/dates/format'
import { localize, Text } from '@/i18n/localize'
import { useParams } from '@/navigation/RoutedPage'
import { popupService } from '@/platform/dialogs/popupService'
import { Navigate } from '@/platform/routerAdapter'
import type { ProductRecord } from '@/products/productRecords'
import { RequireData } from '@/ui/data/RequireData'
import { ListComponent } from '@/ui/list/ListComponent'
import { Loader } from '@/ui/loader/Loader'
import { Page } from '@/ui/page/Page'
import { RefreshButton } from '@/ui/refresh/RefreshButton'
import { type Direction, periodUntilToday } from '../filter/operationsFilter'
import { type AppliedFilter, declareListFilter, useListFilter } from '../filter/useListFilter'
import { TransactionItem } from '../transactions/TransactionItem'
import { BankTimeNote } from './BankTimeNote'
import { MiniStatementBlock } from './MiniStatementBlock'
import { PeriodChoice } from './PeriodChoice'
import { type StatementFilter, StatementFilterBar } from './StatementFilterBar'
import { StatementFooter } from './StatementFooter'
import { StatementProduct } from './StatementProduct'
import { findProduct, isStatementKind, listIds, type StatementKind, type StatementOwner } from './statementKinds'
import { offersMini, overDepth, requestStatement, selectDepth, selectStatementInfo } from './statementPeriod'
import { refusalOf, useStatementRows } from './statementRows'
import { transactionsActions } from './transactionsSlice'
import { useRefreshLock } from './useRefreshLock'

const statementFilter = declareListFilter<StatementFilter>('StatementFilter')

interface ListProps {
  readonly kind: StatementKind
  readonly product: ProductRecord
  readonly directions: readonly Direction[]
  readonly pageSize: number
  readonly lockedFor: number
  readonly onRefresh: () => void
}

function StatementList({ kind, product, directions, pageSize, lockedFor, onRefresh }: ListProps) {
  const rows = useStatementRows(directions)
  // The header takes its days from the asked statement, not from the filter, so it names the
  // period that was requested.
  const days = useSelector(({ transactions }) => transactions.asked?.days)
  const offset = useSelector(({ transactions }) => transactions.offset)
  const currencyIsoCode = useSelector(({ transactions }) => transactions.currencyIsoCode)
  const { statementInfo } = useSelector(selectData(dataIds.CONFIGS))
  const isFetching = rows.status === fetchStatuses.FETCHING
  // A refusal serves as the error text and also withdraws the list's reload action, as does a
  // running lock. Other failures can be retried when no lock is running.
  const refusal = refusalOf(rows)
  return (
    <>
      <ListComponent
        items={rows}
        itemComponent={TransactionItem}
        itemProps={{
          isNumbered: 'true',
          currencyIsoCode,
          showTime: statementInfo?.showTime ?? true,
          product: kind,
          productIsoCode: product.currencyIsoCode,
        }}
        textResource={{
          header: (
            <Text k="transactions/statementHeader" args={[serverDate(days?.beginDate), serverDate(days?.endDate)]} />
          ),
          empty: <Text k="transactions/noTransactions" />,
          error: refusal,
        }}
        link={
          <span className="ryx-statement-refresh">
            <span role="timer">{formatSecondsToMinutesSeconds(lockedFor)}</span>
            <RefreshButton isBusy={isFetching} disabled={isFetching || lockedFor > 0} onClick={onRefresh} />
          </span>
        }
        pages={{ pageSize, value: offset, onChange: transactionsActions.setOffset }}
        onReload={refusal || lockedFor > 0 ? undefined : onRefresh}
      />
      <StatementFooter product={product} />
    </>
  )
}

/** Applies a period that is too long in the longest allowed form, and says so. */
function useStatementFilter(): AppliedFilter<StatementFilter> {
  const depth = useSelector(selectDepth)
  // The starting filter is this week up to the bank's today, with no directions chosen.
  const filter = useListFilter(statementFilter, {
    start: { ...periodUntilToday('thisWeek', bankToday()), operationType: [] },
  })
  // Replaces the `apply` of the list filter, so whatever applies values through the returned
  // object passes the length check.
  const apply = (values: StatementFilter) => {
    // `cut` is empty when the period fits the depth. Otherwise only the start moves: if 1 January
    // to 31 May is asked and `cut.dateStart` is 1 March, then 1 March to 31 May is applied. The
    // alert isn't awaited, so the shortened period takes effect while the message is open.
    const cut = overDepth(values, depth)
    if (cut) void popupService.showAlert({ title: localize('popup/error'), text: localize(...cut.message) })
    // Any new filter can change the number of rows, so paging starts over.
    transactionsActions.setOffset(0)
    filter.apply(cut ? { ...values, dateStart: cut.dateStart } : values)
  }
  return { ...filter, apply }
}

function Statement({ kind, product }: Pick<ListProps, 'kind' | 'product'>) {
  const { id } = product
  const { seconds, lock } = useRefreshLock()
  const filter = useStatementFilter()
  const { dateStart, dateEnd, operationType } = filter.applied
  const [wantsMini, chooseMini] = useState(false)
  // The choice counts only while the mini statement is offered. If the offer goes away, the page
  // returns to the period without resetting `wantsMini`.
  const isMini = useSelector(state => offersMini(state, kind)) && wantsMini
  // Until the state describes this very product, the loader stands in for the list. This keeps
  // rows of the previous product from appearing under the new header.
  const isAsked = useSelector(({ transactions: { asked } }) => asked?.kind === kind && asked.id === id)
  // A missing count and a count of 0 both give 10 rows a page.
  const pageSize = useSelector(state => selectStatementInfo(state)?.recordsCount || 10)

  // Rows, totals and what is printed are always of the period that the filter names.
  const read = useCallback(
    () => void requestStatement({ kind, id }, isMini ? undefined : { dateStart, dateEnd }),
    [kind, id, isMini, dateStart, dateEnd],
  )
  // Runs on mounting and whenever the product, the mini choice or a date changes. The dates are
  // listed singly, so a new filter object with equal dates doesn't repeat the request. Directions
  // aren't a dependency of `read`, so changing them only filters the loaded rows.
  useLayoutEffect(read, [read])

  const list = isMini ? (
    <MiniStatementBlock pageSize={pageSize} />
  ) : (
    <StatementList
      kind={kind}
      product={product}
      directions={operationType}
      pageSize={pageSize}
      lockedFor={seconds}
      onRefresh={() => {
        // Only a manual refresh starts the lock; requests caused by the filter or by another
        // product don't.
        read()
        lock()
      }}
    />
  )
  // The filter state is held above the bar, so the period survives while the mini statement hides
  // the bar.
  return (
    <Page>
      <StatementProduct kind={kind} product={product} />
      <PeriodChoice kind={kind} isMini={isMini} onPick={chooseMini} />
      {!isMini && <StatementFilterBar filter={filter} />}
      <BankTimeNote />
      {isAsked ? list : <Loader />}
    </Page>
  )
}

function OfProduct({ kind, id }: StatementOwner) {
  const product = useSelector(state => findProduct(state, { kind, id }))
  // An unknown id and a product of a foreign bank both lead back to the general page.
  return product && !product.isForeignBank ? (
    <Statement kind={kind} product={product} />
  ) : (
    <Navigate to="/transactions" />
  )
}

/** The statement of one product, with the filter that chooses its period. */
export function TransactionsPage() {
  const { product: kind, productId = '' } = useParams()
  // The check also narrows `kind` to a statement kind, which the lookup in `listIds` below needs.
  if (!isStatementKind(kind)) return <Navigate to="/transactions" />
  // The key remounts everything below when the kind changes. For another product of the same kind
  // the key stays the same, so it doesn't reset the filter, the mini choice or the refresh lock.
  return (
    <RequireData key={kind} types={[listIds[kind]]}>
      <OfProduct kind={kind} id={productId} />
    </RequireData>
  )
}
