/**
 * Converts between bytes and Base64 through a string with one character per byte, as btoa and atob
 * need.
 */
export const bytesToBase64 = (bytes: Uint8Array): string => {
  let text = ''
  for (const byte of bytes) text += String.fromCharCode(byte)
  return btoa(text)
}

export const base64ToBytes = (text: string): Uint8Array => Uint8Array.from(atob(text), char => char.charCodeAt(0))
