/*
 * Checks through the real store that a hidden account is offered only under the "soft" setting.
 */
import { beforeEach, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { offeredProducts } from './offeredProducts'

beforeEach(() => {
  const account = { entityType: 'ACCOUNT', status: 'OPEN' } as const
  updateData(dataIds.ACCOUNTS, {
    list: [
      { ...account, id: 'shown' },
      { ...account, id: 'hidden', isHidden: true },
    ],
  })
})

// The row with undefined covers the fallback: a missing setting has to act like "hard".
test.each([
  [undefined, ['shown']],
  ['hard', ['shown']],
  ['soft', ['shown', 'hidden']],
])('with the setting %s the accounts %j are offered', (productHideType, ids) => {
  // The setting must be stored before `getState()` is read below.
  updateData(dataIds.CONFIGS, { userConfig: { productHideType } })
  expect(offeredProducts.accounts(getState()).map(({ id }) => id)).toEqual(ids)
})
