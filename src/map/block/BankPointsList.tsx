/*
 * Searches the given points and draws the matches as buttons, a portion at a time. BankPointsList
 * filters by a deferred copy of the text and hands the result to GrowingRows, which adds rows as
 * its end marker comes near. PointRow lays out each row for a narrow or a wide window, and
 * PointState is shared with the card of a point.
 */
import { memo, useDeferredValue, useEffect, useMemo, useRef, useState } from 'react'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { RowContent } from '@/ui/list/ListRow'
import { watchNearness } from '@/ui/list/nearness'
import { InfoText } from '@/ui/loader/InfoText'
import type { BankPoint } from '../points/bankPoints'
import { selectMapConfig } from '../points/mapConfig'
import { isWorking } from '../points/openingHours'
import { addressOfPoint, distanceOf, kindNameOf, titleOfPoint } from '../points/pointTexts'
import { searchPoints } from '../points/shownPoints'
import { PointIcon } from './PointIcon'

/**
 * The number of rows drawn at first, and added with each growth.
 */
const step = 50

interface RowsProps {
  readonly points: readonly BankPoint[]
  /** Shows the type of each point beside its name. */
  readonly withType?: boolean
  /**
   * Should keep its identity between renders, or the memo of GrowingRows has no effect. The
   * callers wrap it in useCallback.
   */
  readonly onPick: (point: BankPoint) => void
}

/** Whether the point is open now. Nothing if that isn't known. */
export function PointState({ point, before }: { readonly point: BankPoint; readonly before?: string }) {
  const config = useSelector(selectMapConfig)
  const isOpen = isWorking(point, config, Date.now())
  // Compared with undefined, because false is a real answer: the point is closed.
  if (isOpen === undefined) return null
  return (
    <>
      {before}
      <span className={isOpen ? 'ryx-points__open' : 'ryx-points__closed'}>
        <Text k={isOpen ? 'map/works' : 'map/doesNotWork'} />
      </span>
    </>
  )
}

function PointRow({ point, withType }: { readonly point: BankPoint; readonly withType: boolean | undefined }) {
  const isNarrow = useIsNarrow()
  const picture = <PointIcon type={point.type} />
  const text = (
    <>
      {isNarrow ? kindNameOf(point) : addressOfPoint(point)}
      <PointState point={point} before=" · " />
    </>
  )
  // A narrow row is headed by the address, with the kind below it. A wide row is headed by the
  // name, and has the address below and the distance at the side.
  if (isNarrow) return <RowContent picture={picture} title={addressOfPoint(point)} text={text} />
  const title = withType ? titleOfPoint(point) : point.name || kindNameOf(point)
  return <RowContent picture={picture} title={title} text={text} sum={distanceOf(point)} />
}

/**
 * Memoised so that a typed letter doesn't redraw the rows while the deferred text is still the old
 * one.
 */
const GrowingRows = memo(function GrowingRows({ points, withType, onPick }: RowsProps) {
  const [countVisible, setCountVisible] = useState(step)
  const end = useRef<HTMLDivElement>(null)
  // Runs again after each growth to watch with the new count. With 120 points the count goes 50,
  // 100, 150, and then the watching stops. The value that watchNearness returns serves as the
  // cleanup.
  useEffect(() => {
    if (end.current && countVisible < points.length)
      return watchNearness(end.current, () => setCountVisible(countVisible + step))
  }, [countVisible, points.length])
  return (
    <div className="ryx-points__list">
      {points.length === 0 && (
        <InfoText>
          <Text k="map/notFound" />
        </InfoText>
      )}
      <ul>
        {points.slice(0, countVisible).map(point => (
          <li key={point.id} data-id={point.id} className="ryx-row">
            <button type="button" className="ryx-row__inner" onClick={() => onPick(point)}>
              <PointRow point={point} withType={withType} />
            </button>
          </li>
        ))}
      </ul>
      <div ref={end} />
    </div>
  )
})

/** The points that match a text. The list grows when it is scrolled, and starts again with each new text. */
export function BankPointsList({ points, searchText, ...rows }: RowsProps & { readonly searchText: string }) {
  // The typed letter is shown first, and the list is updated after it.
  const text = useDeferredValue(searchText)
  const found = useMemo(() => searchPoints(points, text), [points, text])
  // The key makes React build new rows for each new text, which sets the count back to 50.
  return <GrowingRows key={text} {...rows} points={found} />
}
