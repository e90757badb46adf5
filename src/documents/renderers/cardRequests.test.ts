/*
 * Checks the values that requests about an existing card show, going through the registry, so that
 * the choice of a renderer by document type is covered too.
 */
import { shownText } from '@test/shownText'
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import { DocType } from '../documentTypes'
import type { CardServiceRequest } from '../requestRecords'
import { getHistoryItems } from './registry'

// Texts are loaded first because the cases compare finished words and sums, not text keys.
beforeAll(async () => {
  await loadAllTexts()
  await signInAtSandbox()
})

// Several cases sit on an edge. An overdraft rate of 0 gives no row, while a limit with a sum of 0
// prints '0,00 ₽' and ignores its count of 5. A reissue without a fee still says that none is
// taken. An empty restriction request shows no type but reads as forbidden.
test.each<[DocType, CardServiceRequest, readonly string[]]>([
  [
    DocType.cardBlockType,
    { startBlockDate: '2027-01-05', requestReason: 'Другая', reissueReasonText: 'В отъезде' },
    ['05.01.2027', 'Иное: В отъезде'],
  ],
  [DocType.cardChangePinType, { cardEmbossedName: 'ANNA', requestReason: 'Забыла' }, ['ANNA', 'Забыла']],
  [DocType.cardChangeAccountType, { cardEmbossedName: 'ANNA', newAccount: '408' }, ['408']],
  [
    DocType.cardReissueType,
    { cardEmbossedName: 'ANNA', reasonText: 'Сломана', anotherReason: true },
    ['Сломана', 'Комиссия не взимается'],
  ],
  [DocType.cardOverdraftType, { overdraftLimit: 500, overdraftRate: 0, cardCurrencyIsoCode: 'RUR' }, ['500,00 ₽']],
  [
    DocType.cardChangeLimitsType,
    {
      cardCurrencyIsoCode: 'RUR',
      limits: [
        { shortText: 'А', sum: 0, operationCount: 5 },
        { shortText: 'Б', operationCount: 7 },
        { shortText: 'В', reset: true },
      ],
    },
    ['0,00 ₽', '7', 'Снова действует лимит банка'],
  ],
  [
    DocType.cardChangeInformingType,
    {
      smsInfoType: 'ADD',
      phoneNumberSet: ['9005550101', '9005550102'],
      smsInfoTariff: 'BASE',
      emailAddressSet: ['anna@mail.example'],
    },
    ['Подключить информирование', '+7 (900) 555-01-01, +7 (900) 555-01-02', 'Базовый', 'anna@mail.example'],
  ],
  [
    DocType.cardRestrictionsChange,
    { restrictionType: 'INTERNET', restrictionEnabled: true },
    ['Покупки в Internet', 'Разрешить'],
  ],
  [DocType.cardRestrictionsChange, {}, ['Запретить']],
])('%s: the rows after its type', (docType, fields, values) => {
  // The first row names the type of the operation and is dropped, so the expected lists begin with
  // the card's own data.
  const rows = getHistoryItems({ data: { ...fields, docType } }).slice(1)
  expect(rows.map(({ value }) => shownText(value))).toEqual(values)
})
