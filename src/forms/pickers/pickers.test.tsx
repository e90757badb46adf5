/*
 * Runs the two pickers inside a real form and the application's store, and checks them through
 * what the user sees and what the form stores. `ProductPicker` stores the id of an item, or an
 * array of ids, while `TextPicker` stores text. The helpers draw a form named Page with one field,
 * `city`, press keys on whatever has the focus, and read the value and its validity back from the
 * store.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { beforeAll, describe, expect, it, vi } from 'vitest'
import { appStore, getState } from '@/core/store/store'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { loadAllTexts } from '@/i18n/dictionary'
import { pickerActions } from '@/ui/picker/pickerSlice'
import { BoundForm } from '../state/BoundForm'
import { type FormValues, selectForm, selectFormIsValid } from '../state/formSlice'
import { findOpenForm } from '../state/liveForm'
import { ProductPicker, type ProductPickerProps } from './ProductPicker'
import { TextPicker } from './TextPicker'

interface City {
  readonly id: string | number
  readonly name: string
}

/**
 * The ids follow the order of the names: Казань is 1, Москва 2, Мурманск 3 and Омск 4. The
 * expected values below are these numbers.
 */
const cities: readonly City[] = ['Казань', 'Москва', 'Мурманск', 'Омск'].map((name, index) => ({ id: index + 1, name }))
const [kazan] = cities

const form = (children: ReactNode, initialValues: FormValues) => (
  <Provider store={appStore}>
    <BoundForm form={declareForm('Page')} initialValues={initialValues}>
      {children}
    </BoundForm>
  </Provider>
)
const picker = (props: Partial<ProductPickerProps<City>> = {}) => (
  <ProductPicker
    name={anyField('city')}
    labelText={<>Город</>}
    items={cities}
    itemsMap={{ title: 'name' }}
    {...props}
  />
)

/**
 * The returned function draws the same form again with other props. They are laid over the first
 * `props` and not over those of the previous update, so each call must name everything that
 * differs from the start.
 */
function show(city: unknown, props?: Partial<ProductPickerProps<City>>) {
  const { rerender } = render(form(picker(props), { city }))
  return (next: Partial<ProductPickerProps<City>>) => rerender(form(picker({ ...props, ...next }), { city }))
}

/**
 * `hidden` lets the query find the field even when it is outside the accessibility tree.
 */
const field = () => screen.getByRole('combobox', { name: /Город/, hidden: true })
const stored = () => selectForm(getState(), 'Page')?.values?.city
const isValid = () => selectFormIsValid(getState(), 'Page')
const rows = () => screen.queryAllByRole('option').map(row => row.textContent?.trim())
/**
 * The focus stays on the list or its search field, so the active row is found through the id that
 * the focused element refers to.
 */
const active = () => {
  const id = document.activeElement?.getAttribute('aria-activedescendant')
  return id && document.getElementById(id)?.textContent?.trim()
}
const press = (...keys: readonly string[]) => {
  // The focused element is looked up anew for each key, so a key that opens the list may be
  // followed by keys for the list itself.
  for (const key of keys) fireEvent.keyDown(document.activeElement ?? document.body, { key })
}

beforeAll(loadAllTexts)

describe('a value that is chosen', () => {
  it('stays until the items arrive, and then counts only if it is one of them', () => {
    const update = show('Тверь', { required: true, items: undefined })
    // With `items` undefined the value can't be compared with anything yet, so it counts as valid.
    expect([stored(), isValid()]).toEqual(['Тверь', true])

    update({ items: cities })
    // The field shows its placeholder, but the value stays in the store, so it becomes valid again
    // once an item with this id arrives.
    expect([field().textContent, stored(), isValid()]).toEqual(['Выберите из списка', 'Тверь', false])
    update({ items: [...cities, { id: 'Тверь', name: 'Тверь' }] })
    expect([field().textContent?.trim(), isValid()]).toEqual(['Тверь', true])
  })

  it('is undefined for the caller’s own check if it is not offered', () => {
    const validate = vi.fn(() => undefined)
    show('Тверь', { validate })
    // The first argument is the checked value, undefined here; the values of the form still hold
    // the original text.
    expect(validate).toHaveBeenLastCalledWith(undefined, { city: 'Тверь' })
  })

  it('is removed when nothing is left to choose', () => {
    // The stored value is the string '2' and the id is the number 2, yet they match.
    const update = show('2')
    expect(field().textContent?.trim()).toBe('Москва')
    update({ items: [] })
    // An empty list differs from an undefined one: the value is replaced by null, and a click
    // opens no dialog.
    expect([field().textContent, stored()]).toEqual(['Выбор недоступен', null])
    fireEvent.click(field())
    expect(screen.queryByRole('dialog')).toBeNull()
  })

  it('may be any text if the bank accepts other answers', () => {
    show('Тверь', { required: true, field: { anotherAnswerAvailable: true } })
    const own = () => screen.queryByRole<HTMLInputElement>('textbox', { name: 'Другое' })
    // The value is not an item's id, so it is shown in the text field for other answers.
    expect([own()?.value, isValid()]).toEqual(['Тверь', true])
    fireEvent.click(field())
    fireEvent.click(screen.getByRole('option', { name: 'Омск' }))
    expect([own(), stored()]).toEqual([null, 4])
    fireEvent.click(screen.getByRole('checkbox', { name: 'Другое' }))
    // Going back to an own answer drops the picked 4 and starts with an empty text, which a
    // required field doesn't accept.
    expect([own()?.value, stored(), isValid()]).toEqual(['', null, false])
  })
})

