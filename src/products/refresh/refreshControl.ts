import type { Action } from '@/core/store/action'
import type { Reducer } from '@/core/store/createReducer'
import { dispatch } from '@/core/store/store'

/** What the refresh button of a kind of products remembers while its page is closed. */
export interface RefreshState {
  /** Whole seconds until the bank may be asked for new figures; 0 without a countdown. */
  readonly updateDisabledTimer: number
  /** The customer has asked for new figures and waits for the end of the countdown. */
  readonly refreshButtonIsPushed: boolean
  readonly isFetching: boolean
}

const names = [
  'SET_UPDATE_DISABLED_TIMER',
  'SET_REFRESH_BUTTON_PUSHED',
  'SET_REFRESH_BUTTON_UNPUSHED',
  'SET_IS_FETCHING',
] as const

type RefreshReducers = { readonly [Field in keyof RefreshState]: Reducer<RefreshState[Field]> }

/** Action types, reducers and actions of one refresh button. Kinds with the same prefix share it. */
export function refreshControl(prefix: string) {
  const [setTimer, push, unpush, setFetching] = names.map(name => prefix + name)
  const reducers: RefreshReducers = {
    updateDisabledTimer: (state = 0, { type, updateDisabledTimer }: Action) =>
      type === setTimer && typeof updateDisabledTimer === 'number' ? updateDisabledTimer : state,
    refreshButtonIsPushed: (state = false, { type }: Action) => {
      if (type === push) return true
      return type === unpush ? false : state
    },
    isFetching: (state = false, { type, isFetching }: Action) => (type === setFetching ? isFetching === true : state),
  }
  const send = (type = '', fields: object = {}) => {
    dispatch({ ...fields, type })
  }
  return {
    reducers,
    actions: {
      setUpdateDisabledTimer: (seconds: number) => send(setTimer, { updateDisabledTimer: seconds }),
      setRefreshButtonPushed: () => send(push),
      setRefreshButtonUnpushed: () => send(unpush),
      setIsFetching: (isFetching: boolean) => send(setFetching, { isFetching }),
    },
  }
}

export type ProductRefreshActions = ReturnType<typeof refreshControl>['actions']
