/*
 * Drives the whole picker through the page, as a user would: it finds buttons by their spoken
 * names, clicks or presses keys, and checks the title, the pressed days and the reported values.
 * The props stay fixed unless a test renders again, so picks in between live in the picker's own
 * state.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { appStore } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { DatePicker, type DatePickerProps } from './DatePicker'

// The queries look for Russian labels, which have to be loaded before the first render.
beforeAll(loadAllTexts)

const page = (props: DatePickerProps) => (
  <Provider store={appStore}>
    <DatePicker {...props} />
  </Provider>
)
const tap = (name: string) => fireEvent.click(screen.getByRole('button', { name }))
/**
 * The patterns start with ^, as a bare "2 января" would also match the label of 22 January.
 */
const day = (name: string | RegExp) => screen.getByRole('button', { name })
const selected = () =>
  screen
    .getAllByRole('button', { pressed: true })
    .map(({ textContent }) => textContent)
    .join(' ')
const title = () => screen.getByRole('status').textContent

test('a period is reported by the button below, and another value leaves the month as it is', () => {
  const onChange = vi.fn()
  const { rerender } = render(page({ type: 'period', value: ['2026-12-29 00:00:00'], onChange }))
  fireEvent.click(day(/^30 декабря/))
  tap('Следующий месяц')
  fireEvent.click(day(/^2 января/))
  // January 2027 begins on a Friday, so its first row also holds 28 to 31 December. That is why
  // the December part of the period is still seen after the turn.
  expect(selected()).toBe('29 30 31 01 02')
  expect(onChange).not.toHaveBeenCalled()
  tap('Выбрать')
  expect(onChange.mock.calls[0]?.[0]).toEqual(['2026-12-29 00:00:00', '2027-01-02 00:00:00'])

  // A new array replaces the picked days.
  rerender(page({ type: 'period', value: ['2027-01-05 00:00:00', '2027-01-06 00:00:00'], onChange }))
  expect([selected(), title()]).toEqual(['05 06', 'январь 2027'])
})

test('days and months outside of the bounds can not be picked', () => {
  const onChange = vi.fn()
  render(page({ value: '2027-03-10', startDate: '2027-01-30', endDate: '2027-03-31', onChange }))
  // April begins after the last bound, so this tap is refused. Of the three taps back, two reach
  // January and the third is refused, as December ends before 30 January.
  tap('Следующий месяц')
  expect(title()).toBe('март 2027')
  tap('Предыдущий месяц')
  tap('Предыдущий месяц')
  tap('Предыдущий месяц')
  expect(title()).toBe('январь 2027')
  fireEvent.click(day(/^29 января/))
  expect(onChange).not.toHaveBeenCalled()
  fireEvent.click(day(/^30 января/))
  // The second tap on the same day takes the choice back, which a picker of one day reports as
  // null.
  fireEvent.click(day(/^30 января/))
  expect(onChange.mock.calls.map(([date]) => date)).toEqual(['2027-01-30 00:00:00', null])
})

test('keys move into the next month, but not beyond the bounds', () => {
  render(page({ value: '2026-12-31', endDate: '2027-01-15', onChange: vi.fn() }))
  fireEvent.keyDown(day(/^31 декабря/), { key: 'ArrowDown' })
  expect(document.activeElement).toBe(day(/^7 января/))
  // PageDown aims at 7 February and is held at the last open day, 15 January.
  fireEvent.keyDown(day(/^7 января/), { key: 'PageDown' })
  expect(document.activeElement).toBe(day(/^15 января/))
})

test('the year is typed', () => {
  render(page({ value: '2026-12-31' }))
  const year = screen.getByRole<HTMLInputElement>('textbox')
  // Each change builds on the one before: the word empties the box but leaves the calendar in
  // 9999, the year set by the first text.
  const typed = ['12345', 'год', '2031'].map(value => {
    fireEvent.change(year, { target: { value } })
    return [year.value, title()]
  })
  expect(typed).toEqual([
    ['9999', 'декабрь 9999'],
    ['', 'декабрь 9999'],
    ['2031', 'декабрь 2031'],
  ])
})

test('a yearly schedule of any year has its 29 February', () => {
  const onChange = vi.fn()
  // The given day is moved from 2024 to 2000, a leap year, and the reported days carry that year
  // too.
  render(page({ type: 'multi', noWeeks: true, isYear: true, changeAfterPick: true, value: ['2024-02-10'], onChange }))
  expect(selected()).toBe('10')
  tap('29 февраля')
  expect(onChange.mock.calls[0]?.[0]).toEqual(['2000-02-10 00:00:00', '2000-02-29 00:00:00'])
})
