import { dataIds } from '@/core/data/dataIds'

export const productData = [
  dataIds.ACCOUNTS,
  dataIds.BROKERAGEACCOUNTS,
  dataIds.CARDS,
  dataIds.DEPOSITS,
  dataIds.CREDITS,
] as const

/** What the overview of the products shows besides them. */
export const overviewData = [
  dataIds.RATES,
  dataIds.DEPOSIT_TYPES,
  dataIds.CREDIT_PROGRAMS,
  dataIds.OPERATIONS,
  dataIds.INSURANCE_CONTRACT,
  dataIds.BROKERAGEACCOUNTS_OPERATIONS,
  dataIds.MCC_CODE,
] as const
