/*
 * Draws the payment calendar and connects its controls to the store. The chips write the view, the
 * filter bar copies its applied entries, and the chosen day is read back through
 * `selectChosenDay`. That one day drives both the loading of its period and the part on show: a
 * grid for the month, a row of day items for the week, or a single one for the day. The loader and
 * the failure text follow flags of the same state, so old contents stay on the page during a new
 * read.
 */
import { type ReactNode, useLayoutEffect } from 'react'
import { useSelector } from '@/core/store/hooks'
import { useToday } from '@/core/utils/useToday'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { namesOf } from '@/history/filter/filterWords'
import { FilterSection, ListFilter } from '@/history/filter/ListFilter'
import { declareListFilter, useListFilter } from '@/history/filter/useListFilter'
import { paymentCalendarActions as actions } from '@/history/schedule/paymentCalendarActions'
import { Text, useTranslator } from '@/i18n/localize'
import { hasReturned } from '@/platform/browserSteps'
import { Chips } from '@/ui/chips/Chips'
import { Page } from '@/ui/page/Page'
import { CalendarDayItem } from './CalendarDayItem'
import { selectChosenDay } from './calendarDays'
import { filterGroups, filterItems } from './calendarFilter'
import { DaySteppers, weekOf } from './DaySteppers'
import { useLoadedPeriod } from './loadPeriod'
import { MonthGrid } from './MonthGrid'
import './calendar.css'

/**
 * The codes are the very values of `viewType` in the store, so a picked chip can be passed on
 * unchanged.
 */
const views = [
  { code: 'd', label: <Text k="payments/calendar/day" /> },
  { code: 'w', label: <Text k="payments/calendar/week" /> },
  { code: 'm', label: <Text k="payments/calendar/month" /> },
] as const

interface CalendarFilter {
  /** The ids of the chosen `filterItems`. */
  readonly entries: readonly string[]
}

const declared = declareListFilter<CalendarFilter>('PaymentCalendar')
/**
 * No entries means no restriction: `filterOf([])` has no group to test and shows the marks as
 * well.
 */
const noFilter: CalendarFilter = { entries: [] }
const itemsMap = { title: 'name' } as const

/**
 * The sections share the one field `entries`, so ids of different groups lie mixed in one list.
 * `filterOf` sorts them into their groups again.
 */
function CalendarFilterBar({ children }: { readonly children: ReactNode }) {
  const translate = useTranslator()
  const filter = useListFilter(declared, { start: noFilter })
  const { entries } = filter.applied
  // `selectFilter` reads the entries from the store, not from the form. A layout effect runs
  // before the browser paints, so the days are not first shown under the former filter.
  useLayoutEffect(() => actions.setFilter(entries), [entries])
  const items = filterItems.map(({ id, group, name }) => ({ id, group, name: translate(name) }))
  return (
    <ListFilter filter={filter} words={namesOf(entries, items)} quickChoices={children}>
      {filterGroups.map(group => (
        <FilterSection key={group} title={`payments/calendar/${group}`}>
          <LinkPicker
            name={filter.form.fields.entries}
            items={items.filter(item => item.group === group)}
            itemsMap={itemsMap}
            multipleSelect
          />
        </FilterSection>
      ))}
    </ListFilter>
  )
}

/** What was paid and what is coming, by the day, the week or the month, with the customer's own notes. */
export function PaymentCalendarPage() {
  const translate = useTranslator()
  // With no day set, `selectChosenDay` answers from the clock, and midnight by itself changes
  // nothing in the store.
  useToday()
  // Null makes `selectChosenDay` fall back to today. When `hasReturned()` is true the day chosen
  // earlier stays. The empty list of dependencies limits this to the arrival on the page.
  useLayoutEffect(() => {
    if (!hasReturned()) actions.setCurrentDate(null)
  }, [])
  const chosen = useSelector(selectChosenDay)
  const { viewType, isLoaderShown, hasFetchFailure } = useSelector(state => state.paymentCalendar)
  useLoadedPeriod(chosen)
  return (
    <Page className="ryx-payment-calendar">
      <CalendarFilterBar>
        <Chips items={views} value={viewType} onPick={({ code }) => actions.setViewType(code)} />
      </CalendarFilterBar>
      <div className="ryx-payment-calendar__card">
        {isLoaderShown && (
          <progress className="ryx-payment-calendar__preloader" aria-label={translate('payments/calendar/loading')} />
        )}
        <DaySteppers chosen={chosen} viewType={viewType} />
        {viewType === 'm' && <MonthGrid chosen={chosen} />}
      </div>
      <p className="ryx-payment-calendar__gap" role="status">
        {hasFetchFailure && <Text k="common/possibleErrorText" />}
      </p>
      {viewType === 'w' && weekOf(chosen).map(day => <CalendarDayItem key={day} day={day} limit={3} />)}
      {viewType === 'd' && <CalendarDayItem key={chosen} day={chosen} />}
    </Page>
  )
}
