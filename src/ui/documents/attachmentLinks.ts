/*
 * Builds the addresses under which attached files are shown or saved, and tells which types a
 * browser can show. The getters differ only in the server's path and in the ids they need;
 * `linkTo` turns that path into a full address. A caller can ask `isAllowToShow` first and choose
 * the action by its answer.
 */
import { path } from '@/core/api/path'
import { documentUrls } from './documentUrls'

/** The types of files that a browser shows by itself. */
const MIME_TYPES_FOR_VIEW: ReadonlySet<string> = new Set([
  'text/plain',
  'text/css',
  'text/html',
  'image/gif',
  'image/jpeg',
  'image/bmp',
  'image/png',
  'image/tiff',
  'application/pdf',
  'application/xml',
  'application/xhtml+xml',
])

const ACTIONS = { SHOW: '', DOWNLOAD: 'download' } as const
export type AttachmentAction = (typeof ACTIONS)[keyof typeof ACTIONS]

type Id = string | null | undefined

/**
 * With `DOWNLOAD` the query gets `action=download`, as `documentUrls.downloadUrl` also does.
 */
const linkTo = (filePath: string, action: AttachmentAction = ACTIONS.SHOW) =>
  documentUrls.printUrl(filePath, action ? { action } : undefined)

/** The addresses of attached files, which open without request headers. Without an id the address is empty. */
export const attachmentLinks = {
  ACTIONS,
  MIME_TYPES_FOR_VIEW,
  getLink: (fileId: Id, action?: AttachmentAction): string =>
    fileId ? linkTo(path`attachments/${fileId}`, action) : '',
  getOpenCreditAttachLink: (creditId: Id, attachmentId: Id, action?: AttachmentAction): string =>
    creditId && attachmentId ? linkTo(path`credits/${creditId}/attachments/${attachmentId}`, action) : '',
  getCreditCardAttachLink: (cardId: Id, attachmentId: Id, action?: AttachmentAction): string =>
    cardId && attachmentId ? linkTo(path`cards/creditCard/${cardId}/attachments/${attachmentId}`, action) : '',
  // The whole type is compared, in any case of letters: `IMAGE/PNG` is found, a missing type is
  // not.
  isAllowToShow: (contentType: string | null | undefined): boolean =>
    MIME_TYPES_FOR_VIEW.has(contentType?.toLowerCase() ?? ''),
}
