import type { OperationDocument } from '@/documents/operationRecords'
import type { Bank } from '../bank'
import { type Customer, fullNameOf } from '../customer'
import { findOperation } from '../history/ledger'
import { repeatedPayment } from '../history/schedules/plans'
import type { Routes } from '../subject'
import type { SandboxDocument } from './documents'
import { type Printed, print, printedSum, printedTime } from './pdf'

const statuses: Readonly<Record<string, string>> = {
  accepted: 'Принято',
  inprogress: 'В обработке',
  planned: 'Запланировано',
  processed: 'Исполнено',
  processed_hold: 'Исполнено, сумма заблокирована',
  declined: 'Отклонено',
  declinedByClient: 'Отказ клиента',
  wait_for_confirm_contract: 'Ожидает подписи договора',
  recalled: 'Отозвано',
  returned: 'Возвращено',
}

export function chequeOf(title: string, customer: Customer, operation: Partial<OperationDocument>): Printed {
  const { amount, toSum, amountProduct, commission, fromCurrencyIsoCode: currency, status = '' } = operation
  const party = operation.merchantName ?? operation.receiverName ?? operation.payerOrReceiver
  const rows = [
    ['Дата и время', printedTime(operation.date)],
    ['Клиент', fullNameOf(customer)],
    ['Откуда', operation.fromNumber],
    [operation.toId && !operation.fromId ? 'Отправитель' : 'Получатель', party],
    ['Куда', operation.toNumber ?? operation.toAccount ?? operation.phoneNumber],
    ['ИНН получателя', operation.toInn],
    ['Банк получателя', operation.toBranchName],
    ['БИК', operation.toBranchBic],
    ...(operation.filledFields ?? []).map(({ name, valueLabel }) => [name, valueLabel] as const),
    ['Сумма', printedSum(amount, currency)],
    ['Списано', printedSum(amountProduct, operation.fromCurrencyIsoCodeProduct)],
    ['Зачислено', printedSum(toSum, operation.toCurrencyIsoCode)],
    ['Комиссия', printedSum(operation.commissionAmount, commission?.currencyIsoCode ?? currency)],
    ['Назначение', operation.description],
    ['Состояние', statuses[status] ?? status],
    ['Сообщение банка', operation.noteFromBank],
  ] as const
  return { title, blocks: [{ rows }] }
}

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
  const operation = findOperation(bank, customer, id)
  if (operation) return chequeOf(`Чек по операции № ${operation.docNumber ?? id}`, customer, operation)
  const plan = repeatedPayment(bank, customer, id)
  if (plan) return chequeOf(`Периодический платёж № ${id}`, customer, plan)
  const document = bank.documents.list.find(one => one.id === id && one.customerId === customer.id)
  return document && printedRequest(customer, document)
}

export function printedDocuments(files: Routes, bank: Bank) {
  for (const path of ['/v1/tarvik/cheque/:id', '/v1/operations/:id'] as const) {
    files.get(path, context => print(context, findPrinted(bank, context.get('customer'), context.req.param('id'))))
  }
}
