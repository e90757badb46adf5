/*
 * Turns the browser's geolocation callbacks into promises. getGeolocationData builds on
 * geolocationGetCurrentPosition and answers a failure with null coordinates, so it does not
 * reject, while the other two pass the error on.
 */
import { isIE } from './platform'

export interface GeolocationData {
  readonly latitude: number | null
  readonly longitude: number | null
  readonly geoDesc: 'About' | 'False'
}

const defaultTimeout = 1000

/** Internet Explorer answers only the first request of a page, and sometimes not even that one. */
let onlyRequest: Promise<GeolocationPosition> | undefined

const requestPosition = (options: PositionOptions) =>
  new Promise<GeolocationPosition>((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(resolve, reject, options)
  })

export function geolocationGetCurrentPosition(options: PositionOptions = {}): Promise<GeolocationPosition> {
  // The caller's options come last, so a timeout of 3000 replaces the default 1000.
  if (!isIE()) return requestPosition({ timeout: defaultTimeout, ...options })
  // The first outcome, even a rejection, is kept for later calls, whose options are then ignored.
  // The timer ends the wait after 1000 ms if neither callback is called.
  onlyRequest ??= Promise.race([
    requestPosition({ ...options, timeout: defaultTimeout }),
    new Promise<never>((_, reject) => setTimeout(reject, defaultTimeout)),
  ])
  return onlyRequest
}

export const geolocationWatchPosition = (options?: PositionOptions): Promise<GeolocationPosition> =>
  new Promise((resolve, reject) => {
    navigator.geolocation.watchPosition(resolve, reject, options)
  })

export async function getGeolocationData(options?: PositionOptions): Promise<GeolocationData> {
  try {
    const { latitude, longitude } = (await geolocationGetCurrentPosition(options)).coords
    return { latitude, longitude, geoDesc: 'About' }
  } catch {
    return { latitude: null, longitude: null, geoDesc: 'False' }
  }
}
