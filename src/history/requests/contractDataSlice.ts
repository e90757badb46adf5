import { declareSlice } from '@/core/store/slice'
import type { CreditRequest } from '@/documents/requestRecords'

export interface ContractDataState {
  /** The approved credit request whose agreement the customer is about to answer; empty when there is none. */
  readonly data: CreditRequest
}

export const contractDataActions = declareSlice('credits.contractData', 'CREDIT_REQUEST.', {
  setContractData: (_, data: CreditRequest) => ({ data }),
})
