import { isEqual } from '@/core/utils/values'
import {
  type BankPoint,
  type Coordinates,
  coordinatesOf,
  getClusterImage,
  getPointImage,
  kindOf,
} from '../points/bankPoints'
import type { Cluster, Clusterer, Located, MapsService, Placemark, ServiceMap } from '../service/mapsService'
import { balloonHeader, clusterList, layouts } from './balloonMarkup'

export const mapElementId = 'yandexMap'

const usualZoom = 15
/** From this zoom on, a click on a cluster opens it instead of zooming in. */
const openingZoom = 17
const batchSize = 20
const batchPause = 5
/** The width that a cluster's balloon needs beside it, in pixels. */
const balloonShift = 270
const centring = { duration: 400 }
const pane = 'markers'
const narrowPin = { size: 50, offset: [-12, -36] } as const
/** How much larger the pin of the chosen point is. */
const markGrowth = 30

export interface PointsMapSettings {
  readonly center: Coordinates
  readonly isNarrow: boolean
  readonly contentOf: (point: BankPoint) => string
  readonly onPoint: (point: BankPoint) => void
  /** Called on a phone with points that are too close to be told apart. */
  readonly onCluster?: (points: readonly BankPoint[]) => void
}

const pointOf = (placemark: Placemark) => placemark.properties.get('atmModel') as BankPoint

/** The bank's points on a map of the external service. */
export class PointsMap {
  readonly #service: MapsService
  readonly #settings: PointsMapSettings
  readonly #map: ServiceMap
  readonly #clusterer: Clusterer
  readonly #balloonLayout: unknown
  readonly #members = new WeakMap<Cluster, readonly BankPoint[]>()
  #points: readonly BankPoint[] = []
  #located: Located | undefined
  /** A larger pin over that of the chosen point. */
  #mark: Placemark | undefined
  #batch: ReturnType<typeof setTimeout> | undefined
  /** Counts the movements that end in a balloon. Only the last one opens its balloon. */
  #turn = 0
  #isDestroyed = false

  constructor(service: MapsService, settings: PointsMapSettings) {
    const { templateLayoutFactory: templates } = service
    this.#service = service
    this.#settings = settings
    this.#balloonLayout = templates.createClass(layouts.point())
    this.#map = new service.Map(
      mapElementId,
      { center: settings.center, zoom: usualZoom, controls: [] },
      { yandexMapDisablePoiInteractivity: true },
    )
    const markers = new service.pane.MovablePane(this.#map, { zIndex: 420 })
    markers.getElement().classList.add('ryx-ymaps-markers-pane')
    this.#map.panes.append(pane, markers)

    const clusterer = new service.Clusterer({
      gridSize: 64,
      zoomMargin: [70, 50, 40, 50],
      hasBalloon: true,
      openBalloonOnClick: false,
      hideIconOnBalloonOpen: false,
      iconColor: '#000000',
      clusterIconContentLayout: templates.createClass(layouts.clusterIcon()),
      clusterBalloonLayout: templates.createClass(layouts.cluster()),
    })
    const createCluster = clusterer.createCluster.bind(clusterer)
    clusterer.createCluster = (center, placemarks) =>
      this.#dress(createCluster(center, placemarks), placemarks.map(pointOf))
    clusterer.options.set('pane', pane)
    this.#map.geoObjects.add(clusterer)
    this.#clusterer = clusterer
  }

  #dress(cluster: Cluster, points: readonly BankPoint[]): Cluster {
    const { isNarrow, onCluster, onPoint } = this.#settings
    const [first] = points
    if (!first) return cluster
    this.#members.set(cluster, points)
    cluster.properties.set('count', points.length)
    cluster.options.set('icons', [{ href: getClusterImage(points), size: [50, 50], offset: [-25, -25] }])
    cluster.options.set('numbers', [])
    if (this.#map.getZoom() < openingZoom) return cluster
    cluster.events.add('click', () => {
      if (isNarrow) onCluster?.(points)
      else onPoint(first)
      return false
    })
    return cluster
  }

