/*
 * Lists the customer's insurance policies and opens the window of the one that is clicked. The
 * policies come from the store, and RequireData is told which data the page needs. With no
 * policies, a button leads to the insurance offers instead.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { NewProductButton } from '@/productPages/NewProductButton'
import { openListedProduct, useProductAddress } from '@/productPages/window/useProductAddress'
import { InsuranceMail } from '@/products/insurance/InsuranceMail'
import type { InsuranceContractRecord } from '@/products/productRecords'
import { ProductUpdater } from '@/products/refresh/ProductUpdater'
import { InsuranceContractTile } from '@/products/tiles/InsuranceContractTile'
import { RequireData } from '@/ui/data/RequireData'
import { type ItemProps, ListComponent } from '@/ui/list/ListComponent'
import { Page } from '@/ui/page/Page'

/**
 * Joins one policy with the bank's settings, which decide how many days before the end
 * prolongation is offered. Without those settings the tile gets undefined and offers none.
 */
function InsuranceContractItem({ item }: ItemProps<InsuranceContractRecord>) {
  const { insuranceProducts } = useSelector(selectData(dataIds.CONFIGS))
  return (
    <InsuranceContractTile
      item={item}
      titleLength={50}
      daysToProlongation={insuranceProducts?.daysToProlongation}
      // The "С" in this address is a Cyrillic letter.
      onClick={() => openListedProduct('/insuranceСontracts', entityTypes.INSURANCE_CONTRACT, item.id)}
    />
  )
}

/** The customer's policies. `?item=` opens the window of one of them. */
export function InsuranceContractsPage() {
  // Read outside RequireData, so the length below is taken even before the policies arrive. The
  // store must therefore hold a list here from the start.
  const data = useSelector(selectData(dataIds.INSURANCE_CONTRACT))
  // Called at the top of the page, as a hook must be, so it runs whether or not the list is
  // already shown.
  useProductAddress(entityTypes.INSURANCE_CONTRACT)
  return (
    <RequireData types={[dataIds.INSURANCE_CONTRACT]} processorType="account">
      <Page>
        <ListComponent
          items={{ data }}
          itemComponent={InsuranceContractItem}
          link={<ProductUpdater productType="INSURANCE_CONTRACT" />}
          textResource={{
            header: <Text k="insurance/contractListHeader" />,
            empty: <Text k="insurance/list/empty" />,
          }}
        />
        {data.length === 0 && <NewProductButton page="/insurance" text="insurance/listHeader" />}
        <p>
          <InsuranceMail />
        </p>
      </Page>
    </RequireData>
  )
}
