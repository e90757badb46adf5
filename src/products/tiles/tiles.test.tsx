/*
 * Renders product rows with the real store and the real Russian texts, and compares what a
 * customer would read or see. Most cases go through `rowOf`, which draws one `ProductTile` and
 * returns its list item; the picker texts are checked without rendering. Since the store is shared
 * by the whole file, a test that writes to it affects what later rows read.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { entityTypes } from '@/core/data/entityTypes'
import { updateData } from '@/core/data/fetchData'
import { appStore, getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { dayjs } from '@/i18n/dates/dayjs'
import { addDays, todayDay } from '@/i18n/dates/days'
import { loadAllTexts } from '@/i18n/dictionary'
import type { CardRecord } from '../productRecords'
import { ProductTile, type ProductTileProps, type TileItem } from './ProductTile'
import { pickerProductTexts } from './pickerProductTexts'

// The expected strings are the Russian texts themselves, so the dictionary has to be there before
// the first row is drawn.
beforeAll(loadAllTexts)

const inDays = (days: number) => dayjs().add(days, 'day')

/**
 * `getByRole` throws if it finds two rows, so a test that draws several has to call `cleanup`
 * between them.
 */
function rowOf(item: TileItem, more: Partial<ProductTileProps> = {}) {
  render(
    <Provider store={appStore}>
      <ProductTile item={item} {...more} />
    </Provider>,
  )
  return screen.getByRole('listitem')
}
/**
 * Non-breaking spaces become plain ones, so that the expected strings can be typed normally.
 */
const textOf = (...row: Parameters<typeof rowOf>) => rowOf(...row).textContent?.replaceAll('\u00a0', ' ')

/**
 * Its name equals its system name, so it counts as not named by the customer: rows title it "МИР"
 * and pickers say "Счет карты". Cases that need a customer's own name override `name`.
 */
const card: CardRecord = {
  entityType: entityTypes.CARD,
  id: '1',
  name: 'Зарплатная',
  systemName: 'Зарплатная',
  number: '2200000000004417',
  currencyIsoCode: 'RUR',
  cardType: { paymentSystemTypeName: 'МИР' },
  isDebet: true,
  balance: '52310.00',
}

// Each text is the whole row run together: title, balance, second line, detail. The first one
// splits into "МИР", "52 310 ₽", "•• 4417" and "Кешбэк 412,50 ₽". The two credits named
// "Автокредит" also pin down the balance: the main debt counts even when it is zero, and `amount`
// is used only without it.
test.each<[string, TileItem]>([
  ['МИР52 310 ₽•• 4417Кешбэк 412,50 ₽', { ...card, currentCashback: '412.50', currentDebtAmount: '7' }],
  [
    'МИР52 310 ₽•• 4417Задолженность – 7 ₽',
    { ...card, isDebet: false, currentCashback: '412.50', currentDebtAmount: '7' },
  ],
  ['ЧужаяМИР •• 4417', { ...card, name: 'Чужая', isForeignBank: true }],
  [
    'Ремонт74 300 ₽Ставка 21,5%Просрочен6 046,10 ₽',
    {
      entityType: entityTypes.CREDIT,
      id: '3',
      name: 'Ремонт',
      status: 'OVERDUE',
      currencyIsoCode: 'RUR',
      mainDebtAmount: 74300,
      interestRate: 21.5,
      followPayDate: '2027-01-18',
      followPayAmount: 6047.7,
      overdueSum: 6046.1,
    },
  ],
  [
    'Копилка300 000 ₽Ставка 15,2% до 03.2027Счет •• 1520',
    {
      entityType: entityTypes.DEPOSIT,
      id: '2',
      name: 'Копилка',
      number: '42306810000000001520',
      currencyIsoCode: 'RUR',
      balance: 300000,
      interestRate: 15.2,
      closeDate: '2027-03-14',
    },
  ],
  [
    'Автокредит700,10 ₽Ставка 9%до 05.0212 000 ₽',
    {
      entityType: entityTypes.CREDIT,
      id: '3',
      systemName: 'Автокредит',
      currencyIsoCode: 'RUR',
      amount: '700.10',
      interestRate: 9,
      followPayDate: '2027-02-05',
      followPayAmount: '12000',
    },
  ],
  [
    'АвтокредитПогашен0 ₽',
    {
      entityType: entityTypes.CREDIT,
      id: '4',
      systemName: 'Автокредит',
      currencyIsoCode: 'RUR',
      status: 'PAID',
      mainDebtAmount: '0.00',
      amount: '60000',
    },
  ],
])('a row reads %s', (text, item) => {
  expect(textOf(item)).toBe(text)
})

