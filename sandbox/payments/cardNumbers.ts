import { randomBytes } from 'node:crypto'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'

/** Card numbers by their encrypted forms. Another customer can't use these. */
const numbersOf = perCustomer(() => new Map<string, string>())

export const isCardNumber = (text: unknown): text is string => typeof text === 'string' && /^\d{13,19}$/.test(text)

/** "220012******9001" */
export const masked = (number: string) => number.slice(0, 6) + number.slice(-4).padStart(number.length - 6, '*')

/** The only two forms in which the bank gives out a card number: masked and encrypted. */
export function hidden(bank: Bank, customer: Customer, number: string) {
  const numbers = numbersOf(bank, customer)
  const [numberEncrypted = `enc-${randomBytes(12).toString('base64url')}`] =
    [...numbers].find(([, known]) => known === number) ?? []
  numbers.set(numberEncrypted, number)
  return { number: masked(number), numberEncrypted }
}

/** The masked and the encrypted number, named as in an operation or a template. */
export function hiddenAs(side: 'from' | 'to', bank: Bank, customer: Customer, whole: string) {
  const { number, numberEncrypted } = hidden(bank, customer, whole)
  return { [`${side}Number`]: number, [`${side}NumberEncrypted`]: numberEncrypted }
}

/** The whole card number, which a request contains openly or encrypted. */
export function readNumber(bank: Bank, customer: Customer, number: string | undefined, encrypted: string | undefined) {
  const whole = encrypted ? numbersOf(bank, customer).get(encrypted) : isCardNumber(number) && number
  return whole || refuse('Номер карты указан неверно')
}

/** A template's model as the bank stores it, without open card numbers. */
export function withHiddenNumbers(bank: Bank, customer: Customer, model: Readonly<Record<string, unknown>>) {
  const sides = (['from', 'to'] as const).map(side => {
    const number = model[`${side}Number`]
    const encrypted = model[`${side}NumberEncrypted`]
    const whole =
      typeof encrypted === 'string' ? numbersOf(bank, customer).get(encrypted) : isCardNumber(number) && number
    return whole && hiddenAs(side, bank, customer, whole)
  })
  return { ...model, ...sides[0], ...sides[1] }
}
