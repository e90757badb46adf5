import { createSelector } from '@/core/store/createSelector'
import { ProductPhonePage } from '@/productPages/phone/ProductPhonePage'
import { creditSelectors } from '@/products/productSelectors'
import { CreditActionsSheet } from './CreditActionsSheet'
import { phoneCredits } from './CreditsMobileSlider'

/** A hidden credit has no slide, but its page opens by address. It comes last, so as not to be chosen by itself. */
const allCredits = {
  ...phoneCredits,
  list: createSelector([creditSelectors.visibleCredits, creditSelectors.hiddenCredits], (visible, hidden) => ({
    ...visible,
    data: [...visible.data, ...hidden.data],
  })),
}

export const CreditsMobilePage = () => (
  <ProductPhonePage kind={allCredits} actions={CreditActionsSheet} emptyText="credits/noOperations" />
)
