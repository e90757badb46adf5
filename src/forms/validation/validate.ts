import type { TextLike } from '@/i18n/localize'

/** The message of a failed check: a key of the dictionary, a key with its arguments, or '' for no words. */
export type FormMessage = Extract<TextLike, string | readonly unknown[]> | ''

type Amount = string | number | null | undefined

/** The parameters of all rules. Each rule reads its own. */
export interface RuleParameters {
  readonly min?: Amount
  readonly max?: Amount
  readonly length?: Amount | readonly Amount[]
  /** "latin", "cyrillic" or a pattern. */
  readonly regExp?: unknown
  readonly regex?: readonly (RegExp | null | undefined | false)[] | undefined
  /** The value of the other field. */
  readonly other?: unknown
  readonly scale?: number | undefined
  /** The value that the bank already has: it passes unchecked. */
  readonly initialValue?: unknown
  readonly initialValues?: readonly unknown[] | undefined
  readonly unmask?: ((text: string) => string) | undefined
  readonly maskChar?: string | undefined
  readonly groups?: readonly CharGroup[] | undefined
  readonly groupCount?: number | undefined
  readonly repeatedCharactersPercent?: number | undefined
  readonly successiveCharacters?: number | undefined
  readonly include?: readonly number[] | undefined
  readonly date?: unknown
  readonly data?: readonly { readonly paymentDate?: unknown }[] | undefined
  readonly func?: ((value: unknown, parameters: RuleParameters) => unknown) | undefined
  readonly isFPSPay?: boolean | undefined
  readonly isAcceptableField104?: boolean | undefined
  readonly currentAmount?: Amount
  readonly amount?: Amount
}

export interface CharGroup {
  readonly func: (text: { readonly str: string; readonly chars?: string }) => CharGroupResult
  readonly args?: { readonly chars?: string } | undefined
}

export interface CharGroupResult {
  readonly exist: boolean
  /** The text without the group's characters. */
  readonly remainChars: string
}

type Properties = Readonly<Record<string, unknown>>

/** A named rule. It passes when its test does. */
export interface Rule {
  readonly validator?: (value: unknown, parameters: RuleParameters, properties: Properties) => boolean
  readonly default?: { readonly message?: FormMessage | ((value: unknown, parameters: RuleParameters) => FormMessage) }
}

export interface ValidationRule extends RuleParameters {
  /** Without a handler the rule always passes. */
  readonly handler?: Rule | false | null | undefined
  readonly message?: FormMessage | null | undefined
  /** Tests a list as one value instead of each of its entries. Only `validateOneField` reads it. */
  readonly validateAsArray?: boolean | undefined
}

/** The rules of a form. A field may have several entries. */
export type FieldValidationRules = readonly {
  readonly fieldId: string
  readonly validations: readonly ValidationRule[]
}[]

function messageOf(
  { handler, message, validateAsArray, ...parameters }: ValidationRule,
  value: unknown,
  props: Properties,
) {
  const rule = handler || undefined
  if (!rule?.validator || rule.validator(value, parameters, props)) return undefined
  const usual = rule.default?.message ?? ''
  return message || (typeof usual === 'function' ? usual(value, parameters) : usual)
}

function firstMessage(validations: readonly ValidationRule[], value: unknown, props: Properties) {
  for (const validation of validations) {
    const message = messageOf(validation, value, props)
    if (message !== undefined) return message
  }
  return undefined
}

/** The message of the first failed rule of each field. With `onlyFieldIds` only these fields are checked. */
export function validate(
  rules: FieldValidationRules,
  values: Readonly<Record<string, unknown>>,
  props: Properties = {},
  onlyFieldIds: readonly string[] = [],
): Record<string, FormMessage> {
  const errors: Record<string, FormMessage> = {}
  for (const { fieldId, validations } of rules) {
    if (onlyFieldIds.length > 0 && !onlyFieldIds.includes(fieldId)) continue
    const message = firstMessage(validations, values[fieldId], props)
    if (message !== undefined) errors[fieldId] = message
  }
  return errors
}

function itemsOf(value: unknown, asOne = false): readonly unknown[] {
  if (!Array.isArray(value)) return [value]
  if (value.length === 0) return [undefined]
  return asOne ? [value] : value
}

/** The message of the first failed rule of one value, or of the first bad entry of a list. */
export function validateOneField(
  validations: ValidationRule | readonly ValidationRule[] | null | undefined,
  value: unknown,
  props: Properties = {},
): FormMessage | undefined {
  const isList = (given: typeof validations): given is readonly ValidationRule[] => Array.isArray(given)
  for (const validation of isList(validations) ? validations : [validations ?? {}]) {
    for (const item of itemsOf(value, validation.validateAsArray)) {
      const message = messageOf(validation, item, props)
      if (message !== undefined) return message
    }
  }
  return undefined
}
