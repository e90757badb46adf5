/*
 * Turns a field's value and its parameters into a pass or a fail, usually with the message to show
 * on a fail. A bare test becomes a rule through always; filled puts the blank check ahead of the
 * test, and text, heldOr, upTo and budget build on filled. Bounds, scales and initial values
 * arrive as the second argument at each check, so one rule can serve many fields. Card expiry also
 * depends on the clock, and the housing charge searches on the store.
 */
import { compareAmounts, parseAmount } from '@/core/money'
import { getState } from '@/core/store/store'
import { isEmpty, isEqual, isNumeric, getStringValue as textOf } from '@/core/utils/values'
import { dayjs } from '@/i18n/dates/dayjs'
import { parseDateCrutch } from '@/i18n/dates/read'
import { amountValue } from '@/i18n/masks/amounts'
import { DEFAULT_SCALE, MAX_LENGTH } from '@/i18n/money/settings'
import { isSMEV3Selector } from './chargeFormat'
import type { FormMessage, Rule, RuleParameters, ValidationRule } from './validate'

// The rules by name, for `import * as validators`: a page loads those that it names. They never throw, and all but
// a few pass an empty field.

type Test = (value: unknown, parameters: RuleParameters) => boolean

/** An empty list isn't blank: the customer has chosen nothing on purpose. */
const isBlank = (value: unknown) => (typeof value !== 'object' || value === null) && textOf(value) === ''
/**
 * Reads the number at the start and ignores the rest: "12abc" gives 12, so rules that need a
 * wholly numeric text ask isNumeric as well. Without a leading number the result is NaN, which
 * fails every comparison with a bound.
 */
const numberOf = (value: unknown) => Number.parseFloat(String(value))
const listOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : [value])
const lengthOf = (value: unknown) => (Array.isArray(value) ? value.length : String(value).length)

const isOneOf = (lengths: readonly number[], text: string) => lengths.includes(text.length)
const isBudgetText = (value: unknown, pattern: RegExp) => textOf(value) === '0' || pattern.test(textOf(value))

/** A value that the bank already has passes unchecked: it may be partly hidden by stars. */
const isHeld = (value: unknown, { initialValue, initialValues = [] }: RuleParameters) =>
  [initialValue, ...initialValues].some(held => !isBlank(held) && textOf(held) === textOf(value))

/* @__NO_SIDE_EFFECTS__ */
const always = (validator: Test, message?: FormMessage): Rule => ({
  validator,
  default: message === undefined ? {} : { message },
})

/* @__NO_SIDE_EFFECTS__ */
const filled = (test: Test, message?: FormMessage): Rule =>
  always((value, parameters) => isBlank(value) || test(value, parameters), message)

/* @__NO_SIDE_EFFECTS__ */
const text = (pattern: RegExp, message?: FormMessage): Rule => filled(value => pattern.test(textOf(value)), message)

/* @__NO_SIDE_EFFECTS__ */
const heldOr = (test: Test, message: FormMessage): Rule =>
  filled((value, parameters) => isHeld(value, parameters) || test(value, parameters), message)

/* @__NO_SIDE_EFFECTS__ */
const upTo = (length: number, message: FormMessage): Rule => filled(value => textOf(value).length <= length, message)

/** "0" passes too: it stands for a requisite that the payment doesn't have. */
/* @__NO_SIDE_EFFECTS__ */
const budget = (pattern: RegExp, message: FormMessage): Rule => filled(value => isBudgetText(value, pattern), message)

// What is filled in, and what it is compared with

export const required = always(value => !isBlank(value), 'validator/mandatoryField')
/**
 * Asks isEmpty because required counts [] as filled in.
 */
export const listRequired = always(value => !isEmpty(value), 'validator/mandatoryField')
/**
 * Judges by truthiness: 0 and "" fail, but the text "false" passes.
 */
export const isTrue = always(Boolean, 'validator/mandatoryField')
/**
 * The function sees blank values too, and returning nothing counts as a fail. Without a function
 * every value passes.
 */
export const customValidator = always(
  (value, parameters) => !parameters.func || Boolean(parameters.func(value, parameters)),
  'validator/wrongValue',
)
export const notOnlySpaces = always(
  value => typeof value !== 'string' || !/^\s+$/.test(value),
  'validator/notOnlySpaces',
)

