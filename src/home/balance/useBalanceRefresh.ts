import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { productRefreshPlan } from '@/products/productRefreshPlan'
import { refreshWait } from '@/products/refresh/refreshedLists'
import { useRefresh } from '@/products/refresh/useRefresh'
import { productData, readRights } from '../pageData'
import { mainBalanceActions } from './mainBalance'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    /** When the main page opens, lists that are already loaded are not requested again. */
    readonly forceUpdateProduct?: boolean
  }
}

const { MOUNT, UPDATE } = productRefreshPlan.constants
const { ACCOUNTS, CARDS, CREDITS, DEPOSITS, FETCHED, FETCHING, USER_SERVICES } = dataIds

const lists = ['accounts', 'brokerageAccounts', 'cards', 'deposits', 'credits'] as const
const wait = () => Math.max(...lists.map(name => refreshWait(getState(), name)))

const keepsLists = () => selectData(dataIds.CONFIGS)(getState()).tarvikbankConfig?.forceUpdateProduct === true
const isThere = (id: typeof ACCOUNTS | typeof CARDS | typeof DEPOSITS | typeof CREDITS) => {
  const { status } = selectData(id, true)(getState())
  return status === FETCHED || status === FETCHING
}

async function read(event: typeof MOUNT | typeof UPDATE) {
  if (event === MOUNT && keepsLists() && [ACCOUNTS, CARDS, DEPOSITS, CREDITS].every(isThere)) return
  mainBalanceActions.setIsFetching(true)
  await readRights()
  await fetchData(productRefreshPlan.getListByEvent(event))
  mainBalanceActions.setIsFetching(false)
}

async function open() {
  // It is too early for a refresh, but some list may not have been read at all.
  if (wait() > 0) return fetchData(productData)
  if (keepsLists() && selectData(USER_SERVICES)(getState()).cards === undefined) {
    await fetchData([{ id: USER_SERVICES, forced: true }])
  }
  return read(MOUNT)
}

/** Reads all products anew: a list that was read a moment ago may lack the sum of one of them. */
async function retry() {
  await readRights()
  await fetchData(productData.map(id => ({ id, forced: true })))
}

const selectOffered = (state: RootState) =>
  selectData(dataIds.CONFIGS)(state).productUpdateInfo?.updateProductByRequest === true &&
  productRefreshPlan.getListByEvent(UPDATE).length > 0

/** Reads the product lists for the main page, and again when the customer asks for it. */
export function useBalanceRefresh() {
  const state = useSelector(({ mainBalance }) => mainBalance)
  const isOffered = useSelector(selectOffered)
  const refresh = useRefresh({ state, actions: mainBalanceActions, wait, refetch: () => read(UPDATE), open })
  return { state, isOffered, retry, ...refresh }
}
