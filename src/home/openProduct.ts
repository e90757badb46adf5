import { addressOf, type PageAddress } from '@/core/address'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import type { TileItem } from '@/products/tiles/ProductTile'

/** Their lists have windows with all that can be done, beside the list on a wide screen. */
const wideLists = new Map<EntityType, PageAddress>([
  [entityTypes.ACCOUNT, '/accounts'],
  [entityTypes.CARD, '/cards'],
  [entityTypes.CREDIT, '/credits'],
  [entityTypes.DEPOSIT, '/deposits'],
])

const pages = new Map<EntityType, PageAddress>([
  [entityTypes.ACCOUNT, '/accountsMobile'],
  [entityTypes.BROKERAGEACCOUNT, '/brokerageAccounts'],
  [entityTypes.CARD, '/cardsMobile'],
  [entityTypes.CREDIT, '/creditsMobile'],
  [entityTypes.DEPOSIT, '/depositsMobile'],
  [entityTypes.INSURANCE_CONTRACT, '/insuranceСontracts'],
])

/** Opens a product from the main page. Its back button leads to the main page again. */
export function openProduct({ id, entityType }: TileItem) {
  const page = (!getState().app.mobile && wideLists.get(entityType)) || pages.get(entityType)
  if (page) navigation.move(addressOf(page, { item: id }))
  modalActions.setPage('details')
  modalActions.setIsMainPage(true)
}