describe('a required choice among one item', () => {
  const one = { required: true, items: cities.slice(0, 1) }

  it.each([
    ['one', '', 1],
    ['several', [], [1]],
  ])('is made automatically whenever the value lacks it: %s', (_, empty, expected) => {
    // The check runs inside the callback, so it proves that the form already has the new value
    // when `onPick` is called.
    const onPick = vi.fn(() => expect(stored()).toEqual(expected))
    const update = show(empty, { ...one, onPick })
    // `onPick` gets the bare id in both cases, also when the form stores an array.
    expect([stored(), onPick.mock.calls]).toEqual([expected, [[kazan?.id]]])

    act(() => findOpenForm('Page')?.reset())
    expect(stored()).toEqual(expected)
    // An id that isn't offered is replaced just like an empty value. This is the third pick, after
    // the first drawing and the reset.
    act(() => findOpenForm('Page')?.change('city', Array.isArray(empty) ? ['7'] : '7'))
    expect(stored()).toEqual(expected)
    expect(onPick).toHaveBeenCalledTimes(3)
    // A field that isn't visible must still fill in its value after a reset.
    update({ visible: false })
    act(() => findOpenForm('Page')?.reset())
    expect(stored()).toEqual(expected)

    update({ visible: true })
    // With one item there is nothing to choose, so the click opens no list.
    fireEvent.click(field())
    expect(screen.queryByRole('dialog')).toBeNull()
  })

  it('changes with the list', () => {
    const update = show('2', { required: true })
    // The old value 2 is gone from the list and only Омск is left, so its id 4 is stored.
    update({ items: cities.slice(3) })
    expect(stored()).toBe(4)
  })

  it('is left to the customer if the page says so', () => {
    show('', { ...one, doNotCheckOneRequiredItem: true })
    expect(stored()).toBe('')
  })
})

describe('the list', () => {
  it('is used by the keyboard alone', async () => {
    const onClose = vi.fn()
    show('2', { onClose })
    field().focus()
    // The first arrow key only opens the list, which starts at the chosen row.
    press('ArrowDown')
    expect(active()).toBe('Москва')
    // The search by one letter begins after the active row, so it goes from Москва to the next
    // name with this letter.
    press('м')
    expect(active()).toBe('Мурманск')
    // The arrow at the last row stays there and doesn't wrap to the first.
    press('End', 'ArrowDown')
    expect(active()).toBe('Омск')
    // Moving to another row and closing with Escape changes no value, but `onClose` is still
    // called.
    press('Home', 'ArrowDown', 'Escape')
    expect([stored(), onClose.mock.calls.length]).toEqual(['2', 1])

    // The focus returns to the field with a delay, and the next keys would miss it without this
    // wait.
    await vi.waitFor(() => expect(document.activeElement).toBe(field()))
    // Unlike the arrows, letters wrap: the search goes from Москва past the end to Казань.
    press('ArrowDown', 'к', 'Enter')
    expect([stored(), screen.queryByRole('dialog'), onClose.mock.calls.length]).toEqual([1, null, 2])
  })

  it('shows what doesn’t suit the form, but takes it neither by a tap nor by a key', () => {
    show('', { items: cities.map(city => ({ ...city, valid: city !== kazan })) })
    fireEvent.click(field())
    fireEvent.click(screen.getByRole('option', { name: 'Казань' }))
    // A tap on such a row makes it active but doesn't pick it, so the arrow below continues from
    // there to Москва, id 2.
    expect([active(), stored()]).toEqual(['Казань', ''])
    press('Enter')
    expect(stored()).toBe('')
    press('ArrowDown', 'Enter')
    expect(stored()).toBe(2)
  })

  it('is searched, and says what was found', () => {
    show('', { minSearch: 3 })
    fireEvent.click(field())
    const search = screen.getByRole('combobox', { name: 'Поиск' })
    fireEvent.change(search, { target: { value: 'м' } })
    // A word may match in the middle of a title, so Омск is found too.
    expect(rows()).toEqual(['Москва', 'Мурманск', 'Омск'])
    expect(screen.getByRole('status').textContent).toBe('3 значения для выбора')
    fireEvent.change(search, { target: { value: 'ъ' } })
    expect(screen.getByRole('status').textContent).toBe('Ничего не найдено')
    // Enter must not pick a row that the search didn't find.
    fireEvent.keyDown(search, { key: 'Enter' })
    expect(stored()).toBe('')

    // Closing forgets the search, so the list opens again with all four rows.
    act(() => void pickerActions.close('Page.city'))
    fireEvent.click(field())
    expect(rows()).toHaveLength(4)
  })

  it('marks several items, and stores them when the button is pressed', () => {
    show([4, 2], { replaceCancelLink: true })
    // The name shown is the first in the order of the list, not of the stored ids, where 4 comes
    // first.
    expect(field().textContent).toBe('Москва+ еще 1')
    fireEvent.click(field())
    // The first click removes the mark of Москва and the second adds one to Казань. The store
    // keeps [4, 2] until the button is pressed.
    for (const name of ['Москва', 'Казань']) fireEvent.click(screen.getByRole('option', { name }))
    expect(screen.getAllByRole('option', { selected: true }).map(row => row.textContent?.trim())).toEqual([
      'Казань',
      'Омск',
    ])
    expect(stored()).toEqual([4, 2])
    fireEvent.click(screen.getByText('Выбрать'))
    // The id that stayed keeps its place, and the new one is added at the end.
    expect(stored()).toEqual([4, 1])

    fireEvent.click(field())
    fireEvent.click(screen.getByText('Очистить'))
    press('Escape')
    expect(stored()).toEqual([])
  })

  it('is not needed to see all items of a choice that can’t be changed', () => {
    show([4, 2], { readOnly: true })
    expect(field().textContent).toBe('Москва, Омск')
  })

  it('finds a long name that was pasted whole', () => {
    // The hyphen, the quotes and the number of words must not keep a full name from matching
    // itself.
    const name = 'Северо-Западный банк публичного акционерного общества «Сберегательный»'
    show(null, { items: [...cities, { id: 5, name }], minSearch: 1 })
    fireEvent.click(field())
    fireEvent.change(screen.getByPlaceholderText('Поиск'), { target: { value: name } })
    expect(rows()).toEqual([name])
  })

  it('can store the marked items however it is closed', () => {
    show([], { applyOnClose: true })
    fireEvent.click(field())
    fireEvent.click(screen.getByRole('option', { name: 'Омск' }))
    // Here Escape stores the marks, whereas without `applyOnClose` they wait for the button.
    press('Escape')
    expect(stored()).toEqual([4])
  })
})

