// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { appStore } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { Form, type FormProps } from './Form'
import { FormElement } from './FormElement'

// The first test looks for a word of a translated message, so the texts have to be there before a
// form is drawn.
beforeAll(loadAllTexts)

/**
 * The form reads the virtual keyboard from the store and can't be drawn without a provider. All
 * tests share the one store.
 */
const page = (props: FormProps) => (
  <Provider store={appStore}>
    <Form {...props} />
  </Provider>
)
const input = (label: string) => screen.getByLabelText<HTMLInputElement>(label)
const button = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Далее' })

test('a form checks what is typed, disables its button and keeps its values when its page is drawn again', async () => {
  const onClick = vi.fn()
  const handleSubmit = vi.fn()
  const props = {
    fields: [{ id: 'a', fromApi: true, name: 'Счет', reqType: 'NUMBER', strictLength: 3 }],
    buttons: [{ text: 'Далее', disableByValidator: true, onClick }],
    handleSubmit,
  }
  // First an empty `values`, then none at all: the form has to go on with its own values once the
  // page stops giving them.
  const { rerender } = render(page({ ...props, values: {} }))
  rerender(page(props))
  await userEvent.type(input('Счет'), '1x2')
  // Only `12` counts, since the letter is dropped, and two digits fall short of the strict length
  // of 3.
  expect(button().disabled).toBe(true)
  expect(document.getElementById(input('Счет').getAttribute('aria-describedby') ?? '')?.textContent).toContain('длина')
  // A new props object with the same content must not wipe the `12`; the next key has to make it
  // `123`.
  rerender(page({ ...props }))
  await userEvent.type(input('Счет'), '3{Enter}')
  await userEvent.click(button())
  // A button's handler gets the event first and the state of the form second, hence the index 1.
  expect(onClick.mock.lastCall?.[1].values).toEqual({ a: '123' })
  // Enter has called it once, and the click on the button must not call it again.
  expect(handleSubmit).toHaveBeenCalledOnce()
})

test("the capitals of a provider's mask are fixed characters, as its pattern expects them", async () => {
  const onChange = vi.fn()
  render(page({ fields: [{ id: 'a', label: 'Договор', mask: 'NL-999', regExpr: '^NL-\\d{3}$' }], onChange }))
  // Only digits are typed: `NL-` has to come from the mask, or the pattern would refuse the value.
  await userEvent.type(input('Договор'), '123')
  expect(onChange.mock.lastCall?.[0]).toMatchObject({ values: { a: 'NL-123' }, isValid: true })
})

test('a wrong field is checked again when the one that it depends on changes', async () => {
  // The rule for `b` reads `a` from the values passed along, so the check repeated after a change
  // of `a` has to see the new `a`.
  const onValidate: FormProps['onValidate'] = (value, { id }, { values }) => {
    const valid = id === 'a' || value === values.a
    return { value, valid, errors: valid ? [] : ['Не совпадает'] }
  }
  const fields = [
    { id: 'a', label: 'Код' },
    { id: 'b', label: 'Ещё раз' },
  ]
  render(page({ fields, onValidate, dependencies: { a: 'b' } }))
  await userEvent.type(input('Ещё раз'), '1')
  screen.getByText('Не совпадает')
  // Now both are `1`. The error of `b` has to go although `b` itself isn't touched again.
  await userEvent.type(input('Код'), '1')
  expect(screen.queryByText('Не совпадает')).toBeNull()
})

test('given values are checked, and the layout places fields and buttons', () => {
  const { container } = render(
    page({
      values: { b: 'x' },
      validateOnProps: true,
      showErrorsOnInit: true,
      fields: [{ id: 'a', label: 'А' }],
      buttons: [{ text: 'Далее', disableByValidator: true }],
      children: ['%BUTTONS%', <FormElement key="b" id="b" label="Б" regExpr="\d" regExprMessage="!" />, '%FIELDS%'],
    }),
  )
  // The text shows the order: the button, then `b` with its label and error, then `a`. The field
  // `b` stands only in the layout, yet its `x`, which has no digit, has to disable the button.
  expect(container.textContent).toBe('ДалееБ!А')
  expect(button().disabled).toBe(true)
})

test('the only items of several choices are all picked after the first drawing', () => {
  const onChange = vi.fn()
  const fields = [
    { id: 'a', fromApi: true, type: 'selectInput', valueList: [{ label: 'Москва' }] },
    { id: 'b', fromApi: true, reqType: 'table', valueList: [{ code: 7, label: 'Семь' }] },
    { id: 'c', fromApi: true, reqType: 'table', readOnly: true, valueList: [{ label: 'Нет' }] },
  ]
  render(page({ fields, onChange }))
  // Without a code the label becomes the value, and the read-only `c` is left alone. Both picks
  // have to be in the last state, so the second report must build on the first.
  expect(onChange.mock.lastCall?.[0].values).toEqual({ a: 'Москва', b: 7 })
})

test('an address from the server that would run a script is no link', () => {
  const fields = [{ id: 'a', reqType: 'url', name: 'Условия', url: 'javascript:alert(1)' }]
  const { container } = render(page({ fields }))
  // The caption stays as plain text; only the link is left out.
  expect([container.textContent, container.querySelector('a')]).toEqual(['Условия', null])
})

test('markup is shown only where it is asked for, and without scripts', async () => {
  const html = '<b>Да</b><img src="x" onerror="alert(1)">'
  const fields = [
    { id: 'a', type: 'text', isMarkup: true, value: html },
    { id: 'b', reqType: 'BOOLEAN', isMarkup: true, label: html, additionalActions: [{ children: 'Подробнее' }] },
    { id: 'c', type: 'text', value: html },
    { id: 'd', reqType: 'BOOLEAN', label: html },
    { id: 'e', type: 'tip', text: html, hints: html, error: html },
  ]
  const { container } = render(page({ fields }))
  // The whole text has to be `Да`, which fits the bold elements but not the fields that show the
  // tags as text. Waiting lets the markup be drawn first.
  await screen.findAllByText('Да')
  const marked = [...container.querySelectorAll('b')].map(one =>
    one.closest('[data-field]')?.getAttribute('data-field'),
  )
  // Names the field around each bold element, so markup in `c`, `d` or `e` would add an entry.
  expect(marked).toEqual(['a', 'b'])
  expect(container.querySelector('[onerror]')).toBeNull()
  screen.getByText('Подробнее')
})

test('a numeric field keeps the point of an amount and of an offered code', async () => {
  const onChange = vi.fn()
  const fields = [
    { id: 'a', label: 'Сумма', type: 'moneyInput', reqType: 'NUMBER' },
    { id: 'b', fromApi: true, type: 'selectInput', reqType: 'NUMBER', valueList: [{ code: '1.5', label: 'Полтора' }] },
  ]
  render(page({ fields, onChange }))
  await userEvent.type(input('Сумма'), '12.5')
  // Cleaning to digits would turn `12.5` into `125`. The code `1.5` is picked without typing,
  // being the only item.
  expect(onChange.mock.lastCall?.[0].values).toEqual({ a: '12.5', b: '1.5' })
})
