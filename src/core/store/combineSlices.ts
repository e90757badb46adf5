import type { Reducer } from './createReducer'

type Slices<State> = { readonly [Key in keyof State]: Reducer<State[Key]> }

/** Runs each slice's reducer on every action; returns the same object when none of them changed. */
export function combineSlices<State extends object>(reducers: Slices<State>): Reducer<State> {
  const names = Object.keys(reducers) as (keyof State)[]
  return (state, action) => {
    // A copy of ninety branches is worth the time only once one of them has changed.
    let next = state ? undefined : ({} as State)
    for (const name of names) {
      const branch = reducers[name](state?.[name], action)
      if (state && branch === state[name]) continue
      next ??= { ...state } as State
      next[name] = branch
    }
    return next ?? (state as State)
  }
}

/** Reducers that keep their starting record. */
export function unchanging<Records extends object>(records: Records): Slices<Records> {
  const keep = Object.entries(records).map(([name, record]) => [name, (state = record) => state])
  return Object.fromEntries(keep) as Slices<Records>
}
