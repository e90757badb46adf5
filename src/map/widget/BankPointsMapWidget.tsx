/*
 * Draws the bank's points on a map and ties that map to the component's life. An effect loads the
 * service, builds a `PointsMap` in the div and keeps it in state; until then the controls are
 * absent and the effects that feed the map do nothing. From then on, changed points and a changed
 * marked point are passed to it. A parent moves the map through `showPoint`, and choices on the
 * map come back through `onPoint` and `onCluster`.
 */
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { useReconnect } from '@/core/utils/useReconnect'
import type { TextKey } from '@/i18n/dictionary'
import { localize, useTranslator } from '@/i18n/localize'
import { LocateIcon } from '@/icons/controls/LocateIcon'
import { MinusIcon } from '@/icons/controls/MinusIcon'
import { PlusIcon } from '@/icons/controls/PlusIcon'
import type { Drawing } from '@/icons/drawing'
import { isAndroid } from '@/platform/device/platform'
import { popupService } from '@/platform/dialogs/popupService'
import type { BankPoint, Coordinates } from '../points/bankPoints'
import { selectMapConfig } from '../points/mapConfig'
import { selectShownPoints } from '../points/shownPoints'
import { mapActions } from '../pointsSlice'
import { loadMaps } from '../service/loadMaps'
import { balloonContent } from './balloonMarkup'
import { mapElementId, PointsMap, type PointsMapSettings } from './PointsMap'
import './mapWidget.css'

const defaultCenter: Coordinates = [55.755814, 37.617635]

export interface MapHandle {
  showPoint(point: BankPoint): Promise<void>
}

interface WidgetProps extends Pick<PointsMapSettings, 'onPoint' | 'onCluster'> {
  readonly ref: Ref<MapHandle>
  readonly hidden: boolean
  /** The point whose card is open, on a phone. */
  readonly marked?: BankPoint | undefined
  /** Whether the mouse wheel zooms the map. On a longer page it scrolls the page instead. */
  readonly takesWheel: boolean
}

/**
 * Reads the store when it is called, so a balloon opened later gets the current locale and
 * configuration, though the map was built earlier.
 */
function contentOf(point: BankPoint) {
  const state = getState()
  return balloonContent(point, state.locale, selectMapConfig(state))
}

/**
 * A failure passes to the caller: the first load swallows it, while the button shows an alert. A
 * map removed in the meantime gives undefined, which leaves the stored position alone.
 */
async function locate(map: PointsMap) {
  const position = await map.locate()
  if (position) mapActions.updateGeoLocation(position)
}

const tellNotLocated = () =>
  popupService.showAlert({
    title: localize('map/locationDetectionError'),
    text: localize(isAndroid() ? 'map/turnOnPreciseGPS' : 'map/turnOnGPS'),
  })

function Control({
  name,
  icon: Icon,
  onClick,
}: {
  readonly name: TextKey
  readonly icon: Drawing
  readonly onClick: () => void
}) {
  const label = useTranslator()(name)
  return (
    <button type="button" className="ryx-map__control" aria-label={label} title={label} onClick={onClick}>
      <Icon />
    </button>
  )
}

/** The map. If the service's script is missing, it stays empty and the lists are used. */
export function BankPointsMapWidget({ ref, hidden, marked, takesWheel, onPoint, onCluster }: WidgetProps) {
  const isNarrow = useIsNarrow()
  const points = useSelector(selectShownPoints)
  const element = useRef<HTMLDivElement>(null)
  const [map, setMap] = useState<PointsMap>()
  const [attempt, setAttempt] = useState(0)
  // The map is built once but calls the latest callbacks, so a new `onPoint` or `onCluster`
  // doesn't rebuild it.
  const choosePoint = useEffectEvent(onPoint)
  const chooseCluster = useEffectEvent((members: readonly BankPoint[]) => onCluster?.(members))

  useReconnect(() => {
    // A new number reruns the effect below. A map that is already there is kept.
    if (!map) setAttempt(attempt + 1)
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt begins anew
  useEffect(() => {
    const { yandexAPIKey, yandexDefaultCenter: center = defaultCenter } =
      selectData(dataIds.CONFIGS)(getState()).mainPage ?? {}
    // One signal ends the whole attempt: it stops a late `open`, removes the click listener and
    // destroys the map.
    const left = new AbortController()
    const { signal } = left
    const open = async () => {
      const service = await loadMaps(yandexAPIKey)
      const box = element.current
      // After an abort, the listener added further down would never fire, so a map built here
      // would not be destroyed.
      if (signal.aborted || !box) return
      const made = new PointsMap(service, {
        center,
        isNarrow,
        contentOf,
        onPoint: choosePoint,
        onCluster: chooseCluster,
      })
      const sizes = new ResizeObserver(() => made.refit())
      sizes.observe(box)
      box.addEventListener('click', ({ target }) => target instanceof Element && made.click(target), {
        capture: true,
        signal,
      })
      signal.addEventListener('abort', () => {
        sizes.disconnect()
        made.destroy()
        setMap(undefined)
      })
      // Set before the position is awaited, so the points and controls don't wait for the
      // customer's permission.
      setMap(made)
      await locate(made)
    }
    // A missing script or a refused position is not reported until the customer asks for the map or the position.
    open().catch(() => undefined)
    // Runs also when `isNarrow` changes, because `PointsMap` takes that setting only in its
    // constructor.
    return () => left.abort()
  }, [isNarrow, attempt])

  // Depends on `map` too, so that a rebuilt map, which starts empty, gets the current points.
  useEffect(() => map?.setPoints(points), [map, points])

  useEffect(() => map?.mark(marked), [map, marked])

  // Without a dependency list the handle is renewed after each render, so it sees the current
  // `map` and `isNarrow`.
  useImperativeHandle(ref, () => ({
    async showPoint(point) {
      map?.refit()
      // Gives up without a map, for a point without coordinates, or if a newer call has overtaken
      // this one. Of two quick calls, only the second opens its card or balloon.
      if (!(await map?.centerOn(point))) return
      if (isNarrow) mapActions.setCurrentPoint(point)
      else map?.toggleBalloon(point)
    },
  }))

  return (
    <div className="ryx-map" hidden={hidden} onWheelCapture={takesWheel ? undefined : event => event.stopPropagation()}>
      {map && (
        <div className="ryx-map__controls">
          <Control name="map/zoomIn" icon={PlusIcon} onClick={() => map.zoomBy(1)} />
          <Control name="map/zoomOut" icon={MinusIcon} onClick={() => map.zoomBy(-1)} />
          <Control name="map/locate" icon={LocateIcon} onClick={() => locate(map).catch(tellNotLocated)} />
        </div>
      )}
      <div ref={element} id={mapElementId} className="yandex-map" />
    </div>
  )
}
