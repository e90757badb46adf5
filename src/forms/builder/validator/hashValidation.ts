/*
 * Validates a field's value against records that name checks and give their parameters.
 * `hashValidation` looks the names up in `checks`, where small tests of a text are wrapped by
 * `flag`, `bound` or `whileTyping` so that they answer alike: undefined passes, a string fails
 * with that message, false stops silently. The checks of one record run together, and the next
 * record is reached only if they have all answered undefined. The records also carry state between
 * runs, because `whileTyping` writes into them.
 */
import { getStringValue as textOf } from '@/core/utils/values'
import type { TextKey } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'
import type { Rule, RuleParameters } from '../../validation/validate'
import * as validators from '../../validation/validators'
import type { CheckOptions, FieldRule } from './FieldValidator'

/** Checks by name, each with its parameter or a function that gives it; `msg` replaces their messages. */
export type ValidationRecord = Record<string, unknown>

/** Returns the message of an error, or false to stop without a message. */
type Check = (
  value: unknown,
  parameter: unknown,
  record: ValidationRecord,
  options: CheckOptions,
) => string | false | undefined
type Test = (text: string) => boolean

/**
 * Turns a shared rule into a plain test of a text; a rule without a validator passes everything.
 */
const passes =
  (rule: Rule, parameters: RuleParameters = {}): Test =>
  text =>
    rule.validator?.(text, parameters, {}) ?? true
/**
 * Refuses the empty text before the test sees it, which matters for tests like `code` that would
 * let it pass.
 */
const filled =
  (test: Test): Test =>
  text =>
    text !== '' && test(text)
/**
 * Blank text is refused first, because Number('') is 0 and would count as a number.
 */
const isNumber: Test = text => text.trim() !== '' && Number.isFinite(Number(text))
const isPositive: Test = text => isNumber(text) && passes(validators.positiveNumber)(text)
/**
 * Counts digits, not value: "10.25" passes, but "10.250" fails although the last digit adds
 * nothing.
 */
const isInHundredths: Test = text => isNumber(text) && !/\.\d{3}/.test(text)
const isMoney: Test = text => isPositive(text) && isInHundredths(text)

/** Passes an empty text, or digits of one of the lengths that are not all zeros. */
const code =
  (...length: readonly number[]): Test =>
  text =>
    text === '' ||
    (isPositive(text) && passes(validators.digits)(text) && passes(validators.lengthEquals, { length })(text))
const orZero =
  (test: Test): Test =>
  text =>
    text === '0' || test(text)
/**
 * A lone "0" passes through `orZero`; a longer run of zeros is refused here before the other rules
 * are asked.
 */
const identifier = (...length: readonly number[]) =>
  orZero(
    text => !/^0+$/.test(text) && passes(validators.uin)(text) && passes(validators.lengthEquals, { length })(text),
  )
/**
 * Separators are dropped before the digits are counted: with length 4, "12/25" becomes "1225" and
 * passes.
 */
const digitsOf =
  (length: number): Test =>
  text =>
    filled(code(length))(text.replace(/\D/g, ''))
const isName = filled(passes(validators.pattern, { regExp: 'cyrillic' }))

/**
 * A falsy parameter switches the check off, so `{ money: false }` passes every value.
 */
const flag =
  (test: Test, message: TextKey): Check =>
  (value, isOn) =>
    isOn && !test(textOf(value)) ? localizeText(message) : undefined

/**
 * `min` and `minAmount` use the same rule and differ on an empty text: `min` fails it, `minAmount`
 * lets it pass through `mayBeAbsent`.
 */
const bound =
  (rule: Rule, side: 'min' | 'max', message: TextKey, mayBeAbsent = false): Check =>
  (value, limit) => {
    const text = textOf(value)
    const isRight = text === '' ? mayBeAbsent : isNumber(text) && passes(rule, { [side]: String(limit) })(text)
    return isRight ? undefined : localizeText(message, String(limit))
  }

/** Stops the checks while a number is being typed, until it has been complete once. */
const whileTyping =
  (length: number, readsOptions = false): Check =>
  (value, isOn, record, options) => {
    if (!isOn || record.prevalidation === false || (readsOptions && options.prevalidation === false)) return undefined
    const text = textOf(value)
    // With length 9, "1234" answers false, so later records stay silent. Nine digits, or text that
    // is no positive number, set the mark below; after that even a shortened number goes on to the
    // later records.
    if (text === '' || (isPositive(text) && text.length < length)) return false
    record.prevalidation = false
    return undefined
  }

