import { apiClient } from '../api/apiClient'
import { dataIds } from './dataIds'
import { updateData } from './fetchData'

/** Deletes what the bank has notified the customer of. */
export async function removeNotification(ids: readonly string[]): Promise<void> {
  await apiClient.delete('v1/users/notifications', { data: { ids } })
  updateData(dataIds.USER_NOTIFICATIONS, [])
}
