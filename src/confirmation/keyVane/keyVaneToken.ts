import { hmac } from '@noble/hashes/hmac.js'
import { sha1 } from '@noble/hashes/legacy.js'
import { hexToBytes } from '@noble/hashes/utils.js'
import { aes256Decrypt, aes256Encrypt } from '@/core/crypto/cipher'
import { saltedSha1 } from '@/core/crypto/hash'
import { keyVaneSalts } from '@/core/serverValues'
import { isNative } from '@/platform/device/platform'
import { isCanceledByUser, secureStorage, secureStorageErrors } from '@/platform/device/secureStorage'
import { keyVaneConstants } from './keyVaneConstants'

const { SUCCESS, MISTAKE, FINAL_MISTAKE, ERROR } = keyVaneConstants.CHANGE_PIN_CODE

export interface PinChange {
  readonly statusCode: typeof SUCCESS | typeof MISTAKE | typeof FINAL_MISTAKE | typeof ERROR
  /** The attempts that are left after this one. */
  readonly counter: number
}

const namespace = 'key_vane_namespace'
/** In the order of writing. The key is replaced last, so that the old PIN still signs if an earlier write fails. */
const entryNames = ['keyVaneCounter', 'keyVanePinHash', 'keyVaneKey'] as const
type EntryName = (typeof entryNames)[number]
type Entries = Readonly<Record<EntryName, unknown>>

const pinAttempts = 3
const checkWeights = [2, 4, 5, 7, 3, 9, 6]

const read = (name: EntryName) => secureStorage.get(name, namespace)
const write = (name: EntryName, value: unknown) => secureStorage.set(name, value, namespace)
const readKey = async () => String(await read('keyVaneKey'))
const removeSecretKey = () => secureStorage.removeList(entryNames, namespace)
const salt = (suffix = '') => keyVaneSalts.pin + suffix

const entriesOf = (key: string, pin: string, pinSalt: string): Entries => ({
  keyVaneKey: aes256Encrypt(pin, key),
  keyVanePinHash: saltedSha1(pin, pinSalt),
  keyVaneCounter: pinAttempts,
})

/** The dynamic truncation of RFC 4226. */
function sixDigitsOf(digest: Uint8Array): string {
  const bytes = new DataView(digest.buffer, digest.byteOffset, digest.byteLength)
  const offset = bytes.getUint8(digest.length - 1) & 0x0f
  return String((bytes.getUint32(offset) & 0x7fffffff) % 1_000_000).padStart(6, '0')
}

/** A wrong PIN gives a code like any other, so that only the bank, which counts the attempts, finds out. */
async function calculateConfirmCode(pin: string, documentCode: string): Promise<string> {
  const encrypted = await readKey()
  try {
    const key = aes256Decrypt(pin, encrypted)
    const lengthened = key.length >= 8 ? key + key.slice(0, 8) : key
    return sixDigitsOf(hmac(sha1, hexToBytes(lengthened), hexToBytes(documentCode)))
  } catch {
    return sixDigitsOf(hexToBytes(saltedSha1(pin + documentCode + encrypted, salt(keyVaneSalts.fallback))))
  }
}

async function registerSecretKey(key: string, pin: string, pinSalt: string): Promise<void> {
  try {
    await secureStorage.setObject(entriesOf(key, pin, pinSalt), namespace)
  } catch (error) {
    if (!isCanceledByUser(error)) await removeSecretKey().catch(() => undefined)
    throw error
  }
}

/** The phone has the only copy of the key: if one entry can't be written, the old entries are restored. */
async function replaceEntries(before: Entries, after: Entries) {
  const written: EntryName[] = []
  try {
    for (const name of entryNames) {
      await write(name, after[name])
      written.push(name)
    }
  } catch (error) {
    await Promise.allSettled(written.map(name => write(name, before[name])))
    throw error
  }
}

/** Counts the attempt before the PIN is checked. Returns the attempts that are left, or -1 if there is no token. */
async function spendAttempt(): Promise<number> {
  // A closed safe answers like an empty one, and a token without a counter would be removed.
  if (secureStorage.isCanUseKeychain() && !(await secureStorage.init()))
    throw new Error(secureStorageErrors.UNAVAILABLE)
  const left = await read('keyVaneCounter').catch(error =>
    error === secureStorageErrors.NOT_EXIST ? 0 : Promise.reject(error),
  )
  const counter = Number(left) - 1
  if (!(counter >= 0)) return -1
  await write('keyVaneCounter', counter)
  return counter
}

async function giveUpKey(counter: number): Promise<PinChange> {
  const statusCode = await removeSecretKey().then(
    () => FINAL_MISTAKE,
    () => ERROR,
  )
  return { statusCode, counter }
}

async function changePin(oldPin: string, newPin: string, pinSalt: string): Promise<PinChange> {
  const counter = await spendAttempt().catch(() => undefined)
  if (counter === undefined) return { statusCode: ERROR, counter: -1 }
  if (counter < 0) return giveUpKey(counter)

  const hash = await read('keyVanePinHash')
  if (hash !== saltedSha1(oldPin, pinSalt)) return counter > 0 ? { statusCode: MISTAKE, counter } : giveUpKey(counter)
  try {
    const encrypted = await readKey()
    const before = { keyVaneKey: encrypted, keyVanePinHash: hash, keyVaneCounter: counter }
    await replaceEntries(before, entriesOf(aes256Decrypt(oldPin, encrypted), newPin, pinSalt))
    return { statusCode: SUCCESS, counter }
  } catch {
    // The PIN was right, so that the attempt doesn't count.
    await write('keyVaneCounter', counter + 1).catch(() => undefined)
    return { statusCode: ERROR, counter }
  }
}

function checkKeyPartCorrect(part: string): boolean {
  if (!/^\d{8}$/.test(part)) return false
  const sum = checkWeights.reduce((total, weight, place) => total + weight * Number(part[place]), 0)
  return (sum % 11) % 10 === Number(part[7])
}

/** The software token. It computes one-time codes from a key on the phone, encrypted with a PIN, and sends nothing. */
export const keyVaneToken = {
  DOCUMENT_CODE_LENGTH: 6,
  CANCELED_BY_USER: secureStorageErrors.CANCELED,
  initKeychain: secureStorage.init,
  registerSecretKey,
  /** Rejects if there is no key. */
  isSecretKeyExist: readKey,
  calculateConfirmCode,
  removeSecretKey,
  changePin,
  checkKeyPartCorrect,
  salt,
  isNativeKeyVane: (type: string | undefined): boolean => isNative() && type === 'keyVane',
}

export const hasSecretKey = (): Promise<boolean> => readKey().then(Boolean, () => false)
