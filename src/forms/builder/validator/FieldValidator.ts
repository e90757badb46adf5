import { isRecord } from '@/core/utils/paths'
import { localizeText } from '@/i18n/translate'
import { hashValidation, type ValidationRecord } from './hashValidation'
import { errorsDefault, rulesDefault } from './rules'

export type Values = Readonly<Record<string, unknown>>

type Bound = string | number

/** What the server's description of a field says about its value. */
export interface FieldParameters {
  readonly mandatory?: boolean
  /** The server's kind: "digits", "number", "latinstring", "boolean", "digitsletters", "dateRange", … */
  readonly reqType?: string
  readonly minLen?: Bound
  readonly maxLen?: Bound
  readonly minValue?: Bound
  readonly maxValue?: Bound
  readonly strictLength?: Bound | readonly Bound[]
  readonly regExpr?: string
  readonly mask?: string
  /** "true": the pattern is for the value without the mask's fixed characters. */
  readonly maskSep?: string
  /** Names the field with the date that this one must not precede. */
  readonly dateRange?: { readonly beginDate: string }
  /** The kind of identity document; in a repeated group one for each element. */
  readonly dulType?: string | readonly string[]
  readonly minLengthMessage?: string
  readonly maxLengthMessage?: string
  readonly minValueMessage?: string
  readonly maxValueMessage?: string
  readonly regExprMessage?: string
  readonly validation?: ValidationRecord | readonly ValidationRecord[]
}

export interface CheckResult {
  /** A rule may have corrected it. */
  value: unknown
  valid: boolean
  errors: string[]
}

export interface CheckOptions {
  /** Uses the description itself as the record of `hashValidation`. */
  readonly byHash?: boolean
  readonly prevalidation?: boolean
  readonly callback?: (result: CheckAllResult) => void
  /** The property that names the field in a list of descriptions; "id" when absent. */
  readonly idAttribute?: string
}

/** Results by field. The name of a repeated group has a list with such a record for each element. */
export interface CheckAllResult {
  readonly values: Record<string, unknown>
  readonly errors: Record<string, unknown>
  readonly valid: Record<string, unknown>
  allIsValid: boolean
}

export type FieldRule = (
  this: FieldValidator,
  result: CheckResult,
  description: FieldParameters,
  values: Values,
  options: CheckOptions,
  index?: number,
) => void

export type Message = (description: FieldParameters, value: unknown) => string

type Descriptions = readonly FieldParameters[] | Readonly<Record<string, FieldParameters>>

function storeInList(target: Record<string, unknown>, list: string, index: number, field: string, value: unknown) {
  const elements: object[] = Array.isArray(target[list]) ? target[list] : []
  elements[index] = { ...elements[index], [field]: value }
  target[list] = elements
}

/** Checks values against the server's descriptions. Every rule runs, and all their messages are collected. */
export class FieldValidator {
  static get rulesDefault() {
    return { ...rulesDefault, hashValidation }
  }

  static get errorsDefault() {
    return { ...errorsDefault }
  }

  constructor(
    private readonly rules: readonly FieldRule[] = Object.values(rulesDefault),
    private readonly errors: Readonly<Record<string, Message>> = {},
  ) {}

  valueExists = (value: unknown): boolean => value !== undefined && value !== null && value !== ''

  getParameter(description: FieldParameters, name: keyof FieldParameters, index = 0): unknown {
    const parameter = description[name]
    return Array.isArray(parameter) ? parameter[index] : parameter
  }

  error(rule: string): Message {
    return this.errors[rule] ?? errorsDefault[rule] ?? (() => localizeText('validator/customValidationFailed'))
  }

  check(
    value: unknown,
    description?: FieldParameters,
    values: Values = {},
    options: CheckOptions = {},
    index?: number,
  ) {
    const result: CheckResult = { value, valid: true, errors: [] }
    if (!description) return result
    for (const rule of this.rules) {
      const wasValid = result.valid
      rule.call(this, result, description, values, options, index)
      result.valid &&= wasValid
    }
    return result
  }

  /** Checks all fields. The key "list[].field" means that field in every element of a repeated group. */
  checkAll(values: Values | undefined, descriptions: Descriptions | undefined, options: CheckOptions = {}) {
    const all: CheckAllResult = { values: {}, errors: {}, valid: {}, allIsValid: true }
    const keyed: readonly (readonly [string, FieldParameters])[] = Array.isArray(descriptions)
      ? descriptions.map(description => [description[options.idAttribute ?? 'id'], description])
      : Object.entries(descriptions ?? {})
    const note = (
      { value, valid, errors }: CheckResult,
      store: (target: Record<string, unknown>, found: unknown) => void,
    ) => {
      store(all.values, value)
      store(all.valid, valid)
      if (errors.length > 0) store(all.errors, errors)
      all.allIsValid &&= valid
    }
    for (const [key, description] of values ? keyed : []) {
      const [list = '', field, more] = String(key).split('[].')
      if (field === undefined || more !== undefined) {
        note(this.check(values?.[key], description, values, options), (target, found) =>
          Object.assign(target, { [key]: found }),
        )
        continue
      }
      for (const [index, element] of [values?.[list]].flat().entries()) {
        if (!isRecord(element)) continue
        const result = this.check(element[field], description, values, options, index)
        note(result, (target, found) => storeInList(target, list, index, field, found))
      }
    }
    options.callback?.(all)
    return all
  }
}
