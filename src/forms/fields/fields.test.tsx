/*
 * Checks the fields as a user meets them, drawn with the real store and the real texts, and
 * compares what the element shows with what the form holds. `userEvent` types one character after
 * another, while `fireEvent.change` replaces the whole text at once and so stands for a paste or a
 * password manager. The difference matters, because a character that doesn't fit is dropped while
 * typing, but a pasted text is kept or refused whole. The tests share one store, and the forms
 * drawn here are all called "Page".
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { appStore, getState } from '@/core/store/store'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { loadAllTexts } from '@/i18n/dictionary'
import { embossedName, unifiedFormat } from '@/i18n/masks/letters'
import { maskTemplates } from '@/i18n/masks/templates'
import { FieldFrame } from '../frame/FieldFrame'
import { BoundForm } from '../state/BoundForm'
import { formActions, selectForm } from '../state/formSlice'
import { Input } from './Input'
import { InputField, type InputFieldProps } from './InputField'
import { OfferAgreementField } from './OfferAgreementField'
import { SearchBar } from './SearchBar'
import { SwitchField } from './SwitchField'

// The expectations compare translated words, so the dictionary has to be there before the first
// render.
beforeAll(loadAllTexts)

const draw = (fields: ReactNode, initialValues = {}) =>
  render(
    <Provider store={appStore}>
      <BoundForm form={declareForm('Page')} initialValues={initialValues}>
        {fields}
      </BoundForm>
    </Provider>,
  )
/**
 * Undefined means that the form holds nothing for the field, which differs from the '' of a field
 * that was emptied.
 */
const value = (name: string) => selectForm(getState(), 'Page')?.values?.[name]
/**
 * Throws if no element or more than one has the label, so the labels within one test must differ.
 */
const field = (name: string) => screen.getByLabelText<HTMLInputElement>(name)

test('a label, its error and its tips belong to the input', async () => {
  draw(
    <InputField
      name={anyField('login')}
      labelText={<>Логин</>}
      required
      validate={text => (text ? undefined : 'validator/mandatoryField')}
      tipText={['common/optional', ['common/#', 5]]}
      activeTipText="common/attention"
    />,
  )
  // Follows the ids of `aria-describedby` to their elements, in the order in which a screen reader
  // gets them. An id without an element would give undefined and fail the comparison.
  const describedBy = () =>
    field('Логин')
      .getAttribute('aria-describedby')
      ?.split(' ')
      .map(id => document.getElementById(id)?.textContent)
  // Both tips are in one element, so their texts run together without a space. The empty field
  // already fails its validator, yet no error shows before a visit.
  expect(describedBy()).toEqual(['Необязательно№\u00a05'])
  expect(field('Логин').getAttribute('aria-invalid')).toBeNull()

  await userEvent.click(field('Логин'))
  // The focus puts the active tip before the lasting one; leaving the field puts the error in its
  // place.
  expect(describedBy()).toEqual(['ВниманиеНеобязательно№\u00a05'])
  await userEvent.tab()
  expect(describedBy()).toEqual(['Поле обязательно для заполнения', 'Необязательно№\u00a05'])
  expect(field('Логин').getAttribute('aria-invalid')).toBe('true')
})

test('leaving a field that was focused by code shows no error while it is unchanged', async () => {
  // The validator refuses any value, so whether the error shows depends only on how the field got
  // its focus and lost it.
  draw(<InputField name={anyField('login')} labelText={<>Логин</>} validate={() => 'common/attention'} autoFocus />)
  await userEvent.tab()
  expect(field('Логин').getAttribute('aria-invalid')).toBeNull()
  // The value is still unchanged; what differs from the first visit is that the user chose the
  // field.
  await userEvent.click(field('Логин'))
  await userEvent.tab()
  expect(field('Логин').getAttribute('aria-invalid')).toBe('true')
})

test('a mask that takes letters gets a keyboard with letters, also where it is written in capitals', async () => {
  draw(<InputField name={anyField('licence')} labelText={<>Права</>} mask="AA 999" />)
  await userEvent.type(field('Права'), 'ВК123')
  // The mask is read as "aa 999" and adds the space itself: five typed characters become six. A
  // null `inputmode` leaves the keyboard to the browser, where a mask of digits alone would ask
  // for 'numeric'.
  expect([value('licence'), field('Права').getAttribute('inputmode')]).toEqual(['ВК 123', null])
})

test('a form keeps what the normaliser leaves, and a refused character is not reported', async () => {
  const onChangeValue = vi.fn()
  draw(<InputField name={anyField('inn')} labelText={<>ИНН</>} digitsOnly onChangeValue={onChangeValue} />)
  await userEvent.type(field('ИНН'), '12a3')
  expect([value('inn'), field('ИНН').value]).toEqual(['123', '123'])
  // Four keys give three calls: the refused "a" changes nothing, so nothing is reported for it.
  expect(onChangeValue.mock.calls).toEqual([['1'], ['12'], ['123']])

  // A change from outside the element has to reach it as well. `act` lets React draw it before the
  // next line reads the field.
  act(() => void formActions.change({ form: 'Page', field: 'inn', value: '77' }))
  expect(field('ИНН').value).toBe('77')
})

