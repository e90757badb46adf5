/*
 * Turns a picked file or a new photo into an address that the chat can send. Each failure ends in
 * an alert and the result undefined, so callers need no error handling of their own.
 */
import { tellFileError } from '@/forms/attachments/uploadFiles'
import { localize } from '@/i18n/localize'
import { keyboardAndCamera } from '@/platform/device/keyboardAndCamera'
import { nativePlugins } from '@/platform/device/nativeBridge'
import { popupService } from '@/platform/dialogs/popupService'

const tooManyMegabytes = 10

const tellFailure = () => void tellFileError('attachments/selectFileError')

/** Returns the file's address on the phone, which the SDKs need, or tells the visitor why there is none. */
export async function addressForChat(file: File | undefined): Promise<string | undefined> {
  // The limit itself is refused: 10 * 2 ** 20 is 10485760 bytes, so a file of 10485759 bytes is
  // the largest that passes.
  if (file && file.size >= tooManyMegabytes * 2 ** 20) {
    const text = localize('attachments/fileMaxSizeWebim', tooManyMegabytes)
    return void popupService.showAlert({ title: localize('popup/error'), text })
  }
  const { temporaryFiles } = nativePlugins()
  if (!file || !temporaryFiles) return tellFailure()
  return temporaryFiles
    .request(file.size)
    .then(place => place.write(`${file.size}_${file.name}`, file))
    .catch(tellFailure)
}

export const photoForChat = (): Promise<string | undefined> => keyboardAndCamera.takePhoto().catch(tellFailure)
