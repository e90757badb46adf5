import { apiClient } from '@/core/api/apiClient'
import { firstCommission } from '@/documents/commission/firstCommission'
import type { TransferCommission } from '@/documents/documentRecords'

interface FeeQuestion {
  readonly accountTypeId: string | undefined
  readonly currCode: string | undefined
}

/** Asks what it costs to open or to close an account; for `feeAsker`. */
export const accountFee = (operation: 'OPENING' | 'CLOSING') => async (question: FeeQuestion) => {
  const data = { ...question, operation }
  const { list } = await apiClient.get<{ readonly list?: readonly TransferCommission[] }>('v1/accounts/fees', { data })
  return firstCommission(list)
}
