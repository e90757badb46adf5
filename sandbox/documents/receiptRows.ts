/*
 * Turns an operation into the ordered rows of its receipt. `receiptRows` sets the order and takes
 * groups of rows from helpers for the other side, the filled fields, the budget numbers, the sums
 * and the repetition. The helpers mostly name every row they know and leave the value undefined or
 * empty where the operation lacks it; drawing the PDF skips such rows, so nothing is filtered
 * here. The functions only read the operation and share no changing state.
 */
import { compareAmounts, isZero } from '@/core/money'
import type { PeriodInfo } from '@/documents/documentRecords'
import type { OperationDocument } from '@/documents/operationRecords'
import { distinctType, paymentTypeKeys } from '@/documents/paymentTypeKeys'
import { serverDate } from '@/i18n/dates/format'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { phone } from '@/i18n/numbers/phones'
import texts from '@/i18n/texts/all'
import { shownTime } from '../bankTime'
import { type Customer, fullNameOf } from '../customer'
import { findFpsBank } from '../fps/banks'
import { innOf } from '../transfers/recipients'
import { type PrintedRow, printedSum, printedTime } from './pdf'

/**
 * The form of a request uses these texts too. There a status without a text loses its row, while a
 * receipt falls back to the raw status.
 */
export const statuses: Readonly<Record<string, string>> = {
  accepted: 'Принято',
  inprogress: 'В обработке',
  planned: 'Запланировано',
  processed: 'Исполнено',
  processed_hold: 'Исполнено, сумма заблокирована',
  declined: 'Отклонено',
  declinedByClient: 'Отказ клиента',
  waiting_for_user_accept: 'Ожидает вашего согласия',
  wait_for_confirm_contract: 'Ожидает подписи договора',
  recalled: 'Отозвано',
  returned: 'Возвращено',
}

/** `reason` says why the customer sends money back. */
type Operation = Partial<OperationDocument> & { readonly reason?: string }

/**
 * A missing or unknown type finds no text here, and its row is then left out. The same holds for
 * `afterRepayment`.
 */
const repaymentTypes: Readonly<Record<string, string>> = {
  PARTLY: 'Частичное досрочное погашение',
  FULL: 'Полное досрочное погашение',
}

/** What becomes of the payments after a part of the debt is repaid. */
const afterRepayment: Readonly<Record<string, string>> = {
  REDUCEPAYMENT: 'Платеж становится меньше, срок прежний',
  REDUCETIME: 'Срок становится меньше, платеж прежний',
}

/**
 * The string keys let `nameOf` look up whatever type an operation carries, while the values are
 * still checked to be keys of `texts`.
 */
const names: Readonly<Record<string, keyof typeof texts>> = paymentTypeKeys

function nameOf(operation: Operation): string | undefined {
  // A type without a key gives undefined, so the receipt loses the row "Операция" instead of
  // failing.
  const key = names[distinctType(operation.type, operation) ?? '']
  return key && texts[key]
}

/**
 * Formatters for the field types whose label may be a raw value. A "money" field with "30000"
 * prints as "30 000,00 ₽". Other types, and a formatter that returns undefined, fall back to the
 * field's label.
 */
const printedValues: Readonly<Record<string, (value: string) => string | undefined>> = {
  date: serverDate,
  // A filled field is printed without a currency of its own, so `printedSum` takes roubles.
  money: value => printedSum(value),
}

/**
 * `fieldValues` counts only when there are no `filledFields`. A field without a label prints
 * nothing even if it has a value, which keeps a password off the paper. Tabs in a label become
 * line breaks within the cell.
 */
const filledRows = ({ filledFields, fieldValues }: Operation): readonly PrintedRow[] =>
  (filledFields ?? fieldValues ?? []).map(({ name, type = '', value, valueLabel }) => [
    name,
    valueLabel && (printedValues[type]?.(value ?? '') ?? valueLabel.replaceAll('\t', '\n')),
  ])

/** What a payment to the state is known by, with the numbers that the fields have in a payment order. */
const budgetRows = (operation: Operation): readonly PrintedRow[] => [
  ['УИН', operation.uip],
  ['УПНО', operation.gisUip],
  ['Статус плательщика (101)', operation.taxStatus],
  ['КБК (104)', operation.taxCBC],
  ['ОКТМО (105)', operation.taxOKATO],
  ['Основание платежа (106)', operation.taxReason],
  [
    'Налоговый период (107)',
    [operation.taxPeriodParam1, operation.taxPeriodParam2, operation.taxPeriodParam3].filter(Boolean).join('.'),
  ],
  ['Номер документа (108)', operation.taxDocNum],
  ['Дата документа (109)', operation.taxDocDate],
  ['Нормативный акт', operation.legalAct],
]

