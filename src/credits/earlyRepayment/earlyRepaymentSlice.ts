import { declareSlice } from '@/core/store/slice'
import type { Fee } from '@/documents/commission/fee'
import { feeHandlers } from '@/documents/commission/fee'
import { declareForm } from '@/forms/state/declareForm'
import { formSections } from '../repayment/formSections'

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

export const earlyRepaymentForm = declareForm<EarlyRepaymentValues>('CreditEarlyRepaymentForm', { keeps: 'visit' })

export const earlyRepaymentActions = {
  ...formSections(earlyRepaymentForm, 'EARLY_REPAYMENT.'),
  ...declareSlice('credits.earlyRepayment', 'EARLY_REPAYMENT.', feeHandlers<Fee>()),
}
