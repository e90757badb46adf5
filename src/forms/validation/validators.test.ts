/*
 * Runs the validation rules on values that must pass and values that must fail, then checks how
 * messages are chosen for a form, a single value and a list. The table calls each validator
 * directly with its row's parameters, so it says nothing about messages; the later tests go
 * through validate and validateOneField for those. The clock is fixed only for the table. The test
 * of housing charges writes to the shared data store and leaves its last format there.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { updateData } from '@/core/data/fetchData'
import {
  charGroupTesters,
  composedFromAtLeastCharGroups,
  repeatedCharacters,
  successiveCharacters,
} from './passwordRules'
import { type Rule, type RuleParameters, validate, validateOneField } from './validate'
import * as validators from './validators'

const { digits, lowerCase, special, upperCase } = charGroupTesters
/**
 * The special group has only ! and #, so "abC1?" fails for its question mark although it has three
 * groups, while "abc11" fails for having just two.
 */
const groups = [{ func: digits }, { func: special, args: { chars: '!#' } }, { func: lowerCase }, { func: upperCase }]
const threeGroups = { groups, groupCount: 3 }

/**
 * Months count from 0, so this is the last minute of 31 December 2026. That makes the time of day
 * matter: dateMoreThan still has to pass "2026-12-31 00:00:00" against it, and expirationDateOver
 * has to pass 12/26 but not 11/26.
 */
const today = new Date(2026, 11, 31, 23, 59)
/**
 * All values of a row share its parameters. Some rows guard a special case: "a1" stands twice
 * because a pattern with the g flag remembers its position, and a second test with the same object
 * would start behind the match. The amounts 9007199254740993.01 and .02 both become
 * 9007199254740994 as numbers, so amountEnough has to compare them without that rounding. Its
 * value is empty because the amounts come from the parameters.
 */
