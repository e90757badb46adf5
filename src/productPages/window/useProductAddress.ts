import { useEffect } from 'react'
import { addressOf, type PageAddress } from '@/core/address'
import type { EntityType } from '@/core/data/entityTypes'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import { givenPage } from '@/platform/modal/windows'
import { navigation } from '@/platform/navigation'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { isWindowAddressed, openProductWindow } from '@/products/openProductWindow'

function closeWindow() {
  if (isWindowAddressed()) modalActions.closeModal()
}

/**
 * Opens a product from a row of its list page. If the address still names it, because another window has replaced its
 * own, only the window is opened.
 */
export function openListedProduct(page: PageAddress, kind: EntityType, id: string) {
  if (getQueryParamFromLocation(getState().routing.location, 'item') === id) openProductWindow(kind, id, true)
  else navigation.move(addressOf(page, { item: id }))
}

/** For the list page of a kind: opens the window of the product in `?item=`. With `withPage`, on the page in `page`. */
export function useProductAddress(kind: EntityType, { withPage = false } = {}) {
  const id = useSelector(({ routing }) => getQueryParamFromLocation(routing.location, 'item'))
  const page = useSelector(({ routing }) => withPage && getQueryParamFromLocation(routing.location, 'page'))

  useEffect(() => {
    if (!id) return closeWindow()
    openProductWindow(kind, id, true)
    if (page) modalActions.setPage(givenPage(page))
  }, [kind, id, page])
  useEffect(() => closeWindow, [])
}
