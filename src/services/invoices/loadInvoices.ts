import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { getPathnameFromInnerLink, type InnerLocation, parseQueryStringFromLocation } from '@/platform/urlHelpers'

export interface LinkedInvoice {
  readonly invoiceId?: string
  readonly serviceUnavailable?: boolean
}

/** The query of the address that the customer has opened. The sign-in page keeps that address in `redirect`. */
function queryOf(location: InnerLocation) {
  const query = parseQueryStringFromLocation(location) ?? {}
  return (query.redirect && parseQueryStringFromLocation(getPathnameFromInnerLink(query.redirect))) || query
}

/** Tells the bank of the invoice that a shop's link names. If that fails, there is no invoice. */
export async function loadInvoices(location: InnerLocation): Promise<LinkedInvoice> {
  const { inn, billNum, billDate } = queryOf(location)
  if (!inn || !billNum || !billDate) return {}
  if (selectData(dataIds.USER_SERVICES)(getState()).invoicingService !== true) return { serviceUnavailable: true }
  const answer = await apiClient
    .post<{ readonly chargeId?: string | number }>('v1/invoices', { data: { inn, billNum, billDate } })
    .catch(() => undefined)
  return answer?.chargeId ? { invoiceId: String(answer.chargeId) } : {}
}
