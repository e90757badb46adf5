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

/** Returns false if the customer's tap is too long ago: Safari allows sharing only in the first seconds after one. */
async function share(file: File, { title }: SharedDocument): Promise<boolean> {
  try {
    await navigator.share?.({ files: [file], title: localizeText(title) })
    return true
  } catch (error) {
    // It also fails when the customer closes the sheet without a choice, which is no error.
    return !(error instanceof DOMException && error.name === 'NotAllowedError')
  }
}

/** Opens the system's sheet for sharing with a printed document. */
export async function shareDocument(shared: SharedDocument): Promise<void> {
  const file = await readFile(shared)
  if (!file) {
    void popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text: localize(shared.failure) })
    return
  }
  if (await share(file, shared)) return
  const question = {
    title: localize(shared.title),
    text: localize('history/share/ready'),
    confirm: localize('history/share'),
  }
  if (await popupService.askYesOrNo(question)) await share(file, shared)
}
