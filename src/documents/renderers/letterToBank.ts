import { convertFileSize } from '@/i18n/numbers/measures'
import { historyFields } from '../fields/historyFields'
import { getPageAttachments } from '../lookups'
import { documentRenderer } from './documentRenderer'
import type { Payment } from './payments/blocks'

const { custom, docDate, docNumber, noteFromBank } = historyFields

const uploadedFiles = () =>
  getPageAttachments('writeMail')
    .map(({ name, size = 0 }) => `${name} ${convertFileSize(size)}`)
    .join(', ')

export const writeMailRenderer = documentRenderer<Payment>({
  rows: [
    docDate,
    docNumber,
    ({ recipientName }) => custom(recipientName, 'mails/recipient'),
    ({ title }) => custom(title, 'mails/mailTitle'),
    ({ type }) => custom(type, 'mails/type'),
    ({ text }) => custom(text, 'mails/text'),
    () => custom(uploadedFiles(), 'mails/attachments'),
    noteFromBank,
  ],
})
