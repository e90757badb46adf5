import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { sameCustomer } from '@/core/store/reset'
import { initRoutes } from './routeInit'

/** Fetches the subscriptions to shops, and updates the menus: they only offer that page while there are any. */
export async function updateUserSubscriptions(): Promise<void> {
  const isSameCustomer = sameCustomer()
  await fetchData([{ id: dataIds.FPS_SUBSCRIPTIONS, forced: true }])
  if (isSameCustomer()) initRoutes()
}
