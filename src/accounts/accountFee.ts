import { apiClient } from '@/core/api/apiClient'
import { type ListReply, needList } from '@/core/store/fetchedStages'
import { firstCommission } from '@/documents/commission/firstCommission'
import type { TransferCommission } from '@/documents/documentRecords'

interface FeeQuestion {
  readonly accountTypeId: string | undefined
  readonly currCode: string | undefined
}

/** Asks for the fee for opening or closing an account. Passed to `feeAsker`. */
export const accountFee = (operation: 'OPENING' | 'CLOSING') => async (question: FeeQuestion) => {
  const data = { ...question, operation }
  return firstCommission(needList(await apiClient.get<ListReply<TransferCommission>>('v1/accounts/fees', { data })))
}
