import type { Reducer } from './createReducer'

type Slices<State> = { readonly [Key in keyof State]: Reducer<State[Key]> }

/** Runs each slice's reducer on every action; returns the same object when none of them changed. */
export function combineSlices<State extends object>(reducers: Slices<State>): Reducer<State> {
  const names = Object.keys(reducers) as (keyof State)[]
  return (state, action) => {
    const next = {} as State
    let changed = state === undefined
    for (const name of names) {
      next[name] = reducers[name](state?.[name], action)
      changed ||= next[name] !== state?.[name]
    }
    return changed || !state ? next : state
  }
}

/** Reducers that keep their starting record. */
export function unchanging<Records extends object>(records: Records): Slices<Records> {
  const keep = Object.entries(records).map(([name, record]) => [name, (state = record) => state])
  return Object.fromEntries(keep) as Slices<Records>
}
