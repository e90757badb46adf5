import { createReducer } from '@/core/store/createReducer'
import { dispatch } from '@/core/store/store'

/** What a page asks of the header over it. */
export interface HeaderParams {
  /** Stands in place of the route's own title until the page closes. */
  readonly title?: string | null
  readonly hideTitle?: boolean
  readonly hideHeader?: boolean
  readonly customClass?: string
}

/** The drawn parts of a phone's header, for those who measure it. */
interface HeaderElements {
  readonly fullHeader: Element | null
  readonly midHeaderBlock: Element | null
  readonly bottomHeaderBlock: Element | null
}

export interface HeaderState extends HeaderElements {
  /** The content is pulled up over the header. */
  readonly sticked: boolean
  /** Every change of it brings the whole header back. */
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

const headerActionTypes = {
  INIT_HEADER: 'HEADER.INIT_HEADER',
  SET_STICKED: 'HEADER.SET_STICKED',
  SET_RESTICKED: 'HEADER.SET_RESTICKED',
  SET_HEADER_DATA: 'SET_HEADER_DATA',
  SET_HEADER_PARAMS: 'SET_HEADER_PARAMS',
} as const

const initial: HeaderState = {
  sticked: false,
  fullHeader: null,
  topHeaderBlock: 60,
  midHeaderBlock: null,
  bottomHeaderBlock: null,
  data: null,
  params: null,
  heightAmount: null,
  resticked: false,
}

export const headerReducer = createReducer(initial, headerActionTypes, {
  INIT_HEADER: (state, elements: HeaderElements) => ({ ...state, ...elements, sticked: false, resticked: false }),
  SET_STICKED: (state, sticked: boolean) => ({ ...state, sticked }),
  SET_RESTICKED: (state, resticked: boolean) => ({ ...state, resticked }),
  SET_HEADER_DATA: (state, data: HeaderState['data']) => ({ ...state, data }),
  SET_HEADER_PARAMS: (state, params: HeaderParams) => ({ ...state, params: { ...state.params, ...params } }),
})

const send = (type: string, data: unknown) => dispatch({ type, data })

/** How pages change the header over them. */
export const headerActions = {
  initHeader: (elements: HeaderElements) => send(headerActionTypes.INIT_HEADER, elements),
  setData: (data: unknown) => send(headerActionTypes.SET_HEADER_DATA, { data }),
  setParams: (params: HeaderParams) => send(headerActionTypes.SET_HEADER_PARAMS, params),
  setSticked: (sticked: boolean) => send(headerActionTypes.SET_STICKED, sticked),
  setResticked: (resticked: boolean) => send(headerActionTypes.SET_RESTICKED, resticked),
  resetSticked: () => headerActions.setResticked(true),
}
