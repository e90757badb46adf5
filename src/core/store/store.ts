/*
 * Builds the single Redux store and gives the rest of the program `dispatch` and `getState`, which
 * reach it through `appStore`. An action passes `deferred`, the request middleware, `resetCounter`
 * and any extra middleware before the wrapped reducer. `initStore` has to run first, because until
 * then `appStore` is undefined and both helpers throw.
 */
import { applyMiddleware, compose, createStore, type Middleware, type Store } from 'redux'
import type { Action, DeferredAction, Dispatch, GetState, Reducer } from './action'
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
    const { appLoader, routing } = state
    // The reducer builds a fresh tree from undefined, the two kept branches are laid over it, and
    // the sign-out itself is then reduced on that result.
    return reducer({ ...reducer(undefined, { type: 'RESET' }), appLoader, routing }, action)
  }

const resetCounter: Middleware<object, RootState> =
  ({ getState }) =>
  next =>
  input => {
    // Tested before `next`, while the tree still shows the customer as signed in; afterwards the
    // reducer has already handled the sign-out, and the test could fail.
    if (emptiesTree(getState(), input as Action)) countReset()
    return next(input)
  }

export let appStore: Store<RootState, Action>

export function initStore({ reducer, server, middleware = [], inspect = false }: StoreSetup) {
  // Falls back to plain `compose` when `inspect` is false or the browser has no inspector.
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
