/*
 * Registers small route tables and checks which routes the registry yields for a given state, and
 * where the top of a section redirects. Most tests go through linksOf, which makes a registry of
 * its own for each call, so no routes carry over from one case to the next. The gates, the sign-in
 * and the order of the children decide the result.
 */
import { expect, test, vi } from 'vitest'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { createRouteRegistry } from './routeRegistry'
import type { RouteDefinition, RouteSection } from './types'

/**
 * Has the shape of a lazily loaded page: a function that resolves to a component. An entry without
 * one can be listed but is no target for a section's redirect.
 */
const page = async () => () => null
const stateOf = (userIsAuthorized: boolean): RootState => ({
  ...getState(),
  app: { ...getState().app, userIsAuthorized },
})
const signedIn = stateOf(true)

/**
 * Writes a redirect as "top > b" and any other route as its bare path, so one list shows both
 * which routes are left and where they lead.
 */
function linksOf(entries: readonly (RouteDefinition | RouteSection)[], state = signedIn) {
  const registry = createRouteRegistry()
  registry.register(entries)
  return registry.getRoutes(state).map(({ path, pathRedirect }) => (pathRedirect ? `${path} > ${pathRedirect}` : path))
}

const off = () => false

// In the last case "a" has no component and "b" is hidden, so the top leads to "c", yet all three
// stay in the list. In the second case "a" has no gate of its own and goes only because its root
// is closed.
test.each<[string, readonly (RouteDefinition | RouteSection)[], readonly string[]]>([
  ['a page whose gate is closed is gone', [{ path: 'a' }, { path: 'b', isEnabled: off }], ['a']],
  [
    'a section takes its pages with it',
    [{ root: { path: 'top', isEnabled: off }, children: [{ path: 'a', component: page }] }],
    [],
  ],
  [
    'a section without a usable page is gone',
    [{ root: { path: 'top' }, children: [{ path: 'a', component: page, isEnabled: off }] }],
    [],
  ],
  [
    'the top leads to the first usable page',
    [
      {
        root: { path: 'top' },
        children: [
          { path: 'a', isEnabled: off },
          { path: 'b', component: page },
        ],
      },
    ],
    ['top > b', 'b'],
  ],
  [
    'a menu entry without a page is passed over, and so are hidden pages',
    [
      {
        root: { path: 'top' },
        children: [{ path: 'a' }, { path: 'b', component: page, hidden: true }, { path: 'c', component: page }],
      },
    ],
    ['top > c', 'a', 'b', 'c'],
  ],
])('%s', (_, entries, links) => expect(linksOf(entries)).toEqual(links))

test('the top of a section leads to its preferred page, but never to itself', () => {
  const first = { path: 'first', component: page }
  const preferred = { path: 'preferred', component: page }
  expect(linksOf([{ root: { path: 'top' }, children: [first, preferred], childrenDefault: preferred }])).toEqual([
    'top > preferred',
    'first',
    'preferred',
  ])
  // Here the root is also the first child. It is listed once and without a redirect, which would
  // otherwise lead from "first" to "first".
  expect(linksOf([{ root: first, children: [first, preferred] }])).toEqual(['first', 'preferred'])
})

// Without noAuth a route needs the sign-in. "closed" comes first in its section but is skipped, so
// the top leads to "open", and the separate "own" is dropped as well.
test('before the sign-in only open pages are there', () => {
  const open = { path: 'open', component: page, noAuth: true }
  const section = { root: { path: 'top', noAuth: true }, children: [{ path: 'closed', component: page }, open] }
  expect(linksOf([section, { path: 'own' }], stateOf(false))).toEqual(['top > open', 'open'])
})

test('a route of two sections belongs to the last one and looks as in the first', () => {
  const registry = createRouteRegistry()
  const shared = { path: 'shared', component: page }
  registry.register([
    { subMenuHeader: 'cards/header', root: { path: 'one' }, children: [shared] },
    { subMenuHeader: 'accounts/header', root: { path: 'two' }, children: [shared] },
  ])
  // "shared" keeps its place after "one", the section that named it first, although its parent is
  // now "two".
  expect(registry.getRoutes(signedIn).map(({ path, parent }) => [path, parent?.path])).toEqual([
    ['one', undefined],
    ['shared', 'two'],
    ['two', undefined],
  ])
  expect(registry.routeConfigs['/shared']?.subMenuHeader).toBe('cards/header')
})

// The empty path gives the link "/". The alias becomes a route with its own link and an entry in
// routeConfigs, whose keys start with a slash.
test('an alias opens the same page', () => {
  const registry = createRouteRegistry()
  registry.register([{ path: '', component: page, aliases: ['back'] }])
  expect(registry.getAllRoutes(signedIn).map(({ link }) => link)).toEqual(['/', '/back'])
  expect(registry.routeConfigs['/back']?.component).toBe(page)
})

test('a gate that throws closes its own page only', () => {
  // Keeps errors that are logged on the way out of the test's output.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const throwingGate = () => {
    throw new TypeError('no such field')
  }
  // The throwing gate counts as closed, and the list is still built to its end, so "b" remains.
  expect(linksOf([{ path: 'a', isEnabled: throwingGate }, { path: 'b' }])).toEqual(['b'])
})
