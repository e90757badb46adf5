/*
 * Holds the bank's advertising as fixed lists and serves the part that suits the client's layout.
 * Shared objects such as `savings` and `card` carry the link, picture and words of one offer, and
 * the list entries spread them and add an area and pages. Both routes filter their list through
 * `shown`, which compares the kind of area with the `isMobile` parameter.
 */
import { bannerAreaCodes, isPhoneGround } from '@/products/banners/bannerGrounds'
import type { BannerRecord, MultiBannerRecord, Published } from '@/products/banners/bannerRecords'
import type { Routes } from '../subject'
import { pictureUrl, wordsOf } from './bannerPictures'

const { IC_ALL_MIDDLE, IC_AUTH_TOP, IC_MAIN_LEFT, IC_MENU_LEFT, IC_PAYMENTS_RIGHT, MOB_AUTH, MOB_MAIN } =
  bannerAreaCodes
/**
 * Turns plain codes into the records that `pages` holds: `pagesOf('news')` gives `[{ code: 'news'
 * }]`.
 */
const pagesOf = (...codes: readonly string[]) => codes.map(code => ({ code }))

const main = pagesOf('main')
/** The sign-in page is at the root. */
const signIn = pagesOf('')
const sections = pagesOf('cards', 'accounts', 'deposits', 'credits')

/**
 * The shared objects use the narrow picture. An entry for a wide area sets its own `imgUrl`, and
 * must do so after the spread, or the narrow one would replace it.
 */
const savings = { targetLink: '/depositRequest', imgUrl: pictureUrl('savings', 'narrow'), htmlText: wordsOf('savings') }
const card = { targetLink: '/requestCreditCard', imgUrl: pictureUrl('card', 'narrow'), htmlText: wordsOf('card') }
/**
 * This one has no `targetLink`: it gives advice and leads nowhere.
 */
const safety = { imgUrl: pictureUrl('safety', 'narrow'), htmlText: wordsOf('safety') }
/**
 * Spread into `area`, not into the banner itself.
 */
const scrolled = { autoScroll: true, duration: 8 }

/**
 * Ids are unique within this list only; `multiBanners` has an id 1 of its own. The last entry has
 * no `isPublished`, and the route sends it with the others, since `shown` looks at the area alone.
 */
const banners: readonly BannerRecord[] = [
  { id: '1', isPublished: true, area: { code: MOB_MAIN, ...scrolled }, pages: main, ...savings },
  { id: '2', isPublished: true, area: { code: MOB_MAIN, ...scrolled }, pages: main, ...card },
  {
    id: '3',
    isPublished: true,
    area: { code: MOB_MAIN, ...scrolled },
    pages: main,
    targetLink: '4101',
    htmlText: '<h3>Интернет без комиссии</h3><p>Оплачивайте домашний интернет со счета или карты</p>',
  },
  { id: '4', isPublished: true, area: { code: MOB_AUTH }, pages: signIn, ...safety },
  {
    id: '5',
    isPublished: true,
    area: { code: IC_AUTH_TOP },
    pages: signIn,
    ...safety,
    imgUrl: pictureUrl('safety', 'wide'),
  },
  {
    id: '6',
    isPublished: true,
    area: { code: IC_MAIN_LEFT },
    pages: main,
    targetLink: '/depositRequest',
    htmlText: '<h3>Вклад «Копилка»</h3><p>До 15,2% годовых, с пополнением и без визита в банк</p>',
  },
  {
    id: '7',
    isPublished: true,
    area: { code: IC_MENU_LEFT },
    pages: sections,
    targetLink: '/requestCreditCard',
    htmlText: '<h3>Кредитная карта</h3><p>120 дней без процентов</p>',
  },
  {
    id: '9',
    isPublished: true,
    area: { code: IC_ALL_MIDDLE },
    pages: pagesOf('deposits', 'depositRequest'),
    ...savings,
    targetLink: '/depositCalc',
    imgUrl: pictureUrl('savings', 'wide'),
  },
  {
    id: '25',
    isPublished: true,
    area: { code: IC_PAYMENTS_RIGHT },
    pages: pagesOf('services'),
    targetLink: '4103',
    htmlText: '<h3>Квартплата без очередей</h3><p>Передайте показания счетчиков вместе с платежом</p>',
  },
  {
    id: '30',
    isPublished: true,
    area: { code: bannerAreaCodes.IC_NEWS_RIGHT },
    pages: pagesOf('news'),
    targetLink: '/depositRequest',
    htmlText: '<h3>Вклад «Копилка»</h3><p>Откройте за минуту, без визита в банк</p>',
  },
  { id: '8', area: { code: MOB_MAIN }, pages: main, ...safety },
]

/**
 * One banner with several pictures. The pictures are sent in the order written here, with
 * `priority` as a field beside them: the card comes first in the list but has priority 2.
 */
const multiBanners: readonly MultiBannerRecord[] = [
  {
    id: '1',
    isPublished: true,
    canClose: true,
    area: { code: IC_ALL_MIDDLE },
    pages: main,
    imgUrls: [
      { priority: 2, ...card, imgUrl: pictureUrl('card', 'wide') },
      { priority: 1, ...savings, imgUrl: pictureUrl('savings', 'wide') },
    ],
    dots: true,
    infinite: true,
    speed: 500,
    autoplay: true,
    autoplaySpeed: 8000,
    lazyLoad: 'none',
  },
]

/** What the bank advertises, for the layout that the client asks for. */
export function bannerRoutes(routes: Routes) {
  // Any value of `isMobile` other than the exact text `true`, also a missing one, selects the
  // banners whose area isn't a phone ground. A banner therefore appears in one of the two layouts,
  // never in both.
  const shown = <Banner extends Published>(list: readonly Banner[], isMobile: string | undefined) =>
    list.filter(({ area }) => isPhoneGround(area?.code ?? '') === (isMobile === 'true'))
  routes.get('/v1/banners', context =>
    context.json({ result: true, list: shown(banners, context.req.query('isMobile')) }),
  )
  // Uses the same filter, so with a single entry in the list one of the two layouts gets an empty
  // list.
  routes.get('/v1/multiBanners', context =>
    context.json({ result: true, list: shown(multiBanners, context.req.query('isMobile')) }),
  )
}
