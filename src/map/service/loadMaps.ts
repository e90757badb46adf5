/*
 * Loads the maps script on demand and keeps the service it delivers. Concurrent callers share one
 * promise, and `loadedMaps` gives undefined until the script has called back.
 */
import { globals } from '@/core/globals'
import { embeddableAddress } from '@/core/safeUrl'
import type { MapsService } from './mapsService'

const scriptId = 'BANK_POINTS_YANDEX_MAP'

let service: MapsService | undefined
let loading: Promise<MapsService> | undefined

export const loadedMaps = () => service

function addScript(apiKey: string | undefined) {
  return new Promise<MapsService>((resolve, reject) => {
    const query = new URLSearchParams({ lang: 'ru_RU', onload: 'onLoadMapScript', ...(apiKey && { apikey: apiKey }) })
    const host = globals.mapsHost?.replace(/\/$/, '') || 'maps'
    const src = embeddableAddress(`${host}/2.1/?${query}`)
    if (!src) return reject(new Error('The maps host is not safe'))
    // The name must match the `onload` parameter above, by which the script finds this callback.
    globalThis.onLoadMapScript = loaded => {
      service = loaded
      resolve(loaded)
    }
    // Removes the tag of a failed attempt, so the id stays unique.
    document.getElementById(scriptId)?.remove()
    document.head.append(Object.assign(document.createElement('script'), { id: scriptId, src, onerror: reject }))
  })
}

/** Loads the script once. After a failure the next call tries again. */
export function loadMaps(apiKey: string | undefined): Promise<MapsService> {
  loading ??= addScript(apiKey).catch(error => {
    // Without this reset, later calls would get the same rejected promise.
    loading = undefined
    throw error
  })
  return loading
}
