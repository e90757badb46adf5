/*
 * Finds what a customer can print under an id and serves it as a PDF. Both paths share one
 * handler, which takes the customer from the request's context and passes the first match to
 * `print` as a title with rows. An id that matches nothing gives undefined, and `print` turns that
 * into a 404.
 */
import type { OperationDocument } from '@/documents/operationRecords'
import type { Bank } from '../bank'
import { type Customer, fullNameOf } from '../customer'
import { findOperation } from '../history/ledger'
import { plansOf, repeatedPayment } from '../history/schedules/plans'
import type { Routes } from '../subject'
import type { SandboxDocument } from './documents'
import { type Printed, print, printedTime } from './pdf'
import { receiptRows, statuses } from './receiptRows'

export const chequeOf = (title: string, customer: Customer, operation: Partial<OperationDocument>): Printed => ({
  title,
  blocks: [{ rows: receiptRows(customer, operation) }],
})

/** The printed form of a signed document that is not an operation. */
export const printedRequest = (
  customer: Customer,
  { number, date, status, request }: Pick<SandboxDocument, 'number' | 'date' | 'request'> & { readonly status: string },
): Printed => ({
  title: `Заявление № ${number}`,
  blocks: [
    {
      rows: [
        ['Дата и время', printedTime(date)],
        ['Клиент', fullNameOf(customer)],
        ['Услуга', request?.title],
        ['Продукт', request?.target?.targetNumber],
        ...(request?.rows ?? []),
        ['Состояние', statuses[status]],
      ],
    },
  ],
})

function findPrinted(bank: Bank, customer: Customer, id: string): Printed | undefined {
  // Operations come first because a signed document's operation is booked under the document's own
  // id. Such a document gets a receipt, and only one without an operation gets as far as the
  // request form.
  const operation = findOperation(bank, customer, id)
  if (operation) return chequeOf(`Чек по операции № ${operation.docNumber ?? id}`, customer, operation)
  const plan = repeatedPayment(bank, customer, id)
  const periodInfo = plansOf(bank, customer).get(id)?.periodInfo
  // `periodInfo` is spread only when it was found, so that an undefined one doesn't overwrite what
  // the plan itself holds.
  if (plan) return chequeOf(`Регулярный платеж № ${id}`, customer, { ...plan, ...(periodInfo && { periodInfo }) })
  // The list holds the documents of all customers, so the owner has to match as well as the id.
  const document = bank.documents.list.find(one => one.id === id && one.customerId === customer.id)
  return document && printedRequest(customer, document)
}

export function printedDocuments(files: Routes, bank: Bank) {
  for (const path of ['/v1/tarvik/cheque/:id', '/v1/operations/:id'] as const) {
    files.get(path, context => print(context, findPrinted(bank, context.get('customer'), context.req.param('id'))))
  }
}
