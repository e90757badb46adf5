/*
 * Holds the default rules for a field and the messages they report. A rule compares the value in
 * `result` with limits from the field's description; on failure `fail` marks the result invalid
 * and adds the text that the validator gives for the rule's name. Rules take the validator from
 * `this`, so they must be called with it bound, as `dulType` does when it reuses other rules. Some
 * also change `result.value`, which the rules after them then see.
 */
import { dateFromString } from '@/core/utils/dates'
import { isRecord } from '@/core/utils/paths'
import type { TextKey } from '@/i18n/dictionary'
import { cleanMaskField } from '@/i18n/masks/templates'
import { localizeText } from '@/i18n/translate'
import { wrongDate } from '../../dates/dateTexts'
import { maskFormat } from '../../typing/maskFormat'
import { symbolCount } from '../../validation/symbolCount'
import { serverPattern } from '../../validation/validators'
import type { CheckResult, FieldParameters, FieldRule, FieldValidator, Message } from './FieldValidator'

const says = (key: TextKey) => () => localizeText(key)

/**
 * The keys are the names that rules hand to `fail`; those with `reqType$` end in the type in small
 * letters. A message from the field's own description comes before the default text where one can
 * be given.
 */
export const errorsDefault: Readonly<Record<string, Message>> = {
  // Takes one length or a list: [10, 12] is shown as "10, 12".
  strictLength: ({ strictLength }) => localizeText('validator/strictLength', [strictLength].flat().join(', ')),
  maxLength: field => field.maxLengthMessage ?? localizeText('validator/maxLength', ...symbolCount(field.maxLen)),
  minLength: field => field.minLengthMessage ?? localizeText('validator/minLength', ...symbolCount(field.minLen)),
  minValue: field => field.minValueMessage ?? localizeText('validator/minValue', field.minValue),
  maxValue: field => field.maxValueMessage ?? localizeText('validator/maxValue', field.maxValue),
  regExpr: field => field.regExprMessage ?? localizeText('validator/valueInvalid'),
  mandatory: says('validator/mandatory'),
  reqType$digits: says('validator/digitsOnly'),
  reqType$number: says('validator/number'),
  reqType$latinstring: says('validator/latinOnly'),
  reqType$boolean: says('validator/booleanOnly'),
  reqType$digitsletters: says('validator/digitsAndLetters'),
  date: says('validator/noSuchDate'),
  dateRange: says('validator/startDateAfterEndDate'),
}

/**
 * The message is built from the value as it is now, so a rule that clears the value must do so
 * after this call.
 */
function fail(validator: FieldValidator, result: CheckResult, rule: string, description: FieldParameters) {
  result.valid = false
  result.errors.push(validator.error(rule)(description, result.value))
}

/** A rule over the text of a value that exists. */
const onText = (
  name: string | ((description: FieldParameters) => string),
  isWrong: (text: string, description: FieldParameters) => unknown,
): FieldRule =>
  function (result, description) {
    const text = String(result.value)
    // The value is tested only if the validator says it exists, so an absent one passes here and
    // is left to `mandatory`.
    if (!this.valueExists(result.value) || !isWrong(text, description)) return
    fail(this, result, typeof name === 'string' ? name : name(description), description)
  }

/** NaN for what is absent, blank or no number, so that every comparison with it is false. */
const numberOf = (value: unknown) => (String(value ?? '').trim() === '' ? Number.NaN : Number(value))

/**
 * Types without an entry, such as "date", aren't checked by `reqType`. For "number", "12" and
 * "12.34" pass, while "12.345" and "-1" fail.
 */
const kinds: ReadonlyMap<string | undefined, RegExp> = new Map([
  ['digits', /^\d*$/],
  ['number', /^\d+(\.\d{0,2})?$/],
  ['latinstring', /^[A-Za-z]*$/],
  ['boolean', /^(true|false)$/],
  ['digitsletters', /^[\dA-Za-zА-ЯЁа-яё]*$/],
])

const mandatory: FieldRule = function (result, description) {
  if (!description.mandatory) return
  const { value } = result
  const isMissing = !value || (typeof value === 'string' && value.trim() === '')
  // A range needs both of its dates; one date alone counts as not filled in.
  const isHalf = description.reqType === 'dateRange' && !(isRecord(value) && value.from && value.to)
  // A set of checkboxes without a tick has an empty list.
  if (isMissing || isHalf || (Array.isArray(value) && value.length === 0)) fail(this, result, 'mandatory', description)
  // Blank text becomes null in a mandatory field. A half-filled range or an empty list fails too
  // but keeps its value.
  if (isMissing) result.value = null
}

