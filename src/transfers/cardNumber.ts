import { getStringValue } from '@/core/utils/values'
import type { FormMessage, ValidationRule } from '@/forms/validation/validate'
import { cardNumber, mandatoryHelper as needed, strictCardNumber } from '@/forms/validation/validators'
import { maskCardNumber, unmaskCardNumber } from '@/i18n/masks/products'
import { maskTemplates } from '@/i18n/masks/templates'

type Side = 'from' | 'to'

/** A card number as the field shows it, as it came from the bank, and encrypted by the bank. */
export type CardNumberValues<Of extends Side> = Readonly<Record<`${Of}Number${'' | 'Origin' | 'Encrypted'}`, string>>

/** The bank sends a known card's number masked and also encrypted. The latter is sent back until the number changes. */
function cardNumberOf<Of extends Side>(side: Of) {
  type Values = Partial<CardNumberValues<Of>>
  const shown = `${side}Number` as const
  const origin = `${side}NumberOrigin` as const
  const encrypted = `${side}NumberEncrypted` as const
  const digitsIn = (values: Values) => unmaskCardNumber(values[shown])

  /** The encrypted form, if it is that of the given number. */
  const encryptedFor = (number: string | undefined, values: Values): string | undefined => {
    const digits = unmaskCardNumber(number)
    return (digits && digits === unmaskCardNumber(values[origin]) && values[encrypted]) || undefined
  }
  const encryptedIn = (values: Values) => encryptedFor(values[shown], values)

  return {
    digitsIn,
    encryptedFor,
    encryptedIn,
    /** The digits, or undefined if the number is sent encrypted. */
    plainIn: (values: Values) => (encryptedIn(values) ? undefined : digitsIn(values)),

    /** The three values of a number from a template, an operation or a trusted recipient. */
    filled(number?: unknown, encryptedNumber?: unknown) {
      const text = maskCardNumber(getStringValue(number))
      const cipher = getStringValue(encryptedNumber)
      // A number that isn't encrypted is kept only in its secret field, not as the origin too.
      return { [shown]: text, [origin]: cipher && text, [encrypted]: cipher } as CardNumberValues<Of>
    },

    rules: (values: Values, whenEmpty: FormMessage, whenWrong: FormMessage): readonly ValidationRule[] => [
      needed(whenEmpty),
      { handler: encryptedIn(values) ? cardNumber : strictCardNumber, message: whenWrong },
    ],

    /** The mask allows stars while the number has some, so that the customer sees what is wrong with it. */
    maskIn: (values: Values) =>
      digitsIn(values).includes('*') ? maskTemplates.encryptedCardNumber : maskTemplates.cardNumber,
  }
}

export const sourceNumber = cardNumberOf('from')
export const targetNumber = cardNumberOf('to')
