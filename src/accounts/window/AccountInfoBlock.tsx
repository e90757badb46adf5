/*
 * Fills the shared summary with an account's heading, balance label, marks and three rows.
 */
import type { ProductProps } from '@/productPages/productKinds'
import { AccountMarks, periodOf } from '@/productPages/window/AccountMarks'
import { ProductSummary } from '@/productPages/window/ProductSummary'
import { getProductNumber } from '@/products/helpers/productTexts'
import type { AccountRecord } from '@/products/productRecords'

export function AccountInfoBlock({ product }: ProductProps<AccountRecord>) {
  // An account without a type gives its row an undefined value, and the optional access keeps that
  // case from throwing.
  return (
    <ProductSummary
      product={product}
      heading="accounts/accountInfo"
      balanceLabel="accounts/balance"
      marks={<AccountMarks product={product} />}
      rows={[
        ['accounts/number', getProductNumber(product)],
        ['accounts/type', product.accountType?.fullName],
        ['accounts/from', periodOf(product)],
      ]}
    />
  )
}
