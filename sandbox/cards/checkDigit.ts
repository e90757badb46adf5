/** The last digit of a card number follows from the others. */
export function hasRightCheckDigit(number: string): boolean {
  const parts = Array.from(number, Number)
    .reverse()
    .map((digit, place) => (place % 2 === 0 ? digit : digit * 2 - (digit > 4 ? 9 : 0)))
  return parts.reduce((sum, part) => sum + part, 0) % 10 === 0
}
