/*
 * Checks the table of `wuTransfer` through the registry, mostly one row per case. A base transfer
 * in dollars is overlaid with the fields of the case, and the resulting rows are flattened to
 * text, with the description as a third part.
 */
import { plugTestPorts } from '@test/ports'
import { shownText } from '@test/shownText'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { loadAllTexts } from '@/i18n/dictionary'
import { getHistoryItems } from '../registry'

beforeAll(loadAllTexts)
// The address cases need this country; code '999' finds none, and then the entire address line is
// gone.
beforeEach(() => {
  plugTestPorts()
  updateData(dataIds.COUNTRIES, { list: [{ id: '276', code: '276', nameRus: 'Германия' }] })
})

const transfer = { type: 'WU', docDate: '2026-03-14', amount: 50, fromCurrencyIsoCode: 'USD' } as const
/**
 * Empty parts are filtered out, so a row without a description has a single bar.
 */
const rowsOf = (fields: object) =>
  getHistoryItems({ data: { ...transfer, ...fields } }).map(({ name, value, description }) =>
    [name, value, description].map(shownText).filter(Boolean).join(' | '),
  )
/**
 * Alone it has no sum to show; with `currentData` the sum 7 and the date of that payment replace
 * those of the document.
 */
const schedule = { periodInfo: { periodType: 'm', startDate: '2026-03-14' } }

test.each([
  [{ toBranchName: 'Bank', toBranchBic: 'TESTDEFF' }, 'Банк получателя | Bank | SWIFT TESTDEFF'],
  [{ toBranchName: 'Банк', bic: '044' }, 'Банк получателя | Банк | БИК 044'],
  [{ bic: '044' }, 'БИК банка получателя | 044'],
  [
    { fio: 'Hans', toCountryCode: '276', toPlace: 'Ulm', toAddress: 'Weg 1' },
    'Получатель | Hans | Германия (276), Ulm, Weg 1',
  ],
  [{ fio: 'Hans', toCountryCode: '999', toPlace: 'Ulm', toAddress: 'Weg 1' }, 'Получатель | Hans'],
  [schedule, 'Сумма | По графику'],
  [{ ...schedule, currentData: { amount: 7, date: '2026-04-14' } }, 'Сумма | 7,00 $'],
  [{ ...schedule, currentData: { amount: 7, date: '2026-04-14' } }, 'Дата документа | 14.04.2026'],
  [{ toCurrencyIsoCode: 'EUR', toSum: 45 }, 'Сумма зачисления | 45,00 €'],
  [{ commission: { amount: 5 } }, 'Комиссия | 5,00 $'],
  [{ commission: {} }, 'Комиссия | Комиссия по тарифам банка'],
  [{ doc: { fio: 'Hans' } }, 'Получатель | Hans'],
])('%j shows "%s"', (fields, row) => {
  expect(rowsOf(fields)).toContain(row)
})

test('a row shows only what the document has', () => {
  // `slice(1)` skips the operation type. Equal currencies hide the credited sum, and `payer` alone
  // gives no row, since one of the client fields has to be filled first.
  expect(rowsOf({ toCurrencyIsoCode: 'USD', toSum: 50, payer: 'Анна' }).slice(1)).toEqual([
    'Дата документа | 14.03.2026',
    'Сумма | 50,00 $',
  ])
})
