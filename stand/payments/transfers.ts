/*
 * Takes transfers between two products of the same customer and tells their commission beforehand.
 * pairOf finds both products and the rate, faultOf runs the checks in order and returns the first
 * objection, and receive turns an accepted transfer into a document for receiveDocument. The money
 * moves only in the execute callback given along with it. The bank reckons fee and sums itself and
 * compares them with what the client sent.
 */
import { Hono } from 'hono'
import { type Amount, addAmounts, compareAmounts, multiplyAmount, subtractAmounts } from '@/core/money'
import type { TransferCommission } from '@/documents/documentRecords'
import { DocType } from '@/documents/documentTypes'
import type { ExchangeRate } from '@/i18n/money/conversion'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { receiveDocument } from '../documents/receiveDocument'
import { changeRests, findWallet, restOf } from '../products/balances'
import { refusal } from '../refusal'
import type { StandEnv } from '../signIn/sessions'
import { exchange, findRate } from './rates'

/** A transfer between two products of one customer, as the client makes it out. */
interface OwnTransfer {
  readonly from?: string
  readonly to?: string
  readonly amountFrom?: Amount
  readonly amountTo?: Amount
  /** The currency in which the customer gave the amount. */
  readonly currencyIsoCode?: string
  /**
   * The commission the client was shown; it is compared with the bank's own and never charged as
   * sent.
   */
  readonly commission?: TransferCommission
  /** The credit whose next instalment the transfer provides for. */
  readonly repaymentCredit?: string
  readonly description?: string
}

type Wallet = NonNullable<ReturnType<typeof findWallet>>

const isUsable = ({ status }: Wallet) => status === 'OPEN' || status === 'ACTIVE'
/**
 * Holds only if the second argument has a list of cards with the first one in it, so callers try
 * both orders.
 */
const isAttached = (card: Wallet, account: Wallet) =>
  'cards' in account && account.cards?.some(({ id }) => id === card.id) === true

/** Borrowed money costs a fee, one's own doesn't. */
function feeOf(source: Wallet, amount: Amount | undefined): string {
  // Only an explicit false makes a credit card; a product without the field pays no fee.
  const isCreditCard = 'isDebet' in source && source.isDebet === false
  // A fixed 390.00 plus 3.9 % of the amount: 10000.00 costs 390.00 + 390.00 = 780.00.
  return isCreditCard ? addAmounts('390.00', multiplyAmount(amount, '0.039', 2)) : '0.00'
}

/**
 * A fee is given as equal lower and upper bounds, no fee as a plain amount of 0.
 */
const commissionOf = (source: Wallet, fee: string): TransferCommission => ({
  ...(compareAmounts(fee, 0) > 0 ? { minAmount: fee, maxAmount: fee } : { amount: 0 }),
  currencyIsoCode: source.currencyIsoCode ?? '',
})

/**
 * Transfers within one currency and conversions have separate permissions, and both sides must
 * agree: the source to paying, the target to receiving.
 */
function mayExchange(source: Wallet, target: Wallet): boolean {
  const [from, to] = [source.actions, target.actions]
  return source.currencyIsoCode === target.currencyIsoCode
    ? Boolean(from?.canAccountTransferFrom && to?.canAccountTransferTo)
    : Boolean(from?.canAccountTransferConvFrom && to?.canAccountTransferConvTo)
}

/**
 * Up to 15 digits, with at most two after a point. A missing amount fails the pattern, and 0.00
 * passes it but fails the comparison.
 */
const isSum = (amount: Amount | undefined) =>
  /^\d{1,15}(\.\d{1,2})?$/.test(String(amount)) && compareAmounts(amount, 0) > 0

/** The client has to come to the same sums as the bank. */
function areSumsRight(transfer: OwnTransfer, source: Wallet, target: Wallet, rate: ExchangeRate | undefined): boolean {
  const { amountFrom = 0, amountTo = 0, currencyIsoCode: currency } = transfer
  const { currencyIsoCode: from = '' } = source
  const { currencyIsoCode: to = '' } = target
  // Without conversion nothing may get lost on the way; the fee isn't part of either sum.
  if (from === to) return compareAmounts(amountFrom, amountTo) === 0
  if (!rate) return false
  // The sum in the currency the customer chose is taken as given, and the other is checked against
  // it. For roubles to dollars with USD chosen, amountTo is given and amountFrom is checked; with
  // RUR it is the other way round.
  const [given, reckoned] = currency === to ? [amountTo, amountFrom] : [amountFrom, amountTo]
  const right = exchange({ amount: given, currency: currency === to ? to : from, source: from }, rate)
  return compareAmounts(right, reckoned) === 0
}

/** What one unit costs, as the details of the operation show it: "1,00 $ = 92,40 ₽". */
function shownRate(source: Wallet, { baseIso, scale = 1, rateBuy, rateSell }: ExchangeRate) {
  // A customer who pays in the base currency sells it to the bank at rateBuy; otherwise he buys it
  // at rateSell. With scale 1 and rateSell 92.40, paying in roubles gives fromRate 92.40 and
  // toRate 1.
  return source.currencyIsoCode === baseIso
    ? { fromRate: scale, toRate: rateBuy }
    : { fromRate: rateSell, toRate: scale }
}

/**
 * The part of the id before the first hyphen is the type: card-4417 gives card.
 */
const typeOf = ({ id }: Wallet) => id.replace(/-.*/, '')

