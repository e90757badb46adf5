import { fetchedReducer, listOf } from '@/core/store/fetchedReducer'
import type { Fetched } from '@/core/store/fetchStatus'

/** A bank that takes part in the Faster Payments System. */
export interface FpsBank {
  readonly id: string
  /** How the system itself knows the bank; requests name it so. */
  readonly extId?: string
  readonly name: string
  /** Where the server keeps its logo. */
  readonly image?: string
  readonly isCurrentBank?: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly fpsBanks: Fetched<readonly FpsBank[]>
  }
}

export const fpsBanksActionTypes = {
  FETCH_FPS_BANKS_REQUEST: 'FPS_BANKS.FETCH_FPS_BANKS_REQUEST',
  FETCH_FPS_BANKS_SUCCESS: 'FPS_BANKS.FETCH_FPS_BANKS_SUCCESS',
  FETCH_FPS_BANKS_FAILURE: 'FPS_BANKS.FETCH_FPS_BANKS_FAILURE',
} as const

export const fpsBanksReducer = fetchedReducer(
  {
    REQUEST: fpsBanksActionTypes.FETCH_FPS_BANKS_REQUEST,
    SUCCESS: fpsBanksActionTypes.FETCH_FPS_BANKS_SUCCESS,
    FAILURE: fpsBanksActionTypes.FETCH_FPS_BANKS_FAILURE,
  },
  listOf<FpsBank>,
)
