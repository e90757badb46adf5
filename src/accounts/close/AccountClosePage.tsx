import { Text } from '@/i18n/localize'
import type { ProductProps } from '@/productPages/productKinds'
import type { AccountRecord } from '@/products/productRecords'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { AccountCloseForm } from './AccountCloseForm'

export const AccountClosePage = ({ product }: ProductProps<AccountRecord>) => (
  <HeaderBlock header={<Text k="accounts/close" />}>
    <AccountCloseForm account={product} formKey={product.id} />
  </HeaderBlock>
)