const cases: readonly [
  rule: Rule,
  passing: readonly unknown[],
  failing: readonly unknown[],
  parameters?: RuleParameters,
][] = [
  [validators.required, [0, false, [], {}, 'а'], [undefined, null, '  ', Number.NaN]],
  [validators.listRequired, [[0], ' '], [undefined, null, false, {}, [], '']],
  [validators.isTrue, [true, 'да'], [false, 0, '', undefined]],
  [validators.notOnlySpaces, ['', ' а ', undefined], ['  ']],
  [validators.pattern, ['Анна-Мария', ''], ['Anna'], { regExp: 'cyrillic' }],
  [validators.pattern, ['a1', 'a1'], ['a'], { regExp: /\d/g }],
  [validators.pattern, ['что угодно'], [], { regExp: 'toString' }],
  [
    validators.regex,
    ['45-01', '****'],
    ['4501x'],
    { regex: [null, /^\d{4}$/], unmask: text => text.replace('-', ''), initialValue: '****' },
  ],
  [validators.equalTo, ['1', ''], [1, '2'], { other: '1' }],
  [validators.notEqualTo, ['2', ''], ['1'], { other: '1' }],
  [validators.arrayNotContainDuplicates, [['1', '', '2', '']], [['1', '2', '1']]],
  [validators.valueIsIncluded, ['20'], ['30', ''], { include: [10, 20] }],
  [validators.amountEnough, [''], [], { currentAmount: '9007199254740993.01', amount: '9007199254740993.01' }],
  [validators.amountEnough, [], [''], { currentAmount: '9007199254740993.02', amount: '9007199254740993.01' }],
  [validators.lengthEquals, ['1234', ''], ['123'], { length: [4, 6] }],
  [validators.lengthRange, ['12', ''], ['1', '1234'], { min: 2, max: 3 }],
  [validators.maxLength, ['что угодно'], [], { max: undefined }],
  [validators.minLengthWithMaskChar, ['12_4'], ['1__'], { min: 3, maskChar: '_' }],
  [validators.latinName, ['Ivanov №7, "A"'], ['Иванов', 'a'.repeat(161)]],
  [validators.intNumber, ['-7', '0', 10], ['05', ' 5', '1.5']],
  [validators.zeroOrPositiveNumber, ['0', 0, '5'], ['-1', 'а']],
  [validators.amount, ['1 000,5', '0.01'], ['0', 'а'], { scale: 2 }],
  [validators.amount, ['5'], ['5.5'], { scale: 0 }],
  [validators.amountZero, ['0.00', '5'], [0, '0.000']],
  [validators.minAmount, ['1 000'], ['999.99', 'а'], { min: 1000 }],
  [validators.maxAmount, ['1 000', ''], ['1000.01'], { max: '1000' }],
  [validators.maxAmountLessThan, ['999.99'], ['1000'], { max: 1000 }],
  [validators.date, ['0', '29.02.2028', '2028-02-29 00:00:00'], ['29.02.2026', '2026-02-29', '1.1.2026', '00']],
  [validators.dateBudget109, ['00', '01.01.2026'], ['000']],
  [validators.monthPeriod, ['12.2026', '12.2026-01.2027'], ['13.2026', '02.2026-01.2026', '01.2026-']],
  [validators.dateMoreThan, ['2026-12-31', '2026-12-31 00:00:00', '01.01.2027'], ['30.12.2026', 'а'], { date: today }],
  [validators.dateLessThan, ['2026-12-31', ''], ['2027-01-01'], { date: '2026-12-31' }],
  [validators.dateAlreadyExists, ['2026-12-30'], ['31.12.2026'], { data: [{ paymentDate: '2026-12-31 10:00:00' }] }],
  [validators.expirationDate, ['__/__', '00/25', '12/25'], ['13/25', '1/25']],
  [validators.expirationDateOver, ['12/26', '__/__', '1126'], ['11/26']],
  [validators.cardExpirationDate, ['12/26', '1226'], ['12/2', '12.26']],
  [validators.cardNumber, ['2200 00** **** 1234'], ['2200 0000 0000 00']],
  [validators.strictCardNumber, ['2200 0000 0000 0004'], ['2200 00** **** 1234']],
  [
    validators.phoneNumber,
    ['+7 (999) 123-45-67', '+7 (999) ***-**-67'],
    ['79991234567'],
    { initialValues: ['+7 (999) ***-**-67'] },
  ],
  [validators.phoneWithCountryCode, ['79991234567'], ['9991234567']],
  [
    validators.email,
    ['a.b@c.ru', 'a+b@c.ru'],
    ['a@b', 'a@b.ru@c.ru', 'a@b.ru b@c.ru', 'a@.ru', '@b.ru', 'a@b.', 'имя@b.ru', '@'.repeat(100_000)],
  ],
  [validators.accountNumber, ['40817.810.0.12345678901'], ['4081781001234567890']],
  [validators.swift, ['SABRRUMM', 'SABRRUMM012'], ['SABRRUMM0']],
  [validators.kppBudgetForInn, ['011001001'], ['001001001', '0']],
  [validators.kppBudgetForInn, ['0', '001001001'], ['1'], { isFPSPay: true }],
  [validators.kppBudgetForInn, ['0'], ['011001001'], { isAcceptableField104: true }],
  [validators.inn, ['0', '7707083893', '77******93'], ['77070838', '77******94'], { initialValue: '77******93' }],
  [validators.insuranceNumber, ['112-233-445 95'], ['112-233', '***'], { unmask: text => text.replace(/\D/g, '') }],
  [validators.uin, ['0', 'АБВГ'], ['АБВ']],
  [validators.oktmo, ['0', '45000000', '45000000001'], ['450000000']],
  [validators.paymentReason, ['0', 'ТП'], ['0Т', 'ТПП', 'tp']],
  [validators.field107TaxPayment, ['МС.01.2026', '01.01.2026'], ['мс.01.2026']],
  [validators.ipd, ['50AA123456-01-2026'], ['50AA123456-01']],
  [validators.chargeHouseId, ['0f8fad5b-d9cb-469f-a165-70867728950e'], ['0f8fad5b']],
  [composedFromAtLeastCharGroups, ['abC1!', 'abc1!', ''], ['abc11', 'abC1?'], threeGroups],
  [repeatedCharacters, ['aabcd'], ['aaabc'], { repeatedCharactersPercent: 0.4 }],
  [successiveCharacters, ['aab'], ['baaa'], { successiveCharacters: 3 }],
]

const rulesByName = { ...validators, composedFromAtLeastCharGroups, repeatedCharacters, successiveCharacters }
/**
 * A rule object does not carry its name, so it is looked up by identity among the exports. A rule
 * from another module has to be added to rulesByName, or its test gets no name.
 */
const nameOf = (rule: Rule) => Object.entries(rulesByName).find(([, named]) => named === rule)?.[0]

// Runs after a failed test too, so the fixed date does not reach the tests below.
afterEach(() => {
  vi.useRealTimers()
})

