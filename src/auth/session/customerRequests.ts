/*
 * Sends changes of the customer's own data to the bank and brings the client in line with the
 * outcome. A new photo ends in the caller's callback, a popup or both, and deleted notifications
 * end in an emptied list in the store.
 */
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { dispatch } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'

export const photoActionTypes = {
  CHANGE_PHOTO_REQUEST: 'USER.CHANGE_PHOTO_REQUEST',
  CHANGE_PHOTO_SUCCESS: 'USER.CHANGE_PHOTO_SUCCESS',
  CHANGE_PHOTO_FAILURE: 'USER.CHANGE_PHOTO_FAILURE',
} as const

interface PhotoAnswer {
  readonly result?: boolean
  readonly messages?: readonly string[]
}

/** Sends the customer's new picture and tells him what the bank says to it. */
export async function changePhoto(data: object, onDone: (answer: PhotoAnswer) => void): Promise<void> {
  const answer = await dispatch<PhotoAnswer>({
    ryxApiUrl: 'v1/users/photo',
    method: 'PUT',
    data,
    stagesConstants: photoActionTypes,
    stagePrefix: 'CHANGE_PHOTO_',
    showLoader: true,
  })
  // No answer at all counts as a failure without messages, so the popup shows `photo/loadFail`.
  const messages = answer?.messages ?? []
  const isDone = answer?.result === true
  if (answer && isDone) onDone(answer)
  // A success without messages stays silent. With `result: true` and the messages A and B, the
  // popup has the success title and two lines of text.
  if (isDone && messages.length === 0) return
  await popupService.showAlert({
    title: localize(isDone ? 'popup/success' : 'popup/error'),
    text: messages.length > 0 ? messages.join('\n') : localize('photo/loadFail'),
  })
}

/** Deletes what the bank has notified the customer of. */
export async function removeNotification(ids: readonly string[]): Promise<void> {
  await apiClient.delete('v1/users/notifications', { data: { ids } })
  // If the request throws, this is not reached and the list stays.
  updateData(dataIds.USER_NOTIFICATIONS, [])
}
