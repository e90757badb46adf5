import { productNumberByType } from '@/i18n/numbers/productNumbers'
import type { Confirmation } from '../confirmationSlice'
import '../steps/steps.css'

/**
 * Whom the money goes to, where the customer signs. On a phone the document's details begin below the screen's edge,
 * and a link or a scanned code may have filled the form.
 */
export function PayeeLines({ confirmation: { params, response } }: { readonly confirmation: Confirmation }) {
  const { to, phoneNumber, receiverName, recipientName, toName, toNumber, toType } = response?.model ?? {}
  // The heading shows a phone number itself, and `to` is the customer's own product.
  if (params?.type !== 'doc' || to || phoneNumber) return null
  const name = [receiverName, recipientName, toName].find(Boolean)
  const type = typeof toType === 'string' ? toType : undefined
  // A shop has a name only.
  const number = typeof toNumber === 'string' && productNumberByType(toNumber, type)
  if (!name && !number) return null
  return (
    <div className="ryx-step__notes">
      {typeof name === 'string' && <span>{name}</span>}
      {number && <span>{number}</span>}
    </div>
  )
}
