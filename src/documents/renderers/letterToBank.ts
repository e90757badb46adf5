/*
 * Describes a letter to the bank in two ways. One function puts the names and sizes of the chosen
 * files into a single text, counting a missing size as 0, and the renderer gives the rows of the
 * letter as a document.
 */
import type { Attachment } from '@/forms/attachments/attachmentsSlice'
import { localize } from '@/i18n/localize'
import { convertFileSize } from '@/i18n/numbers/measures'
import { historyFields } from '../fields/historyFields'
import type { ConfirmationItem } from '../rows'
import { documentRenderer } from './documentRenderer'
import type { Payment } from './payments/blocks'

const { attachments, custom, docDate, docNumber, noteFromBank } = historyFields

/** The files of a letter that is being sent. */
export const fileNamesRow = (files: readonly Attachment[]): ConfirmationItem => ({
  header: localize('mails/attachments'),
  info: files.map(({ name, size = 0 }) => `${name} ${convertFileSize(size)}`).join(', '),
})

export const writeMailRenderer = documentRenderer<Payment>({
  // The rows depend on isConfirm because of the attachments: during confirmation their row gives
  // false and is left out, and otherwise the files are listed with a way to view them.
  rows: ({ isConfirm }) => [
    docDate,
    docNumber,
    ({ recipientName }) => custom(recipientName, 'mails/recipient'),
    ({ title }) => custom(title, 'mails/mailTitle'),
    ({ type }) => custom(type, 'mails/type'),
    ({ text }) => custom(text, 'mails/text'),
    ({ attachments: files }) => !isConfirm && attachments(files, { withView: true }),
    noteFromBank,
  ],
})
