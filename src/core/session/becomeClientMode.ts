import { dataIds } from '../data/dataIds'
import { selectData } from '../data/dataSlice'
import type { RootState } from '../store/state'

/** The signed-in user has yet to become a client, and can do so without an office. An unread record tells nothing. */
export function isBecomeClientMode(state: RootState): boolean {
  const { login, addInfo } = selectData(dataIds.USER)(state)
  const isOffered = selectData(dataIds.CONFIGS)(state).remoteIdentificationConfig?.enabled === true
  return isOffered && state.app.userIsAuthorized === true && (login ?? addInfo) !== undefined && !addInfo?.isClient
}
