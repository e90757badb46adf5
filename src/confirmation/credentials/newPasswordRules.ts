/*
 * Builds the validation rules for choosing a new password from the policy in the bank's response.
 * `newPasswordFormRules` takes the policy first and returns a function of the form's current
 * values, because the repeated password is compared with the typed one and one message depends on
 * its length. Limits missing from the policy switch off or relax their rules instead of failing.
 */
import type { PasswordPolicy } from '@/core/data/customer'
import { toWindows1251 } from '@/core/srp/textBytes'
import type { FormValues } from '@/forms/state/formSlice'
import { asText } from '@/forms/state/useField'
import {
  charGroupTesters,
  composedFromAtLeastCharGroups,
  repeatedCharacters,
  successiveCharacters,
} from '@/forms/validation/passwordRules'
import type { FieldValidationRules, Rule, ValidationRule } from '@/forms/validation/validate'
import { equalTo, lengthRange, mandatoryHelper, notEqualTo } from '@/forms/validation/validators'

/**
 * The index is the required number of character groups. Zero, the default without a policy, shares
 * the text for one, so the other indexes match their counts.
 */
const groupTexts = [
  'user/changePass/notMatchAtLeastCharGroups/1',
  'user/changePass/notMatchAtLeastCharGroups/1',
  'user/changePass/notMatchAtLeastCharGroups/2',
  'user/changePass/notMatchAtLeastCharGroups/3',
  'user/changePass/notMatchAtLeastCharGroups/4',
] as const

/**
 * A count outside the list, such as 5, gets the text for four groups.
 */
export const groupTextOf = (groupCount: number) => groupTexts[groupCount] ?? groupTexts[4]

/** The largest share of a password that one character may have. */
const largestShare = 0.4

/** The proof of a password is computed from its bytes in this code page. Other characters would make it unusable. */
export const provable: Rule = {
  // `toWindows1251` throws on a character it can't encode. The exception becomes a failed
  // validation here, so the customer sees a message before any proof is attempted.
  validator: value => {
    try {
      toWindows1251(asText(value))
      return true
    } catch {
      return false
    }
  },
  default: { message: 'user/changePass/unknownCharacters' },
}

/** The bank's rules for a new password. */
export function newPasswordRules(
  password: unknown,
  policy: PasswordPolicy = {},
  oldPassword?: unknown,
): readonly ValidationRule[] {
  // Without a policy there are no length limits, no required groups and no listed special
  // characters.
  const { minPassLength: min, maxPassLength: max, passGroupCount: groupCount = 0, specPassChars: chars = '' } = policy
  const { digits, special, lowerCase, upperCase } = charGroupTesters
  const groups = [{ func: digits }, { func: special, args: { chars } }, { func: lowerCase }, { func: upperCase }]
  // The number shown in the message about repeated characters. Eight characters give 3.2, so 3;
  // two give 0.8, which rounds down to 0 and is raised to 1, since every typed character occurs at
  // least once.
  const mostAlike = Math.floor(asText(password).length * largestShare) || 1
  // One limit alone isn't enough: unless both are known, the length rule gets `false` as its
  // handler.
  const hasLength = min !== undefined && max !== undefined
  return [
    mandatoryHelper('user/changePass/newPassPlaceholder'),
    { handler: hasLength && lengthRange, min, max, message: ['user/newPasswordHintLength', min ?? 0, max ?? 0] },
    { handler: notEqualTo, other: oldPassword, message: 'user/changePass/errNewMatchOld' },
    {
      handler: composedFromAtLeastCharGroups,
      groups,
      groupCount,
      message: [groupTextOf(groupCount), chars],
    },
    { handler: provable },
    {
      handler: repeatedCharacters,
      repeatedCharactersPercent: largestShare,
      message: ['user/changePass/repeatedCharacters', mostAlike],
    },
    {
      handler: groupCount > 0 && successiveCharacters,
      successiveCharacters: 3,
      message: ['user/changePass/successiveCharacters', 'user/changePass/three'],
    },
  ]
}

/** The rules of a form with a new password, typed twice, and with the current password if it is asked for. */
export const newPasswordFormRules =
  (policy: PasswordPolicy | undefined, asksForCurrent: boolean) =>
  ({ password }: FormValues): FieldValidationRules => [
    { fieldId: 'password', validations: newPasswordRules(password, policy) },
    {
      fieldId: 'repeatPassword',
      validations: [
        mandatoryHelper('user/changePass/repeatPassword'),
        { handler: equalTo, other: password, message: 'user/changePass/mustMatch' },
      ],
    },
    {
      fieldId: 'oldPassword',
      validations: asksForCurrent ? [mandatoryHelper('user/changePass/oldPassPlaceholder')] : [],
    },
  ]
