/*
 * Checks, without rendering, which banner a ground gets and where a banner leads. The tests of
 * grounds pass one list of records through publishedBanners and matchedPublished, with the closed
 * grounds read from the real store. The order of these two matters: the second closes icAllMiddle,
 * and the first expects it open. The tests of targets are tables run against a small list of
 * routes.
 */
import { expect, test } from 'vitest'
import { getState } from '@/core/store/store'
import { withTargetLinks } from './bannerMarkup'
import type { BannerRecord } from './bannerRecords'
import { bannerTarget, slideTarget } from './bannerTargets'
import { closeBanner } from './closedGrounds'
import { matchedPublished, publishedBanners } from './publishedBanners'

const banner = (id: string, code: string, page: string): BannerRecord => ({
  id,
  isPublished: true,
  area: { code },
  pages: [{ code: page }],
})
/**
 * On /main in the wide layout "draft" fails as unpublished, "1" by its page and "4" by its ground;
 * "2" and "3" show that a page counts with or without its leading slash.
 */
const banners = [
  { ...banner('draft', 'icAllMiddle', 'main'), isPublished: false },
  banner('1', 'icAllMiddle', 'cards'),
  banner('2', 'icAllMiddle', '/main'),
  banner('3', 'icAllMiddle', 'main'),
  banner('4', 'mobMain', 'main'),
]
const place = (groundId: string, mobile = false, pathname = '/main') => ({
  groundId,
  app: { mobile },
  location: { pathname },
})
/**
 * Reads the closed grounds at each call, so that a closeBanner just before it takes effect.
 */
const idOn = (...args: Parameters<typeof place>) =>
  matchedPublished(banners, place(...args), getState().bannersInfo)?.id

test('a ground shows the first banner that the bank has published for the page and the width', () => {
  expect(idOn('icAllMiddle')).toBe('2')
  // The whole path must match; a page below /main is another page.
  expect(idOn('icAllMiddle', false, '/main/deeper')).toBeUndefined()
  // The kind of ground must fit the width: an "ic" ground stays empty on a phone, and a "mob"
  // ground stays empty elsewhere.
  expect([idOn('icAllMiddle', true), idOn('mobMain'), idOn('mobMain', true)]).toEqual([undefined, undefined, '4'])
  expect(publishedBanners(banners, place('icAllMiddle')).map(({ id }) => id)).toEqual(['2', '3'])
})

test('a ground that the customer has closed stays empty on every page', () => {
  closeBanner('icAllMiddle')
  // Without the closing, /cards would show banner "1". The other ground isn't affected.
  expect([idOn('icAllMiddle'), idOn('icAllMiddle', false, '/cards'), idOn('mobMain', true)]).toEqual([
    undefined,
    undefined,
    '4',
  ])
})

/**
 * The service route must be listed for the id 4101 to become /service/4101.
 */
const routes = [{ link: '/cards' }, { link: '/service/:serviceId' }, { link: '/openNewCreditRequest' }]
const own = window.location.origin

test.each([
  ['/cards', '/cards', undefined],
  ['/unknown', undefined, undefined],
  ['4101', '/service/4101', undefined],
  ['https://elsewhere.example/a', 'https://elsewhere.example/a', 'https://elsewhere.example/a'],
  [`${own}/cards`, undefined, undefined],
  [undefined, undefined, undefined],
])('a banner for %s leads to %s, and to %s before the sign-in', (targetLink, signedIn, signedOut) => {
  expect(bannerTarget({ targetLink }, { routes, isSignedIn: true })).toBe(signedIn)
  // Before the sign-in just an address on another host remains.
  expect(bannerTarget({ targetLink }, { routes, isSignedIn: false })).toBe(signedOut)
})

test.each([
  ['/cards', '<a href="https://bank.example/cards?kind=visa&amp;x=1">', '/cards?kind=visa&x=1'],
  ['/openNewCreditRequest?id=7', '', '/openNewCreditRequest?programId=7'],
  ['/openNewCreditRequest', '<a href="/openNewCreditRequest?id=7">', '/openNewCreditRequest?programId=7'],
  ['https://elsewhere.example/', '', 'https://elsewhere.example/'],
])('a slide for %s with %s leads to %s', (targetLink, htmlText, target) => {
  // In the first row the query is cut from the markup up to the closing quote, and &amp; becomes
  // &. In the next two, id is renamed to programId, whether it stands in the target or in the
  // markup.
  expect(slideTarget({ targetLink, htmlText }, routes)).toBe(target)
  expect(slideTarget({ targetLink: '/unknown', htmlText }, routes)).toBeUndefined()
})

test('in a banner’s markup the links lead to its target, and nothing else changes', () => {
  // The link is replaced because it begins with https; the picture's address has to survive, as it
  // is no link.
  const markup = '<a href="https://old.example/?id=7">Смотреть</a><img src="https://bank.example/a.png">'
  const shown = withTargetLinks(markup, '/cards')
  expect(shown).toContain('href="#/cards"')
  expect(shown).toContain('src="https://bank.example/a.png"')
  expect(withTargetLinks(markup, undefined)).toBe(markup)
})