const reqType = onText(
  description => `reqType$${description.reqType?.toLowerCase()}`,
  (text, description) => kinds.get(description.reqType?.toLowerCase())?.test(text) === false,
)

/**
 * Without `maxLen`, or with 0, there is no limit.
 */
const maxLength = onText('maxLength', (text, { maxLen }) => maxLen && text.length > numberOf(maxLen))

const regExpr = onText('regExpr', (text, { regExpr, mask, maskSep }) => {
  // Text that doesn't fit the mask fails at once, before the pattern is tried.
  if (mask && maskFormat(mask).read(text) === undefined) return true
  // With `maskSep` set to 'true' the pattern is tested on the text that `cleanMaskField` returns,
  // otherwise on the text as entered.
  const tested = maskSep === 'true' && mask ? cleanMaskField(text, mask) : text
  return serverPattern(regExpr)?.test(tested) === false
})

const date = onText('date', (text, { reqType }) => reqType?.toLowerCase() === 'date' && wrongDate(text) !== undefined)

const dateRange: FieldRule = function (result, description, values) {
  if (!description.dateRange) return
  // A missing date on either side stands for the present moment.
  const timeOf = (date: unknown) => (date ? dateFromString(String(date)).valueOf() : Date.now())
  const start = timeOf(values[description.dateRange.beginDate])
  const end = timeOf(result.value)
  // Equal moments pass. Written as a negation so that a date that can't be read, whose time is
  // NaN, is not reported as a wrong order.
  if (!(start > end)) return
  fail(this, result, 'dateRange', description)
  result.value = null
}

/** The numbers of identity documents. Without a pattern they are digits. */
const documentNumbers: readonly (readonly [codes: string, maxLen: number, pattern?: string, message?: TextKey])[] = [
  ['01', 10],
  ['02 13', 12, '^[IVXLCА-ЯЁ\\d]+$', 'validator/digitsRomanNumberCapitalCyrillic'],
  ['03 04 05', 9, '^[А-ЯЁ]{2}\\d{7}', 'validator/twoCyrillicAndDigits'],
  ['06 12 15 21', 12],
  ['07 10 11 24 25 26', 12, '^[А-ЯЁA-Z\\d]+$', 'validator/digitsAndCapitalLetters'],
  ['08', 12, '^[A-Z\\d]+$', 'validator/digitsCapitalLatin'],
  ['09', 9, '^8[23]\\d{7}$', 'validator/digitsWithBlancCode'],
  ['14', 11],
  ['22', 12, '^[А-ЯЁ\\d]+$', 'validator/digitsCapitalCyrillic'],
]

/**
 * Looks up the row for the chosen document code and runs the ordinary rules with that row's
 * limits. A code without a row isn't checked.
 */
const dulType: FieldRule = function (result, description, values, options, index) {
  const code = String(this.getParameter(description, 'dulType', index))
  // Whole codes are compared: a search in the joined text would let "1" match "01".
  const row = documentNumbers.find(([codes]) => codes.split(' ').includes(code))
  if (!row) return
  const [, maxLen, pattern, message] = row
  // Takes the place of the field's description, so the field's own length, pattern and messages
  // play no part here. For code "03" the limit of 9 is filled exactly by the pattern's two letters
  // and seven digits.
  const own = { maxLen, reqType: 'digits', regExpr: pattern, regExprMessage: message && localizeText(message) }
  // Both rules run, so one number can collect two messages; the order decides which comes first.
  // Rows without a pattern fall back to digits.
  const rules = code === '14' ? [reqType, maxLength] : [maxLength, pattern ? regExpr : reqType]
  for (const rule of rules) rule.call(this, result, own, values, options)
}

/** In the order in which they run. */
export const rulesDefault = {
  mandatory,
  reqType,
  minLength: onText('minLength', (text, { minLen }) => text.length < numberOf(minLen)),
  maxLength,
  minValue: onText('minValue', (text, { minValue }) => numberOf(text) < numberOf(minValue)),
  maxValue: onText('maxValue', (text, { maxValue }) => numberOf(text) > numberOf(maxValue)),
  strictLength: onText('strictLength', (text, { strictLength }) => {
    // An absent setting gives an empty list and no check. With [10, 12], a text of 11 characters
    // fails.
    const lengths = [strictLength || []].flat().map(numberOf)
    return lengths.length > 0 && !lengths.includes(text.length)
  }),
  regExpr,
  date,
  dateRange,
  dulType,
}