export function transferRoutes(bank: Bank) {
  const pairOf = (customer: Customer, { from, to }: OwnTransfer) => {
    const products = bank.productsOf(customer.id)
    const [source, target] = [findWallet(products, from), findWallet(products, to)]
    // Undefined if either product is missing. The rate may be undefined even when both are found,
    // and areSumsRight refuses a conversion then.
    return (
      source && target && { source, target, rate: findRate(bank.rates, source.currencyIsoCode, target.currencyIsoCode) }
    )
  }

  // Looks the product up afresh, so each call sees the balance of that moment. A product that is
  // gone counts as lacking money.
  const lacksMoney = (customer: Customer, id: string, needed: string) => {
    const source = findWallet(bank.productsOf(customer.id), id)
    return !source || compareAmounts(restOf(source), needed) < 0 ? 'Недостаточно средств для перевода' : undefined
  }

  /** Why the bank won't take the transfer. */
  function faultOf(customer: Customer, transfer: OwnTransfer): string | undefined {
    // The order matters: later checks rely on both products being found, and the sums must be well
    // formed before they are compared.
    const pair = pairOf(customer, transfer)
    if (!pair) return 'Счёт или карта не найдены'
    const { source, target, rate } = pair
    if (source.id === target.id) return 'Источник списания должен отличаться от получателя перевода'
    if (!isUsable(source) || !isUsable(target)) return 'Счёт или карта закрыты для операций'
    if (isAttached(source, target) || isAttached(target, source)) return 'Карта и счёт уже связаны'
    if (!mayExchange(source, target)) return 'Между этими счетами перевод невозможен'
    if (!isSum(transfer.amountFrom) || !isSum(transfer.amountTo)) return 'Сумма указана неверно'
    if (!areSumsRight(transfer, source, target, rate)) {
      return source.currencyIsoCode === target.currencyIsoCode
        ? 'Сумма списания не равна сумме зачисления'
        : 'Курс изменился. Проверьте сумму и повторите перевод'
    }
    const credit = bank.productsOf(customer.id).credits.find(({ id }) => id === transfer.repaymentCredit)
    // An unknown credit has no repayment account, so it is refused as well.
    if (transfer.repaymentCredit && credit?.repaymentAccountId !== target.id) return 'Это не счёт погашения кредита'
    // The source must cover the fee too: 10000.00 from a credit card needs 10780.00.
    return lacksMoney(customer, source.id, addAmounts(transfer.amountFrom, feeOf(source, transfer.amountFrom)))
  }

  const receive = (
    context: { readonly customer: Customer } & Parameters<typeof receiveDocument>[1],
    transfer: OwnTransfer,
  ) => {
    const { customer } = context
    const pair = pairOf(customer, transfer)
    const fault = faultOf(customer, transfer)
    // A missing pair already gives a fault; testing it again lets the compiler treat pair as
    // present below.
    if (fault || !pair) return refusal(fault ?? '')
    const { source, target, rate } = pair
    const fee = feeOf(source, transfer.amountFrom)
    // If the client showed another fee than the bank reckons, say 0 instead of 780.00, the
    // commission in the details is marked as changed.
    const seen = transfer.commission?.amount
    const total = addAmounts(transfer.amountFrom, fee)
    const isConversion = source.currencyIsoCode !== target.currencyIsoCode
    const details = {
      type: DocType.account,
      docType: DocType.account,
      amount: addAmounts(transfer.amountFrom),
      fromNumber: source.number,
      fromType: typeOf(source),
      fromCurrencyIsoCode: source.currencyIsoCode,
      toNumber: target.number,
      toType: typeOf(target),
      toCurrencyIsoCode: target.currencyIsoCode,
      commission: {
        ...commissionOf(source, fee),
        ...(seen !== undefined && compareAmounts(seen, fee) !== 0 && { changed: true }),
      },
      commissionAmount: fee,
      ...(isConversion && { toSum: addAmounts(transfer.amountTo), ...(rate && shownRate(source, rate)) }),
      ...(transfer.repaymentCredit && { creditId: transfer.repaymentCredit }),
      ...(transfer.description && { description: transfer.description }),
    }
    // Details go into both the model and the operation, which differ in how they name the two
    // products: from and to in one, fromId and toId in the other.
    return receiveDocument(bank, context, {
      docType: DocType.account,
      model: { ...details, from: source.id, to: target.id },
      operation: { ...details, fromId: source.id, toId: target.id },
      // Both callbacks work on the balances of the moment they are called, so money spent since
      // the first check is noticed here. On execution the source loses the amount with the fee and
      // the target gains amountTo: -10780.00 and +10000.00 for the credit card above.
      refusal: () => lacksMoney(customer, source.id, total),
      execute: () =>
        changeRests(bank, customer, {
          [source.id]: subtractAmounts(0, total),
          [target.id]: addAmounts(transfer.amountTo),
        }),
    })
  }

  const routes = new Hono<StandEnv>()
  // Only tells the fee and moves nothing. Both products must exist, though the fee depends on the
  // source alone.
  routes.post('/v1/transfers/account/commission', async context => {
    const transfer = await context.req.json<OwnTransfer>()
    const pair = pairOf(context.get('customer'), transfer)
    if (!pair) return context.json(refusal('Счёт или карта не найдены'))
    const { source } = pair
    return context.json({ result: true, ...commissionOf(source, feeOf(source, transfer.amountFrom)) })
  })
  routes.post('/v1/transfers/account', async context =>
    context.json(
      receive({ session: context.get('session'), customer: context.get('customer') }, await context.req.json()),
    ),
  )
  return routes
}
