import { createSelector } from '@/core/store/createSelector'
import { ProductPhonePage } from '@/productPages/phone/ProductPhonePage'
import { creditSelectors } from '@/products/productSelectors'
import { CreditOffers } from '../list/CreditOffers'
import { CreditActionsSheet } from './CreditActionsSheet'
import { phoneCredits } from './CreditsMobileSlider'

/**
 * The page of a hidden credit opens by its address. Hidden credits come last, so that none is chosen by default.
 */
const allCredits = {
  ...phoneCredits,
  list: createSelector([creditSelectors.visibleCredits, creditSelectors.hiddenCredits], (visible, hidden) => ({
    ...visible,
    data: [...visible.data, ...hidden.data],
  })),
}

export const CreditsMobilePage = () => (
  <ProductPhonePage
    kind={allCredits}
    actions={CreditActionsSheet}
    emptyText="credits/noOperations"
    noneText="credits/notFound"
    offers={<CreditOffers />}
  />
)
