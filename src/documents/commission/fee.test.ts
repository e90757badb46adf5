/*
 * Feeds ready answers through `feeAsker` into the app's store and checks the status that each
 * leaves behind.
 */
import { expect, test, vi } from 'vitest'
import { accountCloseActions } from '@/accounts/close/accountCloseSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { getState } from '@/core/store/store'
import { feeAsker } from './fee'

const { FETCHED, FETCH_ERROR } = fetchStatuses

test.each([
  [{ amount: '12,50' }, FETCHED],
  [{ amount: 0 }, FETCHED],
  [{}, FETCHED],
  [{ result: false, messages: ['Сервис временно недоступен'] }, FETCH_ERROR],
  [{ amount: 'слово' }, FETCH_ERROR],
])('the answer %j to a question about a fee means %s', async (answer: object, status) => {
  const asker = feeAsker(accountCloseActions, async () => answer, 0)
  // The rows share one store. Without clearing it, `waitFor` could succeed at once on the status
  // of the row before.
  asker.forget()
  asker.ask({})
  await vi.waitFor(() => expect(getState().accounts.accountClose.commissionStatus).toBe(status))
})
