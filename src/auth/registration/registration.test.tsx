/*
 * Drives the registration window from the sign-in page against a sandboxed bank, and compares the
 * screen, the store and the bank's customers. A full run goes through fillQuestionnaire, typeCode
 * and chooseCredentials in this order, since each works on the step that the one before has
 * opened. The tests of the automatic sign-in skip these steps and call registrationActions
 * directly. The sandbox is shared through a variable, so it has to be started before a test looks
 * up a customer or adds a fault.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { sees, showSignInPage, startAnonymously, tap, type, typeCode } from '@test/atSignInPage'
import { changeAnswers } from '@test/bank'
import { afterEach, expect, it, vi } from 'vitest'
import { getState } from '@/core/store/store'
import { localizeText } from '@/i18n/translate'
import { dismissTopLayer } from '@/platform/layers'
import { authorizeUserAsync } from '../session/authorizeUser'
import { nationalDigits } from './client/wizard'
import { registrationActions } from './registrationActions'
import { clientForm, prepareQuestionnaireFields } from './registrationSlice'

let sandbox: Sandbox

/**
 * The settings are laid over the bank's selfRegistration options, so an explicit undefined also
 * replaces a default. beforeSending runs when the fields are full but nothing has been sent, which
 * lets a test change the answer to this very request.
 */
async function fillQuestionnaire(number: string, settings: object = {}, beforeSending = () => {}) {
  sandbox = await startAnonymously(configs => Object.assign(configs.selfRegistration ?? {}, settings))
  showSignInPage()
  await tap('Зарегистрироваться')
  await type('number', number)
  await type('born', '15.04.1990')
  await tap('Я принимаю')
  beforeSending()
  await tap('Далее')
}

/**
 * Both fields get the same text, so a refusal cannot come from a difference between them.
 */
async function chooseCredentials(password = 'Osen2027') {
  await tap('m.kuznetsova')
  await type('password', password)
  await type('confirmPassword', password)
  await tap('Далее')
}

/**
 * Looked up anew on each call, because the bank has no such login until the credentials are
 * accepted.
 */
const maria = () => sandbox.bank.customers.find(({ login }) => login === 'm.kuznetsova')

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  // Ends the session countdown and the automatic sign-in and resets the slice. The timers live at
  // module level and would otherwise reach into the next test.
  registrationActions.closeWindow()
})

it('prepares the fields that the bank describes', () => {
  const fields = [
    { id: 'a', order: 2, type: 'DATE', mask: '99.99.9999' },
    { id: 'b', order: 1, type: 'STRING', mask: '999', maxLen: 3, valueList: [] },
  ]
  // Order 1 comes before 2. For b the mask displaces maxLen and the empty valueList is dropped;
  // for a the type date drops the mask.
  expect(prepareQuestionnaireFields(fields)).toEqual([
    { id: 'b', order: 1, type: 'string', mask: '999' },
    { id: 'a', order: 2, type: 'date' },
  ])
})

it.each(['+7 (900) 555-01-55', '+79005550155', '89005550155', '9005550155'])('reads the phone %s', phone =>
  expect(nationalDigits(phone)).toBe('9005550155'),
)

it('creates new keys at once if there is nothing to choose, and keeps them on the screen', async () => {
  await fillQuestionnaire('40817810000000005550', { signType: 'SCRATCHCARDNEW', email: undefined })
  await typeCode()
  // The letter ü makes the bank's rules refuse the password, so no customer exists yet and the
  // same step can be filled in again.
  await chooseCredentials('Osen2027ü')
  expect(maria()).toBeUndefined()
  await chooseCredentials()
  await sees('Пароль активации новой карты')
  // An authTime of undefined means that no countdown was started. It would close the window, and
  // the keys with it.
  expect([maria()?.signTypes, getState().registration.authTime]).toEqual([['scratchCard'], undefined])
  // Both ways out have to ask first, because succeed() sets needConfirmClose when there are new
  // keys. Cancelling keeps the window open for the next way.
  for (const leave of [() => tap('ОК'), async () => void dismissTopLayer()]) {
    await leave()
    await sees('Не забудьте сохранить')
    await tap('Отмена')
  }
  await sees('Пароль активации новой карты')
})

