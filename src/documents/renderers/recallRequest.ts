/*
 * Builds the rows of a request to recall a document: first the request's own rows, then a heading,
 * then the rows of the recalled document. Builders wrapped in `recalled` get the nested
 * `document`, the others get the request itself, so the same `historyFields` serve both halves
 * under different labels.
 */
import { date } from '@/i18n/dates/format'
import { localize } from '@/i18n/localize'
import type { DocumentFields } from '../documentRecords'
import { historyFields } from '../fields/historyFields'
import type { OperationDocument } from '../operationRecords'
import { getOperationType } from '../operationTypes'
import { documentRenderer, type RowBuilder } from './documentRenderer'

/** The request to recall a document that the bank has not carried out yet. */
interface RecallRequest extends DocumentFields {
  readonly reason?: string
  /** The recalled document. */
  readonly document?: OperationDocument
}

const { amount, client, custom, docDate, noteFromBank, operationType, product, state } = historyFields

/**
 * Lets a builder written for an operation work on the request that holds it. Without a nested
 * document the builder isn't called, so it may read the fields of its argument freely.
 */
const recalled =
  (rowOf: RowBuilder<OperationDocument>): RowBuilder<RecallRequest> =>
  ({ document }) =>
    document && rowOf(document)

export const withdrawRequestRenderer = documentRenderer<RecallRequest>({
  // The rows are a function here because the `state` row needs `configs` as well as the request.
  rows: ({ configs }) => [
    request => operationType(request, { value: localize('withdraw/withdrawStatement') }),
    request => state(request, configs),
    docDate,
    ({ docNumber }) => custom(docNumber, 'withdraw/statementNumber'),
    client,
    ({ reason }) => custom(reason, 'withdraw/reason'),
    noteFromBank,
    () => ({ name: localize('withdraw/documentName'), value: '%HEADER%', check: true }),
    recalled(document => custom(getOperationType(document), 'withdraw/documentKind')),
    recalled(
      ({ docNumber, docDate: day, date: otherDay }) =>
        Boolean(docNumber) &&
        custom(localize('withdraw/numberAndDateString', docNumber, date(day || otherDay)), 'withdraw/numberAndDate'),
    ),
    recalled(({ name, fromClient }) => client({ name: name || fromClient }, { name: 'withdraw/payer' })),
    recalled(({ fromId: id, fromNumber: number, fromType: type, fromCurrencyIsoCode: iso }) =>
      product({ id, number, type, iso }, { name: 'withdraw/payerAccount' }),
    ),
    recalled(({ receiverName, toName }) => custom(receiverName || toName, 'withdraw/receiver')),
    recalled(({ amountFrom, amount: sum, fromCurrencyIsoCode: iso }) =>
      amount({ amount: amountFrom ?? sum, iso }, { name: 'withdraw/amount' }),
    ),
  ],
})
