/*
 * Renders operation summaries from a table of partial records, followed by one refund link. Each
 * table entry supplies both the example's caption and its data, so adding a case needs only
 * another entry. The records leave out fields freely, which shows how the summary copes with
 * sparse data.
 */
import type { OperationDocument } from '@/documents/operationRecords'
import { OperationLink } from '@/history/window/OperationLink'
import { OperationSummary } from '@/history/window/OperationSummary'
import { type CatalogueEntry, Example, Examples } from '../Example'

const moment = '2026-12-26T14:05:00'
/**
 * Used twice: inside the declined payment's refunds and directly in the OperationLink example. Its
 * 1000 is less than that payment's 1650, so the sample is a partial refund.
 */
const refund = { docId: '2', date: '2026-12-28', amount: 1000, currencyIsoCode: 'RUR' } as const

/**
 * Keys double as captions and React keys, so each must be unique. The purchase abroad carries two
 * amounts: 84 USD for the operation and 7762 RUR for the product, about 92.4 per dollar.
 */
const operations: Readonly<Record<string, Partial<OperationDocument>>> = {
  'a purchase abroad': {
    type: 'EXTERNAL',
    merchantName: 'Hotel Aurora',
    operationIcon: 'travel',
    date: moment,
    amount: 84,
    fromCurrencyIsoCode: 'USD',
    amountProduct: 7_762,
    fromCurrencyIsoCodeProduct: 'RUR',
    status: 'processed',
  },
  'it waits for a signature': {
    type: 'PRIVATE',
    receiverName: 'Орлова Вера Павловна',
    date: moment,
    amount: 18_000,
    commission: { amount: 90 },
    status: 'inprogress',
    actions: { canSign: true },
  },
  'a payment whose money went back': {
    type: 'SERVICE',
    serviceName: 'Домашний интернет',
    paymentName: 'Интернет',
    date: moment,
    amount: 1_650,
    status: 'declined',
    refunds: [refund],
  },
}

const Summaries = () => (
  <Examples>
    {Object.entries(operations).map(([name, operation]) => (
      <Example key={name} name={name}>
        <OperationSummary data={operation} />
      </Example>
    ))}
    <Example name="OperationLink debit">
      <OperationLink operation={refund} debit />
    </Example>
  </Examples>
)

export const operationWindowEntry: CatalogueEntry = { title: 'OperationSummary', Component: Summaries }
