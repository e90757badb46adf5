import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { sameCustomer } from '@/core/store/reset'
import { initRoutes } from './routeInit'

/** The menus offer the page of shops' subscriptions from the first one on, and until the last one ends. */
export async function updateUserSubscriptions(): Promise<void> {
  const isSameCustomer = sameCustomer()
  await fetchData([{ id: dataIds.FPS_SUBSCRIPTIONS, forced: true }])
  if (isSameCustomer()) initRoutes()
}
