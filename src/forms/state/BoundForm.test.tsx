/*
 * Drives forms through a rendered page and the app's shared store, then checks both what is drawn
 * and what the form's record in the state holds. The small components before the tests play the
 * parts of a page: fields that report their drawings to a mock, buttons that send the form, a list
 * of rows and a reader of one value. Events go in through the DOM, pass through the form into the
 * store, and come back as values, marks and messages. Several tests open a page, close it and open
 * it again, because what survives a closing depends on how the form is declared.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { type ReactNode, StrictMode } from 'react'
import { Provider } from 'react-redux'
import { afterEach, expect, test, vi } from 'vitest'
import { appStore, getState } from '@/core/store/store'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { declareSectionedForm } from '@/forms/state/declareSectionedForm'
import type { FormMessage } from '../validation/validate'
import { BoundForm, FormSection } from './BoundForm'
import { type FormState, type FormValues, formActions, selectForm } from './formSlice'
import { useFormValues } from './formValues'
import { SubmitButton } from './SubmitButton'
import { asText, type FieldOptions, useField } from './useField'
import { useFieldList } from './useFieldList'
import { useForm } from './useForm'

/**
 * Gets the field's name on each run of Input, so its calls count drawings, including the second
 * run that strict mode adds.
 */
const drawn = vi.fn<(field: string) => void>()

/**
 * The hook runs before the check of `visible`, so a hidden field still takes part in the form and
 * its drawing is still counted. A message needs both marks: a wrong field that nobody has left
 * stays silent.
 */
function Input({ name, ...options }: FieldOptions & { readonly name: string }) {
  const { input, meta } = useField(anyField(name), { ...options, format: asText })
  drawn(name)
  if (options.visible === false) return null
  return (
    <>
      <input {...input} aria-label={name} />
      {meta.touched && meta.invalid && <p role="alert">{`${name}: ${meta.error}`}</p>}
    </>
  )
}

const draw = (page: ReactNode, strict = false) => {
  const inStore = <Provider store={appStore}>{page}</Provider>
  return render(strict ? <StrictMode>{inStore}</StrictMode> : inStore)
}

/**
 * Reads the state at the moment of the call, so it has to be called again after each event.
 */
const record = (name = 'Transfer'): FormState | undefined => selectForm(getState(), name)
const type = (field: string, value: string) => fireEvent.change(screen.getByLabelText(field), { target: { value } })
const shown = (field: string) => screen.getByLabelText<HTMLInputElement>(field).value
/**
 * The messages come in document order, not in the order in which the errors arose.
 */
const alerts = () => screen.queryAllByRole('alert').map(alert => alert.textContent)

/**
 * Anything falsy counts as missing, so an empty string fails just like a value that was never
 * typed.
 */
const required = (value: unknown): FormMessage | undefined => (value ? undefined : 'validator/mandatoryField')

const drawnValues = vi.fn<(value: unknown) => void>()

/**
 * Notes the raw value of each drawing, without `asText`, so that a first drawing without a value
 * would show up as undefined.
 */
function Probe() {
  drawnValues(useField(anyField('amount')).input.value)
  return null
}

/**
 * Stands outside the BoundForm that it draws, so it must name the form to `useForm`. Components
 * inside, such as Next, get it from their surroundings.
 */
function Page({ withTarget, onSubmit }: { readonly withTarget: boolean; readonly onSubmit: () => void }) {
  const { valid } = useForm(declareForm('Transfer'))
  return (
    <BoundForm
      form={declareForm('Transfer')}
      validate={values => (values.amount ? {} : { amount: 'validator/notAmount' })}
      onSubmit={onSubmit}
    >
      <Input name="purpose" />
      <Input name="target" visible={withTarget} validate={required} />
      <Input name="amount" />
      <button type="submit">{valid ? 'Далее' : 'Заполните'}</button>
    </BoundForm>
  )
}

