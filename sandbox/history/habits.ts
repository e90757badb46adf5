/*
 * Describes the demo customer's money life as data: regular and random operations, the salary, and
 * the transfers between card and current account. Small builders fill in the fields that
 * purchases, services and phone transfers have in common, and the lists add timing and sums.
 * Nothing here books an operation or picks a date; each entry is a pattern from which many
 * operations can be made. In the builders and entries later spreads win over earlier ones, so the
 * order of fields matters wherever a habit starts from another one.
 */
import type { OperationDocument } from '@/documents/operationRecords'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import { demoProducts, from, to } from '../products/demoProducts'
import { employer } from './analyticsCategories'

/** What the demo customer does, how often, and for how much. */
export interface Habit {
  /** It happens every `days` days, the last time `last` days ago. */
  readonly every?: readonly [days: number, last: number]
  /** Or it happens at random, on this percentage of days. */
  readonly chance?: number
  /** In roubles. Sums with shops and other people have kopecks, all others are multiples of ten. */
  readonly sum: readonly [lowest: number, highest: number]
  /**
   * Shared by all occurrences of the habit, so no date belongs here. Amounts appear only where a
   * second currency or a dollar price is involved.
   */
  readonly fields: Partial<OperationDocument>
  /** The part of the sum that the bank returns as cashback. */
  readonly cashback?: string
  /** Fields that differ in the newest operation. */
  readonly newest?: Partial<OperationDocument>
}

const { salaryCard, creditCard, currentAccount, dollarAccount, deposit, credit } = demoProducts

/**
 * A random purchase, by default with the salary card. The merchant code decides the spending
 * category: 5411 falls under "Супермаркеты" in analyticsCategories.ts, while 7832 has no category
 * there. Callers add cashback by spreading the result into a new object.
 */
const purchase = (
  [merchantName, operationIcon, mcc]: readonly [name: string, icon: string, mcc: string],
  chance: number,
  sum: Habit['sum'],
  card: typeof salaryCard | typeof creditCard = salaryCard,
): Habit => ({
  chance,
  sum,
  fields: { type: 'EXTERNAL', external: true, merchantName, operationIcon, mcc, ...from(card) },
})

/**
 * Takes just the fields of a purchase; its chance of 0 is dropped, since these payments come at
 * fixed intervals. The dollar account must be spread after them to replace the salary card. Here
 * `sum` holds dollars: a price of 46.5 gives the range [46.5, 46.5] and amountProduct "46.50".
 */
const inDollars = (shop: Parameters<typeof purchase>[0], every: Habit['every'], price: number): Habit => ({
  every,
  sum: [price, price],
  fields: {
    ...purchase(shop, 0, [price, price]).fields,
    ...from(dollarAccount),
    amountProduct: price.toFixed(2),
    fromCurrencyIsoCodeProduct: 'USD',
    fromCurrencyIsoCode: 'USD',
    toCurrencyIsoCode: 'USD',
  },
})

/**
 * Added to transfers, service payments and the loan payment, which name their payer; shop
 * purchases do without it.
 */
const payer = { fromClient: 'Смирнова Анна Сергеевна', fromBranchName: 'Отделение «Центральное»' } as const

/**
 * A transfer from the salary card to a phone number. It holds fields only, so each habit that uses
 * it brings its own timing and sum.
 */
const byPhone = (receiverName: string, phoneNumber: string) =>
  ({ type: 'PHONE', receiverName, phoneNumber, ...payer, ...from(salaryCard) }) as const
/**
 * Used by two habits, one declined by the bank and one that happens at random, so both show the
 * same receiver.
 */
const friend = byPhone('Пётр Ильич О.', '79001234217')

/**
 * Writes one amount in two places, which must agree: fee('180.00') sets both commission.amount and
 * commissionAmount. The currency is fixed to roubles. formStatement.ts makes the fee a separate
 * row by setting commissionAmount to 0 and comparing.
 */
