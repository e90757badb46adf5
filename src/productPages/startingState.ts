/*
 * Gives three slices of the store their state from before anything is fetched, with the commission
 * as null.
 */
import { fetchStatuses, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'

export const productPagesState: StartingState<'inquiries' | 'bankServiceDetails' | 'c2aFrame'> = {
  inquiries: { commission: null },
  bankServiceDetails: { state: fetchStatuses.NOT_FETCHED },
  c2aFrame: fetchStatusWrappers.notFetched({}),
}