  #placemarkOf(point: BankPoint, coordinates: Coordinates): Placemark {
    const { isNarrow, onPoint } = this.#settings
    const { isPartner } = kindOf(point.type)
    const wideSize = isPartner ? [27, 38] : [25, 25]
    const properties = {
      id: point.id,
      clusterCaption: point.branch ?? point.name,
      balloonHeader: balloonHeader(point),
      atmModel: point,
    }
    const placemark = new this.#service.GeoObject(
      { geometry: { type: 'Point', coordinates }, properties },
      {
        iconLayout: 'default#imageWithContent',
        iconImageHref: getPointImage(point.type).src,
        iconImageSize: isNarrow ? [narrowPin.size, narrowPin.size] : wideSize,
        iconImageOffset: narrowPin.offset,
        iconContentOffset: isPartner ? [8, 8] : [7, 5],
        openBalloonOnClick: false,
        hideIconOnBalloonOpen: false,
        balloonLayout: this.#balloonLayout,
        pane,
      },
    )
    placemark.events.add('click', () => onPoint(point))
    return placemark
  }

  /** Adds the points in small batches, so that the page stays responsive. */
  setPoints(points: readonly BankPoint[]) {
    if (isEqual(points, this.#points, { deep: true })) return
    this.#points = points
    clearTimeout(this.#batch)
    this.#clusterer.removeAll()
    const addFrom = (start: number) => {
      const placemarks = points.slice(start, start + batchSize).flatMap(point => {
        const coordinates = coordinatesOf(point)
        return coordinates ? this.#placemarkOf(point, coordinates) : []
      })
      this.#clusterer.add(placemarks)
      if (start + batchSize < points.length) this.#batch = setTimeout(addFrom, batchPause, start + batchSize)
    }
    addFrom(0)
  }

  /** Moves to the point. Gives false if another movement has begun in the meantime. */
  async centerOn(point: BankPoint): Promise<boolean> {
    const turn = ++this.#turn
    const coordinates = coordinatesOf(point)
    if (!coordinates) return false
    await this.#map.setCenter(coordinates, Math.max(usualZoom, this.#map.getZoom()), centring)
    return turn === this.#turn && !this.#isDestroyed
  }

  /** Marks the chosen point on a phone, which shows no balloons. */
  mark(point: BankPoint | undefined) {
    if (this.#mark) this.#map.geoObjects.remove(this.#mark)
    this.#mark = undefined
    const coordinates = point && coordinatesOf(point)
    if (!coordinates) return
    const size = narrowPin.size + markGrowth
    this.#mark = new this.#service.GeoObject(
      { geometry: { type: 'Point', coordinates }, properties: {} },
      {
        iconLayout: 'default#image',
        iconImageHref: getPointImage(point.type).src,
        iconImageSize: [size, size],
        iconImageOffset: narrowPin.offset.map(distance => distance - markGrowth / 2),
        zIndex: 1000,
        pane,
      },
    )
    this.#map.geoObjects.add(this.#mark)
  }

  /** Opens the point's balloon, or closes it if it is open. */
  toggleBalloon(point: BankPoint) {
    const placemark = this.#clusterer.getGeoObjects().find(one => one.properties.get('id') === point.id)
    if (!placemark) return
    const { isClustered, cluster } = this.#clusterer.getObjectState(placemark)
    const content = this.#settings.contentOf(point)
    placemark.properties.set('balloonContent', content)
    if (isClustered && cluster) {
      this.#shift(balloonShift)
      cluster.properties.set('activeObject', placemark)
      cluster.properties.set('list', clusterList(this.#members.get(cluster) ?? [], point))
      cluster.properties.set('activeContent', content)
      this.#clusterer.balloon.open(cluster)
    } else if (placemark.balloon.isOpen()) placemark.balloon.close()
    else placemark.balloon.open()
  }

  #shift(right: number) {
    const [x, y] = this.#map.getGlobalPixelCenter()
    this.#map.setGlobalPixelCenter([x + right, y])
  }

  /** Handles a click in a balloon. The service draws the balloons, so their buttons are recognised by their classes. */
  click(target: Element) {
    const id = target.closest<HTMLElement>('.ryx-cluster-list__item')?.dataset.id
    const point = this.#points.find(one => String(one.id) === id)
    if (point) this.#settings.onPoint(point)
    if (target.matches('.ryx-cluster-balloon')) this.#shift(-balloonShift)
    if (target.matches('.ryx-ymaps-balloon__close')) this.#map.balloon.close()
  }

  /** Shows the customer's position and returns it. Undefined if the map has been removed by then. */
  async locate(): Promise<Coordinates | undefined> {
    const turn = this.#turn
    const { geoObjects } = await this.#service.geolocation.get({ provider: 'auto' })
    if (this.#isDestroyed) return undefined
    if (this.#located) this.#map.geoObjects.remove(this.#located)
    this.#located = geoObjects.get(0)
    this.#located.options.set('preset', 'islands#geolocationIcon')
    this.#map.geoObjects.add(this.#located)
    const position = this.#located.geometry.getCoordinates()
    // If the customer has chosen a point in the meantime, that point stays in view.
    if (turn === this.#turn) void this.#map.setCenter(position, usualZoom, centring)
    return position
  }

  zoomBy(steps: number) {
    this.#map.setZoom(this.#map.getZoom() + steps, { duration: 250 })
  }

  refit() {
    this.#map.container.fitToViewport()
  }

  destroy() {
    this.#isDestroyed = true
    clearTimeout(this.#batch)
    this.#map.destroy()
  }
}
