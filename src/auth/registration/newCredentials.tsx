/*
 * Builds the checks and fields for a new login and password from the bank's length policy. The
 * same limits feed both the validation rules and the tips, so the two agree. Password fields are
 * bound by name, which lets any form that holds password and confirmPassword use them.
 */
import { provable } from '@/confirmation/credentials/newPasswordRules'
import { anyField } from '@/forms/state/declareForm'
import type { FieldCheck } from '@/forms/state/liveForm'
import { check } from '@/forms/validation/check'
import type { ValidationRule } from '@/forms/validation/validate'
import { maxLength, minLength } from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'
import type { TextLike } from '@/i18n/localize'
import { PasswordField } from '../credentials/CredentialFields'
import { isFilled, type Policy, symbols } from '../credentials/credentialRules'

/**
 * A limit that is missing or zero leaves its rule without a handler. With a minimum of 6 and no
 * maximum, only the first rule has one.
 */
const lengthRules = (of: 'Login' | 'Pass', min = 0, max = 0): readonly ValidationRule[] => [
  { handler: min > 0 && minLength, min, message: [`registration/min${of}Length`, min, symbols(min)] },
  { handler: max > 0 && maxLength, max, message: [`registration/max${of}Length`, max, symbols(max)] },
]

export const newLoginCheck = ({ minLoginLength, maxLoginLength }: Policy) =>
  check(isFilled, ...lengthRules('Login', minLoginLength, maxLoginLength))

/**
 * Gives false instead of a tip unless both limits are set, since the text names the two together.
 */
export const loginLengthTip = ({ minLoginLength: min, maxLoginLength: max }: Policy): TextLike =>
  Boolean(min && max) && ['user/newLoginHintLength', min, max]

interface NewPasswordFieldsProps {
  readonly policy: Policy
  /**
   * The text shown when the repeated password differs.
   */
  readonly mismatch: TextKey
}

/** The fields "password" and "confirmPassword" of a new user. */
export function NewPasswordFields({ policy, mismatch }: NewPasswordFieldsProps) {
  const { minPassLength: min, maxPassLength: max } = policy
  // Compares with the password now in the form's values, so this check must run with the values of
  // the same form.
  const isSame: FieldCheck = (value, { password }) => (value === password ? undefined : mismatch)
  return (
    <>
      <PasswordField
        name={anyField('password')}
        labelText="registration/passwordLabel"
        tipText={[Boolean(min && max) && ['user/newPasswordHintLength', min, max]]}
        validate={check(isFilled, ...lengthRules('Pass', min, max), { handler: provable })}
      />
      <PasswordField
        name={anyField('confirmPassword')}
        labelText="registration/repeatPasswordLabel"
        validate={check(isFilled, isSame)}
      />
    </>
  )
}
