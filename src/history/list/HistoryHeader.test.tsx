/*
 * Checks the monthly sum in the analytics tile against purchases placed in the sandbox bank. The
 * operations are fetched first and the header is rendered after, so the sum has to be right even
 * when the fetched list is too short, filtered or without purchases.
 */
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { screen, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { listCall } from '@/core/api/searchRequest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData, updateData } from '@/core/data/fetchData'
import { getDateApi } from '@/i18n/dates/forServer'
import { loadAllTexts } from '@/i18n/dictionary'
import { is } from '../filter/conditions'
import { historyActions } from '../historyActions'
import { historyRequests } from '../state/historySlice'
import { HistoryHeader } from './HistoryHeader'

// The counts lie on both sides of the limit of 100 in the request below. With 130 purchases of 2
// the tile must show 260, while the first 100 alone would give 200.
test.each([40, 130])('the tile counts all %i purchases of the month', async count => {
  await loadAllTexts()
  const sandbox = await signInAtSandbox()
  await fetchData([dataIds.CONFIGS])
  const purchase = { date: getDateApi(new Date()), status: 'processed', external: true, amount: '2' } as const
  sandbox.bank.operations.set(
    '1001',
    Array.from({ length: count }, (_, id) => ({ ...purchase, id: String(id), type: 'EXTERNAL' })),
  )
  await historyRequests.fetchOperations(listCall('v1/operations', { _limit: 100 }))
  renderPage(<HistoryHeader />)
  // The first list item is the analytics tile, which is there only if the user has that service.
  await waitFor(() => expect(screen.getAllByRole('listitem')[0]?.textContent).toContain(String(count * 2)))
})

// Both cases expect 200 + 50 = 250, though the filter by docNumber 1 lets only the purchase of 200
// into the list.
test.each([
  ['a filter', is('docNumber', '1'), true],
  ['a bank that lists no purchases', is('filterWithoutExternal', true), false],
])('%s leaves the sum of the month as it is', async (_, filter, hasPurchases) => {
  await loadAllTexts()
  const sandbox = await signInAtSandbox()
  updateData(dataIds.CONFIGS, { operationHistory: { enabled: hasPurchases } })
  const purchase = { date: getDateApi(new Date()), status: 'processed', external: true, type: 'EXTERNAL' } as const
  sandbox.bank.operations.set('1001', [
    { ...purchase, id: '1', docNumber: '1', amount: '200' },
    { ...purchase, id: '2', docNumber: '2', amount: '50' },
  ])
  if (hasPurchases) historyActions.applyOperationsFilter()
  await historyRequests.fetchOperations(listCall('v1/operations', { filter }))
  renderPage(<HistoryHeader />)
  await waitFor(() => expect(screen.getAllByRole('listitem')[0]?.textContent).toContain('250'))
})
