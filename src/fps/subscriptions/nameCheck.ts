import { check } from '@/forms/validation/check'
import { maxLength, required, serverPattern } from '@/forms/validation/validators'

interface NameConfig {
  readonly maxLength?: number
  /** What stands between the brackets of a class of characters. */
  readonly validCharacters?: string
}

declare module '@/core/data/configs' {
  interface FpsSubscriptionConfig {
    readonly nameConfig?: NameConfig
  }
}

/** The check of what the customer calls a subscription. */
export function nameCheck({ maxLength: max = 50, validCharacters }: NameConfig = {}) {
  const allowed = validCharacters && serverPattern(`^[${validCharacters.replace(/[[\]]/g, '\\$&')}]+$`)
  return check({ handler: required }, { handler: maxLength, max, message: ['validator/strictLength', max] }, value =>
    allowed && !allowed.test(String(value).trim())
      ? ['registration/loginContainsNotAllowedSymbols', validCharacters]
      : undefined,
  )
}
