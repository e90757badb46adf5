import type { Location } from 'react-router'
import { declareSlice } from '@/core/store/slice'

/** The addresses that the customer has visited, the newest first. */
export type RouterHistory = readonly Pick<Location, 'pathname' | 'search'>[]

export const { addRouterHistory } = declareSlice('history.routerHistory', 'SERVICE_HISTORY.', {
  addRouterHistory: (visited, location: RouterHistory[number]) => [location, ...visited],
})
