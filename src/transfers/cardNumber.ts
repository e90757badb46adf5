import { getStringValue } from '@/core/utils/values'
import type { FormMessage, ValidationRule } from '@/forms/validation/validate'
import { cardNumber, mandatoryHelper as needed, strictCardNumber } from '@/forms/validation/validators'
import { maskCardNumber, unmaskCardNumber } from '@/i18n/masks/products'
import { maskTemplates } from '@/i18n/masks/templates'

type Side = 'from' | 'to'

/** A number as it is shown, as it came from the bank, and as only the bank can read it. */
export type CardNumberValues<Of extends Side> = Readonly<Record<`${Of}Number${'' | 'Origin' | 'Encrypted'}`, string>>

/** The bank hides a known card's number and gives it encrypted beside. That stands for it until it is changed. */
function cardNumberOf<Of extends Side>(side: Of) {
  type Values = Partial<CardNumberValues<Of>>
  const [shown, origin, encrypted] = [`${side}Number`, `${side}NumberOrigin`, `${side}NumberEncrypted`] as const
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
    /** The digits, unless they travel encrypted. */
    plainIn: (values: Values) => (encryptedIn(values) ? undefined : digitsIn(values)),

    /** The three values of a number that a template, an operation or a trusted recipient brings. */
    filled(number?: unknown, encryptedNumber?: unknown) {
      const [text, cipher] = [maskCardNumber(getStringValue(number)), getStringValue(encryptedNumber)]
      // A number that comes in the clear must not outlive its field as an origin.
      return { [shown]: text, [origin]: cipher && text, [encrypted]: cipher } as CardNumberValues<Of>
    },

    rules: (values: Values, whenEmpty: FormMessage, whenWrong: FormMessage): readonly ValidationRule[] => [
      needed(whenEmpty),
      { handler: encryptedIn(values) ? cardNumber : strictCardNumber, message: whenWrong },
    ],

    /** Stars stay in sight for as long as the number has some, so that the customer sees what is wrong with it. */
    maskIn: (values: Values) =>
      digitsIn(values).includes('*') ? maskTemplates.encryptedCardNumber : maskTemplates.cardNumber,
  }
}

export const sourceNumber = cardNumberOf('from')
export const targetNumber = cardNumberOf('to')
