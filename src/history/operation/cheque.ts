import { path } from '@/core/api/path'
import type { OperationDocument } from '@/documents/operationRecords'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { documentUrls } from '@/ui/documents/documentUrls'

const chequeUrl = ({ id = '' }: Partial<OperationDocument>) => documentUrls.printUrl(path`tarvik/cheque/${id}`)

const fileOf = (content: BlobPart) => new File([content], 'report.pdf', { type: 'application/pdf' })

/** Whether the phone or the browser can hand over a file. */
const canShare = (): boolean =>
  typeof navigator.share === 'function' && navigator.canShare?.({ files: [fileOf('')] }) === true

async function readCheque(operation: Partial<OperationDocument>): Promise<File | undefined> {
  AppLoader.showPageLoader(undefined, true)
  try {
    // The address opens without the headers of the API.
    const reply = await fetch(chequeUrl(operation))
    return reply.ok ? fileOf(await reply.arrayBuffer()) : undefined
  } catch {
    return undefined
  } finally {
    void AppLoader.hidePageLoader()
  }
}

/** The printed proof of an operation. */
export const cheque = {
  url: chequeUrl,
  canShare,

  async share(operation: Partial<OperationDocument>): Promise<void> {
    const file = await readCheque(operation)
    if (!file) {
      void popupService.showAlert({
        iconType: 'error',
        title: localize('popup/error'),
        text: localize('history/share/err/text'),
      })
      return
    }
    // Whoever closes the sheet without a choice has changed his mind.
    await navigator.share({ files: [file], title: localizeText('history/share/title') }).catch(() => undefined)
  },
}
