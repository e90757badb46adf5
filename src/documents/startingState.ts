/*
 * Starts the store's `offer` part as not yet fetched.
 */
import type { StartingState } from '@/core/store/state'

export const documentsState: StartingState<'offer'> = {
  offer: { isFetched: false },
}