it('a text is typed or taken from the list; a read-only field takes it only from the list', () => {
  // The picked title and the text already in the field are joined by `onPickChange`, and the
  // result is stored before `onPick` runs.
  const onPick = vi.fn(() => expect(stored()).toBe('Омск, центр'))
  const texts = (readOnly: boolean) => (
    <TextPicker
      name={anyField('city')}
      labelText={<>Город</>}
      items={cities}
      itemsMap={{ title: 'name' }}
      readOnly={readOnly}
      onPickChange={(picked, text) => `${picked}, ${text}`}
      onPick={onPick}
    />
  )
  render(form(texts(true), { city: 'центр' }))
  fireEvent.click(screen.getByRole('textbox'))
  fireEvent.change(screen.getByRole('combobox'), { target: { value: 'омс' } })
  // The other rows stay, after those that were found.
  expect(rows()).toEqual(['Омск', 'Казань', 'Москва', 'Мурманск'])
  // The highlighted letters are an element of their own inside the row, so a click on them must
  // reach the row.
  fireEvent.click(screen.getByText('Омс'))
  expect([onPick.mock.calls, screen.queryByRole('dialog')]).toEqual([[[4]], null])

  fireEvent.click(screen.getByRole('button', { name: 'Выберите из списка' }))
  // This picker keeps its search text after a row was picked and the list is opened again.
  expect(screen.getByRole<HTMLInputElement>('combobox').value).toBe('омс')
})

it('a directory by letters shows only what was searched for', () => {
  const directory = (
    <TextPicker
      name={anyField('city')}
      labelText={<>Город</>}
      items={cities}
      itemsMap={{ title: 'name' }}
      groupByLetter
    />
  )
  render(form(directory, {}))
  fireEvent.click(screen.getByRole('button', { name: 'Выберите из списка' }))
  fireEvent.change(screen.getByRole('combobox'), { target: { value: 'омс' } })
  // With `groupByLetter` the rows that weren't found are left out, instead of following the
  // others.
  expect(rows()).toEqual(['Омск'])
})

it('a field is not found empty while its list is open', async () => {
  const validate = (value: unknown) => (value ? undefined : 'validator/notKBK')
  const city = (
    <TextPicker
      name={anyField('city')}
      labelText={<>Город</>}
      items={cities}
      itemsMap={{ title: 'name' }}
      validate={validate}
    />
  )
  render(form(city, {}))
  const input = screen.getByRole('textbox')
  const isWrong = () => input.getAttribute('aria-invalid') === 'true'
  act(() => input.focus())
  press('ArrowDown')
  // Opening the list moves the focus from the input to the search field. That must not count as
  // leaving the field, or the empty value would be marked as wrong.
  await vi.waitFor(() => expect(document.activeElement).toBe(screen.getByRole('combobox')))
  expect(isWrong()).toBe(false)
  press('Escape')
  await vi.waitFor(() => expect(document.activeElement).toBe(input))
  // Only now does the focus really leave the field, so the error appears.
  act(() => input.blur())
  await vi.waitFor(() => expect(isWrong()).toBe(true))
})
