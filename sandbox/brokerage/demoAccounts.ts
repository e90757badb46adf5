/*
 * Builds one demo customer's brokerage accounts, dated back from the moment the sandbox starts.
 * Cash and a list of securities are the input for the main account; its totals, gains and
 * percentages are calculated from them, so they agree with each other. The other accounts hold
 * nothing and show a foreign currency, a blocked and a closed state.
 */
import { addAmounts, divideAmount, multiplyAmount, subtractAmounts } from '@/core/money'
import type { AccountStockRecord } from '@/products/productRecords'
import { dayFrom } from '../bankTime'
import type { ProductLists } from '../products/products'

/**
 * The demo operations use this id and number too, so a change here keeps account and history
 * together.
 */
export const investments = { id: 'broker-3021', number: '30601810000000003021' }

const usual = { fullName: 'Брокерский счет физического лица', shortName: 'Брокерский счет' }
const individual = { fullName: 'Индивидуальный инвестиционный счет', shortName: 'ИИС' }

export const accountTypes = [usual, individual]

/**
 * Both prices are for one piece, and days tells how long before the start it was bought. The
 * remaining fields are passed on to the client's record as they are.
 */
const securities = [
  {
    issuer: 'ПАО «Северсвет»',
    type: 'Акция',
    count: 100,
    bought: '250.00',
    now: '312.50',
    days: 540,
    additionalInfo: 'ISIN:RU000A0TRV11;Дивиденды:раз в год',
  },
  { issuer: 'ПАО «Волгатранс»', type: 'Акция', count: 200, bought: '120.50', now: '98.75', days: 300 },
  {
    issuer: 'Объединённая лесопромышленная корпорация',
    type: 'Облигация',
    count: 25,
    bought: '985.00',
    now: '1002.40',
    days: 180,
    additionalInfo: 'ISIN:RU000A0TRV29;Купон:12,5%\nраз в полгода;Начало торгов:10:30;Без досрочного погашения',
  },
  { issuer: 'Фонд «Резерв»', type: 'Пай', count: 4, bought: '1985.00', now: '1985.00', days: 2 },
]

/**
 * The percentage is measured against the cost, which therefore must not be zero. 100 shares bought
 * at 250.00 and now worth 312.50 cost 25000 and gained 6250, which is 25 percent. Subtracting the
 * cost from the value makes a loss negative.
 */
function changeOf(cost: string, value: string) {
  const change = subtractAmounts(value, cost)
  return {
    stockAmountChange: change,
    stockAmountChangePercent: Number(divideAmount(multiplyAmount(change, 100), cost, 2)),
  }
}

/** The securities, and the totals that follow from them. */
function portfolioOf(now: Date, currentRest: string) {
  // At the buying prices the sum is 81665, at the current ones 84000, a gain of 2335.
  const total = (price: 'bought' | 'now') => addAmounts(...securities.map(one => multiplyAmount(one[price], one.count)))
  // The security's own "now" is renamed to price, because the date of the same name is still
  // needed for buyDate. Ids follow the position in the list, so a new entry belongs at the end if
  // the others are to keep theirs.
  const accountStocks = securities.map(
    ({ type, count, bought, now: price, days, ...stock }, index): AccountStockRecord => ({
      id: `stock-${index + 1}`,
      stock: { ...stock, type: { name: type }, currencyIsoCode: 'RUR', currentAmount: price },
      stockCount: count,
      stockAmount: bought,
      buyDate: dayFrom(now, -days),
      ...changeOf(multiplyAmount(bought, count), multiplyAmount(price, count)),
    }),
  )
  // Here stockAmount is the value of all securities, whereas in a single record it is the buying
  // price of one piece.
  return {
    accountStocks,
    currentRest,
    stockAmount: total('now'),
    totalAmount: addAmounts(currentRest, total('now')),
    stocksUpdateDate: dayFrom(now, -1),
    ...changeOf(total('bought'), total('now')),
  }
}

export function annasBrokerageAccounts(now: Date): Partial<ProductLists> {
  // Spread first into each account, so that the fields after it replace these defaults.
  const empty = {
    brokerageAccountType: usual,
    branch: 'Головной офис',
    currencyIsoCode: 'RUR',
    currentRest: '0.00',
    stockAmount: '0.00',
    totalAmount: '0.00',
    accountStocks: [],
    lastUpdateDate: dayFrom(now, 0),
  }
  return {
    brokerageAccounts: [
      {
        ...empty,
        ...investments,
        name: 'Инвестиции',
        status: 'OPEN',
        createDate: dayFrom(now, -610),
        ...portfolioOf(now, '12450.30'),
      },
      {
        ...empty,
        id: 'broker-3840',
        number: '30601840000000003840',
        name: 'Валютный портфель',
        status: 'OPEN',
        currencyIsoCode: 'USD',
        createDate: dayFrom(now, -90),
      },
      {
        ...empty,
        id: 'broker-3155',
        number: '30601810000000003155',
        systemName: 'ИИС',
        brokerageAccountType: individual,
        status: 'BLOCKED',
        createDate: dayFrom(now, -900),
      },
      {
        ...empty,
        id: 'broker-3007',
        number: '30601810000000003007',
        name: 'Первый портфель',
        status: 'CLOSED',
        createDate: dayFrom(now, -1500),
        closeDate: dayFrom(now, -700),
      },
    ],
  }
}
