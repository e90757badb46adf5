import { type Amount, addAmounts, divideAmount, isZero, roundAmount } from '@/core/money'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { OperationDocument } from '@/documents/operationRecords'
import { date } from '@/i18n/dates/format'
import type { AccountRecord, CardRecord, DepositRecord } from '@/products/productRecords'
import type { AnalyticsFilters, AnalyticsOperations } from './analyticsSlice'

/** The bank's own sorting of what is paid by card, and of what comes in. */
export interface AnalyticsCategory {
  readonly name: string
  readonly color: string
  /** Spending, known by the codes of merchants; income by the names of those who pay. */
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
  /** The part of it that belongs to the month of the filter. */
  readonly valuePeriod: number
  readonly currency: string
  readonly count: number
  /** None when it isn't known of every operation. */
  readonly cashback?: number | undefined
  readonly average: number
  readonly max: number
  readonly color: string
  readonly ids: readonly string[]
}

interface StatisticsInputs {
  readonly analyticsCategorys: readonly AnalyticsCategory[]
  readonly operations: AnalyticsOperations
  readonly filters: AnalyticsFilters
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

/** Whether a payment of the Faster Payments System costs; nothing for any other operation. */
const fpsCost = (operation: OperationDocument): boolean | undefined =>
  isBudgetTransfer(operation) && operation.fpsPayment ? true : fpsCosts.get(operation.type)

const isFps = (operation: OperationDocument) => fpsCost(operation) !== undefined
const isP2p = ({ extDocType, type }: OperationDocument) => extDocType === 'P2P' || type === 'FRIEND'

/** Only a purchase abroad has a sum in the currency of the customer's product of its own. */
const paidAmount: AmountOf = ({ amountProduct, amount }) => amountProduct ?? amount
const transferredAmount: AmountOf = ({ amount }) => amount
const receivedAmount: AmountOf = ({ toSum }) => toSum

const sum = (amounts: readonly (Amount | undefined)[]) => addAmounts(...amounts)
const rounded = (amount: Amount, scale = 2) => Number(roundAmount(amount, scale))

/** What operations have cost or brought, sorted by what they were for. Nothing is reckoned before it is asked for. */
export class OperationsStatistics {
  private readonly ownCards: ReadonlySet<string | undefined>

  constructor(private readonly inputs: StatisticsInputs) {
    this.ownCards = new Set(inputs.cards.filter(({ isForeignBank }) => !isForeignBank).map(({ number }) => number))
  }

  prepareData(): Statistics {
    const { currentYear: year, currentMonth: month } = this.inputs.filters.period
    return { year, month, statistics: this.isReady() ? this.categories() : [] }
  }

  /** The sum of the given categories; without any that of all of them in the month of the filter. */
  getSumOperations(statistics?: readonly AnalyticsStatistic[]): number {
    const values = statistics
      ? statistics.map(({ value }) => value)
      : this.prepareData().statistics.map(({ valuePeriod }) => valuePeriod)
    return Number(sum(values))
  }

  /** Tells the operations of one category, or of any. */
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
    const { external, toSum, fromCurrencyIsoCodeProduct, toCurrencyIsoCode } = operation
    const { filter } = this.inputs.operations.currency
    const ofFps = fpsCost(operation)
    if (external ? isZero(toSum) !== isCost : ofFps !== undefined && ofFps !== isCost) return false
    if (ofFps !== undefined) return filter === rouble
    if (fromCurrencyIsoCodeProduct) return fromCurrencyIsoCodeProduct === filter
    return !toCurrencyIsoCode || toCurrencyIsoCode === filter
  }

  /** Payments through the client. Money that only moved between the customer's products isn't among them. */
  private isInternal(operation: OperationDocument): boolean {
    const { external, isInvoice, isPeriodicChange, isUtilityBill, doPeriodically, extDocType, type } = operation
    if (external || isPeriodicChange || isUtilityBill || doPeriodically) return false
    if (isInvoice && !isBudgetTransfer(operation)) return false
    if (extDocType === 'TransferCardAccount' || type === 'EARLYPAYMENT' || type === 'CREDITPAYMENT') return false
    return !isP2p(operation) || this.isOwnCard(operation.fromNumber) || this.isOwnCard(operation.toNumber)
  }

  /** Whether it went out, in the view of spending, or came in. A transfer between the customer's cards did neither. */
  private isOnline(operation: OperationDocument): boolean {
    const [fromOwn, toOwn] = [this.isOwnCard(operation.fromNumber), this.isOwnCard(operation.toNumber)]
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
        const [codes, names] = [new Set(mcc.map(({ code }) => code)), new Set(merchant.map(({ filter }) => filter))]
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
    return !currentYear || !currentMonth || date(moment ?? '', 'YYYY-M') === `${currentYear}-${currentMonth}`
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
