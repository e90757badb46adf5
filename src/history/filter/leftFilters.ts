import { declareSlice } from '@/core/store/slice'
import { getState } from '@/core/store/store'

/** What the customer had chosen in a list when they left it. */
interface LeftFilter {
  /** The list, where several have this filter. */
  readonly place: string | undefined
  readonly chosen: object
}

declare module '@/core/store/state' {
  interface RootState {
    /** By the name of the filter. */
    readonly leftFilters: Readonly<Record<string, LeftFilter | undefined>>
  }
}

const { keep } = declareSlice('leftFilters', 'LEFT_FILTERS.', {
  keep: (state, { name, left }: { readonly name: string; readonly left: LeftFilter | undefined }) => ({
    ...state,
    [name]: left,
  }),
})

/** The memory of one filter. It holds the list that was left last, until the sign-out. */
export const leftFilter = <Values extends object>(name: string) => ({
  keep: (place: string | undefined, chosen: Partial<Values>) => keep({ name, left: { place, chosen } }),
  forget: () => keep({ name, left: undefined }),
  /** Undefined if another list was left last, or none. */
  chosenIn(place: string | undefined): Partial<Values> | undefined {
    const left = getState().leftFilters[name]
    return left?.place === place ? (left?.chosen as Partial<Values> | undefined) : undefined
  },
})
