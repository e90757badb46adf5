/*
 * Prints a certificate about one product as a PDF and attaches it to the order that asked for it.
 * The title decides the content: the embassy's gets a few rows in English, any other gets the
 * Russian rows, and one about incomes also gets a table of receipts. The file goes among the
 * customer's uploaded files under a new id, and the order's attachments point to it by that id.
 */
import { addAmounts } from '@/core/money'
import { addMonths } from '@/i18n/dates/days'
import type { Bank } from '../bank'
import { bankDayOf, bankToday, shownTime, written } from '../bankTime'
import { findCredit } from '../credits/creditFields'
import { madePays } from '../credits/schedule'
import { type Customer, fullNameOf } from '../customer'
import { type Printed, type PrintedRow, pdfOf, printedSum, printedTime } from '../documents/pdf'
import { uploadedFiles } from '../forms/files'
import { operationsOf } from '../history/ledger'
import { movementsOf } from '../history/movements'
import { findWallet, restOf } from '../products/balances'
import type { Product } from '../products/products'
import { recordOf } from '../profile/personalRecords'
import { needProduct } from './servedProduct'

/** The only certificate in English. */
export const forEmbassy = 'Для посольства'

/** What has come to a product in the last six months. */
function incomes(bank: Bank, customer: Customer, id: string, currency: string | undefined): Printed['blocks'] {
  // The first day itself counts: on 15 July the table starts with 15 January.
  const first = addMonths(bankToday(), -6)
  const lines = operationsOf(bank, customer)
    .filter(({ date }) => bankDayOf(date) >= first)
    .flatMap(operation => {
      // An operation that did not touch this product has no sum under its id, and a leading minus
      // marks money that went out. Both give an empty array, which flatMap drops.
      const sum = movementsOf(operation).get(id)
      return sum && !sum.startsWith('-') ? [[shownTime(operation.date), printedSum(sum, currency)]] : []
    })
  return [{ columns: [{ name: 'Дата (время московское)' }, { name: 'Зачислено', align: 'right' }], lines }]
}

function printed(bank: Bank, customer: Customer, productId: string, title: string): Printed {
  const { product, number } = needProduct(bank, customer, productId)
  // The type is that of a deposit with every field optional, as the product may be of another
  // kind. chargedInterest is then undefined.
  const { currencyIsoCode: currency, chargedInterest }: Partial<Product<'deposits'>> = product
  // Wallets do not include credits, so for a credit there is no wallet and rest stays undefined.
  const wallet = findWallet(bank, customer, productId)
  const rest = wallet && restOf(wallet)
  if (title === forEmbassy) {
    const rows: readonly PrintedRow[] = [
      ['Customer', recordOf(bank, customer).personalData?.nameInt ?? fullNameOf(customer)],
      ['Account', number],
      ['Issued', `${shownTime(written())}, Moscow time`],
      ['Balance', printedSum(rest, currency)],
    ]
    return { title: 'Account certificate', blocks: [{ rows }] }
  }
  const credit = findCredit(bank, customer, productId)
  // Adds up the interest part of each payment made. For anything but a credit it stays undefined.
  const paid = credit && addAmounts(...madePays(bank, customer, credit).map(({ percent }) => percent))
  const rows: readonly PrintedRow[] = [
    ['Клиент', fullNameOf(customer)],
    [credit ? 'Договор' : 'Счет или карта', number],
    ['Составлена', printedTime(written())],
    ['Остаток', printedSum(rest, currency)],
    ['Начислено процентов', printedSum(chargedInterest, currency)],
    ['Остаток долга', printedSum(credit?.mainDebtAmount, currency)],
    ['Уплачено процентов', printedSum(paid, currency)],
  ]
  // The table hangs on this word in the title. Type 604 in inquiries.ts has it, and renaming that
  // type without the word would lose the table.
  const isOfIncomes = title.includes('зачислениях')
  return {
    title: `Справка: ${title}`,
    blocks: [{ rows }, ...(isOfIncomes ? incomes(bank, customer, productId, currency) : [])],
  }
}

/** Puts the certificate into the window of its order. */
export async function issueCertificate(bank: Bank, customer: Customer, productId: string, name: string, docId: string) {
  const pdf = await pdfOf(printed(bank, customer, productId, name))
  const file = new File([pdf], `${name}.pdf`, { type: 'application/pdf' })
  const id = bank.newId()
  // The file is stored before the order names it, so an attachment seen in the details already
  // leads to its file.
  uploadedFiles(bank, customer).set(id, file)
  const attachments = [{ id, fileName: file.name, fileType: file.type, fileSize: file.size }]
  bank.documents.addFields(docId, { attachments })
}
