import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'

interface SharedDocument {
  /** Contains the session, so the file is shared and not this address. */
  readonly url: string
  readonly name: string
  readonly title: TextKey
  /** Shown if the file can't be fetched. */
  readonly failure: TextKey
}

const fileOf = (content: BlobPart, name: string) => new File([content], name, { type: 'application/pdf' })

/** Whether the phone or the browser can share a file. */
export const canShareFiles = (): boolean =>
  typeof navigator.share === 'function' && navigator.canShare?.({ files: [fileOf('', 'any.pdf')] }) === true

async function readFile({ url, name }: SharedDocument): Promise<File | undefined> {
  AppLoader.showPageLoader(undefined, true)
  try {
    // The address opens without the headers of the API.
    const reply = await fetch(url)
    return reply.ok ? fileOf(await reply.arrayBuffer(), name) : undefined
  } catch {
    return undefined
  } finally {
    void AppLoader.hidePageLoader()
  }
}

/** Opens the system's sheet for sharing with a printed document. */
export async function shareDocument(shared: SharedDocument): Promise<void> {
  const file = await readFile(shared)
  if (!file) {
    void popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text: localize(shared.failure) })
    return
  }
  // Sharing also fails when the customer closes the sheet without a choice, which is no error.
  await navigator.share({ files: [file], title: localizeText(shared.title) }).catch(() => undefined)
}
