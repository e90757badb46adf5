/*
 * Fills the shared account tiles with what belongs to one account: its details, the address of the
 * page that closes it and the permission to rename it.
 */
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { AccountTiles } from '@/productPages/phone/AccountTiles'
import type { ProductProps } from '@/productPages/productKinds'
import type { AccountRecord } from '@/products/productRecords'
import { AccountDetailsInfo } from '../window/AccountDetailsInfo'

export function AccountActionsSheet({ product }: ProductProps<AccountRecord>) {
  // Renaming depends on the user's services; a missing accountAliasService becomes false.
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  return (
    <AccountTiles
      product={product}
      details={<AccountDetailsInfo product={product} />}
      closePage={addressOf('/closeAccount', { item: product.id })}
      canRename={Boolean(services.accountAliasService)}
    />
  )
}
