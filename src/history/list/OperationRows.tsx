/*
 * Filters the fetched operations in the browser and renders them as rows, with ways to read
 * further back. The products, categories and configuration from the store feed a search object and
 * a row maker, and both are kept between renders. A memo then passes the operations through the
 * part, direction, type and text tests. Meanwhile a chain of timers prepares the search in small
 * steps. Reading more, reloading and opening the filter are left to the filter object of the
 * caller.
 */
import { useDeferredValue, useEffect, useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { listById } from '@/core/utils/lists'
import { isOfTypes } from '@/documents/operationTypes'
import type { ServerDate } from '@/i18n/dates/days'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { formatTimezoneZonedDate } from '@/i18n/periods'
import type { ProductRecord } from '@/products/productRecords'
import { Button } from '@/ui/button/Button'
import { ListComponent } from '@/ui/list/ListComponent'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { periodWords } from '../filter/filterWords'
import { EmptyText, ListEnd } from '../filter/ListEnd'
import { equalsInitialValues, initialFilterValues, noPeriod } from '../filter/operationsFilter'
import type { ListedHistory, OperationsFilter } from '../filter/useOperationsFilter'
import { CustomOperationHistoryItem } from '../items/CustomOperationHistoryItem'
import { createOperationSearch } from './operationSearch'
import { createRowMaker, hasDirection } from './shownRows'

interface OperationRowsProps {
  readonly pageType: ListedHistory
  readonly filter: OperationsFilter
  readonly header: TextKey
}

/**
 * Accounts and cards are returned on their own as well, because the search needs the plain lists
 * besides the map by id.
 */
function useProducts(pageType: ListedHistory) {
  const accounts = useSelector(selectData(dataIds.ACCOUNTS))
  const cards = useSelector(selectData(dataIds.CARDS))
  const deposits = useSelector(selectData(dataIds.DEPOSITS))
  const credits = useSelector(selectData(dataIds.CREDITS))
  // Without them a top-up of a brokerage account counts as spending in the ordinary history.
  const brokerage = useSelector(state =>
    pageType === 'brokerageHistory' ? selectData(dataIds.BROKERAGEACCOUNTS)(state) : none,
  )
  // The map must stay the same object until a list changes, since the search and the rows are
  // rebuilt whenever it is replaced.
  const products = useMemo(
    () => listById<ProductRecord>(accounts, brokerage, cards, deposits, credits),
    [accounts, brokerage, cards, deposits, credits],
  )
  return { accounts, cards, products }
}

/** The fetched operations by days, filtered by the search and the directions. */
export function OperationRows({ pageType, filter, header }: OperationRowsProps) {
  const { slot, part, applied, isOutdated } = filter
  const mobile = useIsNarrow()
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const categories = useSelector(selectData(dataIds.MCC_CODE))
  const { accounts, cards, products } = useProducts(pageType)
  // Deferred, so that long lists do not slow down typing.
  const searchText = useDeferredValue(useSelector(({ history }) => history.pageFilter[pageType].search))
  // A second entry means that both directions were chosen, which is the same as no restriction.
  const [direction, otherDirection] = applied.operationType

  const withCards = configs.cardInfo?.listHistoryAllCardsWithSameAccount === true
  // Accounts and cards are handed over only if the configuration lists all cards of an account.
  // They are dependencies in either case, so a new list also makes a new search.
  const search = useMemo(
    () => createOperationSearch({ products, categories, ...(withCards && { accounts, cards }) }),
    [products, categories, withCards, accounts, cards],
  )
  // biome-ignore lint/correctness/useExhaustiveDependencies: the configuration has the zone in which rows are shown
  const makeRows = useMemo(createRowMaker, [configs])
  // Rows of the previous filter would be misleading under the new one, so outdated data counts as
  // an empty list.
  const operations = isOutdated ? none : slot.data
  const { product: relation, type: types } = applied
  const rows = useMemo(() => {
    // The matcher is made once for the whole pass, not once for every operation.
    const isFound = search.matcher(searchText)
    const wanted = otherDirection ? undefined : direction
    return makeRows(
      operations,
      operation =>
        (!part || part.holds(operation)) &&
        (!wanted || hasDirection(operation, wanted, { products, relation, types })) &&
        isOfTypes(operation, types) &&
        isFound(operation),
    )
  }, [operations, part, search, searchText, direction, otherDirection, products, relation, types, makeRows])

  useEffect(() => {
    // A step runs in its own timer, so the browser can handle typing between steps. A truthy
    // result of prepareSome schedules the next one.
    let work = setTimeout(function prepare() {
      if (search.prepareSome(operations)) work = setTimeout(prepare)
    })
    // The variable work holds the latest timer, so this stops the chain wherever it is when the
    // operations change or the list goes away.
    return () => clearTimeout(work)
  }, [search, operations])

  const isSearch = searchText.trim() !== ''
  // Outdated data offers no further reading, neither by paging nor by the button.
  const hasMore = filter.hasMore && !isOutdated
  const isEmpty = !rows.some(() => true)
  const period = periodWords(applied)
  // A period alone does not count as narrowing, so it is taken out before the comparison. The
  // empty text gets it separately.
  const isNarrowed = isSearch || !equalsInitialValues(initialFilterValues, { ...applied, ...noPeriod })
  // During a search the list gets no paging callback, or a query with few matches could read page
  // after page. The customer reads further with the button instead, and after a failure a retry
  // takes its place.
  return (
    <>
      <ListComponent
        items={{ ...slot, data: rows }}
        itemComponent={CustomOperationHistoryItem}
        itemProps={{ products, relation, searchText, showFraudConfirmation: true }}
        noStatusProcessor
        processorType="operations"
        textResource={{
          header: !mobile && <Text k={header} />,
          // While there are more operations to read, one of them may still match.
          empty:
            hasMore && !isSearch ? (
              ' '
            ) : (
              <EmptyText of="operations" period={period} isNarrowed={isNarrowed} usual="transactions/notFound" />
            ),
        }}
        pages={isSearch || !hasMore ? {} : { onChange: filter.readMore }}
        onReload={filter.reload}
      />
      {!hasMore && !isEmpty && <ListEnd list={slot} period={period} onChange={() => filter.setOpen(true)} />}
      {isSearch && hasMore && slot.status === fetchStatuses.FETCH_ERROR && <FetchFailure onReload={filter.readMore} />}
      {isSearch && hasMore && slot.status !== fetchStatuses.FETCH_ERROR && (
        <Button classModifiers="second" isBusy={slot.status === fetchStatuses.FETCHING} onClick={filter.readMore}>
          <Text k="history/searchEarlier" args={[dayOf(operations.at(-1)?.date)]} />
        </Button>
      )}
    </>
  )
}

/**
 * One shared array, since a new one in each render would run the memo and the effect that depend
 * on it again.
 */
const none: readonly never[] = []

/** "26 ноября", or "26 ноября 2025" in another year. */
function dayOf(date: ServerDate | undefined) {
  const isThisYear = formatTimezoneZonedDate(date, 'YYYY') === String(new Date().getFullYear())
  return formatTimezoneZonedDate(date, isThisYear ? 'D MMMM' : 'D MMMM YYYY')
}
