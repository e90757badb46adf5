import { apiClient } from '@/core/api/apiClient'
import { withData } from '@/core/api/path'
import { ports } from '@/core/ports'

type Query = Readonly<Record<string, unknown>>

/**
 * The address of a document, a report or an attached file, which opens without headers in any browser: the session
 * stands in its query, encrypted.
 */
const printUrl = (path: string, params: Query = {}): string => {
  const session = `authToken=${apiClient.getToken()}&deviceId=${ports.getDeviceId()}&deviceType=${ports.getDeviceType()}`
  return new URL(withData(`${apiClient.getPath()}v1/${path}?${session}`, params), document.baseURI).href
}

export const documentUrls = {
  printUrl,
  /** The same to be saved instead of shown. */
  downloadUrl: (path: string, params?: Query) => printUrl(path, { ...params, action: 'download' }),
}
