import { dataIds } from '../data/dataIds'
import { selectData } from '../data/dataSlice'
import type { RootState } from '../store/state'

/** Whether the signed-in user is not a client yet and can become one without visiting an office. */
export function isBecomeClientMode(state: RootState): boolean {
  const { login, addInfo } = selectData(dataIds.USER)(state)
  const isOffered = selectData(dataIds.CONFIGS)(state).remoteIdentificationConfig?.enabled === true
  const isFetched = login !== undefined || addInfo !== undefined
  return isOffered && state.app.userIsAuthorized === true && isFetched && !addInfo?.isClient
}
