import { shallowEqual } from 'react-redux'
import type { Address } from '@/core/address'
import { useSelector } from '@/core/store/hooks'
import type { Drawing } from '@/icons/drawing'
import { canOpenPage } from '@/navigation/routeSelectors'
import { modalActions } from '@/platform/modal/modalSlice'
import type { WindowPage } from '@/platform/modal/windows'
import { navigation } from '@/platform/navigation'

/** One thing that the customer can do with a product. It has one of `ref`, `to` and `onClick`. */
export interface MenuEntry {
  readonly name: string
  readonly icon?: Drawing
  /** The page of the window that it opens. */
  readonly ref?: WindowPage
  /** The page of the client that it opens. Offered only to customers who may open it. */
  readonly to?: Address
  readonly onClick?: () => unknown
  /** Identifies an entry without a `ref` for the quick buttons. */
  readonly type?: string
  /** A wide window also draws it as a button under the balance. */
  readonly movesMoney?: boolean
  readonly hidden?: boolean
}

export interface ProductMenu<Entry = MenuEntry> {
  readonly links: readonly Entry[]
  /** The window opens on the first page among these. */
  readonly items: readonly Entry[]
}

export type OfferedEntry = MenuEntry & { readonly onClick: () => void }

function run({ ref, to, onClick }: MenuEntry) {
  if (onClick) onClick()
  else if (ref) modalActions.setPage(ref)
  else if (to) {
    modalActions.closeModal()
    navigation.move(to)
  }
}

/** The entries that this customer is offered, each with its action. */
export function useOffered(entries: readonly MenuEntry[]): readonly OfferedEntry[] {
  const offers = useSelector(
    state => entries.map(({ hidden, to }) => !hidden && (!to || canOpenPage(to)(state))),
    shallowEqual,
  )
  return entries.filter((_, index) => offers[index]).map(entry => ({ ...entry, onClick: () => run(entry) }))
}
