export interface Segment {
  readonly string: string
  readonly type: 'text' | 'mail' | 'link'
}

const addresses = /[\w.%+-]+@(?:[a-z\d-]+\.)+[a-z]{2,}|https?:\/\/[^\s<>"«»]+/gi

/** Punctuation and closing brackets right after an address are no part of it. */
const withoutClosing = (address: string) =>
  address.replace(address.includes('(') ? /[.,:;!?…]+$/ : /[.,:;!?…)\]]+$/, '')

/** Splits a text into e-mail addresses, web addresses and the text between them. */
export function parseString(text: string): readonly Segment[] {
  const segments: Segment[] = []
  let position = 0
  for (const match of text.matchAll(addresses)) {
    const string = withoutClosing(match[0])
    if (match.index > position) segments.push({ string: text.slice(position, match.index), type: 'text' })
    segments.push({ string, type: /^https?:/i.test(string) ? 'link' : 'mail' })
    position = match.index + string.length
  }
  if (position < text.length) segments.push({ string: text.slice(position), type: 'text' })
  return segments
}

/** Turns "&nbsp;" and the like into their characters; tags stay text. */
export function decodeReferences(text: string): string {
  if (!text.includes('&')) return text
  const decoder = document.createElement('textarea')
  decoder.innerHTML = text.replaceAll('<', '&lt;')
  return decoder.value
}

/** The number to dial: a Russian one with its code, a foreign one as it is, neither with an extension. */
export function dialledNumber(phone: string): string {
  // Short numbers may be commands, such as *100#.
  if (phone.length < 10) return phone
  const [number = ''] = phone.split(/доб|ext|[,;#x]/i)
  const digits = number.replace(/\D/g, '')
  if (digits.length < 10) return digits
  if (number.trim().startsWith('+')) return `+${digits}`
  return /^[78]?\d{10}$/.test(digits) ? `+7${digits.slice(-10)}` : `+${digits}`
}
