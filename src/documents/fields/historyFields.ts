import { documentRows } from './documentRows'
import { extraRows } from './extraRows'
import { listRows } from './listRows'
import { loanRows } from './loanRows'
import { moneyRows } from './moneyRows'
import { partyRows } from './partyRows'

/**
 * The rows that documents of many kinds have. Most builders take the document and what is to be different about the
 * row; they only describe it, and whether it shows is a question of its `check`.
 */
export const historyFields = {
  ...documentRows,
  ...partyRows,
  ...moneyRows,
  ...loanRows,
  ...listRows,
  ...extraRows,
}
