/*
 * Prints what a customer can read about deposits: the application to open one, the details of an
 * open one and the table of an offer's conditions. The handlers look up a deposit or an offer,
 * build rows from it and pass them to print. conditionsOf is shared by the application and the
 * table, so a change there shows in both. A separate route returns one deposit as JSON.
 */
import { parseAmount } from '@/core/money'
import { serverDate } from '@/i18n/dates/format'
import type { Bank } from '../bank'
import { type Customer, fullNameOf } from '../customer'
import { type Printed, type PrintedRow, print, printedRate, printedSum } from '../documents/pdf'
import { findWallet } from '../products/balances'
import { listProducts } from '../products/products'
import type { Routes } from '../subject'
import { findOffer, type Offer } from './offers'

/**
 * Written by tableIdOf and cut off again by the attachments handler, so both must go on using the
 * same prefix.
 */
const tablePrefix = 'deposit-terms-'

/** The attachment that holds the table of an offer's conditions. */
export const tableIdOf = ({ id }: Offer) => tablePrefix + id

/**
 * Searches only the products of the given customer, so the id of another customer's deposit finds
 * nothing.
 */
const findDeposit = (bank: Bank, customer: Customer, id: string) =>
  listProducts(bank, customer, 'deposits').find(deposit => deposit.id === id)

const yesOrNo = (flag: boolean | undefined) => (flag ? 'Да' : 'Нет')

/**
 * The range of rates is printed only when printedRate gives nothing for the offer's single rate.
 */
const conditionsOf = (offer: Offer): readonly PrintedRow[] => [
  ['Вклад', offer.name.name],
  ['Валюта', offer.currency?.name],
  ['Срок', offer.term?.term ?? 'Бессрочный'],
  ['Ставка', printedRate(offer.rate) ?? `от ${printedRate(offer.depRateFrom)} до ${printedRate(offer.depRateTo)}`],
  ['Выплата процентов', offer.percentTerm?.name],
  ['Капитализация', yesOrNo(offer.capitalization)],
  ['Пополнение', yesOrNo(offer.replenishment)],
  ['Частичное снятие', yesOrNo(offer.withdrawal)],
]

/**
 * Built from the query alone (depId, amount and productId), because the deposit need not exist
 * yet. An unknown offer gives undefined.
 */
function contractOf(bank: Bank, customer: Customer, query: Readonly<Record<string, string>>): Printed | undefined {
  const { offer } = findOffer(query.depId) ?? {}
  if (!offer) return undefined
  const rows: readonly PrintedRow[] = [
    ['Вкладчик', fullNameOf(customer)],
    ['Сумма', printedSum(parseAmount(query.amount), offer.currency?.isoCode)],
    ['Проценты зачисляются на', findWallet(bank, customer, query.productId)?.number],
  ]
  return {
    title: 'Заявление на открытие вклада',
    blocks: [{ rows }, { heading: 'Условия' }, { rows: conditionsOf(offer) }],
  }
}

/**
 * Accepts undefined so that the result of findDeposit can be passed on directly.
 */
function printedDeposit(deposit: ReturnType<typeof findDeposit>): Printed | undefined {
  if (!deposit) return undefined
  const rows: readonly PrintedRow[] = [
    ['Вклад', deposit.name || deposit.systemName],
    ['Остаток', printedSum(deposit.balance, deposit.currencyIsoCode)],
    ['Ставка', printedRate(deposit.interestRate)],
    ['Дата открытия', serverDate(deposit.createDate)],
    ['Дата окончания', serverDate(deposit.closeDate)],
    ['Начисленные проценты', printedSum(deposit.chargedInterest, deposit.currencyIsoCode)],
  ]
  return { title: `Подробная информация по вкладу № ${deposit.number}`, blocks: [{ rows }] }
}

export function depositFiles(files: Routes, bank: Bank) {
  files.get('/v1/deposits/:id', context =>
    print(context, printedDeposit(findDeposit(bank, context.get('customer'), context.req.param('id')))),
  )
  files.get('/v1/tarvik/customReports/reportDep', context =>
    print(context, contractOf(bank, context.get('customer'), context.req.query())),
  )
  // Ids without the prefix, or with an unknown offer behind it, go to the next handler, so other
  // attachments can share this path.
  files.get('/v1/attachments/:id', (context, next) => {
    const id = context.req.param('id')
    // For deposit-terms-x the offer looked up is x. The empty object keeps the destructuring valid
    // when either test fails.
    const { offer } = (id.startsWith(tablePrefix) && findOffer(id.slice(tablePrefix.length))) || {}
    if (!offer) return next()
    const rows = [...conditionsOf(offer), ['Минимальная гарантированная ставка', printedRate(offer.rate)] as const]
    return print(context, { title: 'Таблица условий договора вклада', blocks: [{ rows }] })
  })
}

/** Must be added after the catalogue's paths, which would otherwise be taken for ids. */
export function oneDepositRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/deposits/:id', context => {
    const deposit = findDeposit(bank, context.get('customer'), context.req.param('id'))
    return deposit ? context.json({ result: true, ...deposit }) : context.notFound()
  })
}
