/*
 * Checks which address replaces one without a page for signed-out and signed-in customers, and
 * that an empty list of routes gives none.
 */
import { expect, test } from 'vitest'
import { fallbackAddress } from './fallbackAddress'

const login = { path: '', link: '/', isLogin: true }
const main = { path: 'main', link: '/main', isMain: true }
const signedIn = [main, { path: 'cards', link: '/cards' }, { path: 'cardBlock/:cardId', link: '/cardBlock/:cardId' }]

test.each([
  ['/cards?item=5', [login], '/?redirect=%2Fcards%3Fitem%3D5'],
  ['/nowhere', signedIn, '/main'],
  ['/?redirect=/cards?item=5', signedIn, '/cards?item=5'],
  ['/?redirect=/cardBlock/7', signedIn, '/cardBlock/7'],
  ['/?redirect=/nowhere', signedIn, '/main'],
  ['/?redirect=https://elsewhere.example/cards', signedIn, '/cards'],
  ['/cards?redirect=/cards', [login], '/'],
  ['/cards', [], undefined],
])('%s', (address, routes, target) => {
  // Only the first question mark divides path from query, so the rest is joined again:
  // `/?redirect=/cards?item=5` becomes `/` and `?redirect=/cards?item=5`.
  const [pathname, ...query] = address.split('?')
  const search = query.length ? `?${query.join('?')}` : ''
  // A row counts as signed in only if it passes the very array `signedIn`.
  expect(fallbackAddress({ pathname, search }, routes, routes === signedIn)).toBe(target)
})
