/*
 * Checks which products restToProducts offers, and in what order. One closing deposit and one set
 * of lists serve the whole table, so the rows differ only in their configs.
 */
import { expect, test } from 'vitest'
import type { Configs } from '@/core/data/configs'
import type { AccountRecord, CardRecord, DepositRecord } from '@/products/productRecords'
import { restToProducts } from './restToProducts'

const usual = { actions: { canDepositCloseTo: true }, currencyIsoCode: 'RUR', paymentRequisites: { bic: '1' } }
const account = (id: string, more = {}): AccountRecord => ({ entityType: 'ACCOUNT', id, ...usual, ...more })
const card = (id: string, more = {}): CardRecord => ({ entityType: 'CARD', id, ...usual, ...more })
const closed: DepositRecord = {
  entityType: 'DEPOSIT',
  id: 'closed',
  ...usual,
  cards: [{ id: 'tied' }],
  refundAccountId: 'refund',
}
/**
 * The account refund is represented by main, since isMain beats second, which comes earlier. The
 * account bare stands for itself because its one card may not take the money. The cards tied and
 * 'on it' belong to the closing deposit and are left out.
 */
const lists = {
  accounts: [
    account('dollars', { currencyIsoCode: 'USD' }),
    account('bare', { cards: [{ id: 'barred' }], paymentRequisites: { bic: '2' } }),
    account('refund', { cards: [{ id: 'second' }, { id: 'main' }] }),
  ],
  cards: [
    card('second', { accountId: 'refund' }),
    card('main', { accountId: 'refund', isMain: true }),
    card('barred', { actions: {} }),
    card('loose', { paymentRequisites: { bic: '2' } }),
    card('tied'),
    card('on it', { accountId: 'closed' }),
  ],
  deposits: [closed],
}

// Without accountService nothing is offered. In the second row main comes first, although dollars
// and bare precede refund in the lists, because it belongs to the refund account.
test.each<[Configs, string[]]>([
  [{}, []],
  [{ accountService: {} }, ['main', 'dollars', 'bare', 'loose']],
  [{ accountService: { isMatchCurrencyTransferWithClosing: true } }, ['main', 'bare', 'loose']],
  [{ accountService: {}, depositClose: { needSameBicRestAccount: true } }, ['main', 'dollars', 'loose']],
  [{ accountService: {}, depositClose: { needSameBicRestCard: true } }, ['main', 'dollars', 'bare']],
  [{ accountService: {}, depositClose: { onlyRefundAccount: true } }, ['main']],
])('with %j the rest may go to %j', (configs, ids) => {
  expect(restToProducts(closed, { ...lists, configs }).map(({ id }) => id)).toEqual(ids)
})
