/** Fields whose values no other device and no server may keep, whatever form or record they stand in. */
const secretNames =
  /^(csc|cvc2?|cvv2?|cvn|(\w*[a-z])?pin(code|hash)?(confirmation)?|\w*password\w*|code_?word|blockpass|sensitivedata|(sms|otp|one_?time)_?(code|password))$/i

/** They may hold the beginning of a card number, which the customer is still typing. */
const cardNumberNames = /^((from|card)number|pan)$/i

/** A receiver's number may as well be an account, an IBAN or a product's id: only most of a card number counts. */
const isMostOfCard = (name: string, text: string) =>
  name === 'toNumber' && /^[2-6](?:[ -]?\d){12,18}$/.test(text.trim())

/** The digits of an account abroad may happen to look like a card's. */
const isIban = (name: string, text: string) => name === 'toNumber' && /^[A-Z]{2}\d\d[A-Z\d]{11,30}$/i.test(text)

/** 16 to 19 digits, perhaps in groups, that are no part of a longer number such as an account's. */
const longNumbers = /(?<!\d[ -]?)\d(?:[ -]?\d){15,18}(?![ -]?\d)/g

/** The last digit of a card number follows from the others. */
function isCardNumber(text: string): boolean {
  const digits = Array.from(text.replace(/\D/g, ''), Number).reverse()
  const sum = digits.reduce((total, digit, place) => {
    const part = place % 2 === 0 ? digit : digit * 2
    return total + (part > 9 ? part - 9 : part)
  }, 0)
  return sum % 10 === 0 && /^[2-6]/.test(text)
}

const holdsCardNumber = (text: string): boolean =>
  text.length >= 16 && (text.match(longNumbers) ?? []).some(isCardNumber)

function withoutSecret(name: string, value: unknown): unknown {
  if (secretNames.test(name)) return value === undefined ? undefined : ''
  if (typeof value !== 'string' || isIban(name, value)) return value
  const isCard = cardNumberNames.test(name) ? !value.includes('*') : isMostOfCard(name, value) || holdsCardNumber(value)
  return isCard ? '' : value
}

/** The JSON of a value with its secrets emptied, however deep they stand; nothing for what has no JSON. */
export function safeJson(value: unknown): string | undefined {
  try {
    return JSON.stringify(value, withoutSecret)
  } catch {
    return undefined
  }
}
