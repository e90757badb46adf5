/*
 * Builds the history rows for a periodic payment, for the changes that a document makes to it and
 * for the state of an automatic payment. The change builders read the first entry of `changes`
 * through one helper, which yields an empty record unless the document is marked as a change. A
 * builder therefore always returns a row, and one without a value is left for `checkItems` to
 * drop.
 */
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { prepareDateString } from '@/i18n/dates/read'
import type { TextKey } from '@/i18n/dictionary'
import { localize, type TextLike } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { getAutoPaymentStatusModifier, getAutoPaymentStatusName } from '../autoPaymentTypes'
import type { PeriodicChange } from '../documentRecords'
import { lineList, makeRow } from '../fields/makeRow'
import type { AutoPayment, OperationDocument } from '../operationRecords'
import type { HistoryItem } from '../rows'
import { PeriodicPaymentInfo } from './PeriodicPaymentInfo'
import { dayOf, type ScheduleFields } from './periodicDocuments'

type Periodic = Partial<
  Pick<
    OperationDocument,
    'changes' | 'isPeriodicChange' | 'fromCurrencyIsoCode' | 'paymentName' | 'periodInfo' | 'payments'
  >
>

/**
 * The default pattern is a full date; the period rows pass shorter ones.
 */
const format = (text: string, pattern: string = DATE_ONLY_FORMAT) => prepareDateString(text).format(pattern)
const listed = (dates: readonly string[], pattern?: string) => dates.map(text => format(text, pattern)).join(', ')

/** The change of a periodic payment that a document asks for; empty for other documents. */
const changeOf = ({ changes, isPeriodicChange }: Periodic): PeriodicChange =>
  (isPeriodicChange ? changes?.[0] : undefined) ?? {}

/**
 * The value doubles as the condition for showing the row, so a builder with nothing to tell only
 * has to pass something falsy.
 */
const changeRow = (label: TextKey, value: ReturnType<typeof lineList>): HistoryItem =>
  makeRow(label, value, Boolean(value))

/** Rows for a periodic payment and for each kind of change that a document makes to it. */
export const periodicChangeFields = {
  // `||` makes an empty label fall back to the default too.
  paymentName: ({ paymentName }: Periodic, label?: TextLike): HistoryItem =>
    makeRow(label || 'history/paymentName', paymentName, paymentName),

  changingAmount(document: Periodic): HistoryItem {
    const { amount, amountDates = [] } = changeOf(document)
    // The currency belongs to the document, as a change has only amounts.
    const sum = (value: typeof amount) =>
      getFormattedAmount(value, { softScale: true, currencyIso: document.fromCurrencyIsoCode })
    // Entries with no amount or 0 are left out of the dates as well as the sum.
    const changed = amountDates.filter(entry => entry.amount)
    // One amount for all payments beats amounts by date. Otherwise the dates share one line and
    // the sum of the last entry follows: 5 on 10.02 and 7 on 10.03 give both dates and 7.
    const lines = amount
      ? [localize('periodicPayment/allPaymentsChangeAmount', sum(amount))]
      : changed.length > 0
        ? [
            localize('periodicPayment/paymentsFrom', listed(changed.map(({ date }) => date))),
            localize('periodicPayment/newPaymentAmount', sum(changed.at(-1)?.amount)),
          ]
        : []
    return changeRow('history/changingAmount', lineList(lines))
  },

  changingDate(document: Periodic): HistoryItem {
    const { movedDates = [] } = changeOf(document)
    // Returning an empty array from `flatMap` removes an entry that has no new date.
    const lines = movedDates.flatMap(({ date, newDate }) =>
      newDate ? localize('periodicPayment/changeDateTo', format(date), format(newDate)) : [],
    )
    return changeRow('history/changingDate', lineList(lines))
  },

  changingPeriod(document: Periodic): HistoryItem {
    const { monthPeriod, yearPeriod } = changeOf(document)
    // Monthly days win over yearly ones. A day moved to '2026-01-20' is listed as '20' for a month
    // and would be '20.01' for a year.
    const value = monthPeriod
      ? localize('periodicPayment/everyMonth', listed(monthPeriod.map(dayOf), 'DD'))
      : yearPeriod && localize('periodicPayment/everyYear1', listed(yearPeriod.map(dayOf), 'DD.MM'))
    return changeRow('history/changingPeriod', value)
  },

  deletingPayments(document: Periodic): HistoryItem {
    const { deleteDates = [], deleteAllDates } = changeOf(document)
    // Single dates come first; `deleteAllDates` is looked at only when the list is empty.
    const value = deleteDates.length
      ? localize('periodicPayment/paymentsFrom', listed(deleteDates))
      : deleteAllDates && localize('periodicPayment/allPaymentsDeleted')
    return changeRow('history/deletingPayments', value)
  },

  // `monthPeriod` and `yearPeriod` are taken out because here they may hold changed days, which
  // the schedule component's type does not accept.
  periodicPayment({ monthPeriod, yearPeriod, ...document }: Periodic & ScheduleFields): HistoryItem {
    const { periodInfo = {} } = document
    return makeRow(
      'history/periodicPayment',
      <PeriodicPaymentInfo data={periodInfo} paymentData={document} showPaymentsLink />,
      periodInfo.periodType,
    )
  },
}

export const autoPaymentFields = {
  // `modifiers` is set after the spread, so the colour of the state replaces any that `makeRow`
  // might set.
  state: ({ autoPaymentState: state }: AutoPayment = {}): HistoryItem => ({
    ...makeRow('autoPayment/history/field/status', getAutoPaymentStatusName(state), state),
    modifiers: getAutoPaymentStatusModifier(state),
  }),
}
