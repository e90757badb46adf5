/*
 * Defines what a customer holds and builds the demo set of it. Fragments for currency, rights and
 * card type are spread into the records, so products with equal abilities share one definition.
 * The lists are readonly arrays in fields that can be assigned: a change puts a new list in place
 * of the old. Dates are offsets from now, so a deposit or a payment is equally far off whenever
 * the set is made.
 */
import { dayjs } from '@/i18n/dates/dayjs'
import type { InsuranceContractRecord } from '@/products/insurance/insuranceHelpers'
import type {
  AccountRecord,
  BrokerageAccountRecord,
  CardRecord,
  CreditRecord,
  DepositRecord,
} from '@/products/productRecords'
import { demoProducts } from '../history/demoProducts'

/**
 * The kind is left out of the stored record, since the list that holds it already tells it.
 */
type Stored<Product> = Omit<Product, 'entityType'>

export interface MainProduct {
  readonly productId: string
  /**
   * There is no value for deposits: a deposit chosen as the main product is saved as an account.
   */
  readonly entityType: 'account' | 'card' | 'credit'
}

/** What a customer has at the bank. */
export interface CustomerProducts {
  /**
   * The amount of an account is in rest, while cards and deposits have it in balance.
   */
  accounts: readonly Stored<AccountRecord>[]
  cards: readonly Stored<CardRecord>[]
  deposits: readonly Stored<DepositRecord>[]
  /**
   * Credits hold a debt, not money to spend, so changeRests leaves this list alone.
   */
  credits: readonly Stored<CreditRecord>[]
  brokerageAccounts: readonly Stored<BrokerageAccountRecord>[]
  insuranceContracts: readonly Stored<InsuranceContractRecord>[]
  /** The one that the customer wants to see before all others. */
  main?: MainProduct | undefined
  /** When somebody last asked for the newest figures of a kind. */
  readonly renewedAt: Map<string, Date>
}

/**
 * A function, not a constant, so that each call gives a Map of its own; a shared one would mix the
 * renewal times of different customers.
 */
export const noProducts = (): CustomerProducts => ({
  accounts: [],
  cards: [],
  deposits: [],
  credits: [],
  brokerageAccounts: [],
  insuranceContracts: [],
  renewedAt: new Map(),
})

/**
 * Ids and numbers come from the shared constants, so anything else built on them refers to the
 * same products.
 */
const { salaryCard, creditCard, currentAccount, deposit } = demoProducts

/**
 * The rouble is coded RUR here, as in the fees for opening an account.
 */
const roubles = { currencyIsoCode: 'RUR' }
const dollars = { currencyIsoCode: 'USD' }

/**
 * Rights to send money out. The demo deposit goes without them, so it can be paid into but not
 * drawn on.
 */
const gives = {
  canAccountTransferFrom: true,
  canAccountTransferConvFrom: true,
  canPhoneNumberTransferFrom: true,
  canBeWithdrawSrc: true,
}
/**
 * Rights to receive money, together with the right to become the main product. A record lacking
 * this fragment, such as the blocked card or either credit, can't be chosen as the main one.
 */
const takes = { canAccountTransferTo: true, canAccountTransferConvTo: true, canSetMainProduct: true }
/**
 * Goes to the rouble current account and the salary card; the other demo products do without it.
 */
const paysFees = { canOpenAccountCommission: true }

const mir = { cardTypeName: 'МИР', paymentSystemTypeName: 'МИР' }
const visa = { cardTypeName: 'Visa Classic', paymentSystemTypeName: 'Visa' }
const masterCard = { cardTypeName: 'MasterCard Standard', paymentSystemTypeName: 'MasterCard' }
/**
 * The type id is the same as that of the current account among the types a customer can open.
 */
const current = { typeId: 'current', fullName: 'Текущий счёт', showAsAcc: true }

