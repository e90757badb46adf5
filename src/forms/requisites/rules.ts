/*
 * Translates the description of a field into validation rules. ruleOfKind looks only at the kind
 * of value, and checkOf combines its rule with those for mandatory fields and masks.
 */
import { getBitMask } from '@/i18n/masks/templates'
import { misfitOf } from '../fields/misfit'
import { asText } from '../state/useField'
import { check } from '../validation/check'
import type { ValidationRule } from '../validation/validate'
import * as validators from '../validation/validators'
import { type DynamicFieldDescriptor, kindOf } from './descriptors'

/**
 * Fields with these extIds accept an amount of zero: '0.00' passes for monthlyIncome but fails for
 * other money.
 */
const mayBeZero: ReadonlySet<string | undefined> = new Set(['monthlyIncome', 'commitmentSum'])

/** The rule for values of this kind. `amount` changes the rule for money. */
export function ruleOfKind(kind: string, regExpr: string | undefined, amount?: ValidationRule): ValidationRule {
  switch (kind) {
    case 'number':
      return { handler: validators.intNumber }
    case 'money':
      // The caller's properties are spread last, so they replace the handler while the message
      // stays unless it is given too.
      return { handler: validators.amount, message: 'credits/open/validAmountCheck', ...amount }
    case 'email':
      return { handler: validators.email }
    case 'latinstring':
      return { handler: validators.latin }
    case 'regexpr':
      return { handler: validators.pattern, regExp: validators.serverPattern(regExpr) }
    // Kinds without a rule of their own add no restriction.
    default:
      return {}
  }
}

/** The check of a described field. */
export function checkOf(field: DynamicFieldDescriptor, scale: number, maskChar: string | undefined) {
  // An empty mask is still passed to isHeld, but sets no minimum length.
  const { mandatory, mask } = field
  // A text that the mask can't hold isn't too short.
  const isHeld = (value: unknown) => misfitOf(asText(value), { mask, maskChar }) === undefined
  const amount = mayBeZero.has(field.extId) ? validators.amountZero : validators.amount
  return check(
    // An empty list fails this too.
    { handler: mandatory && (kindOf(field) === 'boolean' ? validators.isTrue : validators.required) },
    ruleOfKind(kindOf(field), field.regExpr, { handler: amount, scale }),
    { handler: mask !== undefined && validators.customValidator, func: isHeld },
    mask ? { handler: validators.minLengthWithMaskChar, min: getBitMask(mask).length, maskChar } : {},
  )
}
