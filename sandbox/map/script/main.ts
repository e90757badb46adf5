// Built into the script that stands in for the outside maps service. It takes only types from the client.
import { latLng } from 'leaflet'
import styles from 'leaflet/dist/leaflet.css?inline'
import type { MapsService } from '@/map/service/mapsService'
import { GeoObject, MapObject } from './objects'
import { PointClusterer } from './PointClusterer'
import { MovablePane, TownMap } from './TownMap'

const service: MapsService = {
  Map: TownMap,
  Clusterer: PointClusterer,
  GeoObject,
  pane: { MovablePane },
  templateLayoutFactory: { createClass: template => template },
  geolocation: {
    // Each call asks the server anew, and a failed answer rejects the promise. The result is a
    // plain MapObject, not a GeoObject, so TownMap shows it as a circle.
    async get() {
      const answer = await fetch('/api/maps/location')
      if (!answer.ok) throw new Error('Not located')
      const located = new MapObject(await answer.json())
      return { geoObjects: { get: () => located } }
    },
  },
  coordSystem: { geo: { getDistance: (one, other) => latLng([...one]).distanceTo([...other]) } },
}

// The styles must be on the page before the callback below lets the client build a map.
document.head.append(Object.assign(document.createElement('style'), { textContent: styles }))
// Without a waiting callback the script ends quietly.
globalThis.onLoadMapScript?.(service)
