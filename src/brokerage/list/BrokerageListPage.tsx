/*
 * Lists the customer's brokerage accounts in groups and serves two addresses with the same page.
 * The two exported pages differ in the kind of window that the address opens and in whether
 * stopped accounts start folded. `BrokerageListPage` sets up refreshing and waits for the
 * accounts, and `AccountLists` then groups and draws them.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { accountGroups } from '@/productPages/accountGroups'
import { NoProducts } from '@/productPages/NoProducts'
import { useProductAddress } from '@/productPages/window/useProductAddress'
import { brokerageSelectors } from '@/products/productSelectors'
import { ProductsRefresher, ProductUpdater } from '@/products/refresh/ProductUpdater'
import { RequireData } from '@/ui/data/RequireData'
import { ListComponent } from '@/ui/list/ListComponent'
import { Page } from '@/ui/page/Page'
import { BrokerageAccountItem } from './BrokerageAccountItem'

interface BrokerageListPageProps {
  /** The type of the window that `?item=` opens. */
  readonly kind: EntityType
  /** Blocked and closed accounts are folded at first. */
  readonly foldsStopped?: boolean
}

function AccountLists({ foldsStopped = false }: Pick<BrokerageListPageProps, 'foldsStopped'>) {
  // One time stamp for the whole selection, so each group shows the same time of reading.
  const { data, lastModified: timeStamp } = useSelector(brokerageSelectors.brokerageAccounts)
  const { brokerageAccountInfo } = useSelector(selectData(dataIds.CONFIGS))
  // Groups follow the states named in the configs. An account in a state that the configs don't
  // name is in no group and isn't listed.
  const { first, folded } = accountGroups(
    data,
    brokerageAccountInfo?.states,
    'accounts',
    'brokerageServices/listHeader',
  )
  // An empty first group is left out if others exist, so a customer with only closed accounts sees
  // those and no empty text. With no groups at all the first one stays, to show that text. The
  // refresh control goes by index, so it moves to whichever group leads.
  const groups = first.data.length > 0 || folded.length === 0 ? [first, ...folded] : folded
  const empty = <NoProducts k="brokerageServices/notFound" />
  return (
    <Page>
      {groups.map((group, index) => (
        <ListComponent
          key={group.header}
          items={group}
          itemComponent={BrokerageAccountItem}
          // One control refreshes all groups. A second one would have a countdown of its own.
          link={index === 0 && <ProductUpdater productType="brokerageAccounts" />}
          textResource={{ header: <Text k={group.header} />, timeStamp, empty }}
          folding={foldsStopped && group !== first}
          folded
        />
      ))}
    </Page>
  )
}

/**
 * `kind` is needed just for the address; the remaining props go on to the lists unchanged.
 */
function BrokerageListPage({ kind, ...lists }: BrokerageListPageProps) {
  // Called outside `RequireData`, so the address is handled even while the accounts are still
  // loading.
  useProductAddress(kind, { withPage: true })
  return (
    <ProductsRefresher productType="brokerageAccounts">
      <RequireData types={[dataIds.BROKERAGEACCOUNTS]} processorType="account">
        <AccountLists {...lists} />
      </RequireData>
    </ProductsRefresher>
  )
}

export const BrokerageAccountsPage = () => <BrokerageListPage kind={entityTypes.BROKERAGEACCOUNT} />

export const BrokerageStockPage = () => <BrokerageListPage kind={entityTypes.BROKERAGESTOCK} foldsStopped />
