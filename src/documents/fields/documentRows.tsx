/*
 * Makes the rows that many kinds of documents share. Most entries hand `makeRow` a label, the text
 * to show and, apart from it, the raw field from which that text was made. Keeping the two apart
 * matters where the shown text is derived, as with a type's name or a formatted date.
 */
import type { Configs } from '@/core/data/configs'
import { newLines } from '@/core/utils/lines'
import { formatTimezoneZonedDate } from '@/i18n/periods'
import type { DocumentFields } from '../documentRecords'
import type { OperationDocument } from '../operationRecords'
import { getOperationStatusName } from '../operationStatus'
import { getTypeName } from '../operationTypes'
import type { HistoryItem } from '../rows'
import { changeLink, fieldRow, makeRow, type RowOptions } from './makeRow'

type Typed = Partial<Pick<OperationDocument, 'docType' | 'closeType' | 'byLink' | 'fpsC2BScenario' | 'fpsPayment'>>
type Dated = Pick<DocumentFields, 'docDate' | 'dateFormat' | 'isCurrentData' | 'actions'>

/**
 * An absent or empty text gives `undefined` and never reaches `newLines`.
 */
const paragraphs = (text: string | null | undefined) => (text ? newLines(text) : undefined)

/** Rows for the type, date, number, status and notes of a document. */
export const documentRows = {
  operationType: (document: Typed, options?: RowOptions): HistoryItem =>
    makeRow('history/operationType', getTypeName(document.docType, document), document.docType, options),

  // Looks up `closeType` instead of `docType`, but passes the same document along for the details
  // of the name.
  closeType: (document: Typed, options?: RowOptions): HistoryItem =>
    makeRow('history/closeType', getTypeName(document.closeType, document), document.closeType, options),

  docDate(document: Dated, options?: RowOptions): HistoryItem {
    const { docDate: date, dateFormat, isCurrentData, actions } = document
    const row = makeRow('history/docDate', formatTimezoneZonedDate(date, dateFormat), date, options)
    // The link needs both the present state of a periodic payment and the right to edit its date.
    // It carries the raw date, not the formatted one.
    return isCurrentData && actions?.canEditDate ? { ...row, link: changeLink('history/changeDate', { date }) } : row
  },

  docNumber: fieldRow('history/docNumber', 'docNumber'),

  state: ({ status }: DocumentFields, configs?: Configs): HistoryItem =>
    makeRow('history/docState', getOperationStatusName(status, configs), status),

  // `before` belongs to the row and not to the options of `makeRow`, so it is split off and set on
  // the result.
  noteFromBank: (
    { noteFromBank: note }: DocumentFields,
    { before, ...options }: RowOptions & Pick<HistoryItem, 'before'> = {},
  ): HistoryItem => ({ ...makeRow('history/noteFromBank', paragraphs(note), note, options), before }),

  note: ({ comment }: DocumentFields, options?: RowOptions): HistoryItem =>
    makeRow('inquiries/comment', paragraphs(comment), comment, options),

  description: ({ description }: DocumentFields, options?: RowOptions): HistoryItem =>
    makeRow('history/description', paragraphs(description), description, options),

  bankResult: fieldRow('history/bankResult', 'bankResult'),
}
