/*
 * Builds the menu of a section from its entry in `columns`. `SectionColumn` finds the entry by the
 * path of the section's top page, and `ColumnOf` works out links, counters and pages from the
 * store and passes them to `LeftMenuPageLayout`.
 */
import { useEffect } from 'react'
import { shallowEqual } from 'react-redux'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { Text } from '@/i18n/localize'
import { routeSelectors } from '@/navigation/routeSelectors'
import type { ShownRoute } from '@/navigation/types'
import { LeftMenuPageLayout } from '@/ui/menu/LeftMenuPageLayout'
import { menuPagesOf } from '@/ui/menu/menuPages'
import { type Column, columns } from './columns'
import './SectionColumn.css'

/** The pages of these sections have a menu of their own. */
const withOwnMenu: ReadonlySet<string> = new Set(['transactions/:product/:productId', 'pfm', 'pfm/:module'])

function ColumnOf({ column, route }: { readonly column: Column; readonly route: ShownRoute }) {
  const { links = [], list, onEnter, Above } = column
  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized)
  // `filter` makes a new array each time. `shallowEqual` compares the links in it, so the menu is
  // drawn again only if the offered ones change.
  const offered = useSelector(state => links.filter(({ isOffered }) => isOffered(state)), shallowEqual)
  const counters = useSelector(state => column.counters?.(state), shallowEqual)
  const isOpen = useSelector(({ leftInternalMenu }) => leftInternalMenu.isOpen)
  // Waits for the sign-in, so `onEnter` runs once it is known. `void` drops the result, since
  // React would take a returned promise for a cleanup function.
  useEffect(() => void (isSignedIn && onEnter?.()), [isSignedIn, onEnter])

  // A page for which `list` gives undefined becomes an empty array, and `flatMap` leaves it out.
  const listed = (state: RootState) =>
    menuPagesOf(routeSelectors.leftMenu(state)).flatMap(page => list?.(page, state) ?? [])
  return (
    <LeftMenuPageLayout
      pages={list && isOpen ? listed(getState()) : undefined}
      counters={counters}
      additionalLinks={offered.map(({ href, onClick, name }) => ({ href, onClick, name: <Text k={name} /> }))}
    >
      <div className="ryx-section-column">{Above && <Above route={route} />}</div>
    </LeftMenuPageLayout>
  )
}

/** On a narrow screen, the menu and the bank's banners for the pages of a section. */
export function SectionColumn({ route }: { readonly route: ShownRoute }) {
  const { path } = route.parent ?? route
  // The key is the section's path: moving between pages of one section keeps the column, while
  // another section mounts a new one and so runs its `onEnter`. A path without an entry still gets
  // the plain menu.
  return !withOwnMenu.has(path) && <ColumnOf key={path} column={columns[path] ?? {}} route={route} />
}
