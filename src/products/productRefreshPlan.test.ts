/*
 * Checks the plan through the app's store: the settings are written there first, because
 * `getListByEvent` reads them at each call.
 */
import { expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { productRefreshPlan } from './productRefreshPlan'

test('a page fetches every list, other events only the lists that need the newest figures', () => {
  updateData(dataIds.CONFIGS, { cardInfo: { reqRestInLogin: true }, depositInfo: { reqRestInPage: true } })
  const forcedBy = (list: ReturnType<typeof productRefreshPlan.getListByEvent>) =>
    list.filter(({ forced }) => forced).map(({ id }) => id)
  expect(productRefreshPlan.getListByEvent()).toHaveLength(6)
  // Without an argument the event is `mount`, whose rule is `reqRestInPage`; only deposits set it.
  expect(forcedBy(productRefreshPlan.getListByEvent())).toEqual([dataIds.DEPOSITS])
  // Login goes by `reqRestInLogin`, so cards alone are forced, and unforced lists are dropped.
  expect(productRefreshPlan.getListByEvent('login')).toEqual([
    { id: dataIds.CARDS, forced: true, urlParams: { _forceUpdate: true } },
  ])
  expect(productRefreshPlan.getListByEvent('updateLink')).toEqual([])
})