const checks: Readonly<Record<string, Check>> = {
  // An empty value with `required: false` answers false, not undefined: an optional field left
  // empty skips the records that follow.
  required: (value, isOn) => (textOf(value) !== '' ? undefined : Boolean(isOn) && 'required!'),
  // `void` discards what the function returns, so its return value can't fail the field or stop
  // the records.
  fn: (value, run, record, options) => void (typeof run === 'function' && run(value, record, options)),
  min: bound(validators.minAmount, 'min', 'validator/lessThen'),
  max: bound(validators.maxAmount, 'max', 'validator/moreThen'),
  minAmount: bound(validators.minAmount, 'min', 'validator/minAmount', true),
  maxAmount: bound(validators.maxAmount, 'max', 'validator/maxAmount', true),
  // Both ends belong to the range: [1, 10] accepts 1 and 10. Blank text fails through `isNumber`;
  // otherwise it would be compared as 0.
  range(value, pair) {
    const [low = 0, high = 0] = [pair].flat().map(Number)
    const isInside = isNumber(textOf(value)) && Number(value) >= low && Number(value) <= high
    return isInside ? undefined : localizeText('validator/outOfRange', low, high)
  },
  // `Object` makes null and undefined readable: they have no length and fail instead of throwing.
  // Lists are measured as well as strings.
  length: (value, length) =>
    Object(value).length === Number(length) ? undefined : localizeText('validator/fixedLength', String(length)),
  // `search` starts from the beginning whatever the pattern's `lastIndex`, so a pattern with the g
  // flag gives the same answer on every run.
  pattern: (value, pattern) =>
    pattern instanceof RegExp && textOf(value).search(pattern) < 0 ? 'mismatch RegExp' : undefined,
  money: flag(isMoney, 'validator/amountInvalid'),
  depositMoney: flag(text => text === '' || isMoney(text), 'validator/amountInvalid'),
  limit: flag(isInHundredths, 'validator/limitInvalid'),
  number: flag(isNumber, 'validator/notNumber'),
  intNumber: flag(filled(passes(validators.intNumber)), 'validator/notInteger'),
  positiveNumber: flag(isPositive, 'validator/notPositive'),
  account: flag(code(20), 'validator/notAccount'),
  cardNumber: flag(code(13, 16, 19), 'validator/notCardNumber'),
  inn10: flag(code(10), 'validator/10DigitInn'),
  inn1012: flag(code(10, 12), 'validator/10or12DigitInn'),
  inn12: flag(code(12), 'validator/12DigitInn'),
  kpp: flag(code(9), 'validator/notKPP'),
  bic: flag(code(9), 'validator/notBIC'),
  kbk: flag(orZero(code(20)), 'validator/notKBK'),
  oktmo: flag(orZero(code(8, 11)), 'validator/notOKTMO'),
  uin: flag(identifier(20, 25), 'validator/notUIN'),
  uinUip: flag(identifier(20, 25), 'validator/notUIN'),
  uip: flag(identifier(25), 'validator/notUIP'),
  firstName: flag(isName, 'validator/cyrillicName'),
  lastName: flag(isName, 'validator/cyrillicLastName'),
  middleName: flag(isName, 'validator/cyrillicMiddleName'),
  expirationCardDate: flag(digitsOf(4), 'validator/expirationDate'),
  cvv: flag(digitsOf(3), 'validator/notCVV'),
  latin: flag(filled(passes(validators.latin)), 'validator/notLatin'),
  inn12PreValidation: whileTyping(12, true),
  kppPreValidation: whileTyping(9),
  bicPreValidation: whileTyping(9),
  kbkPreValidation: whileTyping(20),
}

/** Runs the records of a description's `validation` in their order, until one fails or stops. */
export const hashValidation: FieldRule = (result, description, _values, options) => {
  // The record itself, not a copy: `whileTyping` notes in it that the number has been complete.
  const records: readonly ValidationRecord[] = [
    description.validation ?? (options.byHash ? Object(description) : []),
  ].flat()
  for (const record of records) {
    // A parameter given as a function is called for its current value, except for `fn`, where the
    // function is itself the check. Names without a check, such as `msg`, answer undefined and so
    // pass.
    const answers = Object.entries(record).map(([name, given]) =>
      checks[name]?.(result.value, typeof given === 'function' && name !== 'fn' ? given() : given, record, options),
    )
    for (const answer of answers) {
      // Skips false as well as undefined; the difference between them counts only below, where
      // false still ends the run.
      if (!answer) continue
      result.valid = false
      result.errors.push(typeof record.msg === 'string' ? record.msg : answer)
    }
    if (answers.some(answer => answer !== undefined)) return
  }
}
