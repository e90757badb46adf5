import { qrDocTypes } from '@/core/serverValues'
import type { RootState } from '@/core/store/state'

/** A scanned code or an opened link has led to the page with this query. */
export function isOfCode(search: string): boolean {
  const query = new URLSearchParams(search)
  return query.get('fromQR') === 'true' || query.get('isCustomUrl') === 'true'
}

/** After a reload the address is left without its code. */
export const isShopPayment = (search: string, { paymentSingleQr }: RootState): boolean =>
  isOfCode(search) && paymentSingleQr.docType === qrDocTypes.FPS_QR
