import { givenAddress } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { withData } from '@/core/api/path'
import { ports } from '@/core/ports'

type Query = Readonly<Record<string, unknown>>

/** The address of a file on the server. It opens without request headers: the query has the encrypted session. */
const fileUrl = (path: string): string => {
  const session = `authToken=${apiClient.getToken()}&deviceId=${ports.getDeviceId()}&deviceType=${ports.getDeviceType()}`
  return new URL(`${apiClient.getPath()}${path}?${session}`, document.baseURI).href
}

/** The address that shows a document, a report or an attached file. */
const printUrl = (path: string, params: Query = {}) => givenAddress(withData(fileUrl(`v1/${path}`), params))

export const documentUrls = {
  /** The address of a banner's picture. Undefined as long as there is no session that it could name. */
  pictureUrl: (path: string): string | undefined => (apiClient.getToken() ? fileUrl(path) : undefined),
  fileUrl,
  printUrl,
  /** The address that saves the file instead of showing it. */
  downloadUrl: (path: string, params?: Query) => printUrl(path, { ...params, action: 'download' }),
}
