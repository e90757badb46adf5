import { charsInWords } from '@/forms/validation/charsInWords'
import { check } from '@/forms/validation/check'
import { symbolCount } from '@/forms/validation/symbolCount'
import { maxLength, required, serverPattern } from '@/forms/validation/validators'

interface NameConfig {
  readonly maxLength?: number
  /** The characters as in a regular expression, without the square brackets around them. */
  readonly validCharacters?: string
}

declare module '@/core/data/configs' {
  interface FpsSubscriptionConfig {
    readonly nameConfig?: NameConfig
  }
}

/** Checks the name that the customer gives a subscription. */
export function nameCheck({ maxLength: max = 50, validCharacters }: NameConfig = {}) {
  const allowed = validCharacters && serverPattern(`^[${validCharacters.replace(/[[\]]/g, '\\$&')}]+$`)
  return check(
    { handler: required },
    { handler: maxLength, max, message: ['validator/maxLength', ...symbolCount(max)] },
    value =>
      allowed && !allowed.test(String(value).trim())
        ? ['registration/loginContainsNotAllowedSymbols', charsInWords(validCharacters)]
        : undefined,
  )
}
