/*
 * Shows the closing form under a header for the product it is given, with the values in a section
 * named by the product's bare id.
 */
import { Text } from '@/i18n/localize'
import type { ProductProps } from '@/productPages/productKinds'
import type { AccountRecord } from '@/products/productRecords'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { AccountCloseForm } from './AccountCloseForm'
import { accountCloseForm } from './accountCloseSlice'

export const AccountClosePage = ({ product }: ProductProps<AccountRecord>) => (
  <HeaderBlock header={<Text k="accounts/close" />}>
    <AccountCloseForm account={product} form={accountCloseForm.of(product.id)} />
  </HeaderBlock>
)
