/*
 * Joins the shared phone page for products with the accounts' own description, action sheet and
 * texts, and offers a button that leads to the account request.
 */
import { NewProductButton } from '@/productPages/NewProductButton'
import { ProductPhonePage } from '@/productPages/phone/ProductPhonePage'
import { AccountActionsSheet } from './AccountActionsSheet'
import { phoneAccounts } from './AccountsMobileSlider'

export const AccountsMobilePage = () => (
  <ProductPhonePage
    kind={phoneAccounts}
    actions={AccountActionsSheet}
    emptyText="accounts/noOperations"
    noneText="accounts/notFound"
    offers={<NewProductButton page="/accountRequest" text="accounts/open/open" />}
  />
)
