/*
 * Groups placemarks into clusters and keeps Leaflet markers only for what is near the view. A
 * change of placemarks drops the index and starts a timer; when it fires, or when the map has
 * moved, drawing rebuilds the index if needed, asks it for the visible objects and adds or removes
 * just the markers that differ. Call showOn before add, because a placemark receives its map in
 * add and not later.
 */
import { type DivIcon, divIcon, latLngBounds, type Marker, marker } from 'leaflet'
import Supercluster from 'supercluster'
import type { Coordinates } from '@/map/points/bankPoints'
import type { Cluster, Clusterer, Pixels, Placemark, Settings } from '@/map/service/mapsService'
import { GeoObject, MapObject, render, Values } from './objects'
import type { TownMap } from './TownMap'

interface Picture {
  readonly href: string
  readonly size: Pixels
  readonly offset: Pixels
}

/** The picture of a placemark or a cluster, with markup in it. */
export function iconOf(options: Values, content = ''): DivIcon {
  const own = {
    href: options.get('iconImageHref'),
    size: options.get('iconImageSize'),
    offset: options.get('iconImageOffset'),
  }
  // A list in icons takes precedence over the three single options, and only its first picture is
  // used.
  const [{ href, size, offset }] = (options.get('icons') ?? [own]) as readonly [Picture]
  const html = document.createElement('div')
  // JSON.stringify puts the address in quotes, so a bracket or space in it doesn't end the url().
  html.style.cssText = `height: 100%; background: url(${JSON.stringify(href)}) center / contain no-repeat`
  html.innerHTML = content
  // The offset leads from the point to the picture's corner, Leaflet's anchor from the corner to
  // the point, so the signs turn: [-15, -40] becomes [15, 40].
  return divIcon({ className: '', html, iconSize: [...size], iconAnchor: [-offset[0], -offset[1]] })
}

/** Placemarks come in batches. They are grouped when none has come for this many milliseconds. */
const pauseBetweenBatches = 100

export class PointClusterer implements Clusterer {
  readonly options: Values
  #map: TownMap | undefined
  #placemarks: GeoObject[] = []
  #index: Supercluster<{ placemark: GeoObject }> | undefined
  #timer: ReturnType<typeof setTimeout> | undefined
  /** The clusters of the current zoom, by their ids in the index. */
  readonly #clusters = new Map<number, MapObject>()
  /**
   * Held weakly, so a forgotten cluster takes its list of members with it.
   */
  readonly #members = new WeakMap<MapObject, readonly GeoObject[]>()
  readonly #markers = new Map<MapObject, Marker>()

  constructor(options: Settings) {
    this.options = new Values(options)
  }

