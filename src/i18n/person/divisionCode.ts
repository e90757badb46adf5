import { digitsOf } from '../masks/normaliser'

/** The code of the division that issued a passport, as the customer writes it. */
export const divisionCodePattern = /^\d{3}-\d{3}$/

/** Adds the hyphen while the customer types, and removes it when they delete. */
export function formatDivisionCodeInput(value: string, previous?: string): string {
  const kept = digitsOf(value, true)
  if (kept.length > 3) return `${kept.slice(0, 3)}-${kept.slice(3, 6)}`
  const isTyping = !previous || value.length > previous.length
  return kept.length === 3 && isTyping ? `${kept}-` : kept
}

export const unformatDivisionCode = (text: string): string => text.replace('-', '')
