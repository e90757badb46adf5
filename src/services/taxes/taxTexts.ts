import { serverDate } from '@/i18n/dates/format'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { accountNumber } from '@/i18n/numbers/productNumbers'
import { rouble } from '@/payments/roubles/roubleTransfers'
import type { TaxRecord } from './taxesSlice'

/** An accrual with its fields as the customer reads them. */
export const asShown = (tax: TaxRecord) => ({
  ...tax,
  accrualDate: tax.accrualDate && serverDate(tax.accrualDate),
  amount: tax.amount === undefined ? '' : getFormattedAmount(tax.amount, { currencyIso: rouble, scale: 2 }),
  toAccount: accountNumber(tax.toAccount),
  field107:
    tax.field107 === 'TAXPAYMENT'
      ? [tax.field107Param1, tax.field107Param2, tax.field107Param3].join('.')
      : tax.field107,
})
