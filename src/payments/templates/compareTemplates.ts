import { compareAmounts, parseAmount } from '@/core/money'
import type { FormValues } from '@/forms/state/formSlice'
import type { TransferTemplate } from './transferTemplate'

/** Sums may be written in different ways: "100" and "100.00". */
const sums: ReadonlySet<string> = new Set(['amount', 'amountFrom'])
/** These fields belong to one payment, not to its template. */
const paymentFields: ReadonlySet<string> = new Set(['payments', 'awId'])

const isTree = (value: unknown): value is object => typeof value === 'object' && value !== null
const isNothing = (value: unknown) => !value || (Array.isArray(value) && value.length === 0)

const isSameSum = (one: unknown, other: unknown): boolean => {
  const first = parseAmount(one)
  const second = parseAmount(other)
  return first !== undefined && second !== undefined && compareAmounts(first, second) === 0
}

/** The server gives numbers where a form holds texts. */
function isSame(one: unknown, other: unknown): boolean {
  if (isNothing(one) || isNothing(other)) return isNothing(one) && isNothing(other)
  if (!isTree(one) || !isTree(other)) return String(one) === String(other)
  const first = new Map(Object.entries(one))
  const second = new Map(Object.entries(other))
  return Object.keys({ ...one, ...other }).every(name => isSame(first.get(name), second.get(name)))
}

const isSameIn = (one: FormValues, other: FormValues) => (field: string) =>
  isSame(one[field], other[field]) || (sums.has(field) && isSameSum(one[field], other[field]))

/** The fields among these whose wrong values would replace others in the template. It may do without a sum. */
export const spoiltIn = (saved: FormValues, current: FormValues, wrong: readonly string[]): readonly string[] =>
  wrong
    .filter(field => field in current && !(sums.has(field) && isNothing(current[field])))
    .filter(field => !isSameIn(saved, current)(field))

/** Whether a page's form still equals its template. */
export function compareTemplates(
  { name, model = {} }: Partial<TransferTemplate>,
  page: { readonly name: string; readonly model: FormValues },
): boolean {
  const fields = Object.keys({ ...model, ...page.model }).filter(field => !paymentFields.has(field))
  return name === page.name && fields.every(isSameIn(model, page.model))
}
