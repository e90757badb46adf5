/*
 * Shows the pieces that make up a document's page: fees, a periodic payment, a tip about the
 * Faster Payments System and a whole document. For the last, `getHistoryItems` turns the request
 * data into rows, and each row is drawn by an `InfoPad`.
 */
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { FpsHistoryTip } from '@/documents/fields/FpsHistoryTip'
import { PeriodicPaymentInfo } from '@/documents/periodic/PeriodicPaymentInfo'
import { getHistoryItems } from '@/documents/renderers/registry'
import { InfoPad } from '@/ui/details/InfoPad'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * `as const` keeps 'openAccountService' as a literal type; otherwise it would widen to string. The
 * offer's text contains markup.
 */
const request = {
  docType: 'openAccountService',
  docDate: '2026-12-26',
  docNumber: '17',
  customer: 'Смирнова Анна Сергеевна',
  commission: { amount: 300 },
  offer: { needApprove: true, text: 'Принимаю <b>условия</b>' },
} as const
const period = {
  periodType: 'd',
  startDate: '2026-01-01',
  endDate: '2026-12-31',
  minAmount: 500,
  repeatPeriod: 3,
} as const

/**
 * The zero fee is passed together with `displayWhenZeroAmount`, so that example depends on the
 * flag. An index will do as the key because the rows come from a constant and are not reordered
 * between renders.
 */
const DocumentRows = () => (
  <Examples>
    <Example name="a fee">
      <CommissionBlock commission={{ amount: 300 }} link="https://bank.example/fees" />
    </Example>
    <Example name="a fee within limits">
      <CommissionBlock commission={{ minAmount: 30, maxAmount: 1500 }} />
    </Example>
    <Example name="no fee">
      <CommissionBlock commission={{ amount: 0 }} displayWhenZeroAmount />
    </Example>
    <Example name="a periodic payment">
      <PeriodicPaymentInfo data={period} />
    </Example>
    <Example name="a word on the Faster Payments System">
      <FpsHistoryTip text="Перевод придёт в течение минуты" />
    </Example>
    <Example name="a document">
      <ul>
        {getHistoryItems({ data: request }).map((row, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a row has no id
          <InfoPad key={index} item={row} />
        ))}
      </ul>
    </Example>
  </Examples>
)

export const documentRowsEntry: CatalogueEntry = { title: 'Document rows and fees', Component: DocumentRows }
