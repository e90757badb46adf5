/*
 * Keeps the place in the invoice list and the chosen invoice in the store, so that the page and
 * its modal share them.
 */
import { declareSlice } from '@/core/store/slice'
import type { ListPlace } from '../bills/BillList'
import type { InvoiceRecord } from './invoiceRecords'

interface Invoicing extends ListPlace {
  /** The invoice that the customer is about to pay or to reject. */
  readonly invoice: InvoiceRecord | null
}

declare module '@/core/store/state' {
  interface RootState {
    readonly invoicing: Invoicing
  }
}

export const invoicingSlice = declareSlice('invoicing', 'INVOICING.', {
  // Starts again at offset 0, since an old offset of 20 could lie beyond a shorter result.
  setSearchText: (state, searchText: string) => ({ ...state, searchText, pageOffset: 0 }),
  setPageOffset: (state, pageOffset: number) => ({ ...state, pageOffset }),
  setInvoice: (state, invoice: InvoiceRecord) => ({ ...state, invoice }),
})
