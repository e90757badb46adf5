import { entityTypes } from '@/core/data/entityTypes'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { formatUrlWithQuery } from '@/platform/urlHelpers'
import { openListedProduct } from '@/productPages/window/useProductAddress'
import { isWindowAddressed } from '@/products/openProductWindow'
import type { CardPageName } from './cardPages'

/** Opens a card's window over the list. When another card's window is open, no step is added to the history. */
export function openCard(id: string, page?: CardPageName) {
  if (isWindowAddressed()) navigation.pushQuery('/cards', formatUrlWithQuery('', { item: id }))
  else openListedProduct('/cards', entityTypes.CARD, id)
  modalActions.setPage(page ?? 'details', { forceRedirect: page !== undefined })
}
