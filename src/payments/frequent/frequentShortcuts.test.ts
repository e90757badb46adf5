import { beforeAll, expect, test } from 'vitest'
import { entityTypes } from '@/core/data/entityTypes'
import { loadAllTexts } from '@/i18n/dictionary'
import { frequentTiles } from '@/icons/tiles/frequentTiles'
import { frequentPictureOf, frequentShortcuts, type Rights } from './frequentShortcuts'

beforeAll(loadAllTexts)

const everything: Rights = {
  userServices: { fpsTransfer: true },
  user: { actions: { canFriendTransfer: true, canPhoneNumberTransfer: true, canAccountTransfer: true } },
  configs: { p2pTransferConfig: { p2pServiceId: 'Intervale' } },
}
const nothing: Rights = { userServices: {}, user: {}, configs: {} }

test('frequent payments come first, then the transfers that the customer may make, then the link to all', () => {
  const templates = [
    { id: 'a&b', name: 'Маме', type: 'PRIVATE', isFrequent: true },
    { id: '2', name: 'Редкий', type: 'PRIVATE' },
  ]
  const services = [{ id: '7', name: 'Квартплата', entityType: entityTypes.SERVICE, isFavorite: true }]
  const hrefs = (rights: Rights) => frequentShortcuts({ templates, services }, rights).shortcuts.map(({ href }) => href)
  const own = ['/paymentPrivate?templateId=a%26b', '/service/7']
  expect(hrefs(everything)).toEqual([
    ...own,
    '/paymentFPS',
    '/paymentP2P',
    '/paymentPhone',
    '/paymentMyself',
    '/templates/services',
  ])
  expect(hrefs({ ...everything, configs: { p2pTransferConfig: { p2pServiceId: 'Other' } } })).not.toContain(
    '/paymentP2P',
  )
  expect(hrefs(nothing)).toEqual([...own, '/templates/services'])
  expect(frequentShortcuts({}, nothing).ownCount).toBe(0)
})

test.each([
  ['beeline', { type: 'SERVICE', keyWords: 'Связь БиЛайн' }],
  ['mts', { entityType: entityTypes.SERVICE, keyWords: 'связь 2000MTS' }],
  ['all', { type: 'SERVICE', keyWords: 'школа' }],
  ['tarvikbank', { type: 'FRIEND', keyWords: 'билайн' }],
  ['all', { type: 'PRIVATE' }],
] as const)('the picture "%s" stands for %j', (name, item) => {
  expect(frequentPictureOf({ id: '1', name: '', ...item })).toBe(frequentTiles[name])
})
