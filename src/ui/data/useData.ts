import { useLayoutEffect, useRef } from 'react'
import { type DataId, dataIds } from '@/core/data/dataIds'
import { type DataOf, selectData } from '@/core/data/dataSlice'
import { type DataEntry, fetchData, requestsFor } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { useReconnect } from '@/core/utils/useReconnect'

function useFetch(types: readonly DataEntry[], finishPageLoading: boolean) {
  // Also changes when the customer's services become known, since some types are fetched only with a service.
  const asked = useSelector(state => JSON.stringify(requestsFor(types, state)))
  // The data is emptied under the open page when its customer becomes a client of the bank.
  const isMissing = useSelector(
    state =>
      state.app.userIsAuthorized === true &&
      requestsFor(types, state).some(({ id }) => selectData(id, true)(state).status === dataIds.NOT_FETCHED),
  )
  const lastAsked = useRef<string>(undefined)
  // A layout effect runs before the screen is painted, so that the failure of an earlier fetch doesn't flash.
  // biome-ignore lint/correctness/useExhaustiveDependencies: `types` is a new array each time, `asked` is its content
  useLayoutEffect(() => {
    if (!isMissing && lastAsked.current === asked) return
    lastAsked.current = asked
    void fetchData(types, finishPageLoading)
  }, [asked, isMissing])
  useReconnect(() => {
    const statusOf = (entry: DataEntry) =>
      selectData(typeof entry === 'string' ? entry : entry.id, true)(getState()).status
    const failed = types.filter(entry => statusOf(entry) === dataIds.FETCH_ERROR)
    if (failed.length > 0) void fetchData(failed)
  })
}

/** Fetches like `RequireData`, for a page whose blocks show the state of their own data. */
export const usePageData = (types: readonly DataEntry[]) => useFetch(types, true)

/** The shared data of one type, for a detail that may be missing: empty until it is fetched, and after a failure. */
export function useData<Id extends DataId>(id: Id, urlParams?: Readonly<Record<string, unknown>>): DataOf<Id> {
  useFetch([{ id, ...(urlParams && { urlParams }) }], false)
  return useSelector(selectData(id))
}
