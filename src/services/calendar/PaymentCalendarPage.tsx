import { useSelector } from '@/core/store/hooks'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { paymentCalendarActions as actions } from '@/history/schedule/paymentCalendarActions'
import { Text, useTranslator } from '@/i18n/localize'
import { FilterIcon } from '@/icons/controls/FilterIcon'
import { Chips } from '@/ui/chips/Chips'
import { Page } from '@/ui/page/Page'
import { CalendarDayItem } from './CalendarDayItem'
import { selectChosenDay } from './calendarDays'
import { filterGroups, filterItems } from './calendarFilter'
import { DaySteppers, weekOf } from './DaySteppers'
import { useLoadedPeriod } from './loadPeriod'
import { MonthGrid } from './MonthGrid'
import './calendar.css'

const views = [
  { code: 'd', label: <Text k="payments/calendar/day" /> },
  { code: 'w', label: <Text k="payments/calendar/week" /> },
  { code: 'm', label: <Text k="payments/calendar/month" /> },
] as const

const itemsMap = { title: 'title' } as const

function FilterPanel() {
  const translate = useTranslator()
  const filter = useSelector(({ paymentCalendar }) => paymentCalendar.filter)
  return filterGroups.map(group => (
    <LinkPicker
      key={group}
      labelText={`payments/calendar/${group}`}
      items={filterItems.filter(item => item.group === group).map(({ id, name }) => ({ id, title: translate(name) }))}
      itemsMap={itemsMap}
      value={filter}
      onPick={id => actions.setFilter([...filter, String(id)])}
      onClear={id => actions.setFilter(filter.filter(other => other !== id))}
    />
  ))
}

/** What was paid and what is coming, by the day, the week or the month, with the customer's own notes. */
export function PaymentCalendarPage() {
  const translate = useTranslator()
  const chosen = useSelector(selectChosenDay)
  const { viewType, filter, isFilterOpen, isLoaderShown, hasFetchFailure } = useSelector(state => state.paymentCalendar)
  useLoadedPeriod(chosen)
  return (
    <Page className="ryx-payment-calendar">
      <div className="ryx-payment-calendar__bar">
        <Chips items={views} value={viewType} onPick={({ code }) => actions.setViewType(code)} />
        <button
          type="button"
          className="ryx-payment-calendar__filter"
          aria-expanded={isFilterOpen}
          onClick={() => actions.setIsFilterOpen(!isFilterOpen)}
        >
          <Text k="history/filter" />
          {filter.length > 0 && ` (${filter.length})`}
          <FilterIcon width={20} />
        </button>
      </div>
      {isFilterOpen && <FilterPanel />}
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
