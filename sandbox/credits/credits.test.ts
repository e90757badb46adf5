/*
 * Runs the sandbox bank's credits through its routes and checks the records that come out. A call
 * to ask drafts a document and sign confirms it, after which the credit, the balances and the
 * operations are read again and compared with values noted before. The schedule functions are also
 * called directly, to check that principal adds up to the kopeck. Every test gets a new sandbox,
 * so none depends on what another has paid.
 */
import { customerAt } from '@test/atSandbox'
import { beforeEach, expect, test, vi } from 'vitest'
import { addAmounts, subtractAmounts } from '@/core/money'
import type { Sandbox } from '../createSandbox'
import { createSandbox } from '../createSandbox'
import { operationsOf } from '../history/ledger'
import { needWallet, restOf } from '../products/balances'
import { listProducts } from '../products/products'
import { needCredit } from './creditFields'
import type { Pay } from './schedule'
import { computePays, loanOf, madePays } from './schedule'

let sandbox: Sandbox
let anna: ReturnType<typeof customerAt>

beforeEach(() => {
  sandbox = createSandbox()
  // Balances are read straight after signing, so handling a document must not take time here.
  sandbox.bank.documents.handling.delay = 0
  anna = customerAt(sandbox)
})

const creditOf = (id: string) => needCredit(sandbox.bank, anna.customer, id)
const moneyOn = (id: string) => restOf(needWallet(sandbox.bank, anna.customer, id))
const total = (pays: readonly Pay[]) => addAmounts(...pays.map(pay => pay.mainDebtAmount))
/**
 * The body is spread last, so a test can replace the PARTLY default, as the full repayment does.
 */
const repayEarly = (id: string, body: object) =>
  anna.ask('PUT', `v1/credits/${id}/earlyRepaid`, { repaymentType: 'PARTLY', from: 'account-6605', ...body })

test('equal and falling payments have the right sums and dates', () => {
  const loan = { debt: 100_000, rate: 12, firstDay: '2030-01-31', count: 12 } as const
  const equal = computePays({ ...loan, isAnnuity: true })
  const falling = computePays({ ...loan, isAnnuity: false })
  // 12% a year is 1% a month, so the first payment holds 1000.00 of interest and 7884.88 of
  // principal. The second falls on the 28th because February has no 31st.
  expect(equal[1]).toMatchObject({ amount: '8884.88', endDate: '2030-02-28' })
  // Both take 100000 / 12 = 8333.33 of principal. Interest is 1000.00 on the whole debt, then
  // 916.67 on the remaining 91666.67.
  expect(falling.slice(0, 2).map(({ amount }) => amount)).toEqual(['9333.33', '9250.00'])
  // Rounded parts alone would miss the total: eleven times 8333.33 leaves 8333.37, which the last
  // payment takes whole.
  expect([equal, falling].map(total)).toEqual(['100000.00', '100000.00'])
})

test('what was paid and what is planned make up each demo credit', () => {
  for (const credit of listProducts(sandbox.bank, anna.customer, 'credits')) {
    const made = madePays(sandbox.bank, anna.customer, credit)
    const planned = computePays(loanOf(credit))
    // Planned payments leave out overdue principal, so it is added here. For credit-3318 that
    // makes 41068.10 + 74300.00 + 4631.90 = 120000.00.
    expect(addAmounts(total(made), total(planned), credit.principalDebtOverdueSum)).toBe(credit.amount)
    // A paid-off credit has no planned payments, so both sides are undefined for it.
    expect(planned[0]?.amount).toBe(credit.followPayAmount)
  }
})

// The first credit is repaid through a wallet of the customer. The second has no
// repaymentAccountId, and its balance is kept in the credit's own record.
test.each([
  ['credit-5120', 'one of her products'],
  ['credit-7301', 'known only from the credit'],
])('a payment for %s reaches its repayment account, %s', async id => {
  const before = creditOf(id).repaymentAccountRest
  await anna.sign(await anna.ask('PUT', `v1/credits/${id}/repaid`, { from: 'card-4417', amount: '310' }))
  expect([moneyOn('card-4417'), creditOf(id).repaymentAccountRest]).toEqual(['52000.00', addAmounts(before, 310)])
  expect(operationsOf(sandbox.bank, anna.customer)[0]).toMatchObject({ type: 'CREDITPAYMENT', creditId: id })
})

test('a payment to the loan account lowers the debt and leaves the repayment account alone', async () => {
  const { loanAccount: toNumber, mainDebtAmount } = creditOf('credit-5120')
  const rest = moneyOn('account-6605')
  await anna.sign(
    await anna.ask('PUT', 'v1/credits/credit-5120/repaid', { from: 'card-4417', amount: '310', toNumber }),
  )
  expect([creditOf('credit-5120').mainDebtAmount, moneyOn('account-6605')]).toEqual([
    subtractAmounts(mainDebtAmount, 310),
    rest,
  ])
  expect(operationsOf(sandbox.bank, anna.customer)[0]).toMatchObject({ toNumber })
})

