import { qrDocTypes } from '@/core/serverValues'
import type { RootState } from '@/core/store/state'

/** Whether the page was opened by a scanned code or by a link. */
export function isOfCode(search: string): boolean {
  const query = new URLSearchParams(search)
  return query.get('fromQR') === 'true' || query.get('isCustomUrl') === 'true'
}

/** The stored code is checked too, since a reload keeps the address and loses the code. */
export const isShopPayment = (search: string, { paymentSingleQr }: RootState): boolean =>
  isOfCode(search) && paymentSingleQr.docType === qrDocTypes.FPS_QR
