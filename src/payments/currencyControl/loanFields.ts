/*
 * Describes the loan part of a transfer form and converts it for the document that is sent. The
 * currency is resolved against the loaded list, payment dates are put into the server's format,
 * and an empty schedule becomes null.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import type { LoanPayment } from '@/documents/operationRecords'
import { getDateApiDMY } from '@/i18n/dates/forServer'

export interface LoanValues {
  /** The code of a currency, or its id. */
  readonly loanCurrencyIsoCode: string
  readonly loanPayments: readonly LoanPayment[]
}

/**
 * The id is turned into text because the form holds a string: an id of 7 matches "7". The first
 * match in the list wins.
 */
export const findLoanCurrency = (code: string | undefined, state: RootState) =>
  selectData(dataIds.CURRENCIES)(state).find(({ id, isoCode }) => isoCode === code || String(id) === code)

/** The fields of a document about its loan agreement. */
export function loanFields({ loanCurrencyIsoCode, loanPayments }: Partial<LoanValues>, state: RootState) {
  const currency = findLoanCurrency(loanCurrencyIsoCode, state)
  return {
    loanCurrencyIsoCode: currency?.isoCode,
    loanPayments: loanPayments?.length
      ? loanPayments.map(payment => ({ ...payment, paymentDate: getDateApiDMY(payment.paymentDate) }))
      : null,
    fullCurrency: currency ? `${currency.name} (${currency.isoCode})` : null,
  }
}
