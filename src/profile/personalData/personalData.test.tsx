/*
 * Drives the personal data pages and their value helpers against a sandbox bank. Before each test
 * a customer is signed in and the configs and the user are fetched, but not the record itself, so
 * each test decides when and how that is read. Most page tests act through visible labels and then
 * check the screen, the form or the record that the bank holds. The last tests call the comparing
 * and checking helpers directly, without a page.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { customerAt } from '@test/atSandbox'
import { renderPage } from '@test/renderPage'
import { shownText } from '@test/shownText'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen } from '@testing-library/react'
import type { ComponentType } from 'react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import type { UserInfo } from '@/core/data/customer'
import { dataIds } from '@/core/data/dataIds'
import { fetchData, updateData } from '@/core/data/fetchData'
import { omniActions } from '@/core/omni/omniActions'
import { omniChannel } from '@/core/omni/omniChannel'
import { dispatch, getState } from '@/core/store/store'
import { personalDataBlocks } from '@/documents/personalDataBlocks'
import { ownEmailSelector } from '@/forms/fields/EmailField'
import { formActions } from '@/forms/state/formSlice'
import { loadAllTexts } from '@/i18n/dictionary'
import { setRoutes } from '@/navigation/menuSlice'
import { UserInfoContactsPage, UserInfoPage } from './UserInfoPage'
import { UserInfoPageCustom } from './UserInfoPageCustom'
import { userContactsForm, userInfoForm } from './userInfoSlice'
import { changeRequestOf, checkOf, fieldValuesOf, hasChanges } from './userInfoValues'

/**
 * Assigned before each test, so the helpers that read it work only from inside a test.
 */
let sandbox: Sandbox

// Buttons and fields are found by their Russian texts, so the dictionary must be there before
// anything is rendered.
beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  sandbox.bank.documents.handling.delay = 10
  omniChannel.startListening()
  await fetchData([dataIds.CONFIGS, dataIds.USER])
})
afterEach(() => omniChannel.stopListening())

const open = (Page: ComponentType) => renderPage(<Page />)
/**
 * Waits for the button to appear, so it may directly follow open.
 */
const tap = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))
/**
 * Does not wait: a field that is not on the page yet throws at once, so a tap or another wait has
 * to come first.
 */
const type = (label: string, value: string) => fireEvent.change(screen.getByLabelText(label), { target: { value } })
/**
 * Asks the bank directly, past the app's store, so it shows what was really saved.
 */
const stored = async (login = 'anna'): Promise<UserInfo> =>
  (await customerAt(sandbox, login).send('GET', 'v1/users/info')).json()

test('a changed contact is sent with all other values unchanged, and an unchanged form is not sent', async () => {
  const before = await stored()
  open(UserInfoContactsPage)
  await tap('Редактировать')
  await tap('Продолжить')
  // Nothing had been changed at the first press, so a button that is not busy shows that no
  // sending began.
  expect(screen.getByRole('button', { name: 'Продолжить' }).getAttribute('aria-busy')).toBe('false')

  type('E-mail', 'anna@post.example')
  await tap('Продолжить')
  const { reqs = [] } = await act(signByCode)
  const rows = reqs.map(({ header, info }) => `${shownText(header)}: ${shownText(info)}`)
  // The citizenship was not touched, yet it is listed, since the request carries the whole record.
  expect(rows).toEqual(expect.arrayContaining(['E-mail: anna@post.example', 'Гражданство: Россия']))
  // Comparing the whole record catches any other field that was lost or altered on its way to form
  // text and back.
  expect(await stored()).toEqual({ ...before, contacts: { ...before.contacts, email: 'anna@post.example' } })
  expect(screen.queryByRole('button', { name: 'Продолжить' })).toBeNull()
})

test('what another device has changed meanwhile stays, and only the own change is listed and sent', async () => {
  const before = await stored()
  open(UserInfoContactsPage)
  await tap('Редактировать')
  type('Факс', '+7 (495) 123-45-67')

  const { ask, sign } = customerAt(sandbox, 'anna')
  const elsewhere = { ...fieldValuesOf(before), SMSPhone: '+7 (900) 111-22-33', email: 'new@post.example' }
  // Signed after the page has read its record, so the form still holds the old phone and e-mail
  // when the customer continues.
  await sign(await ask('PUT', 'v1/users/info', changeRequestOf(elsewhere)))

  await tap('Продолжить')
  const { params, response } = await act(signByCode)
  // Only the fax differs from the record that the edit began with. The form's old SMSPhone and
  // email equal that record, so they give way to the values just read anew.
  expect(params?.additionalReqs?.changed).toEqual(['fax'])
  // The bank keeps phones as ten digits: "+7 (495) 123-45-67" is stored as "4951234567".
  const contacts = { ...before.contacts, SMSPhone: '9001112233', email: 'new@post.example', fax: '4951234567' }
  expect((await stored()).contacts).toEqual(contacts)
  await act(() => confirmSteps.confirmSuccess(params, response))
  // The success handler starts its fetches without awaiting them, so the new e-mail reaches the
  // store later.
  await vi.waitFor(() => expect(ownEmailSelector(getState())).toBe('new@post.example'))
})

