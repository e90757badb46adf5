import { getBitMask } from '@/i18n/masks/templates'
import { check } from '../validation/check'
import type { ValidationRule } from '../validation/validate'
import * as validators from '../validation/validators'
import { type DynamicFieldDescriptor, kindOf } from './descriptors'

const mayBeZero: ReadonlySet<string | undefined> = new Set(['monthlyIncome', 'commitmentSum'])

function ruleOfKind(field: DynamicFieldDescriptor, scale: number): ValidationRule {
  switch (kindOf(field)) {
    case 'number':
      return { handler: validators.intNumber }
    case 'money': {
      const handler = mayBeZero.has(field.extId) ? validators.amountZero : validators.amount
      return { handler, scale, message: 'credits/open/validAmountCheck' }
    }
    case 'latinstring':
      return { handler: validators.latin }
    case 'regexpr':
      return { handler: validators.pattern, regExp: validators.serverPattern(field.regExpr) }
    default:
      return {}
  }
}

/** What a described field has to pass. */
export function checkOf(field: DynamicFieldDescriptor, scale: number, maskChar: string | undefined) {
  const { mandatory, mask } = field
  return check(
    // An empty list fails this too.
    { handler: mandatory && (kindOf(field) === 'boolean' ? validators.isTrue : validators.required) },
    ruleOfKind(field, scale),
    mask ? { handler: validators.minLengthWithMaskChar, min: getBitMask(mask).length, maskChar } : {},
  )
}
