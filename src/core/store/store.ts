import { applyMiddleware, compose, createStore, type Middleware, type Store } from 'redux'
import type { Action, DeferredAction, Dispatch, GetState } from './action'
import type { Reducer } from './createReducer'
import { createRequestMiddleware, type Transport } from './requestMiddleware'
import { countReset, emptiesTree } from './reset'
import type { RootState } from './state'

interface StoreSetup {
  readonly reducer: Reducer<RootState>
  readonly server: Transport
  readonly middleware?: readonly Middleware<object, RootState>[]
  /** Connects the browser's state inspector, with its settings. */
  readonly inspect?: object | false
}

type Enhancers = (settings: object) => typeof compose
declare global {
  var __REDUX_DEVTOOLS_EXTENSION_COMPOSE__: Enhancers | undefined
}

const deferred: Middleware<object, RootState> =
  ({ dispatch, getState }) =>
  next =>
  input =>
    typeof input === 'function' ? input(dispatch, getState) : next(input)

/** A sign-out leaves nothing of the customer in the tree; only loaders and the address stay. */
const emptiedOnSignOut =
  (reducer: Reducer<RootState>): Reducer<RootState> =>
  (state, action) => {
    if (!state || !emptiesTree(state, action)) return reducer(state, action)
    const kept = Object.entries(state).filter(([slice]) => slice === 'appLoader' || slice === 'routing')
    return reducer(Object.fromEntries(kept) as unknown as RootState, action)
  }

const resetCounter: Middleware<object, RootState> =
  ({ getState }) =>
  next =>
  input => {
    if (emptiesTree(getState(), input as Action)) countReset()
    return next(input)
  }

export let appStore: Store<RootState, Action>

export function initStore({ reducer, server, middleware = [], inspect = false }: StoreSetup) {
  const enhance = (inspect && globalThis.__REDUX_DEVTOOLS_EXTENSION_COMPOSE__?.(inspect)) || compose
  appStore = createStore(
    emptiedOnSignOut(reducer),
    enhance(applyMiddleware(deferred, createRequestMiddleware(server), resetCounter, ...middleware)),
  ) as Store<RootState, Action>
  return appStore
}

export const dispatch: Dispatch = (input: DeferredAction<unknown> | object) =>
  appStore.dispatch(input as Action) as never

export const getState: GetState = () => appStore.getState()