test.each([true, false])('a way to the contacts is offered if the bank lets them be changed: %s', async isEditable => {
  // The link also needs a page that can be opened. The route is set in both cases, so that only
  // the block's lock makes the difference.
  setRoutes([{ path: 'userContacts', link: '/userContacts' }], [])
  const { configs } = sandbox.bank
  const blocks = [{ header: { id: 'Contacts' }, isDisabled: !isEditable }]
  updateData(dataIds.CONFIGS, { ...configs, personalData: { blocks } })
  open(UserInfoPageCustom)
  // queryByText does not wait, so without this the "false" case would pass on a page that is still
  // empty.
  await screen.findByText('Контакты')
  expect(screen.queryByText('Изменить телефон или почту') !== null).toBe(isEditable)
})

test('a cancelled edit drops what was typed', async () => {
  open(UserInfoContactsPage)
  await tap('Редактировать')
  type('E-mail', 'other@post.example')
  await tap('Отменить редактирование')
  expect(screen.getByLabelText('E-mail')).toHaveProperty('value', 'anna@mail.example')
})

test('what was being changed when the page was loaded anew is still open', async () => {
  const initial = fieldValuesOf(await stored())
  const values = { ...initial, email: 'begun@post.example' }
  // The restored record has no `began`, so `initial` serves as the start of the edit, and the
  // e-mail counts as the customer's own change.
  formActions.restore({ [userContactsForm.name]: { values, initial } })
  open(UserInfoContactsPage)
  await screen.findByRole('button', { name: 'Отменить редактирование' })
  expect(screen.getByLabelText('E-mail')).toHaveProperty('value', 'begun@post.example')
})

test('a record that could not be read anew is not sent back', async () => {
  // Puts an older copy in the store first, so that the page has something to show and edit when
  // the forced reading fails.
  await fetchData([dataIds.USER_INFO])
  sandbox.faults.add({ path: 'users/info', status: 500 })
  open(UserInfoContactsPage)
  await screen.findByRole('alert')
  await tap('Редактировать')
  type('E-mail', 'anna@post.example')
  expect(screen.getByRole('button', { name: 'Продолжить' })).toHaveProperty('disabled', true)
})

// A refusal counts as a failure even with status 200. Unlike in the test above, no earlier record
// is in the store, so there is nothing to edit.
test.each([{ status: 500 }, { status: 200, body: '{"result":false}' }])('nothing is edited after %o', async fault => {
  sandbox.faults.add({ path: 'users/info', ...fault })
  open(UserInfoContactsPage)
  await screen.findByRole('alert')
  expect(screen.queryByRole('button', { name: 'Редактировать' })).toBeNull()
})

test('a change begun on another device continues here, but only in blocks that may be changed', async () => {
  const unlocked = { disableContactsHeader: false, disablePersonalDataHeader: false, disableAddressHeader: true }
  const draft = {
    values: { email: 'begun@post.example', inn: '1', city: 'Тула' },
    __draft: { '': 'begun elsewhere' },
    __parts: { userInfoChange: unlocked },
  }
  dispatch(omniActions.receive({ 'O.COMMON:::form.UserInfoPage': draft }))
  open(UserInfoPage)
  const { personalData } = await stored()
  // Each field shows one outcome: the e-mail's block is unlocked and may be changed, so the draft
  // wins; the city's block came locked, so "Тула" is dropped; the inn's block came unlocked, but
  // its draft value is dropped all the same, since the bank's settings also have a say.
  const expected = { email: 'begun@post.example', inn: personalData?.inn, city: 'Москва' }
  await vi.waitFor(() => expect(userInfoForm.values()).toMatchObject(expected))
})

test('partly hidden values are accepted unchanged, and the bank keeps the real ones', async () => {
  const initial = fieldValuesOf(await stored('pavel'))
  expect(initial).toMatchObject({ mobilePhone: '+7 (900) ***-**-77', birthDate: '**.**.1984' })
  expect(hasChanges(initial, initial)).toBe(false)

  const { ask, sign } = customerAt(sandbox, 'pavel')
  await sign(await ask('PUT', 'v1/users/info', changeRequestOf({ ...initial, email: 'p@post.example' })))
  expect(fieldValuesOf(await stored('pavel'))).toEqual({ ...initial, email: 'p@post.example' })
  // An e-mail that the bank does not accept is refused in the answer to the request, before
  // anything is signed.
  expect((await ask('PUT', 'v1/users/info', changeRequestOf({ ...initial, email: 'p' }))).result).toBe(false)
})

// Undefined means accepted. "+7 (900) ***-**-77" has six digits, which is within the unfinished
// range of 2 to 10, but it equals the stored value and passes; with 901 it is a change and is
// refused. "+7 (" has one digit and a full number eleven, both outside the range.
test.each([
  ['mobilePhone', '+7 (900) ***-**-77', undefined],
  ['mobilePhone', '+7 (901) ***-**-77', 'user/phonePrompt'],
  ['mobilePhone', '+7 (900) 12', 'user/phonePrompt'],
  ['mobilePhone', '+7 (', undefined],
  ['mobilePhone', '+7 (900) 123-45-67', undefined],
  ['inn', '1234567890', 'user/innPrompt'],
  ['inn', '123456789012', undefined],
  ['insuranceNumber', '123-456-789', 'user/insuranceNumberPrompt'],
  ['issueUnit', '770-', 'user/issueUnitValidationPrompt'],
  ['issueUnit', '770-001', undefined],
])('%s typed as "%s"', (name, typed, message) => {
  const field = personalDataBlocks.flatMap(({ fields }) => fields).find(one => one.name === name)
  const initial = fieldValuesOf({ contacts: { mobilePhone: '900*****77' } })
  expect(field && checkOf(field, initial)(typed, {})).toBe(message)
})
