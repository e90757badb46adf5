import type { Bank } from '../bank'
import type { Confirmation, Customer } from '../customer'

/** This many wrong answers in a row lock a means of signing. */
export const attempts = 3

/** A means of signing that the customer holds. Wrong answers are counted over all documents. */
export interface OwnMeans {
  /** The fields of the answer that asks for a key. */
  question(bank: Bank, confirmation: Confirmation): object
  /** Whether the key is right. A wrong one is counted. */
  take(bank: Bank, confirmation: Confirmation, key: string): boolean
  /** The bank's answer while it is locked, or undefined. */
  lockOf(bank: Bank, customer: Customer): object | undefined
}
