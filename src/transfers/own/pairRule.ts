import type { TextKey } from '@/i18n/dictionary'
import { isCard } from '@/products/helpers/kinds'
import type { AccountRecord, CardRecord, DepositRecord } from '@/products/productRecords'

/** A product that holds the customer's own money. */
export type OwnProduct = AccountRecord | CardRecord | DepositRecord

const hasCard = (product: OwnProduct, { id }: OwnProduct): boolean =>
  'cards' in product && product.cards?.some(card => card.id === id) === true

/** Why a transfer between the products isn't possible. Undefined if it is, or while one of them isn't chosen. */
export function faultOfPair(source: OwnProduct | undefined, target: OwnProduct | undefined): TextKey | undefined {
  if (!source || !target) return undefined
  if (source.id === target.id) return 'payments/myself/mustNotmatch'
  if (isCard(source) && !isCard(target) && hasCard(target, source)) {
    return 'payments/myself/fromAttachedCardToAccountUnavailable'
  }
  if (!isCard(source) && isCard(target) && hasCard(source, target)) {
    return 'payments/myself/fromAccountToAttachedCardUnavailable'
  }
  const gives = source.actions
  const takes = target.actions
  const isAllowed =
    source.currencyIsoCode === target.currencyIsoCode
      ? gives?.canAccountTransferFrom && takes?.canAccountTransferTo
      : gives?.canAccountTransferConvFrom && takes?.canAccountTransferConvTo
  return isAllowed ? undefined : 'payments/myself/targetOrSourceInvalid'
}
