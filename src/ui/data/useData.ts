import { useEffect } from 'react'
import { useSelector } from 'react-redux'
import type { DataId } from '@/core/data/dataIds'
import { type DataOf, selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'

/** The shared data of one type, fetched when the screen opens. */
export function useData<Id extends DataId>(id: Id): DataOf<Id> {
  useEffect(() => {
    void fetchData([id])
  }, [id])
  return useSelector(selectData(id))
}
