/**
 * Exact arithmetic of money. Amounts are decimal texts with a point, so that 16 digits keep their kopecks;
 * numbers are taken as well, since the server's JSON holds them. An absent or empty amount counts as zero.
 */
export type Amount = string | number
type MaybeAmount = Amount | null | undefined

interface Decimal {
  readonly units: bigint
  readonly scale: number
}

const digitsOf = (text: string) => text.replace(/\D/g, '')

/**
 * Splits a typed or pasted amount into the digits before and after its decimal separator. That is the last "," or ".",
 * unless the text repeats only one of the two, which then groups digits: "1.234.567". A separator at the very end
 * gives an empty fraction.
 */
export function splitAmountText(text: string): readonly [whole: string, fraction?: string] {
  const kept = text.replace(/[^\d.,]/g, '')
  const body = kept.replace(/[.,]+$/, '')
  const separators = body.replace(/\d/g, '')
  if (!separators) return body === kept ? [body] : [body, '']
  const onlyGroups = separators.length > 1 && new Set(separators).size === 1
  if (onlyGroups) return [digitsOf(body)]
  const last = Math.max(body.lastIndexOf('.'), body.lastIndexOf(','))
  return [digitsOf(body.slice(0, last)), body.slice(last + 1)]
}

function read(amount: unknown): Decimal | undefined {
  if (typeof amount !== 'string' && typeof amount !== 'number') return undefined
  // Servers write round sums as "9E+5".
  const pattern = /^([-−+]?)([.,]?\d[\d.,]*)(?:e([-+]?\d{1,3})(?!\d))?/i
  const [, sign, number, exponent = 0] = pattern.exec(String(amount).replace(/\s/g, '')) ?? []
  if (number === undefined) return undefined
  const [whole, fraction = ''] = splitAmountText(number)
  const scale = fraction.length - Number(exponent)
  const units = BigInt(whole + fraction) * 10n ** BigInt(Math.max(0, -scale))
  return { units: sign && sign !== '+' ? -units : units, scale: Math.max(0, scale) }
}

function write({ units, scale }: Decimal): string {
  const digits = String(units < 0n ? -units : units).padStart(scale + 1, '0')
  const whole = digits.slice(0, digits.length - scale)
  return `${units < 0n ? '-' : ''}${whole}${scale ? `.${digits.slice(-scale)}` : ''}`
}

function toDecimal(amount: MaybeAmount): Decimal {
  const decimal = amount === null || amount === undefined || amount === '' ? { units: 0n, scale: 0 } : read(amount)
  if (!decimal) throw new RangeError(`Not an amount: "${amount}"`)
  return decimal
}

/** An exchange is rounded against the customer: what they pay up, what they get down. */
export type Rounding = 'nearest' | 'up' | 'down'

/** Rounds to the nearest, halves away from zero. The other ways are for positive numbers. */
function divideUnits(units: bigint, by: bigint, rounding: Rounding = 'nearest'): bigint {
  if (rounding !== 'nearest') return (units + (rounding === 'up' ? by - 1n : 0n)) / by
  const isNegative = units < 0n ? by > 0n : by < 0n
  const half = isNegative ? -by : by
  return (units * 2n + half) / (by * 2n)
}

const toScale = ({ units, scale }: Decimal, wanted: number): bigint =>
  wanted >= scale ? units * 10n ** BigInt(wanted - scale) : divideUnits(units, 10n ** BigInt(scale - wanted))

/** The number at the start of a text as a plain decimal text: "1234.50" for "1 234,50 ₽". */
export function parseAmount(amount: unknown): string | undefined {
  const decimal = read(amount)
  return decimal && write(decimal)
}

export function addAmounts(...amounts: readonly MaybeAmount[]): string {
  const decimals = amounts.map(toDecimal)
  const scale = Math.max(0, ...decimals.map(decimal => decimal.scale))
  return write({ units: decimals.reduce((sum, decimal) => sum + toScale(decimal, scale), 0n), scale })
}

export function subtractAmounts(amount: MaybeAmount, less: MaybeAmount): string {
  const { units, scale } = toDecimal(less)
  return addAmounts(amount, write({ units: -units, scale }))
}

/** Below zero when the first amount is the smaller one, above zero when it is the greater, else 0. */
export function compareAmounts(first: MaybeAmount, second: MaybeAmount): -1 | 0 | 1 {
  const { units } = toDecimal(subtractAmounts(first, second))
  if (units === 0n) return 0
  return units < 0n ? -1 : 1
}

export const isZero = (amount: MaybeAmount): boolean => compareAmounts(amount, 0) === 0

export const roundAmount = (amount: MaybeAmount, scale: number): string =>
  write({ units: toScale(toDecimal(amount), scale), scale })

/** The exact product, or with a scale the rounded one. */
export function multiplyAmount(amount: MaybeAmount, rate: MaybeAmount, scale?: number): string {
  const first = toDecimal(amount)
  const second = toDecimal(rate)
  const product = write({ units: first.units * second.units, scale: first.scale + second.scale })
  return scale === undefined ? product : roundAmount(product, scale)
}

/** Dividing by zero throws. */
export function divideAmount(amount: MaybeAmount, by: MaybeAmount, scale: number, rounding?: Rounding): string {
  const top = toDecimal(amount)
  const bottom = toDecimal(by)
  const divisor = bottom.units * 10n ** BigInt(top.scale)
  const units = divideUnits(top.units * 10n ** BigInt(scale + bottom.scale), divisor, rounding)
  return write({ units, scale })
}

/**
 * Checks an amount that was not typed into a field, such as one from a link. It is taken only if it is positive and
 * needs no rounding to that scale.
 */
export function validAmount(amount: unknown, scale: number): string | undefined {
  const text = typeof amount === 'number' ? String(amount) : amount
  if (typeof text !== 'string' || !/^\d{1,13}([.,]\d+)?$/.test(text)) return undefined
  const rounded = roundAmount(text, scale)
  if (compareAmounts(text, rounded) !== 0 || compareAmounts(text, 0) <= 0) return undefined
  return (splitAmountText(text)[1]?.length ?? 0) > scale ? rounded : parseAmount(text)
}
