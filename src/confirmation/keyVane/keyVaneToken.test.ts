/*
 * Exercises the token against a simulated phone safe whose entries can be inspected and whose
 * writes or opening can be made to fail. Before each test a new safe gets the same key under PIN
 * 1234 with three attempts. PIN changes are then judged by their status and counter, and by
 * whether a PIN still yields the known code.
 */
import { tokenKeyFor } from '@sandbox/confirmation/keyVane'
import { beOnPhoneWithSafe } from '@test/phoneSafe'
import { beforeEach, expect, it, test } from 'vitest'
import { hasSecretKey, keyVaneToken } from './keyVaneToken'

const { calculateConfirmCode, checkKeyPartCorrect, initKeychain, registerSecretKey, salt } = keyVaneToken
const key = '11111113222222263333333944444441'
let safe: ReturnType<typeof beOnPhoneWithSafe>

async function changePin(oldPin: string) {
  const { statusCode, counter } = await keyVaneToken.changePin(oldPin, '5678', salt())
  return `${statusCode.split('.')[1]} ${counter}`
}
const opensWith = async (pin: string) => (await calculateConfirmCode(pin, '123456')) === '833648'

beforeEach(async () => {
  safe = beOnPhoneWithSafe()
  await initKeychain({ setLockScreen: true })
  await registerSecretKey(key, '1234', salt())
})

// For 11111113 the weighted sum is 36, and 36 mod 11 is 3, the last digit. For 50000000 the
// remainder is 10, which counts as 0.
test.each([
  ['11111113', true],
  ['11111114', false],
  ['50000000', true],
  ['1111113', false],
  ['111111130', false],
  ['0000000a', false],
])('the check digit of %s is right: %s', (part, isRight) => expect(checkKeyPartCorrect(part)).toBe(isRight))

it('makes the keys that the bank expects, and keeps neither its own key nor the PIN in the clear', async () => {
  const numbers = Array.from({ length: 40 }, (_, index) => String(123_456 + index))
  const keys = await Promise.all(numbers.map(number => calculateConfirmCode('1234', number)))
  expect([keys[0], keys.some(one => one.startsWith('0'))]).toEqual(['833648', true])
  expect(keys).toEqual(numbers.map(tokenKeyFor))
  // The quotation marks keep digits inside a hash or ciphertext from passing for the PIN.
  expect([...safe.entries.values()].join()).not.toMatch(/11111113|"1234"/)
})

it('returns a key for a wrong PIN, too', async () => {
  const wrong = await calculateConfirmCode('0000', '123456')
  expect(wrong).toMatch(/^(?!833648)\d{6}$/)
  expect(await calculateConfirmCode('0000', '123456')).toBe(wrong)
})

it('resets the count of wrong PINs after a right one, and removes the key at the third', async () => {
  // SUCCESS reports the count before the reset: 3 falls to 2, then to 1, and only then is 3 stored
  // again.
  expect([await changePin('0000'), await changePin('1234')]).toEqual(['MISTAKE 2', 'SUCCESS 1'])
  expect([await opensWith('5678'), await opensWith('1234')]).toEqual([true, false])
  for (const outcome of ['MISTAKE 2', 'MISTAKE 1', 'FINAL_MISTAKE 0', 'FINAL_MISTAKE -1']) {
    expect(await changePin('1234')).toBe(outcome)
  }
  expect(safe.entries.size).toBe(0)
  await expect(calculateConfirmCode('5678', '123456')).rejects.toBe('not_exist_key_error')
})

// A failure at the key comes last, so the counter and the hash must be written back.
it.each(['Counter', 'Key', 'PinHash'])(
  'keeps the old PIN and its attempts when keyVane%s can’t be written',
  async entry => {
    const before = new Map(safe.entries)
    safe.fails = name => name.endsWith(entry)
    expect(await changePin('1234')).toMatch(/^ERROR/)
    expect(safe.entries).toEqual(before)
  },
)

// The first write spends the attempt, the second resets the counter. The key entry is untouched,
// and signing reads nothing else.
it.each([1, 2])('signs with the old PIN when the safe takes %i writes of a change and no more', async writes => {
  let left = writes
  safe.fails = () => left-- <= 0
  expect(await changePin('1234')).toMatch(/^ERROR/)
  expect(await opensWith('1234')).toBe(true)
})

it('does not take a safe that failed to open for an empty one', async () => {
  safe.openingError = 'Busy'
  await initKeychain({ setLockScreen: true })
  // Taken for empty, the safe would give a counter of -1, and the key would be removed.
  const outcome = changePin('1234')
  setTimeout(() => {
    safe.openingError = undefined
  })
  expect(await outcome).toMatch(/^ERROR/)
  expect(await opensWith('1234')).toBe(true)
})

it('leaves no key behind of a registration that fails half-way', async () => {
  // Otherwise the key from the setup could be the one found at the end.
  await keyVaneToken.removeSecretKey()
  safe.fails = name => name.endsWith('PinHash')
  await expect(registerSecretKey(key, '1234', salt())).rejects.toThrow('No room')
  await expect.poll(hasSecretKey).toBe(false)
})
