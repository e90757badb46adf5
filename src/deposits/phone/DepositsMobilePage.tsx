import { ProductPhonePage } from '@/productPages/phone/ProductPhonePage'
import { DepositActionsSheet } from './DepositActionsSheet'
import { phoneDeposits } from './DepositsMobileSlider'

export const DepositsMobilePage = () => (
  <ProductPhonePage kind={phoneDeposits} actions={DepositActionsSheet} emptyText="deposits/noOperations" />
)
