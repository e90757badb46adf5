/*
 * Shows the customer's deposits as one open list followed by folded groups and, where the settings
 * hide products softly, a folded list of the hidden ones. `DepositsPage` handles the address and
 * wraps the lists in the refresher and the data requirement; `DepositLists` then reads the store
 * and splits the visible deposits with `accountGroups`. The lists share one time stamp and one
 * refresh control, so which list carries that control depends on which of them are rendered.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { PfmAccountsModule } from '@/history/finance/PfmAccountsModule'
import { strEndLres } from '@/i18n/dates/durations'
import { Text } from '@/i18n/localize'
import { accountGroups } from '@/productPages/accountGroups'
import { NewProductButton } from '@/productPages/NewProductButton'
import { NoProducts } from '@/productPages/NoProducts'
import { openListedProduct, useProductAddress } from '@/productPages/window/useProductAddress'
import { hideTypeOf } from '@/products/offeredProducts'
import type { DepositRecord } from '@/products/productRecords'
import { depositSelectors } from '@/products/productSelectors'
import { ProductsRefresher, ProductUpdater } from '@/products/refresh/ProductUpdater'
import { ProductTile } from '@/products/tiles/ProductTile'
import { RequireData } from '@/ui/data/RequireData'
import { type ItemProps, ListComponent } from '@/ui/list/ListComponent'
import { Page } from '@/ui/page/Page'

const hiddenCounts = [
  'productVisibility/countDeposit/1',
  'productVisibility/countDeposit/2',
  'productVisibility/countDeposit/3',
] as const

const DepositListItem = ({ item }: ItemProps<DepositRecord>) => (
  <ProductTile item={item} onClick={() => openListedProduct('/deposits', entityTypes.DEPOSIT, item.id)} />
)

function DepositLists() {
  const { data, lastModified: timeStamp } = useSelector(depositSelectors.visibleDeposits)
  // Hidden deposits don't count towards `isEmpty`. If all deposits are hidden softly, the "not
  // found" text appears with the folded list of hidden ones below it.
  const hidden = useSelector(depositSelectors.hiddenDeposits).data
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const isNarrow = useIsNarrow()
  const { first, folded } = accountGroups(data, configs.depositInfo?.accountStates, 'deposits')
  // The open list is left out when it has no deposits but a folded group has some, otherwise "not
  // found" would stand above existing deposits. With nothing in either, it is rendered for the
  // sake of its `empty` text.
  const isEmpty = first.data.length === 0 && folded.length === 0
  // Goes to the open list if that is rendered, otherwise to the first folded group. With no open
  // deposits and two folded groups, the group at index 0 gets it and the other gets false.
  const updater = <ProductUpdater productType="deposits" />

  return (
    <Page>
      {(first.data.length > 0 || isEmpty) && (
        <ListComponent
          items={first}
          itemComponent={DepositListItem}
          link={updater}
          textResource={{ header: <Text k={first.header} />, timeStamp, empty: <NoProducts k="deposits/notFound" /> }}
        />
      )}
      {isEmpty && isNarrow && <NewProductButton page="/depositRequest" text="deposit/open/custom" />}
      <PfmAccountsModule productType="deposit" />
      {folded.map((group, index) => (
        <ListComponent
          key={group.header}
          items={group}
          itemComponent={DepositListItem}
          // One control refreshes all groups. A second one would have a countdown of its own.
          link={first.data.length === 0 && index === 0 && updater}
          textResource={{ header: <Text k={group.header} />, timeStamp }}
          folding
          folded
        />
      ))}
      {hideTypeOf(configs) === 'soft' && hidden.length > 0 && (
        <ListComponent
          items={{ data: hidden }}
          itemComponent={DepositListItem}
          textResource={{ header: strEndLres(hidden.length, hiddenCounts), timeStamp }}
          folding
          folded
        />
      )}
    </Page>
  )
}

/** The customer's deposits. `?item=` opens the window of one of them. */
export function DepositsPage() {
  // Called outside `RequireData`, so the address is handled whether or not the lists are rendered.
  useProductAddress(entityTypes.DEPOSIT)
  return (
    <ProductsRefresher productType="deposits">
      <RequireData types={[dataIds.DEPOSITS]} processorType="deposit">
        <DepositLists />
      </RequireData>
    </ProductsRefresher>
  )
}
