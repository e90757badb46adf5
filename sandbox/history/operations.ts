import { multiplyAmount, subtractAmounts } from '@/core/money'
import type { OperationDocument } from '@/documents/operationRecords'
import { demoProducts } from '../products/demoProducts'
import { type Habit, habits, keepingSavings, paydays, usingSavings } from './habits'
import { extDocTypeOf, movementsOf } from './movements'

export type SandboxOperation = OperationDocument & Readonly<Record<string, unknown>>

/** Always throws the same, so that a test meets the same operations on any day. */
function createDice() {
  let state = 2026
  return (sides: number) => {
    state = (state * 48_271) % 2_147_483_647
    return state % sides
  }
}
type Dice = ReturnType<typeof createDice>

const happensOn = ({ every, chance = 0 }: Habit, day: number, dice: Dice): boolean =>
  every ? day % every[0] === every[1] : dice(100) < chance

function sumOf({ sum: [lowest, highest], fields }: Habit, dice: Dice): string {
  if (lowest === highest) return lowest.toFixed(2)
  const step = fields.external ? 0.01 : 10
  return (lowest + dice((highest - lowest) / step) * step).toFixed(2)
}

const salaryCard = demoProducts.salaryCard.id

/** What the card had before the operation. */
const cardRestBefore = (after: string, operation: Partial<OperationDocument>): string =>
  subtractAmounts(after, movementsOf(operation).get(salaryCard))

export const restOfSalaryCard = '52310.00'
const thousand = 1_000
/** How much the customer has left on her card, more or less, when the next money comes. */
const lastReserve = 12 * thousand

function happening(habit: Habit, day: number, dice: Dice): Partial<OperationDocument> {
  const { every, fields, newest, cashback } = habit
  const sum = sumOf(habit, dice)
  return {
    ...(fields.external && fields.toId ? { toSum: sum } : { amount: sum }),
    status: fields.external && fields.fromId && day < 2 ? 'processed_hold' : 'processed',
    ...(cashback && { cashbackAmount: multiplyAmount(sum, cashback, 0) }),
    ...fields,
    ...(day === every?.[1] && newest),
  }
}

/** All that happened on a day, the latest first. On paydays the customer moves what is left over from the card. */
function operationsOf(day: number, cardRest: string, dice: Dice): readonly Partial<OperationDocument>[] {
  const usual = habits.filter(habit => happensOn(habit, day, dice)).map(habit => happening(habit, day, dice))
  const payday = paydays.find(habit => happensOn(habit, day, dice))
  if (!payday) return usual
  const needed = Number(usual.reduce(cardRestBefore, cardRest))
  const surplus = Math.floor((payday.sum[0] + lastReserve - needed) / thousand) * thousand
  const moved: Partial<OperationDocument> = { status: 'processed', amount: Math.abs(surplus).toFixed(2) }
  const transfers = surplus === 0 ? [] : [{ ...moved, ...(surplus > 0 ? keepingSavings : usingSavings) }]
  return [...usual, ...transfers, happening(payday, day, dice)]
}

const hour = 60 * 60 * 1000

/** Spreads a day's operations over the customer's waking hours; those of today over the last few. */
function timeOf(now: Date, day: number, share: number): Date {
  const midnight = new Date(now)
  midnight.setHours(0, 0, 0, 0)
  if (day === 0) return new Date(now.getTime() - share * Math.min(6 * hour, now.getTime() - midnight.getTime()))
  midnight.setDate(midnight.getDate() - day)
  return new Date(midnight.getTime() + (22 - share * 14) * hour)
}

/** The demo customer's life back from the given moment, the newest operations first. */
export function makeOperations(now: Date, count: number): readonly SandboxOperation[] {
  const dice = createDice()
  const operations: SandboxOperation[] = []
  let cardRest = restOfSalaryCard
  for (let day = 0; operations.length < count; day += 1) {
    const happened = operationsOf(day, cardRest, dice)
    cardRest = happened.reduce(cardRestBefore, cardRest)
    for (const [index, fields] of happened.entries()) {
      const number = operations.length
      const date = timeOf(now, day, (index + 1) / (happened.length + 1))
        .toISOString()
        .slice(0, 19)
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
