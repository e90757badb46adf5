/*
 * Sends the photo with one PUT request and turns the answer into a callback, a popup or both.
 */
import { request } from '@/core/store/slice'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'

interface PhotoAnswer {
  readonly result?: boolean
  readonly messages?: readonly string[]
}

const sendPhoto = request<PhotoAnswer>('USER.CHANGE_PHOTO')

/** Sends the customer's new photo and shows the bank's answer. */
export async function changePhoto(data: object, onDone: (answer: PhotoAnswer) => void): Promise<void> {
  const answer = await sendPhoto({
    url: 'v1/users/photo',
    method: 'PUT',
    data,
    showLoader: true,
  })
  const messages = answer?.messages ?? []
  // A missing answer or result counts as failure.
  const isDone = answer?.result === true
  if (answer && isDone) onDone(answer)
  // Success without messages shows no popup, while a failure without them falls back to a general
  // text.
  if (isDone && messages.length === 0) return
  await popupService.showAlert({
    title: localize(isDone ? 'popup/success' : 'popup/error'),
    text: messages.length > 0 ? messages.join('\n') : localize('photo/loadFail'),
  })
}
