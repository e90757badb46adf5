import { dataIds } from '@/core/data/dataIds'
import { createSelector } from '@/core/store/createSelector'
import { useSelector } from '@/core/store/hooks'
import { NoProducts } from '@/productPages/NoProducts'
import { ProductPhonePage } from '@/productPages/phone/ProductPhonePage'
import { creditSelectors } from '@/products/productSelectors'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { CreditOffers } from '../list/CreditOffers'
import { CreditActionsSheet } from './CreditActionsSheet'
import { phoneCredits } from './CreditsMobileSlider'

/**
 * A hidden credit has no slide, but its page opens by its address. Hidden credits come last, so that none is chosen by
 * default.
 */
const allCredits = {
  ...phoneCredits,
  list: createSelector([creditSelectors.visibleCredits, creditSelectors.hiddenCredits], (visible, hidden) => ({
    ...visible,
    data: [...visible.data, ...hidden.data],
  })),
}

function CreditPages() {
  const { data } = useSelector(allCredits.list)
  if (data.length > 0)
    return <ProductPhonePage kind={allCredits} actions={CreditActionsSheet} emptyText="credits/noOperations" />
  return (
    <Page>
      <InfoText>
        <NoProducts k="credits/notFound" />
      </InfoText>
      <CreditOffers />
    </Page>
  )
}

export const CreditsMobilePage = () => (
  <RequireData types={[dataIds.CREDITS]}>
    <CreditPages />
  </RequireData>
)
