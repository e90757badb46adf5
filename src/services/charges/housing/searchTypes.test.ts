/*
 * Checks how a house of the search form is converted for the server and back, and when it counts
 * as correct. The conversions are tested as a round trip and then with leftover values that must
 * not be sent.
 */
import { signInAtSandbox } from '@test/signedIn'
import { expect, test } from 'vitest'
import { type HouseValues, houseFromServer, houseToServer, isCorrect, offeredTypes } from './searchTypes'

const houseId = '5f2c9a10-7b3e-4d61-9c08-1a2b3c4d5e6f'
const house = (searchType: string | undefined, searchValue: HouseValues) => ({ searchId: '1', searchType, searchValue })
/**
 * A single month `03.2021` goes to the server as a range that begins and ends in it.
 */
const march = { monthFrom: '03', yearFrom: '2021', monthTo: '03', yearTo: '2021' }
const block = { residential: 'NON_RESIDENTIAL_BLOCK', nonResidentialBlock: '2' }

// Each row has the type, the typed values and the item the server gets. All rows run with SMEV3
// on, because only then are the premises sent.
test.each([
  ['documentId', { documentId: '75АВ123456-01-7001' }, { payDocId: '75АВ123456-01-7001' }],
  ['serviceId', { serviceId: '75АВ123456-01', period: '03.2021' }, { serviceId: '75АВ123456-01', ...march }],
  [
    'personalAccount',
    { personalAccount: '75АВ123456', period: '03.2021-01.2022' },
    { unifiedAccountNumber: '75АВ123456', ...march, monthTo: '01', yearTo: '2022' },
  ],
  ['houseIdAndPayerId', { houseId, payerId: '45', ...block }, { houseId, manOrgAccountNumber: '45', ...block }],
  ['documentNumber', { houseId, documentNumber: '7001' }, { houseId, payDocNumber: '7001' }],
])('%s goes to the server and comes back', (searchType, searchValue, item) => {
  expect(houseToServer(house(searchType, searchValue), true)).toEqual(item)
  // The id is generated anew on each reading, so only its kind can be compared.
  expect(houseFromServer(item, true)).toEqual({ searchId: expect.any(String), searchType, searchValue })
})

test('what was typed for another type or another kind of premises is not sent', () => {
  // Holds values for several types at once. `residentialPremise` doesn't belong to the picked
  // non-residential block, so it must never appear below.
  const typed = { houseId, payerId: '45', documentId: '7', period: '03.2021', residentialPremise: '9', ...block }
  const ofHouse = { houseId, manOrgAccountNumber: '45', ...march }
  expect(houseToServer(house('documentId', typed), true)).toEqual({ payDocId: '7' })
  expect(houseToServer(house('houseIdAndPayerId', typed), true)).toEqual({ ...ofHouse, ...block })
  // Without SMEV3 the same house goes without its premises.
  expect(houseToServer(house('houseIdAndPayerId', typed), false)).toEqual(ofHouse)
  // The item fits two types, by `payDocNumber` with the house and by `payDocId`. The document
  // number wins because it is tried first.
  expect(houseFromServer({ houseId, payDocNumber: '1', payDocId: '7' }, false).searchType).toBe('documentNumber')
})

test('a house is correct with an offered type, its identifiers and no wrong period', async () => {
  await signInAtSandbox()
  // The unknown code is dropped, and the types keep the order of the codes.
  const offered = offeredTypes(['UTILITY_IDENTIFIER', 'UNKNOWN', 'ACCOUNT'])
  const personalAccount = '75АВ123456'
  expect(offered.map(({ id }) => id)).toEqual(['serviceId', 'personalAccount'])
  // In order: an empty period is allowed, month 13 is not, the account is too short, the service
  // id is missing, the type isn't offered, and no type is picked.
  const houses = [
    house('personalAccount', { personalAccount, period: '' }),
    house('personalAccount', { personalAccount, period: '13.2021' }),
    house('personalAccount', { personalAccount: '75АВ' }),
    house('serviceId', { personalAccount }),
    house('documentId', { documentId: '75АВ123456-01-7001' }),
    house(undefined, { personalAccount }),
  ]
  expect(houses.map(one => isCorrect(one, offered))).toEqual([true, false, false, false, false, false])
})
