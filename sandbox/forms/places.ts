/*
 * Serves the dictionaries of countries, regions, towns and credit offices that forms choose from.
 * The last three are derived once from the places table, so a region added there appears in each
 * of them with matching names and ids.
 */
import type { Country, CreditOffice, Region, Town } from '@/forms/requisites/dictionaries'
import type { Routes } from '../subject'

export const countries: readonly Country[] = [
  ['643', 'RUS', 'Россия'],
  ['051', 'ARM', 'Армения'],
  ['112', 'BLR', 'Беларусь'],
  ['276', 'DEU', 'Германия'],
  ['268', 'GEO', 'Грузия'],
  ['398', 'KAZ', 'Казахстан'],
  ['417', 'KGZ', 'Киргизия'],
  ['156', 'CHN', 'Китай'],
  ['840', 'USA', 'США'],
  ['792', 'TUR', 'Турция'],
  ['860', 'UZB', 'Узбекистан'],
].map(([code = '', mnemoCode03 = '', name = '']) => ({ id: code, code, mnemoCode03, nameShort: name, nameRus: name }))

/**
 * A region may have no offices: it then adds nothing to creditOffices but stays among the regions.
 */
const places = [
  { id: '77', regionName: 'Москва', towns: ['Москва', 'Зеленоград'], offices: ['На Тверской', 'На Арбате', 'Сокол'] },
  { id: '78', regionName: 'Санкт-Петербург', towns: ['Санкт-Петербург', 'Пушкин'], offices: ['Невский', 'Лахта'] },
  { id: '16', regionName: 'Республика Татарстан', towns: ['Казань', 'Елабуга'], offices: ['Казанский'] },
  { id: '66', regionName: 'Свердловская область', towns: ['Екатеринбург', 'Нижний Тагил'], offices: [] },
]

const regions: readonly Region[] = places.map(({ id, regionName }) => ({ id, regionName }))
/**
 * The id is the region's, a 0 and the position: Зеленоград is 7701. A new town goes last, or the
 * ids after it shift.
 */
const towns: readonly Town[] = places.flatMap(({ id, regionName, towns }) =>
  towns.map((townName, index) => ({ id: `${id}0${index}`, townName, regionName })),
)
/**
 * A 1 in place of the 0 keeps office ids apart from town ids: Лахта is 7811.
 */
export const creditOffices: readonly CreditOffice[] = places.flatMap(({ id, regionName, offices }) =>
  offices.map((name, index) => ({ id: `${id}1${index}`, name: `Офис «${name}»`, regionId: id, regionName })),
)

export function placeRoutes(routes: Routes) {
  const lists = { countries, addressRegions: regions, addressTowns: towns, deliveryDivisionsCredit: creditOffices }
  for (const [name, list] of Object.entries(lists)) {
    routes.get(`/v1/${name}`, context => context.json({ result: true, list }))
  }
}
