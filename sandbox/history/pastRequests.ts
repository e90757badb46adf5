/*
 * Makes up a customer's history of requests to the bank and keeps it per customer, apart from the
 * payments in the ledger. Templates for inquiries, services and an account opening are built once
 * from the demo products. Each request is then derived from its index alone, which sets its
 * template, age, number and status, so a sandbox with the same start time gets the same history.
 */
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { type Customer, fullNameOf } from '../customer'
import type { RequestFacts, SandboxDocument } from '../documents/documents'
import { perCustomer } from '../perCustomer'
import { demoProducts } from '../products/demoProducts'

/** The customer's requests from before the sandbox's start, the newest first. */
export const pastRequestsOf = perCustomer((): SandboxDocument[] => [])

interface PastRequest extends RequestFacts {
  readonly docType: DocType
  readonly model: object
}

type Product = (typeof demoProducts)[keyof typeof demoProducts]

const { salaryCard, creditCard, currentAccount, dollarAccount, deposit, credit } = demoProducts

const targetOf = ({ id, type, number }: Product) => ({ targetId: id, targetType: type, targetNumber: number })

const inquiry = (product: Product, inquiryTypeName: string): PastRequest => ({
  docType: DocType.requestInquiryType,
  title: 'Заказ справки',
  target: targetOf(product),
  rows: [['Справка', inquiryTypeName]],
  model: { inquiryProductId: product.id, inquiryAccountNumber: product.number, inquiryTypeName },
})

const service = (product: Product, serviceName: string): PastRequest => ({
  docType: DocType.bankService,
  title: serviceName,
  target: targetOf(product),
  model: { serviceName, productId: product.id, productNumber: product.number, productType: product.type },
})

const opening: PastRequest = {
  docType: DocType.accountRequestType,
  title: 'Открытие счета',
  target: { targetType: 'account', targetProductType: 'Накопительный счет' },
  model: { accountTypeName: 'Накопительный счет', currencyIsoCode: 'RUR' },
}

const usualRequests = [
  inquiry(currentAccount, 'Об остатке на счете'),
  service(salaryCard, 'Ежемесячный отчет по карте'),
  inquiry(credit, 'О задолженности по кредиту'),
  service(currentAccount, 'Уточнение реквизитов платежа'),
  inquiry(dollarAccount, 'Для посольства'),
  service(creditCard, 'Оспаривание операции'),
  inquiry(deposit, 'О начисленных процентах'),
]

const count = 130
const hour = 60 * 60 * 1000
const branchName = 'Отделение «Центральное»'
const declined = { noteFromBank: 'Не хватает сведений. Обратитесь, пожалуйста, в отделение банка.' }

function pastRequest({ startedAt }: Bank, customer: Customer, index: number): SandboxDocument {
  // Index 2 is the account opening, and the others go round the seven usual requests, so index 9
  // is the first to use the third template. What remains after docType and model, such as title,
  // target and rows, is stored as the request itself.
  const { docType, model, ...request } =
    (index === 2 ? undefined : usualRequests[index % usualRequests.length]) ?? opening
  // The steps of 67 hours shift the time of day from one request to the next. Index 0 is 5 hours
  // old, index 1 is 72 hours, and the last, 129, is 8648 hours, or about 360 days.
  const date = written(startedAt.getTime() - (5 + index * 67) * hour)
  const number = String(4000 - index)
  // Declines 2, 13, 24 and so on, twelve of the 130. The account opening at index 2 is thus
  // declined, and the bank's note goes into the model of declined requests alone.
  const isDeclined = index % 11 === 2
  return {
    id: String(700_000 - index),
    number,
    docType,
    customerId: customer.id,
    date,
    status: isDeclined ? 'declined' : index === 0 ? 'accepted' : 'processed',
    model: { ...model, customer: fullNameOf(customer), branchName, ...(isDeclined && declined) },
    request,
  }
}

/** Adds a year of requests, more than one page of the history shows. */
export function addPastRequests(bank: Bank, customer: Customer) {
  // A higher index is an older request, so pushing in this order keeps the newest first. A second
  // call for the same customer would add the same ids again.
  pastRequestsOf(bank, customer).push(
    ...Array.from({ length: count }, (_, index) => pastRequest(bank, customer, index)),
  )
}
