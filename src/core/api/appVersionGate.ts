import { globals } from '../globals'
import { HttpError, httpStatus, type ServerResponse } from './httpError'

export const appVersionGate = {
  /** Names this client to the server. A header takes no Russian letters. */
  productNameVer: `${globals.packageName}/${globals.productVersion}`,

  /** Fails when the server no longer works with this version. */
  async checkAcceptable(response: ServerResponse): Promise<void> {
    if (response.status === httpStatus.UPGRADE_REQUIRED) throw new HttpError('This version is too old', { response })
  },
}
