/*
 * Lays out the points for a wide screen as a map or a list, with a search and a filter at the
 * side. The view and the open filter are local state, while the search text, the filter and the
 * result list's visibility are in the store. A pick from the search results centres the visible
 * map, and a pick from the list view first switches to the map. On the page of the points a button
 * opens the filter, and elsewhere the filter stays in view.
 */
import { type FocusEvent, type ReactNode, useCallback, useEffect, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { localize, Text } from '@/i18n/localize'
import { FilterIcon } from '@/icons/controls/FilterIcon'
import { Chips } from '@/ui/chips/Chips'
import { type BankPoint, coordinatesOf, type PointViewType, pointViewTypes } from '../points/bankPoints'
import { selectFilter, selectShownPoints } from '../points/shownPoints'
import { mapActions } from '../pointsSlice'
import { BankPointsMapWidget, type MapHandle } from '../widget/BankPointsMapWidget'
import { BankPointsList } from './BankPointsList'
import { PointsFilterPanel } from './PointsFilter'
import { PointsSearchBar, selectLongSearch, selectSearchValue } from './PointsSearchBar'

const { MAP, LIST } = pointViewTypes

const tabs = [
  { code: MAP, label: localize('tab/map/desktop') },
  { code: LIST, label: localize('tab/list/desktop') },
]

interface Picking {
  readonly onPick: (point: BankPoint) => void
}

/**
 * Uses the text as typed, not the long form, so the list narrows from the first letter.
 */
function ListView({ onPick }: Picking) {
  const points = useSelector(selectShownPoints)
  return <BankPointsList points={points} searchText={useSelector(selectSearchValue)} withType onPick={onPick} />
}

/** In the map view the search opens a list of results, in the list view it filters that list. */
function BankPointsSearchBlock({ hasResults, onPick }: Picking & { readonly hasResults: boolean }) {
  const points = useSelector(selectShownPoints)
  const text = useSelector(selectLongSearch)
  // Needs points before the search, not matches: a text without matches still opens the list,
  // which then says that nothing was found.
  const isOpen = useSelector(state => state.points.searchBlock.isSearchList) && hasResults && points.length > 0
  const open = () => mapActions.setSearchListVisible(true)
  const close = () => mapActions.setSearchListVisible(false)
  // A field that is removed sends no blur event.
  useEffect(() => () => void mapActions.setSearchListVisible(false), [])
  // Focus that moves within the search, for example from the field to a result, keeps the list
  // open. When nothing receives the focus, relatedTarget is null, contains gives false and the
  // list closes.
  const leave = ({ currentTarget, relatedTarget }: FocusEvent) => !currentTarget.contains(relatedTarget) && close()
  return (
    <search className="ryx-points__search" onBlur={leave} onKeyDown={({ key }) => key === 'Escape' && close()}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it hears the field inside */}
      <div onFocus={open} onInput={open} onPointerDown={open}>
        <PointsSearchBar />
      </div>
      {isOpen && (
        // Takes the focus of a click in browsers that don't focus buttons. Otherwise the list would close before the
        // click.
        <div className="ryx-points__results" tabIndex={-1}>
          <BankPointsList points={points} searchText={text} onPick={onPick} />
        </div>
      )}
    </search>
  )
}

interface WidePointsProps {
  readonly isPointsPage: boolean
  /** Shown under the map. */
  readonly note: ReactNode
}

/** The map or the list. The filter is beside them below the sign-in, and replaces them on the page of the points. */
export function WidePoints({ isPointsPage, note }: WidePointsProps) {
  const [viewType, setViewType] = useState<PointViewType>(MAP)
  // Stays false when isPointsPage is false, because the button that changes it isn't drawn.
  const [isFilterOpen, setFilterOpen] = useState(false)
  // True if at least one of the filter's lists has an entry. It marks the button while the panel
  // is closed, so an active filter isn't overlooked.
  const isFiltered = useSelector(state => Object.values(selectFilter(state)).some(list => list.length > 0))
  // The map is hidden but not unmounted in the list view and under the filter, so the handle
  // remains usable after a switch.
  const map = useRef<MapHandle>(null)

  // Also closes the filter panel, so picking a tab while the filter is open leads back to the map
  // or the list. The search starts empty in the new view.
  const toggleViewType = useCallback((view: PointViewType) => {
    setViewType(view)
    setFilterOpen(false)
    mapActions.setSearchValue('')
    mapActions.hideBalloon()
  }, [])
  const showPoint = useCallback((point: BankPoint) => {
    // The chosen result had the focus inside the search, so the list is closed here rather than by
    // a blur.
    mapActions.setSearchListVisible(false)
    void map.current?.showPoint(point)
  }, [])
  // Gets a stable identity from its two stable dependencies, which spares the memoised rows a
  // redraw.
  const showOnMap = useCallback(
    (point: BankPoint) => {
      // A point without coordinates can't be centred, so the list stays as it is.
      if (!coordinatesOf(point)) return
      // The map must be visible before it can be centred.
      flushSync(() => toggleViewType(MAP))
      // Comes after the switch, which hides any balloon and empties the search.
      showPoint(point)
    },
    [toggleViewType, showPoint],
  )

  return (
    <>
      <div className="ryx-points__head">
        <Chips items={tabs} value={isFilterOpen ? null : viewType} onPick={({ code }) => toggleViewType(code)} />
        {isPointsPage && (
          <button
            type="button"
            className={mergeModifiers('ryx-chips__chip', isFilterOpen && 'active')}
            aria-expanded={isFilterOpen}
            onClick={() => setFilterOpen(!isFilterOpen)}
          >
            <FilterIcon width={20} className={isFiltered && !isFilterOpen ? 'ryx-points__filtered' : undefined} />
            <Text k={isFiltered && !isFilterOpen ? 'tab/filterActive' : 'tab/filter'} />
          </button>
        )}
      </div>
      <div className={mergeModifiers('ryx-points__main', !isPointsPage && 'beside')}>
        <div className="ryx-points__aside">
          {!isFilterOpen && <BankPointsSearchBlock hasResults={viewType === MAP} onPick={showPoint} />}
          {(isFilterOpen || !isPointsPage) && <PointsFilterPanel />}
        </div>
        <div className="ryx-points__content" hidden={isFilterOpen}>
          {viewType === LIST && <ListView onPick={showOnMap} />}
          <BankPointsMapWidget ref={map} hidden={viewType !== MAP} takesWheel={isPointsPage} onPoint={showPoint} />
        </div>
      </div>
      {viewType === MAP && note}
    </>
  )
}
