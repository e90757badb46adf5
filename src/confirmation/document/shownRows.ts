import { isValidElement, type ReactNode } from 'react'
import { isBankField, readableField } from '@/documents/creditRequestFields'
import { DocType } from '@/documents/documentTypes'
import type { ConfirmationItem } from '@/documents/rows'

/** A translated label keeps the key of its text. */
const isCalled = (key: string, header: ReactNode): boolean => isValidElement(header) && header.key === key

/** The rows as they are shown: those above the document, and those of the document itself. */
export function shownRows(items: readonly ConfirmationItem[]) {
  const before = items.filter(row => row.before)
  const rows = items.filter(row => !row.before)
  if (items[0]?.check !== DocType.creditOpenType) return { before, rows }
  const own = rows.filter(row => !isCalled('history/offer', row.header) && !isBankField(row))
  return { before, rows: own.map(row => ({ ...row, info: readableField(row.header, row.info) })) }
}
