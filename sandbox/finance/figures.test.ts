/*
 * Pays with a card that has been moved onto an account, then reads the figures to see that the one
 * payment names both products while only the account stays among those whose money is added up.
 */
import { customerAt } from '@test/atSandbox'
import { expect, test } from 'vitest'
import { createSandbox } from '../createSandbox'
import { book, moveCard } from '../history/ledger'
import { needWallet } from '../products/balances'
import { figuresOf } from './figures'

test('what a card on an account has paid is found under both, and their money once', () => {
  const sandbox = createSandbox()
  const { bank } = sandbox
  const { customer } = customerAt(sandbox)
  const wallet = (id: string) => needWallet(bank, customer, id)
  moveCard(bank, customer, wallet('card-4417'), wallet('account-6605'))
  book(bank, customer, { fromId: 'card-4417', amount: '100.00' })
  const { products, movements } = figuresOf(bank, customer)
  expect(movements[0]).toMatchObject({ products: ['co-account-6605', 'co-card-4417'], sum: '-100.00' })
  // figuresOf gives the linked card the kind 'held', so this filter drops it, though the full list
  // checked below still has it.
  const counted = products.filter(one => 'kind' in one && ['account', 'card'].includes(String(one.kind)))
  expect(counted).toContainEqual(expect.objectContaining({ id: 'co-account-6605' }))
  expect(counted).not.toContainEqual(expect.objectContaining({ id: 'co-card-4417' }))
  expect(products).toContainEqual(expect.objectContaining({ id: 'co-card-4417' }))
})
