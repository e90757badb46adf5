/*
 * Holds the insurance offers and the insurers' logos and answers requests for both. An offer
 * refers to its logo by an imgUrl whose last part is a key of the logo map, so the two must be
 * changed together. Clicks on an offer are checked and acknowledged, but nothing is stored. Logos
 * are drawn as SVG on each request.
 */
import type { InsuranceProductRecord } from '@/insurance/offers/insuranceProducts'
import { refuse } from '../refusal'
import type { Routes } from '../subject'

/**
 * Each entry gives the letter and the background colour; the key is the name asked for in the logo
 * route.
 */
const logos = new Map([
  ['road', ['Н', '#0a6e8a']],
  ['home', ['О', '#b04808']],
])

/**
 * These are spread first into an offer, so a field written after them wins: the cottage turns the
 * shared active: true into false.
 */
const road = { companyName: 'СК «Надёжный путь»', imgUrl: 'partners/insurance/road', active: true }
const home = { companyName: 'СК «Очаг»', imgUrl: 'partners/insurance/home', active: true }
/**
 * A type has a priority of its own, apart from the offer's: the car is 1 in the type with 1, the
 * ticks are 3 in the type with 2.
 */
const property = { priority: 1 }
const health = { priority: 2 }

/** Unsorted on purpose: the client sorts them. */
const offers: readonly InsuranceProductRecord[] = [
  {
    ...road,
    id: 'travel',
    type: health,
    priority: 1,
    name: 'Путешествия',
    shortDescription: 'Врач и багаж в любой стране',
    description: 'Оплатим врача, лекарства и дорогу домой, возместим потерянный багаж. Полис подходит для визы.',
  },
  {
    ...home,
    id: 'flat',
    type: property,
    priority: 2,
    name: 'Квартира',
    shortDescription: 'От залива, пожара и кражи',
    description: 'Отделка, вещи и ответственность перед соседями. Осмотр квартиры не нужен.',
  },
  {
    ...road,
    id: 'car',
    type: property,
    priority: 1,
    name: 'КАСКО',
    shortDescription: 'Угон и ущерб, ремонт у дилера',
    description: 'Ремонт у официального дилера, эвакуатор и выплата без справок раз в год.',
  },
  {
    companyName: 'СК «Здравие»',
    active: true,
    id: 'ticks',
    type: health,
    priority: 3,
    name: 'Защита от клеща',
    shortDescription: 'Анализы и лечение на весь сезон',
    description: 'Удаление клеща, анализы и лечение в клиниках по всей стране.',
  },
  {
    ...home,
    id: 'life',
    type: health,
    priority: 2,
    name: 'Жизнь и здоровье',
    shortDescription: 'Выплата при травме и болезни',
    description: 'Действует круглосуточно, в том числе на тренировках и в поездках.',
  },
  {
    ...home,
    id: 'cottage',
    active: false,
    type: property,
    priority: 3,
    name: 'Дача',
    shortDescription: 'Дом и постройки на участке',
    description: 'Дом, баня и забор от пожара и стихии.',
  },
]

export function offerRoutes(routes: Routes) {
  routes.get('/v1/insurance/products', context => {
    // The leading slash replaces the request's whole path and query but keeps its origin, so the
    // link works on whatever host and port the client used.
    const landingPage = new URL('/api/partners/page', context.req.url).href
    return context.json({ result: true, list: offers.map(offer => ({ ...offer, landingPage })) })
  })
  routes.put('/v1/insurance/products/:id/click', context => {
    // Only the id is compared, so a click on the inactive cottage is accepted as well. The check
    // relies on refuse throwing; if it returned, the success below would be sent.
    if (!offers.some(({ id }) => id === context.req.param('id'))) refuse('Продукт не найден')
    return context.json({ result: true })
  })
}

export function insurerLogos(routes: Routes) {
  routes.get('/partners/insurance/:name', context => {
    // An unknown name gives the empty array, hence no letter and a 404. Only values from the map
    // enter the markup, never the requested name.
    const [letter, colour] = logos.get(context.req.param('name')) ?? []
    if (!letter) return context.notFound()
    const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 44 44">
      <rect width="44" height="44" fill="${colour}"/>
      <text x="22" y="30" text-anchor="middle" font-family="sans-serif" font-size="22" font-weight="700" fill="#fff">${letter}</text>
    </svg>`
    return context.body(picture, 200, { 'Content-Type': 'image/svg+xml' })
  })
}