/** The demo customer's products: those of every day, one that he has hidden, one that he has blocked. */
export function makeProducts(now = new Date()): CustomerProducts {
  // Negative offsets lie in the past: day(-90) is ninety days ago, day(12) is twelve days ahead.
  const day = (fromToday: number) => dayjs(now).add(fromToday, 'day').format('YYYY-MM-DD')
  // Moves the day to the end of its month, as cards run out with the month: a day that falls on 10
  // April becomes 30 April. The zeros are not format tokens and come out as written. This layout
  // differs from that of day, so the two helpers are not interchangeable.
  const expiry = (fromToday: number) => dayjs(now).add(fromToday, 'day').endOf('month').format('DD.MM.YYYY 00:00:00')
  // The empty set is spread first: the lists below replace its own, while its renewedAt remains.
  // Some figures depend on each other and should be changed together. On the credit card,
  // 118940.12 available and 31059.88 owed make up the limit of 150000.00. The deposit opened 287
  // days ago and closes in 78, a term of 365 days. Both credits are repaid from the current
  // account, named by number and by id.
  return {
    ...noProducts(),
    accounts: [
      {
        id: currentAccount.id,
        number: currentAccount.number,
        systemName: 'Текущий счёт',
        accountType: current,
        status: 'OPEN',
        rest: '213266.15',
        createDate: day(-1200),
        ...roubles,
        actions: { ...gives, ...takes, ...paysFees },
      },
      {
        id: 'account-8402',
        number: '40817840000000008402',
        systemName: 'Счёт в долларах',
        accountType: current,
        status: 'OPEN',
        rest: '1250.40',
        createDate: day(-400),
        ...dollars,
        actions: { ...gives, ...takes },
      },
      {
        id: 'account-7718',
        number: '40817810000000007718',
        name: 'На ремонт',
        systemName: 'Накопительный счёт',
        accountType: { typeId: 'savings', fullName: 'Накопительный счёт', showAsAcc: true },
        status: 'OPEN',
        isHidden: true,
        rest: '40000.00',
        createDate: day(-90),
        ...roubles,
        actions: { ...gives, ...takes },
      },
    ],
    cards: [
      {
        id: salaryCard.id,
        number: salaryCard.number,
        systemName: 'МИР',
        cardType: mir,
        status: 'ACTIVE',
        expirationDate: expiry(700),
        isDebet: true,
        isMain: true,
        isWithdrawal: true,
        balance: '52310.00',
        currentCashback: '412.00',
        ...roubles,
        actions: { ...gives, ...takes, ...paysFees },
      },
      {
        id: creditCard.id,
        number: creditCard.number,
        systemName: 'Visa',
        cardType: visa,
        status: 'ACTIVE',
        expirationDate: expiry(400),
        isDebet: false,
        isMain: true,
        balance: '118940.12',
        creditLimit: '150000.00',
        currentDebtAmount: '31059.88',
        minPayAmount: '1553.00',
        ...roubles,
        actions: { ...gives, ...takes },
      },
      {
        id: 'card-3305',
        number: '512800******3305',
        systemName: 'MasterCard',
        cardType: masterCard,
        status: 'BLOCKED',
        expirationDate: expiry(120),
        isDebet: true,
        balance: '15.20',
        ...dollars,
      },
    ],
    deposits: [
      {
        id: deposit.id,
        number: deposit.number,
        systemName: 'Вклад «Копилка»',
        accountType: { typeId: 'deposit', fullName: 'Копилка', isDeposit: true, showAsDep: true },
        status: 'OPEN',
        balance: '300000.00',
        interestRate: '15.2',
        createDate: day(-287),
        closeDate: day(78),
        replenishment: true,
        ...roubles,
        actions: takes,
      },
    ],
    credits: [
      {
        id: 'credit-5120',
        systemName: 'Потребительский кредит',
        contractNumber: 'КП-5120/24',
        loanAccount: '45506810000000005120',
        status: 'UNPAID',
        amount: '400000.00',
        mainDebtAmount: '186420.75',
        interestRate: '17.9',
        contractDate: day(-500),
        issueDate: day(-500),
        endDate: day(595),
        followPayDate: day(12),
        followPayAmount: '14380.00',
        repaymentAccount: currentAccount.number,
        repaymentAccountId: currentAccount.id,
        ...roubles,
      },
      {
        id: 'credit-2044',
        systemName: 'Ипотечный кредит',
        contractNumber: 'ИП-2044/22',
        loanAccount: '45507810000000002044',
        status: 'UNPAID',
        amount: '6200000.00',
        mainDebtAmount: '4815230.18',
        interestRate: '9.4',
        contractDate: day(-1100),
        issueDate: day(-1100),
        endDate: day(5200),
        followPayDate: day(19),
        followPayAmount: '52740.00',
        repaymentAccount: currentAccount.number,
        repaymentAccountId: currentAccount.id,
        ...roubles,
      },
    ],
    brokerageAccounts: [
      {
        id: 'broker-3021',
        number: '30601810000000003021',
        name: 'Инвестиции',
        status: 'OPEN',
        totalAmount: '96450.30',
        currentRest: '12450.30',
        createDate: day(-610),
        ...roubles,
      },
    ],
    insuranceContracts: [{ id: 'insurance-7701', name: 'КАСКО', contractEndDate: day(25) }],
  }
}
