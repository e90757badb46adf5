/*
 * Checks the renderers from outside, through the registry, by comparing the Russian text that a
 * customer would read. `rowsOf` takes raw document data, gets its rows and flattens each into a
 * "name: value" string. All texts are loaded once, while the ports and the one stored account are
 * set up anew before each test. The last tests cover the confirmation screen and the completeness
 * of the registry.
 */
import { plugTestPorts } from '@test/ports'
import { shownText } from '@test/shownText'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { loadAllTexts } from '@/i18n/dictionary'
import { buildConfirmationItems } from '../confirmationItems'
import { DocType } from '../documentTypes'
import { getTypeName } from '../operationTypes'
import type { HistoryItem } from '../rows'
import { getDataProviderConfig, getHistoryItems, historyItemRenderers } from './registry'

beforeAll(loadAllTexts)
beforeEach(() => {
  plugTestPorts()
  // The fee rows below find this account by its id: `commissionProductId: 'own'` becomes "Текущий
  // счет (RUR)".
  updateData(dataIds.ACCOUNTS, {
    list: [{ id: 'own', number: '40817810000000006605', systemName: 'Текущий счет', currencyIsoCode: 'RUR' }],
  })
})

const read = (rows: readonly HistoryItem[]) => rows.map(({ name, value }) => `${shownText(name)}: ${shownText(value)}`)
const rowsOf = (data: object) => read(getHistoryItems({ data }))

/**
 * The kind stands in `type` and the date in `date`, so this sample takes the fallback names and
 * not `docType` and `docDate`.
 */
const opening = {
  type: 'openAccountService',
  date: '2026-03-14',
  docNumber: '17',
  customer: 'Смирнова Анна Сергеевна',
  branchName: 'Отделение «Центральное»',
  accountTypeName: 'Текущий счет',
  currencyIsoCode: 'USD',
  commission: { amount: 300, commissionDetails: [{ text: 'За открытие' }] },
  commissionProductId: 'own',
  accountNumber: '40817840000000007001',
} as const

test('a request reads as labelled rows, whichever names the server gave its fields', () => {
  expect(rowsOf(opening)).toEqual([
    'Тип операции: Открытие счета',
    'Дата документа: 14.03.2026',
    'Номер документа: 17',
    'Подразделение банка: Отделение «Центральное»',
    'Клиент: Смирнова Анна Сергеевна',
    'Тип счета: Текущий счет',
    'Валюта: USD',
    'Комиссия: Комиссия банка 300 ₽',
    'Подробности о комиссии: За открытие',
    'Списание комиссии: Текущий счет (RUR)',
    'Открытый счет: 40817 840 0 000000 07001',
  ])
  // With both dates present, `docDate` wins over `date`.
  expect(rowsOf({ ...opening, docDate: '2026-04-01' })).toContain('Дата документа: 01.04.2026')
})

test('a closed account shows its fee only where there is one, and a balance of zero', () => {
  const closing = {
    docType: 'closeAccountService',
    rest: 0,
    currencyIsoCode: 'RUR',
    optionOfRest: 'TOBANK',
    commission: { amount: 0 },
    commissionProductId: 'own',
  }
  // The list is exact: a balance of 0 keeps its row, while a fee of 0 drops both the fee and the
  // account it is taken from.
  expect(rowsOf(closing)).toEqual([
    'Тип операции: Закрытие счета',
    'Остаток: 0,00 ₽',
    'Валюта счета: RUR',
    'Вариант зачисления остатка: Отдан банку',
  ])
  expect(rowsOf({ ...closing, commission: { amount: 50 } })).toContain('Списание комиссии: Текущий счет (RUR)')
})

test('a deposit takes from its product the conditions that the request lacks', () => {
  // The request's own `depReplenishment: false` must beat the product's `true`, so a false value
  // has to count as given. The minimum of 1000 and the capitalization exist only in `depoType`.
  const rows = rowsOf({
    docType: 'openDepositService',
    currencyISOCode: 'RUR',
    amount: 50_000,
    depReplenishment: false,
    depoType: { replenishment: true, minAmount: 1000, capitalization: true },
    fromAccount: '42306810000000001520',
    percentRate: '15.2',
    term: 91,
    additionalTerms: [
      { sysName: 'PARAM_02', name: 'Срок', value: 'до востребования' },
      { sysName: 'PARAM_10', name: 'Ставка при досрочном закрытии', value: '0.01' },
    ],
    additionalReqs: { name: 'Смирнова Анна Сергеевна' },
  })
  // Of the two additional terms only `PARAM_10` gets a row, with a percent sign added to its
  // value.
  expect(rows).toEqual([
    'Тип операции: Заявление на открытие вклада',
    'Клиент: Смирнова Анна Сергеевна',
    'Сумма вклада: 50 000,00 ₽',
    'Минимальная сумма: 1 000,00 ₽',
    'Срок вклада: 91 дн.',
    'Процентная ставка (в процентах годовых): 15,2%',
    'Возможность пополнения: Нет',
    'Капитализация процентов: Да',
    'Источник размещения: 42306810000000001520 (RUR)',
    'По окончании срока: Пролонгировать',
    'Ставка при досрочном закрытии: 0.01%',
  ])
})

test('a recall shows the recalled document below its own rows', () => {
  const document = { id: '5', type: 'PRIVATE', docNumber: '12', date: '2026-03-01', amount: 100 }
  const recall: object = { type: 'withdrawService', document, reason: 'Ошибка' }
  const rows = getHistoryItems({ data: recall })
  // The first heading parts the two halves, so each expectation below proves on which side its row
  // stands.
  const heading = rows.findIndex(({ value }) => value === '%HEADER%')
  expect(read(rows.slice(0, heading))).toContain('Причина: Ошибка')
  expect(read(rows.slice(heading + 1))).toContain('Номер и дата документа: № 12 от 01.03.2026')
})

test('documents without a renderer have no rows', () => {
  expect(getHistoryItems({ data: { docType: 'trustedRecipient' } })).toEqual([])
  // Every plain object inherits a `constructor`, so this kind would be found if the registry were
  // an object instead of a `Map`.
  expect(getHistoryItems({ data: { docType: 'constructor' } })).toEqual([])
  // This kind has a renderer, but one that asks for no data.
  expect(getDataProviderConfig({ docType: 'openAccountService' })).toBeUndefined()
})

test('the confirmation shows the same rows, and leaves the answer as it was', async () => {
  // Both levels are frozen, so a write to either would throw in a module. With `type` undefined,
  // the kind can come only from the first argument.
  const answer = Object.freeze({ model: Object.freeze({ ...opening, type: undefined }) })
  const items = await buildConfirmationItems('openAccountService', answer)
  expect(items.map(({ header, info }) => `${shownText(header)}: ${shownText(info)}`)).toEqual(rowsOf(opening))
  expect(items[0]?.check).toBe('openAccountService')
  expect(await buildConfirmationItems('openAccountService', {})).toEqual([])
  expect(await buildConfirmationItems(undefined, answer)).toEqual([])
})

test('every kind of document that a history can list has a name, and every kind that has details a renderer', () => {
  const types = Object.values(DocType)
  // The name given for `undefined` is the fallback, so a kind that shares it has no name of its
  // own.
  const unnamed = types.filter(type => getTypeName(type) === getTypeName(undefined))
  expect(unnamed).toEqual([])
  const withoutRows = types.filter(type => !historyItemRenderers.has(type))
  // A new kind without a renderer fails here until it gets one or joins this list, which follows
  // the order of `DocType`.
  expect(withoutRows).toEqual([DocType.FPSSubscription, DocType.trustedRecipient])
})
