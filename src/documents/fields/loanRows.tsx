/*
 * Builds the currency control section of a transfer: a main heading, the repatriation date, the
 * loan currency and the repayment schedule. The schedule has a subheading and separate rows for
 * the main debt and the interest, both taken from the same `loanPayments` by type. Each heading
 * works out its own `check` from the document, without looking at the rows below it.
 */
import { loanPaymentTypes } from '@/core/serverValues'
import { date } from '@/i18n/dates/format'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import type { LoanPayment, OperationDocument } from '../operationRecords'
import type { HistoryItem } from '../rows'
import { lineList, makeRow, type RowOptions } from './makeRow'

type Loan = Partial<
  Pick<OperationDocument, 'exchangeRepatriationDate' | 'loanCurrencyIsoCode' | 'fullCurrency' | 'loanPayments'>
>

/** "14.03.2026 — 1 000,00 $", one line for each payment. */
export const scheduleLines = (payments: readonly LoanPayment[], currencyIso: string | undefined) =>
  lineList(
    payments.map(({ paymentDate, paymentAmount }) => (
      <span key={paymentDate} className="field-schedule">
        <span className="field-schedule__date">{date(paymentDate)}</span>
        {' — '}
        {getFormattedAmount(paymentAmount, { currencyIso })}
      </span>
    )),
  )

/**
 * Keeps the payments of one type, in their given order, and puts them all into one row. If none
 * match, the row has no value and is hidden.
 */
export function loanPaymentsRow({ loanPayments, loanCurrencyIsoCode }: Loan, name: TextKey, type: string): HistoryItem {
  const payments = (loanPayments ?? []).filter(payment => payment.type === type)
  return makeRow(name, scheduleLines(payments, loanCurrencyIsoCode), payments.length > 0)
}

/**
 * The value is a marker that makes the row a heading, not text to be read.
 */
const heading = (name: TextKey, value: '%HEADER%' | '%SUBHEADER%', check: boolean): HistoryItem => ({
  name: localize(name),
  value,
  check,
})

/** Rows that the currency control requires of a transfer. */
export const loanRows = {
  currencyControlTitle(document: Loan): HistoryItem {
    const { exchangeRepatriationDate, loanCurrencyIsoCode, fullCurrency, loanPayments } = document
    // The heading needs at least one of the date, the complete currency or a payment. A currency
    // code without `fullCurrency` isn't enough, just as it isn't for the currency row itself.
    const hasAny = exchangeRepatriationDate || (loanCurrencyIsoCode && fullCurrency) || loanPayments?.length
    return heading('payments/currencyControlTitle', '%HEADER%', Boolean(hasAny))
  },

  // The check is the raw day rather than the formatted text, so visibility doesn't depend on what
  // `date` returns for a missing day.
  exchangeRepatriationDate: ({ exchangeRepatriationDate: day }: Loan, options?: RowOptions): HistoryItem =>
    makeRow('payments/repatriationDate', date(day), day, options),

  // Shows `fullCurrency`, but requires the code as well.
  loanCurrencyIsoCode: ({ loanCurrencyIsoCode, fullCurrency }: Loan, options?: RowOptions): HistoryItem =>
    makeRow('payments/loanCurrencyIsoCode', fullCurrency, loanCurrencyIsoCode && fullCurrency, options),

  // Depends on there being payments of any type, while the rows below count only their own type.
  loanRepaymentSchedule: ({ loanPayments }: Loan): HistoryItem =>
    heading('payments/loanRepaymentSchedule', '%SUBHEADER%', Boolean(loanPayments?.length)),

  loanMainDebtPayments: (document: Loan): HistoryItem =>
    loanPaymentsRow(document, 'payments/loanMainDebtPayments', loanPaymentTypes.MAIN_DEBT),

  loanInterestPayments: (document: Loan): HistoryItem =>
    loanPaymentsRow(document, 'payments/loanInterestPayments', loanPaymentTypes.PERCENTS),

  law5286: ({ incomeTypeCode: code }: Partial<Pick<OperationDocument, 'incomeTypeCode'>>): HistoryItem =>
    makeRow('payments/incomeTypeId', code, Boolean(code)),
}