/**
 * The handler may return nothing, hence the `?.`. The catch keeps a failed sending from ending as
 * an unhandled rejection in the test run.
 */
function Next() {
  const { submitting, handleSubmit } = useForm()
  return (
    <button type="button" disabled={submitting} onClick={event => void handleSubmit()(event)?.catch(() => undefined)}>
      Далее
    </button>
  )
}

/**
 * Each name holds the index, such as phones[0], and serves as both key and section. Removing the
 * first of two rows therefore takes the second section off the page, while the values move up into
 * the first.
 */
function Phones() {
  const { names, add, remove } = useFieldList(anyField('phones'))
  return (
    <>
      {names.map((name, index) => (
        <FormSection key={name} name={name}>
          <Input name="number" validate={required} />
          <button type="button" onClick={() => remove(index)}>
            Удалить
          </button>
        </FormSection>
      ))}
      <button type="button" onClick={() => add()}>
        Добавить
      </button>
    </>
  )
}

function Amount() {
  return <output>{String(useFormValues(declareForm('Transfer'), ['amount']).amount)}</output>
}

// The mock is cleared after the unmount, so no drawing of one test counts in the next.
afterEach(() => {
  cleanup()
  drawn.mockClear()
})

test.each([false, true])('one letter redraws one field (strict mode: %s)', strict => {
  draw(
    <BoundForm form={declareForm('Transfer')} initialValues={{ amount: '10', purpose: 'чай' }}>
      <Input name="amount" validate={required} />
      <Input name="purpose" />
    </BoundForm>,
    strict,
  )
  expect(shown('purpose')).toBe('чай')
  // Forgets the drawings of the opening, so that what follows counts only those caused by the
  // letter.
  drawn.mockClear()
  type('amount', '100')
  expect(new Set(drawn.mock.calls.flat())).toEqual(new Set(['amount']))
  // Strict mode runs a component twice for each drawing, so two calls are still one redraw.
  expect(drawn).toHaveBeenCalledTimes(strict ? 2 : 1)
  expect(record()?.values).toEqual({ amount: '100', purpose: 'чай' })
})

test('the first drawing shows the initial values', () => {
  draw(
    <BoundForm form={declareForm('Transfer')} initialValues={{ amount: '10' }}>
      <Probe />
    </BoundForm>,
  )
  // A set of exactly one value proves that no drawing, not even the first, came before the initial
  // values were there.
  expect(new Set(drawnValues.mock.calls.flat())).toEqual(new Set(['10']))
})

// Strict mode also runs the clean-up of effects once right after mounting, while the page stays
// open. The record has to survive that and go only at the real closing.
test.each([false, true])('a closing page drops its secrets, or its record (strict mode: %s)', async strict => {
  const form = (life?: { readonly keeps: 'visit' }) => (
    <BoundForm form={declareForm('Transfer', life)} initialValues={{ amount: '10' }}>
      <Input name="amount" />
      <Input name="csc" secret />
    </BoundForm>
  )
  const kept = draw(form({ keeps: 'visit' }), strict)
  type('amount', '25')
  type('csc', '123')
  // Watched only from here on, so the count below covers the closing and not the typing before it.
  const actions = vi.spyOn(appStore, 'dispatch')
  await act(async () => kept.unmount())
  // A form kept for the visit retains its initial and typed values. The secret goes, and so do the
  // marks and registered fields.
  expect(record()).toEqual({ initial: { amount: '10' }, values: { amount: '25' } })
  expect(actions).toHaveBeenCalledTimes(1)

  // The same record is opened by a declaration without `keeps`. It still shows the 25 from the
  // earlier visit, but this closing removes the whole record.
  const again = draw(form(), strict)
  expect(shown('amount')).toBe('25')
  await act(async () => again.unmount())
  expect(getState().form).not.toHaveProperty('Transfer')
})