/** The person or the shop on the other side, with all that names them. */
function partyRows(operation: Operation): readonly PrintedRow[] {
  const { type, toId, fromId, fromName, fromPhoneNumber, phoneNumber } = operation
  // Money that reaches a product without leaving one. With both ids set, the operation is not
  // income and the other side is named as the receiver.
  const isIncome = Boolean(toId && !fromId)
  const bankOf = (id: string | undefined) => (id ? findFpsBank(id)?.name : undefined)
  // The first field that is neither null nor undefined wins, from the merchant down to the general
  // `payerOrReceiver`. An empty string stops the search too, and the row is then left out.
  const name =
    operation.merchantName ??
    operation.receiverName ??
    operation.recipientName ??
    operation.toName ??
    operation.payerOrReceiver
  // Either field may hold the id of the sender's bank. An id that `findFpsBank` doesn't know gives
  // undefined, so the row can still fall back to the branch name.
  const senderBank = bankOf(operation.senderBankId ?? operation.bankSenderId)
  // Money that the customer sends back goes to its sender.
  const sender = type === 'FPS_WITHDRAW' ? 'получателя' : 'отправителя'
  // `fromBranchName` stands for the sender's bank only on income, which has no `fromId`;
  // `receiptRows` prints it as the customer's own branch only with a `fromId`, so it never appears
  // twice. An alias of type "1" is formatted as a phone number. A bank code of digits alone is
  // labelled "БИК", and one such as "TESTDEFF" is labelled "SWIFT".
  return [
    [type === 'FPS_WITHDRAW' ? 'Получатель' : 'Отправитель', fromName],
    ['Организация', operation.fromLegalName],
    [`Телефон ${sender}`, fromPhoneNumber && phone(fromPhoneNumber)],
    [`Банк ${sender}`, senderBank ?? (isIncome ? operation.fromBranchName : undefined)],
    [isIncome ? 'Отправитель' : 'Получатель', name],
    ['Юридическое лицо или ИП', operation.toLegalName],
    ['Телефон', phoneNumber && phone(phoneNumber)],
    ['Псевдоним', operation.aliasTypeId === '1' ? phone(operation.alias) : operation.alias],
    ['Куда', operation.toNumber ?? operation.toAccount],
    ['ИНН получателя', operation.toInn ?? operation.toLegalInn],
    ['КПП получателя', operation.toKpp],
    ['ОГРН получателя', operation.toOgrn ?? operation.toLegalOgrn],
    ['Банк получателя', operation.toBranchName ?? bankOf(operation.bankRecipientId)],
    [/^\d+$/.test(operation.toBranchBic ?? '') ? 'БИК' : 'SWIFT', operation.toBranchBic],
    ['Корр. счет', operation.toBranchCorAcc],
  ]
}

function sumRows(operation: Operation): readonly PrintedRow[] {
  const { amount, toSum, amountProduct, commission, commissionAmount, cashbackAmount, fromRate, toRate } = operation
  const { fromCurrencyIsoCode: currency, toCurrencyIsoCode: toCurrency } = operation
  // A rate says something only between two currencies, and both of its sides are needed. With
  // `fromRate` 90 in RUR and `toRate` 1 in USD the row reads "90,00 ₽ = 1,00 $".
  const hasRate = fromRate && toRate && currency !== toCurrency
  // A missing fee counts as zero and reads "Не взимается". A fee without a currency is printed in
  // roubles.
  const fee = isZero(commissionAmount ?? 0) ? 'Не взимается' : printedSum(commissionAmount, commission?.currencyIsoCode)
  // For an external operation the row about a zero or missing fee is dropped, so the paper doesn't
  // state that none was taken. Cashback appears only when it is above zero.
  return [
    ['Сумма', printedSum(amount, currency)],
    ['Списано', printedSum(amountProduct, operation.fromCurrencyIsoCodeProduct)],
    ['Зачислено', printedSum(toSum, toCurrency)],
    ['Курс', hasRate ? `${printedSum(fromRate, currency)} = ${printedSum(toRate, toCurrency)}` : undefined],
    ['Комиссия', operation.external && fee === 'Не взимается' ? undefined : fee],
    ['Списание комиссии', operation.chargesFromNumber],
    ['Кешбэк', compareAmounts(cashbackAmount, 0) > 0 ? printedSum(cashbackAmount, currency) : undefined],
  ]
}

