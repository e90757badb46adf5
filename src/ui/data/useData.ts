import { useLayoutEffect } from 'react'
import type { DataId } from '@/core/data/dataIds'
import { type DataOf, selectData } from '@/core/data/dataSlice'
import { type DataEntry, fetchData, requestsFor } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'

function useFetch(types: readonly DataEntry[], finishPageLoading: boolean) {
  // Changes also when a service that one of the types depends on becomes known.
  const asked = useSelector(state => JSON.stringify(requestsFor(types, state)))
  // Before the screen is painted, or it would flash the failure of an earlier fetch.
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is asked for counts, not the array that holds it
  useLayoutEffect(() => void fetchData(types, finishPageLoading), [asked])
}

/** The fetch of `RequireData` alone, for a page whose blocks each show how their own data stand. */
export const usePageData = (types: readonly DataEntry[]) => useFetch(types, true)

/** The shared data of one type, for a detail that nobody misses: it is empty until fetched, and after a failure. */
export function useData<Id extends DataId>(id: Id, urlParams?: Readonly<Record<string, unknown>>): DataOf<Id> {
  useFetch([{ id, ...(urlParams && { urlParams }) }], false)
  return useSelector(selectData(id))
}
