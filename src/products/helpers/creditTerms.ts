import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import type { CreditRecord } from '../productRecords'

declare module '@/core/data/configs' {
  interface Configs {
    readonly creditRepayment?: {
      /** The statuses in which a credit can be repaid. */
      readonly allowCreditStatuses?: readonly string[]
      /** A payment may not exceed what is still needed to repay the credit. */
      readonly amountMaxLimit?: boolean
      /** The amount starts with the recommended sum. */
      readonly amountAutoFill?: boolean
      readonly canEditAmount?: boolean
      /** Where the money goes; "CLIENT" is an account that the customer names. */
      readonly repaymentAccountType?: 'LOANACCOUNT' | 'REPAYMENTACCOUNT' | 'CLIENT'
      /** What the recommended sum includes. */
      readonly overdueSum?: boolean
      readonly fineSum?: boolean
      readonly accountRest?: boolean
    }
  }
}

/** Whether the bank takes payments towards a credit in its present status. */
export const takesPayments =
  ({ status = '' }: CreditRecord) =>
  (state: RootState): boolean =>
    selectData(dataIds.USER_SERVICES)(state).creditPayment === true &&
    selectData(dataIds.CONFIGS)(state).creditRepayment?.allowCreditStatuses?.includes(status) === true
