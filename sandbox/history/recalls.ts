/*
 * Decides which payments can still be recalled and carries out the recall as a request to the
 * bank. One condition serves both sides: it adds the right to recall to operations on their way to
 * the client, and it refuses a recall that comes too late. An executed recall changes the
 * operation through the ledger and then announces the change to the customer's other channels.
 */
import * as v from 'valibot'
import { DocType, fpsPaymentDocTypes } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import type { Bank } from '../bank'
import { filledText } from '../body'
import { printedSum } from '../documents/pdf'
import { serveRequest } from '../documents/serveRequest'
import { announce } from '../omni/crossChannel'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { book, findOperation } from './ledger'
import type { SandboxOperation } from './operations'

/** A payment can be recalled until the bank has carried it out, but not if other systems take part in it. */
const isRecallable = ({ status, external, fpsPayment, type = '' }: OperationDocument) =>
  status === 'inprogress' && !external && !fpsPayment && !fpsPaymentDocTypes.includes(type)

/** The operation as the customer's history shows it. */
export const withRecall = <Operation extends OperationDocument>(operation: Operation): Operation =>
  isRecallable(operation) ? { ...operation, actions: { ...operation.actions, canWithdraw: true } } : operation

/**
 * The earlier recall is checked first, since a recalled operation is no longer "inprogress" and
 * would otherwise get the more general message.
 */
function faultOf(operation: SandboxOperation | undefined): string | undefined {
  if (operation?.withdrawId) return 'Документ уже отозван'
  return operation && isRecallable(operation) ? undefined : 'Этот документ отозвать уже нельзя'
}

const recall = v.object({
  docId: v.string(),
  reason: v.pipe(filledText('Укажите причину отзыва'), v.maxLength(2000, 'Причина указана слишком длинно')),
})

export function recallRoutes(routes: Routes, bank: Bank) {
  serveRequest(routes, bank, {
    path: '/v1/withdraws',
    docType: DocType.withdrawType,
    title: 'Отзыв документа',
    body: recall,
    request({ docId, reason }, customer) {
      const document = findOperation(bank, customer, docId) ?? refuse('Такого документа нет')
      return {
        model: { reason, document },
        target: { targetId: document.fromId, targetType: document.fromType, targetNumber: document.fromNumber },
        rows: [
          ['Номер документа', document.docNumber],
          ['Сумма', printedSum(document.amount, document.fromCurrencyIsoCode)],
          ['Причина', reason],
        ],
        // Looks the operation up anew instead of using the document above, which still has the
        // status from when the request was made.
        refusal: () => faultOf(findOperation(bank, customer, docId)),
        execute({ id }) {
          // The operation was "inprogress" and had moved no money, so "recalled" leaves the
          // balances alone. The id of the request is stored as withdrawId, by which a second
          // recall is recognised.
          book(bank, customer, { id: docId, status: 'recalled', withdrawId: id, actions: {} })
          announce(bank, customer.id, ['useractions'])
        },
      }
    },
  })
}
