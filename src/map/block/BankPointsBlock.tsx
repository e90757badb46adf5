import { useEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { useQuery } from '@/platform/routerAdapter'
import { usePageData } from '@/ui/data/useData'
import { SafeHtml } from '@/ui/SafeHtml'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { isMapShown, selectMapConfig } from '../points/mapConfig'
import { selectFilter } from '../points/shownPoints'
import { mapActions } from '../pointsSlice'
import { NarrowPoints } from './NarrowPoints'
import { WidePoints } from './WidePoints'
import './points.css'

const pointsData = [dataIds.POINT_TYPES, dataIds.POINT_OPERATION_TYPES, dataIds.POINTS]

/** Applies the type of point in the address while no other type is chosen. */
function useTypeOfAddress() {
  const typeName = useQuery().get('pointType')
  const id = useSelector(selectData(dataIds.POINT_TYPES)).find(type => type.typeName === typeName)?.id
  const { pointTypes } = useSelector(selectFilter)
  useEffect(() => {
    if (id !== undefined && pointTypes.length === 0) mapActions.setFilter({ pointTypes: [id] })
  }, [id, pointTypes])
}

/** The bank's offices and cash machines, on their own page or below the sign-in. */
export function BankPointsBlock({ isPointsPage = false }: { readonly isPointsPage?: boolean }) {
  const isNarrow = useIsNarrow()
  const isShown = useSelector(isMapShown)
  const html = useSelector(selectMapConfig).bankPointsHtml
  const hasFailed = useSelector(state =>
    pointsData.some(id => selectData(id, true)(state).status === dataIds.FETCH_ERROR),
  )
  usePageData(pointsData)
  // Cleared when the page is left, or the next visit would briefly show this filter.
  useEffect(() => () => mapActions.setFilter({ pointTypes: [], operationTypes: [], workSchedule: [] }), [])
  useTypeOfAddress()
  if (!isShown) return null

  const note = html && <SafeHtml html={html} className="ryx-points__note" hasPictures />
  return (
    <div className="ryx-points">
      {hasFailed && isPointsPage && <FetchFailure onReload={() => void fetchData(pointsData)} />}
      {isNarrow ? <NarrowPoints note={note} /> : <WidePoints isPointsPage={isPointsPage} note={note} />}
    </div>
  )
}
