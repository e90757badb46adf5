/** How a form field calls its normaliser. The last argument asks to keep the "*" of hidden characters. */
export type Normaliser = (
  value: string,
  previous?: string,
  allValues?: unknown,
  previousValues?: unknown,
  name?: string,
  keepStars?: boolean,
) => string

export type MaybeText = string | null | undefined

/** The digits of a text, with `keepStars` also the "*" of hidden ones. */
export const digitsOf = (text: MaybeText, keepStars = false): string =>
  (text ?? '').replace(keepStars ? /[^\d*]/g : /\D/g, '')
