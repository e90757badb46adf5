import { declareSlice } from '@/core/store/slice'
import type { Location } from '@/platform/routerHistory'

/** The addresses that the customer has visited, the newest first. */
export type RouterHistory = readonly Pick<Location, 'pathname' | 'search'>[]

export const { addRouterHistory } = declareSlice('history.routerHistory', 'SERVICE_HISTORY.', {
  addRouterHistory: (visited, location: RouterHistory[number]) => [location, ...visited],
})
