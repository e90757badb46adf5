import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'

const usualCount = 5
const slot = selectData(dataIds.OPERATIONS, true)
const wantedCount = (_: RootState, count = usualCount) => count

const lastOperations = createSelector([slot, wantedCount], ({ data, status }, count) => ({
  data: data.slice(0, count),
  status,
}))

/** The newest operations, for the main page and the shell. */
export const lastOperationsSelectors = {
  lastOperations,
  /** The newest operations without declined and recalled ones, so there may be fewer than the wanted count. */
  lastNotDeclinedOperations: createSelector([lastOperations], ({ data, status }) => ({
    data: data.filter(operation => operation.status !== 'declined' && operation.status !== 'recalled'),
    status,
  })),
}
