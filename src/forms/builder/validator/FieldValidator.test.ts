/*
 * Tests `FieldValidator` with two sets of rules: the default ones, which read the server's
 * parameters, and `hashValidation` alone, which reads the records in `validation`. Most cases are
 * rows of tables that pair a description with values and the expected outcome. Messages are
 * compared by fragments of the Russian texts.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import { type FieldParameters, FieldValidator } from './FieldValidator'

// The messages are looked up in the dictionary when a check fails, so the texts must be loaded
// before the first test.
beforeAll(loadAllTexts)

const validator = new FieldValidator()

// A row holds the description, the given value, the value after the check and a fragment of each
// message in the order of the rules. Blanks in a mandatory field become null and give one error,
// although `minLen` is set too. ' 9 ' is compared as a number but returned with its spaces, and
// the broken pattern '(' is ignored instead of throwing.
test.each<[FieldParameters, unknown, unknown, readonly string[]]>([
  [{ mandatory: true, minLen: 5 }, '   ', null, ['обязательно']],
  [{ mandatory: true, reqType: 'dateRange' }, { from: 'x' }, { from: 'x' }, ['обязательно']],
  [{ maxLen: 5, reqType: 'digits' }, 'abcdefg', 'abcdefg', ['только числа', 'превышать 5 символов']],
  [{ reqType: 'NUMBER' }, '12.', '12.', []],
  [{ reqType: 'NUMBER' }, '12.345', '12.345', ['быть числом']],
  [{ minValue: '10' }, ' 9 ', ' 9 ', ['Минимальное значение поля — 10']],
  [{ minValue: 10 }, '9x', '9x', []],
  [{ strictLength: [10, 12] }, '123', '123', ['10, 12']],
  [{ regExpr: '^\\d{4}$', mask: '99-99', maskSep: 'true' }, '12-34', '12-34', []],
  [{ regExpr: '(' }, 'a', 'a', []],
  [{ mask: '8(999)999-99-99' }, '+91 98765 43210', '+91 98765 43210', ['Проверьте']],
  [{ reqType: 'date' }, '31.02.1990', '31.02.1990', ['Такой даты нет']],
  [{ dulType: '03' }, 'AБ12345678', 'AБ12345678', ['превышать 9', 'две буквы']],
  [{ dateRange: { beginDate: 'start' } }, '2026-01-01 00:00:00', null, ['Дата начала']],
])('%j with %j', (description, given, value, errors) => {
  // `start` is the field that the `dateRange` row names: 1 January precedes 1 February, so that
  // value is rejected. The list of errors has to match in length, so an extra message fails the
  // test as well.
  expect(validator.check(given, description, { start: '2026-02-01 00:00:00' })).toEqual({
    value,
    valid: errors.length === 0,
    errors: errors.map(text => expect.stringContaining(text)),
  })
})

// The index of an element picks its entry in `dulType`: 'AB1' passes as '08' in the first element
// and fails as '01' in the second. The group `none` is absent from the values and must leave no
// trace in the result.
test('each element of a repeated group is checked by its own kind of document', () => {
  const docs = [
    { number: 'AB1', day: '1' },
    { number: 'AB1', day: '2' },
  ]
  const result = validator.checkAll(
    { docs },
    { 'docs[].number': { dulType: ['08', '01'] }, 'docs[].day': {}, 'none[].a': {} },
  )
  expect(result).toEqual({
    values: { docs },
    errors: { docs: [undefined, { number: [expect.any(String)] }] },
    valid: {
      docs: [
        { number: true, day: true },
        { number: false, day: true },
      ],
    },
    allIsValid: false,
  })
})

// The four texts share one validator and one description and are checked in this order. '0445'
// gives no error at first but does at the end, so the outcome depends on the earlier checks;
// separate validators would not show this.
test('a number that is too short is an error only after it has been complete once', () => {
  const byHash = new FieldValidator([FieldValidator.rulesDefault.hashValidation])
  const description = { validation: [{ bicPreValidation: true }, { bic: true, msg: 'Не БИК' }] }
  const errors = ['0445', '000000000', '044525225', '0445'].map(text => byHash.check(text, description).errors)
  expect(errors).toEqual([[], ['Не БИК'], [], ['Не БИК']])
})

const ones = (count: number) => '1'.repeat(count)
const zeros = (count: number) => '0'.repeat(count)

test.each<[Record<string, unknown>, right: readonly string[], wrong: readonly string[]]>([
  [{ required: true }, ['0'], ['']],
  [{ min: () => 5 }, ['5', '10'], ['4.99', '', 'x']],
  [{ max: 5 }, ['5', '-7'], ['5.001', '']],
  [{ minAmount: 5, maxAmount: 10 }, ['', '5', '10.00'], ['4', '10.01', 'x']],
  [{ range: [1, 3] }, ['1', '3'], ['0', '4', '']],
  [{ length: 2 }, ['ab'], ['a', '']],
  [{ pattern: /^a/g }, ['ab', 'ab'], ['ba']],
  [{ money: true }, ['0.01'], ['0', '1.001', '']],
  [{ money: false }, ['x'], []],
  [{ depositMoney: true }, ['', '1'], ['-1']],
  [{ limit: true }, ['0', '1.25'], ['1.255', 'x']],
  [{ intNumber: true }, ['-12', '0'], ['01', '1.5', '']],
  [{ account: true }, ['', ones(20)], [ones(19), zeros(20)]],
  [{ cardNumber: true }, [ones(13), ones(16), ones(19)], [ones(15)]],
  [{ inn1012: true }, [ones(10), ones(12)], [ones(11), zeros(12)]],
  [{ kbk: true }, ['', '0', ones(20)], ['00', zeros(20)]],
  [{ oktmo: true }, ['0', ones(8), ones(11)], [ones(9), zeros(8)]],
  [{ uin: true }, ['', '0', `Я${ones(19)}`, ones(25)], [ones(4), zeros(25)]],
  [{ uip: true }, ['', '0', ones(25)], [ones(20)]],
  [{ lastName: true }, ['Ёлкина-Палкина'], ['Smith', '']],
  [{ expirationCardDate: true }, ['03/27'], ['03/2_', '']],
  [{ cvv: true }, ['012'], ['12']],
])('the checks %j', (validation, right, wrong) => {
  // Each row gets a new validator, so nothing remembered from one row can affect the next.
  const byHash = new FieldValidator([FieldValidator.rulesDefault.hashValidation])
  // One comparison covers both directions: a right text that is refused is missing from the list,
  // and a wrong one that passes is extra. 'ab' appears twice for /^a/g because a global pattern
  // keeps its `lastIndex` between tests, which could make the second match fail.
  expect([...right, ...wrong].filter(text => byHash.check(text, { validation }).valid)).toEqual(right)
})