test('a secret goes through the store with a mark', () => {
  draw(
    <BoundForm form={declareForm('Transfer')}>
      <Input name="csc" secret />
    </BoundForm>,
  )
  const seen = vi.spyOn(appStore, 'dispatch')
  type('csc', '123')
  // The mark stands beside `data`, on the action itself, so whatever sees the action can tell
  // without knowing the form.
  expect(seen.mock.lastCall).toEqual([
    { type: 'FORM.CHANGE', data: { form: 'Transfer', field: 'csc', value: '123' }, secret: true },
  ])
  expect(record()?.secretFields).toEqual(['csc'])
})

test('an error shows once its field is left, and only fields on the screen are checked', () => {
  const onSubmit = vi.fn()
  const page = draw(<Page withTarget onSubmit={onSubmit} />)
  expect(screen.getByRole('button').textContent).toBe('Заполните')
  expect(alerts()).toEqual([])
  fireEvent.focus(screen.getByLabelText('amount'))
  expect(record()?.active).toBe('amount')
  fireEvent.blur(screen.getByLabelText('amount'))
  expect(alerts()).toEqual(['amount: validator/notAmount'])

  // Sending marks the fields on the screen as left, so target complains although it was never
  // focused. Focus goes to target because it comes before amount in the document.
  fireEvent.click(screen.getByRole('button'))
  expect(alerts()).toEqual(['target: validator/mandatoryField', 'amount: validator/notAmount'])
  expect(document.activeElement).toBe(screen.getByLabelText('target'))
  expect(onSubmit).not.toHaveBeenCalled()

  type('amount', '5')
  // `rerender` replaces the whole tree, so the Provider must be repeated. With the same components
  // in the same places, the form stays open and keeps its 5.
  page.rerender(
    <Provider store={appStore}>
      <Page withTarget={false} onSubmit={onSubmit} />
    </Provider>,
  )
  // The hidden target is still empty, but it is no longer checked. Nothing else is wrong, so the
  // form becomes valid and can be sent.
  expect(record()?.syncErrors).toEqual({})
  expect(screen.getByRole('button').textContent).toBe('Далее')
  fireEvent.click(screen.getByRole('button'))
  expect(onSubmit).toHaveBeenCalledExactlyOnceWith({ amount: '5' })
})

// While the container is inert, losing focus doesn't count as leaving the field. The second blur,
// without the attribute, does.
test('a message over the page is no reason to complain about the field beneath', () => {
  const { container } = draw(
    <BoundForm form={declareForm('Transfer')}>
      <Input name="amount" validate={required} />
    </BoundForm>,
  )
  container.setAttribute('inert', '')
  fireEvent.blur(screen.getByLabelText('amount'))
  expect(alerts()).toEqual([])
  container.removeAttribute('inert')
  fireEvent.blur(screen.getByLabelText('amount'))
  expect(alerts()).toEqual(['amount: validator/mandatoryField'])
})

test('a second sending does nothing while one runs, and a failed one can be repeated', async () => {
  // Replaced as soon as `onSubmit` runs, since a promise calls its executor at once. Each sending
  // then hangs until the test rejects it.
  let fail = (_: Error) => {}
  const onSubmit = vi.fn(
    () =>
      new Promise<void>((_, reject) => {
        fail = reject
      }),
  )
  draw(
    <BoundForm form={declareForm('Transfer')} onSubmit={onSubmit}>
      <Next />
    </BoundForm>,
  )
  const next = screen.getByRole<HTMLButtonElement>('button')
  fireEvent.click(next)
  expect(next.disabled).toBe(true)
  // Goes to the form directly, past the disabled button, so it is the form itself that must refuse
  // the second sending.
  fireEvent.submit(next)
  expect(onSubmit).toHaveBeenCalledTimes(1)
  await act(async () => fail(new Error('no connection')))
  expect(next.disabled).toBe(false)
})

