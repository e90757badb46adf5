import { type ReactNode, useEffect } from 'react'
import { useSelector } from 'react-redux'
import { type DataId, dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { dataTypeRegistry } from '@/core/data/dataTypeRegistry'
import { fetchData } from '@/core/data/fetchData'
import type { FetchStatus } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { Loader } from '../loader/Loader'

interface RequireDataProps {
  readonly types: readonly [DataId, ...DataId[]]
  readonly children: ReactNode
}

/** The first of these that one of the types has is the status of all. */
const byWeight: readonly FetchStatus[] = [dataIds.FETCH_ERROR, dataIds.FETCHING, dataIds.NOT_FETCHED]

const statusOf = (types: readonly DataId[]) => (state: RootState) => {
  const statuses = types
    .filter(id => dataTypeRegistry[id].fetchRequired?.(state) !== false)
    .map(id => selectData(id, true)(state).status)
  return byWeight.find(status => statuses.includes(status)) ?? dataIds.FETCHED
}

/** Holds a screen back until its data is there. When it can't be had, the customer is told and sees the rest. */
export function RequireData({ types, children }: RequireDataProps) {
  const status = useSelector(statusOf(types))
  const list = types.join()
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list counts, not the array that holds it
  useEffect(() => {
    void fetchData(types)
  }, [list])
  useEffect(() => {
    if (status !== dataIds.FETCH_ERROR) return
    void popupService.showAlert({ title: localize('popup/error'), text: localize('common/dataFetchError') })
  }, [status])

  if (status === dataIds.NOT_FETCHED) return null
  return status === dataIds.FETCHING ? <Loader themeLoader="text" /> : children
}
