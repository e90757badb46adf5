import { base64ToBytes, bytesToBase64 } from '../crypto/base64'

/** Base64 of a text's UTF-8 bytes. */
export const utoa = (text: string): string => bytesToBase64(new TextEncoder().encode(text))

/** The text that `utoa` was given; an empty one when it is damaged. */
export function atou(base64: string): string {
  try {
    return new TextDecoder().decode(base64ToBytes(base64))
  } catch {
    return ''
  }
}
