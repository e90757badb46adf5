import { type Amount, addAmounts, divideAmount, isZero, roundAmount } from '@/core/money'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { OperationDocument } from '@/documents/operationRecords'
import { date } from '@/i18n/dates/format'
import type { AccountRecord, CardRecord, DepositRecord } from '@/products/productRecords'
import type { AppliedPeriod } from './analyticsFilter'
import type { AnalyticsFilters, AnalyticsOperations } from './analyticsSlice'

/** One of the bank's categories of card payments and of income. */
export interface AnalyticsCategory {
  readonly name: string
  readonly color: string
  /** Spending is found by the merchants' codes (`mcc`), income by the payers' names (`merchant`). */
  readonly isCost: boolean
  readonly mcc?: readonly { readonly code: string }[]
  readonly merchant?: readonly { readonly filter: string }[]
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly ANALYTICS_CATEGORY: readonly AnalyticsCategory[]
  }
}

/** One category with its operations. */
export interface AnalyticsStatistic {
  readonly label: string
  readonly value: number
  /** The part of `value` that belongs to the month of the filter. */
  readonly valuePeriod: number
  readonly currency: string
  readonly count: number
  /** Absent if any of the operations does not tell its cashback. */
  readonly cashback?: number | undefined
  readonly average: number
  readonly max: number
  readonly color: string
  readonly ids: readonly string[]
}

interface StatisticsInputs {
  readonly analyticsCategorys: readonly AnalyticsCategory[]
  readonly operations: AnalyticsOperations
  readonly filters: AppliedPeriod & Pick<AnalyticsFilters, 'isCost'>
  readonly accounts: readonly AccountRecord[]
  readonly cards: readonly CardRecord[]
  readonly deposits: readonly DepositRecord[]
}

interface Statistics {
  readonly year: number
  readonly month: number
  readonly statistics: readonly AnalyticsStatistic[]
}

type AmountOf = (operation: OperationDocument) => Amount | undefined

const rouble = 'RUR'

const fpsCosts: ReadonlyMap<string | undefined, boolean> = new Map([
  ['FPS_ME2MEPULL_DEBIT', true],
  ['FPS', true],
  ['FPS_QR', true],
  ['FPS_ME2MEPULL_CREDIT', false],
  ['FPS_INCOMING', false],
  ['FPS_INCOMING_B2C', false],
  ['REIMB', false],
])

const isBudgetTransfer = ({ extDocType, type }: OperationDocument) => extDocType === 'TransferRu' && type === 'BUDGET'

/** Whether a payment of the Faster Payments System is spending; undefined for any other operation. */
const fpsCost = (operation: OperationDocument): boolean | undefined =>
  isBudgetTransfer(operation) && operation.fpsPayment ? true : fpsCosts.get(operation.type)

const isFps = (operation: OperationDocument) => fpsCost(operation) !== undefined
const isP2p = ({ extDocType, type }: OperationDocument) => extDocType === 'P2P' || type === 'FRIEND'

/** A purchase abroad has its sum in the currency of the customer's product in `amountProduct`. */
const paidAmount: AmountOf = ({ amountProduct, amount }) => (isZero(amountProduct) ? amount : amountProduct)
const transferredAmount: AmountOf = ({ amount }) => amount
const receivedAmount: AmountOf = ({ toSum }) => toSum

const sum = (amounts: readonly (Amount | undefined)[]) => addAmounts(...amounts)
const rounded = (amount: Amount, scale = 2) => Number(roundAmount(amount, scale))

/** Sorts operations into categories and sums them up. Nothing is computed before a method is called. */
export class OperationsStatistics {
  private readonly ownCards: ReadonlySet<string | undefined>

  constructor(private readonly inputs: StatisticsInputs) {
    this.ownCards = new Set(inputs.cards.filter(({ isForeignBank }) => !isForeignBank).map(({ number }) => number))
  }

  prepareData(): Statistics {
    const { currentYear: year, currentMonth: month } = this.inputs.filters.period
    return { year, month, statistics: this.isReady() ? this.categories() : [] }
  }

  /** The sum of the given categories. Without an argument: of all categories in the month of the filter. */
  getSumOperations(statistics?: readonly AnalyticsStatistic[]): number {
    const values = statistics
      ? statistics.map(({ value }) => value)
      : this.prepareData().statistics.map(({ valuePeriod }) => valuePeriod)
    return Number(sum(values))
  }

  /** Returns a filter for the operations of one category or, without a label, of all categories. */
  customFilter(label: string | undefined, { statistics }: Statistics): (operation: { readonly id: string }) => boolean {
    const named = statistics.find(statistic => statistic.label === label)
    const ids = new Set(label ? named?.ids : statistics.flatMap(statistic => statistic.ids))
    return ({ id }) => ids.has(id)
  }

