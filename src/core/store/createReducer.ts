import type { Action } from './action'

type Types = Readonly<Record<string, string>>
type Handlers<State, Keys extends PropertyKey> = { readonly [Key in Keys]?: (state: State, payload: never) => State }
export type Reducer<State> = (state: State | undefined, action: Action) => State

const answered = new WeakMap<object, readonly string[]>()

/** The actions that a reducer answers, for one that says so; any other has to see them all. */
export const typesAnsweredBy = (reducer: object): readonly string[] | undefined => answered.get(reducer)

/** Says of a reducer that it answers these actions only. */
export function answerOnly<State>(types: readonly string[], reducer: Reducer<State>): Reducer<State> {
  answered.set(reducer, types)
  return reducer
}

/**
 * Builds a reducer from tables of handlers, each paired with the action types that its keys name.
 * A handler gets the action's `data`, or its `error` where there is no `data`.
 */
export function createReducer<State, First extends Types>(
  initial: State,
  types: First,
  handlers: Handlers<State, keyof First>,
): Reducer<State>
export function createReducer<State, First extends Types, Second extends Types>(
  initial: State,
  types: First,
  handlers: Handlers<State, keyof First>,
  moreTypes: Second,
  moreHandlers: Handlers<State, keyof Second>,
): Reducer<State>
export function createReducer<State>(
  initial: State,
  ...pairs: readonly (Types | Handlers<State, string>)[]
): Reducer<State> {
  const byType = new Map<string, (state: State, payload: never) => State>()
  for (let index = 0; index + 1 < pairs.length; index += 2) {
    const types = pairs[index]
    for (const [key, handler] of Object.entries(pairs[index + 1] ?? {})) {
      const type = types?.[key]
      if (typeof type === 'string' && type && typeof handler === 'function') byType.set(type, handler)
    }
  }
  return answerOnly([...byType.keys()], (state = initial, action) => {
    const handler = byType.get(action.type)
    return handler ? handler(state, (action.data === undefined ? action.error : action.data) as never) : state
  })
}

/** Answers by action type. Each handler names the fields of the action that it reads. */
export type ActionHandlers<State> = Readonly<Record<string, (state: State, action: never) => State>>

/** Builds a reducer for actions that carry their payload in fields of their own. */
export const createActionReducer = <State>(initial: State, handlers: ActionHandlers<State>): Reducer<State> =>
  answerOnly(Object.keys(handlers), (state = initial, action) => {
    const handler = Object.hasOwn(handlers, action.type) ? handlers[action.type] : undefined
    return handler ? handler(state, action as never) : state
  })