test('a masked field shows its beginning while it has the focus, and keeps no value without a digit', async () => {
  draw(<InputField name={anyField('phone')} labelText={<>Телефон</>} mask={maskTemplates.phoneNumber} />)
  await userEvent.click(field('Телефон'))
  // The beginning of the mask is only shown: the form gets no value from the focus alone.
  expect([field('Телефон').value, value('phone')]).toEqual(['+7 (', undefined])
  await userEvent.keyboard('9')
  expect(value('phone')).toBe('+7 (9')
  await userEvent.keyboard('{Backspace}')
  // With its last digit gone the value is '', not the '+7 (' that is still on the screen.
  expect([field('Телефон').value, value('phone')]).toEqual(['+7 (', ''])
  await userEvent.tab()
  expect(field('Телефон').value).toBe('')
})

test('a password manager fills in a phone in any form', () => {
  draw(<InputField name={anyField('phone')} labelText={<>Телефон</>} mask={maskTemplates.phoneNumber} />)
  fireEvent.change(field('Телефон'), { target: { value: '89001234567' } })
  // The leading 8 gives way to the mask's +7, and the other ten digits fill its places: 900, 123,
  // 45, 67.
  expect(value('phone')).toBe('+7 (900) 123-45-67')
})

// Each row holds the props, the pasted text, the text that has to stay and the error, if one is
// due. The space in '7707 083893' may go, but '12.5' stays as it is with an error, since without
// its point it would read 125.
test.each<[string, Partial<InputFieldProps>, string, string, string?]>([
  ['an address', { type: 'email' }, ' anna+bank@mail.example\n', 'anna+bank@mail.example'],
  ['digits', { digitsOnly: true }, '7707 083893', '7707083893'],
  ['digits', { digitsOnly: true }, '12.5', '12.5', 'Недопустимые символы: .'],
  ['a phone', { mask: maskTemplates.phoneNumber }, '+1 900 555-01-04', '+1 900 555-01-04', 'Значение указано неверно'],
  ['a text', { maxLength: 5 }, 'договор', 'договор', 'Значение поля не должно превышать 5 символов.'],
  ['a password', { type: 'password' }, 'ё'.repeat(29), 'ё'.repeat(29)],
  ['a purpose', { normalizer: unifiedFormat, multiline: true }, 'Счет — 5 €', 'Счет — 5 €', 'Недопустимые символы: €'],
  ['a name on a card', { normalizer: text => embossedName(text) }, 'Игорь Ли', 'IGOR LI'],
  ['a Latin text', { charsFilter: /^[a-z]*$/ }, 'moscow, ru', 'moscow, ru', 'Значение указано неверно'],
])('%s (%j): what is pasted is kept or refused, never changed', (_, props, pasted, kept, error) => {
  draw(<InputField name={anyField('field')} labelText={<>Поле</>} {...props} />)
  fireEvent.change(field('Поле'), { target: { value: pasted } })
  // The form and the element have to agree, or the user would send something other than what is on
  // the screen.
  expect([value('field'), field('Поле').value]).toEqual([kept, kept])
  // Expected right after the paste, without leaving the field. A row without an error compares
  // undefined with undefined, as there is no element to read.
  expect(document.querySelector('.ryx-form__error')?.textContent).toBe(error)
})

test('a typed character without a place is ignored, except in a password, where nobody would see it', async () => {
  draw(
    <>
      <InputField name={anyField('inn')} labelText={<>ИНН</>} maxLength={3} />
      <InputField name={anyField('password')} labelText={<>Пароль</>} type="password" maxLength={3} />
    </>,
  )
  await userEvent.type(field('ИНН'), '1234')
  await userEvent.type(field('Пароль'), '1234')
  // Both fields allow three characters. The fourth is dropped where its absence can be seen, but a
  // password silently cut to '123' would just be wrong.
  expect([value('inn'), value('password')]).toEqual(['123', '1234'])
})

test('an input outside of a form reports its value and its props', async () => {
  const onChange = vi.fn()
  const { rerender } = render(<Input id="name" aria-label="Имя" value="Ан" onChange={onChange} />)
  await userEvent.type(field('Имя'), 'я')
  expect(onChange).toHaveBeenCalledExactlyOnceWith('Аня', { props: expect.objectContaining({ id: 'name' }) })
  // The owner never passes the new text back, so the element returns to the `value` it was given.
  expect(field('Имя').value).toBe('Ан')
  rerender(<Input id="name" aria-label="Имя" value="Ан" onChange={onChange} disabled />)
  await userEvent.type(field('Имя'), 'я')
  expect(onChange).toHaveBeenCalledTimes(1)
})

test.each([
  ['on its own', <Input key="loose" aria-label="Телефон" value="+7 (900) ***" sensitiveData />],
  ['in a form', <InputField key="bound" name={anyField('phone')} labelText={<>Телефон</>} sensitiveData />],
])('personal data that is shown masked can not be copied, %s', (_, input) => {
  draw(input)
  // `fireEvent` returns false if a handler called `preventDefault`, which is what stops the
  // copying.
  expect(fireEvent.copy(field('Телефон'))).toBe(false)
  expect(getState().popup).toMatchObject({ text: 'app/copyError' })
})

