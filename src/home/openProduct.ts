import { addressOf, type PageAddress } from '@/core/address'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import type { TileItem } from '@/products/tiles/ProductTile'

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
  // A wide screen has the window with all operations beside the list of cards.
  const page = entityType === entityTypes.CARD && !getState().app.mobile ? '/cards' : pages.get(entityType)
  if (page) navigation.move(addressOf(page, { item: id }))
  modalActions.setPage('details')
  modalActions.setIsMainPage(true)
}
