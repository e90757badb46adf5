import type { Attachment } from '@/forms/attachments/attachmentsSlice'
import { localize } from '@/i18n/localize'
import { convertFileSize } from '@/i18n/numbers/measures'
import { historyFields } from '../fields/historyFields'
import type { ConfirmationItem } from '../rows'
import { documentRenderer } from './documentRenderer'
import type { Payment } from './payments/blocks'

const { custom, docDate, docNumber, noteFromBank } = historyFields

/** The files of a letter that is being sent. The bank's record of it has none. */
export const fileNamesRow = (files: readonly Attachment[]): ConfirmationItem => ({
  header: localize('mails/attachments'),
  info: files.map(({ name, size = 0 }) => `${name} ${convertFileSize(size)}`).join(', '),
})

export const writeMailRenderer = documentRenderer<Payment>({
  rows: [
    docDate,
    docNumber,
    ({ recipientName }) => custom(recipientName, 'mails/recipient'),
    ({ title }) => custom(title, 'mails/mailTitle'),
    ({ type }) => custom(type, 'mails/type'),
    ({ text }) => custom(text, 'mails/text'),
    noteFromBank,
  ],
})
