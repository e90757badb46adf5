/*
 * Shows the customer's accounts in groups, with one refresh control for the page.
 * `AccountsListPage` asks for the data and follows the address; `AccountLists` reads the visible
 * and hidden accounts from the store and splits the visible ones by `accountGroups` into a first
 * list and folded ones. Hidden accounts get a folded list of their own if the bank's settings
 * allow it. A click on a row opens the account through the address.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { useSelector } from '@/core/store/hooks'
import { PfmAccountsModule } from '@/history/finance/PfmAccountsModule'
import { strEndLres } from '@/i18n/dates/durations'
import { Text } from '@/i18n/localize'
import { accountGroups } from '@/productPages/accountGroups'
import { NewProductButton } from '@/productPages/NewProductButton'
import { NoProducts } from '@/productPages/NoProducts'
import { SectionMenuLink } from '@/productPages/SectionMenuLink'
import { openListedProduct, useProductAddress } from '@/productPages/window/useProductAddress'
import { accountSelectors } from '@/products/accountSelectors'
import { hideTypeOf } from '@/products/offeredProducts'
import type { AccountRecord } from '@/products/productRecords'
import { ProductsRefresher, ProductUpdater } from '@/products/refresh/ProductUpdater'
import { ProductTile } from '@/products/tiles/ProductTile'
import { RequireData } from '@/ui/data/RequireData'
import { usePageData } from '@/ui/data/useData'
import { type ItemProps, ListComponent } from '@/ui/list/ListComponent'
import { Page } from '@/ui/page/Page'

const hiddenCounts = [
  'productVisibility/countAccount/1',
  'productVisibility/countAccount/2',
  'productVisibility/countAccount/3',
] as const

/**
 * The entity type must match the one that `AccountsListPage` gives to `useProductAddress`.
 */
const AccountListRow = ({ item }: ItemProps<AccountRecord>) => (
  <ProductTile item={item} onClick={() => openListedProduct('/accounts', entityTypes.ACCOUNT, item.id)} />
)

function AccountLists() {
  const { data, lastModified: timeStamp } = useSelector(accountSelectors.visibleAccountsSelector)
  const hidden = useSelector(accountSelectors.hiddenAccountsSelector).data
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // Only visible accounts are grouped. The configured account states decide which of them go to
  // the first list and which are folded.
  const { first, folded } = accountGroups(data, configs.accountInfo?.accountStates)
  // Hidden accounts don't count here: a customer who has only those sees the empty text and the
  // button for a new account, with the hidden list below if it is shown.
  const isEmpty = first.data.length === 0 && folded.length === 0
  // Placed once in each case. It goes to the first list if that has accounts or if there are none
  // at all, and otherwise to the first folded group. With 0 accounts in `first` and 2 folded
  // groups, the group at index 0 gets it.
  const updater = <ProductUpdater productType="accounts" />

  return (
    <Page>
      {(first.data.length > 0 || isEmpty) && (
        <ListComponent
          items={first}
          itemComponent={AccountListRow}
          link={updater}
          textResource={{ header: <Text k={first.header} />, timeStamp, empty: <NoProducts k="accounts/notFound" /> }}
        />
      )}
      {isEmpty && <NewProductButton page="/accountRequest" text="accounts/open/open" />}
      <SectionMenuLink text="accounts/accountsTransactions" />
      {hideTypeOf(configs) === 'soft' && hidden.length > 0 && (
        <ListComponent
          items={{ data: hidden }}
          itemComponent={AccountListRow}
          textResource={{ header: strEndLres(hidden.length, hiddenCounts), timeStamp }}
          folding
          folded
        />
      )}
      {folded.map((group, index) => (
        <ListComponent
          key={group.header}
          items={group}
          itemComponent={AccountListRow}
          // One control refreshes all groups. A second one would have a countdown of its own.
          link={first.data.length === 0 && index === 0 && updater}
          textResource={{ header: <Text k={group.header} />, timeStamp }}
          folding
          folded
        />
      ))}
      <PfmAccountsModule productType="account" />
    </Page>
  )
}

/** The customer's accounts. `?item=` opens the window of one of them. */
export function AccountsListPage() {
  // Hidden accounts aren't among the types that `RequireData` waits for, so the page can show the
  // visible ones before they arrive. Until then the hidden list is simply left out.
  usePageData([dataIds.ACCOUNTS_HIDDEN])
  useProductAddress(entityTypes.ACCOUNT)
  return (
    <ProductsRefresher productType="accounts">
      <RequireData types={[dataIds.ACCOUNTS]} processorType="account">
        <AccountLists />
      </RequireData>
    </ProductsRefresher>
  )
}
