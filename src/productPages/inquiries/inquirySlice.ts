import { declareSlice } from '@/core/store/slice'
import { type Fee, feeHandlers } from '@/documents/commission/fee'
import { declareForm } from '@/forms/state/declareForm'
import type { DeliveryValues } from '../delivery/deliveryOrder'

export interface InquiryValues extends DeliveryValues {
  readonly selectedProduct: string | null
  /** The type of the certificate. */
  readonly selectedName: string | null
  readonly selectedEmail: string
  readonly selectedCommissionProduct: string | null
  readonly selectedComment: string
}

/** Keeps its values when the customer leaves the page. */
export const inquiriesForm = declareForm<InquiryValues>('InquiriesForm', { keeps: 'visit' })

declare module '@/core/store/state' {
  interface RootState {
    /** The fee of a certificate. */
    readonly inquiries: Fee
  }
}

export const inquiryActions = declareSlice('inquiries', 'INQUIRIES.', feeHandlers<Fee>())
