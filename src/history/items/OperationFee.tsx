/*
 * Shows the fee that `feeOf` finds, with its caption, and renders nothing when there is no exact
 * fee or no money moved.
 */
import type { OperationDocument } from '@/documents/operationRecords'
import { Text } from '@/i18n/localize'
import { MoneySum } from '@/ui/money/MoneySum'
import { feeOf } from './operationSum'

export function OperationFee({ operation }: { readonly operation: Partial<OperationDocument> }) {
  const fee = feeOf(operation)
  return (
    fee && (
      <>
        <Text k="custom/common/commission" />
        <MoneySum {...fee} withCoins noZeros />
      </>
    )
  )
}