const dayOf = (moment: string) => shownTime(moment, DATE_ONLY_FORMAT)

const weekdays = { mo: 'пн', tu: 'вт', we: 'ср', th: 'чт', fr: 'пт', sa: 'сб', su: 'вс' }

function rhythmOf({ periodType, isWorkDays, weekPeriod, monthPeriod, yearPeriod }: PeriodInfo): string | undefined {
  // The pattern decides how much of each date is shown: 5 and 20 January give "05, 20" for a
  // monthly payment and "05.01, 20.01" for a yearly one.
  const days = (list: typeof monthPeriod, pattern: string) => list?.map(day => shownTime(day, pattern)).join(', ')
  // All four texts are built before one is picked, so the lists of the other rhythms may be
  // missing at this point. The optional calls keep that from throwing.
  const rhythms: Readonly<Record<string, string>> = {
    d: isWorkDays ? 'По рабочим дням' : 'Ежедневно',
    w: `Еженедельно: ${weekPeriod?.map(day => weekdays[day]).join(', ')}`,
    m: `Ежемесячно: ${days(monthPeriod, 'DD')}`,
    y: `Ежегодно: ${days(yearPeriod, 'DD.MM')}`,
  }
  // An unknown or missing period type gives undefined, which leaves the row out.
  return rhythms[periodType ?? '']
}

function repetitionRows({ periodInfo, changes, autoPayment }: Operation): readonly PrintedRow[] {
  const { startDate, endDate } = periodInfo ?? {}
  // Only the first entry of `changes` is printed. The fallback to an empty object lets an
  // operation without changes pass through with empty rows.
  const { movedDates, amountDates, deleteDates, deleteAllDates } = changes?.[0] ?? {}
  // Each changed or moved payment takes a line of its own within one cell. `deleteAllDates` wins
  // over a list of single dates. The sums here are given no currency, so they print in roubles.
  return [
    ['Регулярный платеж', periodInfo && rhythmOf(periodInfo)],
    ['Начало платежей', startDate && dayOf(startDate)],
    ['Конец платежей', endDate && dayOf(endDate)],
    ['Новая сумма платежей', printedSum(changes?.[0]?.amount)],
    ['Новая сумма', amountDates?.map(one => `${dayOf(one.date)}: ${printedSum(one.amount)}`).join('\n')],
    ['Перенос', movedDates?.map(one => `${dayOf(one.date)} → ${one.newDate ? dayOf(one.newDate) : ''}`).join('\n')],
    ['Отменены платежи', deleteAllDates ? 'Все' : deleteDates?.map(dayOf).join(', ')],
    ['Сумма автоплатежа', printedSum(autoPayment?.amount)],
    ['Пороговая сумма на счете', printedSum(autoPayment?.autoThresholdAmount)],
    ['Месячный лимит', printedSum(autoPayment?.autoLimit)],
  ]
}

/** All that proves an operation: what its window shows, its receipt prints. */
export const receiptRows = (customer: Customer, operation: Operation): readonly PrintedRow[] => [
  ['Операция', nameOf(operation)],
  ['Название платежа', operation.paymentName],
  ['Дата и время', printedTime(operation.date)],
  ['Клиент', fullNameOf(customer)],
  ['Плательщик', operation.payForOther ? operation.payer : undefined],
  ['ИНН плательщика', operation.payerInn ?? operation.inn ?? innOf(customer)],
  ['Откуда', operation.fromNumber ?? operation.autoPayment?.fromNumber],
  ['Подразделение банка', operation.fromId && operation.fromBranchName],
  ...partyRows(operation),
  ['Услуга', operation.serviceName],
  ...filledRows(operation),
  ...budgetRows(operation),
  ['Кредитный договор', operation.contractNumber],
  ['Вид погашения', repaymentTypes[operation.repaymentType ?? '']],
  ['Дата погашения', operation.repaymentDate && serverDate(operation.repaymentDate)],
  ['После погашения', afterRepayment[operation.afterRepaymentType ?? '']],
  ...sumRows(operation),
  ['Назначение', operation.description?.trim()],
  ['Причина', operation.reason],
  ['Подписка', operation.fpsSubscriptionName],
  ['Категория продавца (MCC)', operation.mcc],
  ['Номер в платежной системе', operation.awId ?? operation.paySystemOperationId],
  ['Номер в другом банке', operation.refBizId],
  ...repetitionRows(operation),
  ['Состояние', statuses[operation.status ?? ''] ?? operation.status],
  ['Сообщение банка', operation.noteFromBank],
]