const namedPatterns: Readonly<Record<string, RegExp>> = { cyrillic: /^[А-ЯЁа-яё\s-]+$/, latin: /^[A-Za-z]+$/ }
export const pattern = filled((value, { regExp }) => {
  // A name is looked up among own keys, so that "constructor" can't find an inherited member. An
  // unknown name stays a string and, like a missing pattern, lets the value pass.
  const expected = typeof regExp === 'string' && Object.hasOwn(namedPatterns, regExp) ? namedPatterns[regExp] : regExp
  // Unlike test, search ignores lastIndex, so a shared pattern with the "g" flag answers the same
  // at every check.
  return !(expected instanceof RegExp) || String(value).search(expected) >= 0
}, 'validator/wrongValue')
/** Compiles a pattern from the server. An invalid one gives undefined, and nothing is checked. */
export function serverPattern(source: string | undefined): RegExp | undefined {
  try {
    // An empty source has to stop here, since it would compile to a pattern that matches any text.
    return source ? new RegExp(source) : undefined
  } catch {
    return undefined
  }
}
export const regex = heldOr(
  (value, { regex = [], unmask = String }) => regex.some(one => one && unmask(textOf(value)).search(one) >= 0),
  'validator/expressionNotMatched',
)

export const equalTo = filled(
  (value, { other }) => isBlank(other) || isEqual(value, other, { deep: true }),
  'validator/notEqual',
)
/**
 * A falsy value on either side ends the comparison, so two zeros aren't reported as equal.
 */
export const notEqualTo = filled(
  (value, { other }) => !value || isBlank(other) || !other || !isEqual(value, other, { deep: true }),
  'validator/notDifferent',
)
/** @public */
export const arrayNotContainDuplicates = filled(value => {
  // Blank items are dropped first, or two unfilled rows would count as duplicates: ["1", "", ""]
  // becomes ["1"] and passes.
  const filledIn = listOf(value).filter(item => !isBlank(item))
  return new Set(filledIn).size === filledIn.length
}, 'validator/notDifferent')
/** @public */
export const valueIsIncluded = always(
  (value, { include = [] }) => include.length < 2 || include.includes(numberOf(value)),
  'validator/valueIsNotIncluded',
)

// Length

export const lengthEquals = filled((value, { length }) => {
  // The parameter may be one length or several alternatives. If none is numeric, any length
  // passes.
  const lengths = listOf(length).filter(isNumeric).map(numberOf)
  return lengths.length === 0 || lengths.includes(lengthOf(value))
}, 'validator/wrongLength')
const isLongEnough: Test = (value, { min }) => !isNumeric(min) || lengthOf(value) >= numberOf(min)
const isShortEnough: Test = (value, { max }) => !isNumeric(max) || lengthOf(value) <= numberOf(max)
export const minLength = filled(isLongEnough, 'validator/minLength2')
export const maxLength = filled(isShortEnough, 'validator/maxLength2')
/**
 * Measures the text that textOf gives, where maxLength counts the items of a list.
 */
export const maxStringLength = filled(
  (value, parameters) => isShortEnough(textOf(value), parameters),
  'validator/maxLength2',
)
export const lengthRange = filled(
  (value, parameters) => isLongEnough(value, parameters) && isShortEnough(value, parameters),
  'validator/lengthRange',
)
export const minLengthWithMaskChar = filled(
  (value, { min, maskChar = '' }) => isLongEnough(String(value).replace(maskChar, ''), { min }),
  'validator/minLengthWithMaskChar',
)

// Names and texts

export const name = upTo(160, 'validator/notName')
/** @public */
export const name100 = upTo(100, 'validator/notName')
export const description = upTo(210, 'validator/notDescription')
export const payer = upTo(160, 'validator/notUIP')
/**
 * The range from "!" to "~" is printable ASCII, digits and punctuation included; "№" lies outside
 * it and is listed apart.
 */
export const latinName = text(/^[!-~№\s]{1,160}$/, 'validator/notLatinName')
export const latinCity = text(/^[!-~№\s]{1,40}$/, 'validator/notLatinName')
export const latinAddress = text(/^[!-~№\s]{1,150}$/, 'validator/notLatinName')
export const latin = filled(value => /^[A-Za-z]+$/.test(String(value)), 'validator/notLatin')
export const noCyrillic = filled(value => !/[А-ЯЁа-яё]/.test(String(value)), 'validator/notLatin')

// Numbers and amounts

export const digits = heldOr(value => /^\d+$/.test(textOf(value)), 'validator/notDigists')
export const positiveNumber = filled(value => isNumeric(value) && numberOf(value) > 0, 'validator/notPositive')
export const zeroOrPositiveNumber = filled(
  value => isNumeric(value) && numberOf(value) >= 0,
  'validator/notZeroOrPositiveNumber',
)
/**
 * Leading zeros are refused: "0" and "-12" pass, "07" doesn't.
 */
