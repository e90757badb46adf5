import type { Address } from '@/core/address'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { MenuRoute } from './types'

/** A route in a menu: `active` when its page or one of its section is open. */
export interface MarkedRoute extends MenuRoute {
  readonly active: boolean
  readonly parent?: MarkedRoute
}

const mainMenuPaths: ReadonlySet<string> = new Set([
  'cards',
  'accounts',
  'credits',
  'deposits',
  'payments',
  'transfers',
  'insuranceСontracts',
  'pfm',
  'brokerageAccounts',
  'paymentsListMobile',
])

const mobileMenuPaths: ReadonlySet<string> = new Set([
  'main',
  'cards',
  'accounts',
  'credits',
  'deposits',
  'payments',
  'paymentSingleQr',
  'transfers',
  'insuranceСontracts',
  'pfm',
  'brokerageAccounts',
  'settings',
])

const openMenuPaths: ReadonlySet<string> = new Set([
  'points',
  'exchangeRates',
  'contacts',
  'news',
  'user/keyvane/manage',
])

/** A browser writes other letters than Latin ones encoded. */
function decoded(pathname: string): string {
  try {
    return decodeURI(pathname)
  } catch {
    return pathname
  }
}

const takenApart = new Map<string, readonly string[]>()

/** Every move asks about every route, so each path is taken apart once. */
function segmentsOf(path: string): readonly string[] {
  const known = takenApart.get(path)
  if (known) return known
  const segments = decoded(path)
    .replace(/^\/|\/$/g, '')
    .toLowerCase()
    .split('/')
  takenApart.set(path, segments)
  return segments
}

/** Whether the address is that of the link, whose parts with ":" stand for any text. Letter case does not count. */
export function matchesPattern(link: string, pathname: string): boolean {
  const segments = segmentsOf(pathname)
  const wanted = segmentsOf(link)
  return (
    wanted.length === segments.length &&
    wanted.every((part, index) => (part.startsWith(':') ? segments[index] !== '' : part === segments[index]))
  )
}

const isMainMenuPage = (pathname: string) => mainMenuPaths.has(decoded(pathname).replace(/^\//, ''))

const leadsTo = ({ link, pathRedirect = link }: MenuRoute, pathname: string) =>
  matchesPattern(link, pathname) || matchesPattern(pathRedirect, pathname)

/** A top entry is lit by every page of its section; the pages of the main menu light those alone that lead to them. */
function markActive(route: MenuRoute, pathname: string | undefined, routes: readonly MenuRoute[] = []): MarkedRoute {
  const active =
    pathname !== undefined &&
    (leadsTo(route, pathname) ||
      (!route.parent &&
        !isMainMenuPage(pathname) &&
        routes.some(
          ({ parent, link, menuLink = parent?.link }) => menuLink === route.link && matchesPattern(link, pathname),
        )))
  const { parent } = route
  return { ...route, active, parent: parent && markActive(parent, active ? parent.link : undefined) }
}

export const allRoutesSelector = (state: RootState): readonly MenuRoute[] => state.menu.routes

const selectPathname = (state: RootState): string | undefined => state.routing.location.pathname || undefined

const selectFrom = <Result>(find: (routes: readonly MenuRoute[], pathname: string | undefined) => Result) =>
  createSelector([allRoutesSelector, selectPathname], find)

const currentRoute = selectFrom((routes, pathname) => {
  if (pathname === undefined) return undefined
  const matching = routes.filter(({ link }) => matchesPattern(link, pathname))
  // The link may name one of the addresses that a path with ":" stands for.
  return (
    matching.find(({ parent }) => parent) ?? matching[0] ?? routes.find(({ path }) => matchesPattern(path, pathname))
  )
})

const menuOf = (belongs: (route: MenuRoute) => boolean) =>
  selectFrom((routes, pathname) => routes.filter(belongs).map(route => markActive(route, pathname, routes)))

/** The pages of the current section. Its top page comes first, unless it only leads on to one of them. */
const leftMenu = createSelector([allRoutesSelector, currentRoute], (routes, current): readonly MarkedRoute[] => {
  if (!current) return []
  const section = current.parent ?? current
  const members = routes.filter(({ parent }) => parent?.link === section.link)
  const isAmongThem = members.some(({ path }) => path === (section.pathRedirect ?? section.path))
  return (isAmongThem ? members : [section, ...members]).map(route => markActive(route, current.link))
})

/** Whether an address leads the customer to a page, and not to one that he may not open. */
export const canOpenPage =
  (address: Address) =>
  (state: RootState): boolean => {
    const [pathname = ''] = address.split('?')
    return allRoutesSelector(state).some(
      ({ link, path }) => matchesPattern(link, pathname) || matchesPattern(path, pathname),
    )
  }

const isCurrent = (path: string) => (state: RootState) => currentRoute(state)?.path === path

/** What every menu asks: where the customer is, and where he can go from there. */
export const routeSelectors = {
  allRoutesSelector,
  currentRoute,
  mainMenu: menuOf(({ parent, path }) => !parent && mainMenuPaths.has(path)),
  mainMobileMenu: menuOf(({ parent, path }) => !parent && mobileMenuPaths.has(path)),
  mainMobileMenuNotAuthorized: menuOf(({ parent, path }) => (parent ? openMenuPaths.has(path) : path === '')),
  leftMenu,
  isMainPage: isCurrent('main'),
  isPaymentPage: (state: RootState) => currentRoute(state)?.parent?.path === 'transfers',
  isHistoryPage: (state: RootState) =>
    isCurrent('operations')(state) && currentRoute(state)?.parent?.path === 'history',
  isChatPage: isCurrent('chat'),
  isServicePage: isCurrent('paymentsListMobile'),
  isSettingsPage: isCurrent('bankServicesListMobile'),
}