  private isReady(): boolean {
    const { list, currency } = this.inputs.operations
    const isFetched = list.status === fetchStatuses.FETCHED && list.data.length > 0
    return isFetched && currency.list.length > 0 && currency.filter !== ''
  }

  private isOwnCard(number: string | undefined): boolean {
    return number !== undefined && this.ownCards.has(number)
  }

  private isCounted(operation: OperationDocument): boolean {
    const { isCost } = this.inputs.filters
    const { external, toSum, creditId, fromCurrencyIsoCodeProduct, toCurrencyIsoCode } = operation
    const { filter } = this.inputs.operations.currency
    const ofFps = fpsCost(operation)
    // A credit that the bank pays out is the customer's debt and not their income.
    if (external && creditId && !isCost) return false
    if (external ? isZero(toSum) !== isCost : ofFps !== undefined && ofFps !== isCost) return false
    if (ofFps !== undefined) return filter === rouble
    if (fromCurrencyIsoCodeProduct) return fromCurrencyIsoCodeProduct === filter
    return !toCurrencyIsoCode || toCurrencyIsoCode === filter
  }

  /** Whether it is a payment through the client that did not just move money between the customer's products. */
  private isInternal(operation: OperationDocument): boolean {
    const { external, isInvoice, isPeriodicChange, isUtilityBill, extDocType, type } = operation
    if (external || isPeriodicChange || isUtilityBill) return false
    if (isInvoice && !isBudgetTransfer(operation)) return false
    if (extDocType === 'TransferCardAccount' || type === 'EARLYPAYMENT' || type === 'CREDITPAYMENT') return false
    return !isP2p(operation) || this.isOwnCard(operation.fromNumber) || this.isOwnCard(operation.toNumber)
  }

  /** Whether it belongs to the online category: money that left the customer, or came in if income is shown. */
  private isOnline(operation: OperationDocument): boolean {
    const fromOwn = this.isOwnCard(operation.fromNumber)
    const toOwn = this.isOwnCard(operation.toNumber)
    if (this.inputs.filters.isCost) return !isFps(operation) && (!isP2p(operation) || (fromOwn && !toOwn))
    return isP2p(operation) && !fromOwn && toOwn
  }

  private categories(): readonly AnalyticsStatistic[] {
    const { analyticsCategorys, operations, filters } = this.inputs
    const { isCost } = filters
    const counted = operations.list.data.filter(operation => operation && this.isCounted(operation))
    const internal = counted.filter(operation => this.isInternal(operation))
    const external = counted.filter(operation => operation.external)

    const sorted = analyticsCategorys
      .filter(category => category.isCost === isCost)
      .map(({ name, color, mcc = [], merchant = [] }) => {
        const codes = new Set(mcc.map(({ code }) => code))
        const names = new Set(merchant.map(({ filter }) => filter))
        const belongs = (operation: OperationDocument) =>
          isCost ? codes.has(operation.mcc ?? '') : names.has(operation.merchantName ?? '')
        return { name, color, found: external.filter(belongs) }
      })
    const taken = new Set(sorted.flatMap(({ found }) => found))
    const others = external.filter(operation => !taken.has(operation))
    const externalAmount = isCost ? paidAmount : receivedAmount
    return [
      ...this.statistic('СБП', '#3242a8', internal.filter(isFps), transferredAmount),
      ...this.statistic(
        'Тарвикбанк Онлайн',
        '#0F23E1',
        internal.filter(operation => this.isOnline(operation)),
        isCost ? paidAmount : transferredAmount,
      ),
      ...sorted.flatMap(({ name, color, found }) => this.statistic(name, color, found, externalAmount)),
      ...this.statistic('Прочее', '#6B73C9', others, externalAmount),
    ]
  }

  private isOfMonth({ date: moment }: OperationDocument): boolean {
    const { currentYear, currentMonth } = this.inputs.filters.period
    return !currentYear || !currentMonth || date(moment, 'YYYY-M') === `${currentYear}-${currentMonth}`
  }

  private statistic(
    label: string,
    color: string,
    operations: readonly OperationDocument[],
    amountOf: AmountOf,
  ): readonly AnalyticsStatistic[] {
    if (operations.length === 0) return []
    const total = sum(operations.map(amountOf))
    const cashbacks = operations.map(({ cashbackAmount }) => cashbackAmount)
    return [
      {
        label,
        color,
        value: rounded(total),
        valuePeriod: rounded(sum(operations.filter(operation => this.isOfMonth(operation)).map(amountOf))),
        currency: this.inputs.operations.currency.filter ?? '',
        count: operations.length,
        cashback: cashbacks.some(cashback => cashback === undefined) ? undefined : Number(sum(cashbacks)),
        average: Number(divideAmount(total, operations.length, 0)),
        max: Math.max(0, ...operations.map(operation => rounded(amountOf(operation) ?? 0))),
        ids: operations.map(({ id }) => id),
      },
    ]
  }
}
