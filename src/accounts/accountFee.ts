import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { type ListReply, listOf } from '@/core/store/fetchedStages'
import { firstCommission } from '@/documents/commission/firstCommission'
import type { TransferCommission } from '@/documents/documentRecords'

interface FeeQuestion {
  readonly accountTypeId: string | undefined
  readonly currCode: string | undefined
}

/** Asks for the fee for opening or closing an account. Passed to `feeAsker`. */
export const accountFee = (operation: 'OPENING' | 'CLOSING') => async (question: FeeQuestion) => {
  const data = { ...question, operation }
  const list = listOf(await apiClient.get<ListReply<TransferCommission>>('v1/accounts/fees', { data }))
  if (!list) throw new HttpError('The answer has no fees')
  return firstCommission(list)
}
