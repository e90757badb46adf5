import { documentRows } from './documentRows'
import { extraRows } from './extraRows'
import { listRows } from './listRows'
import { loanRows } from './loanRows'
import { moneyRows } from './moneyRows'
import { partyRows } from './partyRows'

/**
 * Builders of the rows that many kinds of documents have. Most take the document and options that replace parts of the
 * row. A row is shown only if its `check` is filled.
 */
export const historyFields = {
  ...documentRows,
  ...partyRows,
  ...moneyRows,
  ...loanRows,
  ...listRows,
  ...extraRows,
}
