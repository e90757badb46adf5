import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import type { FormValues } from '@/forms/state/formSlice'
import { serverDate } from '@/i18n/dates/format'
import { NothingToPay } from '@/payments/page/nothingToPay'
import type { TaxRecord } from '@/services/taxes/taxesSlice'

/** One of the customer's taxes. Its requisites come from the bank alone. */
export async function readTax(id: string): Promise<TaxRecord> {
  const tax = await apiClient.get<TaxRecord & { readonly result?: boolean }>(path`v1/taxes/${id}`)
  if (!tax?.toAccount || tax.result === false) throw new NothingToPay('taxLost')
  if (tax.docId) throw new NothingToPay('paid')
  return tax
}

/** Its fields are named like those of the form. */
export function taxValues({ id, accrualDate, paymentTerm, importDate, docId, inn, ...fields }: TaxRecord): FormValues {
  return {
    ...fields,
    fnsId: String(id),
    billDate: accrualDate && serverDate(accrualDate),
    paymentTerm: paymentTerm && serverDate(paymentTerm),
  }
}