// Each row holds the offer, the choices to tap, the field to type into with its value, if there is
// one, and the means that the bank must have stored.
it.each([
  ['SMSBYCLIENT', [], ['phoneNumber', '9161234567'], 'sms'],
  ['SMSOPTION', ['зарегистрированный в банке'], undefined, 'sms'],
  ['SCRATCHCARDEARLY', [], ['cardNumber', '7003'], 'scratchCard'],
  ['SCRATCHCARDSELECT', ['новый', 'E-MAIL'], undefined, 'scratchCard'],
] as const)('makes the means of signing for the offer %s', async (signType, choices, typed, means) => {
  vi.spyOn(console, 'log').mockImplementation(() => undefined)
  await fillQuestionnaire('2200120000005553', { signType })
  await typeCode()
  await chooseCredentials()
  await sees('Вы можете зарегистрировать')
  for (const choice of choices) await tap(choice)
  if (typed) await type(typed[0], typed[1])
  const scroller = document.querySelector('.ryx-modal__inner')
  // Scrolled by hand, since a position that was 0 all along would prove nothing about the reset on
  // the next step.
  if (scroller) scroller.scrollTop = 181
  await tap('Далее')
  await sees('главной странице')
  expect(scroller?.scrollTop).toBe(0)
  expect(maria()?.signTypes).toEqual([means])
  await tap(localizeText('registration/ok'))
  // The limit of 10 seconds is shorter than the countdown of 20, so the sign-in has to come from
  // the button.
  await vi.waitFor(() => expect(getState().app.userIsAuthorized).toBe(true), { timeout: 10_000 })
})

it.each([
  [true, false, 'Логин был выслан'],
  [false, true, 'Пароль отправлен'],
  [true, true, 'Логин и пароль были высланы'],
])(
  'does not sign in by itself if the login (%s) or the password (%s) is sent by SMS',
  async (sendLoginBySms, sendPasswordBySms, note) => {
    // Set before the questionnaire is sent, so that the count below covers the whole run: one
    // logged message, even if both login and password go by SMS.
    const sms = vi.spyOn(console, 'log').mockImplementation(() => undefined)
    await fillQuestionnaire('2200120000005553', { sendLoginBySms, sendPasswordBySms, signType: 'SMSOPTION' })
    const begun = vi.spyOn(sandbox.bank.exchanges, 'begin')
    await typeCode()
    // The step asks only for what is not sent by SMS. If both are sent, there is nothing to fill
    // in and no button to tap.
    if (!sendLoginBySms) await tap('m.kuznetsova')
    if (!sendPasswordBySms) for (const name of ['password', 'confirmPassword']) await type(name, 'Osen2027')
    if (!sendLoginBySms || !sendPasswordBySms) await tap('Далее')
    await tap('зарегистрированный в банке')
    await tap('Далее')
    await sees('авторизуйтесь на главной странице.')
    await sees(note)
    expect(document.body.textContent?.includes('Пользователь')).toBe(!sendLoginBySms)
    expect([sms.mock.calls.length, getState().registration.authTime]).toEqual([1, undefined])
    await tap(localizeText('registration/ok'))
    // Waits until the window has closed, or the check that no sign-in has begun could pass too
    // early.
    await vi.waitFor(() => expect(getState().modal.isOpen).toBe(false))
    expect(begun).not.toHaveBeenCalled()
  },
)

it('asks for the code although a text stands beside the question', async () => {
  // The added text must not be taken for a final answer: typeCode succeeds only if the
  // confirmation step still opens.
  await fillQuestionnaire('2200120000005553', {}, () =>
    changeAnswers('v1/users', question => ({ ...question, messages: ['Код отправлен'] })),
  )
  await typeCode()
  await chooseCredentials()
  await sees('SMS-пароли')
})

it('sends no credentials without a login', async () => {
  await fillQuestionnaire('2200120000005553')
  await typeCode()
  for (const name of ['password', 'confirmPassword']) await type(name, 'Osen2027')
  await tap('Далее')
  await sees('обязательно')
  // The focus goes to a proposed login, where the answer is still needed.
  expect(document.activeElement?.textContent).toBe('maria')
})

