/*
 * These tests drive the choice controls as a user would, by keyboard and mouse on a rendered page,
 * and look elements up by role and visible Russian text. Selects run inside `Owner`, which holds
 * their value. Form-bound controls write to the form `Page` in the shared `appStore`, and `value`
 * and `isValid` read the result back from there. The tables give the props, the typed text or
 * clicks, and what must be shown or reported.
 */
import { render, screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { type ReactNode, useState } from 'react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { appStore, getState } from '@/core/store/store'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { loadAllTexts } from '@/i18n/dictionary'
import { FieldFrame } from '../frame/FieldFrame'
import { MoneyInput } from '../money/MoneyInput'
import { BoundForm } from '../state/BoundForm'
import { selectForm, selectFormIsValid } from '../state/formSlice'
import { CheckboxSet } from './CheckboxSet'
import { LinkPicker } from './LinkPicker'
import { RadioGroup } from './RadioGroup'
import { Select, type SelectProps } from './Select'

// The expectations compare translated wording, so the texts have to be loaded before the first
// render.
beforeAll(loadAllTexts)

const show = (page: ReactNode) => render(<Provider store={appStore}>{page}</Provider>)
/**
 * Gives undefined, not an error, while the form or its values don't exist yet.
 */
const value = (name: string) => selectForm(getState(), 'Page')?.values?.[name]
const isValid = () => selectFormIsValid(getState(), 'Page')
const texts = (elements: readonly HTMLElement[]) => elements.map(({ textContent }) => textContent)

/**
 * The index serves as the value: Тверь is 0, a falsy value that must still count as a choice, and
 * Счет is 3.
 */
const regions = ['Тверь', 'Карта рублёвая', 'Казань', 'Счет'].map((name, index) => ({ value: index, name }))

/**
 * Keeps the value as a page would, since `Select` shows what it is given. The `value` prop is only
 * the starting value; later changes to it are ignored.
 */
function Owner({ value: start, onChange, ...props }: SelectProps<{ value: unknown; name: string }>) {
  const [value, setValue] = useState(start)
  return (
    <FieldFrame labelText={<>Регион</>}>
      <Select
        {...props}
        value={value}
        onChange={(next, component) => {
          setValue(next)
          onChange?.(next, component)
        }}
      />
    </FieldFrame>
  )
}

// Two fragments are typed in the wrong order: both "ру" and "ка" occur in "Карта рублёвая", while
// "Казань" has only "ка". Enter then reports 1, the index of that card, and the focus has to
// return to the field, or a keyboard user would lose their place.
test('one of many is found and picked without a mouse, in a list below the field', async () => {
  const onChange = vi.fn()
  show(<Owner items={regions} onChange={onChange} />)
  const field = screen.getByRole('combobox', { name: 'Регион' })
  expect(field.textContent).toBe('Выберите из списка')

  await userEvent.tab()
  await userEvent.keyboard('{ArrowDown}')
  const list = within(screen.getByRole('dialog'))
  expect(list.getByText('4 значения для выбора')).toBeTruthy()
  await userEvent.keyboard('ру ка')
  expect(texts(list.getAllByRole('option'))[0]?.trim()).toBe('Карта рублёвая')
  await userEvent.keyboard('{Enter}')
  expect(onChange.mock.lastCall?.[0]).toBe(1)
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(document.activeElement).toBe(field)

  await userEvent.click(screen.getByRole('button', { name: 'Очистить' }))
  // Clearing reports undefined and brings the prompt back.
  expect(onChange.mock.lastCall?.[0]).toBeUndefined()
  expect(field.textContent).toBe('Выберите из списка')
})

// Казань, value 2, is chosen in each row. A lone space is no search, so the chosen item leads and
// Тверь follows. With "ка ру" the only match comes first and the chosen item second, so items that
// don't match stay in the list, below the match. In the last row "3" is looked for in `value` and
// finds Счет.
test.each([
  ['what is chosen comes first', {}, ' ', 'Казань', 'Тверь'],
  ['every word has to match', {}, 'ка ру', 'Карта рублёвая', 'Казань'],
  ['another text than the label may be searched', { searchTest: 'value' }, '3', 'Счет', 'Казань'],
])('in the list of a select %s', async (_, props, typed, ...first) => {
  show(<Owner items={regions} value={2} {...props} />)
  await userEvent.click(screen.getByRole('combobox', { name: 'Регион' }))
  await userEvent.keyboard(typed)
  expect(texts(screen.getAllByRole('option').slice(0, 2)).map(text => text?.trim())).toEqual(first)
  // The count covers matches only, although at least two options are still listed.
  if (typed.trim()) expect(screen.getByRole('status').textContent).toBe('1 значение для выбора')
  await userEvent.keyboard('{Escape}')
})

test('the list closes when the focus moves on, and with Escape', async () => {
  // Two items are needed here, because a single one would be picked automatically.
  show(
    <>
      <Owner items={regions.slice(0, 2)} />
      <button type="button">Дальше</button>
    </>,
  )
  const field = screen.getByRole('combobox')
  await userEvent.click(field)
  await userEvent.tab()
  expect(screen.queryByRole('dialog')).toBeNull()
  // After Tab the focus must stay on the next control, whereas Escape, checked below, brings it
  // back to the field.
  expect(document.activeElement?.textContent).toBe('Дальше')
  await userEvent.click(field)
  await userEvent.keyboard('{Escape}')
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(document.activeElement).toBe(field)
})

// Values are compared with their type, so the text "1" doesn't select the item with the number 1.
// A lone item is picked even over the foreign value 7, but not when the field is read-only.
test.each([
  ['a value of another type matches no item', { items: regions, value: '1' }, 'Выберите из списка'],
  ['a single item is picked automatically', { items: regions.slice(0, 1) }, 'Тверь'],
  ['a single item replaces a value that is not offered', { items: regions.slice(0, 1), value: 7 }, 'Тверь'],
  ['a read-only field picks nothing', { items: regions.slice(0, 1), readOnly: true }, 'Выбор недоступен'],
  ['without items nothing can be chosen', { items: [] }, 'Выбор недоступен'],
])('%s', (_, props, shown) => {
  show(<Owner {...props} />)
  expect(screen.getByRole('combobox').textContent?.trim()).toBe(shown)
})

// The form holds the amount as the text "1000" while the items carry numbers, so `MoneyInput` has
// to match across the two types and report "5000" as text again. One arrow down from the chosen
// 1000 reaches 5000.
test('an amount can be chosen from a list', async () => {
  const onChange = vi.fn()
  const items = [1000, 5000].map(code => ({ code, label: `${code} ₽` }))
  const offered = { items, attributeValue: 'code', attributeLabel: 'label' }
  show(<MoneyInput labelText="common/amount" value="1000" onChange={onChange} {...offered} />)
  const amount = screen.getByRole('combobox', { name: 'Сумма' })
  expect(amount.textContent?.trim()).toBe('1000 ₽')
  await userEvent.click(amount)
  await userEvent.keyboard('{ArrowDown}{Enter}')
  expect(onChange.mock.lastCall?.[0]).toBe('5000')
})

// The starting answer "gone" isn't among the items, so the form is invalid at first. `false` is a
// real answer and satisfies `required`.
test('an answer is one of those offered, or any text if other answers are accepted', async () => {
  const onPick = vi.fn()
  const items = [
    { code: true, label: 'Разрешить' },
    { code: false, label: 'Запретить' },
    { code: 'later', label: 'Позже', disabled: true },
  ]
  const radios = (anotherAnswerAvailable: boolean) => (
    <Provider store={appStore}>
      <BoundForm form={declareForm('Page')} initialValues={{ answer: 'gone' }}>
        <RadioGroup
          name={anyField('answer')}
          required
          items={items}
          onPick={onPick}
          field={{ anotherAnswerAvailable }}
        />
      </BoundForm>
    </Provider>
  )
  const { rerender } = render(radios(false))
  expect(isValid()).toBe(false)
  await userEvent.click(screen.getByLabelText('Запретить'))
  await userEvent.click(screen.getByLabelText('Запретить'))
  await userEvent.click(screen.getByLabelText('Позже'))
  // Three clicks give one report: the second click on the same answer and the click on the
  // disabled one change nothing.
  expect([value('answer'), isValid(), onPick.mock.calls]).toEqual([false, true, [[false]]])

  // The same tree is drawn again with other answers allowed, so the form keeps the answer `false`
  // from before.
  rerender(radios(true))
  await userEvent.click(screen.getByRole('checkbox', { name: 'Другое' }))
  // Ticking the box drops the earlier answer at once, and the form stays invalid until some text
  // is typed.
  expect([value('answer'), isValid()]).toEqual([null, false])
  await userEvent.type(screen.getByRole('textbox', { name: 'Другое' }), 'По пятницам')
  expect([value('answer'), isValid()]).toEqual(['По пятницам', true])
  await userEvent.click(screen.getByLabelText('Разрешить'))
  expect(screen.queryByRole('textbox')).toBeNull()
})

// "a" stands before "b" in the items, yet ticking it gives "b", "a": the order of ticking is kept,
// not that of the items.
test('a ticked answer is added to the end of the list', async () => {
  const onChange = vi.fn()
  const items = ['a', 'b'].map(name => ({ value: name, label: name }))
  const set = (list: readonly string[]) => <CheckboxSet items={items} value={list} onChange={onChange} />
  const { rerender } = render(set(['b']))
  await userEvent.click(screen.getByLabelText('a'))
  expect(onChange.mock.lastCall?.[0]).toEqual(['b', 'a'])
  // `CheckboxSet` gets its value from outside, so the reported list is handed back by hand before
  // the next click.
  rerender(set(['b', 'a']))
  await userEvent.click(screen.getByLabelText('b'))
  expect(onChange.mock.lastCall?.[0]).toEqual(['a'])
})

const ten = Array.from({ length: 10 }, (_, id) => ({ id, name: String(id) }))

// Five links are shown at first. With 6 and 8 chosen, these lead and 0, 1, 2 fill the remaining
// places, which hides five. Seven chosen links are all shown despite the limit, which hides three.
test.each([
  [[], '0 1 2 3 4 Еще (5)'],
  [[6, 8], '6 8 0 1 2 Еще (5)'],
  [[0, 1, 2, 3, 4, 5, 9], '0 1 2 3 4 5 9 Еще (3)'],
])('of ten links the chosen ones, %j, come first', async (chosen, shown) => {
  show(<LinkPicker items={ten} itemsMap={{ title: 'name' }} value={chosen} />)
  const links = () => texts(screen.getAllByRole('button')).join(' ')
  expect(links()).toBe(shown)
  await userEvent.click(screen.getByRole('button', { name: /Еще/ }))
  // Once expanded, the links return to the order of the items, whatever is chosen.
  expect(links()).toBe('0 1 2 3 4 5 6 7 8 9 Скрыть')
})

// In the single case a click on the chosen 3 empties the field to null, and 4 then fills it. In
// the multiple case 5 is taken out of 2 and 5, then 7 is added at the end.
test.each([
  [false, 3, [3, 4], [null, 4]],
  [true, [2, 5], [5, 7], [[2], [2, 7]]],
])('with several choices %s, links change the field from %j', async (multipleSelect, initial, clicks, results) => {
  const onPick = vi.fn()
  const onClear = vi.fn()
  show(
    <BoundForm form={declareForm('Page')} initialValues={{ link: initial }}>
      <LinkPicker
        name={anyField('link')}
        items={ten}
        itemsMap={{ title: 'name' }}
        limit={10}
        multipleSelect={multipleSelect}
        onPick={onPick}
        onClear={onClear}
      />
    </BoundForm>,
  )
  for (const [index, id] of clicks.entries()) {
    await userEvent.click(screen.getByRole('button', { name: String(id) }))
    expect(value('link')).toEqual(results[index])
  }
  // The first click always removes and the second adds, so each handler is called once, with the
  // clicked id and not the whole list.
  expect([onClear.mock.calls, onPick.mock.calls]).toEqual([[[clicks[0]]], [[clicks[1]]]])
})
