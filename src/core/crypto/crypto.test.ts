/*
 * Checks the digests, the record cipher and RSA encryption. Digests and cipher always give the
 * same output, so they are compared with fixed strings. Padded RSA output is random, so Node's
 * crypto decrypts it with the private key and the result is examined.
 */
import { constants, generateKeyPairSync, privateDecrypt } from 'node:crypto'
import { describe, expect, it } from 'vitest'
import { aes256Decrypt, aes256Encrypt } from './cipher'
import { md5, saltedSha1, sha1 } from './hash'
import { rsaEncrypt, rsaPaddings, rsaPublicEncrypt } from './rsa'

describe('digests', () => {
  it('are those of the UTF-8 text, in hex', () => {
    expect(md5('токен')).toBe('ca771cfc4eb3502bb5ee7b9953a23824')
    expect(sha1('токен')).toBe('79cbbc4afaedf8f153fcde7d205d238a07f4a027')
    expect(sha1()).toBe('da39a3ee5e6b4b0d3255bfef95601890afd80709')
    expect(saltedSha1('7391', 'captcha-1')).toBe('383458f13234743261dc817065e68c6e13930f9a')
    // Without a salt the hex digest is still hashed a second time.
    expect(saltedSha1('7391')).toBe(sha1(sha1('7391')))
  })
})

describe('the cipher for records on the device', () => {
  // openssl enc -aes-256-cbc -md md5 -nosalt -k 4711 -a
  it.each([
    ['секрет 123', 'r2C2yPygmj9CGqJc2NmjMFfcwzIxnjfTAe80psygXhU='],
    ['', 'McmDNGig+4pH+eU7BR3o8w=='],
  ])('encrypts "%s" as earlier versions did', (text, encrypted) => {
    // "секрет 123" takes 16 bytes in UTF-8. Padding adds a whole block even to full ones, so it
    // becomes 32 bytes, and the empty text becomes 16.
    expect(aes256Encrypt('4711', text)).toBe(encrypted)
    expect(aes256Decrypt('4711', encrypted)).toBe(text)
  })

  it('fails on damaged data and on another password', () => {
    // These four characters hold 3 bytes, which is not a multiple of the 16-byte block.
    expect(() => aes256Decrypt('4711', 'r2C2')).toThrow()
    // Another password is noticed only by wrong padding bytes; with this fixed record and password
    // the outcome is the same on every run.
    expect(() => aes256Decrypt('4712', 'r2C2yPygmj9CGqJc2NmjMFfcwzIxnjfTAe80psygXhU=')).toThrow()
  })
})

describe('RSA', () => {
  const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 })
  const pem = publicKey.export({ type: 'spki', format: 'pem' }).toString()
  const decrypt = (bytes: Uint8Array, padding: number) => privateDecrypt({ key: privateKey, padding }, bytes)

  it.each(['spki', 'pkcs1'] as const)('encrypts for the owner of a key in the form %s', type => {
    const encrypted = rsaEncrypt(publicKey.export({ type, format: 'pem' }).toString(), 'токен') ?? ''
    expect(decrypt(Buffer.from(encrypted, 'base64'), constants.RSA_PKCS1_OAEP_PADDING).toString()).toBe('токен')
    // OAEP mixes in a random seed, so the same text encrypts differently each time.
    expect(rsaEncrypt(pem, 'токен')).not.toBe(encrypted)
  })

  it('knows the older paddings', () => {
    // Node no longer removes the old padding, so the padded block itself is checked.
    const block = decrypt(
      rsaPublicEncrypt({ key: pem, padding: rsaPaddings.PKCS1 }, Uint8Array.of(7, 8)),
      constants.RSA_NO_PADDING,
    )
    // The block is 0, 2, the filler, a 0 and then the data. The filler itself must hold no 0,
    // because the first one marks where the data begins.
    expect([...block.subarray(0, 2), ...block.subarray(-3)]).toEqual([0, 2, 0, 7, 8])
    expect(block.subarray(2, -3)).not.toContain(0)
    const plain = rsaPublicEncrypt({ key: pem, padding: rsaPaddings.NONE }, Uint8Array.of(7, 8))
    // Unpadded data is just a small number, so the decrypted block has zeros in front of it.
    expect([...decrypt(plain, constants.RSA_NO_PADDING).subarray(-3)]).toEqual([0, 7, 8])
  })

  it('refuses what does not fit the key', () => {
    // A 2048-bit key has 256 bytes and OAEP with SHA-1 uses 42 of them, which leaves 214 for the
    // data.
    expect(rsaPublicEncrypt(pem, new Uint8Array(214))).toHaveLength(256)
    expect(() => rsaPublicEncrypt(pem, new Uint8Array(215))).toThrow('message too long')
    // This is the largest number that 256 bytes can hold, so it can't be below the modulus.
    const tooLarge = new Uint8Array(256).fill(255)
    expect(() => rsaPublicEncrypt({ key: pem, padding: 3 }, tooLarge)).toThrow('data too long for modulus')
    expect(() => rsaPublicEncrypt({ key: pem, padding: 2 }, new Uint8Array(1))).toThrow('unknown padding')
  })

  it.each(['', 'no key', pem.slice(0, 200)])('gives null for an unusable key', key => {
    expect(rsaEncrypt(key, 'токен')).toBeNull()
  })
})
