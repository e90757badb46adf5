/*
 * Lists the facts of one account as rows of a label and a value. The bare rows are used in the
 * phone's action sheet, and the details page wraps the same rows in a header, so both places show
 * the same facts.
 */
import { serverDate } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencyName } from '@/i18n/money/currencies'
import { FactRows } from '@/productPages/FactRows'
import type { ProductProps } from '@/productPages/productKinds'
import { getStatus } from '@/products/helpers/productStatus'
import { getProductNumber, getProductTitle } from '@/products/helpers/productTexts'
import type { AccountRecord } from '@/products/productRecords'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'

export function AccountDetailsInfo({ product }: ProductProps<AccountRecord>) {
  const { accountType, currencyIsoCode: currencyIso, createDate, closeDate, rest } = product
  // The balance is compared with undefined because 0 is a real balance: a plain truth test would
  // lose it. A missing balance gives false in place of a text, and a missing account type gives
  // undefined. The const assertion keeps each row a pair of key and value.
  const rows = [
    ['accounts/accountName', getProductTitle(product)],
    ['accounts/number', getProductNumber(product)],
    ['accounts/type', accountType?.fullName],
    ['accounts/currencyName', currencyName(currencyIso)],
    ['accounts/accountStatus', getStatus(product)],
    ['accounts/createDate', serverDate(createDate)],
    ['accounts/closeDate', serverDate(closeDate)],
    ['accounts/balance', rest !== undefined && getFormattedAmount(rest, { currencyIso })],
  ] as const
  return <FactRows rows={rows} />
}

export const AccountDetailsPage = ({ product }: ProductProps<AccountRecord>) => (
  <HeaderBlock header={<Text k="accounts/detailedInfo" />}>
    <AccountDetailsInfo product={product} />
  </HeaderBlock>
)
