import { answerOnly, type Reducer, typesAnsweredBy } from './createReducer'

type Slices<State> = { readonly [Key in keyof State]: Reducer<State[Key]> }

/** Whom to ask about an action: most of the ninety slices answer a few actions only. */
function askedAbout<State extends object>(reducers: Slices<State>, names: readonly (keyof State)[]) {
  const always = names.filter(name => !typesAnsweredBy(reducers[name]))
  const byType = new Map<string, (keyof State)[]>()
  for (const name of names) {
    for (const type of typesAnsweredBy(reducers[name]) ?? []) {
      byType.set(type, [...(byType.get(type) ?? always), name])
    }
  }
  return (type: string): readonly (keyof State)[] => byType.get(type) ?? always
}

/** Gives each action to the slices that may answer it; returns the same object when none of them changed. */
export function combineSlices<State extends object>(reducers: Slices<State>): Reducer<State> {
  const names = Object.keys(reducers) as (keyof State)[]
  const asked = askedAbout(reducers, names)
  let known: State | undefined
  const reducer: Reducer<State> = (state, action) => {
    let next = state
    // A tree from elsewhere may lack branches.
    for (const name of state && state === known ? asked(action.type) : names) {
      const branch = reducers[name](state?.[name], action)
      if (next && branch === next[name]) continue
      if (!next || next === state) next = { ...state } as State
      next[name] = branch
    }
    known = next
    return next as State
  }
  const types = names.map(name => typesAnsweredBy(reducers[name]))
  return types.every(answered => answered !== undefined) ? answerOnly(types.flat(), reducer) : reducer
}

/** Reducers that keep their starting record. */
export function unchanging<Records extends object>(records: Records): Slices<Records> {
  const keep = Object.entries(records).map(([name, record]) => [name, answerOnly([], (state = record) => state)])
  return Object.fromEntries(keep) as Slices<Records>
}
