import type { FormValues } from '@/forms/state/formSlice'
import type { FieldValidationRules, ValidationRule } from '@/forms/validation/validate'
import { lengthEquals, mandatoryHelper } from '@/forms/validation/validators'
import type { ConfirmationResponse } from './records'

const enterPassword = mandatoryHelper('user/changePass/oldPassPlaceholder')
const enterCode = mandatoryHelper('confirmations/codeEmpty')

export const loginRules = ({ isOldPasswordRequired }: ConfirmationResponse): FieldValidationRules => [
  { fieldId: 'value', validations: [mandatoryHelper('login/enterNewLogin')] },
  { fieldId: 'currentPassword', validations: isOldPasswordRequired ? [enterPassword] : [] },
]

/** With `length` the code must have exactly that many digits. */
export function codeRules(length?: number): FieldValidationRules {
  if (!length) return [{ fieldId: 'value', validations: [enterCode] }]
  const hasLength: ValidationRule = { handler: lengthEquals, length, message: ['user/smsCodeLength', length] }
  return [{ fieldId: 'value', validations: [enterCode, hasLength] }]
}

/** The device's own key asks for its PIN; a key from another device is typed in. */
export const keyVaneRules = ({ isKeyExist }: FormValues): FieldValidationRules =>
  isKeyExist === true
    ? [{ fieldId: 'keyVanePin', validations: [mandatoryHelper('user/keyvane/confirmation/inputPINCode')] }]
    : codeRules()
