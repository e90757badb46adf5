/*
 * Checks what a date field shows, reports and hands to `onBlur` after typing. Each row types into
 * a field whose value is kept by `Field`, leaves it, and compares the final text with the sequence
 * of reports.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { appStore } from '@/core/store/store'
import { InputDate, type InputDateProps } from './InputDate'

function Field({ onChange, ...props }: InputDateProps) {
  const [value, setValue] = useState(props.value)
  return (
    <InputDate
      {...props}
      value={value}
      onChange={(next, field) => {
        onChange?.(next, field)
        setValue(next)
      }}
    />
  )
}

const show = (props: InputDateProps) =>
  render(
    <Provider store={appStore}>
      <Field {...props} />
    </Provider>,
  )
const input = () => screen.getByRole<HTMLInputElement>('textbox')

/**
 * The first day has a time of 14:30, yet the 26th as a whole must be accepted. Month 11 of a
 * `Date` is December.
 */
const bounds = { startDate: new Date(2026, 11, 26, 14, 30), endDate: '2027-02-28' }
const value = '2026-12-31 00:00:00'

// The columns are the typed keys, the props, the text shown, the reports in order, and the value
// given to `onBlur`. A date before the start moves to 26.12.2026, and "out" is reported ahead of
// the new date. Without `onOutOfBounds` it is kept as typed. 29.02 without a year is stored in
// 2000, a leap year.
test.each<[string, InputDateProps, string, string, string | null]>([
  ['03012027', { value, ...bounds }, '03.01.2027', '2027-01-03 00:00:00', '2027-01-03 00:00:00'],
  ['26122026', { value, ...bounds }, '26.12.2026', '2026-12-26 00:00:00', '2026-12-26 00:00:00'],
  ['31022027', { value }, '31.02.2027', '31.02.2027 invalid', null],
  ['01', { value }, '01.__.____', '01.__.____ invalid', null],
  ['01012000', { value, ...bounds }, '26.12.2026', 'out 2026-12-26 00:00:00', '2026-12-26 00:00:00'],
  ['01032027', { value, ...bounds }, '28.02.2027', 'out 2027-02-28 00:00:00', '2027-02-28 00:00:00'],
  [
    '01032027',
    { value, ...bounds, followPayDate: '2027-01-15' },
    '15.01.2027',
    'out 2027-01-15 00:00:00',
    '2027-01-15 00:00:00',
  ],
  [
    '01012000',
    { value, startDate: '2026-12-26', onOutOfBounds: undefined },
    '01.01.2000',
    '2000-01-01 00:00:00',
    '2000-01-01 00:00:00',
  ],
  ['{Delete}', { value }, '', 'null', null],
  ['2902', { dateType: 'month' }, '29.02', '2000-02-29 00:00:00', '2000-02-29 00:00:00'],
  ['', { value: '31.12.2026' }, '31.12.2026', '', '2026-12-31 00:00:00'],
  ['', { value: '**.**.1990', sensitiveData: true }, '**.**.1990', '', '**.**.1990'],
])('"%s" typed into %o shows %s', async (typed, props, shown, reported, left) => {
  // One list for all handlers, so their order is tested as well.
  const reports: unknown[] = []
  const onBlur = vi.fn()
  show({
    onBlur,
    onChange: date => void reports.push(date),
    onInvalid: () => void reports.push('invalid'),
    onOutOfBounds: () => void reports.push('out'),
    ...props,
  })
  const user = userEvent.setup()
  await user.click(input())
  if (typed) {
    // Selects the old text, so that typing replaces it.
    input().select()
    await user.keyboard(typed)
  }
  fireEvent.blur(input())
  expect([input().value, reports.map(String).join(' ')]).toEqual([shown, reported])
  expect(onBlur).toHaveBeenCalledExactlyOnceWith(left)
})

test('a read-only date is shown as a text', () => {
  const { container } = show({ readOnly: true })
  expect(container.textContent).toBe('')
  show({ readOnly: true, value, dateType: 'day' })
  expect(screen.getByText('31')).toBeTruthy()
})