export const fee = (amount: string) => ({ commission: { amount, currencyIsoCode: 'RUR' }, commissionAmount: amount })

/**
 * A regular service payment from the current account. serviceName repeats the receiver's name
 * because its presence makes a statement say "Оплата" and not "Перевод". The value of a field with
 * the id "phone" is shown formatted; for other fields the label equals the value.
 */
const service = (
  [receiverName, operationIcon, field, value]: readonly [name: string, icon: string, field: string, value: string],
  every: Habit['every'],
  sum: Habit['sum'],
  [serviceId, fieldId]: readonly [string, string],
): Habit => ({
  every,
  sum,
  fields: {
    type: 'SERVICE',
    serviceId,
    receiverName,
    serviceName: receiverName,
    operationIcon,
    fieldValues: [
      { id: fieldId, name: field, value, valueLabel: fieldId === 'phone' ? formatPhoneFromServer(value) : value },
    ],
    ...payer,
    ...from(currentAccount),
  },
})

/**
 * The pair [30, 1] means 1, 31, 61 days ago and so on. Equal bounds fix the sum at 6720.33. The
 * list below adds that the newest payment is still in progress.
 */
const housing = service(
  ['Квартплата', 'utilities', 'Лицевой счет', '7001448215'],
  [30, 1],
  [6_720.33, 6_720.33],
  ['4103', 'account'],
)

/**
 * The complete fields of a transfer to another person by account number. One habit takes them as
 * they are and adds a fee and a schedule; another overrides receiver, both account fields and
 * description but keeps the bank, so a change of the bank's fields here shows in both.
 */
export const mother = {
  type: 'PRIVATE',
  receiverName: 'Смирнова Ольга Николаевна',
  toAccount: '40817810000000007731',
  toNumber: '40817810000000007731',
  toType: 'account',
  toBranchName: 'Озёрный банк',
  toBranchNameNew: 'Озёрный банк',
  toBranchBic: '040000901',
  description: 'Маме',
  ...payer,
  ...from(currentAccount),
} as const

