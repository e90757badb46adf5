/*
 * Splits the payments of a schedule by status and draws the planned ones above the past ones.
 * Ticks are kept by date: a row's switch changes the ticked dates, the ones that can still be
 * deleted are picked from them, and the button sends those to the delete action. Each row also
 * carries what is needed to open that payment in the window.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { getOperationStatusClassName, getOperationStatusName } from '@/documents/operationStatus'
import { SwitchField } from '@/forms/fields/SwitchField'
import { dayOf, type ServerDate } from '@/i18n/dates/days'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { removeZuluForServer } from '@/i18n/dates/read'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { MoneySum } from '@/ui/money/MoneySum'
import type { OperationPageProps } from '../window/operationPageProps'
import { useOwnSchedule } from './ownSchedule'
import { isDeletable, type ScheduledPayment } from './paymentCalendar'
import { paymentCalendarActions } from './paymentCalendarActions'
import { type ScheduleEntry, ScheduleList, SchedulePage, ShownDate } from './ScheduleList'

/** The past and planned payments of a periodic payment. Planned ones can be ticked and deleted. */
export function PeriodicPaymentsList({ data }: OperationPageProps) {
  const schedule = useOwnSchedule(data)
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // May hold dates that are no longer deletable, so the rest of the component reads `checked`
  // instead.
  const [ticked, setTicked] = useState<readonly ServerDate[]>([])
  const { payments = [], currentData } = schedule
  // A payment without a status counts as past too, because only 'planned' makes it a coming one.
  const past = payments.filter(({ status }) => status !== 'planned')
  const coming = payments.filter(({ status }) => status === 'planned')
  const deletable = payments.filter(isDeletable).flatMap(({ date }) => date ?? [])
  // Starting from `deletable` keeps the order of the payments and drops stale ticks: with two
  // dates ticked and the first since deleted, only the second is left.
  const checked = deletable.filter(date => ticked.includes(date))
  const shown = currentData ?? schedule

  function entryOf(payment: ScheduledPayment): ScheduleEntry {
    const { id, date, amount, status, iconTag } = payment
    const day = <ShownDate date={date} pattern={`dd, ${DATE_ONLY_FORMAT}`} />
    // The status of the payment's own document, if it has one, decides the look, while the words
    // come from the payment's status.
    const look = getOperationStatusClassName(iconTag, payment.currentData?.status ?? status)
    return {
      title:
        isDeletable(payment) && date ? (
          <SwitchField
            labelText={day}
            value={checked.includes(date)}
            onSwitch={(_, isOn) => setTicked(isOn ? [...checked, date] : checked.filter(other => other !== date))}
          />
        ) : (
          day
        ),
      text: (
        <span className={mergeModifiers('ryx-schedule-row__status', look)}>
          {getOperationStatusName(status, configs).toLowerCase()}
        </span>
      ),
      sum: <MoneySum amount={amount} currencyIso={schedule.fromCurrencyIsoCode} withCoins />,
      isActive: date === shown.date || (id !== undefined && id === shown.id),
      opens: id ? { id } : { id: schedule.id, date: date && removeZuluForServer(date) },
    }
  }

  const remove = () => {
    // The day of the payment that the window shows goes along with the ticked dates.
    const day = currentData?.date && dayOf(currentData.date)
    void paymentCalendarActions.deleteOperation(schedule, day, checked)
  }
  // The upper list is also drawn when there are no payments at all, so that its empty text
  // appears. With past payments only, it is left out.
  return (
    <SchedulePage title="history/allPeriodicPayments">
      {(coming.length > 0 || past.length === 0) && (
        <ScheduleList entries={coming.map(entryOf)} emptyText="history/paymentsAreRemoved" />
      )}
      {deletable.length > 0 && (
        <Button classModifiers="second" disabled={checked.length === 0} onClick={remove}>
          <Text k="history/removeChecked" />
        </Button>
      )}
      {past.length > 0 && (
        <>
          <h3 className="ryx-schedule-page__past">
            <Text k="history/pastPayments" />
          </h3>
          <ScheduleList entries={past.toReversed().map(entryOf)} emptyText="history/paymentsAreRemoved" />
        </>
      )}
    </SchedulePage>
  )
}
