/*
 * Puts records into the data store and checks what the selectors and picture functions of
 * cardModel make of them. Each test that reads the store first sets the records it depends on.
 */
import { expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { entityTypes } from '@/core/data/entityTypes'
import { updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { cardHelpers, getBankLogoByBic, getCardTypeImage, selectVisibleCards } from './cardModel'
import type { CardRecord } from './productRecords'

const card: CardRecord = { entityType: entityTypes.CARD, id: '1' }

test('hidden cards are left out, and the list is the same one until the cards change', () => {
  updateData(dataIds.CARDS, { list: [{ ...card, isHidden: true }] })
  const visible = selectVisibleCards(getState())
  expect(visible).toMatchObject({ data: [], status: dataIds.FETCHED })
  // Changes the state but not the cards. The same object must come back, so that a comparison by
  // reference sees no change.
  updateData(dataIds.USER, {})
  expect(selectVisibleCards(getState())).toBe(visible)
})

// The first number is cut to "2200 12" and then to 220012, which the customer's card has too;
// 220013 and the empty number match no card.
test.each([
  ['2200 12** **** 4417', 'own.png'],
  ['220013******4417', 'any.png'],
  ['', 'any.png'],
])('the picture of a card with the number "%s" is %s', (number, picture) => {
  const logotypes = [{ localization: 'ru', name: 'CARD_BANK_DEFAULT', url: 'any.png' }]
  updateData(dataIds.CONFIGS, { logotypeInfo: { logotypes } })
  // Card "0" has no number. Its empty beginning would fit any number, so it must be passed over.
  updateData(dataIds.CARDS, {
    list: [{ id: '0' }, { id: '1', number: '220012******0001', cardType: { cardTypeImgUrl: 'own.png' } }],
  })
  expect(getCardTypeImage(number)).toBe(picture)
})

test('a bank has its own logo or the usual one', () => {
  updateData(dataIds.CONFIGS, {
    logotypeInfo: { logotypes: [{ localization: 'ru', name: 'ACCOUNT_BANK_DEFAULT', url: 'bank.png' }] },
  })
  updateData(dataIds.BANKS, { list: [{ bic: '1', name: 'Банк', bankInfo: { imgUrl: 'own.png' } }] })
  expect(['1', '2'].map(getBankLogoByBic)).toEqual(['own.png', 'bank.png'])
})

test('notices about a card need the bank’s permission and a phone or e-mail to send them to', () => {
  const phones = { phoneSmsInfo: ['+7 900 000-00-00'] }
  const able = { ...card, isCardInformation: true, actions: { canCardInformation: true } }
  // In turn: a phone without the permission, the permission without a phone or e-mail, and both.
  expect([{ ...card, ...phones }, able, { ...able, ...phones }].map(cardHelpers.smsInformationIsConnected)).toEqual([
    false,
    false,
    true,
  ])
})