it('keeps every step and what was typed there when the line is lost', async () => {
  await fillQuestionnaire('2200120000005553')
  await typeCode()
  // Added only after the code, because the questionnaire goes to the same path and would have used
  // up the single fault. The second attempt then gets through.
  sandbox.faults.add({ path: 'v1/users', status: 502, times: 1 })
  await chooseCredentials()
  await sees('Нет связи с банком')
  await tap('ОК')
  // Nothing is typed again: a silent bank leaves the step and its values as they are.
  await tap('Далее')
  await sees('SMS-пароли')
  await tap('Далее')
  await sees('Один из вариантов должен быть выбран')
  await tap('SMS-пароли')
  await tap('зарегистрированный в банке')
  sandbox.faults.add({ path: 'v1/users/register/createSign', status: 502, times: 1 })
  await tap('Далее')
  await sees('Нет связи с банком')
  await tap('ОК')
  await tap('Далее')
  await sees('Через')
  // Exactly one entry, so the lost request has not left a second means behind.
  expect(maria()?.signTypes).toEqual(['sms'])
})

it('reports a code check without an answer, ends after the last attempt, and keeps the answers', async () => {
  await fillQuestionnaire('2200120000005553')
  sandbox.faults.add({ path: 'v1/confirm/validate', status: 502, times: 1 })
  await typeCode()
  expect(getState().popup.iconType).toBe('error')
  await tap('ОК')
  // Eight wrong codes leave the step open, with a new code requested after the third and the
  // sixth. The ninth, below the loop, ends the registration. The check that got no answer does not
  // count.
  for (let attempt = 1; attempt < 9; attempt += 1) {
    await typeCode('0000')
    await sees('Неверный код')
    expect(getState().popup.isVisible).toBe(false)
    if (attempt % 3 === 0) await tap('Отправить')
  }
  await typeCode('0000')
  await sees('Ошибка проверки кода')
  await tap('Назад')
  expect(clientForm.values()).toMatchObject({ number: '2200 1200 0000 5553', acceptTerm: true })
})

it('ends when the bank’s session has expired', async () => {
  await fillQuestionnaire('2200120000005553')
  await type('value', '1')
  // The fake clock has to be in place before the session countdown starts, or that would run on
  // real time. shouldAdvanceTime keeps it moving, so that the waiting helpers still finish.
  vi.useFakeTimers({ shouldAdvanceTime: true })
  await typeCode()
  await sees('Свободные логины')
  await vi.advanceTimersByTimeAsync(5 * 60_000)
  await sees('пройдите Регистрацию заново')
})

it('offers the recovery to a customer who already has a login', async () => {
  await fillQuestionnaire('40817810000000007718')
  await tap('«Восстановление пароля»')
  await sees('Серия и номер паспорта')
})

// Each row tells whether another sign-in comes first, and which logins the bank may then see.
it.each([
  [false, ['anna']],
  [true, ['pavel']],
])('signs in by itself after 20 seconds, unless another sign-in has begun (%s)', async (isOvertaken, logins) => {
  sandbox = await startAnonymously()
  const begun = vi.spyOn(sandbox.bank.exchanges, 'begin')
  vi.useFakeTimers({ shouldAdvanceTime: true })
  await registrationActions.autoAuthUser({ username: 'anna', password: 'wrong' })
  // Starting this sign-in calls the listeners of onSignInStart, which drop anna's countdown. The
  // wrong password makes it fail, hence the catch.
  if (isOvertaken) await authorizeUserAsync({ values: { username: 'pavel', password: 'wrong' } }).catch(() => undefined)
  // One second more than the countdown from 20 to 0, so a sign-in that was not dropped would have
  // begun by now.
  await vi.advanceTimersByTimeAsync(21_000)
  await vi.waitFor(() => expect(getState().popup.isVisible).toBe(true))
  expect(begun.mock.calls.map(([login]) => login)).toEqual(logins)
})

it('does not sign in by itself after the window was closed', async () => {
  sandbox = await startAnonymously()
  const begun = vi.spyOn(sandbox.bank.exchanges, 'begin')
  vi.useFakeTimers({ shouldAdvanceTime: true })
  await registrationActions.autoAuthUser({ username: 'anna', password: 'wrong' })
  registrationActions.closeWindow()
  await vi.advanceTimersByTimeAsync(25_000)
  expect(begun).not.toHaveBeenCalled()
})
