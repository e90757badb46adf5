import type { Bank } from '@sandbox/bank'
import { createSandbox } from '@sandbox/createSandbox'
import type { Customer } from '@sandbox/customer'
import { operationsOf } from '@sandbox/history/ledger'
import { movementsOf } from '@sandbox/history/movements'
import { holderOf, restOf, type Wallet, walletsOf } from '@sandbox/products/balances'
import { documentKinds } from '@test/documentKinds'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { expect, test } from 'vitest'
import { addAmounts, roundAmount, subtractAmounts } from '@/core/money'
import { omniChannel } from '@/core/omni/omniChannel'
import { loadAllTexts } from '@/i18n/dictionary'

/** The customer's own money on each product before the first operation of the history. No document may change it. */
function startingRests(bank: Bank, customer: Customer) {
  const movements = operationsOf(bank, customer).map(movementsOf)
  const isHolder = ({ id }: Wallet) => holderOf(bank, customer, id) === id
  return walletsOf(bank, customer).map(wallet => {
    const moved = addAmounts(...movements.map(one => one.get(wallet.id)))
    const lent = wallet.walletType === 'card' && !wallet.isDebet ? wallet.creditLimit : 0
    return [
      `${customer.login} ${wallet.id}`,
      roundAmount(subtractAmounts(isHolder(wallet) ? restOf(wallet) : 0, addAmounts(moved, lent)), 2),
    ] as const
  })
}

test('after one document of every kind, each balance is its start plus what the history shows', async () => {
  await loadAllTexts()
  const sandbox = createSandbox()
  const { bank } = sandbox
  bank.documents.handling.delay = 10
  const books = () => new Map(bank.customers.flatMap(customer => startingRests(bank, customer)))
  const start = books()

  // Settings move no money, and one of them changes the password that the next one needs.
  for (const { name, fill } of documentKinds.filter(({ path }) => !path.startsWith('v1/user'))) {
    await signInAtSandbox(sandbox)
    omniChannel.startListening()
    void (await fill())()
    await signByCode().catch(() => expect.unreachable(`${name} was not carried out`))
    omniChannel.stopListening()
    // A product that a document has opened was empty at first.
    const wrong = [...books()].filter(([product, rest]) => rest !== (start.get(product) ?? '0.00'))
    expect(wrong, name).toEqual([])
  }
})

/** They are sent by the same code as "abroad". */
const otherRestrictions = ['v1/cards/:id/restriction/internet', 'v1/cards/:id/restriction/withdraw']

test('every document for which the bank names a fee has a row in test/documentKinds.ts', () => {
  const priced = createSandbox().app.routes.flatMap(
    ({ path }) => /v1\/(?!confirm\/).+(?=\/commission$)/.exec(path)?.[0] ?? [],
  )
  const isLed = (served: string) =>
    documentKinds.some(({ path }) => new RegExp(`^${served.replace(/:\w+/g, '[^/]+')}$`).test(path))
  expect(priced.length).toBeGreaterThan(30)
  expect(priced.filter(served => !isLed(served))).toEqual(otherRestrictions)
})
