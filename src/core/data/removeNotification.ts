/*
 * Deletes notifications by id on the server, and only after that succeeds hands on an empty list.
 */
import { apiClient } from '../api/apiClient'
import { dataIds } from './dataIds'
import { updateData } from './fetchData'

export async function removeNotification(ids: readonly string[]): Promise<void> {
  await apiClient.delete('v1/users/notifications', { data: { ids } })
  updateData(dataIds.USER_NOTIFICATIONS, [])
}
