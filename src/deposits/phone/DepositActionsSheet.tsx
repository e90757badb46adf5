/*
 * Shows the tiles for one deposit on a phone, with its facts, renaming and a way to the closing
 * page.
 */
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { AccountTiles } from '@/productPages/phone/AccountTiles'
import type { ProductProps } from '@/productPages/productKinds'
import type { DepositRecord } from '@/products/productRecords'
import { DepositFacts } from '../window/DepositDetailsBlock'

export function DepositActionsSheet({ product }: ProductProps<DepositRecord>) {
  // Without closeDepositService no closing page is passed on. Whether this particular deposit can
  // be closed is not examined here.
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  return (
    <AccountTiles
      product={product}
      details={<DepositFacts product={product} />}
      closePage={services.closeDepositService ? addressOf('/closeDeposit', { item: product.id }) : undefined}
      canRename
    />
  )
}
