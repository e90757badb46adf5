/*
 * Checks the rules that decide how cards are grouped, which operations they allow and what is
 * requested for them, without drawing any page. Most tests pass plain records straight to a
 * function. The last two first fill the store, because the search and the files of an overdraft
 * request are read from there.
 */
import { expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { attachmentActions } from '@/forms/attachments/attachmentsSlice'
import type { CardRecord } from '@/products/productRecords'
import { sortByGroups } from './list/cardGroups'
import { allowedMenuItems } from './manage/allowedMenuItems'
import { selectSearchedOperations } from './manage/searchedOperations'
import { overdraftFilesOf, overdraftRequest } from './overdraft/overdraftRequest'
import { smsInformationSelectors } from './sms/smsInformationSelectors'

/**
 * Frozen, so a rule that changes a card's own fields throws in a module instead of quietly
 * spoiling the input. Nested objects aren't protected.
 */
const card = (id: string, fields: Partial<CardRecord> = {}): CardRecord =>
  Object.freeze({ id, entityType: 'CARD', ...fields })

test('an additional card is listed under its main card, or by itself if that is missing', () => {
  const groups = sortByGroups([
    card('20'),
    card('child'),
    card('main', { isMain: true, isDebet: true, additional: ['child', 'hidden', 'foreign'] }),
    card('3'),
    card('credit', { isMain: true }),
    card('virtualCredit', { isMain: true, isVirtual: true }),
    card('foreign', { isForeignBank: true }),
    card('hidden', { isHidden: true }),
  ])
  // 'child' is missing because it moved under 'main'. The hidden and foreign cards keep their own
  // groups although 'main' names them too. '3' comes before '20', against both the input order and
  // a comparison as text.
  expect(Object.values(groups).map(cards => cards.map(({ id }) => id))).toEqual([
    ['main', '3', '20'],
    ['credit'],
    ['virtualCredit'],
    ['foreign'],
    ['hidden'],
  ])
  expect(groups.mainCards[0]?.additionalCards).toEqual([card('child')])
})

test.each<[keyof ReturnType<typeof allowedMenuItems>, Partial<CardRecord>, boolean | undefined]>([
  ['block', { status: 'ACTIVE', actions: { canTempBlock: true } }, true],
  ['block', { status: 'BLOCKED', actions: { canBlock: true } }, false],
  ['unblock', { status: 'BLOCKED', actions: { canUnblock: true } }, undefined],
  ['overdraftStatement', { overdraftParam: { canOverdraft: true, minSum: 0, maxSum: 1 } }, true],
  ['overdraftStatement', {}, false],
  ['changeLimits', { actions: { canSetLimits: true } }, undefined],
])('%s of %j is %s', (flag, fields, allowed) => {
  const services = { blockCardService: true, overdraftCardService: true, changingCardLimitsService: true }
  // toBe tells undefined from false, so the table also fixes which of the two a forbidden or
  // unknown entry gives.
  expect(allowedMenuItems(card('1', fields), services)[flag]).toBe(allowed)
})

// A card without notices may take either tariff. One with the base tariff on the customer's own
// number may only add the full one. One with the full tariff on another number can be removed or
// updated, but has no tariff left to choose.
test.each<[Partial<CardRecord>, string, string]>([
  [{}, 'ADD', 'FULL,BASE'],
  [{ smsInfoTariff: 'Базовый', smsInfoNumber: '79005550101' }, 'ADD', 'FULL'],
  [{ smsInfoTariff: 'Полный', smsInfoNumber: '79005550199' }, 'REMOVE,UPDATE', ''],
  [{ cardType: { cardTypeId: '2' } }, '', ''],
])('notices about %j: requests %j, tariffs %j', (fields, types, tariffs) => {
  // The lists are matched by whole entries: type '2' gets nothing although '12' contains that
  // digit.
  const lists = { smsInfoBaseTypeCard: '12,7', smsInfoFullTypeCard: '7', smsInfoRemoveTypeCard: '7' }
  const facts = {
    user: { addInfo: { smsPhone: '9005550101' } },
    card: card('1', { cardType: { cardTypeId: '7' }, ...fields }),
    configs: { tarvikbankConfig: { ...lists, smsInfoList: 'ADD REMOVE UPDATE' } },
    maskingFields: { phone: false },
  }
  const ids = (items: readonly { readonly id: string }[]) => items.map(({ id }) => id).join()
  expect([
    ids(smsInformationSelectors.smsInfoTypes(facts)),
    ids(smsInformationSelectors.smsInfoTypesTariff(facts)),
  ]).toEqual([types, tariffs])
})

test('the search opens an operation on the only card that allows it, or the list of those that do', () => {
  const services = { cardActivationService: true, changingCardPINService: true }
  const changesPin = { canChangePin: true }
  updateData(dataIds.USER_SERVICES, services)
  updateData(dataIds.CARDS, {
    list: [
      card('new', { actions: { canActivate: true } }),
      card('one', { actions: changesPin }),
      card('two', { actions: changesPin }),
    ],
  })
  // Only 'new' can be activated, so its link leads straight to the page. Two cards allow a change
  // of PIN, so that link opens the list for the operation.
  expect(selectSearchedOperations(getState()).map(({ link }) => link)).toEqual([
    '/cards',
    '/cards?item=new&page=manage%2Factivate',
    '/cards?operation=changePin',
  ])
})

test('the files of an overdraft request go with the card that they were added for', () => {
  // The files are stored under a name made from the card's id, so the request for card 2 finds
  // none.
  attachmentActions.bringBackAttachments({ pageName: overdraftFilesOf('1'), files: [{ fileId: '7' }] })
  expect(overdraftRequest('2', []).body({})).toMatchObject({ attachInfo: [] })
  expect(overdraftRequest('1', []).body({})).toMatchObject({ attachInfo: [{ id: '7' }] })
})
