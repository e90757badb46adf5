/*
 * Posts the files behind a page loader and splits the answer into stored and refused ones. Stored
 * files go to `onStored`, refused ones into a single alert, and a failed request to an alert and
 * `onFailure`.
 */
import { apiClient } from '@/core/api/apiClient'
import { sameCustomer } from '@/core/store/reset'
import { idSequence } from '@/core/utils/idSequence'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import type { Attachment } from './attachmentsSlice'

export const tellFileError = (text: string | readonly string[]) =>
  void popupService.showAlert({ iconType: 'error', title: 'popup/error', text })

/** Uploads files and tells the customer which ones were refused. After a sign-out the answer is ignored. */
export async function uploadFiles(
  body: FormData,
  onStored: (files: readonly Attachment[]) => void,
  onFailure?: (error: unknown) => void,
) {
  // Taken before the request, so that the answer is compared with the customer who started the
  // upload.
  const isSameCustomer = sameCustomer()
  const loader = idSequence.next()
  void AppLoader.showPageLoader(loader)
  try {
    const { items } = await apiClient.post<{ readonly items?: readonly Attachment[] }>('v1/filesUpload', { data: body })
    if (!isSameCustomer()) return
    if (!items) throw new Error('The answer names no files')
    // Only an explicit false is a refusal; an absent `result` counts as stored. One answer may
    // hold both kinds.
    onStored(items.filter(({ result }) => result !== false))
    const refused = items.filter(({ result }) => result === false)
    if (refused.length > 0) tellFileError(refused.map(({ message }) => message || 'attachments/uploadError'))
  } catch (error) {
    if (!isSameCustomer()) return
    tellFileError('attachments/uploadError')
    onFailure?.(error)
  } finally {
    // Hides the loader by its own id, also after the early returns above.
    void AppLoader.hidePageLoader(loader)
  }
}
