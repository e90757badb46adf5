/*
 * Makes up a believable history of operations for the demo customer. The events list holds what
 * can happen, each with a range of sums; makeOperations walks back in time from a given moment and
 * draws a gap, an event and a sum for each operation. The draws come from a dice with a fixed
 * seed, so only the dates depend on the moment given. Adding, removing or moving an event changes
 * what the same draws produce.
 */
import type { DocumentStatus, OperationDocument } from '@/documents/operationRecords'

export type StandOperation = OperationDocument & Readonly<Record<string, unknown>>

/** The demo customer's own products, as operations name them. */
export const demoProducts = {
  salaryCard: { id: 'card-4417', type: 'card', number: '2200000000004417' },
  creditCard: { id: 'card-0921', type: 'card', number: '2200000000000921' },
  currentAccount: { id: 'account-6605', type: 'account', number: '40817810000000006605' },
  deposit: { id: 'deposit-1520', type: 'deposit', number: '42306810000000001520' },
} as const

type Product = (typeof demoProducts)[keyof typeof demoProducts]

/**
 * Spread into an operation to name the product that pays; its twin below names the one that
 * receives.
 */
const from = ({ id, type, number }: Product) => ({ fromId: id, fromType: type, fromNumber: number })
const to = ({ id, type, number }: Product) => ({ toId: id, toType: type, toNumber: number })
const { salaryCard, creditCard, currentAccount, deposit } = demoProducts

/** What happens on the customer's products, with its lowest and its highest sum in roubles. */
type Event = readonly [lowest: number, highest: number, fields: Readonly<Record<string, unknown>>]

/**
 * Equal bounds mean a fixed price, such as the 62 roubles for transport.
 */
const purchase = (lowest: number, highest: number, merchantName: string, operationIcon: string, mcc: string): Event => [
  lowest,
  highest,
  { type: 'EXTERNAL', external: true, merchantName, operationIcon, mcc, ...from(salaryCard) },
]

const transfer = (type: string, receiverName: string, phoneNumber: string, description?: string): Event => [
  200,
  9_000,
  { type, receiverName, phoneNumber, description, ...from(salaryCard) },
]

const service = (lowest: number, highest: number, serviceName: string): Event => [
  lowest,
  highest,
  { type: 'SERVICE', serviceName, receiverName: serviceName, ...from(currentAccount) },
]

/**
 * Each entry is equally likely to be drawn, so one that is listed twice comes up twice as often: 2
 * chances in 19 instead of 1.
 */
const events: readonly Event[] = [
  purchase(90, 4_500, 'Продукты у дома', 'groceries', '5411'),
  purchase(90, 4_500, 'Продукты у дома', 'groceries', '5411'),
  purchase(300, 9_000, 'Гастроном на Лесной', 'groceries', '5411'),
  purchase(150, 1_800, 'Кофейня «Зерно»', 'cafe', '5814'),
  purchase(150, 1_800, 'Кофейня «Зерно»', 'cafe', '5814'),
  purchase(1_200, 3_900, 'АЗС «Северная»', 'fuel', '5541'),
  purchase(62, 62, 'Городской транспорт', 'transport', '4111'),
  purchase(180, 5_200, 'Аптека «Ромашка»', 'health', '5912'),
  purchase(900, 14_000, 'Магазин одежды «Лён»', 'clothes', '5651'),
  purchase(400, 3_200, 'Кинотеатр «Заря»', 'leisure', '7832'),
  [1_000, 9_000, { type: 'EXTERNAL', external: true, merchantName: 'Строительный рынок', ...from(creditCard) }],
  transfer('FPS', 'Пётр Ильич О.', '79001234217', 'За обед'),
  transfer('PHONE', 'Мария Андреевна К.', '79005550142'),
  [200, 9_000, { type: 'FPS_INCOMING', fromName: 'Пётр Ильич О.', fromPhoneNumber: '79001234217', ...to(salaryCard) }],
  [5_000, 40_000, { type: 'ACCOUNT', ...from(salaryCard), ...to(deposit) }],
  [1_000, 20_000, { type: 'ACCOUNT', ...from(currentAccount), ...to(creditCard) }],
  service(500, 500, 'Мобильная связь'),
  service(4_200, 9_800, 'Квартплата'),
  [64_000, 96_000, { type: 'PRIVATE', name: 'ООО «Вектор»', description: 'Заработная плата', ...to(salaryCard) }],
]

/** Always throws the same, so that a test meets the same operations on any day. */
function createDice() {
  // Each dice has its own state, so every call of makeOperations starts the same sequence afresh.
  let state = 2026
  return (sides: number) => {
    // The product stays far below 2^53, so the arithmetic is exact. With a prime modulus and a
    // seed other than zero the state never becomes 0, where it would stick. The first state is
    // 2026 × 48271 = 97797046.
    state = (state * 48_271) % 2_147_483_647
    return state % sides
  }
}

/**
 * In seconds, 43200. Gaps are drawn from 0 up to one second less, about six hours on average,
 * which makes four operations a day.
 */
const halfDay = 12 * 60 * 60

const statusOf = (index: number): DocumentStatus => {
  if (index === 1) return 'inprogress'
  // Declines the operations at 36, 73, 110 and so on; the one at index 1 is still in progress.
  return index % 37 === 36 ? 'declined' : 'processed'
}

/** The newest operations first, about four a day back from the given moment. */
export function makeOperations(now: Date, count: number): readonly StandOperation[] {
  const dice = createDice()
  let time = now.getTime()
  return Array.from({ length: count }, (_, index) => {
    // time carries over from one operation to the next, so dates never rise along the list. The
    // first draw, 97797046 % 43200 = 35446, puts the newest operation 9 h 50 min 46 s before now.
    time -= dice(halfDay) * 1000
    // The draw is always within the list; the fallback only satisfies the type of an indexed read.
    // For the sum, bounds of 90 and 4500 give dice(441000) / 100, so it runs from 90 to 4499.99
    // and the upper bound itself isn't reached. A fixed price takes no draw.
    const [lowest, highest, fields] = events[dice(events.length)] ?? [0, 0, {}]
    // Ids and numbers count down from the newest, and the event's fields come last, so they would
    // override the common ones.
    return {
      id: String(900_000 - index),
      docNumber: String(50_000 - index),
      status: statusOf(index),
      date: new Date(time).toISOString().slice(0, 19),
      amount: lowest === highest ? lowest : lowest + dice((highest - lowest) * 100) / 100,
      fromCurrencyIsoCode: 'RUR',
      toCurrencyIsoCode: 'RUR',
      ...fields,
    }
  })
}
