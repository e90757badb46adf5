/*
 * Plays whole sign-ins on a simulated phone with a biometric sensor against a sandbox bank,
 * through the same screens and popups that a customer uses. A typical test signs in by password,
 * sets up PIN and sensor, restarts the app and then looks at the screen, the phone's marks and the
 * bank's record of the device. Faults are injected on both sides: `phone` makes the sensor or the
 * safe fail, `sandbox` makes requests fail or changes their answers. Much runs without being
 * awaited, so the tests wait for visible text or state before the next step.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { changeAnswers, serveSandbox } from '@test/bank'
import { answerPopup, beOnPhoneWithSensor, press, renderWithWindows, restartApp } from '@test/onPhone'
import { cleanup, fireEvent, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { aes256Decrypt } from '@/core/crypto/cipher'
import { sha1 } from '@/core/crypto/hash'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { ports } from '@/core/ports'
import { userActions } from '@/core/session/appSlice'
import { getState } from '@/core/store/store'
import { timeout } from '@/core/utils/timing/async'
import { secureStorage } from '@/platform/device/secureStorage'
import { bindBiometric } from '../biometric/bindBiometric'
import { initBiometric } from '../biometric/initBiometric'
import { changePassword } from '../credentials/changeCredentials'
import { PinScreen } from '../pin/PinScreen'
import { signInWithPassword } from './signInWithPassword'
import { biometricMarks, pinMarks } from './thisDevice'

let sandbox: Sandbox
let phone: Awaited<ReturnType<typeof beOnPhoneWithSensor>>

/**
 * A main page among the routes is the sign that the customer's pages have been built.
 */
const isIn = () => vi.waitFor(() => expect(getState().menu.routes.some(({ isMain }) => isMain)).toBe(true))
/**
 * The order is PIN, then sensor: `[true, false]` means that only the PIN is usable.
 */
const marks = () => Promise.all([pinMarks.isUsable(), biometricMarks.isUsable()])
const typePassword = (username = 'anna') => signInWithPassword({ username, password: 'Tarvik2026' })

/**
 * Waits for an empty field and for the former PIN to be dealt with. Otherwise the digits of a
 * second PIN could fall into the check of the first.
 */
async function typePin(pin: string) {
  await screen.findByText('Введено цифр: 0 из 4')
  await vi.waitFor(() => expect(getState().PIN.inProcess).toBe(false))
  for (const digit of pin) fireEvent.click(screen.getByText(digit, { selector: 'button' }))
}

/**
 * `before` runs in the restarted app but ahead of `initBiometric`, so a test can set the state
 * that the start will meet.
 */
async function restart(before?: () => void) {
  cleanup()
  await restartApp()
  before?.()
  await initBiometric()
  renderWithWindows(<PinScreen />)
}

async function choosePin() {
  await typePin('2580')
  await typePin('2580')
}

async function setUp() {
  // Not awaited yet: the sign-in ends only after the set-up, which the next lines carry out.
  const signedIn = typePassword()
  await choosePin()
  await press('Готово')
  await signedIn
}

beforeEach(async () => {
  sandbox = serveSandbox()
  phone = await beOnPhoneWithSensor()
  await restart()
})

test('whoever has to replace the password is not asked for a PIN before that', async () => {
  await typePassword('igor')
  expect([getState().PIN.screen, getState().modal.data?.product]).toEqual([null, 'singleAuth'])
})

test('after the set-up the customer signs in by PIN or finger, and neither secret is sent', async () => {
  changeAnswers('auth/login', answer => ({ ...answer, notifications: ['Слово банка'] }))
  // Spied on from before the first sign-in, so that the search below covers the requests of the
  // set-up too.
  const sent = vi.spyOn(globalThis, 'fetch')
  const signedIn = typePassword()
  await typePin('2580')
  // Differs from the first PIN in the last digit. After the message both entries start over, hence
  // the full `choosePin`.
  await typePin('2581')
  await screen.findByText('Подтверждение PIN-кода не совпадает с PIN-кодом')
  await choosePin()
  await press('Готово')
  await signedIn
  await answerPopup('Слово банка')
  await vi.waitFor(() => expect(phone.allowsScreenshots).toBe(false))

  // After this restart the finger alone signs in. After the next one its prompt is dismissed,
  // which leaves the PIN.
  await restart()
  await isIn()
  phone.failure = 'DISMISSED'
  await restart()
  await typePin('2580')
  await isIn()

  // The phone holds the sensor's secret encrypted. It is decrypted here to get the plain text that
  // must not turn up anywhere below.
  const secret = aes256Decrypt(sha1(ports.getDeviceId()), phone.secret ?? '')
  const kept = JSON.stringify([sent.mock.calls, [...phone.safe.entries], { ...localStorage }, getState().form])
  // The quote before 2580 limits the search to strings that begin with the PIN, so the same digits
  // inside a longer number or hash don't fail the test.
  for (const text of ['"2580', 'Tarvik2026', secret]) expect(kept).not.toContain(text)
  expect(kept).not.toContain('touchIdFail')
})

