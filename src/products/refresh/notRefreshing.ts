/*
 * The state of a refresh button at rest, without countdown or fetch.
 */
import type { RefreshState } from './refreshState'

export const notRefreshing: RefreshState = { updateDisabledTimer: 0, refreshButtonIsPushed: false, isFetching: false }
