import { earlyRepayment } from '@/core/serverValues'
import { getDateValueFromApi } from '@/i18n/dates/read'
import type { CreditRecord } from '@/products/productRecords'

/** An end date that can't be read ends nothing. */
const hasEnded = ({ endDate }: CreditRecord) => getDateValueFromApi(endDate).valueOf() < Date.now()

/** What the pages with a choice of credits offer. */
export const isOpenToEarlyRepayment = (credit: CreditRecord): boolean =>
  credit.actions?.canCreditEarlyRepayment === true && !hasEnded(credit)

/** What a credit's own menus ask. */
export const offersEarlyRepayment = (credit: CreditRecord): boolean =>
  isOpenToEarlyRepayment(credit) &&
  credit.status?.toUpperCase() === 'UNPAID' &&
  credit.earlyRepayment?.toUpperCase() !== earlyRepayment.FORBIDDEN
