import { globals } from '../globals'
import { HttpError, httpStatus, type ServerResponse } from './httpError'

export const appVersionGate = {
  /** Sent in the header `UI-Version`, which takes no Russian letters. */
  productNameVer: `${globals.packageName}/${globals.productVersion}`,

  /** Throws when the server no longer works with this version. */
  async checkAcceptable(response: ServerResponse): Promise<void> {
    if (response.status === httpStatus.UPGRADE_REQUIRED) throw new HttpError('This version is too old', { response })
  },
}
