import type { RefreshState } from './refreshControl'

export const notRefreshing: RefreshState = { updateDisabledTimer: 0, refreshButtonIsPushed: false, isFetching: false }
