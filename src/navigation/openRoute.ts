import { givenAddress } from '@/core/address'
import { navigation } from '@/platform/navigation'
import type { MenuRoute } from './types'

/** What a tap on a route does, in a menu as in the search. `callback` is what the menu itself does, such as closing. */
export function openRoute({ onClick, link }: MenuRoute, callback?: () => void) {
  if (onClick) onClick(callback)
  else navigation.move(givenAddress(link))
}
