import { combineSlices } from '@/core/store/combineSlices'
import { createReducer } from '@/core/store/createReducer'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'

type Answer = Readonly<Record<string, unknown>>

/** What Samsung Pay has answered. */
export interface SpayState {
  readonly status: Fetched<Answer>
  /** The cards that it holds. */
  readonly cards: Fetched<readonly Answer[]>
  /** The device's and the wallet account's ids. */
  readonly ids: Fetched<Answer>
}

/** What Apple Pay has answered; false until it was asked. */
export interface ApayState {
  readonly status: Fetched<Answer | boolean>
  readonly checkCard: Fetched<Answer | boolean>
}

declare module '@/core/store/state' {
  interface RootState {
    readonly spay: SpayState
    readonly apay: ApayState
  }
}

export const spayActionTypes = {
  FETCH_STATUS_REQUEST: 'SPAY.FETCH_STATUS_REQUEST',
  FETCH_STATUS_SUCCESS: 'SPAY.FETCH_STATUS_SUCCESS',
  FETCH_STATUS_FAILURE: 'SPAY.FETCH_STATUS_FAILURE',
  FETCH_CARDS_REQUEST: 'SPAY.FETCH_CARDS_REQUEST',
  FETCH_CARDS_SUCCESS: 'SPAY.FETCH_CARDS_SUCCESS',
  FETCH_CARDS_FAILURE: 'SPAY.FETCH_CARDS_FAILURE',
  FETCH_IDS_REQUEST: 'SPAY.FETCH_IDS_REQUEST',
  FETCH_IDS_SUCCESS: 'SPAY.FETCH_IDS_SUCCESS',
  FETCH_IDS_FAILURE: 'SPAY.FETCH_IDS_FAILURE',
} as const

export const apayActionTypes = {
  FETCH_STATUS_REQUEST: 'APAY.FETCH_STATUS_REQUEST',
  FETCH_STATUS_SUCCESS: 'APAY.FETCH_STATUS_SUCCESS',
  FETCH_STATUS_FAILURE: 'APAY.FETCH_STATUS_FAILURE',
  FETCH_CHECK_CARD_REQUEST: 'APAY.FETCH_CHECK_CARD_REQUEST',
  FETCH_CHECK_CARD_SUCCESS: 'APAY.FETCH_CHECK_CARD_SUCCESS',
  FETCH_CHECK_CARD_FAILURE: 'APAY.FETCH_CHECK_CARD_FAILURE',
} as const

type Stages = readonly [request: string, success: string, failure: string]

const { notFetched, fetching, fetched, fetchError } = fetchStatusWrappers

/** Keeps one answer, and nothing of an older one or of what went wrong. */
const answerReducer = <Data>([REQUEST, SUCCESS, FAILURE]: Stages, none: Data, initial = none) =>
  createReducer(
    notFetched(initial),
    { REQUEST, SUCCESS, FAILURE },
    {
      REQUEST: () => fetching(none),
      SUCCESS: (_, data: Data) => fetched(data),
      FAILURE: () => fetchError(none, undefined),
    },
  )

const noAnswer: Answer = {}
const noCards: readonly Answer[] = []

const spay = spayActionTypes
export const spayReducer = combineSlices<SpayState>({
  status: answerReducer([spay.FETCH_STATUS_REQUEST, spay.FETCH_STATUS_SUCCESS, spay.FETCH_STATUS_FAILURE], noAnswer),
  cards: answerReducer([spay.FETCH_CARDS_REQUEST, spay.FETCH_CARDS_SUCCESS, spay.FETCH_CARDS_FAILURE], noCards),
  ids: answerReducer([spay.FETCH_IDS_REQUEST, spay.FETCH_IDS_SUCCESS, spay.FETCH_IDS_FAILURE], noAnswer),
})

const apay = apayActionTypes
export const apayReducer = combineSlices<ApayState>({
  status: answerReducer<Answer | boolean>(
    [apay.FETCH_STATUS_REQUEST, apay.FETCH_STATUS_SUCCESS, apay.FETCH_STATUS_FAILURE],
    noAnswer,
    false,
  ),
  checkCard: answerReducer<Answer | boolean>(
    [apay.FETCH_CHECK_CARD_REQUEST, apay.FETCH_CHECK_CARD_SUCCESS, apay.FETCH_CHECK_CARD_FAILURE],
    noAnswer,
    false,
  ),
})