// There are no fields that could be wrong, so only `isBusy` can stop the sending. A button with
// the `disabled` attribute couldn't take the focus, so this one must be blocked in another way.
test('a busy submit button keeps the focus and ignores a click', () => {
  const onSubmit = vi.fn()
  draw(
    <BoundForm form={declareForm('Transfer')} onSubmit={onSubmit}>
      <SubmitButton isBusy />
    </BoundForm>,
  )
  const button = screen.getByRole('button')
  button.focus()
  fireEvent.click(button)
  expect(onSubmit).not.toHaveBeenCalled()
  expect(document.activeElement).toBe(button)
})

// In each case the amount is changed from 10 to 25 before card-2 replaces card-1. The last case
// mixes both outcomes: source was untouched and follows the new value, while amount was changed
// and stays 25.
test.each([
  { title: 'keeps its values', options: {}, amount: '25', source: 'card-1' },
  { title: 'starts anew', options: { enableReinitialize: true }, amount: '10', source: 'card-2' },
  {
    title: 'keeps what the customer changed',
    options: { enableReinitialize: true, keepDirtyOnReinitialize: true },
    amount: '25',
    source: 'card-2',
  },
])('with new initial values a form $title', ({ options, amount, source }) => {
  const form = (from: string) => (
    <Provider store={appStore}>
      <BoundForm form={declareForm('Transfer')} initialValues={{ amount: '10', source: from }} {...options}>
        <Input name="amount" />
        <Input name="source" />
      </BoundForm>
    </Provider>
  )
  const page = render(form('card-1'))
  type('amount', '25')
  // Passes a new object with equal contents. That must not start the form anew, even with
  // `enableReinitialize`, or each redraw of the page would wipe what was typed.
  page.rerender(form('card-1'))
  expect(shown('amount')).toBe('25')
  page.rerender(form('card-2'))
  expect([shown('amount'), shown('source')]).toEqual([amount, source])
})

test('the first start keeps what another page has prepared, and takes initial values that come late', () => {
  // Creates the record before any form is open, as another page would.
  formActions.change({ form: 'Transfer', field: 'phone', value: '+7' })
  const form = (initialValues?: FormValues) => (
    <Provider store={appStore}>
      <BoundForm form={declareForm('Transfer')} initialValues={initialValues}>
        <Input name="phone" />
        <Input name="amount" />
      </BoundForm>
    </Provider>
  )
  const page = render(form())
  // The first initial values to arrive fill only what is absent: amount becomes 10, but the empty
  // phone doesn't replace +7. Later ones, such as 20, are ignored without `enableReinitialize`.
  page.rerender(form({ phone: '', amount: '10' }))
  expect([shown('phone'), shown('amount')]).toEqual(['+7', '10'])
  page.rerender(form({ phone: '', amount: '20' }))
  expect(shown('amount')).toBe('10')
})

test('one record serves many products, each under its key', async () => {
  const onSubmit = vi.fn()
  const page = (cardId: string) => (
    <Provider store={appStore}>
      <BoundForm
        form={declareSectionedForm<{ limit: string }>('CardLimits', { keeps: 'visit' }).of(cardId)}
        initialValues={{ limit: '0' }}
        validate={({ limit }) => (limit === '13' ? { limit: 'validator/wrongValue' } : {})}
        onSubmit={onSubmit}
      >
        <Input name="limit" />
        <button type="submit" />
      </BoundForm>
    </Provider>
  )
  const { rerender } = render(page('7'))
  type('limit', '13')
  // `validate` sees only the values of its own section and returns plain field names. The errors
  // are then stored under the key 7.
  expect(record('CardLimits')?.syncErrors).toEqual({ 7: { limit: 'validator/wrongValue' } })
  type('limit', '100')
  // Another section means another form is opened in place of the first. Product 7 keeps its 100,
  // but its fields are no longer registered.
  await act(async () => rerender(page('8')))
  expect(shown('limit')).toBe('0')
  expect(record('CardLimits')?.values).toEqual({ 7: { limit: '100' }, 8: { limit: '0' } })
  expect(Object.keys(record('CardLimits')?.registeredFields ?? {})).toEqual(['8.limit'])
  fireEvent.click(screen.getByRole('button'))
  expect(onSubmit).toHaveBeenCalledExactlyOnceWith({ limit: '0' })
})

