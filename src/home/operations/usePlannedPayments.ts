import { useEffect, useEffectEvent, useState } from 'react'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { paymentCalendarActions } from '@/history/schedule/paymentCalendarActions'
import { dayjs } from '@/i18n/dates/dayjs'
import { getDateApi } from '@/i18n/dates/forServer'
import { getDateValueFromApi } from '@/i18n/dates/read'
import { AppLoader } from '@/platform/loader/appLoader'

/** Even a customer with a single monthly payment has the next three of it within this time. */
const monthsAhead = 3

const comingMonths = () => ({
  from: getDateApi(dayjs().startOf('day')),
  to: getDateApi(dayjs().add(monthsAhead, 'month').endOf('day')),
})

/** Reads the payments that the main page shows as the next ones. Returns a function that reads them again. */
export function usePlannedPayments() {
  const [{ from, to }] = useState(comingMonths)
  // A change of a payment reads a single month into the same list.
  const isReplaced = useSelector(
    ({ paymentCalendar: { list, start, end } }) =>
      list.status === fetchStatuses.FETCHED &&
      (start !== getDateValueFromApi(from).valueOf() || end !== getDateValueFromApi(to).valueOf()),
  )
  const fetchAll = () => void AppLoader.fetchPageData(paymentCalendarActions.fetchPayments(from, to))
  const read = useEffectEvent(fetchAll)
  useMountEffect(() => {
    if (!isReplaced) read()
  })
  useEffect(() => {
    if (isReplaced) read()
  }, [isReplaced])
  return fetchAll
}
