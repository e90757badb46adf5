import type { Coordinates } from '../points/bankPoints'

/** The part of the external maps service that the client uses. The sandbox's script has the same interface. */
export interface MapsService {
  readonly Map: new (elementId: string, state: MapState, options: Settings) => ServiceMap
  readonly Clusterer: new (options: Settings) => Clusterer
  readonly GeoObject: new (feature: Feature, options: Settings) => Placemark
  readonly pane: { readonly MovablePane: new (map: ServiceMap, options: { readonly zIndex: number }) => Pane }
  /** In a template `{{ properties.name }}` is escaped, `{{ properties.name|raw }}` is not. */
  readonly templateLayoutFactory: { createClass(template: string): unknown }
  readonly geolocation: {
    get(options: { readonly provider: 'auto' }): PromiseLike<{ readonly geoObjects: { get(index: 0): Located } }>
  }
  /** The distance in metres. */
  readonly coordSystem: { readonly geo: { getDistance(one: Coordinates, other: Coordinates): number } }
}

export type Settings = Readonly<Record<string, unknown>>
export type Pixels = readonly [x: number, y: number]

export interface MapState {
  readonly center: Coordinates
  readonly zoom: number
  readonly controls: readonly never[]
}

export interface Move {
  /** The duration of the movement in milliseconds. */
  readonly duration?: number
}

export interface Pane {
  getElement(): HTMLElement
}

export interface ServiceMap {
  getZoom(): number
  setZoom(zoom: number, move?: Move): unknown
  /** Resolves when the movement has ended. */
  setCenter(center: Coordinates, zoom: number, move?: Move): PromiseLike<unknown>
  getGlobalPixelCenter(): Pixels
  setGlobalPixelCenter(center: Pixels): unknown
  readonly panes: { append(key: string, pane: Pane): void }
  readonly geoObjects: {
    add(object: Clusterer | Located | Placemark): void
    remove(object: Located | Placemark): void
  }
  readonly balloon: { close(): void }
  readonly container: { fitToViewport(): void }
  destroy(): void
}

interface Writable {
  set(name: string, value: unknown): void
}

export interface Feature {
  readonly geometry: { readonly type: 'Point'; readonly coordinates: Coordinates }
  readonly properties: Settings
}

export interface Cluster {
  readonly options: Writable
  readonly properties: Writable
  /** A listener that returns false prevents the service's own reaction. */
  readonly events: { add(type: 'click', listener: () => unknown): void }
}

export interface Placemark extends Cluster {
  readonly properties: Writable & { get(name: string): unknown }
  readonly balloon: { isOpen(): boolean; open(): void; close(): void }
}

export interface Located {
  readonly geometry: { getCoordinates(): Coordinates }
  readonly options: Writable
}

export interface Clusterer {
  add(placemarks: readonly Placemark[]): void
  removeAll(): void
  getGeoObjects(): readonly Placemark[]
  getObjectState(placemark: Placemark): { readonly isClustered: boolean; readonly cluster?: Cluster | undefined }
  readonly balloon: { open(cluster: Cluster): void }
  readonly options: Writable
  /** Called by the service for each cluster. The client can replace it. */
  createCluster(center: Coordinates, placemarks: readonly Placemark[]): Cluster
}

declare global {
  /** Called by the service's script when it is ready. */
  var onLoadMapScript: ((service: MapsService) => void) | undefined
}
