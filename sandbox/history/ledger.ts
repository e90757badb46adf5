import { type Amount, addAmounts, compareAmounts, isZero, subtractAmounts } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import type { Bank } from '../bank'
import { bankDayOf, bankToday, written } from '../bankTime'
import type { Customer } from '../customer'
import { findWallet, holderOf, restOf, sourceFields, targetFields, type Wallet } from '../products/balances'
import { replaceProducts } from '../products/productChanges'
import type { Product } from '../products/products'
import { extDocTypeOf, type Held, movementsOf } from './movements'
import type { SandboxOperation } from './operations'

/** A new operation gets an id, a number, the present time and the status "processed", unless it has its own. */
export type NewOperation = Partial<OperationDocument> & Held & Readonly<Record<string, unknown>>

/** The newest first. */
export const operationsOf = (bank: Bank, { id }: Customer): readonly SandboxOperation[] => bank.operations.get(id) ?? []

export const findOperation = (bank: Bank, customer: Customer, id: string | undefined) =>
  operationsOf(bank, customer).find(operation => operation.id === id)

function completed(bank: Bank, operation: NewOperation): SandboxOperation {
  const { id = bank.newId(), date = written(), status = 'processed' } = operation
  return { docNumber: id.slice(-5), docDate: date, ...operation, id, date, status, extDocType: extDocTypeOf(operation) }
}

const keep = (bank: Bank, { id }: Customer, all: readonly SandboxOperation[]) =>
  void bank.operations.set(
    id,
    [...all].sort((one, other) => (other.date ?? '').localeCompare(one.date ?? '')),
  )

const isBeforeToday = (date: string | undefined) => date !== undefined && bankDayOf(date) < bankToday()

const notNegative = (sum: string) => (compareAmounts(sum, 0) < 0 ? '0.00' : sum)

/** What is owed on a credit card with this balance. A payment counts towards the next instalment too. */
function debtFields(card: Product<'cards'>, balance: string, by: string): Partial<Product<'cards'>> {
  const left = (due: Amount | undefined) => notNegative(subtractAmounts(due, notNegative(by)))
  return {
    currentDebtAmount: notNegative(subtractAmounts(card.creditLimit, balance)),
    minPayAmount: left(card.minPayAmount),
    gracePeriodAmount: left(card.gracePeriodAmount),
  }
}

function changeRest(bank: Bank, customer: Customer, { id, walletType }: Wallet, by: string) {
  const only =
    <Item extends { readonly id: string }>(change: (item: Item) => Partial<Item>) =>
    (list: readonly Item[]) =>
      list.map(item => (item.id === id ? { ...item, ...change(item) } : item))

  if (walletType === 'account') {
    replaceProducts(
      bank,
      customer,
      'accounts',
      only(({ rest }) => ({ rest: addAmounts(rest, by) })),
    )
    // Its cards show its money, so their list has changed as well.
    const { cards } = bank.productsOf(customer.id)
    if (cards.some(card => holderOf(bank, customer, card.id) === id))
      replaceProducts(bank, customer, 'cards', list => list)
  } else if (walletType === 'deposit') {
    replaceProducts(
      bank,
      customer,
      'deposits',
      only(({ balance }) => ({ balance: addAmounts(balance, by) })),
    )
  } else if (walletType === 'card') {
    replaceProducts(
      bank,
      customer,
      'cards',
      only(card => {
        const balance = addAmounts(card.balance, by)
        return { balance, ...(card.currentDebtAmount !== undefined && debtFields(card, balance, by)) }
      }),
    )
  } else {
    replaceProducts(
      bank,
      customer,
      'brokerageAccounts',
      only(({ currentRest, totalAmount }) => ({
        currentRest: addAmounts(currentRest, by),
        totalAmount: addAmounts(totalAmount, by),
      })),
    )
  }
}

/** The cards of an operation whose money lies on an account now. */
function holdersNow(bank: Bank, customer: Customer, { fromId, toId, chargesFromId }: NewOperation): Held {
  const held = [fromId, toId, chargesFromId].flatMap(id => {
    const holder = id && holderOf(bank, customer, id)
    return holder && holder !== id ? [[id, holder] as const] : []
  })
  return held.length > 0 ? { holders: Object.fromEntries(held) } : {}
}

/**
 * The only way to move money: adds the operation to the customer's history and changes the balances accordingly.
 * With the id of a known operation it changes that one, and the balances by the difference: an operation that becomes
 * "processed" takes its money then, and one that is no longer "processed" gives it back. What has waited since an
 * earlier day is dated today, since no statement of a past day may change.
 */
export function book(bank: Bank, customer: Customer, fields: NewOperation): SandboxOperation {
  const old = fields.id === undefined ? undefined : findOperation(bank, customer, fields.id)
  const isLate = old?.status !== 'processed' && fields.status === 'processed' && isBeforeToday(old?.date)
  const before = movementsOf(old ?? {})
  const operation = completed(bank, {
    ...old,
    ...fields,
    ...(isLate && { date: written() }),
    ...(before.size === 0 && holdersNow(bank, customer, { ...old, ...fields })),
  })
  const known = operationsOf(bank, customer)
  keep(bank, customer, old ? known.map(one => (one === old ? operation : one)) : [operation, ...known])

  const after = movementsOf(operation)
  for (const id of new Set([...before.keys(), ...after.keys()])) {
    const wallet = findWallet(bank, customer, id)
    const by = subtractAmounts(after.get(id), before.get(id))
    if (wallet && !isZero(by)) changeRest(bank, customer, wallet, by)
  }
  return operation
}

/** Moves a card to an account, which holds all of its money from then on. */
export function moveCard(bank: Bank, customer: Customer, card: Wallet, account: Wallet) {
  if (holderOf(bank, customer, card.id) === card.id && !isZero(restOf(card))) {
    const ends = { ...sourceFields(card), ...targetFields(account) }
    book(bank, customer, { type: DocType.account, ...ends, amount: restOf(card), description: 'Смена счета карты' })
  }
  replaceProducts(bank, customer, 'cards', list =>
    list.map(one => {
      if (one.id !== card.id) return one
      const { balance: _, ...other } = one
      return { ...other, accountId: account.id }
    }),
  )
}

/** For demo data only: operations from before the sandbox's start, which the first balances already include. */
export function addPastOperations(bank: Bank, customer: Customer, operations: readonly NewOperation[]) {
  const past = operations.map(operation => completed(bank, operation))
  keep(bank, customer, [...past, ...operationsOf(bank, customer)])
}

/** Whether a product of the customer holds less than these operations together would take from it. */
export function lacksMoney(bank: Bank, customer: Customer, operations: readonly NewOperation[]): boolean {
  const movements = operations.flatMap(operation => [...movementsOf({ ...operation, status: 'processed' })])
  return movements.some(([id]) => {
    const wallet = findWallet(bank, customer, id)
    const total = addAmounts(...movements.filter(([other]) => other === id).map(([, by]) => by))
    return wallet && compareAmounts(total, 0) < 0 && compareAmounts(addAmounts(restOf(wallet), total), 0) < 0
  })
}
