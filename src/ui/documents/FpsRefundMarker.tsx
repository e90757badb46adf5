import { ReverseIcon } from '@/icons/controls/ReverseIcon'

interface Operation {
  readonly type?: string
  readonly linkedDocId?: string
  readonly hasPaymentReturns?: boolean
}

/** Marks an operation of the Faster Payments System whose money went back. */
export function FpsRefundMarker({ operation }: { readonly operation: Operation }) {
  const { type, linkedDocId, hasPaymentReturns } = operation
  const isRefunded = (type === 'FPS_INCOMING' && linkedDocId) || (type === 'FPS_QR' && hasPaymentReturns)
  return isRefunded ? <ReverseIcon width={20} height={24} /> : null
}