test('three wrong PINs block the PIN, and the finger lifts the block', async () => {
  await setUp()
  phone.failure = 'DISMISSED'
  await restart()
  for (const words of ['Неверный PIN-код', 'Неверный PIN-код', 'PIN-код трижды введен неверно']) {
    await typePin('1111')
    await screen.findByText(words)
  }
  await screen.findByText('Авторизация по PIN-коду заблокирована')
  expect([getState().PIN.screen, await marks()]).toEqual([null, [false, true]])
  // Lifted before the message is closed, because the sensor's prompt follows it.
  phone.failure = undefined
  await press('ОК')
  await isIn()
  // The sign-in by finger has made the PIN usable again.
  expect(await marks()).toEqual([true, true])
})

test('a locked sensor is reported the second time and blocked the third, until the PIN has been typed', async () => {
  await setUp()
  phone.failure = 'LOCKED_OUT'
  await restart()
  // The prompt at the start makes failure 1. The press in the first round makes failure 2, and the
  // press in the second round the third, which blocks the sensor.
  for (const failures of [1, 2]) {
    await vi.waitFor(() =>
      expect(sandbox.bank.deviceSecrets.find('touchId', ports.getDeviceId())?.failures).toBe(failures),
    )
    // The bank counts a failure before its answer has reached the phone, so the screen gets a
    // moment to handle it.
    await timeout(50)
    await press('Входить по отпечатку пальца')
    await answerPopup(/Слишком много/)
  }
  await answerPopup('Биометрическая идентификация заблокирована')
  expect(screen.queryByLabelText('Входить по отпечатку пальца')).toBeNull()
  await typePin('2580')
  await isIn()
  expect(await marks()).toEqual([true, true])
})

test('a lost line is told once, and is no failure of the finger', async () => {
  await setUp()
  // Only one request fails, so the press of the button below gets through.
  sandbox.faults.add({ path: 'v1/auth/login', status: 503, times: 1 })
  await restart()
  await answerPopup(/ошибка соединения/)
  await press('Входить по отпечатку пальца')
  await isIn()
  expect(getState().popup.isVisible).toBe(false)
  expect(sandbox.bank.deviceSecrets.find('touchId', ports.getDeviceId())?.failures).toBe(0)
})

test('after a new fingerprint the sensor is unbound with a message, unless an earlier version has stored the secret', async () => {
  await setUp()
  // Puts the secret where an earlier version kept it and takes it from the sensor's own place. The
  // sign-in has to succeed with this copy.
  await secureStorage.set('tokenID', phone.secret, 'TouchIDParams')
  phone.secret = undefined
  await restart()
  await isIn()

  // Without this copy no secret is left, so the binding has to go from the phone and from the
  // bank, while the PIN stays.
  await secureStorage.remove('tokenID', 'TouchIDParams')
  await restart()
  await screen.findByText('Ошибка')
  await vi.waitFor(async () => expect(await marks()).toEqual([true, false]))
  await vi.waitFor(() => expect(sandbox.bank.deviceSecrets.find('touchId', ports.getDeviceId())).toBeUndefined())
})

// The same refusal comes once as a normal answer and once as an HTTP error, and both have to lead
// to the same clean-up.
test.each([200, 400])('a PIN or sensor that the bank has deleted is removed from the phone (%i)', async status => {
  await setUp()
  changeAnswers('auth/login', refusal => refusal, status)
  // Only the bank forgets the secrets. The phone still has its marks and finds out at the next
  // attempts, first by sensor, then by PIN.
  for (const customer of sandbox.bank.customers) sandbox.bank.deviceSecrets.dropAllOf(customer)
  await restart()
  await answerPopup(/Привязка биометрии больше не действует/)
  await typePin('2580')
  await answerPopup(/PIN-код больше не действует/)
  await vi.waitFor(async () => expect([getState().PIN.screen, await marks()]).toEqual([null, [false, false]]))
})

