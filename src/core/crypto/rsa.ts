/*
 * Encrypts bytes with an RSA public key. The PEM text is reduced to DER, readKey finds the modulus
 * and exponent in it, pad prepares the data, and power computes the result. rsaPublicEncrypt
 * throws on an unusable key or data that doesn't fit, while rsaEncrypt takes text and turns such
 * failures into null.
 */
import { sha1 } from '@noble/hashes/legacy.js'
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { base64ToBytes, bytesToBase64 } from './base64'
import { bytesToNumber, numberToBytes, power } from './numbers'

// RSA is written out here, since browsers offer their own cryptography only to pages with https.

interface PublicKey {
  readonly modulus: bigint
  readonly exponent: bigint
  /** Bytes of the modulus. */
  readonly size: number
}

interface Element {
  readonly tag: number
  readonly content: Uint8Array
}

const INTEGER = 0x02
const BIT_STRING = 0x03

export const rsaPaddings = { PKCS1: 1, NONE: 3, OAEP: 4 } as const

const randomBytes = (count: number): Uint8Array => crypto.getRandomValues(new Uint8Array(count))
const xor = (bytes: Uint8Array, mask: Uint8Array): Uint8Array => bytes.map((byte, index) => byte ^ (mask[index] ?? 0))

function elementsOf(der: Uint8Array): Element[] {
  const elements: Element[] = []
  for (let at = 0; at < der.length; ) {
    const tag = der[at] ?? 0
    let length = der[at + 1] ?? 0
    at += 2
    // From 0x80 on, this byte tells how many bytes hold the real length: 0x82 0x01 0x0A means two
    // bytes and a length of 266.
    if (length >= 0x80) {
      const digits = length - 0x80
      length = Number(bytesToNumber(der.subarray(at, at + digits)))
      at += digits
    }
    // subarray stops silently at the end, so without this check a key that was cut off would give
    // a wrong number.
    if (at + length > der.length) throw new Error('unreadable key')
    elements.push({ tag, content: der.subarray(at, at + length) })
    at += length
  }
  return elements
}

/** Reads a bare key, and one that is wrapped with the name of its algorithm. */
function readKey(der: Uint8Array): PublicKey {
  const fields = elementsOf(elementsOf(der)[0]?.content ?? der)
  const wrapped = fields.find(({ tag }) => tag === BIT_STRING)
  // The first byte of a bit string counts its unused bits; the bare key starts after it.
  if (wrapped) return readKey(wrapped.content.subarray(1))
  const [modulus, exponent] = fields.filter(({ tag }) => tag === INTEGER).map(({ content }) => bytesToNumber(content))
  if (!modulus || !exponent) throw new Error('unreadable key')
  // Measured on the number, because DER puts a zero byte before a modulus whose top bit is set:
  // 257 bytes of content still give 256.
  return { modulus, exponent, size: Math.ceil(modulus.toString(16).length / 2) }
}

function mask(seed: Uint8Array, length: number): Uint8Array {
  const blocks: Uint8Array[] = []
  // Each digest gives 20 bytes and the counter makes them differ. A length of 35 takes two
  // digests, and the last 5 bytes are cut off.
  for (let counter = 0; counter * 20 < length; counter++) {
    blocks.push(sha1(concatBytes(seed, numberToBytes(BigInt(counter), 4))))
  }
  return concatBytes(...blocks).subarray(0, length)
}

function padOaep(data: Uint8Array, size: number): Uint8Array {
  // The 42 bytes are the digest and the seed, 20 each, the leading 0 and the 1 before the data.
  const fill = size - data.length - 42
  if (fill < 0) throw new Error('message too long')
  const block = concatBytes(sha1(new Uint8Array()), new Uint8Array(fill), Uint8Array.of(1), data)
  const seed = randomBytes(20)
  // The seed masks the block first, and the masked block then masks the seed. The reader undoes
  // this in reverse, so the order must stay.
  const maskedBlock = xor(block, mask(seed, block.length))
  return concatBytes(Uint8Array.of(0), xor(seed, mask(maskedBlock, seed.length)), maskedBlock)
}

function padPkcs1(data: Uint8Array, size: number): Uint8Array {
  const fill = size - data.length - 3
  if (fill < 8) throw new Error('message too long')
  let filler = new Uint8Array()
  // Zeros are dropped because a 0 ends the filler. Twice the needed bytes are drawn, and the loop
  // draws again if too few remain.
  while (filler.length < fill) filler = concatBytes(filler, randomBytes(2 * fill).filter(Boolean))
  return concatBytes(Uint8Array.of(0, 2), filler.subarray(0, fill), Uint8Array.of(0), data)
}

function pad(data: Uint8Array, { size, modulus }: PublicKey, padding: number): Uint8Array {
  switch (padding) {
    case rsaPaddings.OAEP:
      return padOaep(data, size)
    case rsaPaddings.PKCS1:
      return padPkcs1(data, size)
    case rsaPaddings.NONE:
      // A number not below the modulus would be reduced by it and could not be recovered by
      // decryption.
      if (bytesToNumber(data) >= modulus) throw new Error('data too long for modulus')
      return data
    default:
      throw new Error('unknown padding')
  }
}

/** The key is the PEM text that the server sends. */
export function rsaPublicEncrypt(
  key: string | { readonly key: string; readonly padding?: number },
  data: Uint8Array,
): Uint8Array {
  const { key: pem, padding = rsaPaddings.OAEP } = typeof key === 'string' ? { key } : key
  const publicKey = readKey(base64ToBytes(pem.replace(/-----[^-]+-----|\s/g, '')))
  const message = bytesToNumber(pad(data, publicKey, padding))
  // Leading zeros are kept, so the result is as long as the modulus even when the number is small.
  return numberToBytes(power(message, publicKey.exponent, publicKey.modulus), publicKey.size)
}

/** Null when the key can't be used. */
export function rsaEncrypt(key: string, text: string): string | null {
  try {
    return bytesToBase64(rsaPublicEncrypt(key, utf8ToBytes(text)))
  } catch {
    return null
  }
}
