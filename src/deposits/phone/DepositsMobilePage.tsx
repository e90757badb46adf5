/*
 * Sets up the shared phone page for deposits: their list, the sheet of actions, the texts for
 * empty cases and a button that leads to opening a new one.
 */
import { NewProductButton } from '@/productPages/NewProductButton'
import { ProductPhonePage } from '@/productPages/phone/ProductPhonePage'
import { DepositActionsSheet } from './DepositActionsSheet'
import { phoneDeposits } from './DepositsMobileSlider'

export const DepositsMobilePage = () => (
  <ProductPhonePage
    kind={phoneDeposits}
    actions={DepositActionsSheet}
    emptyText="deposits/noOperations"
    noneText="deposits/notFound"
    offers={<NewProductButton page="/depositRequest" text="deposit/open/custom" />}
  />
)
