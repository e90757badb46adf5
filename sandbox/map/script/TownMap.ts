/*
 * Puts the client's ServiceMap interface on top of Leaflet, with a ground that is drawn in the
 * browser. For each tile TownLayer works out two corners in metres and passes a canvas to
 * drawTown. TownMap owns the Leaflet map and one balloon, and #spots ties an object of the client
 * to its layer, so that remove can find it again. A clusterer is not kept there: it receives the
 * whole TownMap and shows itself.
 */
import {
  type Coords,
  circleMarker,
  type DoneCallback,
  GridLayer,
  type Layer,
  type Map as Leaflet,
  map,
  marker,
} from 'leaflet'
import type { Coordinates } from '@/map/points/bankPoints'
import type { Clusterer, Located, MapState, Move, Pane, Pixels, Placemark, ServiceMap } from '@/map/service/mapsService'
import { groundAt } from '../town'
import { Balloon } from './Balloon'
import { drawTown } from './drawTown'
import { GeoObject } from './objects'
import { iconOf, PointClusterer } from './PointClusterer'

const size = 256

class TownLayer extends GridLayer {
  override createTile({ x, y, z: zoom }: Coords, done: DoneCallback) {
    // A ratio of 1.5 gives a density of 2, so a canvas of 512 pixels fills a tile of 256; the cap
    // of 3 limits the memory.
    const density = Math.min(3, Math.ceil(devicePixelRatio))
    const tile = Object.assign(document.createElement('canvas'), { width: size * density, height: size * density })
    // Tile 3 spans pixels 768 to 1024 of the world at this zoom: step 0 gives its upper left
    // corner, step 1 its lower right.
    const corner = (step: number) => {
      const { lat, lng } = this._map.unproject([(x + step) * size, (y + step) * size], zoom)
      return groundAt(lat, lng)
    }
    const from = corner(0)
    const to = corner(1)
    // Each tile is drawn in its own task, because a whole row at once would make dragging jerky.
    setTimeout(() => {
      // By now Leaflet has put the returned canvas on the page, or has already removed it again;
      // then there is nothing to draw.
      const pen = tile.isConnected && tile.getContext('2d')
      if (!pen) return
      pen.scale(density, density)
      drawTown({ pen, size, zoom, from, to })
      done(undefined, tile)
    })
    return tile
  }
}

const isCalm = () => matchMedia('(prefers-reduced-motion: reduce)').matches
/**
 * Moves come in milliseconds, Leaflet wants seconds: 300 becomes 0.3. Without a duration, or with
 * reduced motion, the map jumps.
 */
const animation = ({ duration = 0 }: Move = {}) => ({ animate: duration > 0 && !isCalm(), duration: duration / 1000 })

export class TownMap implements ServiceMap {
  readonly leaflet: Leaflet
  readonly balloon: Balloon
  readonly #spots = new Map<Located | Placemark, Layer>()

  constructor(elementId: string, { center, zoom }: MapState) {
    const motion = !isCalm()
    this.leaflet = map(elementId, {
      center: [...center],
      zoom,
      minZoom: 10,
      maxZoom: 18,
      // The client reports a new size. Leaflet would notice it later, when the map may already be removed.
      trackResize: false,
      zoomControl: false,
      attributionControl: false,
      zoomAnimation: motion,
      fadeAnimation: motion,
      inertia: motion,
    })
    this.leaflet.getContainer().style.background = '#efede8'
    this.leaflet.addLayer(new TownLayer({ updateWhenIdle: false, updateWhenZooming: false }))
    this.balloon = new Balloon(this.leaflet)
  }

  getZoom = () => this.leaflet.getZoom()
  setZoom = (zoom: number, move?: Move) => this.leaflet.setZoom(zoom, animation(move))

  /** Resolves when the move ends, also if the customer interrupts it or the map is removed. */
  setCenter = (center: Coordinates, zoom: number, move?: Move) =>
    new Promise<void>(resolve => {
      // A stopped move still fires moveend. It must do so before the listener below exists, or
      // that listener would resolve for the old move.
      this.leaflet.stop()
      // The listener comes first, because a jump fires moveend inside setView.
      this.leaflet.once('moveend unload', () => resolve()).setView([...center], zoom, animation(move))
    })

  getGlobalPixelCenter(): Pixels {
    const { x, y } = this.leaflet.project(this.leaflet.getCenter())
    return [x, y]
  }

  setGlobalPixelCenter = (center: Pixels) => this.leaflet.panTo(this.leaflet.unproject([...center]), { animate: false })

  readonly panes = {
    append: (key: string, pane: Pane) => {
      this.leaflet.getPane('mapPane')?.append(pane.getElement())
      // Registers the name with Leaflet, so that markers can be put into this pane by their pane
      // option.
      this.leaflet.getPanes()[key] = pane.getElement()
    },
  }

  readonly geoObjects = {
    add: (object: Clusterer | Located | Placemark) => {
      if (object instanceof PointClusterer) return object.showOn(this)
      // Tested before geometry, which a GeoObject has as well; in the other order it would become
      // a circle.
      if (object instanceof GeoObject) {
        const look = { icon: iconOf(object.options), interactive: false, keyboard: false, zIndexOffset: 1000 }
        const pane = String(object.options.get('pane') ?? 'markerPane')
        this.#spots.set(object, marker([...object.coordinates], { ...look, pane }).addTo(this.leaflet))
        return
      }
      if (!('geometry' in object)) return
      const look = {
        radius: 8,
        color: '#fff',
        weight: 3,
        fillColor: '#08802f',
        fillOpacity: 1,
        interactive: false,
      }
      this.#spots.set(object, circleMarker([...object.geometry.getCoordinates()], look).addTo(this.leaflet))
    },
    remove: (object: Located | Placemark) => {
      this.#spots.get(object)?.remove()
      this.#spots.delete(object)
    },
  }

  readonly container = { fitToViewport: () => void this.leaflet.invalidateSize() }

  destroy() {
    // Leaflet would finish a running zoom by a timer, on panes that are no longer there.
    Object.assign(this.leaflet.remove(), { _animatingZoom: false })
  }
}

export class MovablePane implements Pane {
  readonly #element = Object.assign(document.createElement('div'), { className: 'leaflet-pane' })

  constructor(_: ServiceMap, { zIndex }: { readonly zIndex: number }) {
    this.#element.style.zIndex = String(zIndex)
  }

  getElement = () => this.#element
}
