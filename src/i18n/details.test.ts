/*
 * Checks the helpers that turn server records into texts, and the cutting of marked texts, against
 * the real Russian dictionary. The dictionary is loaded once before the tests. The address test
 * also writes to the shared store, and what it writes stays there for the tests after it.
 */
import { beforeAll, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import {
  commission,
  deliveryAddressRequisite,
  depositPercentTermInfo,
  depositTermInfo,
  isBase64,
  photo,
  productKindDative,
} from './details'
import { loadAllTexts } from './dictionary'
import { splitMarkedText } from './markedText'

beforeAll(loadAllTexts)

test('Base64 is told from other texts, so that only pictures become addresses', () => {
  // The length must be a multiple of four, and "=" may stand only at the end: "ab=c" breaks the
  // second rule, "abc" the first.
  expect(['ab==', 'abc=', 'abcd', 'ab=c', 'abc', 'ab c'].map(isBase64)).toEqual([true, true, true, false, false, false])
  expect(photo({ mimeType: 'image/png', photo: 'iVBO' })).toBe('data:image/png;base64,iVBO')
  expect(photo({ mimeType: 'image/png', photo: '"><b>' })).toBeUndefined()
})

test('the terms of a deposit in words', () => {
  expect(depositTermInfo({ flexibleTerm: true, minTermDays: 91, maxTermDays: 365 })).toBe('от 91 до 365 дн.')
  expect(depositTermInfo({ termdays: 91 })).toBe('91 дн.')
  expect(depositPercentTermInfo({ code: 5, name: '' })).toBe('В конце срока')
  // Code 9 has no key of its own, so the name from the record is shown.
  expect(depositPercentTermInfo({ code: 9, name: 'Раз в неделю' })).toBe('Раз в неделю')
  expect(productKindDative('cards')).toBe('карте')
})

test('an address is joined from what the record has', () => {
  // The empty `region` gives way to `state`, and the null fax leaves no stray comma.
  expect(deliveryAddressRequisite({ receiverZip: '119019', region: '', state: 'Москва', fax: null })).toBe(
    '119019, Москва',
  )
  expect(deliveryAddressRequisite()).toBe('')

  const address = { countryCode: '643', zip: '125315', phone: '9005550101' }
  expect(deliveryAddressRequisite(address)).toBe('125315, +7 (900) 555-01-01')
  // The order matters: before this update the country is unknown and its numeric code is left out;
  // afterwards the name comes first.
  updateData(dataIds.COUNTRIES, { list: [{ id: '1', code: '643', nameShort: 'Россия' }] })
  expect(deliveryAddressRequisite(address)).toBe('Россия, 125315, +7 (900) 555-01-01')
})

test('a commission without a minimum shows its maximum', () => {
  expect(commission({ minAmount: 0, maxAmount: 50, currencyIsoCode: 'RUR' })?.amount).toBe(50)
  expect(commission({ minAmount: '1.5', maxAmount: 50 })?.amount).toBe('1.5')
  expect(commission(null)).toBeUndefined()
})

test('marked words go to the renderers in turn', () => {
  const upper = (text: string) => text.toUpperCase()
  expect(splitMarkedText('Подайте [[заявление]] онлайн', upper)).toEqual(['Подайте ', 'ЗАЯВЛЕНИЕ', ' онлайн'])
  // The list has one renderer, so the second mark loses its brackets but keeps its words. The
  // empty piece before the first mark stays, the one after the last mark is dropped.
  expect(splitMarkedText('[[а]] и [[б]]', [upper])).toEqual(['', 'А', ' и ', 'б'])
  expect(splitMarkedText('без меток', upper)).toEqual(['без меток'])
  expect(splitMarkedText('', upper)).toEqual([])
})
