/*
 * Keeps the sign-in secret behind the phone's sensor and gets it back. setupBiometric creates and
 * stores one, and readBiometricSecret releases and decrypts it, with a fallback for phones that
 * hold it in the older place. Both go through verifyBiometric, which runs the prompt, records its
 * state and error code in the store, and turns the plugin's failure codes into the error classes
 * that callers tell apart.
 */
import { bytesToHex, randomBytes } from '@noble/hashes/utils.js'
import { aes256Decrypt, aes256Encrypt } from '@/core/crypto/cipher'
import { sha1 } from '@/core/crypto/hash'
import { ports } from '@/core/ports'
import { getDescendantProp } from '@/core/utils/values'
import type { TextKey } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'
import {
  type FingerprintPlugin,
  nativePlugins,
  type PromptFailureCode,
  type PromptOptions,
} from '@/platform/device/nativeBridge'
import { biometricMarks } from '../session/thisDevice'
import { biometricActions, SECRET_ERROR_CODE } from './biometricSlice'

/** The customer has dismissed the prompt. */
export class AuthCancelled extends Error {
  override readonly message = 'Cancel auth'
}
/** The customer has dismissed the phone's own PIN or pattern. */
export class BiometricCancelled extends Error {
  override readonly message = 'Cancelled for some reason'
}
export class BiometricTooManyAttempts extends Error {
  override readonly message = 'Too many attempts'
}
/** The phone deletes the secret when a finger or a face is added. */
export class BiometricSecretInvalidated extends Error {
  override readonly message = 'Probably secret invalidated'
}

/**
 * The satisfies clause makes the compiler demand an entry for each failure code of the prompt.
 */
const errorKinds = new Map<unknown, new () => Error>(
  Object.entries({
    NO_SECRET: BiometricSecretInvalidated,
    LOCKED_OUT: BiometricTooManyAttempts,
    LOCKED_OUT_PERMANENTLY: BiometricTooManyAttempts,
    DISMISSED: AuthCancelled,
    PIN_OR_PATTERN_DISMISSED: BiometricCancelled,
  } satisfies Record<PromptFailureCode, unknown>),
)

async function verifyBiometric<Answer>(
  title: TextKey,
  call: (prompt: FingerprintPlugin, options: PromptOptions) => Promise<Answer>,
): Promise<Answer> {
  const prompt = nativePlugins().fingerprint
  // Thrown before the try, so a missing prompt leaves the stored error code and the count of locks
  // untouched.
  if (!prompt) throw new Error('This device has no biometric prompt')
  biometricActions.setPromptActive(true)
  try {
    const cancelText = localizeText('user/biometric/verify/cancel')
    const answer = await call(prompt, { title: localizeText(title), cancelText, noFallback: true })
    biometricActions.setLastAuthErrorCode(null)
    return answer
  } catch (failure) {
    const code = getDescendantProp('code', failure)
    // Recorded before the error is thrown, so that whoever catches it already finds this lock in
    // triesAfterDeviceLock. loginUsingBiometric relies on that to choose its message.
    biometricActions.setLastAuthErrorCode(typeof code === 'string' || typeof code === 'number' ? code : null)
    const Kind = errorKinds.get(code)
    // A failure with an unknown code is passed on as it is.
    throw Kind ? new Kind() : failure
  } finally {
    biometricActions.setPromptActive(false)
  }
}

/**
 * Encrypting and decrypting must derive the same key, so a secret can be read only while the
 * device id stays the same.
 */
const password = () => sha1(ports.getDeviceId())

/** Stores a new secret behind the sensor, in place of the former one. It works once the bank knows it. */
export async function setupBiometric(): Promise<string> {
  const secret = bytesToHex(randomBytes(32))
  // Removed before the prompt: if the customer cancels or storing fails, the phone does not go on
  // counting as bound. bindBiometric sets the marks again once the document is signed.
  await biometricMarks.remove()
  await verifyBiometric('user/biometric/set/confirmationTitle', (prompt, options) =>
    prompt.storeSecret({ ...options, secret: aes256Encrypt(password(), secret), invalidateOnEnrollment: true }),
  )
  return secret
}

/** Earlier versions of the client kept the secret in the safe, and asked for a plain scan. */
async function readOldSecret(failure: unknown): Promise<string> {
  // Only a missing secret leads to the old place. A dismissed or locked prompt is passed on,
  // without a second scan.
  if (!(failure instanceof BiometricSecretInvalidated)) throw failure
  const answer = await verifyBiometric('user/biometric/verify/title', (prompt, options) => prompt.show(options))
  if (answer !== 'biometric_success') throw failure
  // Must follow the scan, since its success has just set the code to null.
  biometricActions.setLastAuthErrorCode(SECRET_ERROR_CODE)
  const stored = await biometricMarks.get('tokenID')
  // With nothing in the old place either, the first failure is thrown, so the caller learns that
  // the secret is gone.
  if (typeof stored !== 'string') throw failure
  return stored
}

export async function readBiometricSecret(): Promise<string> {
  const released = verifyBiometric('user/biometric/verify/title', (prompt, options) => prompt.releaseSecret(options))
  // A secret from either place is encrypted with the same key, so one decryption serves both.
  return aes256Decrypt(password(), await released.catch(readOldSecret))
}
