import { findProductById } from '@/documents/lookups'
import type { OperationDocument } from '@/documents/operationRecords'
import { Text } from '@/i18n/localize'
import { productNumberByType, shortCardNumber } from '@/i18n/numbers/productNumbers'
import { getProductTitle } from '@/products/helpers/productTexts'
import type { ProductRecord } from '@/products/productRecords'
import { InfoPad } from '@/ui/details/InfoPad'

/** "МИР •• 4417" */
const nameOf = (product: ProductRecord) =>
  [getProductTitle(product), shortCardNumber(product)].filter(Boolean).join(' ')

/** From where to where the money went. */
export function MoneyMovement({ operation }: { readonly operation: Partial<OperationDocument> }) {
  const { fromId, toId, toNumber, toType, toBranchName, receiverName } = operation
  const source = findProductById(fromId)
  const target = findProductById(toId)
  const number = toNumber ? productNumberByType(toNumber, toType) : undefined
  if (!source && !target && !number) return null
  return (
    <section className="ryx-signed">
      <ul>
        {source && <InfoPad item={{ name: <Text k="history/operationInfo/source" />, value: nameOf(source) }} />}
        {(target || number) && (
          <InfoPad
            item={{
              name: <Text k="history/operationInfo/sourceTo" />,
              value: target ? nameOf(target) : (receiverName ?? number),
              description: target ? undefined : [receiverName && number, toBranchName].filter(Boolean).join(', '),
            }}
          />
        )}
      </ul>
    </section>
  )
}
