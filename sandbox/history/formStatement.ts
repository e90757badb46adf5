/*
 * Turns a customer's operations into the rows and totals of a statement for one product. Each
 * operation becomes up to two postings, a fee and the movement itself, and each posting keeps the
 * exact change of the balance next to the row that is shown. formStatement cuts the period out of
 * all postings and works backwards from the present balance, so it needs the later postings as
 * well as those of the period.
 */
import {
  type Amount,
  addAmounts,
  compareAmounts,
  isZero,
  multiplyAmount,
  roundAmount,
  subtractAmounts,
} from '@/core/money'
import type { StatementEntry } from '@/history/statements/statementRecords'
import type { StatementDocument } from '@/history/transactions/records'
import type { Day, ServerDate } from '@/i18n/dates/days'
import { addDays, addMonths, monthStart } from '@/i18n/dates/days'
import type { Bank } from '../bank'
import { bankToday, momentOn, written } from '../bankTime'
import type { Customer } from '../customer'
import { printedSum } from '../documents/pdf'
import { holderOf, restOf, type Wallet } from '../products/balances'
import { operationsOf } from './ledger'
import { movementsOf } from './movements'
import type { SandboxOperation } from './operations'

/** A row of a statement, and by how much it changed the balance. */
export interface Posting {
  readonly row: StatementDocument & { readonly docDate: ServerDate }
  /**
   * Signed, in the product's currency: below zero when money leaves. Totals use this and not
   * row.amount, which may be in another currency.
   */
  readonly by: string
  readonly isFee?: boolean
  readonly isHeld?: boolean
}

const isOut = (amount: Amount) => compareAmounts(amount, 0) < 0
const minus = (amount: Amount | undefined) => subtractAmounts(0, amount)
const total = (postings: readonly Posting[]) => roundAmount(addAmounts(...postings.map(({ by }) => by)), 2)

/**
 * The first test that fits wins, so loan payments and own transfers are named before the direction
 * is looked at. A missing name drops the colon too: "Оплата: Мобильная связь" for a service, but
 * plain "Перевод" when no receiver is known.
 */
function describe(operation: SandboxOperation, by: string): string {
  const { extDocType, type, merchantName, serviceName, receiverName, recipientName, payerOrReceiver } = operation
  if (type === 'CREDITPAYMENT' || type === 'EARLYPAYMENT') return 'Погашение кредита'
  if (extDocType === 'TransferCardAccount') return 'Перевод между своими счетами'
  if (!isOut(by)) return ['Зачисление', payerOrReceiver ?? merchantName].filter(Boolean).join(': ')
  if (merchantName) return `Покупка: ${merchantName}`
  return [serviceName ? 'Оплата' : 'Перевод', serviceName ?? receiverName ?? recipientName].filter(Boolean).join(': ')
}

/** A fee is a row of its own, so that the rows add up to the totals. */
function postingsOf(
  operation: SandboxOperation,
  { id, currencyIsoCode }: Pick<Wallet, 'id' | 'currencyIsoCode'>,
): readonly Posting[] {
  // The fee is found as the difference between the movement with and without commission. For
  // 1000.00 sent with a fee of 429.00, `whole` is -1429.00, `by` is -1000.00 and `fee` is -429.00.
  const whole = movementsOf(operation).get(id)
  const by = movementsOf({ ...operation, commissionAmount: 0 }).get(id)
  const fee = subtractAmounts(whole, by)
  const { date: docDate, docNumber, fromCurrencyIsoCode: paidIn } = operation
  const isHeld = operation.status === 'processed_hold'
  const common = { docDate, docNumber, currencyIsoCode, currOperation: currencyIsoCode }
  const postings: Posting[] = []
  if (!isZero(fee)) {
    postings.push({
      by: fee,
      isFee: true,
      row: { ...common, amount: Number(fee), description: 'Комиссия за операцию' },
    })
  }
  // When nothing but a fee moves on this product, the fee row stands alone.
  if (by === undefined) return postings
  // A card purchase in another currency shows the price in that currency and puts the change of
  // the card's balance in amountCardCurrency. A payment of 84.00 USD from a rouble card gets
  // amount -84 and currOperation USD.
  const isAbroad = operation.external && isOut(by) && paidIn && paidIn !== currencyIsoCode
  const row = {
    ...common,
    amount: Number(by),
    ...(isAbroad && { amount: Number(minus(operation.amount)), currOperation: paidIn, amountCardCurrency: Number(by) }),
    description: describe(operation, by),
    agentAccount: isOut(by) ? (operation.toAccount ?? operation.toNumber) : operation.fromNumber,
    postingDate: isHeld ? undefined : docDate,
    ground: operation.description,
    cashback: operation.cashbackAmount,
    fps: operation.type?.startsWith('FPS') || undefined,
  }
  return [...postings, { by, isHeld, row }]
}

