/*
 * Checks how groups of deposits are gathered under main groups, and what becomes of a chosen group
 * when the main group doesn't fit it. Both tests fill the real store through `updateData` and
 * actions, then read selectors or form values.
 */
import { expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { depositRequestActions, depositRequestForm } from './depositRequestSlice'
import { groupsSelector, mainGroupsSelector } from './mainGroups'
import { prepareOpening } from './prepareOpening'

const groups = [
  { id: 'short', name: 'Надёжный 6 месяцев' },
  { id: 'long', name: 'Надёжный 12 месяцев' },
  { id: 'free', name: 'Свободный' },
]

// The offers are given in the reverse order of their groups. The expected 3, 2, 1 shows that the
// groups' order decides, not that of the offers.
test('each group of deposits is listed with its own offers, and those that differ by a number together', () => {
  const offers = [
    { id: '1', name: { id: 'free' } },
    { id: '2', name: { id: 'long' } },
    { id: '3', name: { id: 'short' } },
  ]
  updateData(dataIds.DEPOSIT_GROUPS, { list: groups })
  updateData(dataIds.DEPOSIT_TYPES, { list: offers })
  expect(groupsSelector(getState()).map(({ itemData }) => itemData?.id)).toEqual(['3', '2', '1'])
  expect(mainGroupsSelector(getState()).map(({ id, offers }) => [id, offers.map(({ id }) => id)])).toEqual([
    ['Надёжный', ['3', '2']],
    ['Свободный', ['1']],
  ])
})

// "Надёжный 12 месяцев" contains "Надёжный", so the group is kept. It doesn't contain "Свободный",
// so `prepareOpening` sets the group to null and leaves the main group.
test.each([
  ['Надёжный', 'long'],
  ['Свободный', null],
])('under "%s" a chosen "Надёжный 12 месяцев" is later %s', (depositMainGroup, kept) => {
  updateData(dataIds.DEPOSIT_GROUPS, { list: groups })
  depositRequestActions.setData({ depositMainGroup, depositGroupId: 'long' })
  prepareOpening(undefined)
  expect(depositRequestForm.values()).toMatchObject({ depositMainGroup, depositGroupId: kept })
})
