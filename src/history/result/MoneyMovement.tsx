import { findProductById } from '@/documents/lookups'
import type { OperationDocument } from '@/documents/operationRecords'
import { Text } from '@/i18n/localize'
import { phone } from '@/i18n/numbers/phones'
import { productNumberByType, shortCardNumber } from '@/i18n/numbers/productNumbers'
import { getProductTitle } from '@/products/helpers/productTexts'
import type { ProductRecord } from '@/products/productRecords'
import { InfoPad } from '@/ui/details/InfoPad'

/** "МИР •• 4417" */
const nameOf = (product: ProductRecord) =>
  [getProductTitle(product), shortCardNumber(product)].filter(Boolean).join(' ')

/** The bank names the kind of an account only for some payments. */
const numberOf = (number: string, type = /^\d{20}$/.test(number) ? 'account' : undefined) =>
  productNumberByType(number, type)

/** The source and the target of a payment. */
export function MoneyMovement({ operation }: { readonly operation: Partial<OperationDocument> }) {
  const {
    fromId,
    fromNumber,
    fromType,
    toId,
    toNumber,
    toType,
    toBranchName,
    phoneNumber,
    receiverName,
    recipientName,
  } = operation
  const product = findProductById(fromId)
  // A card of another bank is none of the customer's products.
  const source = product ? nameOf(product) : fromNumber && numberOf(fromNumber, fromType)
  const target = findProductById(toId)
  const number = toNumber ? numberOf(toNumber, toType) : phoneNumber && phone(phoneNumber)
  const name = receiverName ?? recipientName
  const receiver = target ? nameOf(target) : (name ?? number)
  if (!source && !receiver) return null
  return (
    <section className="ryx-signed">
      <ul>
        {source && <InfoPad item={{ name: <Text k="history/operationInfo/source" />, value: source }} />}
        {receiver && (
          <InfoPad
            item={{
              name: <Text k="history/operationInfo/sourceTo" />,
              value: receiver,
              description: target ? undefined : [name && number, toBranchName].filter(Boolean).join(', '),
            }}
          />
        )}
      </ul>
    </section>
  )
}