  showOn(map: TownMap) {
    this.#map = map
    // Leaflet fires zoomend before moveend, so the clusters of the old zoom are gone when the draw
    // below asks for new ones.
    map.leaflet.on('zoomend', () => this.#clusters.clear())
    map.leaflet.on('moveend', () => this.#draw())
    // A draw still waiting would otherwise run on a removed map.
    map.leaflet.on('unload', () => clearTimeout(this.#timer))
  }

  add(placemarks: readonly Placemark[]) {
    // Placemarks that are no GeoObject are dropped without an error.
    const own = placemarks.filter(placemark => placemark instanceof GeoObject)
    for (const placemark of own) placemark.map = this.#map
    this.#placemarks.push(...own)
    this.#regroup()
  }

  removeAll() {
    this.#placemarks = []
    this.#regroup()
  }

  getGeoObjects = () => this.#placemarks

  createCluster(center: Coordinates, _placemarks: readonly Placemark[]): Cluster {
    return new MapObject(center)
  }

  getObjectState(placemark: Placemark) {
    // Draws at once, so that placemarks still waiting for the timer are counted. One outside the
    // drawn area is reported as not clustered.
    this.#draw()
    const cluster = [...this.#markers.keys()].find(object => this.#members.get(object)?.some(one => one === placemark))
    return { isClustered: cluster !== undefined, cluster }
  }

  readonly balloon = {
    open: (cluster: Cluster) => {
      if (cluster instanceof MapObject) this.#map?.balloon.open(cluster, this.options.get('clusterBalloonLayout'))
    },
  }

  /**
   * Each call restarts the wait: batches 50 ms apart lead to one draw, 100 ms after the last. The
   * index is dropped immediately, so a draw caused by a move in between already uses the new list.
   */
  #regroup() {
    this.#index = undefined
    this.#clusters.clear()
    clearTimeout(this.#timer)
    this.#timer = setTimeout(() => this.#draw(), pauseBetweenBatches)
  }

  #grouped() {
    // Coordinates here have latitude first and GeoJSON has longitude first; toReversed makes a
    // copy and leaves the placemark as it was. With an extent of 256 the radius is in screen
    // pixels.
    this.#index ??= new Supercluster<{ placemark: GeoObject }>({
      radius: Number(this.options.get('gridSize')),
      extent: 256,
      minZoom: 10,
      maxZoom: 18,
    }).load(
      this.#placemarks.map(placemark => ({
        type: 'Feature',
        geometry: { type: 'Point', coordinates: placemark.coordinates.toReversed() },
        properties: { placemark },
      })),
    )
    return this.#index
  }

  /**
   * Returns the same object for an id until the clusters are cleared. The draw compares objects by
   * identity, so a new one each time would replace every cluster's marker on each move.
   */
  #clusterOf(id: number, [longitude = 0, latitude = 0]: readonly number[]): MapObject | undefined {
    if (!this.#clusters.has(id)) {
      const members = this.#grouped()
        .getLeaves(id, Infinity)
        .map(leaf => leaf.properties.placemark)
      const cluster = this.createCluster([latitude, longitude], members)
      if (!(cluster instanceof MapObject)) return undefined
      this.#members.set(cluster, members)
      this.#clusters.set(id, cluster)
    }
    return this.#clusters.get(id)
  }

  /** Draws markers only for what is in view or near it. */
  #draw() {
    if (!this.#map) return
    const { leaflet, balloon } = this.#map
    const view = leaflet.getBounds().pad(0.3)
    const shown = new Set(
      this.#grouped()
        .getClusters([view.getWest(), view.getSouth(), view.getEast(), view.getNorth()], leaflet.getZoom())
        .flatMap(({ properties, geometry }) =>
          'cluster_id' in properties
            ? (this.#clusterOf(properties.cluster_id, geometry.coordinates) ?? [])
            : properties.placemark,
        ),
    )
    for (const [object, drawn] of this.#markers) {
      if (shown.has(object)) continue
      // The balloon goes with its owner, or it would stay open over a place without a marker.
      if (balloon.owner === object) balloon.close()
      drawn.remove()
      this.#markers.delete(object)
    }
    for (const object of shown)
      if (!this.#markers.has(object)) this.#markers.set(object, this.#markerOf(object).addTo(leaflet))
  }

  #markerOf(object: MapObject): Marker {
    const { options, properties, coordinates } = object
    const members = this.#members.get(object)
    const icon = iconOf(options, members && render(this.options.get('clusterIconContentLayout'), properties))
    // The object's own click comes first. The zoom follows only for a cluster, and only if click
    // returned something truthy.
    const press = () => object.click() && members && this.#zoomTo(members)
    return marker([...coordinates], {
      icon,
      title: members ? '' : String(properties.get('clusterCaption') ?? 'Метка'),
      pane: String(this.options.get('pane') ?? 'markerPane'),
    })
      .on('click', press)
      .on('keypress', ({ originalEvent }) => ['Enter', ' '].includes(originalEvent.key) && press())
  }

  #zoomTo(members: readonly GeoObject[]) {
    // The margin goes top, right, bottom, left, but Leaflet wants x before y: [10, 20, 30, 40]
    // becomes [40, 10] and [20, 30].
    const [top = 0, right = 0, bottom = 0, left = 0] = this.options.get('zoomMargin') as readonly number[]
    const bounds = latLngBounds(members.map(({ coordinates }) => [...coordinates]))
    this.#map?.leaflet.fitBounds(bounds, { paddingTopLeft: [left, top], paddingBottomRight: [right, bottom] })
  }
}
