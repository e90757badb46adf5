/*
 * Builds the list of foreign banks and serves searches in it and in the bank's own branches. The
 * list is computed from twenty words and ten cities, with one fixed test bank in front, so it is
 * the same on each start. Currency transfers check bank codes against it.
 */
import type { FilterCondition } from '@/core/api/searchRequest'
import { readBody } from '../../body'
import { branches } from '../../products/banks'
import { matches, searchRequest } from '../../search'
import type { Routes } from '../../subject'

/**
 * The first two items of a row are the country's code and letters, the rest its cities. Codes are
 * strings so that 051 keeps its zero.
 */
const cities = [
  ['276', 'DE', 'Frankfurt', 'Hamburg'],
  ['840', 'US', 'New York', 'Boston'],
  ['398', 'KZ', 'Almaty', 'Astana'],
  ['792', 'TR', 'Istanbul', 'Izmir'],
  ['051', 'AM', 'Yerevan', 'Gyumri'],
].flatMap(([countryCode = '', letters = '', ...places]) => places.map(place => ({ countryCode, letters, place })))

const words = `Amberfield Birchwood Copperleaf Dunmere Elmstead Foxglove Greystone Hazelbrook Ironvale Juniper
Kestrel Larkspur Mossgate Nettlefold Oakhollow Pinecrest Quillon Rowanberry Saltmarsh Thistledown`.split(/\s+/)

export const testBank = {
  id: 'TESTDEFF',
  name: 'Test Bank Frankfurt',
  bicInt: 'TESTDEFF',
  countryCode: '276',
  place: 'Frankfurt',
  address: 'Teststrasse 1',
}

export const foreignBanks = [
  testBank,
  ...words.flatMap((word, house) =>
    cities.map(({ countryCode, letters, place }) => {
      // Four letters of the word, two of the country and two of the city: Amberfield in Frankfurt
      // gives AMBEDEFR.
      const bicInt = (word.slice(0, 4) + letters + place.slice(0, 2)).toUpperCase()
      return {
        id: bicInt,
        name: `${word} Bank ${place}`,
        bicInt,
        countryCode,
        place,
        address: `${house + 1} Market Street`,
      }
    }),
  ),
]

/** Without "%" in the filter the whole code has to match. */
const exact = (filter: FilterCondition): FilterCondition =>
  'op' in filter && typeof filter.value === 'string' && !filter.value.includes('%')
    ? { ...filter, op: '=', value: filter.value.toUpperCase() }
    : filter

export function bankSearchRoutes(routes: Routes) {
  routes.get('/v1/foreignBanks', context => context.json({ result: true, list: foreignBanks }))
  // The names of the two constants become part of the paths, so renaming either would change a
  // URL.
  for (const [name, banks] of Object.entries({ foreignBanks, branches })) {
    routes.post(`/v1/${name}/search`, async context => {
      const { filter } = await readBody(context, searchRequest)
      return context.json({ result: true, list: banks.filter(bank => matches({ ...bank }, exact(filter))) })
    })
  }
}
