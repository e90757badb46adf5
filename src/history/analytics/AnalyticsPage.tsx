/*
 * Shows the body of the analytics screen and starts the fetches for it and for its header. The
 * applied period drives the refresh; the answers reach the views through the store, where
 * selectors turn them into figures. Without a selected label the category list is shown, and with
 * one the operations of that category. The operations are mounted in both cases, but hidden until
 * a label is selected. Leaving the page clears what it put into the shared state.
 */
import { startTransition, useEffect, useLayoutEffect, useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import type { OperationDocument } from '@/documents/operationRecords'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { usePageData } from '@/ui/data/useData'
import { ListComponent } from '@/ui/list/ListComponent'
import { Page } from '@/ui/page/Page'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { combineOperations } from '../helpers/operationDates'
import { CustomOperationHistoryItem } from '../items/CustomOperationHistoryItem'
import { selectOwnProducts } from '../items/useOwnProducts'
import { AnalyticsCategoryList } from './AnalyticsCategoryList'
import { analyticsFilter } from './analyticsFilter'
import { selectApplied, selectChosen, selectFigures, selectLabel, selectStatus } from './analyticsSelectors'
import { analyticsActions } from './analyticsSlice'
import { DrawnAhead } from './DrawnAhead'
import './spending.css'

const { ACCOUNTS, CARDS, DEPOSITS, CREDITS, COUNTRIES, MCC_CODE, ANALYTICS_CATEGORY } = dataIds

/** As many rows as a phone shows under the bars. */
const firstRows = 6

/**
 * Keeps the order of the fetched operations. With no chosen category the set of ids is empty, and
 * so is the result.
 */
const selectOperations = createSelector([selectFigures, selectChosen], ({ operations }, chosen) => {
  const ids = new Set(chosen?.ids)
  return operations.filter(({ id }) => ids.has(id))
})

interface CategoryOperationsProps {
  readonly operations: readonly OperationDocument[]
  readonly isShown: boolean
}

function CategoryOperations({ operations, isShown }: CategoryOperationsProps) {
  // Draws the visible rows first, so that the tap is answered at once, and the others after the next frame.
  const [limit, setLimit] = useState<number | undefined>(firstRows)
  // The callback of the first frame runs before that frame is painted, so a second one is
  // requested from inside it to be sure that the first rows are on the screen. The transition lets
  // input interrupt the drawing of the long list.
  useEffect(() => {
    if (!isShown) return
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => startTransition(() => setLimit(undefined)))
    })
    // The variable holds whichever of the two frames is pending, so one cancel is enough. The
    // limit goes back to six rows, so the next opening is quick again.
    return () => {
      cancelAnimationFrame(frame)
      setLimit(firstRows)
    }
  }, [isShown])
  // A limit of undefined makes slice return all operations.
  const rows = useMemo(
    () => combineOperations(fetchStatusWrappers.fetched(operations.slice(0, limit))),
    [operations, limit],
  )
  const products = useSelector(selectOwnProducts)
  return (
    <ListComponent
      items={rows}
      itemComponent={CustomOperationHistoryItem}
      itemProps={{ products, showFraudConfirmation: true }}
      processorType="operations"
      textResource={{ header: <Text k="analytics/operations" /> }}
    />
  )
}

/**
 * The fetch status and its reload button belong to the category list, so they are seen only while
 * no category is open.
 */
function Figures({ onReload }: { readonly onReload: () => void }) {
  const hasCategories = useSelector(state => selectData(ANALYTICS_CATEGORY)(state).length > 0)
  const label = useSelector(selectLabel)
  const status = useSelector(selectStatus)
  const operations = useSelector(selectOperations)
  if (!hasCategories) return null
  return (
    <>
      {!label && (
        <HeaderBlock header={<Text k="analytics/categories" />}>
          <FetchStatusView state={{ status }} processorType="operations" onReload={onReload}>
            <AnalyticsCategoryList />
          </FetchStatusView>
        </HeaderBlock>
      )}
      <DrawnAhead isShown={Boolean(label)}>
        <CategoryOperations operations={operations} isShown={Boolean(label)} />
      </DrawnAhead>
    </>
  )
}

/**
 * The analytics state lives in the store and would outlast the page. Clearing it keeps an old
 * period and its operations from appearing at the next visit.
 */
function leave() {
  analyticsActions.clearPeriodFilter()
  analyticsActions.clearOperations()
  analyticsActions.setCategoryCollapsed()
}

/** The categories of a period, or the operations of one category. The page also fetches the data of its header. */
export function AnalyticsPage() {
  // The layout effect below compares this by reference, so the selector has to return the same
  // object while the period is unchanged; a new one starts another refresh.
  const applied = useSelector(selectApplied)
  usePageData([CREDITS, COUNTRIES, MCC_CODE])
  // In a layout effect, since otherwise the new period would flash with the old list.
  useLayoutEffect(() => void analyticsFilter.refreshPageData(applied), [applied])
  // Tied to mounting and unmounting by the empty dependency list, so a change of period does not
  // run it again. At mount the layout effect has already started its refresh.
  useEffect(() => {
    analyticsFilter.allPageData()
    return leave
  }, [])
  return (
    <Page>
      <RequireData types={[ANALYTICS_CATEGORY, CARDS]} optional={[ACCOUNTS, DEPOSITS]} processorType="operations">
        <Figures onReload={() => void analyticsFilter.refreshPageData(applied)} />
      </RequireData>
    </Page>
  )
}