export const intNumber = filled(value => /^-?(\d|[1-9]\d+)$/.test(String(value)), 'validator/notInteger')

function isAmount(amountText: string, scale = DEFAULT_SCALE): boolean {
  // Takes all that follows the first point: "10.50" gives "50", and a text without a point gives
  // undefined.
  const [, fraction] = /\.(.*)/s.exec(amountText) ?? []
  // With a scale of 2, "10.50" is exact and "10.505" isn't. With a scale of 0 the point itself is
  // refused, even in "10.".
  const isExact = fraction === undefined || (scale > 0 && fraction.length <= scale)
  // Zero fails here, and the length limit counts the point and the fraction too.
  return isNumeric(amountText) && numberOf(amountText) > 0 && amountText.length <= MAX_LENGTH && isExact
}
export const amount = filled(
  (value, { scale }) => isAmount(amountValue(typeof value === 'number' ? value : String(value)), scale),
  'validator/notAmount',
)
/**
 * These spellings of zero are let through first, because isAmount demands more than zero.
 */
export const amountZero = filled(
  (value, { scale }) => value === '0' || value === '0.0' || value === '0.00' || isAmount(textOf(value), scale),
  'validator/notAmount',
)

/** Without a bound every value passes; with one, only numbers can pass. */
const compared = (value: unknown, bound: unknown, passes: (order: number) => boolean) => {
  const given = parseAmount(value)
  const limit = parseAmount(bound)
  return limit === undefined || (given !== undefined && passes(compareAmounts(given, limit)))
}
export const minAmount = filled((value, { min }) => compared(value, min, order => order >= 0), 'validator/minAmount2')
export const maxAmount = filled((value, { max }) => compared(value, max, order => order <= 0), 'validator/maxAmount2')
/**
 * An amount equal to the bound fails here, though it passes maxAmount.
 */
export const maxAmountLessThan = filled(
  (value, { max }) => compared(value, max, order => order < 0),
  'validator/maxAmountLessThan',
)
/**
 * Ignores the field's own value and compares two parameters, so it has to run on a blank field as
 * well.
 */
export const amountEnough = always((_, { currentAmount, amount: available }) => {
  // An unreadable wanted amount passes here; compared would fail it against any readable limit.
  const wanted = parseAmount(currentAmount)
  return wanted === undefined || compared(wanted, available, order => order <= 0)
}, 'earlyRepayment/doNotEnought')

// Dates: as the customer writes them or as the calendar keeps them

const dayOf = (value: unknown): number =>
  typeof value === 'string' || value instanceof Date || dayjs.isDayjs(value)
    ? parseDateCrutch(value, null, true).startOf('day').valueOf()
    : Number.NaN
/**
 * The shape alone would admit "99.99.2024", so the text must also parse to a real moment.
 */
const isDay = (value: unknown) =>
  /^(\d\d\.\d\d\.\d{4}|\d{4}-\d\d-\d\d( \d\d:\d\d:\d\d)?)$/.test(textOf(value)) && !Number.isNaN(dayOf(textOf(value)))

export const date = filled(value => textOf(value) === '0' || isDay(value), 'validator/not109')
export const dateBudget109 = filled(value => /^00?$/.test(textOf(value)) || isDay(value), 'validator/not109')
export const monthPeriod = filled(value => {
  // A lone month fills both ends of the period: "03.2024" is read as March to March.
  const [, from, fromYear, to = from, toYear = fromYear] =
    /^(0[1-9]|1[0-2])\.(\d{4})(?:-(0[1-9]|1[0-2])\.(\d{4}))?$/.exec(textOf(value)) ?? []
  // With the year in front, text order is time order: "11.2023-02.2024" compares "202311" with
  // "202402" and passes, while "03.2024-02.2024" fails.
  return from !== undefined && `${fromYear}${from}` <= `${toYear}${to}`
})
/**
 * Whole days are compared, so the bound's own day passes at any hour. If either side isn't a date,
 * dayOf gives NaN and the value fails.
 */
export const dateMoreThan = filled((value, bound) => dayOf(value) >= dayOf(bound.date), 'validator/datePassed')
/** @public */
export const dateLessThan = filled((value, bound) => dayOf(value) <= dayOf(bound.date), 'validator/datePassed')
/**
 * An unreadable payment date can't match, since NaN never equals NaN.
 */
