import { earlyRepayment } from '@/core/serverValues'
import { hasPassed } from '@/i18n/bankTime'
import type { CreditRecord } from '@/products/productRecords'

const hasEnded = ({ endDate }: CreditRecord) => endDate !== undefined && hasPassed(endDate)

/** The rule for pages on which the customer chooses a credit. */
export const isOpenToEarlyRepayment = (credit: CreditRecord): boolean =>
  credit.actions?.canCreditEarlyRepayment === true && !hasEnded(credit)

/** The stricter rule for the menus of one credit. */
export const offersEarlyRepayment = (credit: CreditRecord): boolean =>
  isOpenToEarlyRepayment(credit) &&
  credit.status?.toUpperCase() === 'UNPAID' &&
  credit.earlyRepayment?.toUpperCase() !== earlyRepayment.FORBIDDEN
