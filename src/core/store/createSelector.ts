import { onReset } from './reset'
import type { RootState } from './state'

type Selector<Result = unknown, State = RootState> = (state: State) => Result
type ResultsOf<Selectors> = { [Key in keyof Selectors]: Selectors[Key] extends Selector<infer Result> ? Result : never }

interface Memo {
  readonly inputs: readonly unknown[]
  readonly result: unknown
}

let memos = new WeakMap<object, Memo>()

// Cleared at sign-out: results may hold the customer's products.
onReset(() => {
  memos = new WeakMap()
})

/** `createSelector` for selectors that don't read the state tree. */
export const createSelectorOf =
  <State>() =>
  <Inputs extends readonly unknown[], Result>(
    selectors: readonly [...{ [Index in keyof Inputs]: Selector<Inputs[Index], State> }],
    combine: (...inputs: NoInfer<Inputs>) => Result,
  ): Selector<Result, State> =>
    function select(state) {
      const inputs = selectors.map(input => input(state))
      const last = memos.get(select)
      if (last?.inputs.every((input, index) => Object.is(input, inputs[index]))) return last.result as Result
      const result = combine(...(inputs as unknown as Inputs))
      memos.set(select, { inputs, result })
      return result
    }

/** A selector that computes its result again only when one of its inputs has changed. */
export const createSelector = createSelectorOf<RootState>()

/** Selects a record with one field for each selector. It stays the same object until one of them changes. */
export function createStructuredSelector<Selectors extends Readonly<Record<string, Selector>>>(selectors: Selectors) {
  const names = Object.keys(selectors)
  const combine = (...values: readonly unknown[]) =>
    Object.fromEntries(names.map((name, index) => [name, values[index]]))
  return createSelector(Object.values(selectors), combine) as Selector<Readonly<ResultsOf<Selectors>>>
}
