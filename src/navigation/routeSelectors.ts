import type { Address } from '@/core/address'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { decodedPart } from '@/platform/urlHelpers'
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

/** Browsers encode all letters but Latin ones. */
function decoded(pathname: string): string {
  try {
    return decodeURI(pathname)
  } catch {
    return pathname
  }
}

const knownSegments = new Map<string, readonly string[]>()

/** Each path is split only once, since every move compares the address with all routes. */
function segmentsOf(path: string): readonly string[] {
  const known = knownSegments.get(path)
  if (known) return known
  const segments = decoded(path)
    .replace(/^\/|\/$/g, '')
    .toLowerCase()
    .split('/')
  knownSegments.set(path, segments)
  return segments
}

/** Whether the address matches the link. Parts of the link that begin with ":" match any text. Case is ignored. */
export function matchesPattern(link: string, pathname: string): boolean {
  const segments = segmentsOf(pathname)
  const wanted = segmentsOf(link)
  return (
    wanted.length === segments.length &&
    wanted.every((part, index) => (part.startsWith(':') ? segments[index] !== '' : part === segments[index]))
  )
}

/** The parts of the address that the path names with ":". */
export function paramsOf(path: string, pathname: string): Readonly<Record<string, string | undefined>> {
  const parts = pathname.replace(/^\//, '').split('/')
  const names = path.replace(/^\//, '').split('/')
  return Object.fromEntries(
    names.flatMap((name, index) => (name.startsWith(':') ? [[name.slice(1), decodedPart(parts[index] ?? '')]] : [])),
  )
}

const isMainMenuPage = (pathname: string) => mainMenuPaths.has(decoded(pathname).replace(/^\//, ''))

const leadsTo = ({ link, pathRedirect = link }: MenuRoute, pathname: string) =>
  matchesPattern(link, pathname) || matchesPattern(pathRedirect, pathname)

/**
 * Marks a route of a menu as active if it leads to the page. The top entry of a section is also active on all other
 * pages of the section, except on those that are in the main menu themselves.
 */
function markActive(route: MenuRoute, pathname: string | undefined, routes: readonly MenuRoute[] = []): MarkedRoute {
  const { parent } = route
  const isInItsSection = (page: string) =>
    routes.some(({ parent: top, link, menuLink = top?.link }) => menuLink === route.link && matchesPattern(link, page))
  const active =
    pathname !== undefined &&
    (leadsTo(route, pathname) || (!parent && !isMainMenuPage(pathname) && isInItsSection(pathname)))
  return { ...route, active, parent: parent && markActive(parent, active ? parent.link : undefined) }
}

export const allRoutesSelector = (state: RootState): readonly MenuRoute[] => state.menu.routes

const selectPathname = (state: RootState): string | undefined => state.routing.location.pathname || undefined

const selectFrom = <Result>(find: (routes: readonly MenuRoute[], pathname: string | undefined) => Result) =>
  createSelector([allRoutesSelector, selectPathname], find)

const currentRoute = selectFrom((routes, pathname) => {
  if (pathname === undefined) return undefined
  const matching = routes.filter(({ link }) => matchesPattern(link, pathname))
  // The link of a path with ":" names only one of its addresses, so the path is compared last.
  return (
    matching.find(({ parent }) => parent) ?? matching[0] ?? routes.find(({ path }) => matchesPattern(path, pathname))
  )
})

const menuOf = (belongs: (route: MenuRoute) => boolean) =>
  selectFrom((routes, pathname) => routes.filter(belongs).map(route => markActive(route, pathname, routes)))

/** The pages of the current section. Its top page comes first, unless it only redirects to one of them. */
const leftMenu = createSelector([allRoutesSelector, currentRoute], (routes, current): readonly MarkedRoute[] => {
  if (!current) return []
  const section = current.parent ?? current
  const members = routes.filter(({ parent }) => parent?.link === section.link)
  const isAmongThem = members.some(({ path }) => path === (section.pathRedirect ?? section.path))
  return (isAmongThem ? members : [section, ...members]).map(route => markActive(route, current.link))
})

const knownAnswers = new WeakMap<readonly MenuRoute[], Map<string, boolean>>()

/** Whether the address is a page of one of the routes. Every link on a page asks this at each change of the tree. */
export function hasPage(routes: readonly MenuRoute[], address: Address): boolean {
  const [pathname = ''] = address.split('?')
  const answers = knownAnswers.get(routes) ?? new Map<string, boolean>()
  knownAnswers.set(routes, answers)
  const known = answers.get(pathname)
  if (known !== undefined) return known
  const answer = routes.some(({ link, path }) => matchesPattern(link, pathname) || matchesPattern(path, pathname))
  answers.set(pathname, answer)
  return answer
}

/** Whether the address leads to a page that the customer may open. */
export const canOpenPage =
  (address: Address) =>
  (state: RootState): boolean =>
    hasPage(allRoutesSelector(state), address)

const isCurrent = (path: string) => (state: RootState) => currentRoute(state)?.path === path

/** The current page and the entries of the menus. */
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
