import { declareSlice } from '@/core/store/slice'

/** A page's settings for the header over it. */
export interface HeaderParams {
  /** Replaces the route's own title until the page is closed. */
  readonly title?: string | null
  readonly hideTitle?: boolean
  readonly hideHeader?: boolean
  readonly customClass?: string
}

/** The elements of a phone's header, to measure them. */
interface HeaderElements {
  readonly fullHeader: Element | null
  readonly midHeaderBlock: Element | null
  readonly bottomHeaderBlock: Element | null
}

export interface HeaderState extends HeaderElements {
  /** The content is pulled up over the header. */
  readonly sticked: boolean
  /** Every change of this value brings the whole header back. */
  readonly resticked: boolean
  readonly topHeaderBlock: number
  readonly heightAmount: number | null
  readonly data: { readonly data: unknown } | null
  readonly params: HeaderParams | null
}

declare module '@/core/store/state' {
  interface RootState {
    readonly header: HeaderState
  }
}

const header = declareSlice(
  'header',
  'HEADER.',
  {
    initHeader: (state, elements: HeaderElements) => ({ ...state, ...elements, sticked: false, resticked: false }),
    setSticked: (state, sticked: boolean) => ({ ...state, sticked }),
    setResticked: (state, resticked: boolean) => ({ ...state, resticked }),
    setData: (state, data: unknown) => ({ ...state, data: { data } }),
    setParams: (state, params: HeaderParams) => ({ ...state, params: { ...state.params, ...params } }),
  },
  { setData: 'SET_HEADER_DATA', setParams: 'SET_HEADER_PARAMS' },
)

export const headerActions = { ...header, resetSticked: () => header.setResticked(true) }
