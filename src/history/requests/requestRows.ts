/*
 * Turns a request into the rows of its details: it gathers the data that the row registry expects,
 * lets the registry build the rows, and reworks them for credit requests alone.
 */
import { getState } from '@/core/store/store'
import { isBankField, readableField } from '@/documents/creditRequestFields'
import { DocType } from '@/documents/documentTypes'
import { blockTitles, personalDataBlocksSelector } from '@/documents/personalDataBlocks'
import type { ProviderData } from '@/documents/renderers/documentRenderer'
import { getHistoryItems } from '@/documents/renderers/registry'
import { type HistoryItem, isNamed } from '@/documents/rows'
import { localizeText } from '@/i18n/translate'
import type { ShownRequest } from '../state/historySlice'

const bankNotes = ['history/offer', 'history/noteFromBank'] as const

/**
 * A note is recognized by its key or by its localized name, since a row may carry either.
 */
const isForBank = (row: HistoryItem) =>
  isBankField(row) || bankNotes.some(key => isNamed(row, key) || row.name === localizeText(key))

const formatted = (row: HistoryItem): HistoryItem => ({ ...row, value: readableField(row.name, row.value) })

/** The rows that the window of a request shows. */
export function requestRows(request: ShownRequest, name: string | undefined, providerData?: ProviderData) {
  // False for other types, and spreading false adds nothing.
  const titles = request.docType === DocType.userInfoType && blockTitles(personalDataBlocksSelector(getState()))
  // `status` stands before the spread, so `clientState` serves only when the request has no
  // `status` field.
  const data = {
    status: request.clientState,
    ...request,
    additionalReqs: { ...request.additionalReqs, ...titles, name },
  }
  const rows = getHistoryItems({ data }, false, providerData)
  // The first row tells the type, and an empty list passes through unchanged.
  return rows[0]?.check === DocType.creditOpenType ? rows.filter(row => !isForBank(row)).map(formatted) : rows
}
