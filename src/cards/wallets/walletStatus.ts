import { freshAnswer, itself } from '@/core/store/fetchedStages'
import type { Fetched } from '@/core/store/fetchStatus'
import { createSlice } from '@/core/store/slice'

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

const oneAnswer = freshAnswer<Answer>({}, itself)
const answerOrNone = freshAnswer<Answer | boolean>({}, itself)

export const spayActions = {
  ...createSlice('spay.status', 'SPAY.', { fetchStatus: oneAnswer }),
  ...createSlice('spay.cards', 'SPAY.', { fetchCards: freshAnswer<readonly Answer[]>([], itself) }),
  ...createSlice('spay.ids', 'SPAY.', { fetchIds: oneAnswer }),
}

export const apayActions = {
  ...createSlice('apay.status', 'APAY.', { fetchStatus: answerOrNone }),
  ...createSlice('apay.checkCard', 'APAY.', { fetchCheckCard: answerOrNone }),
}
