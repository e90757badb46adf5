import { type Amount, compareAmounts } from '@/core/money'
import type { TransferCommission } from '../documentRecords'

/** The bank names a fee as one sum or as two equal limits. Undefined if there is none, or only its limits are known. */
export function exactFee({ amount, minAmount, maxAmount }: TransferCommission = {}): Amount | undefined {
  const limit = compareAmounts(minAmount, maxAmount) === 0 ? minAmount : undefined
  return [amount, limit].find(sum => compareAmounts(sum, 0) > 0) ?? undefined
}
