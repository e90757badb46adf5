/*
 * Lays out the points for a phone: the map fills the screen, and a sheet over it holds either the
 * search with its list or the card of one point. Two local states drive the sheet, isExpanded and
 * shownPoint, and a shown point wins over the list. Picks from the map and from the list both go
 * through showPoint, while a cluster opens the list with its own points. The filter, the search
 * text and the current cluster live in the store, where the child components read them.
 */
import { type PointerEvent, type ReactNode, useCallback, useEffect, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text, useTranslator } from '@/i18n/localize'
import { AtmIcon } from '@/icons/contacts/AtmIcon'
import { OfficeIcon } from '@/icons/contacts/OfficeIcon'
import { useStepBack } from '@/navigation/stepBack'
import { type BankPoint, pointTypeNames } from '../points/bankPoints'
import { pointCountTexts, selectPointCounts } from '../points/pointCounts'
import { selectFilter, selectShownPoints } from '../points/shownPoints'
import { mapActions } from '../pointsSlice'
import { BankPointsMapWidget, type MapHandle } from '../widget/BankPointsMapWidget'
import { BankPointCard } from './BankPointCard'
import { BankPointsList } from './BankPointsList'
import { PointsFilterMobile } from './PointsFilter'
import { PointsSearchBar, selectLongSearch } from './PointsSearchBar'

/** How much higher the sheet is than its search bar needs, in pixels. */
const rises = { collapsed: 10, expanded: 320, card: 185 }

const quickTypes = [
  { typeName: pointTypeNames.OFFICE, count: 'office', title: 'map/offices', Icon: OfficeIcon },
  { typeName: pointTypeNames.ATM, count: 'atm', title: 'map/atms', Icon: AtmIcon },
] as const

/**
 * Each button replaces the chosen types with its own one, so pressing it again doesn't clear the
 * choice.
 */
function QuickControls() {
  const types = useSelector(selectData(dataIds.POINT_TYPES))
  const chosen = useSelector(selectFilter).pointTypes
  const counts = pointCountTexts(useSelector(selectPointCounts))
  return (
    <div className="ryx-points__quick">
      {quickTypes.map(({ typeName, count, title, Icon }) => {
        // Found by name, since the filter needs the id that came with the data. Until the types
        // hold that name, the button isn't drawn.
        const type = types.find(one => one.typeName === typeName)
        return (
          type && (
            <button
              key={typeName}
              type="button"
              aria-pressed={chosen.includes(type.id)}
              onClick={() => mapActions.setFilter({ pointTypes: [type.id] })}
            >
              <Icon />
              <b>
                <Text k={title} />
              </b>
              <span>{counts[count]}</span>
            </button>
          )
        )
      })}
    </div>
  )
}

/** Reports a drag up or down, once for each touch. */
function useDrag(onDrag: (isUp: boolean) => void) {
  // Where the current touch began. It is undefined between touches and once a drag has been
  // reported.
  const start = useRef<{ readonly x: number; readonly y: number }>(undefined)
  const end = () => {
    start.current = undefined
  }
  function follow({ clientX, clientY }: PointerEvent) {
    // A finger that is 9 pixels or more to the side isn't dragging the sheet. The start is kept,
    // so the touch still counts if it comes back.
    if (!start.current || Math.abs(clientX - start.current.x) >= 9) return
    const down = clientY - start.current.y
    // A drag down needs more travel than a drag up. From a start at 400, a move to 390 reports up
    // and one to 419 reports down, while 391 to 418 is still undecided.
    if (down >= -9 && down <= 18) return
    // Forgets the start before reporting, so the later moves of this touch are ignored.
    end()
    onDrag(down < 0)
  }
  return {
    onPointerDown({ clientX: x, clientY: y }: PointerEvent) {
      start.current = { x, y }
    },
    onPointerMove: follow,
    onPointerUp: end,
    onPointerCancel: end,
    // A quick mouse leaves the sheet with its first move.
    onPointerLeave(event: PointerEvent) {
      // Must come before end, which clears the start that follow compares with.
      follow(event)
      end()
    },
  }
}