// On the first visit only reason is wrong, so there is one message. Closing drops the secret pin
// and the marks of both fields, so at the next visit both are empty yet silent. Leaving pin then
// gives one message, where a surviving mark on reason would give two.
test('a field that is empty at the next visit shows its error once it has been left again', async () => {
  const form = declareForm<{ pin: string; reason: string }>('CardPin', { keeps: 'visit' })
  const page = (
    <BoundForm form={form}>
      <Input name="pin" validate={required} secret />
      <Input name="reason" validate={required} />
    </BoundForm>
  )
  const { unmount } = draw(page)
  type('pin', '7391')
  for (const field of ['pin', 'reason']) fireEvent.blur(screen.getByLabelText(field))
  expect(alerts()).toHaveLength(1)
  unmount()
  // The record is cleaned up some time after the unmount, so reopening at once could still find
  // the old values.
  await vi.waitFor(() => expect(form.values()).toEqual({}))
  draw(page)
  expect(alerts()).toEqual([])
  fireEvent.blur(screen.getByLabelText('pin'))
  expect(alerts()).toHaveLength(1)
})

test('no message moves a button that is being pressed', async () => {
  draw(
    <BoundForm form={declareForm('Transfer')}>
      <Input name="amount" validate={required} />
    </BoundForm>,
  )
  // From here until shortly after the release, messages are held back. No click follows in this
  // test, so the timer started by `pointerup` lets them through, which is why the last check has
  // to wait.
  fireEvent.pointerDown(document.body)
  fireEvent.blur(screen.getByLabelText('amount'))
  expect(alerts()).toEqual([])
  fireEvent.pointerUp(document.body)
  await vi.waitFor(() => expect(alerts()).toHaveLength(1))
})

test('fields in lists and sections are named by their path', () => {
  draw(
    <BoundForm form={declareForm('Contacts')}>
      <FormSection name="owner">
        <Phones />
      </FormSection>
    </BoundForm>,
  )
  const add = screen.getByText('Добавить')
  fireEvent.click(add)
  fireEvent.click(add)
  const [first, second] = screen.getAllByLabelText('number')
  if (first) fireEvent.blur(first)
  if (second) fireEvent.change(second, { target: { value: '2' } })
  // The first row was left but never typed in, so its place in the list is undefined.
  expect(record('Contacts')?.values).toEqual({ owner: { phones: [undefined, { number: '2' }] } })
  expect(alerts()).toEqual(['number: validator/mandatoryField'])

  const [remove] = screen.getAllByText('Удалить')
  if (remove) fireEvent.click(remove)
  expect(record('Contacts')?.values).toEqual({ owner: { phones: [{ number: '2' }] } })
  expect(alerts()).toEqual([])
  expect(Object.keys(record('Contacts')?.registeredFields ?? {})).toEqual(['owner.phones[0].number'])
})

test('a record replaced from elsewhere gets its fields and errors back', () => {
  draw(
    <BoundForm form={declareForm('Transfer')}>
      <Input name="amount" validate={required} />
      <Amount />
    </BoundForm>,
  )
  // Destroys the record while its form is still on the page. The form has to register its fields
  // and store its errors again, or an empty required field would pass as right.
  act(() => void formActions.close({ form: 'Transfer', destroy: true }))
  expect(record()?.syncErrors).toEqual({ amount: 'validator/mandatoryField' })
  expect(record()?.registeredFields).toEqual({ amount: true })
  act(() => void formActions.change({ form: 'Transfer', field: 'amount', value: '7' }))
  // An `output` element has the role "status" without stating it.
  expect(screen.getByRole('status').textContent).toBe('7')
  expect(record()?.syncErrors).toEqual({})
})
