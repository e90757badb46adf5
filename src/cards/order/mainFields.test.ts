/*
 * Checks how card choices narrow step by step, and which accounts a new card can be attached to,
 * on a small set of sample terms. The local `settle` builds a catalogue, passes it to
 * `getMainFieldsItems` with the given values, and adds the ids still open for choice. Only the
 * last test goes through the store.
 */
import { expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { type Catalogue, fieldsOrderOf, getMainFieldsItems, type MainValues } from './mainFields'
import { orderKind } from './orderKinds'
import type { OrderTerms } from './orderRecords'
import { cardAccountsSelector } from './orderSelectors'

const rur = { id: '810', isoCode: 'RUR' }
const usd = { id: '840', isoCode: 'USD' }
/**
 * `virtual` defaults to false rather than being left out, because the candidates are filtered with
 * a strict comparison. The type of 'unflagged' has no flag, so it matches neither a virtual nor an
 * ordinary order.
 */
const type = (id: string, paymentSystemId: string, virtual = false) => ({ id, name: id, paymentSystemId, virtual })

/**
 * These defaults leave one choice per field, so a card is complete without input. `more` is spread
 * last and replaces whole lists.
 */
const terms = (id: string, more: Partial<OrderTerms>): OrderTerms => ({
  id,
  cardProduct: { id, name: id },
  currencies: [rur],
  cardTypes: [type('classic', 'visa')],
  debetProducts: [{ id: 'usual' }],
  ...more,
})

const cardTerms = [
  terms('plain', {}),
  terms('travel', {
    cardProduct: { id: 'travel', name: 'travel', priority: 5 },
    currencies: [rur, usd],
    cardTypes: [type('classic', 'visa'), type('standard', 'mc')],
    debetProducts: [
      { id: 'miles', name: 'Мили' },
      { id: 'cashback', name: 'Кешбэк' },
    ],
  }),
  terms('digital', { cardTypes: [type('online', 'visa', true)] }),
  terms('unflagged', { cardTypes: [{ id: 'old', name: 'old' }] }),
  terms('credit', {
    debetProducts: [],
    creditProducts: [
      { id: 'inRoubles', terms: [{ currency: rur }] },
      { id: 'inDollars', terms: [{ currency: usd }] },
    ],
  }),
]

function settle(given: MainValues, { cardKindId = 'DEBET', ...more }: Partial<Catalogue> = {}) {
  // The program field isn't listed here; `fieldsOrderOf` appends it, and turns
  // `cardCurrencyIsoCode` into `cardCurrencyId`.
  const fieldsOrder = fieldsOrderOf(cardKindId, [
    'cardProductId',
    'paymentSystemTypeId',
    'cardTypeId',
    'cardCurrencyIsoCode',
  ])
  const cardVendors = [{ id: 'visa' }, { id: 'mc' }]
  const main = getMainFieldsItems({ cardKindId, cardTerms, cardVendors, fieldsOrder, ...more }, given)
  // The loop stops at the first field without a value, so the last entry of `fields` holds the
  // open question.
  return { ...main, next: main.card ? undefined : main.fields.at(-1)?.items.map(({ id }) => id) }
}

const travel = { cardProductId: 'travel', paymentSystemTypeId: 'mc' }

// Columns: title, given values, catalogue changes, chosen ids joined in field order, ids offered
// next. In the row with two programs, 'mc' leaves only 'standard', 840 is accepted, and the
// programs without priority are sorted by name, so 'cashback' precedes 'miles'.
test.each<[string, MainValues, Partial<Catalogue>, string, string[] | undefined]>([
  ['only debit products, by priority', {}, {}, '', ['travel', 'plain']],
  ['single choices are taken', { cardProductId: 'plain' }, {}, 'plain visa classic 810 usual', undefined],
  ['two systems are asked', { cardProductId: 'travel', cardCurrencyId: '840' }, {}, 'travel', ['visa', 'mc']],
  ['two programs are asked', { ...travel, cardCurrencyId: '840' }, {}, 'travel mc standard 840', ['cashback', 'miles']],
  ['what follows a withdrawn value goes', { ...travel, cardProductId: 'gone' }, {}, '', ['travel', 'plain']],
  ['a virtual card', {}, { cardKindId: 'VIRTUAL' }, 'digital visa online 810 usual', undefined],
  ['currencies of credit programs', {}, { cardKindId: 'CREDIT' }, 'credit visa classic', ['810', '840']],
  [
    'the program of that currency',
    { cardCurrencyId: '840' },
    { cardKindId: 'CREDIT' },
    'credit visa classic 840 inDollars',
    undefined,
  ],
  ["the parent's currency", travel, { parentCurrency: 'USD' }, 'travel mc standard 840', ['cashback', 'miles']],
])('%s', (_, given, catalogue, values, next) => {
  const main = settle(given, catalogue)
  expect(Object.values(main.values).join(' ')).toBe(values)
  expect(main.next).toEqual(next)
})

test('a debit type is preferred to one with an overdraft, and missing terms are reported', () => {
  // Priority 1 puts the overdraft type first, so the debit type can win only through the rule in
  // `defaultType`.
  const cardTypes = [{ ...type('С овердрафтом', 'visa'), priority: 1 }, type('Дебетовая', 'visa')]
  expect(settle({}, { cardTerms: [terms('one', { cardTypes })] }).values.cardTypeId).toBe('Дебетовая')
  // The default terms have no credit programs, so a credit order drops them and no candidate is
  // left.
  expect(settle({}, { cardKindId: 'CREDIT', cardTerms: [terms('one', {})] }).emptyCardTerms).toBe(true)
})

test('a card can be attached to an open account in its currency, of a kind that takes cards', () => {
  const account = { currencyIsoCode: 'RUR', status: 'OPEN', accountType: { allowAttachCard: true } }
  // The other three accounts each differ from the fitting one in a single property, so each tests
  // one condition.
  const list = [
    { ...account, id: 'fits' },
    { ...account, id: 'dollars', currencyIsoCode: 'USD' },
    { ...account, id: 'closed', status: 'CLOSED' },
    { ...account, id: 'savings', accountType: {} },
  ]
  updateData(dataIds.ACCOUNTS, { list })
  expect(cardAccountsSelector(getState(), orderKind('DEBET'), 'RUR').map(({ id }) => id)).toEqual(['fits'])
})
