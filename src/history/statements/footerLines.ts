/*
 * Turns the raw figures of a statement into named, formatted lines, without touching state or
 * rendering. The small builders return arrays of zero or one line, so that callers can spread them
 * and absent figures vanish. Totals and balances serve several layouts, while the old and new card
 * footers each have a builder of their own. The new footer is driven by tables that fix which
 * fields go into which block and in what order.
 */
import { type Amount, parseAmount } from '@/core/money'
import { bankDate } from '@/i18n/bankTime'
import { serverDate } from '@/i18n/dates/format'
import type { TextKey } from '@/i18n/dictionary'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { decimalText } from '@/i18n/numbers/decimal'
import { localizeText } from '@/i18n/translate'
import { isCard, isCreditCard } from '@/products/helpers/kinds'
import type { ProductRecord } from '@/products/productRecords'
import type { StatementRests } from './statementRecords'
import { type FooterBlock, isNonZero, type MiniStatementState, type Transactions } from './transactionsSlice'

export interface FooterLine {
  readonly name: string
  readonly value: string
  readonly tone?: 'income'
}

export type Figures = Pick<Transactions, 'asked' | 'rests' | 'infos' | 'currencyIsoCode'>

/**
 * Zero is a number here, so a balance of 0 still gets its line. The card limits below use
 * `isNonZero` instead and drop it.
 */
const isNumeric = (amount: Amount | undefined) => parseAmount(amount) !== undefined

/**
 * An empty currency code falls back to roubles, just like a missing one.
 */
const line = (
  name: string,
  amount: Amount | undefined,
  currency: string | undefined,
  softScale = false,
): FooterLine => ({
  name,
  value: getFormattedAmount(amount, { currencyIso: currency || 'RUR', softScale }),
})

const restLine = (day: string, amount: Amount | undefined, currency: string | undefined) =>
  isNumeric(amount) ? [line(localizeText('transactions/rest', day), amount, currency)] : []

/**
 * Both totals are returned whatever their amounts. The `debet` sum is the one shown as incoming,
 * with the income tone.
 */
export const totalLines = ({ rests, currencyIsoCode }: Figures, noZeros = false): readonly FooterLine[] => [
  {
    ...line(localizeText('transactions/totalPlus'), rests.debetOperationsAmount, currencyIsoCode, noZeros),
    tone: 'income',
  },
  line(localizeText('transactions/totalMinus'), rests.creditOperationsAmount, currencyIsoCode, noZeros),
]

/** The available balance of a card, or the balances of an account or a deposit at both ends of the period. */
export function balanceLines(
  { asked, rests, currencyIsoCode }: Figures,
  product: ProductRecord,
): readonly FooterLine[] {
  if (!isCard(product)) {
    // A statement from 1 to 31 March gives an opening line for the 1st and a closing line for the
    // 31st. Either is dropped on its own if its balance isn't numeric.
    return [
      ...restLine(serverDate(asked?.days?.beginDate), rests.incomingBalance, currencyIsoCode),
      ...restLine(serverDate(asked?.days?.endDate), rests.outgoingBalance, currencyIsoCode),
    ]
  }
  // Limits are formatted in the currency of the product, unlike the balances above, which use that
  // of the statement.
  const limit = (name: TextKey, amount: Amount | undefined) =>
    isNonZero(amount) ? [line(localizeText(name), amount, product.currencyIsoCode)] : []
  return [
    ...limit('transactions/paymentLimit', rests.availableBalance),
    ...(isCreditCard(product) ? limit('cards/creditLimit', rests.creditLimit) : []),
  ]
}

export const miniLines = (mini: MiniStatementState): readonly FooterLine[] =>
  mini.operations.data.length > 0 ? restLine(bankDate(mini.date), mini.availableBalance, mini.currIsoCode) : []

/** The footer of a card in the old format, with lines that the bank names. */
export const infoLines = ({ infos }: Figures): readonly FooterLine[] =>
  infos.map(({ name = '', value = '' }) => ({ name: `${name}:`, value }))

/**
 * The two operation totals are excluded because `totalLines` already shows them, so the compiler
 * rejects them in the table below.
 */
type Field = Exclude<keyof StatementRests, 'debetOperationsAmount' | 'creditOperationsAmount'>

/**
 * The order of the fields is the order on the page. The `Record` type demands an entry for each
 * block, so a new `FooterBlock` won't compile without its fields.
 */
const blocks: Readonly<Record<FooterBlock, readonly Field[]>> = {
  rests: ['incomingBalance', 'commissionsForPeriod', 'outgoingBalance', 'availableBalance', 'ownFunds', 'blockedFunds'],
  overdraft: ['creditLimit', 'unusedCreditLimit', 'indebtednessCreditLimit', 'interestRate', 'penalty'],
  nextPayment: [
    'nextPaymentPeriod',
    'repaymentNextPayment',
    'amountPrincipalDebt',
    'amountAccruedInterest',
    'penaltyOverdueDebts',
  ],
}

/** Names for the fields of a credit when they describe an overdraft. */
const overdraftNames: Readonly<Partial<Record<Field, TextKey>>> = {
  creditLimit: 'transactions/overdraftLimit',
  unusedCreditLimit: 'transactions/unusedOverdraftLimit',
  indebtednessCreditLimit: 'transactions/indebtednessOverdraftLimit',
  interestRate: 'transactions/interestRateOverdraft',
  penalty: 'transactions/penaltyOverdraft',
}

/**
 * Not every field is money: one is a date and two are percentages. The no-break space keeps the
 * percent sign on the line of its number.
 */
function shownValue(field: Field, value: Amount, currency: string): string {
  if (field === 'nextPaymentPeriod') return serverDate(String(value))
  if (field === 'interestRate' || field === 'penalty') return `${decimalText(value)}\u00a0%`
  return getFormattedAmount(value, currency)
}

/** The footer of a card in the new format. */
export function footerBlocks({ asked, rests, currencyIsoCode }: Figures, product: ProductRecord) {
  const isCredit = isCreditCard(product)
  const block = (key: FooterBlock, title: TextKey) => ({
    key,
    title: localizeText(title, serverDate(asked?.days?.endDate)),
    lines: blocks[key].flatMap((field): readonly FooterLine[] => {
      // Null, undefined and an empty string all end up as '' and give no line, while a numeric 0
      // is kept.
      const value = rests[field] ?? ''
      // For `creditLimit`, a credit card uses `transactions/creditLimit` and any other card
      // `transactions/overdraftLimit`. A field without an overdraft name, such as `ownFunds`, uses
      // its own key on both.
      const name = (!isCredit && overdraftNames[field]) || (`transactions/${field}` as const)
      return value === '' ? [] : [{ name: localizeText(name), value: shownValue(field, value, currencyIsoCode) }]
    }),
  })
  // All three blocks are returned even if one has no lines; `Lines` then shows its title alone.
  return [
    block('rests', 'transactions/rests'),
    block('overdraft', isCredit ? 'transactions/creditInfo' : 'transactions/overdraftInfo'),
    block('nextPayment', 'transactions/nextPayment'),
  ]
}
