import { productNumberByType } from '@/i18n/numbers/productNumbers'
import type { Confirmation } from '../confirmationSlice'
import '../steps/steps.css'

/**
 * Whom the money goes to, where the customer signs. On a phone the document's details begin below the screen's edge,
 * and a link or a scanned code may have filled the form.
 */
export function PayeeLines({ confirmation: { params, response } }: { readonly confirmation: Confirmation }) {
  const { toId, phoneNumber, receiverName, toNumber, toType } = response?.model ?? {}
  // The heading shows a phone number itself.
  if (params?.type !== 'doc' || toId || phoneNumber || typeof toNumber !== 'string') return null
  const type = typeof toType === 'string' ? toType : undefined
  return (
    <div className="ryx-step__notes">
      {typeof receiverName === 'string' && <span>{receiverName}</span>}
      <span>{productNumberByType(toNumber, type)}</span>
    </div>
  )
}
