/*
 * Draws described fields in a form bound to the app's own store, then types, clicks or changes
 * values and looks at the form's values, its validity and the screen. The tests share that store
 * and the form name 'Page', and each begins with a new sign-in. The office tests also wait for
 * dictionaries to load, so they first look for an office's name on the screen.
 */
import { signInAtSandbox } from '@test/signedIn'
import { act, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { Profiler, type ReactNode } from 'react'
import { Provider } from 'react-redux'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { appStore, getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { BoundForm } from '../state/BoundForm'
import { anyField, declareForm } from '../state/declareForm'
import { selectFormIsValid } from '../state/formSlice'
import { DynamicFieldControl } from './DynamicFieldControl'
import { DynamicFieldGroup, DynamicFieldsList } from './DynamicFieldsList'
import type { DynamicFieldDescriptor } from './descriptors'
import { fieldsActions } from './fieldsSlice'
import { checkOf } from './rules'

beforeAll(loadAllTexts)
// The result is discarded, since Vitest would run a function returned from this hook as a cleanup.
beforeEach(async () => void (await signInAtSandbox()))

const form = declareForm('Page')
/**
 * Takes any nodes, so that a test can put several lists into one form, as the office and redraw
 * tests do.
 */
const draw = (fields: ReactNode, initialValues = {}) =>
  render(
    <Provider store={appStore}>
      <BoundForm form={form} initialValues={initialValues}>
        {fields}
      </BoundForm>
    </Provider>,
  )
/**
 * Throws unless exactly one element has the label, so each use also checks that the field is shown
 * once.
 */
const input = (label: string) => screen.getByLabelText<HTMLInputElement>(label)

// Zero is refused as money except for an extId that may be zero. The pattern '(' can't be
// compiled, and then any text passes. In the mask '\\99' the first 9 is escaped and stands for
// itself, so '91' is already complete.
test.each<[Partial<DynamicFieldDescriptor>, unknown, string | undefined]>([
  [{ type: 'multiselect', mandatory: true }, [], 'validator/mandatoryField'],
  [{ type: 'BOOLEAN', mandatory: true }, false, 'validator/mandatoryField'],
  [{ type: 'money' }, '0.00', 'credits/open/validAmountCheck'],
  [{ type: 'money', extId: 'monthlyIncome' }, '0.00', undefined],
  [{ type: 'regexpr', regExpr: '\\d' }, 'abc', 'validator/wrongValue'],
  [{ type: 'regexpr', regExpr: '(' }, 'abc', undefined],
  [{ mask: '9999 9999' }, '1234 5___', 'validator/minLengthWithMaskChar'],
  [{ mask: '\\99' }, '91', undefined],
])('%j with %j: %s', (field, value, message) => {
  expect(checkOf({ id: 'a', ...field }, 2, '_')(value, {})).toBe(message)
})

test('fields are shown in their order, with the keypad of their mask and the date as the server wrote it', () => {
  // 'b' and 'c' share the order 1 and keep their given sequence, while 'a' comes first in the list
  // but last on the screen.
  const fields = [
    { id: 'a', name: 'Дата', type: 'DATE', order: 3 },
    { id: 'b', name: 'Цифры', mask: '99 99', order: 1 },
    { id: 'c', name: 'Буквы', mask: 'aa 99', order: 1 },
  ]
  const { container } = draw(<DynamicFieldsList fields={fields} />, { a: '01.02.1990' })
  expect([...container.querySelectorAll('input')].map(({ name }) => name)).toEqual(['b', 'c', 'a'])
  // Only the mask made of digits asks for the numeric keypad; one with letters leaves the
  // attribute out.
  expect([input('Цифры'), input('Буквы')].map(one => one.getAttribute('inputmode'))).toEqual(['numeric', null])
  expect(input('Дата').value).toBe('01.02.1990')
})

test('dependent fields keep their paths, call no listener, and are not checked while hidden', async () => {
  const onBlurField = vi.fn()
  const reqGroup = { id: 'job', requisites: [{ id: 'firm', name: 'Фирма' }] }
  // Both a single field and a whole group depend on the switch being on. The field is mandatory,
  // which lets the test see whether it is checked.
  const works = {
    id: 'works',
    name: 'Работаю',
    type: 'boolean',
    dependencyReqs: [{ valueForShow: true, requisite: { id: 'post', name: 'Должность', mandatory: true } }],
    dependencyReqGroups: [{ valueForShow: true, reqGroup }],
  }
  draw(<DynamicFieldGroup group={{ id: 'g', requisites: [works] }} onBlurField={onBlurField} />)
  await userEvent.click(input('Работаю'))
  expect(onBlurField).toHaveBeenCalledExactlyOnceWith(works, true)
  await userEvent.type(input('Фирма'), 'Я')
  // Dependent values lie under depReq, then the id of the field they depend on. A dependent group
  // adds its own id, hence job.firm.
  expect(form.values()).toEqual({ g: { works: true, depReq: { works: { job: { firm: 'Я' } } } } })
  // 'post' is shown and still empty, so the form is invalid. Switching 'works' off hides it, and
  // the form becomes valid although nothing was filled in.
  expect(selectFormIsValid(getState(), 'Page')).toBe(false)
  await userEvent.click(input('Работаю'))
  expect(selectFormIsValid(getState(), 'Page')).toBe(true)
  // Leaving 'firm' must not reach the listener, so every call has to carry the very same 'works'
  // object.
  expect(onBlurField.mock.calls.every(([field]) => field === works)).toBe(true)
})

test('dependent fields are deleted and move up with their entry, and keep their files', async () => {
  const dependencyReqs = [
    { valueForShow: 'дом', requisite: { id: 'address', name: 'Адрес' } },
    { valueForShow: 'авто', requisite: { id: 'papers', type: 'attachment' } },
  ]
  draw(<DynamicFieldsList fields={[{ id: 'own', name: 'Вещь', mandatory: true, allowSetCount: 3, dependencyReqs }]} />)
  // A repeatable mandatory field without values still offers one empty entry.
  expect(screen.getAllByLabelText('Вещь')).toHaveLength(1)
  const papers = [{ fileId: '7', name: 'ПТС' }]
  act(() => form.change('own', ['дом', 'дом', 'авто']))
  // Dependent values form a list parallel to the entries: index 0 belongs to the first 'дом',
  // index 2 to 'авто'.
  act(() => form.change('depReq', { own: [{ address: 'Первый' }, { address: 'Второй' }, { papers }] }))
  // Three entries reach allowSetCount, so no more can be added.
  expect(screen.queryByText(/Добавить/)).toBeNull()
  // The first delete button belongs to the second entry, as the result shows: 'Второй' is gone and
  // 'Первый' stays. The files move from index 2 to 1 together with 'авто'.
  await userEvent.click(screen.getAllByText('Удалить')[0] ?? document.body)
  expect(form.values()).toEqual({ own: ['дом', 'авто'], depReq: { own: [{ address: 'Первый' }, { papers }] } })
})

test('an office stays while its region is chosen, also in another list and before the offices have loaded', async () => {
  const region = { id: 'region', type: 'combo', dictionary: 'REGIONDELIVERYDIVISIONCREDIT', extId: 'officeCityFront' }
  const office = { id: 'office', type: 'combo', dictionary: 'DELIVERYDIVISIONCREDIT', extId: 'office' }
  // The region and the office are in separate lists, so the office's field can find the region
  // only through the form they share.
  draw(
    <>
      <DynamicFieldsList fields={[region]} />
      <DynamicFieldsList fields={[office]} />
    </>,
    { region: '77', office: '7711' },
  )
  // The name appears once the offices have loaded. If an empty list counted as a mismatch, the
  // office would have been removed by now.
  await screen.findByText('Офис «На Арбате»')
  act(() => form.change('region', '78'))
  // Falsy and not undefined, because useOffices removes an office by writing null.
  expect(form.values().office).toBeFalsy()
})

test('a typed letter redraws no other list', async () => {
  const onRender = vi.fn()
  // The observed list holds nested and repeatable fields, so these too have to stay still while
  // 'Имя' is typed.
  draw(
    <>
      <DynamicFieldsList fields={[{ id: 'a', name: 'Имя' }]} />
      <Profiler id="others" onRender={onRender}>
        <DynamicFieldsList
          fields={[
            { id: 'b', childs: [{ id: 'c' }] },
            { id: 'd', allowSetCount: 2 },
          ]}
        />
      </Profiler>
    </>,
  )
  // Drops the calls made by the first drawing, so that only typing counts.
  onRender.mockClear()
  await userEvent.type(input('Имя'), 'Анна')
  expect(onRender).not.toHaveBeenCalled()
})

test('the only office of a new region replaces the one of the old region', async () => {
  const region = { id: 'region', type: 'combo', dictionary: 'REGIONDELIVERYDIVISIONCREDIT', extId: 'officeCityFront' }
  const office = { id: 'office', type: 'combo', dictionary: 'DELIVERYDIVISIONCREDIT', extId: 'office', mandatory: true }
  draw(<DynamicFieldsList fields={[region, office]} />, { region: '77', office: '7711' })
  await screen.findByText('Офис «На Арбате»')
  // Two reactions meet here: the mandatory picker takes the only office, 1610, and useOffices
  // clears an office of another region. The latter has to look at the store again before it
  // writes, or it would wipe out the new choice.
  act(() => form.change('region', '16'))
  expect(form.values().office).toBe('1610')
})

test('the entries that a form begins with stay, and read-only ones can be neither added nor deleted', () => {
  // Two of three entries are filled, so the add button is missing because of readOnly and not
  // because of the limit.
  const phones = { id: 'phones', name: 'Телефон', mandatory: true, readOnly: true, allowSetCount: 3 }
  draw(<DynamicFieldsList fields={[phones]} />, { phones: ['1', '2'] })
  expect(form.values()).toEqual({ phones: ['1', '2'] })
  expect(screen.queryByText(/Добавить|Удалить/)).toBeNull()
})

// Three of four digits are typed. With '_' the free place is filled up and without it the text is
// shorter, yet both must count as incomplete.
test.each([undefined, '_'])('a half-filled mask makes the form invalid, with %s in its free places', async maskChar => {
  draw(<DynamicFieldsList fields={[{ id: 'a', name: 'Код', mask: '99-99' }]} maskChar={maskChar} />)
  await userEvent.type(input('Код'), '123')
  expect(selectFormIsValid(getState(), 'Page')).toBe(false)
  // Typing goes on in the field that still has the focus.
  await userEvent.keyboard('4')
  expect(selectFormIsValid(getState(), 'Page')).toBe(true)
})

test('a control outside of a list offers the choices of its field', async () => {
  // The code 'y' is what the form stores; the label is only shown.
  const field = { id: 'a', type: 'radio', valueList: [{ code: 'y', label: 'Да' }] }
  draw(<DynamicFieldControl field={field} name={anyField('a')} />)
  await userEvent.click(input('Да'))
  expect(form.values()).toEqual({ a: 'y' })
})

test('each form has its own stored list, with every field only once', () => {
  fieldsActions.addFields({ form: 'a', fields: [{ id: '1' }] })
  // The repeated field is a new object with equal content, so comparing by identity would store it
  // twice.
  fieldsActions.addFields({ form: 'a', fields: [{ id: '1' }, { id: '2' }] })
  fieldsActions.setFields({ form: 'b' })
  fieldsActions.setFields({ form: 'c', fields: [{ id: '3' }] })
  // Cleaning leaves an empty list under the form's name and doesn't remove the key.
  fieldsActions.cleanFields({ form: 'c' })
  expect(getState().fields).toEqual({ a: [{ id: '1' }, { id: '2' }], b: [], c: [] })
})
