/*
 * Builds three lists for the window of a scheduled payment: the changes of a periodic payment, the
 * payments of an auto payment and the changes of an auto payment. Each component maps its records
 * to entries with a title, a text or a sum, and an `opens` target, then hands them to ScheduleList
 * with a text for the empty case. The periodic list takes its records through useOwnSchedule,
 * while the other two read `data.autoPayment` directly.
 */
import { getAutoPaymentType } from '@/documents/autoPaymentTypes'
import type { PeriodicChange } from '@/documents/documentRecords'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { MoneySum } from '@/ui/money/MoneySum'
import type { OperationPageProps } from '../window/operationPageProps'
import { useOwnSchedule } from './ownSchedule'
import { ScheduleList, SchedulePage, ShownDate } from './ScheduleList'

const moment = (date: string | undefined) => <ShownDate date={date} pattern={`${DATE_ONLY_FORMAT} — HH:mm`} />

/** The texts of a change: at most one for sums, one for dates and one for deleted payments. */
function changeTexts(change: PeriodicChange): readonly TextKey[] {
  const { amount, amountDates, movedDates, monthPeriod, yearPeriod, deleteDates, deleteAllDates } = change
  // This is a length rather than a flag, so an empty period list gives 0 and counts as no change.
  const movesPeriod = yearPeriod?.length || monthPeriod?.length
  const groups = [
    [amountDates, amount, 'history/changedOneAmount', 'history/changedFewAmount', 'history/changedAllAmount'],
    [movedDates, movesPeriod, 'history/changedOneDate', 'history/changedFewDates', 'history/changedPeriodDates'],
    [deleteDates, deleteAllDates, 'history/deletedOne', 'history/deletedFew', 'history/deletedAll'],
  ] as const
  // Listed dates win over the change of the whole schedule. Two `amountDates` give
  // 'history/changedFewAmount' even if `amount` is set too. Without dates the last text is used
  // when the second item is truthy, so an `amount` of 0 adds nothing.
  return groups.flatMap(([listed = [], isOfAll, one, few, all]): readonly TextKey[] => {
    if (listed.length > 0) return [listed.length === 1 ? one : few]
    return isOfAll ? [all] : []
  })
}

export function PeriodicChangeHistory({ data }: OperationPageProps) {
  const { changes = [] } = useOwnSchedule(data)
  // The text key can serve as the React key, because each group adds at most one text and no two
  // groups share one.
  const entries = changes.map(change => ({
    title: moment(change.date),
    text: changeTexts(change).map(key => (
      <p key={key}>
        <Text k={key} />
      </p>
    )),
    opens: { id: change.id },
  }))
  return (
    <SchedulePage title="history/changePaymentsHistory">
      <ScheduleList entries={entries} emptyText="history/notFoundChanges" />
    </SchedulePage>
  )
}

export function AutoPaymentPaymentsList({ data }: OperationPageProps) {
  // A payment without an id of its own is opened through the document's id together with its date.
  const entries = (data.autoPayment?.autoPaymentHistory ?? []).map(({ id, date, amount }) => ({
    title: <ShownDate date={date} pattern={DATE_ONLY_FORMAT} />,
    sum: <MoneySum amount={amount} currencyIso={data.fromCurrencyIsoCode} withCoins />,
    opens: id ? { id } : { id: data.id, date },
  }))
  return (
    <SchedulePage title="history/allPeriodicPayments">
      <ScheduleList entries={entries} emptyText="autoPayment/payments/empty" />
    </SchedulePage>
  )
}

export function AutoPaymentChangeHistory({ data }: OperationPageProps) {
  const entries = (data.autoPayment?.autoPaymentChanges ?? []).map(({ id, date, autoPaymentRequestType }) => ({
    title: moment(date),
    text: getAutoPaymentType(autoPaymentRequestType),
    opens: { id, pageParams: { fromChanges: true } },
  }))
  return (
    <SchedulePage title="autoPayment/history/title">
      <ScheduleList entries={entries} emptyText="autoPayment/changes/empty" />
    </SchedulePage>
  )
}
