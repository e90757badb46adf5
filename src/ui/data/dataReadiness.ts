import { type DataId, dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { dataTypeRegistry } from '@/core/data/dataTypeRegistry'
import { type DataEntry, requestsFor } from '@/core/data/fetchData'
import type { RootState } from '@/core/store/state'
import { isEmpty } from '@/core/utils/values'

/**
 * "old": a refresh has failed and the earlier data is shown. "missing": the fetch has failed and there is nothing to
 * show.
 */
type Readiness = 'there' | 'awaited' | 'old' | 'missing'

function readinessOf(id: DataId, state: RootState): Readiness {
  const { status, data, fetchTime } = selectData(id, true)(state)
  if (status === dataIds.FETCHED) return 'there'
  const { keepsOldData } = dataTypeRegistry[id]
  const hasOld = !isEmpty(data) || (keepsOldData && fetchTime !== undefined)
  if (status === dataIds.FETCH_ERROR) return keepsOldData && hasOld ? 'old' : 'missing'
  return hasOld ? 'there' : 'awaited'
}

/** The types in this state, without those that the customer has no service for. */
export const typesThatAre = (readiness: Readiness, types: readonly DataEntry[], state: RootState): readonly DataId[] =>
  requestsFor(types, state)
    .map(({ id }) => id)
    .filter(id => readinessOf(id, state) === readiness)
