/*
 * Keeps the list of account types with their rouble fees and looks types and fees up by id.
 * Opening, closing and the printed contract share these entries, so the fee quoted and the fee
 * charged come from the same figures. Fees are keyed by the currency's ISO code, and a currency
 * without an entry costs 0.
 */
import type { AccountTypeRecord } from '@/accounts/open/accountTypes'
import { currencies } from '../payments/rates'

const { roubles, dollars, euros } = currencies

export interface SandboxAccountType extends AccountTypeRecord {
  /** What the opening costs in roubles, by the currency of the account. */
  readonly fees: Readonly<Record<string, number>>
  readonly closingFees?: Readonly<Record<string, number>>
  readonly offer?: string
}

export const accountTypes: readonly SandboxAccountType[] = [
  {
    id: 'current',
    fullName: 'Текущий счет',
    conditionDesc: 'Для ежедневных расчетов',
    conditionText: 'Обслуживание — бесплатно.\nПереводы между своими счетами — без комиссии.',
    conditionURL: 'https://tarvikbank.example/accounts/current.pdf',
    currencies: [roubles, dollars, euros],
    actions: { canOpen: true },
    agreementContract: true,
    fees: { USD: 300, EUR: 300 },
    closingFees: { USD: 150, EUR: 150 },
  },
  {
    id: 'savings',
    fullName: 'Накопительный счет',
    conditionDesc: 'Проценты каждый месяц, деньги всегда под рукой',
    currencies: [roubles],
    actions: { canOpen: true },
    fees: {},
    offer: '<p>Принимаю <a href="https://tarvikbank.example/savings.pdf">условия начисления процентов</a></p>',
  },
  {
    id: 'business',
    fullName: 'Счет индивидуального предпринимателя',
    currencies: [roubles],
    actions: { canOpen: false },
    fees: {},
  },
]

/**
 * Ids are compared as written, so undefined or an unknown id gives undefined, not an error.
 */
export const findAccountType = (id: string | undefined) => accountTypes.find(type => type.id === id)

/** The type in the record of an account. Of the accounts, payments are made from a "CAR" by default. */
export const typeInRecord = (id: string, fullName: string) => ({
  id,
  typeId: id === 'current' ? 'CAR' : id,
  fullName,
  showAsAcc: true,
})

/** In roubles. */
export function accountFee(operation: string | undefined, typeId: string | undefined, currency = ''): number {
  const type = findAccountType(typeId)
  // An operation other than 'CLOSING', or none, is priced as an opening. For 'current' in USD that
  // makes 150 for 'CLOSING' and 300 otherwise; roubles have no key and cost 0.
  return (operation === 'CLOSING' ? type?.closingFees : type?.fees)?.[currency] ?? 0
}
