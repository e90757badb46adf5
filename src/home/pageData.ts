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

const areServicesKnown = (state: RootState): boolean => wasRead(selectData(dataIds.USER_SERVICES, true)(state))

/** The services say which lists the customer has. They are read at the sign-in, and here only if that has failed. */
export async function readServices() {
  if (areServicesKnown(getState())) return
  await fetchData([{ id: dataIds.USER_SERVICES, forced: true }])
  initRoutes()
}

export async function readEverything() {
  await readServices()
  await fetchData([...productData, ...overviewData])
}
