import { apiClient } from '@/core/api/apiClient'
import { takeTurns } from '@/core/api/quietRequest'
import { keptList, listOf } from '@/core/store/fetchedStages'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'

/** A bank that takes part in the Faster Payments System. */
export interface FpsBank {
  readonly id: string
  /** The bank's id in the system, which requests use. */
  readonly extId?: string
  readonly name: string
  /** The path of the bank's logo on the server. */
  readonly image?: string
  readonly isCurrentBank?: boolean
}

/** All banks, or those with this role in the system. */
export type FpsBankFilter = 'all' | 'C2CPUSHReceiver' | 'ME2MEPULLSender' | 'ME2MEPULLReceiver'

type List = Fetched<readonly FpsBank[]>
type Reply = { readonly list?: readonly FpsBank[] }

declare module '@/core/store/state' {
  interface RootState {
    /** One list for each filter: a window may ask for all banks while the page under it shows some. */
    readonly fpsBanks: Readonly<Partial<Record<FpsBankFilter, List>>>
  }
}

const unread: List = fetchStatusWrappers.notFetched([])
const stages = keptList(listOf<FpsBank>)

const { fetchFpsBanks: fetching } = declareSlice('fpsBanks', 'FPS_BANKS.', {
  fetchFpsBanks: {
    request: (lists, filter: FpsBankFilter) => ({ ...lists, [filter]: stages.request(lists[filter] ?? unread) }),
    success: (lists, reply: Reply, filter: FpsBankFilter) => ({
      ...lists,
      [filter]: stages.success(lists[filter] ?? unread, reply),
    }),
    failure: (lists, error: unknown, filter: FpsBankFilter) => ({
      ...lists,
      [filter]: stages.failure(lists[filter] ?? unread, error),
    }),
  },
})

const path = 'v1/transfers/fps/banks'
const takeTurn = takeTurns()

/** After a failure the earlier list is kept. */
export async function fetchFpsBanks(filter: FpsBankFilter = 'all'): Promise<void> {
  const isNewest = takeTurn(filter)
  const data = { filter: { and: [{ column: filter, op: '=', value: true }] } }
  fetching.request(filter)
  try {
    const reply = await (filter === 'all'
      ? apiClient.get<Reply>(path)
      : apiClient.post<Reply>(`${path}/search`, { data }))
    if (isNewest()) fetching.success(reply, filter)
  } catch (error) {
    if (isNewest()) fetching.failure(error, filter)
  }
}

export const fpsBanksSelector = (state: RootState, filter: FpsBankFilter = 'all'): readonly FpsBank[] =>
  (state.fpsBanks[filter] ?? unread).data