// The name goes in front of the row for the title, and a row without parameters gets an empty
// object.
test.each(cases.map(one => [nameOf(one[0]), ...one] as const))('%s', (_, rule, passing, failing, parameters = {}) => {
  // Only Date is replaced; timers such as setTimeout keep running.
  vi.useFakeTimers({ now: today, toFake: ['Date'] })
  const passes = (value: unknown) => rule.validator?.(value, parameters, {})
  // Comparing the filtered list with an empty one makes a failure show every wrong value of the
  // row at once.
  expect(passing.filter(value => !passes(value))).toEqual([])
  expect(failing.filter(passes)).toEqual([])
})

test('housing charges admit the letters of the format that the bank uses now', () => {
  const { validator } = validators.chargePersonalAccount
  // A function, because the validator has to be asked again after each change of the format.
  const passes = () => ['12АВ123456', '12ЯЯ123456'].map(code => validator?.(code, {}, {}))
  // The promise or result is dropped and the expectations follow at once, so the new format has to
  // be in the store when the call returns.
  const setFormat = (utilityBillSmevFormat: string) =>
    void updateData('DATA.CONFIGS', { utilityBill: { utilityBillSmevFormat } })
  // No format has been set here yet, and both codes pass.
  expect(passes()).toEqual([true, true])
  setFormat('SMEV3')
  // The newer format refuses the letters ЯЯ but still admits АВ.
  expect(passes()).toEqual([true, false])
  // Going back shows that the validator reads the format on each call and does not keep the
  // earlier one.
  setFormat('SMEV2')
  expect(passes()).toEqual([true, true])
})

test('each field gets the message of its first failed rule', () => {
  const { maxStringLength, phoneNumber, required } = validators
  // The phone has two entries. The second has a disabled handler and an empty rule, which both
  // pass, and must not clear the error of the first.
  const rules = [
    { fieldId: 'phone', validations: [{ handler: required }, { handler: phoneNumber }] },
    { fieldId: 'phone', validations: [{ handler: false as const }, {}] },
    { fieldId: 'purpose', validations: [{ handler: maxStringLength, max: 3, message: ['hint/maxValue', 3] as const }] },
    { fieldId: 'code', validations: [{ handler: validators.chargePayerId }] },
  ]
  // Three spaces fail required, so phoneNumber is not asked. The purpose has 10 characters where 3
  // are allowed, and its own message replaces the usual one.
  const values = { phone: '   ', purpose: 'чай и кофе', code: '-' }
  // The empty message of the code still marks the field as failed: only undefined means that a
  // value passed.
  expect(validate(rules, values)).toEqual({
    phone: 'validator/mandatoryField',
    purpose: ['hint/maxValue', 3],
    code: '',
  })
  expect(validate(rules, values, {}, ['phone'])).toEqual({ phone: 'validator/mandatoryField' })
  // The purpose and the code are missing here, and their rules let undefined pass.
  expect(validate(rules, { phone: '+7 (999) 123-45-67' })).toEqual({})
})

test('the messages about a password name the limit', () => {
  const alike = { handler: repeatedCharacters, repeatedCharactersPercent: 0.4 }
  // Five characters at 0.4 give the limit 2, which the message carries as its argument.
  expect(validateOneField(alike, 'aaabc')).toEqual(['validator/repeatedCharacters', 2])
  const mixed = { handler: composedFromAtLeastCharGroups, ...threeGroups }
  expect(validateOneField(mixed, 'abc')).toBe('validator/composedFromAtLeastCharGroups')
})

test('a list is checked entry by entry unless it counts as one value', () => {
  const { digits, listRequired, maxLength, required } = validators
  // An empty list is checked as one undefined entry; otherwise no rule would run and required
  // would pass.
  expect(validateOneField([{ handler: required }], [])).toBe('validator/mandatoryField')
  // Each rule goes through all entries before the next one starts: required passes three times,
  // then digits stops at the letter.
  expect(validateOneField([{ handler: required }, { handler: digits }], ['1', 'а', '3'])).toBe('validator/notDigists')
  // Every entry is one character long, within the limit of 2; as one value the list has three
  // entries and fails.
  expect(validateOneField({ handler: maxLength, max: 2 }, ['1', '2', '3'])).toBeUndefined()
  expect(validateOneField({ handler: maxLength, max: 2, validateAsArray: true }, ['1', '2', '3'])).toBe(
    'validator/maxLength2',
  )
  // The flag changes nothing for a value that is not a list: undefined is checked as it is.
  expect(validateOneField({ handler: listRequired, validateAsArray: true }, undefined)).toBe('validator/mandatoryField')
  // Missing rules are replaced by one empty rule, which has no handler and so passes.
  expect(validateOneField(undefined, '')).toBeUndefined()
})
