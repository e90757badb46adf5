import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js'

/** Whole numbers of any size, written as big-endian bytes. */
export const bytesToNumber = (bytes: Uint8Array): bigint => BigInt(`0x${bytesToHex(bytes) || '0'}`)

/** As few bytes as the number needs, or `size` of them. */
export function numberToBytes(value: bigint, size = 1): Uint8Array {
  const digits = value.toString(16)
  return hexToBytes(digits.padStart(Math.max(size * 2, digits.length + (digits.length % 2)), '0'))
}

export function power(base: bigint, exponent: bigint, modulus: bigint): bigint {
  let result = 1n
  for (let square = base, rest = exponent; rest > 0n; rest >>= 1n) {
    if (rest & 1n) result = (result * square) % modulus
    square = (square * square) % modulus
  }
  return result
}
