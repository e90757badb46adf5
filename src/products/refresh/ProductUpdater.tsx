import type { ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { PullToRefresh } from '@/ui/refresh/PullToRefresh'
import { RefreshControl, useRefreshTime } from './RefreshControl'
import { type ProductType, refreshedLists, refreshWait } from './refreshedLists'
import { useRefresh } from './useRefresh'

interface ProductUpdaterProps {
  readonly productType: ProductType
  /** Fetches the list in place of the shared data, also when the page opens. */
  readonly fetchData?: (forced: boolean) => Promise<unknown>
}

/** Whether the bank sends the newest figures of a list each time its page opens, and whether it does so on request. */
const rulesOf = (state: RootState, productType: ProductType) => {
  const configs = selectData(dataIds.CONFIGS)(state)
  const rules = configs.productUpdateInfo?.updateProductByRequest ? configs[refreshedLists[productType].section] : {}
  return { onOpening: rules?.reqRestInPage === true, onRequest: rules?.forceUpdateProduct === true }
}

function useProductRefresh({ productType, fetchData: fetchOwn }: ProductUpdaterProps) {
  const { id, actions, select } = refreshedLists[productType]
  const state = useSelector(select)
  const isOffered = useSelector(root => rulesOf(root, productType).onRequest)

  const read = async (forced: boolean) => {
    actions.setIsFetching(true)
    try {
      await (fetchOwn?.(forced) ?? fetchData([{ id, forced, urlParams: { _forceUpdate: forced } }], true))
    } catch {
      // The list itself shows that it could not be fetched.
    } finally {
      actions.setIsFetching(false)
    }
  }
  const wait = () => refreshWait(getState(), productType)
  const open = () => {
    if (wait() <= 0) void read(!fetchOwn && rulesOf(getState(), productType).onOpening)
  }
  return { state, isOffered, ...useRefresh({ state, actions, wait, refetch: () => read(true), open }) }
}

/** Refreshes a list of products when its page opens, and by a button in the list's header if the bank allows it. */
export function ProductUpdater(props: ProductUpdaterProps) {
  const { state, isOffered, refresh } = useProductRefresh(props)
  return isOffered && <RefreshControl state={state} onRefresh={() => void refresh()} />
}

interface ProductsRefresherProps extends ProductUpdaterProps {
  readonly children: ReactNode
}

/** Refreshes a list of products in the phone's application, where the customer pulls the page down. */
export function ProductsRefresher({ children, ...props }: ProductsRefresherProps) {
  const { state, isOffered, pull } = useProductRefresh(props)
  const isNative = useSelector(({ app }) => app.native)
  const time = useRefreshTime(state)
  if (!isNative || !isOffered) return children
  return (
    <PullToRefresh onRefresh={pull} loadingEl={time}>
      {children}
    </PullToRefresh>
  )
}
