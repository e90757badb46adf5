import { useLayoutEffect } from 'react'
import type { DataId } from '@/core/data/dataIds'
import { type DataOf, selectData } from '@/core/data/dataSlice'
import { type DataEntry, fetchData, requestsFor } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'

function useFetch(types: readonly DataEntry[], finishPageLoading: boolean) {
  // Also changes when the customer's services become known, since some types are fetched only with a service.
  const asked = useSelector(state => JSON.stringify(requestsFor(types, state)))
  // A layout effect runs before the screen is painted, so that the failure of an earlier fetch doesn't flash.
  // biome-ignore lint/correctness/useExhaustiveDependencies: `types` is a new array each time, `asked` is its content
  useLayoutEffect(() => void fetchData(types, finishPageLoading), [asked])
}

/** Fetches like `RequireData`, for a page whose blocks show the state of their own data. */
export const usePageData = (types: readonly DataEntry[]) => useFetch(types, true)

/** The shared data of one type, for a detail that may be missing: empty until it is fetched, and after a failure. */
export function useData<Id extends DataId>(id: Id, urlParams?: Readonly<Record<string, unknown>>): DataOf<Id> {
  useFetch([{ id, ...(urlParams && { urlParams }) }], false)
  return useSelector(selectData(id))
}
