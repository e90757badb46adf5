import { cbc } from '@noble/ciphers/aes.js'
import { md5 } from '@noble/hashes/legacy.js'
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { base64ToBytes, bytesToBase64 } from './base64'

/**
 * Key and vector come from the password alone, as OpenSSL's EVP_BytesToKey makes them with MD5 and no salt.
 * Records that earlier versions of the client left on the device can only be decrypted this way.
 */
function cipher(password: string) {
  const secret = utf8ToBytes(password)
  const first = md5(secret)
  const second = md5(concatBytes(first, secret))
  const vector = md5(concatBytes(second, secret))
  return cbc(concatBytes(first, second), vector)
}

export const aes256Encrypt = (password: string, text: string): string =>
  bytesToBase64(cipher(password).encrypt(utf8ToBytes(text)))

/** A wrong password usually throws, but can also give a meaningless text. */
export const aes256Decrypt = (password: string, encrypted: string): string =>
  new TextDecoder().decode(cipher(password).decrypt(base64ToBytes(encrypted)))