export const dateAlreadyExists = filled(
  (value, { data = [] }) => !data.some(({ paymentDate }) => dayOf(paymentDate) === dayOf(value)),
  'validator/datePassed',
)

// Cards

const emptyExpiry = '__/__'
/**
 * An untouched mask isn't blank to isBlank, so it is let through by name.
 */
export const expirationDate = filled(
  value => value === emptyExpiry || /^(0\d|1[0-2])\/\d\d$/.test(String(value)),
  'validator/expirationDate',
)
/** A card is valid through the last day of its month. */
export const expirationDateOver = filled(value => {
  // Date counts months from 0, so the month as written already points to the next one: "12/30"
  // gives new Date(2030, 12, 1), which is 1 January 2031. A text without a slash has no year and
  // passes, its shape being the concern of expirationDate.
  const [month, year] = String(value).split('/')
  return (
    value === emptyExpiry ||
    year === undefined ||
    Date.now() <= new Date(2000 + Number(year), Number(month), 1).getTime()
  )
}, 'validator/cardExpired')
/**
 * Four digits with slashes anywhere between or around them: "1230" and "12/30" both pass.
 */
export const cardExpirationDate = text(/^\/*(\d\/*){4}$/, 'validator/expirationDate2')

/**
 * These are alternatives and not a range: 14 digits fail.
 */
const cardLengths = [13, 15, 16, 18, 19]
/**
 * Stars are admitted and count towards the length, so a partly hidden number passes; spaces don't
 * count. The strict rule below refuses stars.
 */
export const cardNumber = filled(
  value => /^[\d\s*]+$/.test(textOf(value)) && isOneOf(cardLengths, textOf(value).replace(/\s/g, '')),
  'validator/notCardNumber',
)
export const strictCardNumber = filled(
  value => /^[\d\s]+$/.test(textOf(value)) && isOneOf(cardLengths, textOf(value).replace(/\s/g, '')),
  'validator/notCardNumber',
)
export const missingCardNumber = text(/^\d{6}$/, 'validator/missingCardNumber')
export const cvv = text(/^\d{3}$/, 'validator/notCVV2')

// Phones and addresses

export const phoneNumber = heldOr(
  value => /^\+?7\s\(\d{3}\)\s\d{3}-\d\d-\d\d$/.test(textOf(value)),
  'validator/notPhoneNumber',
)
/** @public */
export const phoneWithCountryCode = filled(
  value => textOf(value).length === 11 && numberOf(value) > 0,
  'validator/notPhoneNumber',
)
export const email = heldOr(value => {
  // A second "@" leaves something in more, which fails the address.
  const [name = '', domain = '', ...more] = textOf(value).split('@')
  // The search for a point starts before the last character and must end after the first. For
  // "a.ru" it finds index 1 and passes; ".ru" gives 0 and "ru." gives -1, and both fail.
  const isDomain = /^[\w.-]+$/.test(domain) && domain.lastIndexOf('.', domain.length - 2) > 0
  return /^[\w.!#$%&'+/=?^`{|}~-]+$/.test(name) && isDomain && more.length === 0
}, 'validator/valueInvalid')

// Banks and taxpayers

export const countryCode = text(/^\d{3}$/, 'validator/notCountryCode')
/**
 * Points may stand anywhere and aren't counted; there must be exactly twenty digits.
 */
export const accountNumber = text(/^\.*(\d\.*){20}$/, 'validator/notAccount')
export const iban = text(/^[\dA-Za-z]{1,34}$/, 'validator/notAccountIban')
export const bic = text(/^\d{9}$/, 'validator/notBIC')
export const swift = text(/^[\dA-Za-z]{8}([\dA-Za-z]{3})?$/, 'validator/notSWIFT')
export const kpp = text(/^\d{4}[\dA-Z]{2}\d{3}$/, 'validator/notKPP')
export const kppBudgetForInn = filled((value, { isFPSPay, isAcceptableField104 }) => {
  // This case comes first and overrides the field 104 flag.
  if (isFPSPay) return isBudgetText(value, /^\d{9}$/)
  // With the flag set only "0" passes; without it "0" fails, as do codes that begin with "00".
  return isAcceptableField104 ? textOf(value) === '0' : /^(?!00)\d{4}[\dA-Z]{2}\d{3}$/.test(textOf(value))
}, 'validator/payerKppShouldBe9symbols')

/* @__NO_SIDE_EFFECTS__ */
const taxpayerNumber = (lengths: readonly number[]): Rule =>
  filled((value, { initialValue }) => {
    const number = textOf(value)
    // Text with other characters than digits passes only as the unchanged initial value. Its
    // length is still checked below, so each star must stand for one digit.
    const isReadable = /^\d+$/.test(number) || isHeld(value, { initialValue })
    return isReadable && (number === '0' || isOneOf(lengths, number))
  }, 'validator/notINN')
export const inn = taxpayerNumber([5, 10, 12])
/**
 * Unlike innIndividual, this one also takes "0" and an unchanged, partly hidden number.
 */
export const innPrivate = taxpayerNumber([12])
export const innIndividual = text(/^\d{12}$/, 'validator/notINN')
export const innLegal = text(/^(\d{5}|\d{10}|\d{12})$/, 'validator/notINN')
export const insuranceNumber = filled((value, { unmask = String, initialValue }) => {
  // Unmasking comes before both checks, so the initial value matches only if it equals the
  // unmasked text.
  const number = unmask(textOf(value))
  return /^\d{11}$/.test(number) || isHeld(number, { initialValue })
}, 'validator/insuranceNumber')

// Payments to the budget

export const payerStatus = text(/^\d\d$/, 'validator/not101')
export const uin = budget(/^([\dA-Za-zА-ЯЁа-яё]{4}|[\dA-Za-zА-ЯЁа-яё]{20}|[\dA-Za-zА-ЯЁа-яё]{25})$/, 'validator/notUIP')
export const uip = budget(/^[\dA-Za-zА-ЯЁа-яё]{25}$/, 'validator/notUIP')
export const kbk = budget(/^\d{20}$/, 'validator/not104')
export const oktmo = budget(/^(\d{8}|\d{11})$/, 'validator/not105')
export const paymentReason = budget(/^[А-ЯЁ]{2}$/, 'validator/not106')
export const field107TaxPayment = text(/^[\dА-ЯЁ]{2}\.\d\d\.\d{4}$/, 'validator/not107tax')
export const field107CustomsPayment = text(/^\d{8}$/, 'validator/not107custom')
export const field107UndefinedPayment = text(/^0$/, 'validator/not107')
export const personDocType = budget(/^[\dA-Za-zА-ЯЁа-яё;]{1,15}$/, 'validator/not107')

// Housing charges

const letters = '[A-Za-zА-ЯЁа-яё]'
/**
 * Narrower than the set above: twelve capitals, no lower case.
 */
const plateLetters = '[АВЕКМНОРСТУХ]'
/* @__NO_SIDE_EFFECTS__ */
const chargeCode = (tail: string, message?: FormMessage): Rule =>
  text(new RegExp(`^\\d\\d${letters}{2}\\d{6}${tail}$`), message)
/** Reads the format at each check: the bank's settings arrive after this file is loaded. */
/* @__NO_SIDE_EFFECTS__ */
const chargeSearchCode = (tail: string): Rule =>
  filled(value => {
    const admitted = isSMEV3Selector(getState()) ? plateLetters : letters
    // Built anew at each check, because the admitted letters can differ from one check to the
    // next.
    return new RegExp(`^\\d\\d${admitted}{2}\\d{6}${tail}$`).test(textOf(value))
  })

/**
 * The tail follows two digits, two letters and six digits, as in "12АБ123456-78-9012".
 */
export const ipd = chargeCode('-\\d\\d-\\d{4}', 'validator/notIPD')
export const jku = chargeCode('-\\d\\d', 'validator/notJKU')
export const els = chargeCode('', 'validator/notELS')
export const chargeDocumentId = chargeSearchCode('-\\d\\d-\\d{4}')
export const chargeHouseServiceId = chargeSearchCode('-\\d\\d')
export const chargePersonalAccount = chargeSearchCode('')
export const chargeDocumentNumber = text(/^[\dA-Za-zА-ЯЁа-яё]{1,30}$/)
/**
 * The same rule object, so a change to the document number's rule changes this one too.
 */
export const chargePayerId = chargeDocumentNumber
export const chargeHouseId = text(/^[\dA-Fa-f]{8}(-[\dA-Fa-f]{4}){3}-[\dA-Fa-f]{12}$/)

export const mandatoryHelper = (message: FormMessage): ValidationRule => ({ handler: required, message })

/** @public */
export const denormalizeMask = <Text extends string | null | undefined>(masked: Text): Text | string =>
  masked ? masked.replace(/\D/g, '') : masked
