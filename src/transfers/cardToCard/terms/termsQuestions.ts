import { getStringValue } from '@/core/utils/values'
import type { FormValues } from '@/forms/state/formSlice'
import { validate } from '@/forms/validation/validate'
import * as validators from '@/forms/validation/validators'
import { getDateApiDMY } from '@/i18n/dates/forServer'

interface Limits {
  readonly minLength?: number
  readonly maxLength?: number
  readonly length?: number
  readonly regex?: string
}

export interface TermsQuestion {
  readonly name: string
  readonly title?: string
  readonly hint?: string
  readonly format?: {
    readonly type?: 'string' | 'number' | 'phone' | 'currency' | 'date' | 'list' | 'boolean'
    readonly mandatory?: boolean
    /** The limits of the answer, or the options of a list. */
    readonly formatOptions?: Limits | readonly string[]
  }
}

/** The questions are about the paying card and about the receiver. */
export const termsSides = ['src', 'dst'] as const
export type TermsSide = (typeof termsSides)[number]

export interface CardTransferTerms {
  readonly id?: string
  readonly result?: boolean
  readonly extra?: Readonly<Partial<Record<TermsSide, readonly TermsQuestion[]>>>
}

const isList = (options: unknown): options is readonly string[] => Array.isArray(options)

export const optionsOf = ({ format }: TermsQuestion) => (isList(format?.formatOptions) ? format.formatOptions : [])

/** Escapes dots and brackets in the name, which the forms would read as a path. */
export const fieldOf = (side: TermsSide, { name }: TermsQuestion) =>
  `${side}_${name.replace(/[.[\]%]/g, sign => `%${sign.charCodeAt(0)}`)}`

function rulesOf({ format = {} }: TermsQuestion) {
  const {
    minLength: min,
    maxLength: max,
    length,
    regex,
  } = isList(format.formatOptions) ? {} : (format.formatOptions ?? {})
  return [
    { handler: validators.minLength, min, message: ['payments/p2p/terms/minLength', min] },
    { handler: validators.maxLength, max, message: ['payments/p2p/terms/maxLength', max] },
    { handler: validators.lengthEquals, length, message: ['payments/p2p/terms/length', length] },
    { handler: validators.pattern, regExp: validators.serverPattern(regex), message: 'payments/p2p/terms/pattern' },
    { handler: format.type === 'date' && validators.date, message: 'payments/p2p/terms/pattern' },
    { handler: format.mandatory && validators.required },
  ] as const
}

/** Blanks around an answer don't count. */
export function answerErrors({ extra }: CardTransferTerms, values: FormValues) {
  const rules = termsSides.flatMap(side =>
    (extra?.[side] ?? []).map(question => ({ fieldId: fieldOf(side, question), validations: rulesOf(question) })),
  )
  return validate(rules, Object.fromEntries(rules.map(({ fieldId }) => [fieldId, getStringValue(values[fieldId])])))
}

/** Takes only the answers to these terms, since the form may also hold answers to earlier ones. */
export const answersOf = ({ extra }: CardTransferTerms, side: TermsSide, values: FormValues) =>
  (extra?.[side] ?? []).flatMap(question => {
    const text = getStringValue(values[fieldOf(side, question)])
    return text ? { name: question.name, value: question.format?.type === 'date' ? getDateApiDMY(text) : text } : []
  })
