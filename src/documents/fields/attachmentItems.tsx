import { givenAddress } from '@/core/address'
import type { AttachedFile } from '@/forms/attachments/attachedFile'
import { localize, type TextLike } from '@/i18n/localize'
import { convertFileSize } from '@/i18n/numbers/measures'
import { type AttachmentAction, attachmentLinks } from '@/ui/documents/attachmentLinks'
import { getPageAttachments } from '../lookups'
import { type HistoryItem, HistoryItemId } from '../rows'

export interface AttachmentOptions {
  /** The heading of the files. */
  readonly name?: TextLike
  /** Makes the address of a file. Files of requests have other addresses than the usual ones. */
  readonly generator?: (fileId: string, action: AttachmentAction) => string
  /** Offers to look at a file that the browser can show. */
  readonly withView?: boolean
  readonly before?: boolean
}

const { ACTIONS } = attachmentLinks

/** A heading, and under it a row with a download link for each attached file. */
export function attachmentItems(
  files: readonly AttachedFile[] | null | undefined,
  options: AttachmentOptions = {},
): readonly HistoryItem[] {
  const { name = 'mails/attachments', generator = attachmentLinks.getLink, withView, before } = options
  if (!files?.length) return []
  const rows = files.map(({ id, fileName, fileType, fileSize }): HistoryItem => {
    const download = { href: givenAddress(generator(id, ACTIONS.DOWNLOAD)), text: localize('attachments/download') }
    const view = { href: givenAddress(generator(id, ACTIONS.SHOW)), text: localize('attachments/show') }
    return {
      id: HistoryItemId.FILE,
      value: fileName,
      description: fileSize === undefined ? undefined : convertFileSize(fileSize),
      check: true,
      forceDisplay: true,
      before,
      link: withView && attachmentLinks.isAllowToShow(fileType) ? [download, view] : [download],
    }
  })
  return [{ name: localize.textPropsPrepare(name), value: '%HEADER%', check: true, before }, ...rows]
}

/** The files with these ids that the customer has uploaded on a page, under a heading. */
export function attachmentsByPage(pageName: string, fileIds: readonly string[] = [], heading: string) {
  const files = getPageAttachments(pageName)
    .filter(({ fileId }) => fileIds.includes(fileId))
    .map(({ fileId, name = heading, contentType, size }) => ({
      id: fileId,
      fileName: name,
      fileType: contentType,
      fileSize: size,
    }))
  return attachmentItems(files, { name: <>{heading}</> })
}
