/*
 * Holds the things a map can show, with their settings and clicks. Settings become Values, from
 * which render fills the client's templates, and click runs the listeners that events.add
 * collected. GeoObject adds a balloon, which works through the map it is currently assigned to.
 */
import type { Coordinates } from '@/map/points/bankPoints'
import type { Cluster, Feature, Located, Placemark, Settings } from '@/map/service/mapsService'
import type { TownMap } from './TownMap'

export class Values {
  readonly #values: Map<string, unknown>

  constructor(values: Settings = {}) {
    this.#values = new Map(Object.entries(values))
  }

  get = (name: string) => this.#values.get(name)
  set = (name: string, value: unknown) => void this.#values.set(name, value)
}

/**
 * Replaces the five characters that matter in HTML by numeric references, so that a property
 * appears as text; only the raw suffix in a template skips this.
 */
const escaped = (text: string) => text.replace(/[&<>"']/g, char => `&#${char.charCodeAt(0)};`)

/** Fills a template of the client. */
export const render = (layout: unknown, properties: Values) =>
  String(layout ?? '').replace(/\{\{ properties\.(\w+)(\|raw)? \}\}/g, (_, name: string, isRaw?: string) => {
    const text = String(properties.get(name) ?? '')
    return isRaw ? text : escaped(text)
  })

/** A placemark or a cluster. */
export class MapObject implements Cluster, Located {
  readonly properties: Values
  readonly options: Values
  readonly geometry = { getCoordinates: () => this.coordinates }
  /**
   * Every listener runs, even after one has returned false; the event's name is not looked at.
   */
  readonly #listeners: (() => unknown)[] = []
  readonly events = { add: (_: 'click', listener: () => unknown) => void this.#listeners.push(listener) }

  constructor(
    readonly coordinates: Coordinates,
    properties?: Settings,
    options?: Settings,
  ) {
    this.properties = new Values(properties)
    this.options = new Values(options)
  }

  /** Returns false if a listener has handled the click completely. */
  click = () => !this.#listeners.map(listener => listener()).includes(false)
}

export class GeoObject extends MapObject implements Placemark {
  /** Set by the clusterer that holds it. */
  map: TownMap | undefined

  /**
   * Until map is set, isOpen is false, and open and close do nothing.
   */
  readonly balloon = {
    isOpen: () => this.map?.balloon.owner === this,
    open: () => this.map?.balloon.open(this, this.options.get('balloonLayout')),
    close: () => this.map?.balloon.close(),
  }

  constructor({ geometry, properties }: Feature, options: Settings) {
    super(geometry.coordinates, properties, options)
  }
}
