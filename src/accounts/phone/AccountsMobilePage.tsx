import { ProductPhonePage } from '@/productPages/phone/ProductPhonePage'
import { AccountActionsSheet } from './AccountActionsSheet'
import { phoneAccounts } from './AccountsMobileSlider'

export const AccountsMobilePage = () => (
  <ProductPhonePage kind={phoneAccounts} actions={AccountActionsSheet} emptyText="accounts/noOperations" />
)
