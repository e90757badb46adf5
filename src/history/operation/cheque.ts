/*
 * Builds the address of an operation's receipt and shares the receipt as report.pdf. Opening and
 * sharing use the same address.
 */
import { path } from '@/core/api/path'
import type { OperationDocument } from '@/documents/operationRecords'
import { documentUrls } from '@/ui/documents/documentUrls'
import { canShareFiles, shareDocument } from '@/ui/documents/shareDocument'

/**
 * A missing id raises no error here, so callers have to check for one first.
 */
const chequeUrl = ({ id = '' }: Partial<OperationDocument>) => documentUrls.printUrl(path`tarvik/cheque/${id}`)

/** The printed receipt of an operation. */
export const cheque = {
  url: chequeUrl,
  canShare: canShareFiles,
  share: (operation: Partial<OperationDocument>): Promise<void> =>
    shareDocument({
      url: chequeUrl(operation),
      name: 'report.pdf',
      title: 'history/share/title',
      failure: 'history/share/err/text',
    }),
}