test.each([
  ['one-time-code', 'text', false],
  [undefined, 'text', false],
  ['current-password', 'password', true],
  ['new-password', 'password', true],
])('a secret for %s is a %s to password managers, and can not be copied', (autoComplete, type, isLeftToBrowser) => {
  draw(<InputField name={anyField('secret')} labelText={<>Код</>} type="password" autoComplete={autoComplete} />)
  // True means that the copy event was left alone. Only an `autoComplete` that ends in "-password"
  // keeps the type "password"; a missing one makes the field a secret like a one-time code.
  expect([field('Код').type, fireEvent.copy(field('Код'))]).toEqual([type, isLeftToBrowser])
})

test('a switch keeps true or false, and shows what belongs to it while it is on', async () => {
  const onSwitch = vi.fn()
  draw(
    <>
      <SwitchField name={anyField('save')} labelText={<>Сохранить</>} onSwitch={onSwitch}>
        Название
      </SwitchField>
      <SwitchField id="read" value="true" labelText={<>Прочитано</>} onSwitch={onSwitch} readOnly />
    </>,
    { save: 'true' },
  )
  expect(screen.getByText('Название')).toBeTruthy()
  await userEvent.click(screen.getByText('Сохранить'))
  // The form began with the text 'true' and now holds the boolean false; the content below the
  // switch went away with it.
  expect([value('save'), screen.queryByText('Название')]).toEqual([false, null])
  expect(onSwitch).toHaveBeenCalledExactlyOnceWith('save', false)
  await userEvent.click(field('Прочитано'))
  // The count is still the one from the first switch, as the read-only one drops the tap before it
  // reports.
  expect(onSwitch).toHaveBeenCalledTimes(1)
})

test('an offer makes the form invalid only while it asks for consent', () => {
  // Holds the whole tree, because `rerender` has to update the same mounted form; `draw` would
  // mount a second one.
  const offer = (needApprove: boolean) => (
    <Provider store={appStore}>
      <BoundForm form={declareForm('Page')}>
        <OfferAgreementField data={{ text: 'Условия', needApprove }} />
      </BoundForm>
    </Provider>
  )
  const { rerender } = render(offer(true))
  expect(selectForm(getState(), 'Page')?.syncErrors).toEqual({ offerSwitcher: 'common/offer/agreement/accept' })
  rerender(offer(false))
  // Without the need for consent the switch is no longer drawn, and its error has to leave the
  // form with it.
  expect(selectForm(getState(), 'Page')?.syncErrors).toEqual({})
})

test('a search takes up to 59 typed characters, and a longer text that was pasted whole', () => {
  const onChange = vi.fn()
  render(<SearchBar value={'а'.repeat(59)} onChange={onChange} />)
  const search = screen.getByRole('textbox')
  // One character more than the 59 there counts as typing, so it is refused. The 70 others replace
  // the whole text, count as a paste and stay.
  fireEvent.change(search, { target: { value: 'а'.repeat(60) } })
  expect(onChange).not.toHaveBeenCalled()
  fireEvent.change(search, { target: { value: 'б'.repeat(70) } })
  // Only the first argument is compared; the second carries the props of the search bar.
  expect(onChange.mock.calls.map(([text]) => text)).toEqual(['б'.repeat(70)])
})

test('a field that does not keep a pasted text says so, until the next edit', () => {
  const onChange = vi.fn()
  render(
    <FieldFrame labelText="payments/templateName">
      <Input value="" maxLength={5} onChange={onChange} />
    </FieldFrame>,
  )
  const input = screen.getByRole('textbox')
  // Eleven characters for five places: `onChange` isn't called, and the frame around the input
  // shows the reason.
  fireEvent.change(input, { target: { value: 'длинное имя' } })
  expect(screen.getByText('Скопированный текст сюда не подходит')).toBeTruthy()
  fireEvent.change(input, { target: { value: 'имя' } })
  expect(screen.queryByText('Скопированный текст сюда не подходит')).toBeNull()
  expect(onChange.mock.calls.map(([text]) => text)).toEqual(['имя'])
})

test('the Tab key passes the cross, which gives the focus back to its field', async () => {
  draw(
    <>
      <InputField name={anyField('inn')} labelText={<>ИНН</>} hasClear />
      <InputField name={anyField('account')} labelText={<>Счет</>} />
    </>,
    { inn: '7727406020' },
  )
  await userEvent.click(field('ИНН'))
  await userEvent.tab()
  // The cross stands between the two fields but is no stop for the Tab key; it is still found by
  // its role and can be clicked.
  expect(document.activeElement).toBe(field('Счет'))
  await userEvent.click(screen.getByRole('button', { name: 'Очистить' }))
  expect(document.activeElement).toBe(field('ИНН'))
  expect(value('inn')).toBe('')
})