/** On one day the first habit of the list happens last. */
export const habits: readonly Habit[] = [
  { every: [30, 0], sum: [15_000, 15_000], fields: { type: 'ACCOUNT', ...from(salaryCard), ...to(deposit) } },
  purchase(['Продукты у дома', 'groceries', '5411'], 60, [240, 2_400]),
  { ...purchase(['Кофейня «Зерно»', 'cafe', '5814'], 45, [180, 650]), cashback: '0.03' },
  purchase(['Городской транспорт', 'transport', '4111'], 50, [62, 62]),
  { ...purchase(['Столовая на Садовой', 'cafe', '5812'], 45, [320, 560]), cashback: '0.03' },
  purchase(['Гастроном на Лесной', 'groceries', '5411'], 18, [1_200, 5_600]),
  purchase(['Такси «Мята»', 'transport', '4121'], 12, [250, 900]),
  purchase(['АЗС «Северная»', 'fuel', '5541'], 8, [1_500, 3_200]),
  purchase(['Аптека «Ромашка»', 'health', '5912'], 8, [180, 1_900]),
  purchase(['Магазин одежды «Лён»', 'clothes', '5651'], 4, [1_200, 9_000]),
  purchase(['Кинотеатр «Заря»', 'leisure', '7832'], 5, [700, 1_800]),
  purchase(['Строительный рынок', 'home', '5211'], 3, [1_800, 9_500], creditCard),
  {
    every: [30, 1],
    sum: [3_000, 3_000],
    fields: {
      type: 'EXTERNAL',
      external: true,
      payerOrReceiver: 'Пётр Ильич О.',
      description: 'За билеты, спасибо!',
      operationIcon: 'income',
      ...to(salaryCard),
    },
  },
  { ...housing, newest: { status: 'inprogress' } },
  service(['Мобильная связь', 'mobile', 'Номер телефона', '79005554217'], [30, 1], [500, 500], ['4102', 'phone']),
  {
    every: [180, 2],
    sum: [18_000, 18_000],
    fields: {
      ...mother,
      receiverName: 'Орлова Вера Павловна',
      toAccount: '40817810000000007748',
      toNumber: '40817810000000007748',
      description: 'Ремонт кухни',
      ...fee('180.00'),
    },
    newest: { status: 'inprogress', actions: { canSign: true } },
  },
  {
    every: [60, 2],
    sum: [2_500, 2_500],
    fields: {
      ...friend,
      status: 'declined',
      noteFromBank: 'Карта получателя закрыта. Деньги остались на вашей карте.',
    },
  },
  { chance: 9, sum: [200, 1_500], fields: { ...friend, description: 'За обед' } },
  {
    chance: 5,
    sum: [500, 4_000],
    fields: byPhone('Мария Андреевна К.', '79005550142'),
  },
  service(['Домашний интернет', 'internet', 'Номер договора', '55-018342'], [30, 8], [650, 650], ['4101', 'contract']),
  {
    every: [30, 10],
    sum: [13_860, 13_860],
    fields: {
      type: 'ACCOUNT',
      toSum: '150.00',
      fromRate: '92.40',
      toRate: '1',
      toCurrencyIsoCode: 'USD',
      ...from(currentAccount),
      ...to(dollarAccount),
    },
  },
  {
    every: [45, 13],
    sum: [7_762, 7_762],
    fields: {
      type: 'EXTERNAL',
      external: true,
      merchantName: 'Hotel Aurora',
      operationIcon: 'travel',
      mcc: '7011',
      amount: '84.00',
      amountProduct: '7762.00',
      fromCurrencyIsoCodeProduct: 'RUR',
      fromCurrencyIsoCode: 'USD',
      toCurrencyIsoCode: 'USD',
      ...from(salaryCard),
    },
  },
  inDollars(['Lantern Cinema Online', 'leisure', '7832'], [15, 6], 9.99),
  inDollars(['Northwind Outfitters', 'clothes', '5651'], [30, 12], 46.5),
  {
    every: [30, 14],
    sum: [5_000, 12_000],
    fields: { type: 'ACCOUNT', ...from(currentAccount), ...to(creditCard) },
  },
  {
    every: [30, 18],
    sum: [14_380, 14_380],
    fields: {
      type: 'CREDITPAYMENT',
      creditId: credit.id,
      contractNumber: 'КП-5120/24',
      toNumber: credit.number,
      ...payer,
      ...from(currentAccount),
    },
  },
  {
    every: [30, 20],
    sum: [412, 412],
    fields: {
      type: 'EXTERNAL',
      external: true,
      payerOrReceiver: 'Тарвикбанк',
      description: 'Кешбэк за прошлый месяц',
      operationIcon: 'tarvikbank',
      ...to(salaryCard),
    },
  },
  {
    every: [30, 22],
    sum: [10_000, 10_000],
    fields: { ...mother, doPeriodically: true, periodDocId: '800001', paymentName: 'Маме', ...fee('100.00') },
  },
]

/** The two parts of the salary. On these days the money left on the card goes to the current account. */
export const paydays: readonly Habit[] = [96_400, 58_600].map((sum, index) => ({
  every: [30, index ? 18 : 3],
  sum: [sum, sum],
  fields: {
    type: 'EXTERNAL',
    external: true,
    payerOrReceiver: employer,
    merchantName: employer,
    description: index ? 'Аванс' : 'Заработная плата',
    operationIcon: 'income',
    ...to(salaryCard),
  },
}))

/**
 * Has no sum, since the amount left on the card isn't known here; whoever uses it must add one,
 * and a date.
 */
export const cardToCurrentAccount: Partial<OperationDocument> = {
  type: 'ACCOUNT',
  ...from(salaryCard),
  ...to(currentAccount),
}
/**
 * The same transfer with the two sides swapped, again without a sum.
 */
export const currentAccountToCard: Partial<OperationDocument> = {
  type: 'ACCOUNT',
  ...from(currentAccount),
  ...to(salaryCard),
}
