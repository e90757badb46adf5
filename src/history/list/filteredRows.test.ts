/*
 * Checks that a filtered history has the same rows as the books of the sandbox bank. Before each
 * test a new sandbox is signed in to, rare operations are booked, and products and types are
 * fetched into the store, which `shown` and the selectors then read. Each test compares the ids
 * that come through the request and the local filter with ids picked straight from the ledger.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { book, operationsOf } from '@sandbox/history/ledger'
import { customerAt } from '@test/atSandbox'
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { getTypeName, isOfTypes } from '@/documents/operationTypes'
import { loadAllTexts } from '@/i18n/dictionary'
import { historyProducts } from '../filter/historyProducts'
import { type Direction, initialFilterValues, type OperationsFilterValues } from '../filter/operationsFilter'
import { fetchFilteredOperations } from '../filter/operationsRequest'
import { historyActions } from '../historyActions'
import { historySelectors } from '../historySelectors'
import { selectOwnProducts } from '../items/useOwnProducts'
import { hasDirection } from './shownRows'

let sandbox: Sandbox
const account = { fromId: 'account-6605' }

/**
 * Added to the ledger so that the rules for types and directions meet their special cases. The
 * three FPS_QR entries, for example, share a type but differ in `byLink` or in having `toId`
 * instead of `fromId`.
 */
const rareOperations: readonly Partial<OperationDocument>[] = [
  { type: 'CREDITPAYMENT', fromId: 'card-4417', toId: 'account-6605', creditId: 'credit-5120' },
  { type: 'EARLYPAYMENT', ...account, creditId: 'credit-5120' },
  { type: 'BUDGET', ...account, fpsPayment: true },
  { type: 'FPS_QR', ...account },
  { type: 'FPS_QR', ...account, byLink: true },
  { type: 'FPS_QR', toId: 'account-6605', fpsC2BScenario: 'C2BCBRFND' },
  { type: 'FPS_INCOMING', toId: 'account-6605' },
]

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  const { customer } = customerAt(sandbox)
  // The entry is spread last, so an entry with its own amount would replace the 1.00.
  for (const operation of rareOperations) book(sandbox.bank, customer, { amount: '1.00', ...operation })
  const { ACCOUNTS, CARDS, DEPOSITS, CREDITS, CONFIGS, USER, OPERATION_TYPES } = dataIds
  await fetchData([ACCOUNTS, CARDS, DEPOSITS, CREDITS, CONFIGS, USER, OPERATION_TYPES])
  historyActions.applyOperationsFilter()
})

const lists = () => ({
  accounts: selectData(dataIds.ACCOUNTS)(getState()),
  cards: selectData(dataIds.CARDS)(getState()),
  deposits: selectData(dataIds.DEPOSITS)(getState()),
})
/**
 * Read again on each call, because `sandbox` is replaced before each test.
 */
const all = () => operationsOf(sandbox.bank, customerAt(sandbox).customer)
const idsOf = (operations: readonly OperationDocument[]) => operations.map(({ id }) => id)

/** The rows of the history when the bank is asked for `asked`, and `chosen` is on by now. */
async function shown(asked: Partial<OperationsFilterValues>, chosen = asked) {
  const formValues = { ...initialFilterValues, ...asked }
  // The limit has to exceed the number of operations in the ledger, since the tests compare
  // against all of them.
  await fetchFilteredOperations({ ...lists(), valid: true, isFullHistory: true, limit: 2000, formValues })
  const { operationType = [], product: relation = [], type = [] } = chosen
  // With both directions chosen `other` is set, and with none `wanted` is undefined; in either
  // case the direction is not checked.
  const [wanted, other] = operationType
  const options = { products: selectOwnProducts(getState()), relation, types: type }
  return idsOf(
    getState().history.operations.list.data.filter(
      operation => isOfTypes(operation, type) && (!wanted || other || hasDirection(operation, wanted, options)),
    ),
  )
}

test('with a product chosen the history has the rows of the product’s own page, in each direction', async () => {
  const products = historyProducts.getProducts(lists())
  // Makes sure that the loop below meets three kinds of product and cannot pass because the list
  // was empty.
  expect(new Set(products.map(({ entityType }) => entityType)).size).toBe(3)
  for (const { id } of products) {
    const moved: Readonly<Record<Direction, (operation: OperationDocument) => boolean>> = {
      plus: ({ toId }) => toId === id,
      minus: ({ fromId }) => fromId === id,
    }
    const product = [id]
    // Each direction is tried twice: first the bank is asked for it, then the bank is asked for
    // the product alone and the direction is applied locally to the rows. Both ways must agree.
    for (const direction of ['plus', 'minus'] as const) {
      const own = idsOf(all().filter(moved[direction]))
      const chosen = { product, operationType: [direction] }
      // The id and the direction are part of the compared value so that a failure tells which case
      // broke.
      expect([id, direction, await shown(chosen)]).toEqual([id, direction, own])
      expect([id, direction, await shown({ product }, chosen)]).toEqual([id, direction, own])
    }
    const either = idsOf(all().filter(operation => moved.plus(operation) || moved.minus(operation)))
    expect(await shown({ product, operationType: ['plus', 'minus'] })).toEqual(either)
  }
})

test('each type holds the operations that bear its name, and no others', async () => {
  const types = historySelectors.typesSelector(getState())
  const found = new Set<string>()
  for (const { id, name } of types) {
    const rows = await shown({ type: [id] })
    // The expected rows are found by the name that an operation is given, not by its raw `type`,
    // because `getTypeName` also takes the operation itself into account.
    expect([name, rows]).toEqual([name, idsOf(all().filter(one => getTypeName(one.type, one) === name))])
    for (const row of rows) found.add(row)
  }
  // The set holds distinct ids, so the sizes match only if no operation is missing from the rows
  // of all types together.
  expect(found.size).toBe(all().length)
})

test('own transfers and credit payments have a direction when they are asked for by name', async () => {
  const isOf = (type: string) => idsOf(all().filter(one => one.type === type))
  expect(await shown({ operationType: ['minus'], type: ['CREDITPAYMENT'] })).toEqual(isOf('CREDITPAYMENT'))
  expect(await shown({ operationType: ['plus'], type: ['ACCOUNT'] })).toEqual(isOf('ACCOUNT'))
  // With no type chosen, money that stayed with the customer has no direction, so neither kind may
  // turn up among the outgoing rows.
  const spent = await shown({ operationType: ['minus'] })
  expect(spent.filter(id => [...isOf('ACCOUNT'), ...isOf('CREDITPAYMENT')].includes(id))).toEqual([])
})
