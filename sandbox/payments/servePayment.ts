import type { Context } from 'hono'
import * as v from 'valibot'
import { type Amount, compareAmounts, roundAmount, subtractAmounts } from '@/core/money'
import type { PeriodInfo, TransferCommission } from '@/documents/documentRecords'
import type { DocType } from '@/documents/documentTypes'
import type { SandboxEnv } from '../auth/sessions'
import type { Bank } from '../bank'
import { readBody, type Schema, sumOrZero } from '../body'
import type { Customer } from '../customer'
import type { DocumentOrder } from '../documents/documents'
import { printedSum } from '../documents/pdf'
import { receiveDocument, senderOf } from '../documents/receiveDocument'
import { lacksMoney, type NewOperation } from '../history/ledger'
import { periodOf, scheduleFields } from '../history/schedules/period'
import { isNameTaken, planOf, plansOf } from '../history/schedules/plans'
import { findWallet, restOf, sourceFields, targetFields, type Wallet } from '../products/balances'
import { isUsable } from '../products/products'
import type { Routes } from '../subject'

export interface PaymentFee {
  /** In the payer's currency. */
  readonly amount: Amount
  /** Undefined if no product of the customer pays it, as for a card of another bank. */
  readonly payer?: Wallet | undefined
  /** Used only without a payer. Roubles by default. */
  readonly currencyIsoCode?: string
}

export interface Payment
  extends Pick<DocumentOrder, 'steps' | 'warnings' | 'refusal' | 'execute' | 'codeType' | 'declinedFor' | 'announced'> {
  /** The customer's product that is debited. Absent if the money comes from outside. */
  readonly source?: Wallet
  /** The customer's product that is credited, by the `toSum` of the details if they have one. */
  readonly target?: Wallet
  /** In the source's currency, without the fee. */
  readonly amount: Amount
  /** What else the confirmation and the history show of it. */
  readonly details?: NewOperation
}

interface PaymentKind<Body extends Question, Question> {
  readonly path: string
  readonly docType: DocType
  readonly body: Schema<Body>
  /** Without it the payment is free. */
  readonly fee?: {
    /** Only the fields on which the fee depends, because the client asks while the form is half filled. */
    readonly body: Schema<Question>
    /** Called when the client asks for the fee, and again for the document. */
    of(question: Question, customer: Customer): PaymentFee
  }
  /** Called when the document comes. Returns what it orders, or refuses it. The money is checked afterwards. */
  payment(body: Body, customer: Customer): Payment
}

const noFee: PaymentFee = { amount: 0 }

export function commissionOf({ amount, payer, currencyIsoCode = 'RUR' }: PaymentFee): TransferCommission {
  const fee = roundAmount(amount, 2)
  return {
    ...(compareAmounts(fee, 0) > 0 ? { minAmount: fee, maxAmount: fee } : { amount: 0 }),
    currencyIsoCode: payer?.currencyIsoCode ?? currencyIsoCode,
  }
}

const feeFields = (fee: PaymentFee) => ({
  commission: commissionOf(fee),
  ...(fee.payer && { commissionAmount: roundAmount(fee.amount, 2) }),
})

interface PricedPayment extends Payment {
  readonly docType: DocType
  readonly fee?: PaymentFee | undefined
  /** The fee if the payment had this sum, which the customer may give to a plan later. */
  readonly feeFor?: ((amount: string) => PaymentFee) | undefined
  /** The fee that the customer was shown. */
  readonly seenFee?: Amount | null | undefined
  /** With a period nothing is paid now: the document becomes a plan. */
  readonly period?: PeriodInfo | undefined
  /** Called instead of `execute` when the document becomes a plan. */
  readonly onPlanned?: () => void
}

/** A deposit may have a sum that stays on it until its end. */
function minimumFault(source: Wallet | undefined, amount: Amount): string | undefined {
  if (source?.walletType !== 'deposit') return undefined
  const { minDepBalance, currencyIsoCode } = source
  const isKept = compareAmounts(subtractAmounts(restOf(source), amount), minDepBalance) >= 0
  return isKept ? undefined : `На вкладе должно остаться не меньше ${printedSum(minDepBalance, currencyIsoCode)}`
}

