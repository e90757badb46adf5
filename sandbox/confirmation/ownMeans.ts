import type { Bank } from '../bank'
import type { Confirmation, Customer } from '../customer'

/** So many wrong answers in a row lock it. */
export const attempts = 3

/** A means of signing that the customer holds. Its wrong answers count from one document to the next. */
export interface OwnMeans {
  /** The fields of the answer that asks for a key. */
  question(bank: Bank, confirmation: Confirmation): object
  /** Whether the key is right. A wrong one is counted. */
  take(bank: Bank, confirmation: Confirmation, key: string): boolean
  /** The bank's answer while it can't be used. */
  lockOf(bank: Bank, customer: Customer): object | undefined
}
