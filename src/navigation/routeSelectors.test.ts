/*
 * Checks which page an address opens and which entries of the main and left menus get marked for
 * it. The tests put a short list of routes and a pathname into a copy of the store's state and
 * call the selectors on it directly, so the results rest on these lists, not on the route table.
 */
import { expect, test } from 'vitest'
import { getState } from '@/core/store/store'
import { routeSelectors } from './routeSelectors'
import type { MenuRoute } from './types'

const pageOf = (path: string, parent?: MenuRoute, more: Partial<MenuRoute> = {}): MenuRoute => ({
  path,
  link: `/${path}`,
  parent,
  ...more,
})
const cards = pageOf('cards')
/**
 * `news` is itself a page of this section, so the left menu leaves `settings` out and starts with
 * `news`.
 */
const settings = pageOf('settings', undefined, { pathRedirect: 'news' })
const routes = [
  pageOf('main'),
  cards,
  pageOf('requestCard', cards),
  pageOf('insuranceСontracts'),
  pageOf('transactions/:product/:productId'),
  settings,
  pageOf('news', settings),
  pageOf('limits', settings),
]

const at = (pathname: string, shownRoutes: readonly MenuRoute[] = routes) => ({
  ...getState(),
  menu: { routes: shownRoutes, allRoutes: shownRoutes },
  routing: { location: { ...getState().routing.location, pathname } },
})

const shown = (list: readonly { readonly path: string; readonly active: boolean }[]) =>
  list.map(({ path, active }) => (active ? `[${path}]` : path))

// Case and an outer slash don't count, so `/RequestCard/` finds `requestCard`. The `С` in
// `insuranceСontracts` is Cyrillic and must stay so, since `%D0%A1` decodes to that letter.
// `/transactions/cards/42/1` has four parts against the pattern's three and finds nothing.
test.each<[pathname: string, current: string | undefined, mainMenu: readonly string[], leftMenu: readonly string[]]>([
  ['/cards', 'cards', ['[cards]', 'insuranceСontracts'], ['[cards]', 'requestCard']],
  ['/RequestCard/', 'requestCard', ['[cards]', 'insuranceСontracts'], ['cards', '[requestCard]']],
  ['/limits', 'limits', ['cards', 'insuranceСontracts'], ['news', '[limits]']],
  ['/insurance%D0%A1ontracts', 'insuranceСontracts', ['cards', '[insuranceСontracts]'], ['[insuranceСontracts]']],
  [
    '/transactions/cards/42',
    'transactions/:product/:productId',
    ['cards', 'insuranceСontracts'],
    ['[transactions/:product/:productId]'],
  ],
  ['/transactions/cards/42/1', undefined, ['cards', 'insuranceСontracts'], []],
])('at %s the page is %s', (pathname, current, mainMenu, leftMenu) => {
  const state = at(pathname)
  expect(routeSelectors.currentRoute(state)?.path).toBe(current)
  expect(shown(routeSelectors.mainMenu(state))).toEqual(mainMenu)
  expect(shown(routeSelectors.leftMenu(state))).toEqual(leftMenu)
})

// `paymentsListMobile` is a main menu path itself, so its parent `transfers` stays unmarked, while
// `payments` matches through its `pathRedirect`.
test('the menu marks the entry that leads to the page, even if the page belongs to another section', () => {
  const payments = pageOf('payments', undefined, { pathRedirect: 'paymentsListMobile' })
  const transfers = pageOf('transfers')
  const state = at('/paymentsListMobile', [payments, transfers, pageOf('paymentsListMobile', transfers)])
  expect(shown(routeSelectors.mainMenu(state))).toEqual(['[payments]', 'transfers'])
})

// `menuLink` takes the place of the parent's link, `/cards`, in the search for the entry to mark.
test('a page that names its entry of the menu marks that one, not the top of its section', () => {
  const state = at('/accountsMobile', [
    cards,
    pageOf('accounts'),
    pageOf('accountsMobile', cards, { menuLink: '/accounts' }),
  ])
  expect(shown(routeSelectors.mainMenu(state))).toEqual(['cards', '[accounts]'])
})

// The link `/templates/services` doesn't match here, but `:operationsType` in the path takes any
// text.
test('a page is found by any address of its path, not only by the one that menus link to', () => {
  const templates = pageOf('templates/:operationsType', undefined, { link: '/templates/services' })
  expect(routeSelectors.currentRoute(at('/templates/payments', [templates]))).toBe(templates)
})
