/*
 * Builds the records of tax accruals and keeps a separate list of them for each customer, empty at
 * first. The payee's details come from the constants in demoCharges, so accruals and tax charges
 * name the same recipient.
 */
import type { TaxRecord } from '@/services/taxes/taxesSlice'
import { perCustomer } from '../perCustomer'
import { treasury } from '../products/banks'
import { dayFromToday, lastYear } from './days'
import { taxKbk, taxOffice, treasuryAccount } from './demoCharges'

/** The accruals that a customer has imported from the tax service, the newest first. */
export const accrualsOf = perCustomer((): TaxRecord[] => [])

/**
 * All dates hang on today: with daysAgo 3, the import was 3 days ago, the accrual 10 days ago, and
 * payment is due in 45 days. The id ends the uip, so distinct ids give distinct numbers.
 */
export const accrual = (id: number, description: string, amount: string, daysAgo: number, inn?: string): TaxRecord => ({
  id,
  uip: `1820770426003000${id}`,
  description,
  amount,
  inn,
  importDate: dayFromToday(-daysAgo),
  accrualDate: dayFromToday(-daysAgo - 7),
  paymentTerm: dayFromToday(45),
  toName: taxOffice.name,
  toInn: taxOffice.inn,
  toAccount: treasuryAccount,
  toBic: treasury.bic,
  field101: '13',
  field103: taxOffice.kpp,
  field104: taxKbk,
  field105: '45382000',
  field106: 'ТП',
  field107: 'TAXPAYMENT',
  field107Param1: 'ГД',
  field107Param2: '00',
  field107Param3: lastYear(),
  field108: '0',
  field109: '0',
})
