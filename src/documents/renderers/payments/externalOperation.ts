/*
 * Lays out the history rows of an operation that may move money either way, such as a card
 * purchase or incoming money. `ownSum` first settles the direction and passes a corrected copy of
 * the payment to the shared `sum` row. Fee and cashback go through one helper that drops sums of
 * zero or less, and the seller's details go through another that asks for a card on either side.
 */
import { type Amount, compareAmounts, isZero } from '@/core/money'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencyCodes } from '@/i18n/money/currencyList'
import { fetchFpsBanks, fpsBanksSelector } from '@/products/banks/fpsBanks'
import { historyFields } from '../../fields/historyFields'
import { findProductById } from '../../lookups'
import { documentRenderer } from '../documentRenderer'
import { docMoment, type Payment, type PaymentRow, paymentAliases, source, sum, targetProduct } from './blocks'

const { custom, fromName, offer } = historyFields

/**
 * Used when the payment names no currency for a sum.
 */
const rouble = currencyCodes.currISOCodeLegacy

/** The sum of the operation. Incoming money is in `toSum`, in the currency of the credited product. */
const ownSum: PaymentRow = payment => {
  const { amountFrom, toSum, fromCurrencyIsoCode: from, toCurrencyIsoCode: to } = payment
  // Income means no outgoing sum and a defined `toSum`. With `toSum` 84, the target currency USD
  // and no amount, the row shows 84,00 $. An outgoing sum prefers the currency of the source
  // instead.
  const isIncome = isZero(amountFrom) && toSum !== undefined
  return sum({
    ...payment,
    amountFrom: isIncome ? toSum : amountFrom,
    fromCurrencyIsoCode: (isIncome ? to || from : from || to) || rouble,
  })
}

/** The text of a fee or a cashback, if there is one. */
const extraSum = (amount: Amount | undefined, { fromCurrencyIsoCode: from, toCurrencyIsoCode: to }: Payment) =>
  compareAmounts(amount, 0) > 0 && getFormattedAmount(amount, { currencyIso: from || to || rouble })

/** Only operations with a card have a place where it was used. */
const ofCard = <Value>({ fromType, toType }: Payment, value: Value) =>
  fromType === 'card' || toType === 'card' ? value : undefined

/**
 * The row for the credited product needs a `toId` that `findProductById` can resolve. The sum of
 * the product appears when it is not zero and differs from `amountFrom`, so an equal sum is not
 * told twice.
 */
export const externalOperationRenderer = documentRenderer<Payment>({
  aliases: paymentAliases,
  dataProviderConfig: {
    pledgeSymbol: Symbol('externalOperation'),
    providers: { fpsBanks: () => fetchFpsBanks() },
    selectors: { fpsBanks: fpsBanksSelector },
  },
  rows: [
    ({ payerOrReceiver }) => custom(payerOrReceiver, 'history/payerOrReceiver'),
    payment => docMoment(payment, { name: 'transactions/mini/transactionDate' }),
    ownSum,
    payment => custom(extraSum(payment.commissionAmount, payment), 'history/commission'),
    payment =>
      findProductById(payment.toId) &&
      targetProduct(payment, {
        name: payment.toType === 'card' ? 'history/toCardEnrollment' : 'history/toAccountEnrollment',
      }),
    source,
    fromName,
    ({ amountProduct, amountFrom, fromCurrencyIsoCodeProduct: currencyIso = rouble }) =>
      !isZero(amountProduct) &&
      compareAmounts(amountProduct, amountFrom) !== 0 &&
      custom(getFormattedAmount(amountProduct, { currencyIso }), 'history/amountProduct'),
    ({ description }) => custom(description, 'history/message'),
    ({ awId }) => custom(awId, 'history/paySystemOperationId'),
    payment => custom(ofCard(payment, payment.mcc), 'history/mcc'),
    payment => custom(ofCard(payment, payment.merchantId), 'history/custom/information'),
    payment => custom(extraSum(payment.cashbackAmount, payment), 'history/custom/cashback'),
    offer,
  ],
})
