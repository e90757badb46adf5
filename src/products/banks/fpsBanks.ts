import { keptList, listOf } from '@/core/store/fetchedStages'
import type { Fetched } from '@/core/store/fetchStatus'
import { createSlice } from '@/core/store/slice'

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

export const fpsBanksActions = createSlice('fpsBanks', 'FPS_BANKS.', { fetchFpsBanks: keptList(listOf<FpsBank>) })
