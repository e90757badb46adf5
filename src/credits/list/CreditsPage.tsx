/*
 * Shows the customer's credits as tiles, followed by the offers of new ones, the finance module
 * and, under one setting, a folded list of the hidden credits. CreditsPage handles the address and
 * wraps the lists in the refresher and the data guard, and CreditLists reads the credits from the
 * store. Both lists draw their items with the same tile, whose click opens the credit by its id.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { useSelector } from '@/core/store/hooks'
import { PfmAccountsModule } from '@/history/finance/PfmAccountsModule'
import { strEndLres } from '@/i18n/dates/durations'
import { Text } from '@/i18n/localize'
import { NoProducts } from '@/productPages/NoProducts'
import { openListedProduct, useProductAddress } from '@/productPages/window/useProductAddress'
import { hideTypeOf } from '@/products/offeredProducts'
import type { CreditRecord } from '@/products/productRecords'
import { creditSelectors } from '@/products/productSelectors'
import { ProductsRefresher, ProductUpdater } from '@/products/refresh/ProductUpdater'
import { ProductTile } from '@/products/tiles/ProductTile'
import { RequireData } from '@/ui/data/RequireData'
import type { ItemProps } from '@/ui/list/ListComponent'
import { ListComponent } from '@/ui/list/ListComponent'
import { Page } from '@/ui/page/Page'
import { CreditOffers } from './CreditOffers'

const hiddenCounts = [
  'productVisibility/countCredit/1',
  'productVisibility/countCredit/2',
  'productVisibility/countCredit/3',
] as const

/**
 * Declared outside CreditLists so that its identity is stable. A component made during the render
 * would be a new type each time, and React would mount all tiles again.
 */
const CreditListItem = ({ item }: ItemProps<CreditRecord>) => (
  <ProductTile item={item} onClick={() => openListedProduct('/credits', entityTypes.CREDIT, item.id)} />
)

function CreditLists() {
  // This one time stamp is shown on both lists; from the hidden credits only the data is taken.
  const { data, lastModified: timeStamp } = useSelector(creditSelectors.visibleCredits)
  const hidden = useSelector(creditSelectors.hiddenCredits).data
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // The hidden credits get a list of their own only if the type of hiding is 'soft' and there is
  // at least one, so no heading with a count of 0 appears. That list starts folded.
  return (
    <Page>
      <ListComponent
        items={{ data }}
        itemComponent={CreditListItem}
        link={<ProductUpdater productType="credits" />}
        textResource={{
          header: <Text k="credits/listHeader" />,
          timeStamp,
          empty: <NoProducts k="credits/notFound" />,
        }}
      />
      <CreditOffers />
      <PfmAccountsModule productType="credit" />
      {hideTypeOf(configs) === 'soft' && hidden.length > 0 && (
        <ListComponent
          items={{ data: hidden }}
          itemComponent={CreditListItem}
          textResource={{ header: strEndLres(hidden.length, hiddenCounts), timeStamp }}
          folding
          folded
        />
      )}
    </Page>
  )
}

/** The customer's credits. `?item=` opens the window of one of them, and `page` a page in it. */
export function CreditsPage() {
  // The hook is called above RequireData, so it does not depend on whether CreditLists is being
  // rendered.
  useProductAddress(entityTypes.CREDIT, { withPage: true })
  return (
    <ProductsRefresher productType="credits">
      <RequireData types={[dataIds.CREDITS]} processorType="credit">
        <CreditLists />
      </RequireData>
    </ProductsRefresher>
  )
}
