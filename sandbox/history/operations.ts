import { multiplyAmount, subtractAmounts } from '@/core/money'
import type { OperationDocument } from '@/documents/operationRecords'
import type { ServerDate } from '@/i18n/dates/days'
import { dayFrom, momentOn, written } from '../bankTime'
import { demoProducts } from '../products/demoProducts'
import { cardToCurrentAccount, currentAccountToCard, type Habit, habits, paydays } from './habits'
import { extDocTypeOf, type Held, movementsOf } from './movements'

export type SandboxOperation = OperationDocument & { readonly date: ServerDate } & Held &
  Readonly<Record<string, unknown>>

/** Random numbers in an order that is always the same, so that tests get the same operations on any day. */
function createRandom() {
  let state = 2026
  return (limit: number) => {
    state = (state * 48_271) % 2_147_483_647
    return state % limit
  }
}
type Random = ReturnType<typeof createRandom>

const happensOn = ({ every, chance = 0 }: Habit, day: number, random: Random): boolean =>
  every ? day % every[0] === every[1] : random(100) < chance

function sumOf({ sum: [lowest, highest], fields }: Habit, random: Random): string {
  if (lowest === highest) return lowest.toFixed(2)
  const step = fields.external ? 0.01 : 10
  return (lowest + random((highest - lowest) / step) * step).toFixed(2)
}

const salaryCard = demoProducts.salaryCard.id

/** What the card had before the operation. */
const cardRestBefore = (after: string, operation: Partial<OperationDocument>): string =>
  subtractAmounts(after, movementsOf(operation).get(salaryCard))

export const restOfSalaryCard = '52310.00'
const thousand = 1_000
/** About how much is left on the card when the next part of the salary comes. */
const lastReserve = 12 * thousand

function operationFrom(habit: Habit, day: number, random: Random): Partial<OperationDocument> {
  const { every, fields, newest, cashback } = habit
  const sum = sumOf(habit, random)
  return {
    ...(fields.external && fields.toId ? { toSum: sum } : { amount: sum }),
    status: fields.external && fields.fromId && day < 2 ? 'processed_hold' : 'processed',
    ...(cashback && { cashbackAmount: multiplyAmount(sum, cashback, 0) }),
    ...fields,
    ...(day === every?.[1] && newest),
  }
}

/** All operations of a day, the latest first. On paydays the money left on the card is moved. */
function operationsOf(day: number, cardRest: string, random: Random): readonly Partial<OperationDocument>[] {
  const usual = habits.filter(habit => happensOn(habit, day, random)).map(habit => operationFrom(habit, day, random))
  const payday = paydays.find(habit => happensOn(habit, day, random))
  if (!payday) return usual
  const needed = Number(usual.reduce(cardRestBefore, cardRest))
  const surplus = Math.floor((payday.sum[0] + lastReserve - needed) / thousand) * thousand
  const moved: Partial<OperationDocument> = { status: 'processed', amount: Math.abs(surplus).toFixed(2) }
  const transfers = surplus === 0 ? [] : [{ ...moved, ...(surplus > 0 ? cardToCurrentAccount : currentAccountToCard) }]
  return [...usual, ...transfers, operationFrom(payday, day, random)]
}

const random = createRandom()
const pastDays: (readonly Partial<OperationDocument>[])[] = []
let cardRest = restOfSalaryCard

/** Day 0 is today. The days are the same in every sandbox, so each is made up only once. */
function dayAgo(day: number): readonly Partial<OperationDocument>[] {
  for (let next = pastDays.length; next <= day; next += 1) {
    const operations = operationsOf(next, cardRest, random)
    cardRest = operations.reduce(cardRestBefore, cardRest)
    pastDays.push(operations)
  }
  return pastDays[day] ?? []
}

const hour = 60 * 60 * 1000

/** Spreads a day's operations from 8 to 22 o'clock, and today's over the last few hours. */
function timeOf(now: Date, day: number, share: number): number {
  const midnight = momentOn(dayFrom(now, -day)).getTime()
  if (day === 0) return now.getTime() - share * Math.min(6 * hour, now.getTime() - midnight)
  return midnight + (22 - share * 14) * hour
}

/** The demo customer's operations before the given moment, the newest first. */
export function makeOperations(now: Date, count: number): readonly SandboxOperation[] {
  const operations: SandboxOperation[] = []
  for (let day = 0; operations.length < count; day += 1) {
    const dayOperations = dayAgo(day)
    for (const [index, fields] of dayOperations.entries()) {
      const number = operations.length
      const date = written(timeOf(now, day, (index + 1) / (dayOperations.length + 1)))
      operations.push({
        id: String(900_000 - number),
        docNumber: String(50_000 - number),
        date,
        docDate: date,
        fromCurrencyIsoCode: 'RUR',
        toCurrencyIsoCode: 'RUR',
        extDocType: extDocTypeOf(fields),
        ...fields,
      })
    }
  }
  return operations.slice(0, count)
}