function SheetList({ onPick }: { readonly onPick: (point: BankPoint) => void }) {
  // The points of a tapped cluster take the place of the filtered ones while the store holds them.
  const points = useSelector(state => state.points.params.currentCluster ?? selectShownPoints(state))
  const text = useSelector(selectLongSearch)
  return points.length > 0 && <BankPointsList points={points} searchText={text} onPick={onPick} />
}

/** The map on the whole screen, with a sheet for the search, the list and the chosen point. */
export function NarrowPoints({ note }: { readonly note: ReactNode }) {
  const [isExpanded, setExpanded] = useState(false)
  const [shownPoint, setShownPoint] = useState<BankPoint>()
  const pointTypes = useSelector(selectFilter).pointTypes
  const map = useRef<MapHandle>(null)
  const translate = useTranslator()

  // Either direction removes the card, so the sheet ends up as the list or collapsed. The balloon
  // is hidden only on the way down.
  const moveSheet = useCallback((isUp: boolean) => {
    setExpanded(isUp)
    setShownPoint(undefined)
    if (!isUp) mapActions.hideBalloon()
  }, [])
  // Keeps its identity between renders, which the memoised rows of the list rely on. It leaves
  // isExpanded alone, so that closing the card can bring the list back.
  const showPoint = useCallback((point: BankPoint) => {
    // The centre of the map depends on the space that the sheet leaves, so the sheet is drawn first.
    flushSync(() => setShownPoint(point))
    void map.current?.showPoint(point)
  }, [])
  const showCluster = (points: readonly BankPoint[]) => {
    mapActions.hideBalloon()
    // Emptied so that an earlier search doesn't narrow the list of the cluster.
    mapActions.setSearchValue('')
    mapActions.setCurrentPoint(points)
    moveSheet(true)
  }
  // Choosing a type opens the list, also in place of a card. Clearing the types leaves the sheet
  // as it is.
  useEffect(() => {
    if (pointTypes.length > 0) moveSheet(true)
  }, [pointTypes, moveSheet])
  // A card counts as up even if the list was never opened, so a drag down or the handle collapses
  // it.
  const isUp = isExpanded || shownPoint !== undefined
  // A drag towards the present position does nothing. Dragging a card up therefore doesn't swap it
  // for the list.
  const drag = useDrag(wantsUp => wantsUp !== isUp && moveSheet(wantsUp))
  const openSheet = () => moveSheet(true)
  // Unlike moveSheet(false), this returns to whatever was under the card: the open list or the
  // collapsed sheet.
  const closeCard = () => {
    setShownPoint(undefined)
    mapActions.hideBalloon()
  }
  // A handler is given only while a card is shown.
  useStepBack(shownPoint && closeCard)

  // The card is tested first, since isExpanded may still be true under it: the rise is then 185,
  // not 320. The same number sets the bottom of the map and the height of the sheet, which keeps
  // the two in step.
  const rise = shownPoint ? rises.card : rises[isExpanded ? 'expanded' : 'collapsed']
  return (
    <>
      <div className="ryx-points__main">
        <div className="ryx-points__content" style={{ bottom: rise }}>
          <BankPointsMapWidget
            ref={map}
            hidden={false}
            marked={shownPoint}
            takesWheel
            onPoint={showPoint}
            onCluster={showCluster}
          />
        </div>
        <div className="ryx-points__aside">
          <QuickControls />
          <div {...drag} className="ryx-points__sheet" style={{ height: `calc(var(--sheet-head) + ${rise}px)` }}>
            <button
              type="button"
              className="ryx-points__handle"
              aria-label={translate('tab/list/mobile')}
              aria-expanded={isUp}
              onClick={() => moveSheet(!isUp)}
            />
            {shownPoint ? (
              <BankPointCard point={shownPoint} />
            ) : (
              <>
                {/* biome-ignore lint/a11y/useKeyWithClickEvents: the keys open it by the focus and by what they type */}
                <search onFocus={openSheet} onClick={openSheet} onInput={openSheet}>
                  <PointsSearchBar />
                </search>
                {isExpanded && <PointsFilterMobile />}
                {isExpanded && <SheetList onPick={showPoint} />}
              </>
            )}
          </div>
        </div>
      </div>
      {note}
    </>
  )
}
