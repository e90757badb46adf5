/*
 * Checks which shortcuts come out of templates, services and routes, in what order, and which
 * picture an item gets.
 */
import { beforeAll, expect, test } from 'vitest'
import { entityTypes } from '@/core/data/entityTypes'
import { loadAllTexts } from '@/i18n/dictionary'
import { frequentTiles } from '@/icons/tiles/frequentTiles'
import { frequentPictureOf, frequentShortcuts } from './frequentShortcuts'

beforeAll(loadAllTexts)

const routesTo = (...paths: readonly string[]) => paths.map(path => ({ path, link: `/${path}` }))
const pages = ['paymentPrivate', 'service/:serviceId', 'templates/:operationsType'] as const

test('frequent payments come first, then transfers, then the link to all; pages that are closed are left out', () => {
  const templates = [
    { id: 'a&b', name: 'Маме', type: 'PRIVATE', isFrequent: true },
    { id: '2', name: 'Редкий', type: 'PRIVATE' },
  ]
  const services = [{ id: '7', name: 'Квартплата', entityType: entityTypes.SERVICE, isFavorite: true }]
  const hrefs = (...paths: readonly string[]) =>
    frequentShortcuts({ templates, services }, routesTo(...paths)).shortcuts.map(({ href }) => href)
  // The id `a&b` shows the escaping: a bare `&` would end the parameter, so it has to arrive as
  // `%26`.
  const own = ['/paymentPrivate?templateId=a%26b', '/service/7']
  const quick = ['paymentFPS', 'paymentP2P', 'paymentPhone', 'paymentMyself']
  expect(hrefs(...pages, ...quick)).toEqual([...own, ...quick.map(path => `/${path}`), '/templates/services'])
  expect(hrefs(...pages)).toEqual([...own, '/templates/services'])
  // Each link needs its own route: without `service/:serviceId` and `templates/:operationsType`
  // the service and the link to all drop out.
  expect(hrefs('paymentPrivate', 'paymentMyself')).toEqual([own[0], '/paymentMyself'])
  expect(frequentShortcuts({}, routesTo(...pages)).ownCount).toBe(0)
})

// Key words are compared in lower case, so `БиЛайн` matches `билайн`. They count for services
// only: the `FRIEND` row has the same word and still gets the bank's picture. `школа` matches no
// provider and falls through to the letter tile of an empty name.
test.each([
  ['beeline', { type: 'SERVICE', keyWords: 'Связь БиЛайн' }],
  ['mts', { entityType: entityTypes.SERVICE, keyWords: 'связь 2000MTS' }],
  ['all', { type: 'SERVICE', keyWords: 'школа' }],
  ['tarvikbank', { type: 'FRIEND', keyWords: 'билайн' }],
  ['all', { type: 'PRIVATE' }],
] as const)('the picture "%s" stands for %j', (name, item) => {
  expect(frequentPictureOf({ id: '1', name: '', ...item })).toBe(frequentTiles[name])
})