test('a card shows that it is blocked or expires soon, and which services it is linked to', () => {
  // Finds only icons that have a title, as those get the role and the label. The `query` form
  // returns an empty list where `get` would throw.
  const pictures = () => screen.queryAllByRole('img').map(picture => picture.getAttribute('aria-label'))
  // Counted from today, so the cases keep their meaning on whatever day the tests run.
  const expiringIn = (days: number) => ({ ...card, expirationDate: inDays(days).format('DD.MM.YYYY 00:00:00') })
  rowOf({ ...card, status: 'BLOCKED' })
  expect(pictures()).toEqual(['Блокирована'])
  cleanup()
  rowOf(expiringIn(-1))
  expect(pictures()).toEqual(['Истек срок действия карты'])
  cleanup()
  rowOf(expiringIn(0))
  expect(pictures()).toEqual(['Заканчивается срок действия карты'])
  cleanup()
  // Icons without a title can't be found by role, so they are counted. This row is the baseline,
  // far enough from its end to have no expiry icon.
  const plain = rowOf(expiringIn(40)).querySelectorAll('svg').length
  expect(pictures()).toEqual([])
  cleanup()
  const linked = { ...expiringIn(40), phone: '+7', mobilePaySystem: 'ApplePay', linkFpsTarvik: true }
  // Three more drawings: the phone, the wallet and the sign for `linkFpsTarvik`.
  expect(rowOf(linked).querySelectorAll('svg')).toHaveLength(plain + 3)
})

test('a brokerage account shows its last operation, unless that is a periodic one', () => {
  const account = { entityType: entityTypes.BROKERAGEACCOUNT, id: '4', name: 'Инвестиции', totalAmount: 5 } as const
  const sent = { fromId: '4', amount: 100, fromCurrencyIsoCode: 'RUR', date: '2026-12-24' } as const
  // The empty `operations` object is enough to switch the last operation on.
  const show = (...data: readonly Partial<OperationDocument>[]) =>
    textOf(account, { operations: {}, brokerageOperations: { data } })
  // The first record goes to account "5", so it is passed over and the transfer from account "4"
  // is shown. The total keeps its zero coins, unlike the amount of the operation.
  expect(show({ toId: '5', amountTo: 1 }, sent)).toBe('Инвестиции5,00 - 100 ₽ — 24.12.2026')
  cleanup()
  // The ordinary transfer behind the periodic one must not take its place, so the text ends after
  // the total.
  expect(show({ ...sent, doPeriodically: true }, sent)).toBe('Инвестиции5,00 ')
})

test('an insurance contract can be prolonged before its end', () => {
  // Ends the given number of days after today.
  const contract = (days: number) => ({
    entityType: entityTypes.INSURANCE_CONTRACT,
    id: '5',
    name: 'Страхование квартиры и ремонта',
    contractEndDate: addDays(todayDay(), days),
  })
  const open = vi.fn()
  const text = textOf(contract(5), { daysToProlongation: 30, onClick: open })
  expect(text).toContain('Страхование квартиры и ре...')
  expect(text).toContain('истекает через 5 дней')
  screen.getByText('Пролонгировать онлайн').click()
  // The button lies outside the row's own button, so a click moves to the insurance page without
  // calling the row's `onClick`.
  expect(getState().routing.location.pathname).toBe('/insurance')
  expect(open).not.toHaveBeenCalled()
  cleanup()
  // The two sides of the range: 31 days is beyond the limit of 30, and at 0 the contract has
  // already ended. The pattern is tied to the end of the text, so it also proves that no button
  // follows.
  for (const [days, end] of [
    [31, 'истекает через 31 день'],
    [0, 'срок действия истек'],
  ] as const) {
    expect(textOf(contract(days), { daysToProlongation: 30 })).toMatch(new RegExp(`${end}$`))
    cleanup()
  }
})

test('pickers show the customer’s own name of a card', () => {
  // Neither function uses `this`, so they can be taken out of the object.
  const { getProductTitle, getProductDescription } = pickerProductTexts
  expect(getProductTitle(card)).toBe('Счет карты ••\u00a04417')
  // The space before the omitted number stays.
  expect(getProductTitle({ ...card, name: 'Моя' }, true)).toBe('Моя ')
  expect(getProductDescription({ ...card, paymentRequisites: { account: '40817810000000004417' } })).toBe(
    '40817 810 0 000000 04417',
  )
  // Without payment requisites the description is empty and doesn't fall back to the card's
  // number.
  expect(getProductDescription(card)).toBe('')
})

// The row gets the same record both times and only the stored list differs, so a change in the
// number of drawings must come from the store. The second update also empties the list again.
test('the picture is chosen by the stored record', () => {
  updateData(dataIds.CARDS, { list: [{ ...card, isForeignBank: true }] })
  const stored = rowOf(card).querySelectorAll('svg').length
  cleanup()
  updateData(dataIds.CARDS, { list: [] })
  expect(rowOf(card).querySelectorAll('svg').length).toBeLessThan(stored)
})
