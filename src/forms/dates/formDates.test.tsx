/*
 * Drives the period picker and the month field through the rendered page and then checks what the
 * form stores. Each test mounts its field with show inside a bound form named "Dates", acts
 * through visible texts and roles, and reads the result from the one application store or from
 * mocked callbacks.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import type { RootState } from '@/core/store/state'
import { appStore, getState } from '@/core/store/store'
import { declareForm } from '@/forms/state/declareForm'
import { loadAllTexts } from '@/i18n/dictionary'
import { BoundForm } from '../state/BoundForm'
import { anyField } from '../state/declareForm'
import { selectForm } from '../state/formSlice'
import { DateTextField } from './DateTextField'
import { PeriodPicker } from './PeriodPicker'

// The queries look for translated Russian labels, so the dictionary has to be loaded before the
// first render.
beforeAll(loadAllTexts)

const tap = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))
const values = (state: RootState) => selectForm(state, 'Dates')?.values
const initialValues = { dateStart: '2026-12-28 00:00:00', dateEnd: '2027-01-03 00:00:00', months: '' }

function show(field: ReactNode) {
  const onSubmit = vi.fn()
  render(
    <Provider store={appStore}>
      <BoundForm form={declareForm('Dates')} initialValues={initialValues} onSubmit={onSubmit}>
        {field}
      </BoundForm>
    </Provider>,
  )
  // Handed back so that a test can prove that the surrounding form was, or was not, submitted.
  return onSubmit
}

const History = ({ onAfterSubmit }: { readonly onAfterSubmit: () => void }) => (
  <PeriodPicker labelText="history/title/datePeriod" onAfterSubmit={onAfterSubmit} />
)

test('a period is chosen in a sheet of its own, and the form around is not sent', () => {
  const onAfterSubmit = vi.fn()
  const onSubmit = show(<History onAfterSubmit={onAfterSubmit} />)
  fireEvent.click(screen.getByText('28.12.2026 - 03.01.2027'))
  const start = screen.getByLabelText<HTMLInputElement>('Дата с')
  fireEvent.change(start, { target: { value: '31.12.2026' } })
  fireEvent.blur(start)
  // A submit event bubbles, so it could also reach the form around the sheet; the counts 1 and 0
  // below show that only the picker reacts.
  fireEvent.submit(start)
  expect(values(getState())).toMatchObject({ dateStart: '2026-12-31 00:00:00', dateEnd: '2027-01-03 00:00:00' })
  expect([onAfterSubmit.mock.calls.length, onSubmit.mock.calls.length]).toEqual([1, 0])
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(screen.getByText('31.12.2026 - 03.01.2027')).toBeTruthy()
})

test('presets come first, and the caller can keep the picker closed', () => {
  const onPick = vi.fn()
  const items = [{ id: 'thisWeek', name: 'history/period' }]
  const presets = { items, itemsMap: { titleLocResKey: 'name' }, onPick, hasPeriodBtnModal: true, showButton: true }
  show(<PeriodPicker {...presets} />)
  tap('Выберите период')
  tap('Задать период')
  expect(screen.getByLabelText('Дата по')).toBeTruthy()
  fireEvent.keyDown(document.body, { key: 'Escape' })
  tap('Выберите период')
  tap('Период')
  expect(onPick).toHaveBeenCalledExactlyOnceWith('thisWeek')
  // Unmounts the first picker; otherwise the next query would find two buttons with the same name
  // and throw.
  cleanup()

  const onToggle = vi.fn()
  // With opened fixed to false, a tap only calls onToggle and no dialog appears.
  show(<PeriodPicker {...presets} opened={false} onToggle={onToggle} />)
  tap('Выберите период')
  expect(onToggle).toHaveBeenCalledOnce()
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('a text of months is picked as a period', () => {
  show(<DateTextField name={anyField('months')} datePickerType="period" datePickerSelectType="month" />)
  // The typed month becomes the start. One step to the next year leads from 2026 to 2027, where
  // February is picked as the end, and both are joined with a hyphen.
  fireEvent.change(screen.getByRole('textbox'), { target: { value: '12.2026' } })
  tap('Календарь')
  tap('Следующий год')
  tap('февраль 2027')
  tap('Выбрать')
  expect(values(getState())).toMatchObject({ months: '12.2026-02.2027' })
})
