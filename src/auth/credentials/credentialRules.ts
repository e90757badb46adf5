/*
 * Turns the bank's policy for credentials into checks for form fields and into the tips shown
 * beside them. The check factories take the policy or a length and return a function of the
 * field's value and the whole form's values, through which a field can be compared with another. A
 * limit missing from the policy puts false in place of a rule's handler, which leaves that rule
 * out. The mandatory rule stands first, so an empty field is reported as empty and not as too
 * short.
 */
import { groupTextOf, newPasswordRules } from '@/confirmation/credentials/newPasswordRules'
import type { Customer } from '@/core/data/customer'
import type { FieldCheck } from '@/forms/state/liveForm'
import { charsInWords } from '@/forms/validation/charsInWords'
import { check } from '@/forms/validation/check'
import type { ValidationRule } from '@/forms/validation/validate'
import {
  equalTo,
  lengthEquals,
  mandatoryHelper,
  maxLength,
  minLength,
  regex,
  serverPattern,
} from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'
import type { TextLike } from '@/i18n/localize'
import { strEnd } from '@/i18n/plural'
import { localizeText } from '@/i18n/translate'

/** The bank's policy for new credentials. It is a part of the customer's profile. */
export type Policy = NonNullable<Customer['userProfileInfo']>

export type LoginValues = Readonly<Record<'currentLogin' | 'newLogin', string>>
export type PasswordValues = Readonly<Record<'oldPassword' | 'password' | 'confirmPassword', string>>
export type PinValues = Readonly<Record<'newPIN' | 'confirmPIN', string>>

/** Every form that asks for the current password. */
export interface CurrentPasswordValues {
  /** The bank has refused it. Typing it anew removes the mark. */
  readonly isPasswordWrong: boolean
}

const mandatory = mandatoryHelper('errors/mandatoryField')
export const isFilled = check(mandatory)

/**
 * The second rule looks at the bank's mark and not at the value, so the field stays invalid after
 * a refusal until the mark is removed.
 */
export const currentPasswordCheck = check(mandatory, (_, { isPasswordWrong }) =>
  isPasswordWrong ? 'user/changePass/wrongCurrent' : undefined,
)

/** "21 символ", "22 символа", "25 символов": the word after a number that stands for itself. */
export const symbols = (count: number) =>
  localizeText(strEnd<TextKey>(count, ['user/symbol', 'user/symbols', 'user/symbols2']))

/**
 * Makes a character class of the policy's characters. Ranges and escapes keep their meaning; a bracket is a plain
 * character.
 */
const classOf = (chars: string) => `[${chars.replace(/\\.|[[\]]/g, one => (one.length > 1 ? one : `\\${one}`))}]`

/**
 * The policy's characters become a pattern for the whole value: `a-z[]\d` gives `^[a-z\[\]\d]+$`,
 * which accepts "a[1]", while `a-z0-9` refuses "an-na" for its hyphen. Without characters there is
 * no pattern and the rule is left out.
 */
export function allowedCharsRule(chars: string | undefined, message: TextKey): ValidationRule {
  const allowed = chars ? serverPattern(`^${classOf(chars)}+$`) : undefined
  return { handler: allowed !== undefined && regex, regex: [allowed], message: [message, charsInWords(chars ?? '')] }
}

/**
 * Brings logins to one form for comparison only: " Igor" and "igor" are equal, and a missing value
 * becomes an empty string.
 */
const loginOf = (value: unknown) =>
  String(value ?? '')
    .trim()
    .toLowerCase()

/**
 * A limit of 0, the default, means no limit. With a minimum of 6, "annas" has 5 characters and
 * gets the message with 6 and "символов".
 */
export function loginCheck({ minLoginLength: min = 0, maxLoginLength: max = 0, loginAllowedChars: chars }: Policy) {
  return check(
    mandatory,
    { handler: min > 0 && minLength, min, message: ['singleAuth/validation/login/length/min', min, symbols(min)] },
    { handler: max > 0 && maxLength, max, message: ['singleAuth/validation/login/length/max', max, symbols(max)] },
    allowedCharsRule(chars, 'user/newLoginAllowedChars'),
    (value, { currentLogin }) => (loginOf(value) === loginOf(currentLogin) ? 'user/newLoginIsCurrent' : undefined),
  )
}

/**
 * The rules depend on the typed value and on the old password, so they are built anew at each
 * check, not once per policy.
 */
export const passwordCheck =
  (policy: Policy): FieldCheck =>
  (value, values) =>
    check(mandatory, ...newPasswordRules(value, policy, values.oldPassword))(value, values)

/**
 * The check is built at each call because `other` has to be the new password as it is now; one
 * built in advance would compare with an outdated value.
 */
export const repeatedPasswordCheck: FieldCheck = (value, values) =>
  check(mandatory, { handler: equalTo, other: values.password, message: 'user/changePass/errConfNotMatchNew' })(
    value,
    values,
  )

/**
 * The message has the same key and number as the tip under the field in `PinFields`, so the error
 * repeats the wording already shown.
 */
export const pinCheck = (length: number) =>
  check(mandatoryHelper('user/pin/new/required'), {
    handler: lengthEquals,
    length,
    message: ['user/pin/new/length', length],
  })

/**
 * Built at each call for the same reason as `repeatedPasswordCheck`: `newPIN` may have changed
 * since the last one.
 */
export const repeatedPinCheck: FieldCheck = (value, values) =>
  check(mandatoryHelper('user/pin/confirm/required'), {
    handler: equalTo,
    other: values.newPIN,
    message: 'user/pin/notEquals',
  })(value, values)

/**
 * A tip that doesn't apply is false in its place. The one about length needs both limits, since
 * its text names both; `loginCheck` applies a single limit even so.
 */
export const loginTips = ({
  loginAllowedChars: chars,
  minLoginLength: min,
  maxLoginLength: max,
}: Policy): TextLike[] => [
  Boolean(chars) && ['user/newLoginTip', charsInWords(chars ?? '')],
  Boolean(min && max) && ['user/newLoginHintLength', min, max],
]

export function passwordTips({
  specPassChars: chars,
  passGroupCount = 0,
  minPassLength: min,
  maxPassLength: max,
}: Policy): TextLike[] {
  // The first tip is there under any policy; the others may be falsy, and `PasswordFields` filters
  // those out. A policy with lengths 8 and 20, a group count of 2 and no special characters gives
  // the general tip, false, the length tip and the one about successive characters.
  return [
    'user/changePass/tip',
    Boolean(chars) && [groupTextOf(passGroupCount), chars],
    Boolean(min && max) && ['user/changePass/tipLength', min, max],
    passGroupCount > 0 && 'user/changePass/tipSuccessiveCharacters',
  ]
}
