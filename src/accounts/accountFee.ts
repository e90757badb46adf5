import { apiClient } from '@/core/api/apiClient'
import { firstCommission } from '@/documents/commission/firstCommission'
import type { TransferCommission } from '@/documents/documentRecords'

interface FeeQuestion {
  readonly accountTypeId: string | undefined
  readonly currCode: string | undefined
}

/** Asks for the fee for opening or closing an account. Passed to `feeAsker`. */
export const accountFee = (operation: 'OPENING' | 'CLOSING') => async (question: FeeQuestion) => {
  const data = { ...question, operation }
  const { list } = await apiClient.get<{ readonly list?: readonly TransferCommission[] }>('v1/accounts/fees', { data })
  return firstCommission(list)
}