test('what is overdue is taken from a payment at once, in part or whole', async () => {
  const pay = async (amount: string) =>
    anna.sign(await anna.ask('PUT', 'v1/credits/credit-3318/repaid', { from: 'card-4417', amount }))
  // This pays the overdue interest of 1414.20 and 585.80 of the principal, so 4046.10 stays
  // overdue and nothing is left for the fine.
  await pay('2000')
  expect(creditOf('credit-3318')).toMatchObject({
    status: 'OVERDUE',
    overdueSum: '4046.10',
    repaymentAccountRest: '0.00',
  })
  // This covers the remaining 4046.10 and the fine of 26.50, and 7927.40 stays on the account.
  await pay('12000')
  const cured = creditOf('credit-3318')
  expect(cured).toMatchObject({ status: 'UNPAID', overdueSum: '0.00', repaymentAccountRest: '7927.40' })
  expect([cured.mainDebtAmount, cured.repaymentAmount]).toEqual(['74300.00', '74300.00'])
  const made = madePays(sandbox.bank, anna.customer, cured)
  // The two collections add 585.80 and 4046.10 to the 41068.10 repaid earlier. With 74300.00 still
  // planned, that is the 120000.00 lent.
  expect(addAmounts(total(made), total(computePays(loanOf(cured))))).toBe(cured.amount)
})

test.each([
  ['REDUCETIME', 'endDate', 'followPayAmount'],
  ['REDUCEPAYMENT', 'followPayAmount', 'endDate'],
] as const)('%s takes the sum with its fee and changes %s only', async (reduceType, changed, kept) => {
  const before = creditOf('credit-5120')
  const money = moneyOn('account-6605')
  await anna.sign(await repayEarly('credit-5120', { amount: '50000', reduceType }))
  const after = creditOf('credit-5120')
  // The fee on 50000 is 50.00. It leaves the account but doesn't lower the debt.
  expect([after.mainDebtAmount, moneyOn('account-6605')]).toEqual(['136420.75', subtractAmounts(money, 50_050)])
  expect(after[kept]).toBe(before[kept])
  expect(after[changed]).not.toBe(before[changed])
  expect(after.avgMonthlyPayment).toBe(after.followPayAmount)
})

test('a full repayment ends the credit', async () => {
  await anna.sign(await repayEarly('credit-5120', { repaymentType: 'FULL', amount: '186420.75' }))
  expect(creditOf('credit-5120')).toMatchObject({ status: 'PAID', repaymentAmount: '0.00', followPayAmount: undefined })
})

// The rows fail for different reasons. The first is 0.01 above the debt, 800000 fits the debt of
// 900000 but not the account, 4 January 2098 is a Saturday, and credit-8450 is in dollars while
// the account holds roubles.
test.each([
  ['credit-5120', { amount: '186420.76' }, /больше задолженности/],
  ['credit-5120', { amount: '100', repaymentType: 'FULL' }, /Для полного погашения/],
  ['credit-7301', { amount: '800000' }, /Недостаточно средств/],
  ['credit-5120', { amount: '100', repaymentDate: '2098-01-04' }, /рабочий день/],
  ['credit-8450', { amount: '100' }, /С этого счета/],
  ['credit-3318', { amount: '100' }, /нельзя погасить досрочно/],
])('%s is not repaid by %j', async (id, body, message) => {
  expect((await repayEarly(id, body)).messages?.[0]).toMatch(message)
})

test('a request is approved, signed once and paid out', async () => {
  const body = {
    programId: '402',
    isoCode: 'RUR',
    amount: '50000',
    term: 6,
    paymentType: 'ANNUITE',
    requisiteGroups: [],
  }
  // Program 402 has no term of 7 months. The request after it fits the ranges of 401 but lacks the
  // answers that program asks for.
  expect((await anna.ask('POST', 'v1/credits', { ...body, term: 7 })).result).toBe(false)
  expect((await anna.ask('POST', 'v1/credits', { ...body, programId: '401' })).messages?.[0]).toMatch(/Заполните/)
  const { id } = await anna.sign(await anna.ask('POST', 'v1/credits', body))
  const request = () => anna.ask('GET', `v1/serviceOperations/${id}`)
  const contract = () => anna.ask('POST', `v1/credits/${id}/contract`, {})
  expect(await request()).toMatchObject({ clientState: 'inprogress', actions: { canConfirmCreditContract: false } })
  // Approval comes from a timer 4 seconds after signing, and the contract number shows that it has
  // happened. The wait is why this test has a longer time limit.
  await vi.waitUntil(async () => (await request()).contractNumber, 10_000)

  const money = moneyOn('account-6605')
  // Both contracts are drafted before either is signed, so it is the signing that has to turn the
  // second one down.
  const first = await contract()
  const second = await contract()
  const signed = await anna.sign(first)
  expect((await anna.sign(second)).status).toBe('declined')
  expect(await request()).toMatchObject({ clientState: 'processed', contractConfirmApplication: signed.id })
  expect([creditOf(`credit-${id}`).mainDebtAmount, moneyOn('account-6605')]).toEqual([
    '50000.00',
    addAmounts(money, 50_000),
  ])
}, 20_000)

test('a refusal ends the request, and no other customer can refuse it', async () => {
  // The other customer tries first, while the request is still open, so the failure can't come
  // from its having been declined already.
  expect((await customerAt(sandbox, 'pavel').ask('POST', 'v1/credits/704401/contract/decline')).result).toBe(false)
  expect((await anna.ask('POST', 'v1/credits/704401/contract/decline')).result).toBe(true)
  expect((await anna.ask('GET', 'v1/serviceOperations/704401')).clientState).toBe('declinedByClient')
  expect((await anna.ask('POST', 'v1/credits/704401/contract', {})).result).toBe(false)
})
