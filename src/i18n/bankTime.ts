import type { Dayjs } from 'dayjs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { dayjs } from './dates/dayjs'
import { addDays, type Day, dayBounds, isDay, limitDay, type ServerDate, todayDay } from './dates/days'
import { date } from './dates/format'
import { ApiDMYFormat, DATE_ONLY_FORMAT } from './dates/patterns'
import { getDateValueFromApi, timeZone } from './dates/read'

// What the bank counts in its own days, such as a statement or a block, is asked for and shown in them.

const usualZone = 'GMT+03:00'

/** Such as "GMT+03:00". */
export const selectBankZone = (state: RootState): string =>
  selectData(dataIds.CONFIGS)(state).operationsHistoryInfo?.serverTimeZone || usualZone

const offsetOf = (zone: string) => timeZone(zone) ?? zone

const atBank = (value: ServerDate | Date) => getDateValueFromApi(value).utcOffset(offsetOf(selectBankZone(getState())))

/** A server date by the bank's clock. */
export const bankDate = (value: ServerDate | undefined, pattern: string = DATE_ONLY_FORMAT): string =>
  !value || isDay(value) ? date(value, DATE_ONLY_FORMAT) : atBank(value).format(pattern)

export const bankDayOf = (value: ServerDate | Date): Day =>
  typeof value === 'string' && isDay(value) ? value : (atBank(value).format(ApiDMYFormat) as Day)

/** The present day at the bank, which may have begun already or not yet where the customer is. */
export const bankToday = (): Day => bankDayOf(new Date())

/** The first day that is still to come or has not ended yet, both here and at the bank. */
export const firstOpenDay = (): Day => limitDay(todayDay(), dayBounds(bankToday()))

/** A day has passed when it is over at the bank. */
export const hasPassed = (value: ServerDate): boolean =>
  isDay(value) ? value < bankToday() : getDateValueFromApi(value).isBefore()

/** When a day ends at the bank. */
export const endOfBankDay = (day: Day): Dayjs =>
  dayjs(`${addDays(day, 1)}T00:00:00${offsetOf(selectBankZone(getState()))}`)

/** Whether the bank's clock shows another time than the device's. */
export const isBankElsewhere = (state: RootState): boolean =>
  dayjs().utcOffset() !==
  dayjs()
    .utcOffset(offsetOf(selectBankZone(state)))
    .utcOffset()
