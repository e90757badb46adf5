import { givenAddress } from '@/core/address'
import { navigation } from '@/platform/navigation'
import type { MenuRoute } from './types'

/** Opens a route that was tapped in a menu or in the search. `callback` changes the menu itself, such as closing it. */
export function openRoute({ onClick, link }: MenuRoute, callback?: () => void) {
  if (onClick) onClick(callback)
  else navigation.move(givenAddress(link))
}
