import type { Amount } from '@/core/money'
import type { RootState } from '@/core/store/state'
import type { Texts } from '@/documents/documentRecords'

/** What the bank and the Faster Payments System know about a shop's code. */
export interface ShopCode
  extends Texts<
    | 'qrType'
    | 'qrCode'
    | 'dataStoreId'
    | 'recipientName'
    | 'toLegalName'
    | 'toLegalId'
    | 'toCurrencyIsoCode'
    | 'inn'
    | 'description'
    | 'subscriptionPurpose'
    | 'subscriptionServiceId'
    | 'redirectUrl'
  > {
  readonly amount?: Amount
}

/** The system's values replace the bank's, except for the address that leads back to the shop. */
export function shopCodeOf({ paymentSingleQr }: RootState): ShopCode {
  const doc: ShopCode = paymentSingleQr.doc ?? {}
  const external: ShopCode = paymentSingleQr.fpsData ?? {}
  return {
    ...doc,
    ...external,
    amount: external.amount || doc.amount,
    redirectUrl: doc.redirectUrl || external.redirectUrl,
  }
}
