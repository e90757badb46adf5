import { declareSlice } from '@/core/store/slice'
import type { Fee } from '@/documents/commission/fee'
import { feeHandlers } from '@/documents/commission/fee'
import { declareSectionedForm } from '@/forms/state/declareSectionedForm'

export interface EarlyRepaymentValues {
  readonly selectedCreditId: string | null
  readonly repaymentType: string
  readonly source: string | null
  readonly amount: string
  readonly repaymentDate: string | null
  /** The customer wants another day than that of the next payment. */
  readonly changeDateNextPayment: boolean
  readonly reduceType: string
  readonly provideScheduleType: string
  readonly mail: string
  /** The office in which the customer collects the papers of the car. */
  readonly receivePTSPlace: string
  readonly offerSwitcher: boolean
}

/** By the credit's id, or by kind on a page on which the customer chooses the credit. */
export const earlyRepaymentForm = declareSectionedForm<EarlyRepaymentValues>('CreditEarlyRepaymentForm', {
  keeps: 'visit',
})

export const earlyRepaymentActions = declareSlice('credits.earlyRepayment', 'EARLY_REPAYMENT.', feeHandlers<Fee>())
