import { HistoryItemId } from '@/documents/rows'
import { productNumberByType } from '@/i18n/numbers/productNumbers'
import type { Confirmation } from '../confirmationSlice'
import '../steps/steps.css'

const isText = (value: unknown): value is string => typeof value === 'string'

/** For a document that doesn't name the type, as the payment of a credit. */
const guessType = (number: string) => (/^\d{20}$/.test(number) ? 'account' : undefined)

interface PayeeLinesProps {
  readonly confirmation: Confirmation
  /** Names an own product, too: no details follow that would. */
  readonly withOwn?: boolean
}

/**
 * Whom the money goes to, where the customer signs. On a phone the document's details begin below the screen's edge,
 * and a link or a scanned code may have filled the form.
 */
export function PayeeLines({ confirmation: { params, response, reqs }, withOwn = false }: PayeeLinesProps) {
  const { to, phoneNumber, receiverName, recipientName, toName, toNumber, toType } = response?.model ?? {}
  // The heading shows a phone number itself.
  if (params?.type !== 'doc' || phoneNumber) return null
  // `to` is the customer's own product, which its row calls by its title.
  const own = withOwn ? reqs?.find(({ id }) => id === HistoryItemId.TARGET) : undefined
  const payee = to ? own?.info : [receiverName, recipientName, toName].filter(isText).find(Boolean)
  // A shop has a name only.
  const number = to ? own?.number : toNumber
  const account = isText(number) && productNumberByType(number, isText(toType) ? toType : guessType(number))
  if (!payee && !account) return null
  return (
    <div className="ryx-step__notes">
      {payee && <span>{payee}</span>}
      {account && <span>{account}</span>}
    </div>
  )
}
