/*
 * Serves transfers between products of one customer: the fee, the payment itself and new
 * templates. `servePayment` gets the shape of the body and the functions that work on it. The
 * payment function finds both products for the customer, checks the pair, checks the two sums
 * against the bank's rates and then returns what is to be paid. A failed check calls `refuse`, so
 * the order of the checks decides which message the customer sees.
 */
import * as v from 'valibot'
import { addAmounts, compareAmounts, multiplyAmount } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { ExchangeRate } from '@/i18n/money/conversion'
import type { Bank } from '../bank'
import { optionalText, sum, sumOrZero } from '../body'
import { precautionsFor } from '../confirmation/precautions'
import { exchange, findRate, rateFields } from '../payments/rates'
import { type PaymentFee, servePayment } from '../payments/servePayment'
import { serveNewTemplate } from '../payments/transferTemplates'
import { needWallet, type Wallet } from '../products/balances'
import { isUsable } from '../products/products'
import { refuse } from '../refusal'
import type { Routes } from '../subject'

/**
 * The client sends both sums, and `conversionOf` checks that they agree.
 */
const ownTransfer = v.object({
  from: v.string(),
  to: v.string(),
  amountFrom: sum,
  amountTo: sum,
  /** The currency in which the customer typed the amount. */
  currencyIsoCode: optionalText,
  /** The credit for whose next payment the transfer is made. */
  repaymentCredit: optionalText,
  description: optionalText,
})
type OwnTransfer = v.InferOutput<typeof ownTransfer>

/**
 * The link is read from the second product's list of cards, so the order of arguments matters.
 * `checkPair` doesn't know which product is the card and asks both ways.
 */
const isAttached = (card: Wallet, account: Wallet) =>
  'cards' in account && account.cards?.some(({ id }) => id === card.id) === true

/** A transfer from a credit card has a fee, all others are free. */
function feeOf(payer: Wallet, amount: string): PaymentFee {
  // Only an explicit `false` marks a credit card; a card without `isDebet` pays nothing. For
  // 10000.00 the fee is 390.00 + 390.00 (3.9 %) = 780.00.
  const isCreditCard = payer.walletType === 'card' && payer.isDebet === false
  return { payer, amount: isCreditCard ? addAmounts('390.00', multiplyAmount(amount, '0.039', 2)) : 0 }
}

/** Refuses a transfer that isn't possible between these two products of one customer. */
export function checkPair(source: Wallet, target: Wallet) {
  const from = source.actions
  const to = target.actions
  // One currency needs the plain rights, two need the `Conv` ones. A product without `actions` has
  // neither. The result is used last, so that a closed product or a linked card gets its own
  // message first.
  const isAllowed =
    source.currencyIsoCode === target.currencyIsoCode
      ? from?.canAccountTransferFrom && to?.canAccountTransferTo
      : from?.canAccountTransferConvFrom && to?.canAccountTransferConvTo
  if (source.id === target.id) refuse('Источник списания должен отличаться от получателя перевода')
  if (!isUsable(source) || !isUsable(target)) refuse('Счет или карта закрыты для операций')
  if (isAttached(source, target) || isAttached(target, source)) refuse('Карта и счет уже связаны')
  if (!isAllowed) refuse('Между этими счетами перевод невозможен')
}

/** What the customer gets, and the rate. Sums that don't match the bank's rate are refused. */
function conversionOf(transfer: OwnTransfer, rates: readonly ExchangeRate[], from = '', to = '') {
  const { amountFrom, amountTo, currencyIsoCode } = transfer
  if (from === to) return amountFrom === amountTo ? {} : refuse('Сумма списания не равна сумме зачисления')
  const rate = findRate(rates, from, to)
  // The sum in the typed currency is the given one, and the other is computed from it. If 100 USD
  // are typed for a transfer from RUR, they are exchanged to roubles and must equal `amountFrom`.
  // Without `currencyIsoCode` the source's sum is the given one.
  const isTargetGiven = currencyIsoCode === to
  const given = isTargetGiven ? { amount: amountTo, currency: to } : { amount: amountFrom, currency: from }
  const computed = isTargetGiven ? amountFrom : amountTo
  if (!rate || compareAmounts(exchange({ ...given, source: from }, rate), computed) !== 0) {
    refuse('Курс изменился. Проверьте сумму и повторите перевод')
  }
  return { toSum: amountTo, ...rateFields(from, rate) }
}

/** Transfers between a customer's own products. */
export function ownTransferRoutes(routes: Routes, bank: Bank) {
  serveNewTemplate(routes, bank, '/v1/templates/transfers/account', DocType.account)
  servePayment(routes, bank, {
    path: '/v1/transfers/account',
    docType: DocType.account,
    body: ownTransfer,
    fee: {
      body: v.object({ from: v.string(), amountFrom: sumOrZero }),
      // The fee depends on the payer and the sum alone, so it can be asked for before a recipient
      // is chosen.
      of: ({ from, amountFrom }, customer) => feeOf(needWallet(bank, customer, from), amountFrom),
    },
    payment(transfer, customer) {
      const { repaymentCredit: creditId, description } = transfer
      const source = needWallet(bank, customer, transfer.from)
      const target = needWallet(bank, customer, transfer.to)
      checkPair(source, target)
      const conversion = conversionOf(transfer, bank.rates, source.currencyIsoCode, target.currencyIsoCode)
      const credit = bank.productsOf(customer.id).credits.find(({ id }) => id === creditId)
      // An unknown credit is `undefined` here, which never equals the target's id, so it is
      // refused too. Without a `creditId` nothing is compared.
      if (creditId && credit?.repaymentAccountId !== target.id) refuse('Это не счет погашения кредита')
      const { amountFrom: amount } = transfer
      return {
        source,
        target,
        amount,
        details: { ...conversion, creditId, description },
        ...precautionsFor(customer, source, amount),
      }
    },
  })
}
