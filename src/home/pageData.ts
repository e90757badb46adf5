import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { initRoutes } from '@/navigation/routeInit'
import { wasRead } from '@/products/productSelectors'

export const productData = [
  dataIds.ACCOUNTS,
  dataIds.BROKERAGEACCOUNTS,
  dataIds.CARDS,
  dataIds.DEPOSITS,
  dataIds.CREDITS,
] as const

/** The data that the overview shows besides the products. */
export const overviewData = [
  dataIds.RATES,
  dataIds.DEPOSIT_TYPES,
  dataIds.CREDIT_PROGRAMS,
  dataIds.OPERATIONS,
  dataIds.INSURANCE_CONTRACT,
  dataIds.BROKERAGEACCOUNTS_OPERATIONS,
  dataIds.MCC_CODE,
] as const

/** The customer's rights, without which neither their lists nor their pages are known. */
const rights = [dataIds.USER, dataIds.USER_SERVICES] as const

/** What is missing of them, or undefined. */
export const selectMissingRights = (state: RootState) =>
  rights.map(id => selectData(id, true)(state)).find(slot => !wasRead(slot))

/** They are read at the sign-in, and here only if that has failed. */
export async function readRights() {
  if (!selectMissingRights(getState())) return
  await fetchData(rights.filter(id => !wasRead(selectData(id, true)(getState()))))
  initRoutes()
}

export async function readEverything() {
  await readRights()
  await fetchData([...productData, ...overviewData])
}
