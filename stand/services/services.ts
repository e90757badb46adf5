/*
 * Answers the request for service providers with one fixed list, without search or paging.
 */
import type { ServiceRecord } from '@/services/serviceRecords'
import type { Routes } from '../subject'

/**
 * `keyWords` holds several words in one string, divided by spaces; `isFavorite` is left out where
 * it doesn't apply.
 */
const services: readonly ServiceRecord[] = [
  { id: '4101', name: 'Домашний интернет', keyWords: 'интернет' },
  { id: '4102', name: 'Мобильная связь', keyWords: 'телефон связь', isFavorite: true },
  { id: '4103', name: 'Квартплата', keyWords: 'жкх квартира', isFavorite: true },
  { id: '4104', name: 'Электроэнергия', keyWords: 'свет жкх' },
]

/** The providers whose bills the bank takes. */
export function serviceRoutes(routes: Routes) {
  routes.get('/v1/services', context => context.json({ result: true, list: services }))
}