/** All changes of a product's balance, the newest first. */
export function allPostings(bank: Bank, customer: Customer, { id, currencyIsoCode }: Wallet): readonly Posting[] {
  // Movements are looked up by the id that holderOf returns, which need not be the id of the
  // wallet asked for.
  const holder = { id: holderOf(bank, customer, id), currencyIsoCode }
  return operationsOf(bank, customer).flatMap(operation => postingsOf(operation, holder))
}

function creditTerms(wallet: Wallet, balance: string): StatementEntry {
  if (wallet.walletType !== 'card' || wallet.isDebet) return {}
  const { creditLimit = 0 } = wallet
  // Below zero when the customer keeps own money on the card. With a limit of 100000, a balance of
  // 80000 gives a debt of 20000 and no own funds; a balance of 105000 gives no debt, 5000 of own
  // funds and an unused limit of 100000. The next payment falls on the 20th of next month, and
  // without minPayAmount is 5% of the debt.
  const used = subtractAmounts(creditLimit, balance)
  const debt = isOut(used) ? '0.00' : used
  return {
    creditLimit,
    ownFunds: subtractAmounts(debt, used),
    unusedCreditLimit: subtractAmounts(creditLimit, debt),
    indebtednessCreditLimit: debt,
    interestRate: 29.9,
    penalty: 20,
    amountPrincipalDebt: debt,
    amountAccruedInterest: 0,
    penaltyOverdueDebts: 0,
    repaymentNextPayment: wallet.minPayAmount ?? multiplyAmount(debt, '0.05', 2),
    nextPaymentPeriod: addDays(monthStart(addMonths(bankToday(), 1)), 19),
  }
}

/** The statement from the bank's day `first` to `last`. Balances are computed back from today's. */
export function formStatement(bank: Bank, customer: Customer, wallet: Wallet, first: Day, last: Day) {
  const from = written(momentOn(first))
  // The start of the day after `last`, and excluded, so the whole last day counts.
  const until = written(momentOn(addDays(last, 1)))
  const all = allPostings(bank, customer, wallet)
  const postings = all.filter(({ row }) => row.docDate >= from && row.docDate < until)
  // Takes back what happened after the period. With 1000 today, -200 since the period and +300
  // within it, the closing balance is 1200 and the opening one 900.
  const outgoingBalance = subtractAmounts(restOf(wallet), total(all.filter(({ row }) => row.docDate >= until)))
  const incomingBalance = subtractAmounts(outgoingBalance, total(postings))
  const { currencyIsoCode } = wallet
  // Outgoing totals are turned positive. Fees are counted in creditOperationsAmount and shown
  // again in commissionsForPeriod. Held sums are taken from all postings, not just those of the
  // period.
  const entry: StatementEntry = {
    currencyIsoCode,
    documents: postings.map(({ row }) => row),
    incomingBalance,
    outgoingBalance,
    debetOperationsAmount: total(postings.filter(({ by }) => !isOut(by))),
    creditOperationsAmount: minus(total(postings.filter(({ by }) => isOut(by)))),
    commissionsForPeriod: minus(total(postings.filter(({ isFee }) => isFee))),
    ...(wallet.walletType === 'card' && {
      availableBalance: restOf(wallet),
      blockedFunds: minus(total(all.filter(({ isHeld }) => isHeld))),
      infos: [
        { name: 'Баланс на начало периода', value: printedSum(incomingBalance, currencyIsoCode) },
        { name: 'Баланс на конец периода', value: printedSum(outgoingBalance, currencyIsoCode) },
      ],
    }),
    ...creditTerms(wallet, outgoingBalance),
  }
  return { entry, postings }
}
