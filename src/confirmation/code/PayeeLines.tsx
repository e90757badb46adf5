import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { findByIdOrExtId, findProductById, findProductByNumber, firstEntered } from '@/documents/lookups'
import { phone } from '@/i18n/numbers/phones'
import { groupedNumber } from '@/i18n/numbers/productNumbers'
import { localizeText } from '@/i18n/translate'
import { fpsBanksSelector } from '@/products/banks/fpsBanks'
import { titleWithNumber } from '@/products/helpers/productTexts'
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
  return product && titleWithNumber(product)
}

/** Who gets the money, and for what. The title often says one or both itself. */
function providerLines({ params, response }: Confirmation) {
  const model = response?.model ?? {}
  const title = isText(params?.title) ? params.title : ''
  const names = [model.receiverName, model.serviceName].filter(isText).filter(name => !title.includes(name))
  return [...new Set(names), firstEntered(model)]
}

/** The customer's own account in another bank: only the bank tells it from the others. */
function otherBankLines({ bankRecipientId, toBranchName, phoneNumber }: DocumentModel) {
  const bank = isText(bankRecipientId) && findByIdOrExtId(bankRecipientId, fpsBanksSelector(getState()))
  return [bank ? bank.name : toBranchName, phone(phoneNumber)]
}

/** A recipient of the customer's trust. A card has no name. */
const trustedLines = ({ name, number, docTypeOperation }: DocumentModel) => [
  name,
  isText(number) && (docTypeOperation === 'transferPhone' ? phone(number) : groupedNumber(number)),
]

/** The product that is closed, and the one that gets what is left on it. */
function closingLines(model: DocumentModel) {
  const heir = findProductById(textIn(model, ['toProductId']))
  return [ownProductIn(model), heir && `${localizeText('common/transferRestTo')}: ${titleWithNumber(heir)}`]
}

function payeeLines(confirmation: Confirmation) {
  const { params, response: { model = {} } = {} } = confirmation
  switch (params?.operationId) {
    case DocType.service:
      return providerLines(confirmation)
    case DocType.trustedRecipient:
      return trustedLines(model)
    case DocType.Me2MePullDebit:
      return otherBankLines(model)
    case DocType.accountCloseType:
    case DocType.depositCloseType:
      return closingLines(model)
  }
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
