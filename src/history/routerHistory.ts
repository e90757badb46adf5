import type { Location } from 'react-router'
import type { Action } from '@/core/store/action'
import { dispatch } from '@/core/store/store'

/** The addresses that the customer has been at, the newest first. */
export type RouterHistory = readonly Pick<Location, 'pathname' | 'search'>[]

const ADD_ROUTER_HISTORY = 'SERVICE_HISTORY.ADD_ROUTER_HISTORY'

const isLocation = (value: unknown): value is RouterHistory[number] =>
  typeof value === 'object' && value !== null && 'pathname' in value && 'search' in value

export const routerHistoryReducer = (state: RouterHistory = [], { type, data }: Action): RouterHistory =>
  type === ADD_ROUTER_HISTORY && isLocation(data) ? [data, ...state] : state

export const addRouterHistory = (location: RouterHistory[number]) =>
  dispatch({ type: ADD_ROUTER_HISTORY, data: location })
