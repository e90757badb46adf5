/*
 * Runs the row builders on small hand-made documents and compares the label, value, description,
 * icon or link with the text the customer reads. Ports and dictionary texts are set up once before
 * the first test, because labels and formatted values need them. A builder returns a row even when
 * there is nothing to show, so tests of hidden rows pass the result through `checkItems` and
 * expect it to be dropped. The last tests cover finding rows by role and the discount texts.
 */
import { plugTestPorts } from '@test/ports'
import { shownText } from '@test/shownText'
import { beforeAll, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { loadAllTexts } from '@/i18n/dictionary'
import { checkItems } from '@/ui/details/infoRows'
import { findByIdOrExtId, findItemByTag } from '../lookups'
import { type HistoryItem, HistoryItemId } from '../rows'
import { DynamicFieldsFormatter } from './DynamicFieldsFormatter'
import { discountText } from './discountText'
import { historyFields } from './historyFields'
import { filledFieldItems } from './listRows'

// The tables of `test.each` are built before this hook runs, so they may hold plain data but no
// localized text.
beforeAll(async () => {
  plugTestPorts()
  await loadAllTexts()
})

/**
 * Taken off the object, so these builders are called without it as `this` and must not rely on it.
 */
const { attachments, client, clientDocument, commission, objectList, payForOther, product } = historyFields
/**
 * Flattens rows to "label: value" and ignores `check`, so a hidden row would be listed too. That
 * is why some tests use `checkItems` instead.
 */
const read = (rows: readonly HistoryItem[]) => rows.map(({ name, value }) => `${shownText(name)}: ${shownText(value)}`)

// The address is cut off only when the text also ends with "//": "ООО//Лён" has no closing pair
// and stays whole. With `isFps` the name comes from `payerName`, even though `payer` is filled.
test.each([
  [{ name: 'Анна', payer: 'ООО «Лён»//Москва, Лесная, 5//' }, {}, 'ООО «Лён»'],
  [{ name: 'Анна', payer: 'ООО//Лён' }, {}, 'ООО//Лён'],
  [{ name: 'Анна', payer: 'ООО', payerName: 'Пётр//Тула//' }, { isFps: true }, 'Пётр'],
  [{ name: 'Анна' }, {}, 'Анна'],
  [{}, {}, undefined],
])('the payer of %j is shown by name only', (document, options, name) => {
  // The name is both the value and the check, so a document without any name gives a row that
  // stays hidden.
  expect(client(document, options)).toMatchObject({ value: name, check: name })
})

test('another payer has a KPP only if it is a company', () => {
  // The KPP is filled in both calls, so only the length of the INN, 10 digits or 12, can decide
  // whether its line appears.
  const linesOf = (payerInn: string) =>
    shownText(payForOther({ payForOther: true, payer: 'Пётр', payerInn, payerKpp: '770101001' }).description)
  expect(linesOf('7701234567')).toContain('КПП')
  expect(linesOf('770123456789')).not.toContain('КПП')
})

test('an identity document is shown only if it is complete', () => {
  const passport = {
    personalIdDocType: 'Паспорт РФ',
    passportSeries: '4510',
    passportNumber: '123456',
    passportDate: '2015-03-14',
    passportPlace: 'ОВД Тверской',
    issueUnit: '770001',
  }
  // The type of the document is the row's value; the series, number, date, place and unit code are
  // joined in the description.
  const row = clientDocument(passport)
  expect(shownText(row.description)).toBe('№ 4510 123456 выдан 14.03.2015 ОВД Тверской, код подразделения 770-001')
  // Without the date one of the four required parts is missing, so the second row is dropped and
  // only the complete one is left.
  expect(checkItems([row, clientDocument({ ...passport, passportDate: undefined })])).toEqual([row])
})

test('the row of the fee can also say that there is none', () => {
  // With no fee and no `forceDisplay` the text is empty, and an empty text hides the row.
  expect(checkItems([commission({})])).toEqual([])
  expect(read([commission({}, { forceDisplay: true })])).toEqual(['Комиссия: Комиссия не взимается'])
  expect(read([commission({}, { value: 'По тарифам' })])).toEqual(['Комиссия: По тарифам'])
  // A periodic change hides the row even against `forceDisplay`, and a declined operation hides it
  // even though a fee of 1.11 is given.
  expect(checkItems([commission({ isPeriodicChange: true }, { forceDisplay: true })])).toEqual([])
  expect(checkItems([commission({ status: 'declined', commission: { amount: '1.11' } })])).toEqual([])
})

test('another person’s product is named by its number', () => {
  // There is no `id`, so the number itself is shown, grouped as a card number, with the currency
  // code in brackets exactly as given.
  expect(product({ number: '2200123412344417', type: 'card', iso: 'RUR' }).value).toBe('2200 1234 1234 4417 (RUR)')
  expect(checkItems([product({})])).toEqual([])
})

test('a bank is shown with its logo, and a card with the picture of its kind', () => {
  // Logos and card pictures are looked up in the shared data, so both lists must be stored before
  // the rows are built.
  updateData(dataIds.BANKS, { list: [{ bic: '044525000', name: 'Банк', bankInfo: { imgUrl: 'bank.png' } }] })
  updateData(dataIds.CARDS, {
    list: [{ id: '1', number: '220012******0001', cardType: { cardTypeImgUrl: 'mir.png' } }],
  })
  expect(historyFields.branch({ name: 'Банк', bic: '044525000' }).icon).toBe('bank.png')
  // The number ends in 4417 and the stored card in 0001, so the picture can only be matched
  // through the `bin` 220012.
  expect(product({ number: '**** 4417', bin: '220012', type: 'card' }).icon).toBe('mir.png')
})

test('files are listed under a heading, and those that a browser can show have a second link', () => {
  const files = [
    { id: '1', fileName: 'Договор.pdf', fileType: 'APPLICATION/PDF', fileSize: 2048 },
    { id: '2', fileName: 'Таблица.xlsx', fileType: 'application/vnd.ms-excel' },
  ]
  const [heading, ...rows] = attachments(files, { withView: true })
  expect(heading?.value).toBe('%HEADER%')
  // A row's link may be one link or an array; wrapping and flattening lets both be counted. The
  // PDF gets two links although its type is in capitals, the spreadsheet gets one.
  expect(rows.map(({ link }) => [link].flat().length)).toEqual([2, 1])
  expect(rows[0]?.link).toMatchObject([
    { href: expect.stringMatching(/attachments\/1\?.*&action=download$/) },
    { href: expect.not.stringContaining('action') },
  ])
  expect(attachments([])).toEqual([])
})

test('limits show their sum, even if it is zero', () => {
  const list = [
    { shortText: 'Снятие', sum: 0, operationCount: 5 },
    { shortText: 'Покупки', operationCount: 5 },
  ]
  // `as const` keeps the field names as literal types, which `objectList` needs to accept them as
  // keys of an entry.
  const spec = { list, nameKey: 'shortText', valueKey: 'sum', defaultCurrency: 'RUR', isMoneyByValueKey: true } as const
  // A sum of 0 is still a sum, so its `operationCount` is ignored. The second entry has no `sum`
  // at all and shows its count, 5, without a currency.
  expect(read(objectList({ ...spec, noMoneyValueKey: 'operationCount' }))).toEqual(['Снятие: 0,00 ₽', 'Покупки: 5'])
})

test('a payment shows the fields that the customer has filled in', () => {
  // The date is formatted from `value`, not from the label "март". The text with a tab is split
  // into two lines, and "Код" has no `valueLabel`, so it is left out.
  const filledFields = [
    { name: 'Период', type: 'date', value: '2026-03-01', valueLabel: 'март' },
    { name: 'Показания', valueLabel: 'день 10\tночь 20' },
    { name: 'Код', value: '17' },
  ]
  expect(read(filledFieldItems({ filledFields }))).toEqual(['Период: 01.03.2026', 'Показания: день 10 ночь 20'])
})

test('requisites are sorted into the server’s sections, without empty ones', () => {
  // "Работа" comes second in the data but has order 1, so it precedes "Сумма" with order 2, and
  // its dependent group follows it directly. The value `false` counts as filled and reads "Нет",
  // whereas an empty string or an empty group gives no rows.
  const groups = [
    { id: '1', name: 'Пустая', order: 0, requisites: [{ id: '2', name: 'Пусто', value: '' }] },
    {
      id: '3',
      name: 'Доход',
      order: 1,
      extId: 'income',
      requisites: [
        { id: '4', name: 'Сумма', type: 'money', value: 1234.5, order: 2 },
        {
          id: '5',
          name: 'Работа',
          type: 'boolean',
          value: false,
          order: 1,
          dependencyReqGroups: [
            { reqGroup: { id: '6', name: 'Место', requisites: [{ id: '7', name: 'Город', value: 'Тула' }] } },
            { reqGroup: { id: '8', name: 'Ничего', requisites: [] } },
          ],
        },
      ],
    },
  ]
  const rows = new DynamicFieldsFormatter({}, { currencyIso: 'RUR' }).apiDynamicFieldGroups(groups)
  expect(read(rows)).toEqual([
    'Доход: %HEADER%',
    'Работа: Нет',
    'Место: %SUBHEADER%',
    'Город: Тула',
    'Сумма: 1 234,50 ₽',
  ])
  expect(rows[0]?.extId).toBe('income')
})

test('rows are found by their role and are not changed', () => {
  // The row is frozen, so a lookup that wrote to it would throw. The found row is therefore a copy
  // with `check` set to true.
  const rows = [Object.freeze({ name: 'Телефон', check: false, tags: [HistoryItemId.PHONE_NUMBER] })]
  expect(findItemByTag(rows, HistoryItemId.PHONE_NUMBER)).toMatchObject({ name: 'Телефон', check: true })
  // A missing role gives a hidden row with the role as its id, so callers need no test for
  // undefined; passing true as the third argument asks for undefined instead.
  expect(findItemByTag(rows, HistoryItemId.TARGET)).toEqual({ id: 'TARGET', check: false })
  expect(findItemByTag(rows, HistoryItemId.TARGET, true)).toBeUndefined()
  expect(findByIdOrExtId('17', [{ id: '1', extId: '17' }])?.id).toBe('1')
})

test('each kind of discount has its own text', () => {
  expect(shownText(discountText('percent', 50, '2026-03-14'))).toBe(
    'Сумма указана с учётом скидки 50%. Скидка предоставляется при оплате до 14.03.2026.',
  )
  expect(shownText(discountText('multiplier', 0.7, '2026-03-14'))).toContain('понижающего коэффициента 0.7.')
  expect(discountText('FIXED', 500, undefined)).toBeUndefined()
})
