import { DocType } from '@/documents/documentTypes'
import { findProductById, findProductByNumber, firstEntered } from '@/documents/lookups'
import { phone } from '@/i18n/numbers/phones'
import { groupedNumber } from '@/i18n/numbers/productNumbers'
import { endOfNumber, getProductTitle } from '@/products/helpers/productTexts'
import type { Confirmation } from '../confirmationSlice'
import type { DocumentModel } from '../records'
import { isFpsPayment, RecipientBank } from './phoneTransferLines'
import './PayeeLines.css'

/** Documents name the one who gets the money, or the service that is ordered, in one of these fields. */
const receiverFields = ['receiverName', 'recipientName', 'toName', 'toTspName', 'serviceName']
/** Requests name the customer's product that they are about in one of these. */
const productFields = ['creditId', 'cardId', 'depositId', 'inquiryProductId', 'productId']

const isText = (value: unknown): value is string => typeof value === 'string' && value !== ''
const textIn = (model: DocumentModel, fields: readonly string[]) => fields.map(field => model[field]).find(isText)

/** "Вклад «Копилка» •• 1520" */
function ownProductIn(model: DocumentModel): string | undefined {
  const product =
    findProductById(model.to ?? textIn(model, productFields)) ?? findProductByNumber(textIn(model, ['accountNumber']))
  return product && `${getProductTitle(product)} ${endOfNumber(product)}`
}

/** The title names the provider itself, unless it is about a plan. */
function providerLines({ params, response }: Confirmation) {
  const model = response?.model ?? {}
  const { serviceName } = model
  const isNamed = isText(params?.title) && isText(serviceName) && params.title.includes(serviceName)
  return [!isNamed && serviceName, firstEntered(model)]
}

function payeeLines(confirmation: Confirmation) {
  const { params, response: { model = {} } = {} } = confirmation
  if (params?.operationId === DocType.service) return providerLines(confirmation)
  if (params?.operationId === DocType.trustedRecipient) return [model.name]
  const { to, toNumber, toType, phoneNumber } = model
  const own = ownProductIn(model)
  const receiver = textIn(model, receiverFields)
  const number = isText(toNumber) && groupedNumber(toNumber, isText(toType) ? toType : undefined)
  return [to ? (own ?? receiver) : (receiver ?? own), phoneNumber ? phone(phoneNumber) : !own && number]
}

/**
 * Whom the money goes to, or which product a request is about, where the customer signs. On a phone the document's
 * details begin below the screen's edge, and a link or a scanned code may have filled the form.
 */
export function PayeeLines({ confirmation }: { readonly confirmation: Confirmation }) {
  const { params, response } = confirmation
  const lines = payeeLines(confirmation).filter(isText)
  if (params?.type !== 'doc' || lines.length === 0) return null
  return (
    <div className="ryx-payee">
      {lines.map(line => (
        <p key={line}>{line}</p>
      ))}
      {isFpsPayment(params) && <RecipientBank bankId={response?.model?.bankRecipientId} />}
    </div>
  )
}