/** The answer to a payment. Call it where `servePayment` does not fit, such as at the end of a provider's form. */
export function receivePayment(context: Context<SandboxEnv>, bank: Bank, payment: PricedPayment): object {
  const {
    docType,
    source,
    target,
    amount,
    details,
    seenFee,
    period,
    onPlanned,
    fee = { amount: 0, payer: source },
    feeFor,
    ...order
  } = payment
  const { payer } = fee
  const customer = context.get('customer')
  const isChanged = seenFee !== undefined && seenFee !== null && compareAmounts(seenFee, fee.amount) !== 0
  const operation = {
    type: docType,
    docType,
    amount: roundAmount(amount, 2),
    // Where one side is no product of this customer, the sum is in the currency of the other.
    fromCurrencyIsoCode: target?.currencyIsoCode,
    toCurrencyIsoCode: source?.currencyIsoCode,
    ...(source && sourceFields(source)),
    ...(target && targetFields(target)),
    ...feeFields(fee),
    ...(isChanged && { commission: { ...commissionOf(fee), changed: true } }),
    ...(payer && payer.id !== source?.id && { chargesFromId: payer.id }),
    ...details,
  }
  const { fromId: from, toId: to, ...shown } = operation
  const isClosed = (wallet: Wallet | undefined) => wallet && !isUsable(findWallet(bank, customer, wallet.id) ?? {})
  if (period) {
    const { paymentName } = period
    return receiveDocument(bank, senderOf(context), {
      ...order,
      docType,
      model: { ...shown, from, to, paymentName, doPeriodically: true, periodInfo: period },
      refusal: () =>
        isNameTaken(bank, customer, paymentName) ? 'Платеж с таким названием уже есть' : order.refusal?.(),
      execute(document) {
        const feeOf = feeFor && ((sum: Amount = amount) => feeFields(feeFor(String(sum))))
        plansOf(bank, customer).set(document.id, planOf({ ...operation, id: document.id, feeOf }, period))
        onPlanned?.()
      },
    })
  }
  return receiveDocument(bank, senderOf(context), {
    ...order,
    docType,
    model: { ...shown, from, to },
    operation,
    refusal() {
      if ([source, target, payer].some(isClosed)) return 'Счет или карта закрыты для операций'
      if (lacksMoney(bank, customer, [operation])) return 'Недостаточно средств для перевода'
      return minimumFault(findWallet(bank, customer, source?.id), amount) ?? order.refusal?.()
    },
  })
}

const withSeenFee = v.object({ commission: v.nullish(v.object({ amount: v.nullish(sumOrZero) })) })

/**
 * Serves a payment's path and "/commission" below it. The money is checked when the document comes and again when
 * it is carried out; then it is debited, credited, recorded and announced.
 */
export function servePayment<Body extends Question, Question = unknown>(
  routes: Routes,
  bank: Bank,
  { path, docType, fee, ...kind }: PaymentKind<Body, Question>,
) {
  routes.post(`${path}/commission`, async context => {
    if (!fee) await readBody(context, v.object({}))
    const due = fee?.of(await readBody(context, fee.body), context.get('customer')) ?? noFee
    return context.json({ result: true, ...commissionOf(due) })
  })
  routes.post(path, async context => {
    const customer = context.get('customer')
    const body = await readBody(context, kind.body)
    const seenFee = (await readBody(context, withSeenFee)).commission?.amount
    const period = periodOf(await readBody(context, scheduleFields))
    const feeFor = fee && ((amount: string) => fee.of({ ...body, amount }, customer))
    const payment = { ...kind.payment(body, customer), docType, fee: fee?.of(body, customer), feeFor, seenFee, period }
    return context.json(receivePayment(context, bank, payment))
  })
}
