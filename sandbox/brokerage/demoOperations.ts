/*
 * Generates a past history for the main demo brokerage account by arithmetic on the index, so the
 * same start time gives the same records. Index 0 is the newest, and dates and ids fall together
 * as the index grows.
 */
import { DocType } from '@/documents/documentTypes'
import { written } from '../bankTime'
import type { SandboxOperation } from '../history/operations'
import { investments } from './demoAccounts'

/**
 * Ids run from 930130 down to 930001, below the first one that newId gives out, 1000001.
 */
const count = 130
const hoursBetween = 66

/** The money comes from another bank, so that these operations are in no other product's history. */
const incoming = {
  fromType: 'account',
  fromNumber: '40817810500000471203',
  toId: investments.id,
  toType: 'brokerage_account',
  toNumber: investments.number,
  description: 'Пополнение со счета в другом банке',
}
const outgoing = {
  fromId: investments.id,
  fromType: 'brokerage_account',
  fromNumber: investments.number,
  toType: 'brokerage_account',
  toNumber: '30601810900000582214',
  description: 'Перевод к другому брокеру',
}

/**
 * Indexes 2, 19, 36 and so on are declined, and 5, 28, 51 and so on recalled; the two series don't
 * meet within the 130 records.
 */
function outcomeOf(index: number) {
  if (index % 17 === 2) return { status: 'declined', noteFromBank: 'Брокер не принял поручение' } as const
  return { status: index % 23 === 5 ? 'recalled' : 'processed' } as const
}

/** A year of operations on the account "Инвестиции", the newest first. */
export const pastOperations = (now: Date): readonly SandboxOperation[] =>
  Array.from({ length: count }, (_, index) => {
    const date = written(now.getTime() - (20 + index * hoursBetween) * 3_600_000)
    // Amounts run from 500.00 to 3250.00 in steps of 250. Index 0 gives 500 + 2 * 250 = 1000.00.
    const amount = (500 + ((index * 7 + 2) % 12) * 250).toFixed(2)
    return {
      id: String(930_000 + count - index),
      docNumber: String(5000 + count - index),
      type: DocType.transferBrokerageReplenish,
      docType: DocType.transferBrokerageReplenish,
      date,
      docDate: date,
      amount,
      toSum: amount,
      fromCurrencyIsoCode: 'RUR',
      toCurrencyIsoCode: 'RUR',
      ...(index % 4 === 3 ? outgoing : incoming),
      ...outcomeOf(index),
    }
  })
