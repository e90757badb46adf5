/*
 * Renders the notice for different sets of accounts and cards and checks which of its two forms
 * appears. If the customer lacks the product, a button offers to open an account; if they have it,
 * the text says that the bank refuses. The rows share one store, so each test overwrites both
 * product lists before it renders.
 */
import { renderPage } from '@test/renderPage'
import { screen } from '@testing-library/react'
import { beforeAll, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { loadAllTexts } from '@/i18n/dictionary'
import { setRoutes } from '@/navigation/menuSlice'
import { type NeededProduct, ProductNeeded } from './ProductNeeded'

// The assertions look for displayed words, so the dictionary must be there first.
beforeAll(loadAllTexts)

/**
 * The id is built from currency and status, as in "RUROPEN". Two rouble accounts would share it,
 * which is why one row sets the id "2".
 */
const account = (currencyIsoCode: string, status = 'OPEN') => ({
  id: currencyIsoCode + status,
  currencyIsoCode,
  status,
  accountType: { showAsAcc: true },
})
/**
 * The presence of `isDebet` marks a record as a card for the sorting below, so even a credit card
 * must carry the key, with false.
 */
const card = { id: 'card', currencyIsoCode: 'RUR', status: 'ACTIVE', isDebet: true }

test.each<[product: NeededProduct, currency: string | undefined, own: readonly object[], isRefused: boolean]>([
  ['roubles', undefined, [], false],
  ['roubles', undefined, [account('USD'), account('RUR', 'BLOCKED')], false],
  ['roubles', undefined, [account('RUR')], true],
  ['foreign', undefined, [account('RUR')], false],
  ['foreign', undefined, [account('USD')], true],
  ['second', undefined, [account('RUR'), account('USD')], false],
  ['second', undefined, [account('RUR'), { ...account('RUR'), id: '2' }], true],
  ['credit', 'USD', [account('RUR')], false],
  ['credit', 'RUR', [account('RUR')], true],
  // The account of a deposit is none to the customer.
  ['source', undefined, [{ ...account('RUR'), accountType: {} }], false],
  ['roubles', undefined, [card], true],
  ['roubles', undefined, [{ ...card, isDebet: false }], false],
  ['roubles', undefined, [{ ...card, status: 'BLOCKED' }], false],
  ['foreign', undefined, [card], false],
  ['card', 'RUR', [card], false],
  ['card', 'RUR', [account('RUR')], false],
  ['target', undefined, [account('USD')], false],
  ['target', undefined, [account('RUR')], true],
  ['second', undefined, [account('RUR'), card], false],
])('%s %s: with the products %j it is the bank that refuses: %s', (product, currency, own, isRefused) => {
  // The button depends on this page being open to the customer; without the route, the rows that
  // expect the button would fail.
  setRoutes([{ path: 'accountRequest', link: '/accountRequest' }], [])
  updateData(dataIds.ACCOUNTS, { list: own.filter(one => !('isDebet' in one)) })
  updateData(dataIds.CARDS, { list: own.filter(one => 'isDebet' in one) })
  renderPage(<ProductNeeded product={product} currency={currency} />)
  expect(screen.queryByText('Банк не разрешает эту операцию по вашим счетам и картам') !== null).toBe(isRefused)
  // The opposite of the check above: the refusal and the button never appear together.
  expect(screen.queryByRole('button', { name: 'Открыть счет' }) === null).toBe(isRefused)
})