test('a new password is the only way in as soon as it is signed', async () => {
  await setUp()
  sandbox.bank.documents.handling.outcome = 'lost'
  // Not awaited, since the marks have to be gone while the outcome of the signed document is still
  // unknown.
  void changePassword({ oldPassword: 'Tarvik2026', password: 'Zima-2027' })
  fireEvent.input(await screen.findByLabelText('Код подтверждения'), { target: { value: '1234' } })
  await press('Подтвердить')
  await vi.waitFor(async () => expect(await marks()).toEqual([false, false]))
})

test.each([
  ['by choice shows the password form', false, null],
  ['for an ended session shows the PIN screen', true, 'signIn'],
])('a sign-out %s, and asks before the sensor', async (_, isSessionTimeout, mode) => {
  await setUp()
  // The set-up has used the sensor too, so the count starts anew before the restart.
  phone.scans = 0
  await restart(() => userActions.userSignOut({ isSessionTimeout }))
  await screen.findByText(/Выполнить вход/)
  expect(getState().PIN.screen?.mode ?? null).toBe(mode)
  await press('Отмена')
  await screen.findByText('Введите ПИН-код')
  expect(phone.scans).toBe(0)
})

test('the next customer’s password removes the PIN and sensor of the former one, even if the set-up is skipped', async () => {
  await setUp()
  phone.failure = 'DISMISSED'
  await restart()
  await press('Выйти')
  await answerPopup(/сбросить пин/, 'Сбросить')
  void typePassword('boris')
  await screen.findByText('Установите ПИН-код')
  expect(screen.queryByLabelText('Входить по отпечатку пальца')).toBeNull()
  await press('Пропустить')
  await answerPopup(/отменить ввод PIN/, 'Пропустить')
  await isIn()
  // The former customer's marks are gone although nothing new was stored in their place.
  expect(await marks()).toEqual([false, false])
})

test('without a connection the set-up offers to try again, and the sign-in goes on without it', async () => {
  const signedIn = typePassword()
  await screen.findByText('Установите ПИН-код')
  // Added when the set-up is already on screen, so the password's own sign-in is not hit. Without
  // `times` the fault lasts, and the repeated try fails as well.
  sandbox.faults.add({ path: 'v1/auth/preLogin', status: 503 })
  await choosePin()
  await answerPopup(/Нет связи с банком/, 'Повторить')
  await answerPopup(/Нет связи с банком/, 'Отмена')
  expect([await signedIn, getState().PIN.inProcess, await pinMarks.isUsable()]).toEqual(['signedIn', false, false])
})

test('a customer who is allowed a PIN but no biometrics sets only the PIN', async () => {
  // `touchIdAuthOn` is missing here, and `offeredWays.sensor` accepts nothing but `true`.
  changeAnswers('v1/users', user => ({ ...user, userProfileInfo: { pinAuthOn: true } }))
  const signedIn = typePassword()
  await choosePin()
  await press('Готово')
  await signedIn
  expect([await marks(), phone.scans]).toEqual([[true, false], 0])
})

test('a bank that has switched both off offers neither, and asks for neither', async () => {
  await setUp()
  phone.scans = 0
  await restart(() =>
    updateData(dataIds.CONFIGS, { pinInfo: { pinAuthOn: false }, touchIdInfo: { touchIdAuthOn: false } }),
  )
  await typePassword()
  expect([getState().PIN.screen, await marks(), phone.scans]).toEqual([null, [false, false], 0])
})

test('a PIN that the phone can’t store isn’t sent to the bank', async () => {
  const signedIn = typePassword()
  await screen.findByText('Установите ПИН-код')
  // Set after the set-up has appeared, so that it is the storing of the PIN that fails and not the
  // offer of it.
  phone.safe.fails = () => true
  await choosePin()
  await answerPopup(/не может сохранить/)
  await signedIn
  expect(sandbox.bank.deviceSecrets.find('pin', ports.getDeviceId())).toBeUndefined()
})

test('on a phone without a lock screen the customer is signed in without a set-up', async () => {
  phone.safe.openingError = 'Device is not secure'
  // Opens the safe again, so that the error set above is met before the sign-in.
  await secureStorage.init({ setLockScreen: true })
  expect([await typePassword(), getState().PIN.screen]).toEqual(['signedIn', null])
})

// Both ways of dismissing the prompt are the customer's choice, a locked sensor is a failure. In
// neither case may the phone be marked as bound.
test.each([
  ['DISMISSED', 'cancelled'],
  ['PIN_OR_PATTERN_DISMISSED', 'cancelled'],
  ['LOCKED_OUT', 'failed'],
] as const)('a binding whose prompt ends in %s is %s', async (failure, outcome) => {
  phone.failure = failure
  expect([await bindBiometric(), await biometricMarks.isUsable()]).toEqual([outcome, false])
})
