import { useEffect } from 'react'
import { addressOf, givenAddress, type PageAddress } from '@/core/address'
import type { EntityType } from '@/core/data/entityTypes'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import { givenPage } from '@/platform/modal/windows'
import { navigation } from '@/platform/navigation'
import { formatUrlWithQuery, getQueryParamFromLocation } from '@/platform/urlHelpers'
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

/** Whether the window that the address has opened shows this product. */
function isShown(kind: EntityType, id: string): boolean {
  const { data } = getState().modal
  return isWindowAddressed() && data?.product === kind && data.id === id
}

/**
 * For the list page of a kind: opens the window of the product in `?item=`. With `withPage`, on the page in `page`,
 * which then follows the window: otherwise a reload would begin an operation again that is done.
 */
export function useProductAddress(kind: EntityType, { withPage = false } = {}) {
  const id = useSelector(({ routing }) => getQueryParamFromLocation(routing.location, 'item'))
  const page = useSelector(({ routing }) => withPage && getQueryParamFromLocation(routing.location, 'page'))
  const shownPage = useSelector(({ modal }) => modal.page)

  useEffect(() => {
    if (!id) return closeWindow()
    if (page && isShown(kind, id) && getState().modal.page === page) return
    openProductWindow(kind, id, true)
    if (page) modalActions.setPage(givenPage(page))
  }, [kind, id, page])
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the window has changed its page
  useEffect(() => {
    const { modal, routing } = getState()
    if (!id || !page || !modal.page || modal.page === page || !isShown(kind, id)) return
    const search = formatUrlWithQuery('', { item: id, page: modal.page })
    navigation.pushQuery(givenAddress(routing.location.pathname), search)
  }, [shownPage])
  useEffect(() => closeWindow, [])
}
