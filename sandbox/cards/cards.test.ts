/*
 * Checks the card routes from the customer's side: requests go to a fresh sandbox, are signed
 * where an order needs it, and the card is then read from the bank to see what changed. The sums
 * expected here follow from the demo cards, so a change to those balances or limits breaks these
 * tests. Temporary blocks are tested with a fake clock that is moved by hand.
 */
import { customerAt } from '@test/atSandbox'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createSandbox, type Sandbox } from '../createSandbox'
import { listProducts } from '../products/products'
import { needCard } from './serveCardRequest'

let sandbox: Sandbox
let anna: ReturnType<typeof customerAt>

beforeEach(() => {
  sandbox = createSandbox()
  // Without this delay a signed document is handled at once, so a test can look at the card
  // straight after signing.
  sandbox.bank.documents.handling.delay = 0
  anna = customerAt(sandbox)
})
// One test's fake clock must not reach the next, even when the test fails halfway.
afterEach(() => void vi.useRealTimers())

/**
 * Looks the card up anew on each call, so a test sees the state after its last order and not an
 * earlier copy.
 */
const card = (id = 'card-4417') => needCard(sandbox.bank, anna.customer, id)
const order = async (path: string, body: object) => anna.sign(await anna.ask('PUT', `v1/cards/${path}`, body))
const overdraft = { requisites: [], attachInfo: [] }

// Each row is refused by the first request, before any signature. Some rows sit just past a limit:
// 100000.01 is one kopeck over the card's greatest overdraft, and 4111111111111112 has a last
// digit one too high for its check sum.
test.each([
  ['PUT', 'card-3305/blocked', { value: true, reason: 'lost' }, 'уже заблокирована'],
  ['PUT', 'card-6142/blocked', { value: true, reason: 'lost' }, 'недоступна'],
  ['PUT', 'card-4417/blocked', { value: true, reason: 'blockOther' }, 'Укажите причину'],
  ['PUT', 'card-4417/account', { newAccountId: 'account-8402' }, 'Валюта счета'],
  ['PUT', 'card-4417/limits', { limits: [{ limitTypeId: 'cash', sum: 150000.01 }] }, 'только уменьшить'],
  ['PUT', 'card-4425/pin', { sensitiveData: { newPin: '2580' } }, 'Не хватает денег'],
  ['POST', 'card-4417/overdraft', { ...overdraft, amount: '100000.01' }, 'Сумма овердрафта'],
  ['POST', 'foreignBank', { cardName: 'А', cardNumber: '4111111111111112' }, 'указан неверно'],
  ['DELETE', 'card-4417', undefined, 'другого банка'],
  ['GET', 'card-4417/cvv2', undefined, 'не выдается'],
])('%s %s is refused', async (method, path, body, words) => {
  expect((await anna.ask(method, `v1/cards/${path}`, body)).messages?.[0]).toContain(words)
})

test('nobody reaches a card of another customer, or attaches one twice', async () => {
  // The card is Anna's virtual one, which does give her a code, so the refusal comes from asking
  // as Pavel.
  expect(await customerAt(sandbox, 'pavel').ask('GET', 'v1/cards/card-7001/cvv2')).toMatchObject({ result: false })
  const attach = () => anna.ask('POST', 'v1/cards/foreignBank', { cardName: 'А', cardNumber: '5555555555554444' })
  expect([(await attach()).result, (await attach()).result]).toEqual([true, false])
})

test('a new account takes its fee, and the card moves to it with its details', async () => {
  await order('card-4417/account', { newAccountId: 'account-2290' })
  // The card had 52310.00, and the new account costs 100.00.
  const moved = { accountId: 'account-2290', balance: '52210.00' }
  expect(card()).toMatchObject(moved)
  expect(card('card-3305').balance).toBe('213266.15')
  expect(card().bankingDetails?.[1]?.value).toBe('40817810000000002290')
  const account = listProducts(sandbox.bank, anna.customer, 'accounts').find(({ id }) => id === 'account-2290')
  expect(account).toMatchObject({ cards: [{ id: 'card-4417' }], canClose: false, rest: moved.balance })
})

