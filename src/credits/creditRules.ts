import { earlyRepayment } from '@/core/serverValues'
import { getDateValueFromApi } from '@/i18n/dates/read'
import type { CreditRecord } from '@/products/productRecords'

/** A credit whose end date can't be read has not ended. */
const hasEnded = ({ endDate }: CreditRecord) => getDateValueFromApi(endDate).valueOf() < Date.now()

/** The rule for pages on which the customer chooses a credit. */
export const isOpenToEarlyRepayment = (credit: CreditRecord): boolean =>
  credit.actions?.canCreditEarlyRepayment === true && !hasEnded(credit)

/** The stricter rule for the menus of one credit. */
export const offersEarlyRepayment = (credit: CreditRecord): boolean =>
  isOpenToEarlyRepayment(credit) &&
  credit.status?.toUpperCase() === 'UNPAID' &&
  credit.earlyRepayment?.toUpperCase() !== earlyRepayment.FORBIDDEN
