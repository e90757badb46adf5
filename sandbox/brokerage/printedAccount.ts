/*
 * Prints a brokerage account as a document with a summary and, if it holds securities, a table of
 * them. The route finds the account among the signed-in customer's own products, turns it into
 * rows and columns, and leaves the output to the shared printing code.
 */
import { multiplyAmount } from '@/core/money'
import type { Bank } from '../bank'
import { type Customer, fullNameOf } from '../customer'
import { type Printed, print, printedSum } from '../documents/pdf'
import { listProducts, type Product } from '../products/products'
import type { Routes } from '../subject'

function portfolioOf(customer: Customer, account: Product<'brokerageAccounts'>): Printed {
  const { accountStocks = [], currencyIsoCode } = account
  const rows = [
    ['Клиент', fullNameOf(customer)],
    ['Тип счета', account.brokerageAccountType?.fullName],
    ['Денежные средства', printedSum(account.currentRest, currencyIsoCode)],
    ['Ценные бумаги', printedSum(account.stockAmount, currencyIsoCode)],
    ['Общая стоимость портфеля', printedSum(account.totalAmount, currencyIsoCode)],
  ] as const
  const columns = [
    { name: 'Эмитент' },
    { name: 'Количество', width: 80, align: 'right' },
    { name: 'Стоимость', width: 110, align: 'right' },
  ] as const
  // The value is worked out from the current price, because the record's stockAmount is what one
  // piece cost when bought: 100 pieces at 312.50 give 31250.
  const lines = accountStocks.map(({ stock = {}, stockCount = 0 }) => [
    stock.issuer,
    String(stockCount),
    printedSum(multiplyAmount(stock.currentAmount, stockCount), stock.currencyIsoCode),
  ])
  // An account without securities gets no second block, so no table with bare headings appears.
  return {
    title: `Брокерский счет № ${account.number}`,
    blocks: [{ rows }, ...(lines.length > 0 ? [{ columns, lines }] : [])],
  }
}

export function printedAccounts(files: Routes, bank: Bank) {
  files.get('/v1/broker/accounts/:id', context => {
    const customer = context.get('customer')
    const account = listProducts(bank, customer, 'brokerageAccounts').find(({ id }) => id === context.req.param('id'))
    // For an unknown id, print receives undefined in place of a document.
    return print(context, account && portfolioOf(customer, account))
  })
}