test('a card on an account pays with the account’s money, in both histories, and its new balance is announced', async () => {
  await order('card-4417/account', { newAccountId: 'account-6605' })
  const watch = (inToken?: unknown) => anna.ask('POST', 'v1/omni/onchangeList', { ids: ['server:cards'], inToken })
  // The first call has no token and just fetches one. The next passes it back to ask what has
  // changed since.
  const { outToken } = await watch()
  const transfer = { to: 'deposit-1520', amountFrom: '100', amountTo: '100' }
  // The transfer names the account and not the card, yet the card must be announced, as its
  // balance is that of the account.
  await anna.sign(await anna.ask('POST', 'v1/transfers/account', { ...transfer, from: 'account-6605' }))
  expect(await watch(outToken)).toMatchObject({ dataMap: { 'server:cards': 'true' } })

  const paid = await anna.sign(await anna.ask('POST', 'v1/transfers/account', { ...transfer, from: 'card-4417' }))
  for (const value of ['account-6605', 'card-4417']) {
    const filter = { column: 'fromId', op: '=', value }
    const { list } = await anna.ask('POST', 'v1/operations/search', { filter, limit: 1 })
    // The payment is found under either id, but it keeps the card as its source.
    expect(list).toMatchObject([{ id: paid.id, fromId: 'card-4417' }])
  }
})

test('a lost card is blocked and then replaced, with the fee taken from its account', async () => {
  await order('card-4417/blocked', { value: true, reason: 'lost' })
  const account = card().paymentRequisites?.account
  const reissue = { reissueReason: 'missing', embossedName: 'ANNA SMIRNOVA', receiver: 0 }
  const delivery = { typeId: '3', regionId: '77', divisionId: '7701' }
  await anna.sign(await anna.ask('POST', 'v1/cards/card-4417/reissue', { ...reissue, delivery }))
  // The fee for the new card is 300.00, taken from 52310.00.
  expect(card()).toMatchObject({ balance: '52010.00', status: 'GOT_BY_CARDHOLDER' })
  // Whoever pays her salary has the old one.
  expect(card().paymentRequisites?.account).toBe(account)
})

// A payment comes off each of the three sums. Of 31059.88 and 1553.00, 1000 leaves 30059.88 and
// 553.00, while 40000 exceeds them all and they stop at zero.
test.each([
  ['1000', ['30059.88', '553.00', '30059.88']],
  ['40000', ['0.00', '0.00', '0.00']],
])('%s ₽ paid to the credit card lower all that is due on it', async (sum, due) => {
  const payment = { from: 'account-6605', to: 'card-0921', amountFrom: sum, amountTo: sum }
  await anna.sign(await anna.ask('POST', 'v1/transfers/account', payment))
  const { currentDebtAmount, minPayAmount, gracePeriodAmount } = card('card-0921')
  expect([currentDebtAmount, minPayAmount, gracePeriodAmount]).toEqual(due)
})

test('the end of notices takes tariff and phone off the card', async () => {
  await order('card-4417/sms', { smsInfoType: 'REMOVE' })
  expect([card().smsInfoTariff, card().phoneSmsInfo]).toEqual([undefined, []])
})

/**
 * This card refuses a plain block, as its canBlock is false, but a temporary one needs
 * canTempBlock instead.
 */
const blockFor = (startBlockDate: string, endBlockDate: string) => {
  const period = { temporary: true, startBlockDate, endBlockDate }
  return anna.ask('PUT', 'v1/cards/card-6142/blocked', { value: true, reason: 'lost', ...period })
}

// The hours are steps from one check to the next, not times since the start. In the first row 12
// hours lead to the midnight of 2 March, 39 days more are still within the block, and the last 24
// hours end it.
test.each([
  ['2030-03-01T12:00:00', '2030-03-02', '2030-04-10', [12, 39 * 24, 24], 'ACTIVE'],
  ['2030-03-01T23:35:00', '2030-03-01', '2030-03-01', [0.4, 0, 0.1], 'BLOCKED'],
  ['2030-03-01T00:50:00', '2030-02-28', '2030-03-02', [24, 23, 1], 'BLOCKED'],
])('at %s a block from %s to %s lasts through its last day', async (now, first, last, hours, atOnce) => {
  vi.useFakeTimers({ now: new Date(`${now}+03:00`) })
  await anna.sign(await blockFor(first, last))
  const statusAfter = (time: number) => {
    vi.advanceTimersByTime(time * 3_600_000)
    return card('card-6142').status
  }
  // The leading 0 reads the status right after signing, before the clock moves.
  expect([0, ...hours].map(statusAfter)).toEqual([atOnce, 'BLOCKED', 'BLOCKED', 'ACTIVE'])
})

test('a block whose last day is over is refused, also when that day ends before the signature', async () => {
  vi.useFakeTimers({ now: new Date('2030-03-01T23:59:50+03:00') })
  expect((await blockFor('2030-02-27', '2030-02-28')).messages?.[0]).toContain('закончился')
  const asked = await blockFor('2030-03-01', '2030-03-01')
  // This moves the clock past midnight without running timers, so the day ends between request and
  // signature.
  vi.setSystemTime(new Date('2030-03-02T00:00:10+03:00'))
  expect(await anna.sign(asked)).toMatchObject({ status: 'declined' })
})
